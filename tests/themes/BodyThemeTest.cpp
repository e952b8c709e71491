/*
 * Paints bodies and balls with the different themes into small pictures, or keeps their triangles,
 * and checks the result at chosen points. setColors() gives each slot of a theme a colour of its
 * own, so one pixel tells which layer lies on top there. The tests cover the order of borders from
 * the edge inwards, planks on a body wider than the picture, the roundness of balls, the number of
 * dots along an edge, and the colours of a crate's pieces.
 */
#include "engine/Files.h"
#include "engine/HeadlessScreen.h"
#include "engine/Random.h"
#include "tests/PaintedPicture.h"
#include "themes/CrateBodyTheme.h"
#include "themes/DottedBodyTheme.h"
#include "themes/SolidBodyTheme.h"
#include "themes/TessikBodyTheme.h"

#include <doctest/doctest.h>
#include <cmath>

using namespace Utils;

namespace {

// The four must stay clearly different from each other. If two were alike, a pixel could no longer
// tell which layer it belongs to.
constexpr ColorManagerColor fill{1, 0, 0, 1}, border{0, 1, 0, 1}, line{0, 0, 1, 1}, pattern{1, 1, 0, 1};

ByteColor bytes(const ColorManagerColor& color) {
    return byteColor(ColorManager::colorForColorStruct(color));
}

// Scales the colour but keeps it opaque, so with 0.85 the full red of the fill becomes 0.85 and
// its alpha stays 1.
ByteColor darkened(const ColorManagerColor& color, float ratio) {
    return byteColor({color.red * ratio, color.green * ratio, color.blue * ratio, 1});
}

// Allows one step per channel for rounding, but none for alpha.
bool near(ByteColor a, ByteColor b) {
    return std::abs(a.r - b.r) <= 1 && std::abs(a.g - b.g) <= 1 && std::abs(a.b - b.b) <= 1 && a.a == b.a;
}

ForwardRefPtr<VertexArray> outlineOf(std::initializer_list<Point> points) {
    VertexArray* outline = VertexArray::create();
    for (const Point point : points) outline->addVertex(point);
    return outline;
}

// The order matters, since themes pick their colours by index: fill, border, line, pattern and
// then white.
void setColors(BodyTheme& style) {
    const ColorManagerColor colors[] = {fill, border, line, pattern, {1, 1, 1, 1}};
    std::copy(std::begin(colors), std::end(colors), style.colors);
}

}  // namespace

TEST_CASE("borders lie inside each other along the outline and its holes") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    constexpr std::int32_t band = BorderStyleBand, thin = BorderStyleThinBand, dots = BorderStyleDots;
    // Read by distance, the band goes from the line at 2 over the border at 10 to the fill at 15.
    // With the inner line hidden, the border already shows at 2. The thin band is narrower: still
    // border at 3, but the pattern's ground at 4.5.
    const struct {
        std::int32_t border, pattern;
        float distance;  // from the edge
        ByteColor color;
        bool hideInnerLine = false;
    } cases[] = {
        {band, PatternTypeStripes, 2, bytes(line)},
        {band, PatternTypeStripes, 2, bytes(border), true},
        {band, PatternTypeStripes, 10, bytes(border)},
        {band, PatternTypeStripes, 15, darkened(fill, 0.85f)},
        {band, PatternTypeBricks, 15, darkened(fill, 0.75f)},  // mortar
        {band, PatternTypePlain, 15, bytes(fill)},
        {thin, PatternTypeBricks, 3, bytes(border)},
        {thin, PatternTypeBricks, 4.5f, darkened(fill, 0.75f)},
        {dots, PatternTypePlain, 10, bytes(border)},
        {0, PatternTypePlain, 2, bytes(fill)},
    };
    for (const auto& c : cases) {
        CAPTURE(c.border);
        CAPTURE(c.pattern);
        CAPTURE(c.distance);
        SolidBodyTheme style;
        setColors(style);
        style.borderStyle = c.border;
        style.patternType = c.pattern;
        style.hideInnerLine = c.hideInnerLine;
        // A triangle with its tip up and a square hole.
        constexpr float scale = 2;
        constexpr Point offset{20, 20};
        const PaintedPicture picture(360, 360, [&](UCGContext* context) {
            const BodyTheme::Holes holes{outlineOf({{70, 40}, {90, 40}, {90, 60}, {70, 60}})};
            style.drawEnvelop(outlineOf({{0, 0}, {160, 0}, {80, 160}}), context, holes, offset, scale,
                              {0, 0, 360, 360});
        });
        // Measured upwards from the middle of the bottom side. A distance of 10 is the point (80,
        // 10), which the scale of 2 and the offset of 20 turn into the pixel (180, 40).
        CHECK(near(picture.at(offset + Point{80, c.distance} * scale), c.color));
        if (c.border != band || c.hideInnerLine) continue;
        // The left side climbs from (0, 0) to (80, 160), so at a height of 40 the edge is at 20.
        // The second point lies midway on the hole's lower side. At a height of 130 the edge is at
        // 65, which leaves the third point, at 15, well outside.
        CHECK(picture.at(offset + Point{20, 40} * scale) == bytes(line));   // the slanted side
        CHECK(picture.at(offset + Point{80, 40} * scale) == bytes(line));   // the hole's
        CHECK(picture.at(offset + Point{15, 130} * scale) != bytes(line));  // outside
    }
}

TEST_CASE("planks reach the edges of what is seen of a wide body") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    SolidBodyTheme style;
    setColors(style);
    style.patternType = PatternTypePlanks;
    const PaintedPicture picture(360, 120, [&](UCGContext* context) {
        // Reaches beyond the picture on all four sides, so that planks laid out only from the
        // body's own corners would show up as gaps within the visible part.
        const auto outline = outlineOf({{-32, -100}, {500, -100}, {500, 300}, {-32, 300}});
        style.drawEnvelop(outline, context, {}, {}, 1, {0, 0, 360, 120});
    });
    for (const float x : {8.f, 352.f}) {
        int filled = 0;
        // Counts the rows that have the fill colour in one column near each side. Of the 120 rows
        // more than 80 must have it, which leaves room for the joints between planks.
        for (int y = 0; y < 120; ++y) filled += picture.at({x, static_cast<float>(y) + 0.5f}) == bytes(fill);
        CHECK(filled > 80);
    }
}

TEST_CASE("balls are round in every style") {
    Files::addSearchPath("Symbols");
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    const auto check = [](BodyTheme& style, bool isFilled) {
        setColors(style);
        const PaintedPicture picture(140, 140, [&](UCGContext* context) {
            style.drawBallInContext(context, {70, 70}, 60, 1);
        });
        CHECK((picture.at({70, 70}).a > 0) == isFilled);
        // Looks 1.5 inside and 1.5 outside the radius of 60 in 72 directions. A ball with flat
        // sides or a shifted centre would miss at least one of them. Themes that aren't filled
        // still need a painted edge all around.
        for (int degrees = 0; degrees < 360; degrees += 5) {
            const Point direction = rotatePointAroundCenterDegrees({1, 0}, degrees);
            CHECK(picture.at(Point{70, 70} + direction * 58.5f).a > 0);
            CHECK(picture.at(Point{70, 70} + direction * 61.5f).a == 0);
        }
    };
    SolidBodyTheme solid;
    solid.borderStyle = BorderStyleThinBand;
    // Counts with the theme's own field, so each turn paints with the next pattern. This needs the
    // pattern types to be numbered without gaps from the plain one to the glyphs.
    for (solid.patternType = PatternTypePlain; solid.patternType <= PatternTypeGlyphs; ++solid.patternType) {
        CAPTURE(solid.patternType);
        check(solid, true);
    }
    CrateBodyTheme crate;
    check(crate, true);
    TessikBodyTheme tessik;
    check(tessik, true);
    DottedBodyTheme dotted;
    check(dotted, false);
}

TEST_CASE("dots follow each other along the whole edge") {
    // The triangles can be counted only while the geometry is kept. It is switched off again at
    // the end, as the setting is global.
    DrawNode::keepGeometry(true);
    ObjectPool pool;
    const auto dots = [](const std::function<void(UCGContext*)>& draw) {
        UCGContext* context = UCGContext::createWithParent(Node::create());
        // One ellipse drawn first tells how many triangles a dot takes. It is part of the total as
        // well, hence the 1 taken off: fourteen dots make fifteen times as many triangles.
        UCGContextFillEllipseInRect(context, {0, 0, 1, 1});
        const std::size_t one = context->triangles().size();
        draw(context);
        return static_cast<int>(context->triangles().size() / one) - 1;
    };
    // The spacing runs on around the corners instead of starting anew on each side. A side of 10
    // gives an edge of 40, and at a spacing of 3 that is 13 whole steps and the first dot, so 14.
    // A spacing of 0 must draw nothing rather than go on forever.
    const struct {
        float side, spacing;
        int count;
    } squares[] = {{10, 3, 14}, {10, 4, 11}, {100, 12, 34}, {2, 5, 2}, {10, 0, 0}};
    for (const auto& c : squares) {
        CAPTURE(c.side);
        CAPTURE(c.spacing);
        CHECK(dots([&](UCGContext* context) {
                  const auto outline = outlineOf({{0, 0}, {c.side, 0}, {c.side, c.side}, {0, c.side}});
                  BodyTheme::drawCircleBordersOfEnvelop(outline, context, {}, 1, 1, c.spacing);
              }) == c.count);
    }
    // Around a circle of radius 10 the edge is 62.8 long, which at a spacing of 7 makes 8.98 steps
    // and 9 dots. For radius 20 and 4.2 it is 29.9 steps and 30 dots.
    const struct {
        float radius, spacing;
        int count;
    } circles[] = {{10, 7, 9}, {20, 4.2f, 30}, {10, 0, 0}};
    for (const auto& c : circles) {
        CAPTURE(c.radius);
        CHECK(dots([&](UCGContext* context) {
                  BodyTheme::drawCircleBordersOfCircleOfRadius(c.radius, context, {}, 1, c.spacing);
              }) == c.count);
    }
    DrawNode::keepGeometry(false);
}

TEST_CASE("a broken crate leaves pieces of its three woods") {
    CrateBodyTheme crate;
    setColors(crate);
    // A fixed seed keeps the counts the same from run to run. Three woods share 3000 pieces, about
    // 1000 each, so more than 900 allows for chance but not for a neglected wood.
    Random::seed(1);
    int counts[5] = {};
    for (int i = 0; i < 3000; ++i) {
        // Finds the slot by comparing colours, which works because setColors() made all five
        // different.
        const auto* found = std::ranges::find(crate.colors, crate.particleColor(i));
        ++counts[found - crate.colors];
    }
    for (int i = 0; i < 3; ++i) CHECK(counts[i] > 900);
    CHECK(counts[3] + counts[4] == 0);
}
