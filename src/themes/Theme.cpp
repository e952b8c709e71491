/*
 * Fills in the body themes that a world derives from a few colours, and keeps its switch themes in
 * a list whose positions are the colour indexes. The create methods replace an earlier theme of
 * their kind, while adding a switch theme appends, so the order of those calls decides the
 * indexes.
 */
#include "themes/Theme.h"

#include "engine/Sprite.h"
#include "themes/CrateBodyTheme.h"
#include "themes/SolidBodyTheme.h"
#include "themes/SwitchTheme.h"

using namespace Utils;

namespace {

constexpr ColorManagerColor black{0, 0, 0, 1};
constexpr const char* heavyColor = "aaaaaa";

std::unique_ptr<SolidBodyTheme> stripedBody() {
    auto body = std::make_unique<SolidBodyTheme>();
    body->hasOuterBorder = false;
    body->borderStyle = BorderStyleBand;
    body->patternType = PatternTypeStripes;
    return body;
}

// Mixes one colour over black at three ratios, so that fill, border and stripes stay shades of it.
std::unique_ptr<SolidBodyTheme> heavyBody(const ColorManagerColor& color, float fill, float border, float stripes) {
    const auto overBlack = [&](float ratio) { return ColorManager::addColorToColorWithAlpa(color, black, ratio); };
    auto body = stripedBody();
    body->colors[0] = overBlack(fill);
    body->colors[1] = overBlack(border);
    body->colors[2] = black;
    body->colors[3] = overBlack(stripes);
    return body;
}

}  // namespace

// Here the types behind the unique_ptr members are complete, as their deletion requires.
Theme::Theme() = default;
Theme::~Theme() = default;

void Theme::createHeavyPhysicsTheme() {
    heavyPhysicsBodyTheme = heavyBody(ColorManager::colorStructForHex(heavyColor), 0.35f, 0.25f, 0.4f);
}

void Theme::createHeavyPhysicsThemeWithColor(const ColorManagerColor& color) {
    heavyPhysicsBodyTheme = heavyBody(color, 0.3f, 0.18f, 0.35f);
}

void Theme::createBulletExclusiveBodyTheme() {
    bulletExclusiveBodyTheme = stripedBody();
    bulletExclusiveBodyTheme->colors[0] = {1, 1, 1, 0.3f};
    bulletExclusiveBodyTheme->colors[2] = {1, 1, 1, 1};
    bulletExclusiveBodyTheme->colors[3] = {1, 1, 1, 0.2f};
}

SwitchTheme* Theme::switchThemeForIndex(int index) const {
    // The cast turns a negative index into a huge one, so -1 fails the comparison too and gets the
    // last theme. The list must not be empty, or back() is undefined.
    const auto known = static_cast<unsigned>(index) < switchThemes.size();
    return known ? switchThemes[index].get() : switchThemes.back().get();
}

void Theme::addSwitchThemeWithSwitchColor(const std::string& switchColorHex, const std::string& baseColorHex) {
    SwitchTheme& look = *switchThemes.emplace_back(std::make_unique<SwitchTheme>());
    // The colours come first because the create calls below read them.
    look.baseColor = ColorManager::colorForHex(baseColorHex);
    look.switchColor = ColorManager::colorForHex(switchColorHex);
    look.createDottedBodyFromSwitchColors();
    look.createSwitchBombThemeFromSwitchColors();
    look.createTessikBodyThemeFromSwitchColors();
}

Sprite* Theme::backgroundImageOfWidth(int width, float scale) const {
    if (backgroundImage.empty()) return nullptr;
    Sprite* sprite = Sprite::create(Texture::load(backgroundImage, static_cast<float>(width)));
    sprite->setScale(scale);
    return sprite;
}
