/*
 * Checks the geometry and text helpers on inputs small enough to work out by hand. Edge cases get
 * the most room: segments without length, parallel lines, touching ends and delimiters at either
 * end of a text. The cases share nothing but pi.
 */
#include "foundation/Geometry.h"

#include "foundation/TextUtils.h"

#include <doctest/doctest.h>
#include <cmath>
#include <numbers>

using namespace Utils;

namespace {

constexpr float pi = std::numbers::pi_v<float>;

}  // namespace

TEST_CASE("points turn about a centre, counter-clockwise") {
    CHECK(rotatePointAroundPointRadians({2, 1}, {1, 1}, pi / 2).distance({1, 2}) < 1e-5f);
    CHECK(rotatePointAroundCenterDegrees({0, 1}, 90).distance({-1, 0}) < 1e-5f);
    // 1.5 pi less a full turn is -0.5 pi.
    CHECK(boundAngleRadians(1.5f * pi) == doctest::Approx(-pi / 2));
    CHECK(roundPoint({2.5f, -2.5f}) == Point{3, -3});
}

TEST_CASE("a straight angle is a number whatever the rounding") {
    for (int i = 1; i < 1000; ++i) {
        const Point direction{std::cos(i * 0.1f), std::sin(i * 0.1f)};
        // Rounding can push a cosine computed from two opposite arms just past -1, where std::acos
        // gives NaN. A NaN fails the comparison below.
        const float angle = innerAngleRadian(direction * -13.7f, direction * i, {});
        CAPTURE(i);
        CHECK(std::abs(angle - pi) < 1e-3f);
    }
}

TEST_CASE("the nearest point lies on the segment") {
    CHECK(shortestProjectionOfPointOntoLine({5, 5}, {0, 0}, {2, 0}) == Point{2, 0});
    CHECK(shortestProjectionOfPointOntoLine({1, 5}, {0, 0}, {2, 0}) == Point{1, 0});
    // A segment without length has no direction to project onto; its one point is the answer.
    CHECK(shortestProjectionOfPointOntoLine({5, 5}, {1, 1}, {1, 1}) == Point{1, 1});
    CHECK(orthogonalProjectionOfPointOntoLine({5, 5}, {0, 0}, {2, 0}) == Point{5, 0});
}

TEST_CASE("segments meet at their ends too, parallel ones never") {
    // Rows without a third value expect false. The last one lies on the tested segment itself and
    // still counts as not meeting.
    const struct {
        Point c, d;
        bool meets;
    } cases[] = {
        {{2, 0}, {2, 5}, true}, {{0, 1}, {2, 1}}, {{1, -1}, {1, 1}, true}, {{3, -1}, {3, 1}}, {{1, 0}, {2, 0}}};
    for (const auto& c : cases) {
        CAPTURE(c.c.x);
        CHECK(twoSegmentsIntersect({0, 0}, {2, 0}, c.c, c.d) == c.meets);
    }
}

TEST_CASE("lines cross for one orientation") {
    CHECK_FALSE(intersectionWithPoints({0, 0}, {2, 2}, {0, 2}, {2, 0}));
    // The same cross as above with the second line reversed: it is found when the second direction
    // lies counter-clockwise from the first.
    CHECK(intersectionWithPoints({0, 0}, {2, 2}, {2, 0}, {0, 2}) == Point{1, 1});
    CHECK_FALSE(intersectionWithPoints({0, 0}, {2, 0}, {0, 1}, {2, 1}));
}

TEST_CASE("a curve is sampled without its end") {
    std::vector<Point> points(5, {-1, -1});
    // Two samples, t = 0 and t = 0.5, are written from index 1 on. At 0.5, x = (3 * 8 + 8) / 8 = 4
    // and y = (3 * 8 + 3 * 8) / 8 = 6. The end {8, 0} is left out and the other entries stay
    // untouched.
    appendCubicBezier(1, points, {0, 0}, {0, 8}, {8, 8}, {8, 0}, 2);
    CHECK(points == std::vector<Point>{{-1, -1}, {0, 0}, {4, 6}, {-1, -1}, {-1, -1}});
}

TEST_CASE("times are written like clocks") {
    const struct {
        double seconds;
        const char* text;
    } cases[] = {{59.9, "0:59"},    {61, "1:01"},      {3599.5, "59:59"},
                 {3600, "1:00:00"}, {3661, "1:01:01"}, {360000, "100:00:00"}};
    for (const auto& c : cases) CHECK(timeString(c.seconds) == c.text);
}

TEST_CASE("texts are split at every delimiter") {
    using Pieces = std::vector<std::string>;
    // n delimiters give n + 1 pieces, empty ones included, but an empty text gives no piece at
    // all.
    const struct {
        const char* text;
        Pieces pieces;
    } cases[] = {{"a#b", {"a", "b"}}, {"a##b", {"a", "", "b"}}, {"a#", {"a", ""}},
                 {"#a", {"", "a"}},   {"ab", {"ab"}},           {"", {}}};
    for (const auto& c : cases) {
        CAPTURE(c.text);
        CHECK(splitString(c.text, "#") == c.pieces);
    }
}
