#pragma once

// What players see before and after a level, without a win that would be stored.
void showChapterIntroduction();
void showLevelComplete();
void showMissionStep();
void showMissionLost();
