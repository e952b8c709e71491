/*
 * Builds small scenes on a headless screen, lets the engine draw them and reads single pixels or
 * whole screens back to compare with colours worked out by hand. A Stage holds the scene; nodes
 * are added to it, stage.step() runs frames, and stage.pixel() then looks at the result, so a
 * change to a node shows only after another step. Many cases are tables whose loop empties the
 * scene before each row, so that no row sees the one before. Others look at counters, sizes or
 * live objects instead of pixels, some of them also on a screen without pictures.
 */
#include "engine/ClippingNode.h"
#include "engine/DrawNode.h"
#include "engine/Files.h"
#include "engine/FrameAnimation.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/ParticleEffect.h"
#include "engine/Picture.h"
#include "engine/RenderTexture.h"
#include "tests/TemporaryFolder.h"
#include "tests/engine/Screen.h"

#include <GLES2/gl2.h>
#include <doctest/doctest.h>

using namespace engine;

namespace {

constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1}, white{1, 1, 1, 1}, nothing{0, 0, 0, 0};

// The node stays at the origin and the shape carries the place, so the numbers are those of the
// parent. drawRect() wants two opposite corners, not a size: {20, 0, 80, 100} becomes (20, 0) to
// (100, 100).
DrawNode* box(Rect place, Color color) {
    DrawNode* node = DrawNode::create();
    node->drawRect(place.origin(), {place.maxX(), place.maxY()}, color);
    return node;
}

// Allows one step per channel, because half of 255 may be rounded to 127 or to 128. Alpha is not
// compared.
bool near(ByteColor a, ByteColor b) {
    return std::abs(a.r - b.r) <= 1 && std::abs(a.g - b.g) <= 1 && std::abs(a.b - b.b) <= 1;
}

}  // namespace

TEST_CASE("a texture's rows are stored from the bottom") {
    Stage stage(withPictures);
    RenderTexture* picture = RenderTexture::create(40, 40);
    picture->drawNow(box({0, 0, 40, 20}, red));
    // The second drawing adds to the first: red fills y from 0 to 20 and green y from 20 to 40.
    picture->drawNow(box({0, 20, 40, 20}, green));

    Sprite* plain = Sprite::create(picture->texture());
    Sprite* flipped = Sprite::create(picture->texture());
    flipped->setFlippedY(true);
    Sprite* mirrored = Sprite::create(picture->texture());
    mirrored->setScaleY(-1);
    // A sprite takes the first stored row as its top, and the rows start at the bottom of the
    // drawing, so the plain one stands on its head with red on top. Flipping or mirroring turns it
    // upright, as the RenderTexture itself already is.
    const struct {
        Node* node;
        Color top;
    } cases[] = {{plain, red}, {flipped, green}, {mirrored, green}, {picture, green}};
    for (const auto& c : cases) {
        stage.scene->removeAllChildren();
        c.node->setPosition(50, 50);
        stage.scene->addChild(c.node);
        stage.step();
        CAPTURE(&c - cases);
        // The picture is 40 high and centred at 50, so it covers 30 to 70; both places lie 5
        // inside its edges.
        CHECK(stage.pixel(50, 65) == byteColor(c.top));
        CHECK(stage.pixel(50, 35) == byteColor(c.top == red ? green : red));
    }
}

TEST_CASE("pictures come back in another GL context") {
    const TemporaryFolder folder;
    const std::vector<ByteColor> pixels(20 * 20, byteColor(blue));
    REQUIRE(Picture::save(folder.path + "blue.png", 20, 20, pixels.data()));
    Stage stage(withPictures);
    const auto show = [&](Node* node, Point place) {
        node->setPosition(place);
        stage.scene->addChild(node);
        return node;
    };
    RenderTexture* drawn = RenderTexture::create(20, 20);
    // Half transparent on purpose, since a picture that is saved and restored must keep its alpha
    // as well. At its place on the screen the strip covers y from 10 to 15.
    drawn->drawNow(box({0, 0, 20, 5}, {1, 0, 0, 0.5f}));
    show(drawn, {20, 20});
    Node* late = show(Sprite::create(folder.path + "blue.png"), {50, 20});
    RenderTexture* tile = RenderTexture::create(10, 10);
    // Only the left half is filled, so that the repeated tile gives stripes and a lost repeat
    // setting would change the picture.
    tile->drawNow(box({0, 0, 5, 10}, green));
    tile->texture()->setRepeat(true);
    show(Sprite::create(tile->texture(), {0, 0, 40, 10}), {70, 80});
    // The stencil ends at y = 50, the middle of the label, so just the lower half of the text
    // shows and a lost clip would be noticed.
    ClippingNode* clip = ClippingNode::create(box({0, 40, 100, 10}, white));
    clip->addChild(Label::create("text", "no such family", 20));
    clip->children()[0]->setPosition(50, 50);
    stage.scene->addChild(clip);

    // Draws the scene again without a step of the game, so two pictures differ only by what
    // happened to the GL objects or the nodes in between.
    const auto picture = [] {
        Frame::draw();
        int width = 0, height = 0;
        return Renderer::instance().pixels(width, height);
    };
    // Taking 20 names in the new context makes a stale handle point to an empty texture, where
    // otherwise it might match a newly made one by chance.
    const auto isLost = [] {
        Renderer::instance().suspend();
        HeadlessScreen::replaceContext();
        unsigned others[20];  // under names that the old context had given to pictures
        glGenTextures(20, others);
        Renderer::instance().resume();
    };
    stage.step();
    const std::vector<ByteColor> before = picture();
    // Hidden during the first loss, the blue sprite goes through two contexts without being drawn
    // and must still come back when it is shown again.
    late->setVisible(false);
    isLost();
    // Proves that the comparison can fail: the blue square is missing here.
    CHECK(picture() != before);
    isLost();
    late->setVisible(true);
    CHECK(picture() == before);

    // Draws on a picture that has been through two losses. The old strip must still be under it,
    // half red on black giving about 128, while the new green covers y from 20 to 30 of the
    // screen.
    drawn->drawNow(box({0, 10, 20, 10}, green));
    picture();
    CHECK(near(stage.pixel(20, 12), {128, 0, 0}));
    CHECK(stage.pixel(20, 25) == byteColor(green));

    // Without suspend() before the loss, the picture from a file is back, but what had only been
    // drawn into a RenderTexture is gone and its place stays empty.
    HeadlessScreen::replaceContext();  // without a word before
    Renderer::instance().begin();
    picture();
    CHECK(stage.pixel(50, 20) == byteColor(blue));
    CHECK(stage.pixel(20, 25) == ByteColor());
}

TEST_CASE("a huge picture takes little memory") {
    const Stage stage(withPictures);
    RenderTexture* picture = RenderTexture::create(100'000, 50);
    picture->drawNow(box({50'000, 0, 50'000, 50}, green));
    CHECK(picture->contentSize() == Size{100'000, 50});
    const std::vector<ByteColor> row = picture->texture()->pixels();
    // At full fineness this would be 100,000 * 50, or 5 million texels; at most 65,536 are
    // allowed, while contentSize() keeps the size asked for. The first texel lies in the empty
    // left half, the last in the green right half.
    REQUIRE(row.size() <= 1 << 16);
    CHECK(row.front() == ByteColor{0, 0, 0, 0});
    CHECK(row.back() == byteColor(green));
}

TEST_CASE("clips show the union of their shapes and intersect with outer clips") {
    Stage stage(withPictures);
    // The colour goes into the stencil alone. What shows through is a white box over the whole
    // screen, so a bright pixel means that the clip is open there.
    const auto clip = [](std::initializer_list<Rect> shapes, Color color) {
        DrawNode* stencil = DrawNode::create();
        for (const Rect& shape : shapes) stencil->drawRect(shape.origin(), {shape.maxX(), shape.maxY()}, color);
        ClippingNode* node = ClippingNode::create(stencil);
        node->addChild(box({0, 0, 100, 100}, white));
        return node;
    };
    // The two overlap from 30 to 40, which is where the probe at 35 looks.
    const Rect left{0, 0, 40, 100}, middle{30, 0, 30, 100};

    ClippingNode* inverted = clip({left}, nothing);
    inverted->setInverted(true);
    // The outer clip ends at 40 and the inner one starts at 30, so only the probe at 35 is lit.
    ClippingNode* nested = ClippingNode::create(box(left, nothing));
    nested->addChild(clip({middle}, red));
    // The first inner clip covers 30 to 60 but has no content. If its stencil stayed behind, 35 or
    // 50 would light up. Of the second one 10 to 15 is seen, while 70 to 100 falls outside the
    // outer clip, which ends at 60.
    ClippingNode* beside = ClippingNode::create(box({0, 0, 60, 100}, nothing));
    beside->addChild(ClippingNode::create(box(middle, red)));  // shows nothing, and leaves nothing open
    beside->addChild(clip({{10, 0, 5, 100}, {70, 0, 30, 100}}, red));
    const struct {
        std::string name;
        Node* node;
        // Whether white shows at these x; the first is read at 12, inside the narrow strip from 10
        // to 15.
        bool at10, at35, at50, at80;
    } cases[] = {
        {"union", clip({left, middle}, red), true, true, true, false},
        {"invisible colour", clip({left}, nothing), true, true, false, false},
        {"empty", clip({}, red), false, false, false, false},
        {"inverted", inverted, false, false, true, true},
        {"nested", nested, false, true, false, false},
        {"nested beside another", beside, true, false, false, false},
    };
    RenderTexture* texture = RenderTexture::create(100, 100);
    texture->setPosition(50, 50);
    for (const auto& c : cases) {
        // Each clip is drawn straight to the screen and then into a texture, since both targets
        // have to support stencils.
        for (const bool inTexture : {false, true}) {
            stage.scene->removeAllChildren();
            // The texture serves all rows, so it is filled with opaque black first; otherwise the
            // white at 50 from "union" would still be there for "invisible colour". The node has
            // left the scene by then.
            if (inTexture) texture->drawNow(c.node, {0, 0, 0, 1});
            stage.scene->addChild(inTexture ? texture : c.node);
            stage.step();
            CAPTURE(c.name);
            CAPTURE(inTexture);
            CHECK((stage.pixel(12, 50).r > 0) == c.at10);
            CHECK((stage.pixel(35, 50).r > 0) == c.at35);
            CHECK((stage.pixel(50, 50).r > 0) == c.at50);
            CHECK((stage.pixel(80, 50).r > 0) == c.at80);
        }
    }
}

TEST_CASE("colours are straight and opacity is handed down only on request") {
    Stage stage(withPictures);
    RenderTexture* white40 = RenderTexture::create(40, 40);
    white40->drawNow(box({0, 0, 40, 40}, white));
    const auto sprite = [&](std::uint8_t opacity) {
        Sprite* node = Sprite::create(white40->texture());
        node->setPosition(50, 50);
        node->setOpacity(opacity);
        return node;
    };
    // The box gives a grey of about 64. Normal blending keeps half of it under the sprite, 128 +
    // 32; additive blending keeps all of it, 128 + 64. The table's 63 rounds down, which near()
    // forgives.
    const auto onGrey = [&](Blending blending) {
        Sprite* node = sprite(128);
        node->setBlending(blending);
        DrawNode* grey = box({0, 0, 100, 100}, {0.25f, 0.25f, 0.25f, 1});
        grey->addChild(node);
        return grey;
    };
    // The child is fully opaque itself, so its parent's 128 reaches the screen only if the parent
    // cascades.
    const auto inside = [&](bool cascade) {
        Node* parent = Node::create();
        parent->setOpacity(128);
        parent->setCascadeOpacity(cascade);
        parent->addChild(sprite(255));
        return parent;
    };
    // White at 0.3 is 76 on black, and must be 76 again after the detour through a texture.
    // Multiplying by alpha twice would give 0.09 * 255, about 23.
    RenderTexture* faint = RenderTexture::create(40, 40);
    faint->drawNow(box({0, 0, 40, 40}, {1, 1, 1, 0.3f}));
    faint->setPosition(50, 50);
    const struct {
        std::string name;
        Node* node;
        std::uint8_t grey;
    } cases[] = {
        {"white at 0.3", box({0, 0, 100, 100}, {1, 1, 1, 0.3f}), 76},
        {"white at 0.3 from a texture", faint, 76},
        {"half opaque sprite", sprite(128), 128},
        {"half opaque parent", inside(false), 255},
        {"half opaque parent that cascades", inside(true), 128},
        {"invisible", box({0, 0, 100, 100}, nothing), 0},
        {"half opaque on grey", onGrey(Blending::Normal), 128 + 63 / 2},
        {"glow on grey", onGrey(Blending::Additive), 128 + 63},
    };
    for (const auto& c : cases) {
        stage.scene->removeAllChildren();
        stage.scene->addChild(c.node);
        stage.step();
        CAPTURE(c.name);
        CHECK(near(stage.pixel(50, 50), {c.grey, c.grey, c.grey}));
    }
}

TEST_CASE("children below zero are drawn before the node, the others after it") {
    Stage stage(withPictures);
    DrawNode* parent = box({20, 0, 80, 100}, green);
    // Added first but with the highest order, so it must still be drawn last.
    parent->addChild(box({60, 0, 40, 100}, white), 5);
    parent->addChild(box({40, 0, 40, 100}, red), 0);
    // The same order as the red box, so the one added later lies on top, seen at 45.
    parent->addChild(box({40, 0, 10, 100}, blue), 0);
    // Drawn before the parent: blue shows at 10, where the parent doesn't reach, and is covered by
    // green at 25.
    parent->addChild(box({0, 0, 30, 100}, blue), -1);
    stage.scene->addChild(parent);
    stage.step();
    CHECK(stage.pixel(10, 50) == byteColor(blue));
    CHECK(stage.pixel(25, 50) == byteColor(green));
    CHECK(stage.pixel(45, 50) == byteColor(blue));
    CHECK(stage.pixel(55, 50) == byteColor(red));
    CHECK(stage.pixel(70, 50) == byteColor(white));
}

TEST_CASE("a frame in which nothing moved computes no vertices") {
    Stage stage(withPictures);
    stage.scene->addChild(box({0, 0, 50, 50}, red));
    stage.scene->addChild(Sprite::create(RenderTexture::create(10, 10)->texture()));
    stage.step();
    // Taken after the first step, which had to compute everything once.
    const int before = Renderer::instance().geometryRebuilds;
    stage.step(3);
    CHECK(Renderer::instance().geometryRebuilds == before);
    stage.scene->children()[0]->setPosition(5, 5);
    stage.step();
    // Only the box that moved is computed again; the sprite beside it keeps its vertices.
    CHECK(Renderer::instance().geometryRebuilds == before + 1);
}

TEST_CASE("pictures of one texture go out together, but lie as they were drawn") {
    Stage stage(withPictures);
    RenderTexture *one = RenderTexture::create(10, 10), *other = RenderTexture::create(10, 10);
    one->clear(red);
    other->clear(green);
    const auto show = [&](RenderTexture* picture, float x, float y) {
        Sprite* sprite = Sprite::create(picture->texture());
        sprite->setPosition(x, y);
        stage.scene->addChild(sprite);
    };
    // The centres are 20 apart and the pictures 10 wide, so none overlap and their order can't be
    // seen. That lets the alternating textures be gathered into two batches, one for each.
    for (const float x : {5.f, 45.f, 85.f, 500.f}) {  // the last ones are out of sight
        show(one, x, 5);
        show(other, x + 20, 5);
    }
    stage.step();
    CHECK(Renderer::instance().drawnBatches == 2);

    // These overlap at x = 45: red from 0 to 10, green from 3 to 13, red from 6 to 16 and blue
    // from 12 to 22. Gathering all the reds into one batch would now show, as green has to lie
    // between them.
    show(other, 45, 8);
    show(one, 45, 11);
    stage.scene->addChild(box({40, 12, 10, 10}, blue));
    stage.step();
    CHECK(stage.pixel(45, 1) == byteColor(red));
    CHECK(stage.pixel(45, 4) == byteColor(green));
    CHECK(stage.pixel(45, 8) == byteColor(red));
    CHECK(stage.pixel(45, 14) == byteColor(blue));
}

TEST_CASE("a large texture shows what little it holds in its place") {
    Stage stage(withPictures, {400, 400});
    RenderTexture* picture = RenderTexture::create(400, 400);
    picture->drawNow(box({100, 200, 50, 20}, red));
    picture->drawNow(box({300, 0, 10, 400}, green));
    // Centred on a screen of its own size, so the numbers of the drawing are also those of the
    // screen.
    picture->setPosition(200, 200);
    stage.scene->addChild(picture);
    stage.step();
    // One pixel inside opposite corners of each box, and below two or more outside, so a shift or
    // a stretch by a few pixels is caught.
    for (const Point inside : {Point{101, 201}, {149, 219}}) CHECK(stage.pixel(inside.x, inside.y) == byteColor(red));
    for (const Point inside : {Point{301, 1}, {309, 399}}) CHECK(stage.pixel(inside.x, inside.y) == byteColor(green));
    for (const Point outside : {Point{98, 210}, {152, 210}, {120, 190}, {298, 9}})
        CHECK(stage.pixel(outside.x, outside.y) == ByteColor());
}

TEST_CASE("a picture is halved without losing a row or column") {
    const ByteColor black{0, 0, 0, 255}, grey{100, 40, 8, 255};
    // In the first case the left block of 2 by 2 holds two greys and two blacks, so red is 200 / 4
    // = 50. A width of 3 becomes 1 and must give the middle texel unmixed. A side of 1 stays 1,
    // and only the other is halved.
    const struct {
        int width, height;
        std::vector<ByteColor> pixels, half;
    } cases[] = {
        {4, 2, {grey, black, grey, grey, grey, black, grey, grey}, {{50, 20, 4, 255}, grey}},
        {3, 1, {black, grey, black}, {grey}},
        {1, 2, {black, grey}, {{50, 20, 4, 255}}},
    };
    for (const auto& c : cases) {
        // The pointer shares no ownership, as the texels belong to the table, which outlives the
        // call.
        const Picture::Pixels half = Picture::halved({c.width, c.height, {std::shared_ptr<void>(), c.pixels.data()}});
        // Must hold before the comparison below, which reads as many texels from the result as the
        // table expects.
        REQUIRE(half.width * half.height == static_cast<int>(c.half.size()));
        CHECK(std::equal(c.half.begin(), c.half.end(), half.premultiplied.get()));
    }
}

TEST_CASE("shapes cover what their numbers say") {
    Stage stage(withPictures);
    const float endless = std::numeric_limits<float>::infinity();
    using Points = std::vector<Point>;
    const struct {
        std::string name;
        std::function<void(DrawNode&)> draw;
        // Places that must be pure white, and places that must stay untouched.
        Points inside, outside;
    } cases[] = {
        {"polygon",
         [](auto& d) {
             // The long side runs where x + y = 100: 15 + 80 lies inside, 60 + 60 beyond it.
             d.drawPolygon(Points{{10, 10}, {90, 10}, {10, 90}}, white);
         },
         {{15, 80}},
         {{60, 60}}},
        {"polygon, other way round",
         [](auto& d) {
             // The same corners in reverse, because the direction of the outline must not decide
             // whether the area is filled.
             d.drawPolygon(Points{{10, 90}, {90, 10}, {10, 10}}, white);
         },
         {{15, 80}},
         {{60, 60}}},
        {"line of a polygon",
         [](auto& d) {
             // Two corners enclose no area, so nothing may be drawn.
             d.drawPolygon(Points{{10, 10}, {90, 90}}, white);
         },
         {},
         {{50, 50}}},
        {"rectangle",
         [](auto& d) {
             // The corners come in mixed order, right before left; the area is still x from 20 to
             // 80 and y from 20 to 40.
             d.drawRect({80, 20}, {20, 40}, white);
         },
         {{21, 39}, {79, 21}},
         {{50, 42}}},
        {"flat disc",
         [](auto& d) {
             // The last factor flattens the disc to 40 across and 20 up, so 68 is inside and 72
             // outside.
             d.drawDisc({50, 50}, 40, 0, 64, 1, 0.5f, white);
         },
         {{88, 50}, {50, 68}},
         {{50, 72}}},
        {"no disc",
         [=](auto& d) {
             // Zero times infinity is not a number and 40 times infinity is infinite; neither may
             // put anything on the screen.
             d.drawDisc({50, 50}, 0, 0, 64, 1, endless, white);
             d.drawDisc({50, 50}, 40, 0, 64, 1, endless, white);
         },
         {},
         {{50, 50}}},
        {"dot",
         [](auto& d) {
             // (65, 65) would be inside a square of this size but is 21.2 from the centre, so the
             // dot must be round.
             d.drawDot({50, 50}, 20, white);
         },
         {{50, 50}, {68, 50}},
         {{72, 50}, {65, 65}}},
        {"circle",
         [](auto& d) {
             // A width of 6 makes a ring from 27 to 33 around the centre. The flag adds a line
             // from the centre to the start of the circle, which is why (60, 50) is white and (40,
             // 50) is not.
             d.setLineWidth(6);
             d.drawCircle({50, 50}, 30, 0, 64, true, white);
         },
         {{78, 50}, {82, 50}, {50, 82}, {60, 50}},
         {{50, 76}, {50, 84}, {40, 50}}},
        {"segment",
         [](auto& d) {
             // The 10 is a radius, and the ends are round: (22, 50) is 8 beyond the end and
             // inside, (22, 58) is 11.3 away and outside.
             d.drawSegment({30, 50}, {70, 50}, 10, white);
         },
         {{22, 50}, {78, 50}, {50, 58}},
         {{18, 50}, {22, 58}, {50, 62}}},
    };
    for (const auto& c : cases) {
        DrawNode* node = DrawNode::create();
        c.draw(*node);
        stage.scene->removeAllChildren();
        stage.scene->addChild(node);
        stage.step();
        CAPTURE(c.name);
        for (const Point p : c.inside) CHECK_MESSAGE(stage.pixel(p.x, p.y) == byteColor(white), p.x, ", ", p.y);
        for (const Point p : c.outside) CHECK_MESSAGE(stage.pixel(p.x, p.y) == ByteColor(), p.x, ", ", p.y);
    }
}

TEST_CASE("a node's own GL code runs at its place, and leaves no trace") {
    struct Own : Node {
        static Own* create() { return make<Own>(); }
        void draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) override {
            command.init(0, transform, flags);
            // draw() only queues the command; the GL calls belong in the callback. It takes the
            // transform by value, since it may run after draw() has returned.
            command.callback = [&renderer, transform] {
                renderer.usePositionTextureProgram(transform);
                const ByteColor pixel{0, 255, 0, 255};
                const ForwardRefPtr<Texture> green = AssignForwardRef(Texture::make(1, 1, &pixel));
                // Used both as positions and as places in the texture. With a single texel each
                // place gives green, however far it lies outside 0 to 1.
                const float corners[] = {0, 0, 40, 0, 0, 40, 40, 40};
                glBindTexture(GL_TEXTURE_2D, green->handle());
                // A pointer to plain memory works only while no array buffer is bound, so the
                // renderer has to hand over the state that way.
                glVertexAttribPointer(Renderer::positionAttribute, 2, GL_FLOAT, GL_FALSE, 0, corners);
                glVertexAttribPointer(Renderer::texturePlaceAttribute, 2, GL_FLOAT, GL_FALSE, 0, corners);
                glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);

                // From here on the state is spoilt on purpose: a foreign buffer, a stray
                // attribute, no blending, no colour writes, a tiny viewport and no program. The
                // renderer must put right whatever the next box needs.
                unsigned buffer = 0;
                glGenBuffers(1, &buffer);
                glBindBuffer(GL_ARRAY_BUFFER, buffer);
                glEnableVertexAttribArray(5);
                glDisable(GL_BLEND);
                glEnable(GL_CULL_FACE);
                glColorMask(false, false, false, false);
                glViewport(0, 0, 10, 10);
                glUseProgram(0);
            };
            renderer.add(command);
        }
        CustomCommand command;
    };
    Stage stage(withPictures);
    stage.scene->addChild(box({0, 0, 60, 60}, red));
    Own* own = Own::create();
    own->setPosition(10, 10);
    stage.scene->addChild(own);
    // Drawn after the foreign code. Half blue over green at (40, 40) needs blending switched on
    // again, and (80, 80) lies outside the small viewport.
    stage.scene->addChild(box({30, 30, 60, 60}, {0, 0, 1, 0.5f}));
    stage.step();
    CHECK(near(stage.pixel(5, 5), byteColor(red)));
    CHECK(near(stage.pixel(20, 20), byteColor(green)));
    CHECK(near(stage.pixel(40, 40), {0, 128, 127}));
    CHECK(near(stage.pixel(80, 80), {0, 0, 127}));
}

TEST_CASE("a picture file is read once and leaves with its last user") {
    const TemporaryFolder folder;
    const std::string path = folder.path + "late.png";
    const std::vector<ByteColor> pixels(6 * 4, ByteColor{255, 0, 0, 255});
    for (const auto kind : {HeadlessScreen::Kind::None, withPictures}) {
        Stage stage(kind);
        // The second round has to start without the file that the first one saved.
        std::filesystem::remove(path);
        // The name is asked for while the file is missing, and this must not be remembered once
        // the file is there.
        CHECK(Sprite::create(path)->isPictureMissing());
        REQUIRE(Picture::save(path, 6, 4, pixels.data()));  // such as a download
        const int before = Object::liveCount<Texture>();
        {
            // Sprites made in this block are let go at its end, and with them their hold on the
            // texture.
            const ObjectPool pool;
            const Sprite *first = Sprite::create(path), *second = Sprite::create(path);
            CHECK(first->contentSize() == Size{6, 4});
            CHECK(first->texture() == second->texture());
            // The texture is in use, so it must survive; the third sprite still finds the same
            // one.
            Texture::purgeUnused();
            CHECK(Sprite::create(path)->texture() == first->texture());
        }
        Texture::purgeUnused();
        // May be fewer than before, as the texture counted for the missing file can go as well.
        CHECK(Object::liveCount<Texture>() <= before);
    }
}

TEST_CASE("a picture may go while another thread reads it") {
    const TemporaryFolder folder;
    const std::string path = folder.path + "large.png";
    // Large enough that reading takes a while, so the sprite can be gone before it ends.
    REQUIRE(Picture::save(path, 500, 500, std::vector<ByteColor>(500 * 500, {255, 0, 0, 255}).data()));
    Stage stage(withPictures);
    for (int i = 0; i < 20; ++i) {
        {
            const ObjectPool pool;
            Sprite::create(path);
        }
        // Every other round runs a frame between letting go and purging, so the picture leaves at
        // different moments of its reading.
        if (i % 2) stage.step();
        Texture::purgeUnused();
    }
    // After all the rounds that were broken off, an ordinary load must still give the right
    // picture.
    Sprite* sprite = Sprite::create(path);
    stage.scene->addChild(sprite);
    stage.step();
    CHECK(stage.pixel(50, 50) == ByteColor{255, 0, 0, 255});
}

TEST_CASE("a picture is as fine as its drawing needs, and read from smaller files where there are some") {
    const TemporaryFolder folder;
    const std::string path = folder.path + "large.png";
    // Bytes as stored in a file, hiding the colours of the same names above.
    const ByteColor red{255, 0, 0, 255}, green{0, 255, 0, 255};
    REQUIRE(Picture::save(path, 64, 30, std::vector<ByteColor>(64 * 30, red).data()));
    Stage stage(withPictures);
    // Halved twice, 64 to 32 to 16 and 30 to 15 to 7, as 16 is just fine enough. size() stays that
    // of the file, so the layout doesn't depend on the fineness.
    Texture* small = Texture::load(path, 16);
    CHECK(small->texelWidth == 16);
    CHECK(small->texelHeight == 7);
    CHECK(small->size() == Size{64, 30});
    // Half the width would be 32, less than the 40 needed, so the full picture is read.
    CHECK(Texture::load(path, 40)->texelWidth == 64);
    CHECK(Texture::load(path, 16) == Texture::load(path));  // one that is there serves as well

    // Otherwise the full texture that is already loaded would serve the next call, and the smaller
    // file would not be looked at.
    Texture::purgeUnused();
    REQUIRE(Files::createFolder(folder.path + "Small/"));
    // Green tells which file was read. Its 32 by 15 are halved once, while the size reported is
    // still that of the large picture.
    REQUIRE(Picture::save(folder.path + "Small/large.png", 32, 15, std::vector<ByteColor>(32 * 15, green).data()));
    small = Texture::load(path, 16);
    CHECK(small->texelWidth == 16);
    CHECK(small->size() == Size{64, 30});
    CHECK(small->pixels()[0] == green);
}

TEST_CASE("a sprite shows a part of its texture at any size") {
    Stage stage(withPictures);
    // Keeps the texture alive after the pool has let go of the RenderTexture that it came from.
    ForwardRefPtr<Texture> texture;
    {
        const ObjectPool pool;
        RenderTexture* picture = RenderTexture::create(40, 40);
        picture->drawNow(box({0, 0, 20, 20}, red));  // the first stored rows
        picture->drawNow(box({20, 0, 20, 20}, green));
        texture = picture->texture();
    }
    // The part covers x from 10 to 30 across the border at 20, so its left half is red and its
    // right half green.
    Sprite* sprite = Sprite::create(texture, {10, 0, 20, 10});
    CHECK(sprite->contentSize() == Size{20, 10});
    // Stretches the 20 by 10 part to cover 10 to 90 on both axes; 15 and 85 lie near its ends.
    sprite->setContentSize({80, 80});
    sprite->setPosition(50, 50);
    stage.scene->addChild(sprite);
    stage.step();
    CHECK(stage.pixel(15, 50) == byteColor(red));
    CHECK(stage.pixel(85, 50) == byteColor(green));
    sprite->setFlippedX(true);
    stage.step();
    CHECK(stage.pixel(15, 50) == byteColor(green));
    // Setting a texture gives up the part and the stretched size, even if it is the same texture.
    sprite->setTexture(texture);
    CHECK(sprite->contentSize() == Size{40, 40});
}

TEST_CASE("a missing picture is a visible square, logged once") {
    for (const auto kind : {HeadlessScreen::Kind::None, withPictures}) {
        Stage stage(kind);
        LogRecorder log;
        // Both ask for the same name, so the second must not log it again.
        const Sprite *first = Sprite::create("no such.png"), *second = Sprite::create("no such.png");
        CHECK(first->width() > 0);
        CHECK(second->isPictureMissing());
        CHECK(log.lines.size() == 1);
        Texture::purgeUnused();
    }
}

TEST_CASE("a label knows its size at once, the same with and without pictures") {
    const std::string text = "one two three four";
    Size one[2], wrapped[2];
    for (const int i : {0, 1}) {
        Stage stage(i ? withPictures : HeadlessScreen::Kind::None);
        Label* label = Label::create(text, "no such family", 20);
        one[i] = label->contentSize();
        // A width with a height of 0 wraps the text and lets the height follow. At half the width
        // it needs two lines or more.
        const Label* box = Label::create(text, "no such family", 20, {one[i].width / 2, 0});
        wrapped[i] = box->contentSize();
        CHECK(box->width() == doctest::Approx(one[i].width / 2));
        CHECK(box->height() >= 2 * one[i].height);
        label->setText(text + text);
        CHECK(label->width() > 1.9f * one[i].width);
        // An empty label keeps the height of one line, so a layout doesn't jump when text arrives.
        CHECK(Label::create("", "no such family", 20)->height() == one[i].height);
    }
    // The space at the end goes beyond the exact width of the text but must not open a second
    // line.
    CHECK(Label::create(text + " ", "no such family", 20, {one[0].width, 0})->lineCount() == 1);
    CHECK(one[0] == one[1]);
    CHECK(wrapped[0] == wrapped[1]);
}

TEST_CASE("a label's text stands where its alignment says") {
    Stage stage(withPictures);
    const struct {
        HorizontalAlign horizontal;
        VerticalAlign vertical;
        Point middle;  // of the ink
    } cases[] = {
        {HorizontalAlign::Left, VerticalAlign::Top, {10, 90}},
        {HorizontalAlign::Center, VerticalAlign::Center, {50, 50}},
        {HorizontalAlign::Right, VerticalAlign::Bottom, {90, 10}},
    };
    for (const auto& c : cases) {
        // The label's area fills the whole screen, so the alignment alone decides where the letter
        // stands.
        Label* label = Label::create("H", "no such family", 20, {100, 100}, c.horizontal, c.vertical);
        label->setPosition(50, 50);
        label->setTextColor({255, 0, 0, 255});
        label->setOutline({0, 255, 0, 255}, 2);
        stage.scene->removeAllChildren();
        stage.scene->addChild(label);
        stage.step();
        int width = 0, height = 0, count = 0;
        Point sum;
        const std::vector<ByteColor> pixels = Renderer::instance().pixels(width, height);
        for (int i = 0; i < width * height; ++i) {
            // Picks the red letter and leaves out its green outline.
            if (pixels[i].r < 128) continue;
            // The rows come from the top while y counts upwards, so row 0 becomes height - 1.
            sum += {static_cast<float>(i % width), static_cast<float>(height - 1 - i / width)};
            ++count;
        }
        CAPTURE(static_cast<int>(c.horizontal));
        CHECK(count > 20);
        CHECK((sum / static_cast<float>(count)).distance(c.middle) < 6);
        // The outline must be there too, with more than half as many pixels as the letter.
        CHECK(std::count_if(pixels.begin(), pixels.end(), [](ByteColor p) { return p.g > 128; }) > count / 2);
    }
}

TEST_CASE("a sprite plays the frames of a sheet, and a burst ends by itself") {
    const TemporaryFolder folder;
    const std::vector<ByteColor> pixels(6 * 2);
    REQUIRE(Picture::save(folder.path + "sheet.png", 6, 2, pixels.data()));
    // Each frame is x, y, width and height, so the two can be told apart by their widths, 2 and 4.
    REQUIRE(Files::write(folder.path + "sheet.plist", R"({"small": [0, 0, 2, 2], "wide": [2, 0, 4, 2]})"));
    REQUIRE(Files::write(folder.path + "burst.plist", R"({"count": 5, "duration": 0.1, "life": 0.3, "speed": 9})"));

    Stage stage;
    SpriteFrames::load(folder.path + "sheet.plist", folder.path + "sheet.png");
    Sprite* sprite = Sprite::createFromFrame("small");
    stage.scene->addChild(sprite);
    sprite->run(Actions::repeatForever(Actions::frames({"wide", "small"}, 0.1f)));
    // A frame lasts 0.1 s or 6 steps. Looking after 3, 9, 15 and 21 steps stays clear of the
    // changes, where rounding could decide.
    stage.step(3);  // to the middle of the first frame
    std::string seen;
    for (int i = 0; i < 4; ++i) {
        seen += sprite->width() == 4 ? 'w' : 's';
        stage.step(6);
    }
    CHECK(seen == "wsws");

    // Emits for 0.1 s and its particles live 0.3 s, so it is still there after 10 steps and has
    // removed itself after 30, leaving the sprite.
    stage.scene->addChild(ParticleEffect::create(folder.path + "burst.plist"));
    stage.step(10);
    CHECK(stage.scene->children().size() == 2);
    stage.step(20);
    CHECK(stage.scene->children().size() == 1);
    // The frames are kept by name outside the stage and would reach later tests.
    SpriteFrames::clear();
}
