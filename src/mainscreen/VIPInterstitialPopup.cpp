/*
 * Trades watched videos for VIP time, with the count kept in storage so that it goes on after the
 * popup closes. A click plays a video, its callback raises the count, and the last video needed
 * shows the success page and grants the purchase. The two doors at the end open it either on
 * request or by itself, each with its own counter.
 */
#include "mainscreen/VIPInterstitialPopup.h"

#include "ads/VideoGateway.h"
#include "engine/Application.h"
#include "engine/Label.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "services/SoundManager.h"
#include "themes/ThemeManager.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/WorldManager.h"

bool VIPInterstitialPopup::init() {
    if (!PopupView::init()) return false;
    isFullScreen = isOnTop = true;
    return true;
}

// The flag and the theme are set before the popup shows, since the pages read both when they are
// laid out.
void VIPInterstitialPopup::openByItself(Scene* hub, Node* coveredNode) {
    openedAutomatically = true;
    covered = coveredNode;
    setTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    show(hub);
}

// Stops the two tasks that turn nodes of the main page. The names must match those the layout
// schedules them under.
void VIPInterstitialPopup::willHide() {
    unschedule("dailyRay");
    unschedule("subscribe");
}

// The video counts also when the popup has closed meanwhile.
void VIPInterstitialPopup::subscribeAction() {
    const ForwardRefPtr<VIPInterstitialPopup> kept = this;
    VideoGateway::showRewardedInterstitial("shop_zudo", [kept] { kept->didWatchVideo(); });
}

// With three videos required, the stored count goes 0, 1, 2; the third video makes 3, which grants
// the week and puts the count back to 0 for the next round.
void VIPInterstitialPopup::didWatchVideo() {
    const std::string key = counterKey();
    const int watched = WorldManager::getIntegerForKey(key.c_str(), 0) + 1;
    if (watched < requiredVideos) {
        WorldManager::setIntegerForKey(key.c_str(), watched);
        return updatePrice();
    }
    showPage(successPage);
    SoundManager::sharedInstance().playIAP();
    WorldManager::sharedInstance().didPurchaseVIP();
    WorldManager::setIntegerForKey(key.c_str(), 0);
}

void VIPInterstitialPopup::updatePrice() {
    const std::string text = capitals(openedAutomatically ? "vip.popup.subscribe.2" : "vip.popup.subscribe");
    const int watched = WorldManager::getIntegerForKey(counterKey().c_str(), 0);
    videoButton->setString(fillPlaceholders(text, {watched, requiredVideos}), "", 0);
}

// Touches all three pages, so none of them may be null yet when it is called.
void VIPInterstitialPopup::showPage(const Node* page) {
    for (Node* other : {mainPage, confirmPage, successPage}) other->setVisible(other == page);
}

void VIPInterstitialPopup::cancel() {
    if (!openedAutomatically) return hide();
    showPage(confirmPage);
    SoundManager::sharedInstance().playPopupClose();
}

void VIPInterstitialPopup::cancelConfirmAction() {
    showPage(mainPage);
    SoundManager::sharedInstance().playPopupOpen();
}

void VIPInterstitialPopup::TOSAction() {
    Application::instance()->openUrl("https://vorlan.example/terms");
}

void VIPInterstitialPopup::privacyAction() {
    Application::instance()->openUrl("https://vorlan.example/privacy");
}

PopupView* Doors::openVIPOffer(Node* covered, PopupViewDelegate* delegate) {
    auto* popup = VIPInterstitialPopup::create();
    popup->open(covered, delegate);
    return popup;
}

PopupView* Doors::openVIPOfferInHub(Scene* hub, Node* covered, PopupViewDelegate* delegate) {
    auto* popup = VIPInterstitialPopup::create();
    // All fields are set before opening, because the button's text is filled from them during
    // layout. The separate counter keeps videos watched for this offer from counting towards the
    // other one.
    popup->requiredVideos = Economy::offeredVIPVideos;
    popup->counterName = "vip_pay2";
    popup->delegate = delegate;
    popup->openByItself(hub, covered);
    return popup;
}
