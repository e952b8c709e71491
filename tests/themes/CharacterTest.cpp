/*
 * Checks how a character's sheet is cut into parts and put together again as a figure.
 * PlainCharacter paints a sheet in plain colours at the places the theme computes, the theme loads
 * and draws it, and the cases read single pixels back, so a wrong colour points to a wrong cut or
 * a wrong stacking order. The order of calls matters: updateSizes comes first, then the pictures
 * are saved, then loadSprites and drawing follow. The cases that draw create a HeadlessScreen
 * before anything else.
 */
#include "themes/CharacterTheme.h"

#include "engine/HeadlessScreen.h"
#include "engine/Picture.h"
#include "engine/Renderer.h"
#include "tests/PaintedPicture.h"
#include "tests/TemporaryFolder.h"

#include <doctest/doctest.h>
#include <cmath>

namespace {

// The last two differ in alpha alone, which is what tells a black gun from an empty place.
constexpr ByteColor red{255, 0, 0, 255}, green{0, 255, 0, 255}, blue{0, 0, 255, 255}, yellow{255, 255, 0, 255},
    cyan{0, 255, 255, 255}, white{255, 255, 255, 255}, black{0, 0, 0, 255}, nothing{0, 0, 0, 0};

// 204 / 255 is 0.8, so a full 255 becomes 204, and alpha is kept. The figure's far limbs are
// expected in this shade, the near ones in their full colour.
ByteColor shaded(ByteColor color) {  // by the usual 20 %
    const auto darker = [](std::uint8_t c) { return static_cast<std::uint8_t>(c * 204 / 255); };
    return {darker(color.r), darker(color.g), darker(color.b), color.a};
}

// A character whose parts have plain colours: a red near arm, a green far one, a near leg in
// yellow, a far one in cyan, and a torso that is blue on its left half and white on its right.
// The torso reaches down over the legs.
struct PlainCharacter {
    PlainCharacter() {
        theme.bodyImageName = folder.path + "body.png";
        theme.headImageName = folder.path + "head.png";
        // Must come before the painting, which reads the origins, the sizes and the outline from
        // the theme.
        theme.updateSizes(100);
        // In pixels; at two texels for a point the sheet measures 104 by 125 points.
        constexpr int width = 208, height = 250, texels = 2;  // for each point
        std::vector<ByteColor> pixels(width * height, nothing);
        // Origin, size and margin are in points and are doubled here. The margin moves the colour
        // from the corner of a part's cell to the part itself.
        const auto fill = [&](Point origin, Size size, float margin, ByteColor color) {
            for (int y = 0; y < size.height * texels; ++y) {
                for (int x = 0; x < size.width * texels; ++x) {
                    const int left = static_cast<int>((origin.x + margin) * texels);
                    const int top = static_cast<int>((origin.y + margin) * texels);
                    pixels[(top + y) * width + left + x] = color;
                }
            }
        };
        const float edge = theme.armOutline;
        fill(theme.frontArmOrigin, theme.armSize, edge, red);
        fill(theme.frontForeArmOrigin, theme.foreArmSize, edge, red);
        fill(theme.backArmOrigin, theme.armSize, edge, green);
        fill(theme.backForeArmOrigin, theme.foreArmSize, edge, green);
        fill(theme.frontLegOrigin, theme.legSize, edge, yellow);
        fill(theme.frontLowerLegOrigin, theme.lowerLegSize, edge, yellow);
        fill(theme.backLegOrigin, theme.legSize, edge, cyan);
        fill(theme.backLowerLegOrigin, theme.lowerLegSize, edge, cyan);
        // The added edge also colours the margin below the torso: 39.26 + 8.33 points instead of
        // 39.26. The overlap with the legs that the standing figure is tested for comes from it.
        const Size half{theme.torsoSize.width / 2, theme.torsoSize.height + edge};
        fill(theme.torsoOrigin, half, edge, blue);
        fill(theme.torsoOrigin + Point{half.width, 0}, half, edge, white);
        Picture::save(theme.bodyImageName, width, height, pixels.data());
        // Twenty wide and ten high, a ratio of 2 to 1 that the test of the head's shape counts on.
        const std::vector<ByteColor> head(10 * 20, red);
        Picture::save(theme.headImageName, 20, 10, head.data());
    }

    // Declared before the theme and so destroyed after it: the pictures stay on disk as long as
    // the theme exists.
    TemporaryFolder folder;
    CharacterTheme theme;
};

}  // namespace

TEST_CASE("a character's parts add up to its height, and their cells fill the sheet") {
    CharacterTheme theme;
    theme.updateSizes(100);
    // The heights add up as 25.74 + 39.26 + 2 * 17.5 = 100. A cell is its part with an outline on
    // both sides, so the forearms' row starts at 20 + 2 * 8.3333 = 36.6667 and the legs' row at
    // 39.26 + 16.6667 = 55.9267.
    const struct {
        std::string what;
        float is, expected;
    } cases[] = {
        {"width", theme.width, 45},
        {"head", theme.headSize.height, 25.74f},
        {"torso", theme.torsoSize.height, 39.26f},
        {"arm", theme.armSize.height, 20},
        {"leg", theme.legSize.height, 17.5f},
        {"outline", theme.armOutline, 8.3333f},
        {"gun", theme.gunSize.width, 45},
        {"grenade", theme.grenadeSize.width, 13.5f},
        {"grenade's margin", theme.grenadeMargin, 3.375f},
        {"torso's column", theme.torsoOrigin.x, 25.6667f},
        {"far arm's column", theme.backArmOrigin.x, 78.3333f},
        {"forearms' row", theme.backForeArmOrigin.y, 36.6667f},
        {"far leg's column", theme.backLegOrigin.x, 52.6667f},
        {"legs' row", theme.frontLegOrigin.y, 55.9267f},
        {"lower legs' row", theme.backLowerLegOrigin.y, 90.0933f},
    };
    for (const auto& c : cases) {
        CAPTURE(c.what);
        CHECK(c.is == doctest::Approx(c.expected).epsilon(1e-5));
    }
}

TEST_CASE("a figure stands with its near limbs in front, plain and mirrored") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    PlainCharacter character;
    character.theme.isKiller = true;
    character.theme.loadSprites();

    // Places count from the figure's top-left corner; mirrored, they count from the right.
    const struct {
        std::string what;
        Point place;
        // Goes into bodyInFrontOfLegs. The place {16, 70} is tested both ways: it shows the near
        // leg without the coat and the torso with it.
        bool coat;
        ByteColor color;
    } cases[] = {
        {"near arm", {4, 40}, false, red},
        {"far arm beside the torso", {44, 40}, false, shaded(green)},
        {"torso's outer half", {14, 50}, false, blue},
        {"torso's other half", {30, 50}, false, white},
        {"near leg over the torso", {16, 70}, false, yellow},
        {"torso as a coat", {16, 70}, true, blue},
        {"torso over the far leg", {29, 70}, false, white},
        {"far leg", {29, 90}, false, shaded(cyan)},
        {"gun below the hand", {10, 75}, false, black},
        {"beside the legs", {5, 90}, false, nothing},
    };
    for (const bool mirrored : {false, true}) {
        for (const auto& c : cases) {
            character.theme.bodyInFrontOfLegs = c.coat;
            const PaintedPicture picture(65, 120, [&](Utils::UCGContext* context) {
                character.theme.drawStandingInContext(context, {10, 10}, mirrored);
            });
            CAPTURE(c.what);
            CAPTURE(mirrored);
            // With a width of 45, the near arm at 4 is looked for at 41 once the figure is
            // mirrored.
            const float x = mirrored ? character.theme.width - c.place.x : c.place.x;
            // The figure is drawn 10 below the picture's top, but at() counts y from the bottom: a
            // place 40 down the figure is read at 120 - 10 - 40 = 70.
            const ByteColor seen = picture.at({10 + x, 120 - 10 - c.place.y});
            // The three differences are added up, which leaves a little room for rounding in
            // shading and blending.
            CHECK(std::abs(seen.r - c.color.r) + std::abs(seen.g - c.color.g) + std::abs(seen.b - c.color.b) <= 6);
            // Alpha must match exactly, since the colours alone can't tell black from nothing.
            CHECK(seen.a == c.color.a);
        }
    }
}

TEST_CASE("a character is drawn anew in another size and another GL context") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    PlainCharacter character;
    // The second pass changes the size in the same context. The third keeps the size but has a new
    // context, so sprites that were kept merely because the size is the same would fail here.
    for (const float height : {100, 60, 60}) {
        character.theme.updateSizes(height);
        character.theme.loadSprites();
        const PaintedPicture picture(65, 120, [&](Utils::UCGContext* to) {
            character.theme.drawStandingInContext(to, {10, 10}, false);
        });
        // The same spot of the torso at either size: {14, 50} at a height of 100 and {8.4, 30} at
        // 60.
        CHECK(picture.at({10 + 0.14f * height, 110 - 0.5f * height}) == blue);
        if (height == 100) continue;
        HeadlessScreen::replaceContext();
        // The renderer has to begin again in the new context before the next pass draws.
        Renderer::instance().begin();
    }
}

TEST_CASE("a head keeps its shape, and a missing picture leaves one of the right size") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    PlainCharacter character;
    const auto heightOf = [&](bool dead) {
        const PaintedPicture picture(30, 40, [&](Utils::UCGContext* context) {
            character.theme.drawHeadInContext(context, {10, 12, 10, 16}, dead, false);
        });
        int height = 0;
        // Counts the opaque rows in the column through the middle of the head's frame, sampled at
        // the centres of the pixels.
        for (int y = 0; y < 40; ++y) height += picture.at({15, y + 0.5f}).a == 255;
        return height;
    };
    // The frame is 10 by 16 and the picture 2 to 1, so the head fills the width and is 5 high.
    CHECK(heightOf(true) == 5);  // the living head serves for both
    character.theme.deadHeadImageName = "no such head.png";
    CHECK(heightOf(true) == 16);
    CHECK(heightOf(false) == 5);
}
