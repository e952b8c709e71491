/*
 * Starts the services in a fixed order and later tells them, and listeners through Events, when
 * the game leaves or regains the screen. Launching ends with an activation of its own, and
 * activations that come before it are dropped. Each activation brings the music back, ends a
 * temporary mute and asks for fresh configuration, whose answer decides whether duels are open.
 * Going to the background stops the music and saves.
 */
#include "shell/InitializationManager.h"

#include "ads/ContentManager.h"
#include "ads/GDPRManager.h"
#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "engine/SqliteFile.h"
#include "foundation/ScreenManager.h"
#include "services/GameServiceManager.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "ui/StoreReviewManager.h"
#include "world/BundleManager.h"
#include "world/WorldManager.h"

namespace {

constexpr const char *title = "Quenvar", *identifier = "com.vorlan.quenvar", *duelDisabledKey = "PVP_DUEL_DISABLED";

// An ad may come after some opportunities or some seconds.
constexpr struct {
    const char* placement;
    // The rows give only a name and a count, so each takes the default of 60: "GAMEOVER_PLACEMENT"
    // is ready after 2 opportunities or 60 seconds.
    int opportunities, seconds = 60;
} pacing[] = {{"COMPLETE_PLACEMENT", 3}, {"GAMEOVER_PLACEMENT", 2}, {"AFTER_REWARDED_PLACEMENT", 3}};
constexpr int pacingExpiration = 3600;  // seconds

void setUpPlacements() {
    ContentManager& content = ContentManager::sharedInstance();
    for (const auto& row : pacing) {
        content.conditionListForPlacement(row.placement)
            .setConditions({ContentManagerCondition::createWithCounterOrDelay(row.opportunities, row.seconds)},
                           pacingExpiration);
    }
    // updateDuelDisabled reads this entry through a pointer, so it must be registered under the
    // same key before the first update.
    content.addDefaultConfiguration(ContentManagerConfiguration::create(duelDisabledKey, Value(false), false));
}

void setUpConsents() {
    GDPRManager& consents = GDPRManager::sharedInstance();
    consents.appName = title;
    consents.advertisingPartners = {"AppLovin", "AdMob", "Unity Ads", "Tiktok", "IronSource", "Fyber", "Mintegral"};
    consents.analyticsPartners = {"Adjust"};
    consents.privacyPolicyLinks = {
        "https://policies.google.com/privacy",
        "https://www.adjust.com/terms/privacy-policy/",
        "https://www.applovin.com/privacy/",
        "https://unity.com/legal/privacy-policy",
        "https://ads.tiktok.com/i18n/official/policy/privacy",
        "https://developers.is.com/ironsource-mobile/air/ironsource-mobile-privacy-policy/",
        "https://www.fyber.com/privacy-policy/",
        "https://www.mintegral.com/en/privacy/",
    };
}

void setUpPublisher() {
    VorlanManager& publisher = VorlanManager::sharedInstance();
    // Set before initialize, so that the identifier is there when the publisher starts.
    publisher.appIdentifier = identifier;
    publisher.initialize();
    publisher.disableCohorts();
}

void setUpReviews() {
    StoreReviewManager& reviews = StoreReviewManager::sharedInstance();
    reviews.questionType = 2;
    reviews.appName = title;
    reviews.storeIdentifier = identifier;
    reviews.setDisplayCheckpoints({15, 45, 70, 150});
}

// Both arguments are ignored: whatever the update reports, the entry held now is applied.
void updateDuelDisabled(bool, bool) {
    const ContentManagerConfiguration* duel = ContentManager::sharedInstance().configurationForKey(duelDisabledKey);
    // Either a disabled entry or a true value closes duels. Listeners hear of it only if the
    // result differs from before.
    SettingsManager::sharedInstance().setDuelDisabled(duel->disabled || duel->value.asBool());
}

}  // namespace

InitializationManager& InitializationManager::sharedInstance() {
    static InitializationManager instance;
    return instance;
}

// Each of them may ask those before it.
void InitializationManager::launch() {
    GameServiceManager::sharedInstance().initialize();
    ScreenManager::sharedInstance().initialize();
    BundleManager::sharedInstance().initialize();
    WorldManager::sharedInstance().loadDescriptors();
    SettingsManager::sharedInstance().initialize();
    // Placements and the duel default have to exist before didBecomeActive asks for the
    // configuration.
    setUpPlacements();
    setUpConsents();
    setUpPublisher();
    setUpReviews();
    // Cleared before the call below, which would otherwise return at its first line.
    isLaunchPending = false;
    didBecomeActive();
}

void InitializationManager::didBecomeActive() {
    if (isLaunchPending) return;
    // At the first activation SettingsManager has just started the music, and a reset would begin
    // it twice. Later ones need it, because going to the background stopped the music.
    if (!isFirstActivation) SoundManager::sharedInstance().resetBackgroundMusic();
    isFirstActivation = false;
    // If the temporary flag had muted the music, the reset above did nothing and this call starts
    // it, unless the player has music off. If the flag is already false, it returns at once.
    SettingsManager::sharedInstance().setTemporaryMusicDisabled(false);  // a video is over, also without an answer
    VorlanManager::sharedInstance().applicationDidBecomeActive();
    const std::string& key = SettingsManager::sharedInstance().configurationServiceKey;
    ContentManager::sharedInstance().update(key, "", updateDuelDisabled);
    Events::post(Notifications::applicationDidBecomeActive);
}

void InitializationManager::didEnterBackground() {
    // The id must be forgotten here: the host has already stopped all audio, and a later start
    // would try to resume an instance that is gone.
    SoundManager::sharedInstance().stopBackgroundMusic();
    Events::post(Notifications::applicationDidEnterBackground);
    // Comes after the notice, so that what listeners store while handling it is saved too.
    SqliteFile::saveUnsaved();  // phones may end the game without a word
}

void InitializationManager::willEnterForeground() {
    VorlanManager::sharedInstance().applicationWillEnterForeground();  // saves, also what had no room on the disk
    Events::post(Notifications::applicationWillEnterForeground);
}
