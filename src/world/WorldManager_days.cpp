/*
 * Learns the time from the server and gives out daily rewards by it. Each valid answer is kept
 * together with the phone's clock at that moment, so that later times can be computed without
 * asking again. The check for a due reward leaves the date it used in lastDailyRewardCheckDate,
 * and applying the reward takes that date for the gift. The index in the user's record points to
 * the next reward and moves on before the payment, which ends by storing the user.
 */
#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "engine/Log.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"
#include "services/ServiceAPIManager.h"
#include "services/SettingsManager.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/DailyRewardDescriptor.h"
#include "world/Economy.h"
#include "world/MiniGameDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"

#include <cstdlib>
#include <limits>

namespace {

constexpr std::int64_t firstYear = 1483228800;  // 2017: no player's date is older

// The service writes milliseconds since 1970; 0 for anything else, and for what can't be stored as a date.
std::int64_t secondsFrom(const std::string& answer) {
    log("updateLastServerDate=time==%s=", answer.c_str());
    // "1700000000000" becomes 1700000000 and fits. An answer already in seconds, "1700000000",
    // would become 1700000, which is before firstYear and gives 0. Text that isn't a number gives
    // 0 as well.
    const double seconds = std::strtod(answer.c_str(), nullptr) / 1000;
    const bool fits = seconds >= firstYear && seconds <= std::numeric_limits<std::int32_t>::max();
    return fits ? static_cast<std::int64_t>(seconds) : 0;
}

}  // namespace

// The completion is called after a failure too, with false; the date of an earlier answer then
// stays in force.
void WorldManager::updateLastServerDate(std::function<void(bool)> completion) {
    const SettingsManager& settings = SettingsManager::sharedInstance();
    const auto answered = [this, completion](long status, const std::vector<char>*, const std::vector<char>* body) {
        const std::int64_t date = status == 200 && body ? secondsFrom(ApplicationUtils::vectorToString(body)) : 0;
        if (date > 0) {
            lastServerDate = date;
            lastServerDateLocalTime = ApplicationUtils::getCurrentTime();
            // Comes before the event, so that listeners find the gift dates already corrected.
            bringGiftsBackTo(date);
            Events::post(Notifications::didUpdateLastServerDate);
        }
        completion(date > 0);
    };
    ServiceAPIManager::loadService(settings.configurationService + "/getTime", HttpRequest::Type::Get, "",
                                   {"x-api-key: " + settings.configurationServiceKey}, answered);
}

// A gift that lies ahead was dated by a wrong clock. It counts as today's, so that the next one comes tomorrow.
void WorldManager::bringGiftsBackTo(std::int64_t date) {
    if (user->dailyRewardLastDate > date) {
        user->dailyRewardLastDate = date;
        persistUserDescriptor(user);
    }
    if (vip->lastDate > date) {
        vip->lastDate = date;
        persistVIPDescriptor(vip);
    }
}

// If the server said 1700000000 and 90 seconds have passed on the phone since, the answer is
// 1700000090.
std::int64_t WorldManager::currentDateBasedOnServerDate() const {
    if (lastServerDate < 1) return 0;
    return lastServerDate + static_cast<std::int64_t>(ApplicationUtils::timeIntervalSinceDate(lastServerDateLocalTime));
}

void WorldManager::createDailyRewards() {
    for (const auto& row : Economy::dailyRewards) {
        DailyRewardDescriptor* reward = DailyRewardDescriptor::create(row.type, row.amount);
        reward->character = row.character;
        reward->miniGame = row.miniGame;
        dailyRewards.push_back(reward);
        // Taken after the push, so days count from 1 while indices count from 0: the reward at
        // index 0 has day 1.
        reward->day = static_cast<int>(dailyRewards.size());
    }
}

DailyRewardDescriptor* WorldManager::dailyRewardAtIndex(int index) const {
    return index >= 0 && index < static_cast<int>(dailyRewards.size()) ? dailyRewards[index] : nullptr;
}

// Answers before it returns and asks no server. From the second reward on, updateLastServerDate()
// must have succeeded earlier, or the answer is false.
void WorldManager::showDailyReward(std::function<void(bool)> completion) {
    completion(isDailyRewardDue());
}

bool WorldManager::isDailyRewardDue() {
    if (!dailyRewardAtIndex(user->dailyRewardIndex)) return false;
    // The first reward depends on the stars of the first world alone and needs no date. World 0
    // must exist by now.
    if (user->dailyRewardIndex == 0) return worldAtIndex(0)->numberOfSpecialComplete() >= Economy::starsForFirstReward;
    if (lastServerDate == 0) return false;

    // Kept even when the reward turns out not to be due.
    lastDailyRewardCheckDate = lastServerDate;
    // Measured from the start of the day of the last gift, so the hour at which that gift was
    // taken doesn't delay the next one.
    const double margin = ApplicationUtils::timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(
        user->dailyRewardLastDate, lastServerDate);
    log("time::DailyReward::lastdate=%lld", static_cast<long long>(lastServerDate));
    log("time::DailyReward::dailyRewardLastDate::lastdate=%lld", static_cast<long long>(user->dailyRewardLastDate));
    log("time=cha==%lld=", static_cast<long long>(margin - Economy::nextDailyReward));
    return margin > Economy::nextDailyReward;
}

void WorldManager::applyCurrentDailyReward(int multiplier) {
    DailyRewardDescriptor* reward = dailyRewardAtIndex(user->dailyRewardIndex);
    if (!reward) return;
    // The first day is offered without a check. By the clock of a phone that is ahead the second wouldn't come.
    const std::int64_t serverDate = lastDailyRewardCheckDate > 0 ? lastDailyRewardCheckDate : lastServerDate;
    // The phone's clock is used only while no server date is known. If it was ahead,
    // bringGiftsBackTo() corrects the date at the next answer.
    user->dailyRewardLastDate = serverDate > 0 ? serverDate : ApplicationUtils::getCurrentTime();
    // Must happen before payDailyReward(), which stores the user at its end: the new index and
    // date are saved along with what was paid.
    ++user->dailyRewardIndex;
    log("time::DailyReward::lastdate=%lld", static_cast<long long>(user->dailyRewardLastDate));
    payDailyReward(reward, multiplier);
    Events::post(Notifications::didGetDailyReward, reward);
}

// The multiplier counts for cash and tickets only: 50 with a multiplier of 2 adds and reports 100.
// A reward that is a character or a mini game must name one that has a lock, because the lock is
// used directly.
void WorldManager::payDailyReward(const DailyRewardDescriptor* reward, int multiplier) {
    const int amount = reward->amount * multiplier;
    const auto earned = [&](const char* item) {
        VorlanManager::sharedInstance().trackGameEconomyEvent("daily_gift", "earned", item, amount);
    };
    const auto unlock = [&](ContentLockedDescriptor* lock) {
        persistContentLockedDescriptor(lock);
        lock->forceUnlocked();
    };
    switch (reward->type) {
        case DailyRewardTypeCash:
            user->addCoins(amount);
            earned("cash");
            break;
        case DailyRewardTypeTickets:
            user->addTickets(amount);
            earned("tickets");
            break;
        case DailyRewardTypeCharacter:
            unlock(characterForType(reward->character)->lock);
            break;
        case DailyRewardTypeMiniGame:
            unlock(miniGameForType(reward->miniGame)->lock);
            break;
    }
    // Needed for unlocked content too, since the index and date have changed even when the wallet
    // hasn't.
    persistUserDescriptor(user);
}
