#pragma once

#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "play/GameView.h"
#include "services/ApplicationUtils.h"
#include "tests/engine/Screen.h"
#include "themes/ThemeManager.h"

#include <rapidjson/document.h>
#include <string>

// A level from its elements' JSON, in a view with one screen point for each design point.
struct PlayedLevel {
    explicit PlayedLevel(const std::string& elements, HeadlessScreen::Kind kind = HeadlessScreen::Kind::None)
        : stage(kind, {440, 900}) {
        DeviceInfo::getInstance().init({440, 900});
        ScreenManager::sharedInstance().initialize();
        view = GameView::create();
        stage.scene->addChild(view);
        view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
        view->layout();
        view->loadLevel(ApplicationUtils::documentFromJsonString("{\"poly\":[" + elements + "]}"));
    }

    Stage stage;
    ForwardRefPtr<GameView> view;
};
