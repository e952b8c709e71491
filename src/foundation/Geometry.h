#pragma once

#include "engine/Geometry.h"
#include "foundation/Engine.h"

#include <optional>
#include <vector>

// Angles are radians, counter-clockwise, unless a name says degrees.
namespace Utils {

inline Point UCGPointMake(float x, float y) {
    return {x, y};
}
inline Size UCGSizeMake(float width, float height) {
    return {width, height};
}
inline Rect UCGRectMake(float x, float y, float width, float height) {
    return {x, y, width, height};
}
inline bool UCGRectContainsPoint(const Rect& rect, Point point) {
    return rect.contains(point);
}
inline bool UCGRectIntersectsRect(const Rect& a, const Rect& b) {
    return a.intersects(b);
}

inline Point multiplyCoordinates(Point p, float factor) {
    return p * factor;
}
inline Point pointAplusPointB(Point a, Point b) {
    return a + b;
}
inline Point barycenterOfPointA(Point a, Point b, float t) {
    return a + (b - a) * t;
}
inline Point barycenter(const Point& a, const Point& b, float t) {
    return a + (b - a) * t;
}
inline Point middleBetweenPoints(Point a, Point b) {
    return (a + b) * 0.5f;
}
inline float crossProduct(Point a, Point b) {
    return a.x * b.y - a.y * b.x;
}
inline float dotProduct(Point a, Point b) {
    return a.x * b.x + a.y * b.y;
}
inline float squaredDistanceBetweenPoints(Point a, Point b) {
    return dotProduct(b - a, b - a);
}
inline float distanceBetweenPoints(Point a, Point b) {
    return std::sqrt(squaredDistanceBetweenPoints(a, b));
}
Point roundPoint(Point p);  // halves away from zero
bool pointAisSameAsPointB(Point a, Point b, float tolerance);

float angleRadianBetweenPoints(Point a, Point b);  // direction from a to b
float angleBetweenPoints(Point a, Point b);        // in degrees
float angleRadianBetweenPointsWithCenter(Point a, Point b, Point center);
float angleBetweenPointsWithCenter(Point a, Point b, Point center);
float innerAngleRadian(Point a, Point b, Point corner);  // between corner-a and corner-b, 0 to pi
float boundAngleRadians(float angle);                    // the same direction within -pi to pi

Point rotatePointAroundCenterRadians(Point p, float angle);  // about the origin
Point rotatePointAroundPointRadians(Point p, Point center, float angle);
Point rotatePointAroundCenterDegrees(Point p, float degrees);
Point rotatePointAroundPointDegrees(Point p, Point center, float degrees);

Point orthogonalProjectionOfPointOntoLine(Point p, Point a, Point b);  // on the endless line
Point shortestProjectionOfPointOntoLine(Point p, Point a, Point b);    // on the segment
bool twoSegmentsIntersect(const Point& a, const Point& b, const Point& c, const Point& d);

// Where the endless lines ab and cd cross. Answers for one orientation only: ask again with c
// and d swapped.
std::optional<Point> intersectionWithPoints(Point a, Point b, Point c, Point d);

inline Point centerOfRect(const Rect& rect) {
    return {rect.x + rect.width * 0.5f, rect.y + rect.height * 0.5f};
}
Rect centeredRect(Size size, const Rect& rect);
Rect roundRect(const Rect& rect);
Rect rectWithPadding(float inset, const Rect& rect);
Size sizePlusExtra(Size size, float extra);  // on each side
int nextPowerOfTwo(int n);

// Overwrites `count` existing points from `start` on; the curve's end isn't among them.
void appendCubicBezier(int start, std::vector<Point>& points, const Point& p0, const Point& p1, const Point& p2,
                       const Point& p3, unsigned count);

}  // namespace Utils
