/*
 * Checks hex parsing, colour arithmetic and gradients against values worked out by hand. Parsed
 * colours and the entries of a colour list are compared exactly, while computed ones go through
 * near(), which allows an error of 1e-5 on each channel.
 */
#include "foundation/GradientManager.h"

#include <doctest/doctest.h>
#include <cmath>

using namespace Utils;

namespace {

bool near(const ColorManagerColor& a, const ColorManagerColor& b) {
    const auto close = [](float x, float y) { return std::abs(x - y) < 1e-5f; };
    return close(a.red, b.red) && close(a.green, b.green) && close(a.blue, b.blue) && close(a.alpha, b.alpha);
}

}  // namespace

TEST_CASE("colours are read from six hexadecimal digits") {
    // Reading stops at the first character that isn't a hexadecimal digit, and what was read fills
    // the low bytes: "12zzzz" gives 0x12 = 18, which lands in blue. Six letters without a digit
    // give opaque black, but a leading # or an empty text gives a default colour.
    const struct {
        const char* text;
        ColorManagerColor color;
    } cases[] = {
        {"2a4ac5", {42 / 255.f, 74 / 255.f, 197 / 255.f, 1}},
        {"2A4AC5", {42 / 255.f, 74 / 255.f, 197 / 255.f, 1}},
        {"12zzzz", {0, 0, 18 / 255.f, 1}},
        {"zzzzzz", {0, 0, 0, 1}},
        {"#2a4ac5", {}},
        {"", {}},
    };
    for (const auto& c : cases) {
        CAPTURE(c.text);
        CHECK(ColorManager::colorStructForHex(c.text) == c.color);
    }
}

TEST_CASE("colours are lightened, darkened and laid over each other") {
    const ColorManagerColor color{0.9f, 0.5f, 0.1f, 0.4f};
    CHECK(near(ColorManager::addOffsetToComponentsOfColorStruct(0.2f, color), {1, 0.7f, 0.3f, 0.4f}));
    CHECK(near(ColorManager::addOffsetToComponentsOfColorStruct(-0.2f, color), {0.7f, 0.3f, 0, 0.4f}));
    // Darkening applies no upper limit, so 1.5 becomes 1.3 and not 1.
    CHECK(near(ColorManager::addOffsetToComponentsOfColorStruct(-0.2f, {1.5f, 0, 0, 1}), {1.3f, 0, 0, 1}));
    // The first colour weighs 0.3 and the second 0.7, alpha included: 1 * 0.3 + 0 * 0.7 = 0.3.
    CHECK(near(ColorManager::addColorToColorWithAlpa({1, 0, 0, 1}, {0, 0, 1, 0}, 0.3f), {0.3f, 0, 0.7f, 0.3f}));
}

TEST_CASE("a gradient has a colour for every step") {
    const ColorManagerColor start = ColorManager::colorStructForHex("fed73a"), end{1, 0, 0, 0.5f};
    GradientManager fade;
    fade.initWithStartColorStruct(start, end, 50);
    CHECK(near(fade.colorStructForStep(-5), start));
    // Fifty steps end at index 49, and the end colour's alpha of 0.5 isn't taken over.
    CHECK(near(fade.colorStructForStep(49), {1, 0, 0, 1}));
    CHECK(near(fade.colorStructForStep(1000), {1, 0, 0, 1}));

    fade.initWithStartColorStruct(start, end, 1);
    CHECK(near(fade.colorStructForStep(0), start));
    CHECK(near(fade.colorStructForStep(1), {1, 0, 0, 1}));

    const ColorManagerColor list[] = {{0.1f}, {0.2f}, {0.3f}, {0.4f}, {0.5f}};
    GradientManager cycle;
    cycle.initWithColorStructs(list, 5);
    fade.doCopyFrom(cycle);
    // A list wraps round where a fade stays at its end: 7 and 12 both leave 2 when divided by 5.
    for (const int step : {2, 7, 12}) CHECK(fade.colorStructForStep(step) == list[2]);
}
