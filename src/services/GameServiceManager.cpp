/*
 * Hands out the shared manager, made at first use and never deleted.
 */
#include "services/GameServiceManager.h"

GameServiceManager& GameServiceManager::sharedInstance() {
    static GameServiceManager& instance = *new GameServiceManager;
    return instance;
}
