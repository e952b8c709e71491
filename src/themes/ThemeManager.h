#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "foundation/GradientManager.h"
#include "themes/ThemeType.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

class CharacterTheme;
class Theme;
namespace Utils {
class UCGContext;
}

// The catalogue of looks: all world themes and characters, and the colours that screens share.
class ThemeManager {
public:
    static ThemeManager& sharedInstance();
    ThemeManager();
    ~ThemeManager();

    // ThemeManager.cpp: whatever isn't found gives the first of its list. An index isn't a type.
    Theme* themeForType(ThemeType type) const;
    Theme* themeForIndex(int index) const;
    CharacterTheme* characterForType(const std::string& type) const;
    CharacterTheme* characterForIndex(int index) const;

    std::vector<std::unique_ptr<Theme>> themes;
    std::vector<std::unique_ptr<CharacterTheme>> characters;  // killers, the hostage, victims
    CharacterTheme* currentCharacter = nullptr;               // the player's
    CharacterTheme* hostageCharacter = nullptr;

    Color goldColor, greenColor, redColor, blueColor;
    Utils::GradientManager redExplosionGradient, blueExplosionGradient;  // the duel's
    Utils::GradientManager shootPowerGradient;

    // An empty head is named after the type. A short form's name gives the files <name>_body.png,
    // <name>_head.png and, for others than killers, <name>_head_dead.png.
    CharacterTheme* addKillerThemeWithType(const std::string& type, const std::string& body, const std::string& head,
                                           const std::string& bloodHex);
    CharacterTheme* addKillerThemeWithType(const std::string& type, const std::string& body, const std::string& head);
    CharacterTheme* addKillerThemeWithType(const std::string& type, const std::string& name);
    CharacterTheme* addCharacterThemeWithType(const std::string& type, const std::string& body, const std::string& head,
                                              const std::string& deadHead, const std::string& bloodHex);
    CharacterTheme* addCharacterThemeWithType(const std::string& type, const std::string& name,
                                              const std::string& bloodHex);
    Theme* createEditorTheme();  // plain colours, with characters of its own

    // LevelThemes.cpp: the themes of each mode's pages
    static const std::span<const ThemeType> levelThemes, singleModeThemes, hostageThemes, grenadeThemes, VIPThemes,
        backfireThemes, missionThemes;

    // ThemeManager_icons.cpp: in the colours of the context, for textures shown with y downward
    static void drawStarInContext(Utils::UCGContext* context, Point center, float radius, int points, bool rounded,
                                  bool stroke);
    static void drawStarInContext(Utils::UCGContext* context, Point center, float radius, int points, bool);  // sharp
    static void drawOutlinedStarInContext(Utils::UCGContext* context, Point center, float radius, Color fill,
                                          Color outline, float lineWidth);  // rounded
    static void drawCirleOfRadius(float radius, Point center, Utils::UCGContext* context, bool filled);
    static void drawCircleInContext(Utils::UCGContext* context, Point center, float radius, bool);
    static void drawSkipIconInContext(Utils::UCGContext* context, Rect rect);
    static void drawSpecialCompleteLevelInContext(Utils::UCGContext* context, Rect rect, bool raised);  // a crown

    // Two pictures on each other, tinted, centred in the rectangle.
    static Size bulletSizeForHeight(float height);
    static Size grenadeSizeForHeight(float height);
    static void drawBulletInContext(Utils::UCGContext* context, float height, Rect rect, Color fill, Color stroke);
    static void drawGrenadeInContext(Utils::UCGContext* context, float height, Rect rect, Color fill, Color stroke);

private:
    void createCharacters();

    Utils::GradientManager clownGradient;
};
