#pragma once

#include <span>
#include <string>

namespace engine {
class Scene;
}

// A popup or screen of the game that can be opened by its name, over the scene that runs.
struct GameScreen {
    const char* name;
    void (*open)();
};

std::span<const GameScreen> gameScreens();
const GameScreen* findGameScreen(const std::string& name);  // null for an unknown one
engine::Scene* sceneBelowScreens();
