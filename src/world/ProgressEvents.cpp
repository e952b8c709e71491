/*
 * Sends what happens in the game to the analytics: gains and spending, ads shown, and the start,
 * success or failure of a level. Economy and ad events are gathered in a ValueMap and leave
 * through VorlanManager::trackEvent(), while level events go straight to PexoraSdk under the
 * string key of the level. Nothing is kept here between calls.
 */
#include "ads/PexoraSdk.h"
#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "world/LevelDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"

void VorlanManager::trackGameEconomyEvent(const std::string& context, const std::string& transactionType,
                                          const std::string& itemName, int itemQuantity, const std::string& gameMode,
                                          const std::string& gameSubmode, int playerLevel, int operationId,
                                          int lifetimeStars, int lifetimeDuelVictories) {
    // The balances are read from the user during the call, so the wallet has to be changed before
    // the event is sent, as RandomGiftDescriptor::claim() does. Otherwise the event would tell the
    // balance from before the change.
    const UserDescriptor& user = *WorldManager::sharedInstance().user;
    ValueMap parameters{{"context", context},         {"transaction_type", transactionType},
                        {"item_name", itemName},      {"item_quantity", itemQuantity},
                        {"cash_balance", user.coins}, {"ticket_balance", user.tickets}};
    if (!gameMode.empty()) parameters["game_mode"] = gameMode;
    if (!gameSubmode.empty()) parameters["game_submode"] = gameSubmode;
    const struct {
        const char* name;
        int value;
    } numbers[] = {
        {"player_level", playerLevel},
        {"operation_id", operationId},
        {"lifetime_stars", lifetimeStars},
        {"lifetime_duel_victories", lifetimeDuelVictories},
    };
    // A number below 0 is left out of the event, while 0 is a value and is sent: with
    // lifetimeStars 0 the event has "lifetime_stars", with -1 it doesn't.
    for (const auto& number : numbers)
        if (number.value >= 0) parameters[number.name] = number.value;
    trackEvent("game_economy", parameters);
}

void VorlanManager::trackOpenLevel(LevelDescriptor* level) {
    PexoraSdk::startLevel(level->getLevelStringKey());
}

void VorlanManager::trackCompleteLevel(LevelDescriptor* level) {
    PexoraSdk::finishLevel(level->getLevelStringKey(), "0");
}

void VorlanManager::trackFailLevel(LevelDescriptor* level) {
    PexoraSdk::failLevel(level->getLevelStringKey(), "0");
}

void VideoGateway::trackAdShowEvent(const std::string& placement, const LevelDescriptor* level,
                                    const std::string& resource, int quantity, bool viewFailed) {
    ValueMap parameters{{"ad_location", placement},
                        {"ad_type", "reward_interstitial"},
                        {"resource_name", resource},
                        {"resource_quantity", quantity},
                        {"is_ad_view_fail", viewFailed}};
    // An ad without a level is reported without a place.
    if (level) parameters.merge(level->placeDictionary());
    VorlanManager::sharedInstance().trackEvent("ad_shown", parameters);
}
