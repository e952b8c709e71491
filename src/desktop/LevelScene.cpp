#include "desktop/LevelScene.h"

#include "engine/Files.h"
#include "play/GameView.h"
#include "services/ApplicationUtils.h"
#include "themes/ThemeManager.h"

#include <rapidjson/document.h>
#include <cstdlib>
#include <filesystem>

LevelScene::LevelScene() = default;
LevelScene::~LevelScene() = default;

LevelScene* LevelScene::open(const std::string& place, std::string& error) {
    const std::size_t colon = place.rfind(':');
    const std::string file = place.substr(0, colon);
    const int number = colon == std::string::npos ? 0 : std::atoi(place.c_str() + colon + 1);
    const std::string found = Files::find(file);
    const std::string text = Files::read(found.empty() ? std::filesystem::absolute(file).string() : found);
    const rapidjson::Document levels = ApplicationUtils::documentFromJsonString(text);
    if (!levels.IsObject() || !levels.HasMember("cs") || !levels["cs"].IsArray()) {
        error = file + (text.empty() ? " can't be read." : " holds no levels.");
        return nullptr;
    }
    const rapidjson::Value& entries = levels["cs"];
    const int count = static_cast<int>(entries.Size());
    if (number < 0 || number >= count || !entries[number].IsObject()) {
        error = file + " has no level " + std::to_string(number) + ": it holds " + std::to_string(count) + ".";
        return nullptr;
    }

    const rapidjson::Value& entry = entries[number];
    LevelScene* scene = engine::make<LevelScene>();
    GameView* view = GameView::create();
    scene->view = view;
    scene->addChild(view);
    if (entry.HasMember("tr") && entry["tr"].IsInt()) view->perfectShots = entry["tr"].GetInt();
    view->updateButtonVisibility();
    view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    view->layout();
    const rapidjson::Value nothing;
    view->loadLevel(entry.HasMember("j") ? entry["j"] : nothing);
    return scene;
}
