/*
 * Draws small icons into a UCGContext: stars, circles, a skip sign, a crown and two tinted
 * pictures. A star's points go from starOutline through withRoundedTips if wanted, and then into
 * either one stroked path or a fan of filled triangles. The pictures get their proportions from
 * sizeForHeight, which also answers the public size queries, so a caller can lay out with the size
 * that will be drawn. Apart from the outlined star and the pictures, the shapes take the colours
 * the context holds, so set those before the call.
 */
#include "engine/Sprite.h"
#include "foundation/UCGContext.h"
#include "themes/ThemeManager.h"

#include <numbers>

using namespace Utils;

namespace {

constexpr float innerRadius = 0.52f;  // of a star's radius
constexpr float tipStart = 0.55f;     // where a tip's rounding starts, from the inner point on

// Both pictures are stretched into one rect, whose proportions come from the body.
struct Icon {
    const char *body, *outline;
};
constexpr Icon bullet{"Misc/bullet.png", "Misc/bullet_stroke.png"};
constexpr Icon grenade{"Misc/grenade.png", "Misc/grenade_stroke.png"};

// Tips and inner points in turn, the first tip at the centre's lower y.
std::vector<Point> starOutline(Point center, float radius, int points) {
    // Negative, to go with the positive quarter turn in withRoundedTips: reversing just one of the
    // two would fold the caps inwards. Five points give steps of 72 degrees, with the inner points
    // 36 degrees from the tips.
    const float step = static_cast<float>(-2 * std::numbers::pi / points);
    Point tip{center.x, center.y - radius};
    Point inner = rotatePointAroundPointRadians(barycenter(center, tip, innerRadius), center, step / 2);
    std::vector<Point> outline;
    for (int i = 0; i < points; ++i) {
        outline.push_back(tip);
        outline.push_back(inner);
        tip = rotatePointAroundPointRadians(tip, center, step);
        inner = rotatePointAroundPointRadians(inner, center, step);
    }
    return outline;
}

// Replaces each tip by a five-point cap and keeps the inner points, so a five-pointed star grows
// from 10 points to 30. Relies on tips standing at the even indexes.
std::vector<Point> withRoundedTips(const std::vector<Point>& outline) {
    std::vector<Point> rounded;
    for (std::size_t i = 0; i < outline.size(); i += 2) {
        const Point tip = outline[i], next = outline[i + 1];
        // Adding the size before taking one away keeps the unsigned index from wrapping: at the
        // first of 10 points, (0 + 10 - 1) % 10 gives 9, the last inner point.
        const Point previous = outline[(i + outline.size() - 1) % outline.size()];
        const Point a = barycenter(previous, tip, tipStart), b = barycenter(next, tip, tipStart);
        // Lies out from the middle of a and b by half their distance. With a at (-1, 0), b at (1,
        // 0) and top at (0, 1), the cap runs (-1, 0), (-0.75, 0.25), (0, 0.5), (0.75, 0.25), (1,
        // 0).
        const Point top = rotatePointAroundPointRadians(b, middleBetweenPoints(a, b), std::numbers::pi_v<float> / 2);
        const Point towardsA = middleBetweenPoints(a, top), towardsB = middleBetweenPoints(b, top);
        rounded.insert(rounded.end(), {a, middleBetweenPoints(a, towardsA), middleBetweenPoints(towardsA, towardsB),
                                       middleBetweenPoints(b, towardsB), b, next});
    }
    return rounded;
}

// A picture of 20 by 40 at height 10 gives 5 by 10.
Size sizeForHeight(const Icon& icon, float height) {
    const Size size = Sprite::create(icon.body)->contentSize();
    return {size.width * height / size.height, height};
}

void drawIcon(const Icon& icon, UCGContext* context, float height, Rect rect, Color fill, Color stroke) {
    const Rect target = centeredRect(sizeForHeight(icon, height), rect);
    const auto draw = [&](const char* picture, Color color) {
        Sprite* sprite = Sprite::create(picture);
        sprite->setTint(tint(color));
        UCGContextDrawImageScaled(context, target, sprite);
    };
    // The outline goes first, so that the body lies over it.
    draw(icon.outline, stroke);
    draw(icon.body, fill);
}

}  // namespace

void ThemeManager::drawStarInContext(UCGContext* context, Point center, float radius, int points, bool rounded,
                                     bool stroke) {
    // Zero would divide by zero in the step, and without points outline[0] below would not exist.
    if (points < 1) return;
    std::vector<Point> outline = starOutline(center, radius, points);
    if (rounded) outline = withRoundedTips(outline);

    if (stroke) {
        UCGContextBeginPath(context);
        for (const Point point : outline) UCGContextAddLineToPoint(context, point.x, point.y);
        UCGContextAddLineToPoint(context, outline[0].x, outline[0].y);
        UCGContextStrokePathRounded(context);
        return;
    }
    // A fan round the centre fills the notches correctly, which a fan from a tip would not. The
    // modulo joins the last point to the first.
    for (std::size_t i = 0; i < outline.size(); ++i) {
        context->getDrawable()->drawTriangle(outline[i], outline[(i + 1) % outline.size()], center,
                                             context->state.fillColour);
    }
}

void ThemeManager::drawStarInContext(UCGContext* context, Point center, float radius, int points, bool) {
    drawStarInContext(context, center, radius, points, false, false);
}

void ThemeManager::drawOutlinedStarInContext(UCGContext* context, Point center, float radius, Color fill, Color outline,
                                             float lineWidth) {
    UCGContextSetFillColorWithColor(context, fill);
    UCGContextSetStrokeColorWithColor(context, outline);
    UCGContextSetLineWidth(context, lineWidth);
    // The stroke comes second and lies over the fill's edge. The colours and line width stay set
    // in the context afterwards.
    for (const bool stroke : {false, true}) drawStarInContext(context, center, radius, 5, true, stroke);
}

void ThemeManager::drawCirleOfRadius(float radius, Point center, UCGContext* context, bool filled) {
    const Rect square{center.x - radius, center.y - radius, 2 * radius, 2 * radius};
    filled ? UCGContextFillEllipseInRect(context, square) : UCGContextStrokeEllipseInRect(context, square);
}

void ThemeManager::drawCircleInContext(UCGContext* context, Point center, float radius, bool) {
    drawCirleOfRadius(radius, center, context, true);
}

void ThemeManager::drawSkipIconInContext(UCGContext* context, Rect rect) {
    // In a rect from x 0 to 100 the triangle's tip is at 80, just where the bar begins.
    const float bar = 0.2f * rect.width, tip = rect.maxX() - bar;
    UCGContextBeginPath(context);
    UCGContextMoveToPoint(context, rect.x, rect.y);
    UCGContextAddLineToPoint(context, rect.x, rect.maxY());
    UCGContextAddLineToPoint(context, tip, rect.y + rect.height / 2);
    UCGContextFillPath(context);
    UCGContextFillRect(context, {tip, rect.y, bar, rect.height});
}

void ThemeManager::drawSpecialCompleteLevelInContext(UCGContext* context, Rect rect, bool raised) {
    // A rect of 100 by 80 gives a crown 50 high, starting 15 past rect.y, or at rect.y when
    // raised.
    const float height = rect.width / 2, top = raised ? rect.y : rect.y + (rect.height - height) / 2;
    // From the middle of the base, so that the fan fills the notches right.
    constexpr Point crown[] = {{0.5f, 1}, {1, 1}, {1, 0}, {0.75f, 0.5f}, {0.5f, 0}, {0.25f, 0.5f}, {0, 0}, {0, 1}};
    UCGContextBeginPath(context);
    for (const Point p : crown) UCGContextAddLineToPoint(context, rect.x + p.x * rect.width, top + p.y * height);
    UCGContextFillPath(context);
}

Size ThemeManager::bulletSizeForHeight(float height) {
    return sizeForHeight(bullet, height);
}

Size ThemeManager::grenadeSizeForHeight(float height) {
    return sizeForHeight(grenade, height);
}

void ThemeManager::drawBulletInContext(UCGContext* context, float height, Rect rect, Color fill, Color stroke) {
    drawIcon(bullet, context, height, rect, fill, stroke);
}

void ThemeManager::drawGrenadeInContext(UCGContext* context, float height, Rect rect, Color fill, Color stroke) {
    drawIcon(grenade, context, height, rect, fill, stroke);
}
