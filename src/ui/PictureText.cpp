/*
 * Makes a label in the app's black font, in capitals and with a shadow that grows with the text.
 */
#include "ui/PictureText.h"

#include "services/ApplicationUtils.h"
#include "services/SettingsManager.h"

Label* createPictureText(const std::string& text, float size, float maxWidth, HorizontalAlign align) {
    constexpr ByteColor shadow{0, 0, 0, 160};
    constexpr float shadowDepth = 0.1f;  // of the size
    Label* label =
        ApplicationUtils::createLabel(ApplicationUtils::toUppercase(text),
                                      SettingsManager::sharedInstance().blackFontName, size, {maxWidth, 0}, align);
    // Straight down: a size of 20 puts the shadow 2 below the text.
    label->setShadow(shadow, {0, -shadowDepth * size});
    return label;
}
