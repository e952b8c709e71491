/*
 * Keeps a price and an optional title as plain values, turns them into fresh nodes in
 * prepareForWidth and hangs those into the button in setFrame. The required sizes are measured on
 * the nodes, so they can be asked for only after prepareForWidth. A change of price, title or text
 * colour reaches the nodes with the next prepareForWidth.
 */
#include "ui/CountMaskedButtonWithBackground.h"

#include "ui/ElementCountView.h"

#include <algorithm>

// The header only forward-declares ElementCountView; both are defined here, where the type that
// the price pointer releases is complete.
CountMaskedButtonWithBackground::CountMaskedButtonWithBackground() = default;
CountMaskedButtonWithBackground::~CountMaskedButtonWithBackground() = default;

void CountMaskedButtonWithBackground::setPrice(ElementViewType type, int amount, const std::string& font, float size) {
    priceType = type;
    priceAmount = amount;
    priceFont = font;
    priceSize = size;
}

void CountMaskedButtonWithBackground::setTitle(const std::string& text, const std::string& font, float size) {
    hasTitle = true;
    titleText = text;
    titleFont = font;
    titleSize = size;
}

float CountMaskedButtonWithBackground::prepareForWidth(float width) {
    if (title) title->removeFromParent();
    if (price) price->removeFromParent();
    price = ElementCountView::create();
    price->setTextColor(normalColor);
    price->setType(priceType);
    price->setCount(priceAmount);
    price->setFont(priceFont, priceSize);
    // Builds the label and icon that minimumSize() measures.
    price->update();
    if (hasTitle) {
        title = createLabel(titleText, titleFont, titleSize, width);
        title->setTextColor(byteColor(normalColor));
    }
    return requiredHeight();
}

float CountMaskedButtonWithBackground::requiredWidth() const {
    const float priceWidth = price->minimumSize().width;
    return title ? std::max(priceWidth, title->width()) : priceWidth;
}

float CountMaskedButtonWithBackground::requiredHeight() const {
    const float priceHeight = price->minimumSize().height;
    // With a title of size 20 and 24 high over a price 30 high: 20 * 0.1 + 30 + 24 = 56.
    return title ? titleSize * titleGapFactor + priceHeight + title->height() : priceHeight;
}

void CountMaskedButtonWithBackground::setFrame(Rect newFrame) {
    MaskedButtonWithBackground::setFrame(newFrame);
    if (!price) return;
    // Nodes fresh from prepareForWidth have no parent yet; on a repeated setFrame they already
    // hang here.
    if (!price->parent()) content()->addChild(price);
    if (title) {
        arrangeInColumn();
    } else {
        price->setFrame(invertedBounds);
    }
    updateBackgroundColor();  // the new content too
}

void CountMaskedButtonWithBackground::arrangeInColumn() {
    if (!title->parent()) content()->addChild(title);
    const float total = requiredHeight();
    // In bounds 100 high a total of 60 gives bottom 20: the price stands on 20 and the title hangs
    // from 80.
    const float bottom = (bounds.height - total) * 0.5f;
    title->setAnchor(0.5f, 1);
    title->setPosition(bounds.width * 0.5f, bottom + total);
    price->setFrame({0, 0, bounds.width, price->minimumSize().height});
    price->setAnchor(0.5f, 0);
    price->setPosition(bounds.width * 0.5f, bottom);
}
