#pragma once

#include "engine/Scene.h"

#include <string>

class GameView;

// A level by itself, opened by its place in a file.
class LevelScene : public engine::Scene {
public:
    // FILE:ENTRY, the file an asset or a path; null names the reason in `error`.
    static LevelScene* open(const std::string& place, std::string& error);
    LevelScene();
    ~LevelScene() override;

    engine::ForwardRefPtr<GameView> view;
};
