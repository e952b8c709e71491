/*
 * Passes the level straight to the game scene; the kind changes nothing here.
 */
#include "mainscreen/LevelOpening.h"

#include "scenes/GameScene.h"

void openLevel(LevelDescriptor* level, LevelKind) {
    GameScene::open(level);
}
