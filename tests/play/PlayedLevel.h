#pragma once

#include "engine/Text.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "play/CuttableComposedShape.h"
#include "play/GameView.h"
#include "services/ApplicationUtils.h"
#include "tests/engine/Screen.h"
#include "themes/ThemeManager.h"

#include <rapidjson/document.h>
#include <string>

// Elements at places from the field's middle, y down: a box 40 wide and high, and a person 100 high.
inline std::string box(float x, float y, const std::string& keys) {
    return format(R"({"ce":[%g,%g],"p":[[-20,-20,-20,20,20,20,20,-20]],%s})", x, y, keys.c_str());
}
inline std::string person(float x, float y, const std::string& keys) {
    return format(R"({"ce":[%g,%g],"p":[[0,-50,0,50]],%s})", x, y, keys.c_str());
}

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

    Point at(float x, float y) const { return view->playFieldCenter + Point{x, -y}; }

    // Null when it isn't in the world.
    CuttableComposedShape* shape(int index) const {
        for (Shapes::Shape* shape : view->world->shapes)
            if (auto* found = dynamic_cast<CuttableComposedShape*>(shape); found && found->elementIndex == index)
                return found;
        return nullptr;
    }

    Stage stage;
    ForwardRefPtr<GameView> view;
};
