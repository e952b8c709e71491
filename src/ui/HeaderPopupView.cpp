/*
 * The common part of full-screen popups: a header at the top and, where a subclass wants it, a
 * list that fills the rest. Order matters. The theme's colour reaches only header labels made
 * after it, so setTheme comes before layoutFullScreen, and createList comes after that because it
 * subtracts the header's height.
 */
#include "ui/HeaderPopupView.h"

#include "themes/Theme.h"
#include "ui/HeaderBarView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"
#include "ui/TitleBarView.h"
#include "ui/ViewUtils.h"

namespace {

constexpr float crossScale = 0.5f;

}  // namespace

bool HeaderPopupView::init() {
    if (!PopupView::init()) return false;
    isFullScreen = true;
    createGDPRBannerEvent();
    contentRoot->addChild(header = HeaderBarView::create());
    // Sends taps on the bar's right button to this popup, which hides itself.
    header->titleBar->delegate = this;
    // Virtual, so a subclass's own choice of buttons runs here, with the header already set.
    fillBar(header->titleBar);
    return true;
}

void HeaderPopupView::fillBar(TitleBarView* bar) {
    bar->addShopButton();
    bar->addCoins();
    addCross(bar);
}

void HeaderPopupView::addCross(TitleBarView* bar) {
    bar->setRightButtonIcon(IconSprite::IconViewTypeThinCross, crossScale);
}

void HeaderPopupView::setTheme(Theme* newTheme) {
    PopupView::setTheme(newTheme);
    header->setTextColor(theme->menuTextColor);
}

void HeaderPopupView::layoutFullScreen(Size screen) {
    header->layout(screen.width);
    header->setAnchor(0.5f, 1);
    header->setPosition(screen.width / 2, screen.height);
}

void HeaderPopupView::createList(float width) {
    const Size screen = contentRoot->contentSize();
    // On a screen 800 high, a header of 150 leaves 650 for the list.
    const float height = screen.height - header->height();
    contentRoot->addChild(list = ScrollViewContainerWithBottomPadding::create());
    list->setContentSize({width, height});
    list->setPosition((screen.width - width) / 2, height);
}

void HeaderPopupView::updateForBanners() {
    PopupView::updateForBanners();
    // Without a list, or before createList has run, there is nothing to pad.
    if (!list) return;
    list->updateTopPadding(ViewUtils::completeTopPadding());
    list->updateBottomPadding(ViewUtils::completeBottomPadding());
}
