#pragma once

#include "world/PowerUpType.h"

// What players see before, in and after a level, without a win that would be stored.
void showChapterIntroduction();
void showSkipStore();
void offerPowerUp(PowerUpType type);
void showPowerUpTutorial();
void showLevelComplete();
void showMissionStep();
void showMissionLost();
