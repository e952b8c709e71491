/*
 * Decides by counting when an offer, a defibrillator popup or a VIP offer is due, and stores the
 * counts so that they outlast the process. The constructor loads the offer and VIP counts through
 * readPacing, while the defibrillator's are loaded by its setup. Asking changes the state, so a
 * caller should ask once for each real opportunity. Only vipRunCount stays in memory, which makes
 * its limit one per run.
 */
#include "engine/Store.h"
#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"

#include <string>

namespace {

constexpr const char *offerIndexKey = "OFFER_CONDITION_INDEX", *offerCounterKey = "OFFER_CONDITION_COUNTER",
                     *failCounterKey = "DEFIBRILLATOR_LEVEL_FAIL_COUNTER",
                     *popupsLeftKey = "DEFIBRILLATOR_POPUPS_LEFT_TODAY",
                     *refillDayKey = "DEFIBRILLATOR_POPUPS_REFILL_DAY", *vipLevelKey = "VIP_LEVEL_COUNT_KEY",
                     *vipMainScreenKey = "VIP_MAIN_SCREEN_COUNT_KEY", *vipLaunchKey = "VIP_LAST_LAUNCH_COUNT_KEY",
                     *vipTotalKey = "VIP_INTERSTITIAL_GLOBAL_COUNT_KEY";

// A frequency below 1 switches the trigger off. With 10, a count of 9 is not due, but 10 and above
// are.
bool isDue(int count, int frequency) {
    return frequency >= 1 && count >= frequency;
}

// Zero means no limit. With 3, a count of 3 is already reached, so three offers pass and the
// fourth is refused.
bool isReached(int count, int most) {
    return most != 0 && count >= most;
}

}  // namespace

void SettingsManager::readPacing() {
    offerConditionIndex = static_cast<unsigned>(Store::getInt(offerIndexKey));
    offerConditionCounter = Store::getInt(offerCounterKey);
    vipLevelCount = Store::getInt(vipLevelKey);
    vipMainScreenCount = Store::getInt(vipMainScreenKey);
    vipLastLaunchCount = Store::getInt(vipLaunchKey);
    vipInterstitialGlobalCount = Store::getInt(vipTotalKey);
}

bool SettingsManager::shouldShowOfferPopup() {
    if (offerThresholds.empty()) return false;
    // The modulo keeps a stored index in range when the list has become shorter. With {5, 6, 7},
    // index 1 gives 6.
    const int threshold = offerThresholds[offerConditionIndex % offerThresholds.size()];
    // Returns before counting, so a zero entry holds the index where it is and no offer comes
    // until the list changes.
    if (threshold == 0) return false;
    // With {5, 6, 7} and fresh counters, the offers fall on the 5th, 11th and 18th call, then on
    // the 23rd, as the index wraps to 0.
    const bool due = ++offerConditionCounter >= threshold;
    if (due) {
        offerConditionCounter = 0;
        offerConditionIndex = (offerConditionIndex + 1) % offerThresholds.size();
        Store::setInt(offerIndexKey, static_cast<int>(offerConditionIndex));
    }
    Store::setInt(offerCounterKey, offerConditionCounter);
    return due;
}

void SettingsManager::setupDefibrillatorPowerup(int enabled, int everyFails, int popupsPerDay) {
    defibrillatorEnabled = enabled;
    if (enabled < 1) return;
    defibrillatorEveryFails = everyFails;
    defibrillatorFailCounter = Store::getInt(failCounterKey);
    const int today = std::stoi(ApplicationUtils::toLocalTimeString(ApplicationUtils::getCurrentTime(), "%d"));
    // Days of the month are compared. If 3 popups are left, a restart on the same day keeps 3,
    // while another day number starts again from popupsPerDay.
    const bool refilled = Store::getInt(refillDayKey) == today;
    defibrillatorPopupsLeftToday = refilled ? Store::getInt(popupsLeftKey, popupsPerDay) : popupsPerDay;
    Store::setInt(popupsLeftKey, defibrillatorPopupsLeftToday);
    Store::setInt(refillDayKey, today);
}

bool SettingsManager::canShowDefibrillatorPopup() {
    bool offered = false;
    if (defibrillatorEnabled != 0 && defibrillatorPopupsLeftToday >= 1) {
        // Tested before the counter grows: with 5 and a counter of 0, the first call offers, the
        // next four do not, and the sixth does. The check for at least 1 comes first to avoid a
        // division by zero.
        offered = defibrillatorEveryFails >= 1 && defibrillatorFailCounter % defibrillatorEveryFails == 0;
        if (offered) --defibrillatorPopupsLeftToday;
        ++defibrillatorFailCounter;
    }
    Store::setInt(popupsLeftKey, defibrillatorPopupsLeftToday);
    Store::setInt(failCounterKey, defibrillatorFailCounter);
    return offered;
}

void SettingsManager::incrementVIPLevelCount() {
    Store::setInt(vipLevelKey, ++vipLevelCount);
}

void SettingsManager::incrementVIPMainScreenCount() {
    Store::setInt(vipMainScreenKey, ++vipMainScreenCount);
}

// Triggers that fire together bring one offer.
bool SettingsManager::isVIPOfferDue() {
    // Refusals come before the triggers are touched, so a trigger that is due stays due until the
    // configuration has arrived.
    if (!didReceiveVIPRemoteConfig || isReached(vipRunCount, vipMaxPerRun) ||
        isReached(vipInterstitialGlobalCount, vipMaxTotal))
        return false;
    const bool byMainScreen = isDue(vipMainScreenCount, vipMainScreenFrequency),
               byLaunch = isDue(vipCurrentLaunchCount - vipLastLaunchCount, vipLaunchFrequency),
               byLevel = isDue(vipLevelCount, vipLevelFrequency);
    // Every trigger that fired is reset, not just the first, or the others would bring another
    // offer at the next call.
    if (byMainScreen) Store::setInt(vipMainScreenKey, vipMainScreenCount = 0);
    // Launches are measured as a distance, so the mark moves instead of a count going to 0. With a
    // last mark of 15 and a frequency of 10, launch 25 is due and becomes the new mark.
    if (byLaunch) Store::setInt(vipLaunchKey, vipLastLaunchCount = vipCurrentLaunchCount);
    if (byLevel) Store::setInt(vipLevelKey, vipLevelCount = 0);
    if (!byMainScreen && !byLaunch && !byLevel) return false;
    ++vipRunCount;
    Store::setInt(vipTotalKey, ++vipInterstitialGlobalCount);
    return true;
}
