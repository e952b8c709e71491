#include "engine/ClippingNode.h"
#include "engine/DrawNode.h"
#include "engine/Label.h"
#include "engine/Log.h"
#include "engine/RenderTexture.h"
#include "tests/engine/Screen.h"

#include <doctest/doctest.h>

using namespace engine;

namespace {

constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1}, white{1, 1, 1, 1}, nothing{0, 0, 0, 0};

DrawNode* box(Rect place, Color color) {
    DrawNode* node = DrawNode::create();
    node->drawRect(place.origin(), {place.maxX(), place.maxY()}, color);
    return node;
}

bool near(ByteColor a, ByteColor b) {
    return std::abs(a.r - b.r) <= 1 && std::abs(a.g - b.g) <= 1 && std::abs(a.b - b.b) <= 1;
}

}  // namespace

TEST_CASE("a texture's rows are stored from the bottom") {
    Stage stage(withPictures);
    RenderTexture* picture = RenderTexture::create(40, 40);
    picture->drawNow(box({0, 0, 40, 20}, red));
    picture->drawNow(box({0, 20, 40, 20}, green));

    Sprite* plain = Sprite::create(picture->texture());
    Sprite* flipped = Sprite::create(picture->texture());
    flipped->setFlippedY(true);
    Sprite* mirrored = Sprite::create(picture->texture());
    mirrored->setScaleY(-1);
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
        CHECK(stage.pixel(50, 65) == byteColor(c.top));
        CHECK(stage.pixel(50, 35) == byteColor(c.top == red ? green : red));
    }
}

TEST_CASE("clips show the union of their shapes and intersect with outer clips") {
    Stage stage(withPictures);
    const auto clip = [](std::initializer_list<Rect> shapes, Color color) {
        DrawNode* stencil = DrawNode::create();
        for (const Rect& shape : shapes) stencil->drawRect(shape.origin(), {shape.maxX(), shape.maxY()}, color);
        ClippingNode* node = ClippingNode::create(stencil);
        node->addChild(box({0, 0, 100, 100}, white));
        return node;
    };
    const Rect left{0, 0, 40, 100}, middle{30, 0, 30, 100};

    ClippingNode* inverted = clip({left}, nothing);
    inverted->setInverted(true);
    ClippingNode* outer = ClippingNode::create(box(left, nothing));
    outer->addChild(clip({middle}, red));
    outer->addChild(clip({{10, 0, 5, 100}}, red));  // a second clip beside the first starts afresh
    const struct {
        const char* name;
        Node* node;
        bool at10, at35, at50, at80;
    } cases[] = {
        {"union", clip({left, middle}, red), true, true, true, false},
        {"invisible colour", clip({left}, nothing), true, true, false, false},
        {"empty", clip({}, red), false, false, false, false},
        {"inverted", inverted, false, false, true, true},
        {"nested", outer, true, true, false, false},
    };
    RenderTexture* texture = RenderTexture::create(100, 100);
    texture->setPosition(50, 50);
    for (const auto& c : cases) {
        for (const bool inTexture : {false, true}) {
            stage.scene->removeAllChildren();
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
    const auto inside = [&](bool cascade) {
        Node* parent = Node::create();
        parent->setOpacity(128);
        parent->setCascadeOpacity(cascade);
        parent->addChild(sprite(255));
        return parent;
    };
    RenderTexture* faint = RenderTexture::create(40, 40);
    faint->drawNow(box({0, 0, 40, 40}, {1, 1, 1, 0.3f}));
    faint->setPosition(50, 50);
    const struct {
        const char* name;
        Node* node;
        std::uint8_t grey;
    } cases[] = {
        {"white at 0.3", box({0, 0, 100, 100}, {1, 1, 1, 0.3f}), 76},
        {"white at 0.3 from a texture", faint, 76},
        {"half opaque sprite", sprite(128), 128},
        {"half opaque parent", inside(false), 255},
        {"half opaque parent that cascades", inside(true), 128},
        {"invisible", box({0, 0, 100, 100}, nothing), 0},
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
    parent->addChild(box({60, 0, 40, 100}, white), 5);
    parent->addChild(box({40, 0, 40, 100}, red), 0);
    parent->addChild(box({40, 0, 10, 100}, blue), 0);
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
    const int before = Renderer::instance().geometryRebuilds;
    stage.step(3);
    CHECK(Renderer::instance().geometryRebuilds == before);
    stage.scene->children()[0]->setPosition(5, 5);
    stage.step();
    CHECK(Renderer::instance().geometryRebuilds == before + 1);
}

TEST_CASE("a missing picture is a visible square, logged once") {
    for (const auto kind : {HeadlessScreen::Kind::None, withPictures}) {
        Stage stage(kind);
        LogRecorder log;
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
        const Label* box = Label::create(text, "no such family", 20, {one[i].width / 2, 0});
        wrapped[i] = box->contentSize();
        CHECK(box->width() == doctest::Approx(one[i].width / 2));
        CHECK(box->height() >= 2 * one[i].height);
        label->setText(text + text);
        CHECK(label->width() > 1.9f * one[i].width);
        CHECK(Label::create("", "no such family", 20)->height() == one[i].height);
    }
    CHECK(one[0] == one[1]);
    CHECK(wrapped[0] == wrapped[1]);
}
