#pragma once

#include "engine/Touch.h"
#include "shell/MainScreenScene.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"

// The hub of a new player, or of one who has open levels.
struct HubStage : PopupStage {
    void open(MainScreenScene* newHub) {
        hub = newHub;
        Scenes::replace(hub);
        stage.step();
    }
    void tap(Point place) {
        Input::press(0, place);
        Input::lift(0, place);
        stage.step();
    }
    void goBack() {
        Input::releaseKey(backKey);
        stage.step();
    }

    Progress player;
    ForwardRefPtr<MainScreenScene> hub;
};
