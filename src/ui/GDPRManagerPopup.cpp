/*
 * Runs the consent dialogue as a stack of pages. layoutFullScreen puts down the first ones, the
 * pages themselves call pushPage and popPage, and notifyAndHide ends the dialogue.
 */
#include "ui/GDPRManagerPopup.h"

#include "ads/GDPRManagerPopupDelegate.h"
#include "engine/Events.h"
#include "services/Notifications.h"
#include "ui/GDPRManagerPopupPage.h"
#include "ui/NodeWithTopPadding.h"

namespace {

constexpr int popupZ = 10000;

}  // namespace

bool GDPRManagerPopup::init() {
    if (!PopupView::init()) return false;
    isFullScreen = true;
    return true;
}

void GDPRManagerPopup::show() {
    open();
    setZ(popupZ);
}

void GDPRManagerPopup::layoutFullScreen(Size) {
    // In settings mode the explanation lies beneath the settings, so that going back from them
    // finds a page. The mode must be set before the layout.
    pushPage(settingsMode ? GDPRManagerPopupPageTypeExplanation : GDPRManagerPopupPageTypeMain);
    if (settingsMode) pushPage(GDPRManagerPopupPageTypeSettings);
}

void GDPRManagerPopup::pushPage(GDPRManagerPopupPageType type) {
    GDPRManagerPopupPage* page = GDPRManagerPopupPage::create();
    page->pageType = type;
    page->popup = this;
    contentRoot->addChild(page);
    // Comes after type, popup and parent: the page builds its buttons and texts for its type in
    // here.
    page->setFrame({0, contentRoot->height(), contentRoot->width(), contentRoot->height()});
    pages.push_back(page);
    updateVisibility();
}

void GDPRManagerPopup::popPage() {
    // Needs a page below; only the settings and the warning call this, and both are pushed onto
    // another page.
    pages.back()->removeFromParent();
    pages.pop_back();
    updateVisibility();
}

void GDPRManagerPopup::updateVisibility() {
    for (GDPRManagerPopupPage* page : pages) page->setVisible(page == pages.back());
}

void GDPRManagerPopup::notifyAndHide() {
    Events::post(Notifications::didUpdateConsent);
    if (consentDelegate) consentDelegate->vorlanGDPRManagerPopupDidFinish(this);
    hide();
}

void GDPRManagerPopup::didHide() {
    if (consentDelegate) consentDelegate->vorlanGDPRManagerPopupDidHide(this);
}
