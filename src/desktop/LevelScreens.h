#pragma once

// What players see before, in and after a level, without a win that would be stored.
void showChapterIntroduction();
void showSkipStore();
void showLevelComplete();
void showMissionStep();
void showMissionLost();
