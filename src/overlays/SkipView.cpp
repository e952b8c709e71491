/*
 * Places a skip button in a strip and stands between the skip store and the level. A tap opens a
 * store, and what the store reports is passed on to the delegate as shown, skipped or hidden. A
 * pack purchase is handled here instead, by replacing the store, and the delegate hears nothing of
 * it.
 */
#include "overlays/SkipView.h"

#include "ads/VorlanManager.h"
#include "engine/Label.h"
#include "foundation/ScreenManager.h"
#include "overlays/SkipHintStoreView.h"
#include "overlays/SkipViewDelegate.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/ThemeManager.h"
#include "ui/TextMaskedButtonWithBackground.h"

namespace {

constexpr float insetSize = 5;
constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};

// Of the height between the insets
constexpr float cornerPart = 0.2f, textPart = 0.55f, borderPart = 0.05f;
constexpr float textMargin = 0.6f;  // beside the text, of what it leaves free above and below

}  // namespace

bool SkipView::init() {
    if (!Widget::init()) return false;
    inset = plainPt(insetSize);
    addChild(button = TextMaskedButtonWithBackground::create());
    button->clickCallback = [this](Object*) { skipAction(); };
    button->setBackgroundColors(black, ThemeManager::sharedInstance().goldColor);
    button->setColors(white);
    return true;
}

// A longer text makes the button grow to the left.
void SkipView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    // With a strip of 60 and insets of 5 the height is 50, the text 27.5 and the border 2.5.
    const float height = bounds.height - 2 * inset, text = textPart * height, border = borderPart * height;
    button->cornerRadius = cornerPart * height;
    button->setText(capitals("skip.button"), SettingsManager::sharedInstance().blackFontName, text, 0);
    // The text must be set first, as its width is measured here. In the same example 22.5 is free
    // above and below, so each side gets 0.6 * 22.5 = 13.5.
    const float width = button->requiredTextSize().width + 2 * textMargin * (height - text);
    // The height leaves out the border at top and bottom: 45 of the 50, from 7.5 to 52.5.
    button->setFrame({bounds.width - width - inset, bounds.height - inset - border, width, height - 2 * border});
    button->addBorder(border, white);
}

void SkipView::setDisabled(bool disabled) {
    button->setEnabled(!disabled);
}

float SkipView::buttonMinX() const {
    // Only meaningful after setFrame(), which places the button.
    return button->position().x;
}

void SkipView::skipAction() {
    // Direct calls are held back as well while the button is disabled.
    if (!button->isEnabled()) return;
    createSkipStore();
    if (delegate) delegate->skipViewDidShowStore(this);
}

void SkipView::createSkipStore() {
    store = SkipHintStoreView::create();
    store->storeDelegate = this;
    // The theme must be there before show(), because the store's layout takes its colours from it.
    store->setTheme(theme);
    store->show();
}

// One that was replaced closes later.
void SkipView::skipHintStoreViewDidHide(SkipHintStoreView* view) {
    // After a purchase the field already points to the new store, so the old one's closing is
    // ignored and the delegate does not take the store for closed.
    if (view != store) return;
    store = nullptr;
    if (delegate) delegate->skipViewDidHideStore(this);
}

void SkipView::skipHintStoreViewDidSkip(SkipHintStoreView*) {
    // The store hides itself after this, so the delegate hears of the skip first and of the
    // closing later.
    if (delegate) delegate->skipViewDidSkip(this);
    VorlanManager::sharedInstance().trackEvent("Skip Used");
}

// A fresh store shows the new stock.
void SkipView::skipHintStoreViewDidGetSkips(SkipHintStoreView* view) {
    view->hide();
    // Replaces the field before the old store reports that it has closed, which the test in
    // skipHintStoreViewDidHide() relies on.
    createSkipStore();
}
