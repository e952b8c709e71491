/*
 * Paints the patterns inside a body that draw has already clipped and filled. drawPattern picks
 * the painter by type. The tiled patterns count their cells from the body's bounds and skip those
 * outside the visible part, so bricks and spots keep their places when another part is shown.
 * Shapes are painted into the context, while glyphs and skulls are sprites added to its drawable;
 * that is why they are turned over separately.
 */
#include "engine/Sprite.h"
#include "themes/SolidBodyTheme.h"
#include "themes/ThemeManager.h"

#include <numbers>

using namespace Utils;

namespace {

// Design points.
struct Brick {
    // The inset is taken off on every side, so the gap between two bricks is twice as wide: a
    // small brick of 32 x 16 with an inset of 2 shows 28 x 12, with gaps of 4.
    float width, height, inset;
};
constexpr Brick smallBrick{32, 16, 2}, plank{144, 24, 1}, largeBrick{48, 24, 1};
constexpr float brickMargin = 24;  // around the visible part
constexpr float spotsTile = 32, dashesTile = 40, skullSize = 16;
constexpr Size skullsTile{120, 144};

const Brick& brickOf(int patternType) {
    switch (patternType) {
        case PatternTypePlanks:
            return plank;
        case PatternTypeLargeBricks:
        case PatternTypeGlyphs:
            return largeBrick;
        default:
            return smallBrick;
    }
}

struct Disc {
    float x, y, radius;  // in tiles
};
constexpr Disc spots[] = {
    {0.44f, 0.36f, 0.08f}, {0.6f, 0.52f, 0.04f},  {0.2f, 0.2f, 0.04f},   {0.8f, 0.9f, 0.04f},
    {0.7f, 0.25f, 0.06f},  {0.15f, 0.85f, 0.06f}, {0.45f, 0.75f, 0.04f}, {0.9f, 0.65f, 0.04f},
};

struct Dash {
    float x, y;    // in tiles
    float length;  // in thicknesses
    float alpha = 1;
};
constexpr float dashThickness = 0.1f;  // of a tile
constexpr Dash dashes[2][2] = {
    {{0.65f, 0.7f, 4, 0.5f}, {0.25f, 0.15f, 3}},
    {{0.5f, 0.6f, 3}, {0.2f, 0.3f, 3.5f}},
};

// Two sockets in each block of 12 x 12 bricks, the second half a block further on in both
// directions. Their rows have to be odd: only there does the cross that drawSockets clears match
// the joints of the shifted bricks.
bool hasSocket(int column, int row) {
    return (row % 12 == 3 && column % 12 == 0) || (row % 12 == 9 && column % 12 == 6);
}

// Two bricks in each block of 5 columns by 6 rows, that is one in fifteen.
bool hasGlyph(int column, int row) {
    return (row % 6 == 3 && column % 5 == 0) || (row % 6 == 0 && column % 5 == 2);
}

// Null when the picture is missing: the pattern does without.
Sprite* addPicture(UCGContext* context, const char* name, Point center, Size size, Color color) {
    Sprite* sprite = Sprite::create(name);
    if (sprite->isPictureMissing()) return nullptr;
    sprite->setContentSize(size);
    sprite->setTint(tint(color));
    sprite->setPosition(center);
    context->getDrawable()->addChild(sprite);
    return sprite;
}

}  // namespace

bool SolidBodyTheme::isBrickwork() const {
    // Relies on the brick types from SocketBricks to LargeBricks being neighbours in the enum; a
    // type placed between them counts as brickwork too.
    return (patternType >= PatternTypeSocketBricks && patternType <= PatternTypeLargeBricks) ||
           patternType == PatternTypeGlyphs;
}

Color SolidBodyTheme::patternShade() const {
    return ColorManager::addUIColorToUIColorWithAlpha(color(0), patternShadeColor, 1 - patternShadeRatio);
}

// Turns just the sprites that are direct children at this moment, so it belongs after the drawing.
// A second call turns them back.
void SolidBodyTheme::turnPicturesOver(UCGContext* context) {
    for (const auto& child : context->getDrawable()->children()) {
        if (Sprite* picture = dynamic_cast<Sprite*>(child.get())) picture->setFlippedY(!picture->isFlippedY());
    }
}

void SolidBodyTheme::drawPattern(const Canvas& canvas) const {
    if (isBrickwork()) return drawBricks(canvas);
    UCGContextSetFillColorWithColor(canvas.context, color(3));
    // A plain body matches no case and stays as filled. The skulls lie over the dashes and bring
    // their own colour as a tint.
    switch (patternType) {
        case PatternTypeStripes:
            return drawStripes(canvas);
        case PatternTypeSpots:
            return drawSpots(canvas);
        case PatternTypeSkulls:
            drawDashes(canvas);
            return drawSkulls(canvas);
        case PatternTypeDashes:
            return drawDashes(canvas);
    }
}

// Every second row stands half a brick further left.
void SolidBodyTheme::drawBricks(const Canvas& canvas) const {
    const Brick& brick = brickOf(patternType);
    const Size size{brick.width * canvas.scale, brick.height * canvas.scale};
    // Sockets reach out of their cell by 16 design points, half a brick sideways and a whole one
    // up and down. With the margin of 24, one whose cell is just out of sight still paints the
    // part that shows.
    const Rect visible = rectWithPadding(-brickMargin * canvas.scale, canvas.visible);
    UCGContextSetFillColorWithColor(canvas.context, color(0));
    // One brick more on each side, as the shift of the odd rows to the left would otherwise bare
    // the right edge. That is also two whole rows more at the top, so rows here and in drawSockets
    // are odd together.
    drawPatternOfSize(size, rectWithPadding(-size.width, canvas.bounds), [&](int column, int row, Rect cell) {
        if (row % 2) cell.x -= size.width / 2;
        if (!cell.intersects(visible)) return;
        const Rect stone = rectWithPadding(brick.inset * canvas.scale, cell);
        UCGContextFillRect(canvas.context, stone);
        if (patternType == PatternTypeGlyphs && hasGlyph(column, row)) {
            addPicture(canvas.context, "hieroglyphs.png", stone.center(), stone.size(), patternShade());
        }
    });
    if (patternType == PatternTypeSocketBricks)
        drawSockets({canvas.context, canvas.bounds, visible, canvas.scale}, size);
}

// Here and there a wall socket in place of some bricks.
void SolidBodyTheme::drawSockets(const Canvas& canvas, Size brick) const {
    UCGContext* context = canvas.context;
    drawPatternOfSize(brick, canvas.bounds, [&](int column, int row, Rect cell) {
        if (!hasSocket(column, row) || !cell.intersects(canvas.visible)) return;
        const float w = brick.width, h = brick.height;
        const Point center = cell.center();
        UCGContextSetFillColorWithColor(context, patternShade());
        // Clears a cross with the mortar's colour: two bricks in the socket's own row and one each
        // above and below.
        UCGContextFillRect(context, {cell.x - w / 2, cell.y, 2 * w, h});
        UCGContextFillRect(context, {cell.x, cell.y - h, w, 3 * h});
        UCGContextSetFillColorWithColor(context, color(0));
        // Two discs make a ring: for a brick 32 wide, radius 16 in the fill colour and 12.8 in the
        // mortar's.
        ThemeManager::drawCirleOfRadius(0.5f * w, center, context, true);
        UCGContextSetFillColorWithColor(context, patternShade());
        ThemeManager::drawCirleOfRadius(0.4f * w, center, context, true);
        UCGContextSetFillColorWithColor(context, color(0));
        const float length = 0.7f * w;
        // The slots are each 0.2 of the length wide and lie evenly about the centre, from -0.35 to
        // -0.15 and from 0.15 to 0.35.
        for (const float x : {-0.35f, 0.15f}) {
            UCGContextFillRect(context, {center.x + x * length, center.y - 0.5f * length, 0.2f * length, length});
        }
    });
}

// The stripes are laid out upright in a square and turned by an eighth of a circle about the
// centre. Turned, the square needs up to 1.41 times the longer side to cover the bounds, hence
// 1.5. Each second place stays empty: a side of 150 with stripes of 10 has 15 places and 8
// stripes.
void SolidBodyTheme::drawStripes(const Canvas& canvas) const {
    const Point center = canvas.bounds.center();
    const float side = 1.5f * std::max(canvas.bounds.width, canvas.bounds.height), width = 2 * borderSize(canvas.scale);
    const Rect square = centeredRect({side, side}, canvas.bounds);
    const int count = static_cast<int>(std::ceil(side / width));
    for (int i = 0; i < count; i += 2) {
        const float left = square.x + i * width, right = left + width;
        UCGContextBeginPath(canvas.context);
        for (const Point corner :
             {Point{left, square.y}, Point{right, square.y}, Point{right, square.maxY()}, Point{left, square.maxY()}}) {
            const Point p = rotatePointAroundPointRadians(corner, center, -std::numbers::pi_v<float> / 4);
            UCGContextAddLineToPoint(canvas.context, p.x, p.y);
        }
        UCGContextFillPath(canvas.context);
    }
}

void SolidBodyTheme::drawSpots(const Canvas& canvas) const {
    const float side = spotsTile * canvas.scale;
    drawPatternOfSize({side, side}, canvas.bounds, [&](int, int, Rect cell) {
        if (!cell.intersects(canvas.visible)) return;
        // All spots lie wholly within their tile, so skipping a hidden cell cuts none off. At
        // scale 1 the first has its centre at 14.08 and 11.52 and a radius of 2.56.
        for (const Disc& spot : spots) {
            ThemeManager::drawCirleOfRadius(spot.radius * side, cell.origin() + Point{spot.x, spot.y} * side,
                                            canvas.context, true);
        }
    });
}

void SolidBodyTheme::drawDashes(const Canvas& canvas) const {
    const float side = dashesTile * canvas.scale, thickness = dashThickness * side;
    drawPatternOfSize({side, side}, canvas.bounds, [&](int column, int row, Rect cell) {
        if (!cell.intersects(canvas.visible)) return;
        // The two sets alternate like the fields of a chessboard. At scale 1 a tile of 40 gives a
        // thickness of 4, so a length of 4 is a dash of 16 x 4 with ends rounded by 2.
        for (const Dash& dash : dashes[(column + row) % 2]) {
            const Point origin = cell.origin() + Point{dash.x, dash.y} * side;
            // Set for every dash, as a faint one would otherwise fade those after it. Both sets
            // end with an opaque dash, which leaves the alpha at 1.
            UCGContextSetAlpha(canvas.context, dash.alpha);
            UCGContextCreateSquirclePath(canvas.context, {origin, {dash.length * thickness, thickness}}, thickness / 2);
            UCGContextFillPath(canvas.context);
        }
    });
}

void SolidBodyTheme::drawSkulls(const Canvas& canvas) const {
    constexpr float distances[] = {0.25f, 0.15f, 0.35f};  // from a cell's centre, in cells
    constexpr double turn = 3 * std::numbers::pi / 4, tilt = std::numbers::pi / 10;
    int count = 0;
    float angle = 0;
    drawPatternOfSize(skullsTile * canvas.scale, canvas.bounds, [&](int, int, Rect cell) {
        if (!cell.intersects(canvas.visible)) return;
        const Point center = cell.center();
        // Each skull stands 135 degrees further round its cell's centre than the one before, at
        // the next of three distances: at scale 1 first 30 points away at 0 degrees, then 18 at
        // 135, then 42 at 270. Even the farthest stays inside its cell, whose half width is 60.
        // All are tilted by the same 18 degrees.
        const Point place =
            rotatePointAroundPointRadians({center.x + cell.width * distances[count % 3], center.y}, center, angle);
        const float size = skullSize * canvas.scale;
        Sprite* skull = addPicture(canvas.context, "skull.png", place, {size, size}, color(4));
        if (skull) skull->setRotation(static_cast<float>(tilt) * degreesPerRadian);
        angle = static_cast<float>(angle + turn);
        ++count;
    });
}
