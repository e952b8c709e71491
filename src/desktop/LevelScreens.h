#pragma once

#include "world/PowerUpType.h"

#include <functional>

class PlayScene;

// Slides a scene in as the game does, and does the rest once it stands.
void enterThen(PlayScene* scene, std::function<void()> rest);

// What players see before, in and after a level, without a win that would be stored.
void showChapterIntroduction();
void showSkipStore();
void offerPowerUp(PowerUpType type);
void showPowerUpTutorial();
void showLevelComplete();
void showMissionStep();
void showMissionLost();
