#pragma once

#include "engine/Scene.h"
#include "play/GameViewDelegate.h"

#include <rapidjson/document.h>
#include <string>
#include <vector>

class GameView;

// Plays a level of a level file, and then the ones behind it when it plays on.
class LevelScene : public engine::Scene, public GameViewDelegate {
public:
    // FILE:ENTRY, the file an asset or a path; null names the reason in `error`.
    static LevelScene* open(const std::string& place, std::string& error, const std::string& theme = "City");
    LevelScene();
    ~LevelScene() override;

    std::vector<engine::Point> winningShots() const;  // in design points, y down

    void gameViewLevelComplete(GameView*) override;
    void gameViewQuit(GameView*) override;

    engine::ForwardRefPtr<GameView> view;
    bool playsOn = false;

private:
    void load(int number);
    void showResult();

    rapidjson::Document levels;
    int entry = 0;
    engine::ForwardRefPtr<engine::Node> result;
};
