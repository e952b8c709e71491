/*
 * Builds one of two kinds of button, with a price below the text or without, and hands back the
 * height of its content through contentHeight. The caller still has to give it a frame.
 */
#include "minigames/MatchButton.h"

#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/ElementCountView.h"
#include "ui/TextMaskedButtonWithBackground.h"

MaskedButtonWithBackground* createMatchButton(const MatchButtonLook& look, const Theme* theme, float& contentHeight) {
    const std::string text = capitals(look.textKey);
    const std::string& font = SettingsManager::sharedInstance().blackFontName;
    // A price of 0 or less means none; width, priceGap and priceSize then have no effect.
    if (look.price < 1) {
        auto* button = TextMaskedButtonWithBackground::create();
        button->setText(text, font, look.textSize, 0);
        button->setColors(theme->foregroundColor);
        contentHeight = button->requiredTextSize().height;
        return button;
    }
    auto* button = CountMaskedButtonWithBackground::create();
    button->titleGapFactor = look.priceGap;
    button->setPrice(ElementViewTypeCoins, look.price, ElementCountView::digitFont, look.priceSize);
    button->setTitle(text, font, look.textSize);
    button->setColors(theme->foregroundColor);  // which the price takes now
    // Comes after price and title, since it lays out both and returns their common height.
    contentHeight = button->prepareForWidth(look.width);
    return button;
}
