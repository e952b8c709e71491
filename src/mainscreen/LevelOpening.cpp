#include "mainscreen/LevelOpening.h"

#include "services/SoundManager.h"

void openLevel(LevelDescriptor*, LevelKind) {
    SoundManager::sharedInstance().playOpen();
}
