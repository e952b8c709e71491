/*
 * Works out angles, rotations, projections, crossings and rectangles without keeping any state.
 * The rotations in degrees convert and hand over to those in radians, and turning about a point
 * shifts it to the origin and back. Some functions divide by a length and need points that differ.
 */
#include "foundation/Geometry.h"

#include <bit>
#include <cmath>
#include <numbers>

namespace Utils {
namespace {

constexpr float radiansPerDegree = 0.017453292f;

float inDegrees(float radians) {
    return static_cast<float>(radians * 180 / std::numbers::pi);
}

}  // namespace

Point roundPoint(Point p) {
    return {std::round(p.x), std::round(p.y)};
}

bool pointAisSameAsPointB(Point a, Point b, float tolerance) {
    // Compares each axis alone: with tolerance 1, (0, 0) and (1, 1) match though they lie 1.41
    // apart.
    return std::abs(a.x - b.x) <= tolerance && std::abs(a.y - b.y) <= tolerance;
}

float angleRadianBetweenPoints(Point a, Point b) {
    return std::atan2(b.y - a.y, b.x - a.x);
}

float angleBetweenPoints(Point a, Point b) {
    return inDegrees(angleRadianBetweenPoints(a, b));
}

float angleRadianBetweenPointsWithCenter(Point a, Point b, Point center) {
    return angleRadianBetweenPoints(a - center, b - center);
}

float angleBetweenPointsWithCenter(Point a, Point b, Point center) {
    return inDegrees(angleRadianBetweenPointsWithCenter(a, b, center));
}

float innerAngleRadian(Point a, Point b, Point corner) {
    // Gives 0 to pi, without a direction. Neither point may lie on the corner, as its zero length
    // would make the cosine NaN.
    const Point u = a - corner, v = b - corner;
    const float cosine = dotProduct(u, v) / (std::sqrt(dotProduct(u, u)) * std::sqrt(dotProduct(v, v)));
    // Rounding can put a straight angle's cosine below -1.
    return static_cast<float>(std::acos(std::clamp<double>(cosine, -1, 1)));
}

float boundAngleRadians(float angle) {
    const double wide = angle;
    // Brings any number of turns into -pi to pi without a loop: 3 pi / 2 has sine -1 and cosine 0,
    // which gives -pi / 2.
    return static_cast<float>(std::atan2(std::sin(wide), std::cos(wide)));
}

Point rotatePointAroundCenterRadians(Point p, float angle) {
    const float sine = std::sin(angle), cosine = std::cos(angle);
    return {p.x * cosine - p.y * sine, p.x * sine + p.y * cosine};
}

Point rotatePointAroundPointRadians(Point p, Point center, float angle) {
    return center + rotatePointAroundCenterRadians(p - center, angle);
}

Point rotatePointAroundCenterDegrees(Point p, float degrees) {
    return rotatePointAroundCenterRadians(p, degrees * radiansPerDegree);
}

Point rotatePointAroundPointDegrees(Point p, Point center, float degrees) {
    return rotatePointAroundPointRadians(p, center, degrees * radiansPerDegree);
}

Point orthogonalProjectionOfPointOntoLine(Point p, Point a, Point b) {
    const Point along = b - a;
    // For p (3, 4) and the line from (0, 0) to (2, 0) the factor is 6 / 4, which gives (3, 0),
    // beyond b. a and b must differ.
    return a + along * (dotProduct(p - a, along) / dotProduct(along, along));
}

Point shortestProjectionOfPointOntoLine(Point p, Point a, Point b) {
    const Point along = b - a;
    const float squaredLength = dotProduct(along, along);
    if (squaredLength == 0) return a;
    // The clamp keeps the result between a and b: with the same points it ends at (2, 0).
    return a + along * std::clamp(dotProduct(p - a, along) / squaredLength, 0.f, 1.f);
}

bool twoSegmentsIntersect(const Point& a, const Point& b, const Point& c, const Point& d) {
    const float denominator = crossProduct(b - a, d - c);
    if (denominator == 0) return false;  // parallel
    // Fractions of the way along each segment; 0 and 1 count, so touching ends intersect.
    const float alongAB = crossProduct(d - c, a - c) / denominator;
    const float alongCD = crossProduct(b - a, a - c) / denominator;
    return alongAB >= 0 && alongAB <= 1 && alongCD >= 0 && alongCD <= 1;
}

std::optional<Point> intersectionWithPoints(Point a, Point b, Point c, Point d) {
    // Treats both pairs as endless lines. The order counts: swapping c and d flips the
    // denominator's sign, and a value not above 1e-6 gives no point.
    const float denominator = crossProduct(a - b, c - d);
    if (!(denominator > 1e-6)) return {};
    return ((c - d) * crossProduct(a, b) - (a - b) * crossProduct(c, d)) / denominator;
}

Rect centeredRect(Size size, const Rect& rect) {
    return {rect.x + (rect.width - size.width) * 0.5f, rect.y + (rect.height - size.height) * 0.5f, size.width,
            size.height};
}

Rect roundRect(const Rect& rect) {
    return {std::round(rect.x), std::round(rect.y), std::round(rect.width), std::round(rect.height)};
}

Rect rectWithPadding(float inset, const Rect& rect) {
    return {rect.x + inset, rect.y + inset, rect.width - 2 * inset, rect.height - 2 * inset};
}

Size sizePlusExtra(Size size, float extra) {
    return {size.width + 2 * extra, size.height + 2 * extra};
}

int nextPowerOfTwo(int n) {
    // Gives 8 for 5 and for 8. Without the first case a negative n would turn into a huge unsigned
    // value.
    return n <= 1 ? 1 : static_cast<int>(std::bit_ceil(static_cast<unsigned>(n)));
}

void appendCubicBezier(int start, std::vector<Point>& points, const Point& p0, const Point& p1, const Point& p2,
                       const Point& p3, unsigned count) {
    const float step = 1.f / count;
    float t = 0;
    for (unsigned i = 0; i < count; ++i, t += step) {
        const float rest = 1 - t;
        // Overwrites slots that must exist already. With count 4, t takes 0, 0.25, 0.5 and 0.75,
        // so p3 itself is left to the caller.
        points[start + i] =
            p0 * std::pow(rest, 3.f) + p1 * (3 * rest * rest * t) + p2 * (3 * rest * t * t) + p3 * (t * t * t);
    }
}

}  // namespace Utils
