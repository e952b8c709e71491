/*
 * Builds a black label, centred and wrapped within the screen's width; the caller still has to add
 * it to a node.
 */
#include "ui/ScreenMessage.h"

#include "engine/Label.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"

namespace {

constexpr float textSize = 20, textWidth = 0.8f;  // of the screen's

}  // namespace

Label* createScreenMessage(Size screen, const std::string& text) {
    const std::string shown = text.empty() ? capitals("general.error.generic.network", "general") : text;
    // On a screen 400 wide the lines wrap at 320, and the height of 0 leaves the number of lines
    // to the text.
    Label* label = ApplicationUtils::createLabel(shown, SettingsManager::sharedInstance().blackFontName, pt(textSize),
                                                 {textWidth * screen.width, 0}, HorizontalAlign::Center);
    label->setTextColor({0, 0, 0});
    label->setPosition(screen.width / 2, screen.height / 2);
    return label;
}
