/*
 * Checks that the renderer keeps a finished picture while nothing changes and draws a new one in
 * the very frame in which something does. The tests put nodes on a Stage made with pictures, step
 * it, and then look at the pixels or at the number of batches drawn. Colours are chosen so that a
 * missed change or a lost picture shows in the pixels read.
 */
#include "engine/ClippingNode.h"
#include "engine/DrawNode.h"
#include "engine/Label.h"
#include "engine/RenderTexture.h"
#include "engine/ScrollView.h"
#include "tests/engine/Screen.h"

#include <GLES2/gl2.h>
#include <doctest/doctest.h>

using namespace engine;

namespace {

constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1};

// drawRect wants two opposite corners, not a size: {2, 2, 4, 4} is drawn from (2, 2) to (6, 6).
DrawNode* box(Rect place, Color color) {
    DrawNode* node = DrawNode::create();
    node->drawRect(place.origin(), {place.maxX(), place.maxY()}, color);
    return node;
}

// Gives the node back as its own type, so the caller can go on using what Node doesn't have. The
// scene holds it from here on.
template <class Shown>
Shown* show(Stage& stage, Shown* node, Point place) {
    node->setPosition(place);
    stage.scene->addChild(node);
    return node;
}

// The renderer fills in the width and height, which nobody needs here, since pictures are compared
// as a whole.
std::vector<ByteColor> picture() {
    int width = 0, height = 0;
    return Renderer::instance().pixels(width, height);
}

// A frame that shows the kept picture again counts no batches.
bool isDrawn() {
    return Renderer::instance().drawnBatches > 0;
}

}  // namespace

TEST_CASE("a picture that stands isn't drawn again, and what changes it shows in the same frame") {
    Stage stage(withPictures);
    show(stage, box({0, 0, 100, 100}, {0, 0.25f, 0.25f, 1}), {});
    DrawNode* shape = show(stage, box({0, 0, 20, 20}, red), {});
    Label* label = show(stage, Label::create("1", "no such family", 20), {30, 10});
    RenderTexture* drawn = show(stage, RenderTexture::create(20, 20), {50, 10});
    drawn->drawNow(box({0, 0, 10, 10}, red));
    // The part is 30 wide but the texture 20, so what the last 10 show depends on whether the
    // texture repeats. One of the cases below relies on it.
    Sprite* sprite = show(stage, Sprite::create(drawn->texture(), {0, 0, 30, 20}), {80, 10});
    Sprite* plain = show(stage, Sprite::create(), {10, 50});
    const auto fill = [plain](ByteColor color) {
        plain->setTexture(nullptr);  // the next one may lie at the same address
        plain->setTexture(AssignForwardRef(Texture::make(1, 1, &color, {10, 10})));
    };
    fill({255, 0, 0});
    ClippingNode* clip = show(stage, ClippingNode::create(box({0, 0, 10, 10}, red)), {30, 40});
    // The content is larger than the shape that clips it; otherwise a wider shape or an inverted
    // one would change nothing. The scroll view below has a child too large for the same reason.
    clip->addChild(box({0, 0, 20, 20}, green));
    ScrollView* view = show(stage, ScrollView::create(), {60, 40});
    view->setAnchor(0, 0);
    view->setContentSize({10, 10});
    view->addChild(box({0, 0, 20, 20}, green));

    // The cases run on one stage and are never undone, so each starts from the picture the last
    // one left. The one that removes the nodes must stay at the end.
    const struct {
        std::string name;
        std::function<void()> change;
    } cases[] = {
        {"place", [&] { shape->setPosition(1, 0); }},
        {"shape",
         [&] {
             shape->drawRect({0, 20}, {5, 25}, red);
         }},
        {"order", [&] { shape->setZ(-1); }},
        {"text", [&] { label->setText("7"); }},
        {"colour of a text",
         [&] {
             label->setTextColor({0, 0, 255, 255});
         }},
        {"what a texture holds",
         [&] {
             drawn->drawNow(box({2, 2, 4, 4}, green));
         }},
        {"texture that repeats", [&] { drawn->texture()->setRepeat(true); }},
        {"part of a texture",
         [&] {
             sprite->setTexture(drawn->texture(), {5, 0, 30, 20});
         }},
        {"blending", [&] { sprite->setBlending(Blending::Additive); }},
        {"opacity", [&] { sprite->setOpacity(100); }},
        {"other texture",
         [&] {
             fill({0, 0, 255});
         }},
        {"shape of a clip",
         [&] {
             clip->setStencil(box({0, 0, 15, 10}, red));
         }},
        {"inverted clip", [&] { clip->setInverted(true); }},
        {"scissor",
         [&] {
             view->setContentSize({15, 10});
         }},
        {"nothing at all", [&] { stage.scene->removeAllChildren(); }},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        // The first frame settles what was there before, and the second has nothing new to show
        // and must not draw.
        stage.step(2);
        CHECK(!isDrawn());
        const auto before = picture();
        c.change();
        // A single frame has to be enough for the change to be seen.
        stage.step();
        CHECK(picture() != before);
    }
}

TEST_CASE("a node's own GL code is run in every frame") {
    struct Own : Node {
        static Own* create() { return make<Own>(); }
        void draw(Renderer& renderer, const Transform&, std::uint32_t) override { renderer.add(command); }
        CustomCommand command;
    };
    Stage stage(withPictures);
    Own* own = show(stage, Own::create(), {});
    float light = 0;
    // Reads light by reference, so the colour changes without any node being touched; the engine
    // cannot know of it and has to run the callback anyway.
    own->command.callback = [&light] {
        glClearColor(light, light, light, 1);
        glClear(GL_COLOR_BUFFER_BIT);
    };
    // Light is 0, 1 and 2, and GL clamps the last to 1, so red reads 0, 255 and 255.
    for (; light < 3; ++light) {
        stage.step();
        CHECK(stage.pixel(50, 50).r == (light > 0 ? 255 : 0));
    }
    own->removeFromParent();
    stage.step();
    CHECK(stage.pixel(50, 50) == ByteColor());
}

TEST_CASE("the window gets a picture that stands in every frame") {
    Stage stage(withPictures, {16, 16});  // the window's own size
    show(stage, box({0, 0, 16, 16}, red), {});
    show(stage, ClippingNode::create(box({0, 0, 4, 4}, green)), {});  // colours are off after its shape
    for (int i = 0; i < 4; ++i) {
        // The clear obeys the colour mask, so the mask is opened first. The window is then blue,
        // and a frame that puts no picture there is found out.
        glColorMask(true, true, true, true);
        glClearColor(0, 0, 1, 1);
        glClear(GL_COLOR_BUFFER_BIT);  // once the buffers are swapped this one may hold anything
        // The last round is a measured frame of only a millisecond, which has to fill the window
        // as well.
        i < 3 ? Frame::step() : Frame::stepMeasured(0.001f);
        ByteColor pixel;
        // (8, 8) lies outside the 4 x 4 shape of the clip, on plain red.
        glReadPixels(8, 8, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);
        CHECK(pixel == byteColor(red));
    }
}

TEST_CASE("a picture that stands stays whole when a texture is drawn beside it") {
    Stage stage(withPictures);
    show(stage, box({0, 0, 100, 100}, red), {});
    stage.step();
    ClippingNode* clip = ClippingNode::create(box({0, 0, 10, 10}, red));
    clip->addChild(box({0, 0, 20, 20}, green));
    // Draws a clip into a texture between two frames, outside the scene. The kept picture must
    // neither be drawn over nor be cut to the clip or to the 20 x 20 of the texture.
    RenderTexture::create(20, 20)->drawNow(clip);
    stage.step();
    CHECK(stage.pixel(50, 50) == byteColor(red));
}

TEST_CASE("a screen of another size is drawn anew") {
    Stage stage(withPictures);
    show(stage, box({0, 0, 100, 100}, red), {});
    stage.step(2);
    Frame::setScreenSize({50, 60});
    stage.step();
    // The box covers the new screen too, so all 3000 pixels must be red, with none left over from
    // the old size.
    CHECK(picture() == std::vector<ByteColor>(50 * 60, byteColor(red)));
}

TEST_CASE("a body that trembles isn't drawn again, but one that drifts is") {
    Stage stage(withPictures);
    DrawNode* body = show(stage, box({0, 0, 20, 20}, red), {});
    stage.step();
    for (int i = 0; i < 10; ++i) {
        body->setPosition(i % 2 ? 0.01f : -0.01f, 0);
        stage.step();
        CHECK(!isDrawn());
    }
    // Every step is as small as the trembling above, so the place has to be compared with the one
    // last drawn; against the previous frame the body would never seem to move. It ends at x = 5,
    // covering 5 to 25: pixel 4 is free and pixel 24 red.
    for (int i = 1; i <= 500; ++i) {
        body->setPosition(0.01f * static_cast<float>(i), 0);
        stage.step();
    }
    CHECK(stage.pixel(4, 10) == ByteColor());
    CHECK(stage.pixel(24, 10) == byteColor(red));
}
