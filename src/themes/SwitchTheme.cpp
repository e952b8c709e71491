/*
 * Derives three body themes and the picture of the switch itself from one pair of colours,
 * switchColor and baseColor. Both must be set before a create method runs, because each method
 * works out its shades once and stores them in a new theme: a later change of colour shows in the
 * drawn switch but not in the themes already made. Calling a create method again replaces its
 * theme and frees the old one.
 */
#include "themes/SwitchTheme.h"

#include "themes/CrateBodyTheme.h"
#include "themes/DottedBodyTheme.h"
#include "themes/SolidBodyTheme.h"

using namespace Utils;

namespace {

constexpr Color white{1, 1, 1, 1};

// The offset is added to the components, so a negative one gives a darker shade.
ColorManagerColor lighter(float offset, Color color) {
    return ColorManager::colorStructForColor(ColorManager::addOffsetToComponentsOfColor(offset, color));
}

}  // namespace

// Defined here, where the body themes are complete types: the unique_ptr members can't delete
// types that the header only declares.
SwitchTheme::SwitchTheme() = default;
SwitchTheme::~SwitchTheme() = default;

void SwitchTheme::createDottedBodyFromSwitchColors() {
    dottedBodyTheme = std::make_unique<DottedBodyTheme>();
    dottedBodyTheme->colors[1] = ColorManager::colorStructForColor(switchColor);
    dottedBodyTheme->colors[2] = lighter(-0.2f, switchColor);
}

void SwitchTheme::createSwitchBombThemeFromSwitchColors() {
    switchBombBodyTheme = std::make_unique<CrateBodyTheme>();
    switchBombBodyTheme->isBomb = true;
    switchBombBodyTheme->shadeRatio = 0.2f;
    auto& colors = switchBombBodyTheme->colors;
    colors[0] = ColorManager::colorStructForColor(switchColor);
    colors[1] = lighter(0.08f, baseColor);
    colors[2] = ColorManager::colorStructForColor(baseColor);
    colors[3] = ColorManager::colorStructForColor(white);
    colors[4] = lighter(-0.1f, baseColor);
}

void SwitchTheme::createTessikBodyThemeFromSwitchColors() {
    tessikBodyTheme = std::make_unique<SolidBodyTheme>();
    tessikBodyTheme->borderStyle = BorderStyleThinBand;
    tessikBodyTheme->patternType = PatternTypeStripes;
    tessikBodyTheme->hideInnerLine = true;
    tessikBodyTheme->hasOuterBorder = false;
    tessikBodyTheme->colors[0] = ColorManager::colorStructForColorWithAlpha(switchColor, 0.6f);
    tessikBodyTheme->colors[1] = lighter(-0.2f, switchColor);
    tessikBodyTheme->colors[3] = ColorManager::colorStructForColorWithAlpha(white, 0.2f);
}

void SwitchTheme::drawSwitchInContext(UCGContext* context, Rect rect, bool raised) const {
    const float w = rect.width, h = rect.height;
    // A pressed button drops by 65% of its height: with h = 48 it spans -31.2 to 16.8 while the
    // base reaches up to 10, so 6.8 still shows.
    const float bottom = raised ? 0 : -0.65f * h;

    // Button and base get a context each, so the clip set for one doesn't cut the other.
    UCGContext* button = UCGContext::createWithParent(context->getDrawable());
    const UCGPath buttonPath = UCGPathCreateMutable();
    UCGPathCreateSquirclePath(buttonPath, {0.08f * w, bottom, 0.84f * w, h}, 0.2f * h);
    const auto usePath = [](UCGContext* part, const UCGPath& path) {
        UCGContextBeginPath(part);
        UCGContextAddPath(part, path);
    };
    usePath(button, buttonPath);
    UCGContextSetFillColorWithColor(button, switchColor);
    UCGContextFillPath(button);
    UCGContextClip(button);
    UCGContextSetFillColorWithColor(button, ColorManager::UIColorWithAlpha(white, 0.25f));
    UCGContextFillRect(button, {rect.x + 0.2f * w, rect.y + bottom, 0.2f * w, h});
    UCGContextFillRect(button, {rect.x + 0.45f * w, rect.y + bottom, 0.1f * w, h});
    usePath(button, buttonPath);
    UCGContextSetStrokeColorWithColor(button, ColorManager::addOffsetToComponentsOfColor(-0.2f, switchColor));
    UCGContextSetLineWidth(button, 0.2f * h);
    UCGContextStrokePathRounded(button);

    // The base is centred on y = 0, so half of it lies below the button's raised position.
    // Rounding up makes 9.6 into 10 for h = 48.
    const float baseHeight = std::ceil(0.2f * h);
    const Rect baseRect{0, -baseHeight, w, 2 * baseHeight};
    UCGContext* base = UCGContext::createWithParent(context->getDrawable());
    const UCGPath basePath = UCGPathCreateMutable();
    UCGPathCreateSquirclePath(basePath, baseRect, 0.6f * baseHeight);
    usePath(base, basePath);
    UCGContextClip(base);
    UCGContextSetFillColorWithColor(base, baseColor);
    UCGContextFillRect(base, baseRect);
    usePath(base, basePath);
    UCGContextSetStrokeColorWithColor(base, ColorManager::addOffsetToComponentsOfColor(-0.1f, baseColor));
    UCGContextSetLineWidth(base, 0.8f * baseHeight);
    UCGContextStrokePathRounded(base);
}
