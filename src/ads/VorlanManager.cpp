/*
 * Reports play to the partner and keeps the dates, counts and sums behind the reports in the
 * store. initialize must come first, since applicationDidBecomeActive measures retained days from
 * the install date. Playing time adds up over pairs of start and stop calls, and its milestones
 * are sent once each. A cohort is drawn on a player's first run and read back later; cohortChanged
 * carries a change to the next activation.
 */
#include "ads/VorlanManager.h"

#include "ads/ContentManager.h"
#include "ads/ContentManagerAppVersion.h"
#include "ads/GDPRManager.h"
#include "ads/PexoraSdk.h"
#include "engine/Events.h"
#include "engine/Random.h"
#include "engine/Store.h"
#include "foundation/OneTimeBoolean.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"

#include <limits>

namespace {

constexpr const char *installDateKey = "INITIAL_INSTALL_DATE_KEY", *launchCountKey = "LAUNCH_COUNT_KEY",
                     *lastDayKey = "LAST_DAY_SENT", *playingTimeKey = "PLAYING_TIME_KEY",
                     *cohortsKnownKey = "VORLAN_INITIALIZE_COHORT", *localCohortKey = "VORLAN_LOCAL_COHORT";

constexpr double secondsPerDay = 86400;

// The event's text is also its key in trackEventOnce, so a reworded one would be sent again to
// players who already had it.
constexpr struct {
    int minutes;
    const char* event;
} playingMilestones[] = {
    {5, "Played 5 minutes"},
    {30, "Played 30 minutes"},
    {60, "Played 60 minutes"},
    {180, "Played 180 minutes"},
};

}  // namespace

VorlanManager& VorlanManager::sharedInstance() {
    static VorlanManager& instance = *new VorlanManager;
    return instance;
}

VorlanManager::VorlanManager() {
    // Captures nothing and asks for the shared instance only when the event arrives; asking during
    // construction would enter sharedInstance again before it is done.
    Events::listen(Notifications::reviewDidFinishAndWillCloseApp,
                   [](void* event) { sharedInstance().willRateNotification(event); });
}

void VorlanManager::trackEvent(const std::string& name, unsigned) {
    PexoraSdk::event(name, "1");
}

void VorlanManager::trackEvent(const std::string& name, const std::string& value) {
    PexoraSdk::event(name, value);
}

void VorlanManager::trackEvent(const std::string& name, const ValueMap& parameters, unsigned) {
    PexoraSdk::event(name, parameters);
}

void VorlanManager::trackEventOnce(const std::string& name) {
    // Consent is tested first: without it the key is not used up, and the event can still be sent
    // after the player agrees.
    if (GDPRManager::sharedInstance().analyticsEnabled && OneTimeBoolean::neverDoneBeforeForKey(name)) trackEvent(name);
}

void VorlanManager::trackUIViewsEvent(const std::string& screen) {
    trackEvent("ui_views", ValueMap{{"ui_name", screen}});
}

void VorlanManager::initialize() {
    const double stored = Store::getDouble(installDateKey);
    // Only a value from 1 to 2147483647 counts as a date in seconds. Anything else, such as 0 or a
    // time in milliseconds, is replaced by the current time.
    const bool isDate = stored >= 1 && stored <= std::numeric_limits<std::int32_t>::max();
    installDate = isDate ? static_cast<std::int64_t>(stored) : ApplicationUtils::getCurrentTime();
    if (!isDate) Store::setDouble(installDateKey, static_cast<double>(installDate));
    consentPending = consentChecked = false;
}

void VorlanManager::appIsOpened() {
    appOpenCount = Store::getInt(launchCountKey) + 1;
    // Stored before the notice goes out, so listeners already find the new count.
    Store::setInt(launchCountKey, appOpenCount);
    Events::post(Notifications::didUpdateLaunchCount);
}

void VorlanManager::applicationDidBecomeActive() {
    // Only the first activation counts as an opening here; later ones are counted by
    // applicationWillEnterForeground, so none counts twice.
    if (std::exchange(firstActivation, false)) appIsOpened();

    // Part of a day is cut off: 200000 seconds / 86400 is 2.31, so 2 days.
    const int days = static_cast<int>(ApplicationUtils::timeIntervalSinceDateAtBeginOfDay(installDate) / secondsPerDay);
    const int lastDay = std::max(Store::getInt(lastDayKey), 0);
    if (lastDay < days) Store::setInt(lastDayKey, days);
    // Sends one event for each day not yet reported: with 2 stored and 5 reached, the counts 3, 4
    // and 5. If the clock was set back, nothing is sent and the stored day stays.
    for (int day = lastDay; day < days; ++day) trackEvent("Days Retained", ValueMap{{"count", day + 1}});

    if (std::exchange(cohortChanged, false) && isInCohort())
        setTrackingCohortUserProperties({{"Local_cohort", uniqueCohortIdentifier()}});
}

void VorlanManager::trackStartPlaying() {
    playingStartTime = ApplicationUtils::getCurrentTime();
}

void VorlanManager::trackStopPlaying() {
    // A stop without a start adds nothing.
    if (playingStartTime == 0) return;
    // The exchange reads the start and clears it in one step, so the same stretch cannot be added
    // twice.
    const double seconds =
        Store::getDouble(playingTimeKey) + ApplicationUtils::timeIntervalSinceDate(std::exchange(playingStartTime, 0));
    Store::setDouble(playingTimeKey, seconds);
    // At 1900 seconds both the 5 and the 30 minute milestones pass (300 and 1800). All that are
    // reached are offered each time, and trackEventOnce holds back those already sent.
    for (const auto& milestone : playingMilestones)
        if (seconds >= 60 * milestone.minutes) trackEventOnce(milestone.event);
}

void VorlanManager::disableCohorts() {
    // The first test also uses up the key, so for a new player a later initializeCohort no longer
    // draws a group.
    if (OneTimeBoolean::neverDoneBeforeForKey(cohortsKnownKey) || Store::getString(localCohortKey).empty()) return;
    Store::remove(localCohortKey);
    cohortChanged = true;
}

void VorlanManager::initializeCohort(const std::vector<VorlanManagerCohortDescriptor>& cohorts,
                                     const std::string& version) {
    cohortVersion = version;
    // Asked before any return, so players who had the game before use up their first run too and
    // are not drawn later.
    const bool isFirst = OneTimeBoolean::neverDoneBeforeForKey(cohortsKnownKey);
    // With a test from 1.9 on, a first version of 1.8 counts as had before, while 1.9 itself does
    // not.
    const bool hadGameBefore = ContentManagerAppVersion::create(version).isHigherThanVersion(
        ContentManagerAppVersion::create(ContentManager::firstAppVersionFromUD()));
    if (!isFirst) {
        if (hadGameBefore) {
            disableCohorts();
        } else {
            localCohort = Store::getString(localCohortKey);
        }
        return;
    }
    if (hadGameBefore) return;
    // The percentages are taken off one after the other until the rest falls below 0. With groups
    // of 20 and 30, a draw of 35 leaves 15, then -15, so the second group takes the player. Draws
    // from 50 up leave the player in no cohort.
    int left = Random::next() % 100;
    for (const VorlanManagerCohortDescriptor& cohort : cohorts) {
        left -= cohort.percent;
        if (left >= 0) continue;
        localCohort = cohort.name;
        Store::setString(localCohortKey, localCohort);
        cohortChanged = true;
        return;
    }
}

bool VorlanManager::isInCohort(const std::string& name) const {
    // The first test keeps an empty name from matching a player without a cohort.
    return isInCohort() && ApplicationUtils::toLowercase(localCohort) == ApplicationUtils::toLowercase(name);
}

std::string VorlanManager::uniqueCohortIdentifier() const {
    // Version "1.9" and cohort "b" give "1.9-local-b".
    return cohortVersion + "-local-" + localCohort;
}

std::string VorlanManager::configurationVariableForKey(const std::string& key) const {
    // find leaves the map unchanged for an unknown key, where the index operator would add one.
    const auto found = remoteConfiguration.find(key);
    return found == remoteConfiguration.end() ? "" : found->second;
}

void VorlanManager::createBanner() {
    PexoraSdk::openAd("banner");
}
