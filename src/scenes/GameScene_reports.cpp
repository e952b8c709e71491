/*
 * Reports what happens in a level to the publisher, and a world's score to the game service.
 * levelParameters joins the global parameters with those of the level and the view's shots, so
 * both must be set. Values are read at the moment of the call, which ties reports to their place
 * in completeLevel: after the stars are set and, for the duration, before the counters are saved.
 */
#include "ads/VorlanManager.h"
#include "play/GameView.h"
#include "scenes/GameScene.h"
#include "services/ApplicationUtils.h"
#include "services/GameServiceManager.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

using ApplicationUtils::mergeValueMaps;

namespace {

constexpr int milestone = 80;  // levels of the first world
constexpr float framesPerSecond = 60;

}  // namespace

ValueMap GameScene::levelParameters() const {
    return mergeValueMaps(WorldManager::sharedInstance().globalEventParameters(),
                          level->dnaEventDictionaryWithShotsAllowed(gameView->shotsAvailable, gameView->shotsFired));
}

void GameScene::trackDNAEvent(const std::string& name) {
    // Before the first startLevel there is no level, and the event is dropped, as levelParameters
    // would read through null.
    if (level) VorlanManager::sharedInstance().trackEvent(name, levelParameters());
}

// "stars" are this attempt's, not the level's best.
void GameScene::trackCompletion(int coins, int stars) {
    // At 60 frames a second, a frameCounter of 1800 is sent as 30 seconds.
    const ValueMap result{
        {"coins", coins}, {"stars", stars}, {"completion_duration", gameView->frameCounter / framesPerSecond}};
    VorlanManager::sharedInstance().trackEvent("levelCompleted", mergeValueMaps(levelParameters(), result));
}

void GameScene::trackMilestone() {
    // Position 79 is the 80th level and sends level_achieved_80. Nothing remembers that it was
    // sent, so winning the level again sends it again.
    if (level->world->position != WorldPositionClassic || level->position + 1 != milestone) return;
    VorlanManager::sharedInstance().trackEvent("level_achieved_" + std::to_string(milestone),
                                               ValueMap{{"level_achieved", 0}});
}

void GameScene::trackPlayNow(const std::string& mode) {
    ValueMap parameters = level->placeDictionary();
    parameters["resource_name"] = mode;
    VorlanManager::sharedInstance().trackEvent("play_now_clicked", parameters);
}

// After a win saveResult has already set level->stars; after a loss they are what the level had
// before.
void GameScene::eventAccount(int complete) {
    const auto number = [](int value) { return "num_" + std::to_string(value); };
    // A mission is named by its place: world position 2 and level position 0 give 3_1.
    const std::string mission = std::to_string(level->world->position + 1) + "_" + std::to_string(level->position + 1);
    VorlanManager::sharedInstance().trackEvent(missionLevel ? "self_mission" : "self_inGame",
                                               ValueMap{{"level", missionLevel ? mission : level->getLevelStringKey()},
                                                        {"complete", number(complete)},
                                                        {"bazooka", number(gameView->rocketUses)},
                                                        {"grenade", number(gameView->grenadeUses)},
                                                        {"reload", number(gameView->reloadUses)},
                                                        {"star", number(level->stars)},
                                                        {"skip", number(gameView->skipRequested)}});
}

// The score covers the whole world of wonLevel, so its stars must be set before the call. World
// position 0 goes to leaderboard0.
void GameScene::reportScore(const LevelDescriptor* wonLevel) {
    const WorldDescriptor* world = wonLevel->world;
    GameServiceManager::sharedInstance().reportScore(world->numberOfSpecialComplete(),
                                                     "leaderboard" + std::to_string(world->position), true);
}
