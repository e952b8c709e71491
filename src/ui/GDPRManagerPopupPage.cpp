/*
 * Decides what the two buttons of a page do, according to its type. Consents are written to
 * GDPRManager, while moving between pages and closing are left to the popup.
 */
#include "ui/GDPRManagerPopupPage.h"

#include "ads/GDPRManager.h"
#include "engine/Application.h"
#include "ui/GDPRManagerPopupSwitch.h"

bool GDPRManagerPopupPage::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    setSwallowTouches(true);
    return true;
}

void GDPRManagerPopupPage::mainAction() {
    GDPRManager& consents = GDPRManager::sharedInstance();
    switch (pageType) {
        case GDPRManagerPopupPageTypeMain:
        case GDPRManagerPopupPageTypeExplanation:
            // Agreeing on either of these pages grants both consents and stores them at once.
            consents.setAnalyticsEnabled(true);
            consents.setAdvertisingEnabled(true);
            consents.synchronizeSettings();
            return popup->notifyAndHide();
        case GDPRManagerPopupPageTypeSettings:
            // With one consent off, say advertising, the warning comes before the popup can close.
            if (consents.analyticsEnabled && consents.advertisingEnabled) return popup->notifyAndHide();
            return popup->pushPage(GDPRManagerPopupPageTypeWarning);
        case GDPRManagerPopupPageTypeWarning:
            // Removes this page from the tree, so nothing may use its members afterwards.
            return popup->popPage();
    }
}

void GDPRManagerPopupPage::secondaryAction() {
    switch (pageType) {
        case GDPRManagerPopupPageTypeMain:
            return popup->pushPage(GDPRManagerPopupPageTypeExplanation);
        case GDPRManagerPopupPageTypeExplanation:
            return popup->pushPage(GDPRManagerPopupPageTypeSettings);
        case GDPRManagerPopupPageTypeSettings:
            return popup->popPage();
        case GDPRManagerPopupPageTypeWarning:
            // Nothing to store here: the switches wrote each change when it was made.
            return popup->notifyAndHide();
    }
}

void GDPRManagerPopupPage::GDPRManagerPopupSwitchDidUpdateSwitch(GDPRManagerPopupSwitch*) {
    GDPRManager& consents = GDPRManager::sharedInstance();
    // Either switch reports here and both are read, so the sender doesn't matter.
    consents.setAnalyticsEnabled(analyticsSwitch->isOn());
    consents.setAdvertisingEnabled(advertisingSwitch->isOn());
    consents.synchronizeSettings();
}

void GDPRManagerPopupPage::OnLinkClicked(Object* link) {
    // addLinks stored the index in the tag, so the list must keep its order while the page lives.
    const int index = static_cast<Node*>(link)->tag;
    Application::instance()->openUrl(GDPRManager::sharedInstance().privacyPolicyLinks[index]);
}
