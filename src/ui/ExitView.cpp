/*
 * Builds a card with a title and two buttons, of which one ends the application and the other
 * hides the popup. init prepares the window; layoutContent then makes the card's children, with
 * addButton for both buttons, and returns the card's height. Text and button sizes are derived
 * from the card's width, so the card scales as a whole, apart from a few fixed distances.
 */
#include "ui/ExitView.h"

#include "engine/Application.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/MaskedView.h"
#include "ui/TextMaskedButtonWithBackground.h"

#include <algorithm>

namespace {

constexpr Color white{1, 1, 1, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};
constexpr float cardRatio = 0.65f;  // height to width
constexpr float textPart = 0.065f;  // of the card's width
constexpr float titlePart = 1.2f;   // of the buttons' text
constexpr float borderWidth = 3;

// The buttons' places, in parts of the card
constexpr float quitX = 0.25f, continueX = 0.75f, buttonY = 0.2f;

// In screen units
constexpr float continueShift = 30, titleTop = 100;
// Caps the title's distance on low cards: at a height of 390 the fixed 100 is less than 156 and
// holds, at 200 the share gives 80.
constexpr float lowestTitle = 0.4f;  // of the card's height, from its top

// Of a button's height
constexpr float cornerPart = 0.2f;
constexpr float marginPart = 0.6f;  // of what the text leaves free

}  // namespace

bool ExitView::init() {
    if (!PopupView::init()) return false;
    windowBackground->setColor(byteColor(Utils::ColorManager::colorForHex("68d3ff")));
    isOnTop = true;
    createQuit();
    createOriginAd();
    return true;
}

float ExitView::layoutContent(float width) {
    // A width of 600 gives a height of 390 and a text size of 39.
    const float height = cardRatio * width, size = textPart * width;
    encircleQuit();

    TextMaskedButtonWithBackground* quit = addButton("exit.quit.name", green, size);
    quit->clickCallback = [this](Object* button) { onClickExit(button); };
    quit->setPosition(quitX * width, buttonY * height);
    TextMaskedButtonWithBackground* stay = addButton("exit.continue.name", blue, size);
    stay->clickCallback = [this](Object* button) { onClickClose(button); };
    stay->setPosition(continueX * width - continueShift, buttonY * height);

    Label* title = ApplicationUtils::createLabel(capitals("exit.title"),
                                                 SettingsManager::sharedInstance().blackFontName, titlePart * size);
    title->setOutline(byteColor(white));
    title->setTextColor(byteColor(white));
    title->setPosition(width / 2, height - std::min(titleTop, lowestTitle * height));
    // The higher order draws the title over the buttons, which are added with the default one.
    contentMask->getMaskedNode()->addChild(title, 10);
    return height;
}

TextMaskedButtonWithBackground* ExitView::addButton(const char* textKey, Color color, float size) {
    // For a text size of 39 the button is 78 high with a margin of 23.4 at each side of its text.
    const float height = 2 * size, margin = marginPart * (height - size);
    auto* button = TextMaskedButtonWithBackground::create();
    button->cornerRadius = cornerPart * height;
    button->setText(capitals(textKey), SettingsManager::sharedInstance().blackFontName, size, 0);
    button->setBackgroundColors(color, ThemeManager::sharedInstance().themeForType(ThemeTypeCity)->highlightColor);
    button->setColors(white);
    // The text must be set by now, since its measured size decides the width. The origin is a
    // placeholder until the caller sets the position.
    button->setFrame({0, 0, 2 * margin + button->requiredTextSize().width, height});
    // The caller's position therefore means the middle of the button's lower edge.
    button->setAnchor(0.5f, 0);
    // The leading :: picks the constant above even where a base class has a member of that name.
    button->addBorder(plainPt(::borderWidth), white);
    contentMask->getMaskedNode()->addChild(button);
    return button;
}

void ExitView::onClickExit(Object*) {
    Application::instance()->end();
}
