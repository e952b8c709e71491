/*
 * Builds a button whose width follows from its text, and paints a button that already exists with
 * the city theme's foreground, blood and gold colours. The two functions work apart: the second
 * takes the button it is given and touches only its colours and border.
 */
#include "mainscreen/TextButtons.h"

#include "engine/Label.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/TextMaskedButtonWithBackground.h"

using namespace Utils;

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
constexpr float corner = 0.2f;  // of the height
constexpr float border = 3;
// Negative, so the border comes out darker than the fill: a component of 0.7 becomes 0.5.
constexpr float bloodShade = -0.2f;  // of the border

}  // namespace

TextMaskedButtonWithBackground* createTextButton(const char* textKey, float textSize, float height, float margin) {
    auto* button = TextMaskedButtonWithBackground::create();
    button->cornerRadius = corner * height;
    button->setText(capitals(textKey), SettingsManager::sharedInstance().blackFontName, textSize, 0);
    button->setColors(white, black);
    button->setBackgroundColors(black, white);
    // The text must be set by now, as the width is measured from it: 100 wide with a margin of 20
    // gives 140.
    button->setFrame({0, 0, 2 * margin + button->requiredTextSize().width, height});
    return button;
}

void paintInThemeColors(MaskedButtonWithBackground* button) {
    const ThemeManager& looks = ThemeManager::sharedInstance();
    const Theme* theme = looks.themeForType(ThemeTypeCity);
    const Color blood = ColorManager::colorForColorStruct(theme->victim->baseBloodColor);
    button->setColors(theme->foregroundColor);
    button->setBackgroundColors(blood, looks.goldColor);
    button->addBorder(plainPt(border), ColorManager::addOffsetToComponentsOfColor(bloodShade, blood));
}
