#pragma once

#include <string>
#include <vector>

namespace engine {
class Scene;
}

// The player's two consents, and the texts that the consent screens show.
class GDPRManager {
public:
    static GDPRManager& sharedInstance();

    void setAnalyticsEnabled(bool enabled) { analyticsEnabled = enabled; }
    void setAdvertisingEnabled(bool enabled) { advertisingEnabled = enabled; }
    void synchronizeSettings();  // stores both consents

    bool shouldDisplayContentNotGrantedBanner() const;

    // Defined in ui/, beside the banner. Each scene of the game calls it once, while it is built.
    void addNotGrantedBannerToScene(engine::Scene* scene);

    std::string appName;
    std::vector<std::string> analyticsPartners, advertisingPartners, privacyPolicyLinks;
    bool notGrantedBannerSuppressed = false;
    float bannerHeight = 0;  // of the not-granted banner, once a scene has one
    bool advertisingEnabled, analyticsEnabled;

private:
    GDPRManager();
};
