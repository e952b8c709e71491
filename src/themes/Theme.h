#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "foundation/ColorManager.h"
#include "foundation/GradientManager.h"
#include "themes/ThemeType.h"

#include <memory>
#include <string>
#include <vector>

class CharacterTheme;
class CrateBodyTheme;
class SolidBodyTheme;
class SwitchTheme;
namespace Utils {
class UCGContext;
}

// The look of a world: its background, its colours, its bodies and its victims.
class Theme {
public:
    Theme();
    ~Theme();

    ThemeType type = ThemeTypeCity;
    std::string name, chapterName;  // the chapter's in the player's language
    std::string backgroundImage;
    CharacterTheme* victim = nullptr;

    // The play field
    Utils::ColorManagerColor backgroundColor, ropeColor, pinColor, bulletColor;
    Utils::ColorManagerColor bandColor;                         // of the aim
    Utils::ColorManagerColor explosionColor1, explosionColor2;  // smoke, from fresh to faded
    Utils::GradientManager explosionGradient;

    // Popups and buttons
    Color foregroundColor, menuTextColor, highlightColor;
    void setMenuTextColor(Color color) { menuTextColor = color; }

    // Bodies
    std::unique_ptr<SolidBodyTheme> fixedBodyTheme, dynamicBodyTheme, heavyPhysicsBodyTheme;
    std::unique_ptr<SolidBodyTheme> bulletExclusiveBodyTheme;  // only bullets, grenades and fixed bodies hit them
    std::unique_ptr<CrateBodyTheme> explosiveBodyTheme, breakableBodyTheme;
    void createHeavyPhysicsTheme();
    void createHeavyPhysicsThemeWithColor(const Utils::ColorManagerColor& color);
    void createBulletExclusiveBodyTheme();

    // Switches, by the colour index of the level file
    std::vector<std::unique_ptr<SwitchTheme>> switchThemes;
    SwitchTheme* switchThemeForIndex(int index) const;  // the last for any other index
    void addSwitchThemeWithSwitchColor(const std::string& switchColorHex, const std::string& baseColorHex);

    // A new sprite at the given scale, as fine as that width needs; null without a picture.
    Sprite* backgroundImageOfWidth(int width, float scale = 1) const;
    // Pictures are cached by the engine: these have nothing to do.
    Sprite* cachedBackgroundImageOfWidth(int) const { return nullptr; }
    Sprite* notCachedBackgroundImageOfWidth(int, float = 1) const { return nullptr; }
    void loadBackgroundImageOfWidthAsync(int, float) const {}
    void drawCoinInContext(Utils::UCGContext*, Rect, bool) const {}
};
