/*
 * Opens the consent popup from the settings and handles its end: finishing stores a flag, hiding
 * forgets the popups and informs the initialization delegate.
 */
#include "ads/VorlanManager.h"
#include "ads/VorlanManagerMaxInitializationDelegate.h"
#include "engine/Store.h"
#include "ui/GDPRManagerPopup.h"

void VorlanManager::showGDPRSettings() {
    settingsConsentPopup = GDPRManagerPopup::create();
    settingsConsentPopup->consentDelegate = this;
    settingsConsentPopup->settingsMode = true;
    settingsConsentPopup->show();
}

bool VorlanManager::showGDPRIfNecessary() {
    // The exchange returns the old value, so the banner is created here on the first call alone.
    if (!std::exchange(consentChecked, true)) createBanner();
    return false;
}

void VorlanManager::vorlanGDPRManagerPopupDidFinish(GDPRManagerPopup* popup) {
    Store::setBool("GDPR_SHOWN_ONCE", true);
    // A popup opened from the settings stops here, without touching consentPending or the banner.
    if (popup != startupConsentPopup) return;
    consentPending = false;
    createBanner();
}

void VorlanManager::vorlanGDPRManagerPopupDidHide(GDPRManagerPopup*) {
    startupConsentPopup = settingsConsentPopup = nullptr;
    if (initializationDelegate) initializationDelegate->vorlanManagerMaxDidFinishGDPR();
}
