#pragma once

#include "engine/Scene.h"
#include "foundation/Engine.h"

#include <functional>

class MaskedView;
class PlayNode;
class SuccessAlertView;
class SuccessAlertViewDelegate;

// A scene that hosts a game, over the scene that opened it: the consent banner, the game within the
// screen's edges, the panel that tells how it ended, and the way in and out.
class PlayScene : public Scene {
public:
    bool init() override;

    void enter();  // slides in from below; touches wait until it stands

protected:
    void host(PlayNode* newGame);  // once, before the scene enters
    void createSuccessAlertView(SuccessAlertViewDelegate* delegate);

    // Stops the game and slides back to the scene below; a scene leaves once. The completion runs
    // when only that scene is left.
    void leave(std::function<void()> completion = {});
    virtual void willLeave() {}  // the time to tell others

    UnownedPtr<PlayNode> game = nullptr;
    UnownedPtr<SuccessAlertView> successAlertView = nullptr;

private:
    UnownedPtr<MaskedView> maskedView = nullptr;
    bool isLeaving = false;
};
