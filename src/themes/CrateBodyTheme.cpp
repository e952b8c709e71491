/*
 * Paints a crate or a bomb from flat boards, all measured from one board width. For an outline it
 * works on the bounding box: fill, shadows, horizontal boards with the crate's diagonal plank,
 * side boards, then nails or a label, and the outline's stroke on top. Each layer hides the ends
 * of the one before, so the order of the steps is part of the picture. A ball gets a ring in place
 * of the boards, and a bomb's name is added to the context as a child instead of being painted.
 */
#include "themes/CrateBodyTheme.h"

#include "engine/Label.h"
#include "engine/Random.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"

#include <array>

using namespace Utils;

namespace {

// At least 8 scaled points, so that small crates still show their boards. At scale 1 a box of 100
// x 60 gets boards of 9, while one of 40 x 40 would get 6 and is raised to 8.
float boardWidth(const Rect& box, float scale) {
    return std::max(8 * scale, 0.15f * std::min(box.width, box.height));
}

void fill(UCGContext* context, std::span<const Point> corners) {
    UCGContextBeginPath(context);
    for (const Point corner : corners) UCGContextAddLineToPoint(context, corner.x, corner.y);
    UCGContextFillPath(context);
}

void fillDisc(UCGContext* context, Point center, float radius) {
    UCGContextFillEllipseInRect(context, {center.x - radius, center.y - radius, 2 * radius, 2 * radius});
}

}  // namespace

// The index plays no part. Only entries 0 to 2 are drawn from, so the colours of label and outline
// don't turn up among the particles.
ColorManagerColor CrateBodyTheme::particleColor(int) const {
    constexpr int entries[] = {1, 2, 0};
    return colors[entries[Random::next() % 3]];
}

void CrateBodyTheme::drawEnvelop(const VertexArray* outline, UCGContext* context, const Holes&, Point offset,
                                 float scale, Rect) const {
    // Leaves before the state is saved, so saving and restoring stay paired.
    if (isEmpty(outline)) return;
    UCGContextSaveGState(context);
    const Rect box = rectWithVertices(outline, offset, scale);
    UCGContextSetFillColorWithColor(context, color(0));
    UCGContextFillRect(context, box);

    const float board = boardWidth(box, scale), half = board / 2;
    const Rect inside = rectWithPadding(board, box);
    const Rect bottomBoard{box.x, box.y, box.width, board}, topBoard{box.x, inside.maxY(), box.width, board};
    const Point center = box.center(), corner{inside.maxX(), inside.maxY()};

    // Along the diagonal, longer than the crate.
    const float reach = 0.75f * std::max(box.width, box.height),
                angle = angleRadianBetweenPoints(inside.origin(), corner);
    // The plank is 1.5 times the longer side, more than the diagonal of even a square, which is
    // about 1.41 sides. It therefore reaches both corners whatever the proportions.
    std::array<Point, 4> plank;
    // The corners run round the edge: 0 and 1 on one long side, 2 and 3 back along the other. In
    // another order the polygon would cross itself.
    for (int i = 0; i < 4; ++i) {
        const Point p{center.x + (i == 1 || i == 2 ? reach : -reach), center.y + (i < 2 ? -half : half)};
        plank[i] = rotatePointAroundPointRadians(p, center, angle);
    }

    // Shadows go to the right and towards the bottom board, so the left board, the top board and
    // the plank are those that cast one onto the fill. They are all painted before any board, or
    // they would darken the boards too.
    const Point shadow{half, -half};
    UCGContextSetFillColorWithColor(context, shadeOf(color(0)));
    UCGContextFillRect(context, {topBoard.origin() + shadow, topBoard.size()});
    UCGContextFillRect(context, {box.origin() + shadow, {board, box.height}});
    if (!isBomb) {
        auto shadowPlank = plank;
        for (Point& p : shadowPlank) p += shadow;
        fill(context, shadowPlank);
    }

    UCGContextSetFillColorWithColor(context, color(2));
    UCGContextFillRect(context, bottomBoard);
    UCGContextFillRect(context, topBoard);
    if (!isBomb) fill(context, plank);

    UCGContextSetFillColorWithColor(context, color(1));  // mitred over the others' ends
    fill(context,
         std::array<Point, 4>{{{box.x, box.y}, {inside.x, inside.y}, {inside.x, inside.maxY()}, {box.x, box.maxY()}}});
    fill(context,
         std::array<Point, 4>{{{box.maxX(), box.y}, {inside.maxX(), inside.y}, corner, {box.maxX(), box.maxY()}}});

    // The nails' radius; the outline is twice as thick. A board of 10 gives nails of radius 1.5
    // and a line of 3.
    const float nail = 0.15f * board;
    if (isBomb) {
        // The bomb's name takes the place of plank and nails; its font is 0.225 of the box's
        // height, 18 for a box 80 high.
        drawLabel(context, center, 0.25f * box.height * 0.9f, inside.width);
    } else {
        UCGContextSetFillColorWithColor(context, {0, 0, 0, 0.25f});
        fillDisc(context, barycenter(center, corner, 0.8f), nail);
        fillDisc(context, barycenter(center, inside.origin(), 0.8f), nail);
    }

    UCGContextSetStrokeColorWithColor(context, color(4));
    UCGContextSetLineWidth(context, 2 * nail);
    UCGContextBeginPath(context);
    UCGContextAddPath(context, pathWithVertices(outline, offset, scale));
    UCGContextStrokePath(context);
    UCGContextRestoreGState(context);
}

// The circle's bounding square stands in for the crate's box, so the ring is as wide as the boards
// of a crate that size: a radius of 50 at scale 1 gives a ring of 15 and leaves a bomb's name 70
// of room.
void CrateBodyTheme::drawBallInContext(UCGContext* context, Point center, float radius, float scale) const {
    const Rect box{center.x - radius, center.y - radius, 2 * radius, 2 * radius};
    clipCircleOfRadius(radius, context, center);
    UCGContextSetFillColorWithColor(context, color(0));
    UCGContextFillRect(context, box);

    const float ring = boardWidth(box, scale);
    UCGContextSetStrokeColorWithColor(context, color(1));
    drawBordersOfCircleOfRadius(radius, context, center, ring);
    UCGContextSetStrokeColorWithColor(context, color(4));
    drawBordersOfCircleOfRadius(radius, context, center, 0.15f * ring);
    if (isBomb) drawLabel(context, center, 0.34f * 0.9f * 2 * radius, 2 * (radius - ring));
}

void CrateBodyTheme::drawLabel(UCGContext* context, Point center, float fontSize, float room) const {
    Label* label =
        Label::create(localized("game.bomb.name"), SettingsManager::sharedInstance().blackFontName, fontSize);
    label->setTextColor(byteColor({colors[3].red, colors[3].green, colors[3].blue, 1}));
    label->setPosition(center);
    // Shrinks long names to nine tenths of the room and never enlarges short ones: a text 100 wide
    // in a room of 70 is scaled to 0.63.
    label->setScale(std::min(1.f, 0.9f * room / label->width()));
    context->addChild(label, 1);  // above the clipped part
}
