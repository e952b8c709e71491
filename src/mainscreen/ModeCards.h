#pragma once

#include "world/WorldPosition.h"

#include <array>
#include <functional>

class GameModeView;
class MenuModeView;
class SkinMenuModeView;

// The cards of the modes, as several screens show them. What a screen wants otherwise, it sets
// before the frame.
namespace ModeCards {

GameModeView* createLevels(WorldPosition world);  // with their stars
MenuModeView* createMenu(const char* titleKey, const char* picture, std::function<void()> action);
MenuModeView* createSeasons(const char* picture, bool pulses, std::function<void()> action);
SkinMenuModeView* createSkins(const char* titleKey, std::function<void()> action);
MenuModeView* createDuel(std::function<void()> action);

void updateMiniGamesBadge(MenuModeView* card);  // new for each number of games

std::array<WorldPosition, 3> specialLevels();  // in the order that the settings want

}  // namespace ModeCards
