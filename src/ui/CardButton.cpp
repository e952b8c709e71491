/*
 * Builds a button whose height follows from its text, and leaves placing it to the caller.
 */
#include "ui/CardButton.h"

#include "engine/Label.h"
#include "foundation/ScreenManager.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "ui/TextMaskedButtonWithBackground.h"

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
constexpr float textSize = 20, border = 3;
constexpr float cornerPart = 0.2f;  // of the height

}  // namespace

Node* createCardButton(const std::string& textKey, float cardWidth, float margin, std::function<void()> action) {
    auto* button = TextMaskedButtonWithBackground::create();
    // The button keeps its own copy of the action, without the sender.
    button->clickCallback = [action = std::move(action)](Object*) { action(); };
    button->setText(capitals(textKey), SettingsManager::sharedInstance().blackFontName, plainPt(textSize), 0);
    button->setBackgroundColors(black, white);
    button->setColors(white, black);
    // Measured after setText, as it needs the text. A margin of 10 and text 24 high give 44, with
    // corners of 8.8.
    const float height = 2 * margin + button->requiredTextSize().height;
    button->cornerRadius = cornerPart * height;
    button->setFrame({0, 0, cardWidth - 2 * margin, height});
    button->addBorder(plainPt(border), black);
    return button;
}
