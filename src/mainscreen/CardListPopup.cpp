/*
 * Stacks cards of equal size in a scrolling list, from the top down. Each added card has the whole
 * column placed again, because the taller content moves the earlier cards up.
 */
#include "mainscreen/CardListPopup.h"

#include "foundation/ScreenManager.h"
#include "mainscreen/ModeView.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"

namespace {

constexpr float gap = 10;

}  // namespace

void CardListPopup::layoutFullScreen(Size screen) {
    HeaderPopupView::layoutFullScreen(screen);
    // The list must exist before `createCards`, since `addCard` takes its width.
    createList(screen.width - 2 * plainPt(gap));
    createCards();
}

void CardListPopup::addCard(ModeView* card) {
    card->setFrame({0, 0, list->width(), cardRatio * list->width()});
    list->innerContainer->addChild(card);
    cards.push_back(card);
    arrangeCards();
}

void CardListPopup::arrangeCards() {
    const float top = hasTopGap ? plainPt(gap) : 0, step = cardRatio * list->width() + plainPt(gap);
    // With a step of 190, three cards stand at 570, 380 and 190.
    float y = step * static_cast<float>(cards.size());
    list->updateContentHeight(y + top);
    for (ModeView* card : cards) {
        card->setPosition(0, y);
        y -= step;
    }
}

void CardListPopup::updateCounts() {
    for (ModeView* card : cards) card->updateCount();
}
