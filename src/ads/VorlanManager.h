#pragma once

#include "ads/GDPRManagerPopupDelegate.h"
#include "engine/Object.h"
#include "engine/Value.h"
#include "foundation/Engine.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

class LevelDescriptor;
class VorlanManagerMaxInitializationDelegate;

// A group of a cohort test, and how many of a hundred players it takes.
struct VorlanManagerCohortDescriptor {
    int percent;
    std::string name;

    static VorlanManagerCohortDescriptor create(std::string name, int percent) { return {percent, std::move(name)}; }
};

// The publisher's layer over the partner: what players do is reported through it, and it counts
// how often and how long they play.
class VorlanManager : public Object, private GDPRManagerPopupDelegate {
public:
    static VorlanManager& sharedInstance();
    VorlanManager();

    // Events; the number that some callers add has no meaning
    void trackEvent(const std::string& name, unsigned = 0);  // with the value "1"
    void trackEvent(const std::string& name, const std::string& value);
    void trackEvent(const std::string& name, const ValueMap& parameters, unsigned = 0);
    void trackEventOnce(const std::string& name);  // once for each player, if they agreed to analytics
    void trackUIViewsEvent(const std::string& screen);

    // world/ProgressEvents.cpp: events that ask the wallet or a level. Quantities are
    // negative for what is spent; "" and -1 leave a parameter out.
    void trackGameEconomyEvent(const std::string& context, const std::string& transactionType,
                               const std::string& itemName, int itemQuantity, const std::string& gameMode = "",
                               const std::string& gameSubmode = "", int playerLevel = -1, int operationId = -1,
                               int lifetimeStars = -1, int lifetimeDuelVictories = -1);
    void trackOpenLevel(LevelDescriptor* level);
    void trackCompleteLevel(LevelDescriptor* level);
    void trackFailLevel(LevelDescriptor* level);

    // Openings of the game and days since its installation
    void initialize();  // before the first activation
    void applicationDidBecomeActive();
    void applicationWillEnterForeground() { appIsOpened(); }
    void appIsOpened();
    int launchCount() const { return appOpenCount; }
    std::int64_t installDate = 0;  // seconds since 1970

    // Playing time
    void trackStartPlaying();
    void trackStopPlaying();

    // Cohorts: a player keeps theirs unless they had the game before the test's version.
    void initializeCohort(const std::vector<VorlanManagerCohortDescriptor>& cohorts, const std::string& version);
    void disableCohorts();
    bool isInCohort() const { return !localCohort.empty(); }
    bool isInCohort(const std::string& name) const;  // in any case of letters
    std::string uniqueCohortIdentifier() const;

    // "" for a key without a value: whoever asks keeps a built-in default then.
    std::string configurationVariableForKey(const std::string& key) const;
    std::map<std::string, std::string> remoteConfiguration;  // empty unless the host fills it

    void createBanner();
    bool bannerSuppressed = false;

    std::string appIdentifier;

    // ui/VorlanManager_consent.cpp: the questions for consent. Nothing asks at the start: both are
    // given until the player takes them back.
    void showGDPRSettings();
    bool showGDPRIfNecessary();
    bool isGDPRApplicable() const { return false; }
    bool loadingContentAllowed() const { return false; }
    void completeConsent() { createBanner(); }
    void handleGDPRUpdate() {}
    bool consentPending = false, consentChecked = false;
    VorlanManagerMaxInitializationDelegate* initializationDelegate = nullptr;

    // Where other services of a publisher would begin; this one has none of them.
    void initializeCrossPromo() {}
    void showMediationDebugger() {}
    void startTrackingCohortUser() {}
    void setTrackingCohortUserProperties(const ValueMap&) {}
    void stopTrackingCohortUser() {}
    void startAdjust() {}
    void cacheAds() {}
    void willRateNotification(void*) {}
    void didRequestAdNotification(void*) {}
    void didViewAdNotification(void*) {}
    void didClickAdNotification(void*) {}
    void didRequestBannerNotification(void*) {}
    void didViewBannerNotification(void*) {}
    void didClickBannerNotification(void*) {}

private:
    void vorlanGDPRManagerPopupDidFinish(GDPRManagerPopup* popup) override;
    void vorlanGDPRManagerPopupDidHide(GDPRManagerPopup*) override;
    UnownedPtr<GDPRManagerPopup> startupConsentPopup = nullptr, settingsConsentPopup = nullptr;

    std::string localCohort, cohortVersion;
    int appOpenCount = 0;
    bool cohortChanged = false, firstActivation = true;
    std::int64_t playingStartTime = 0;  // 0: not playing
};
