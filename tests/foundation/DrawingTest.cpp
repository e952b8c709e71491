/*
 * Draws through the UCGContext functions and the textures built on them, then looks at the result
 * in one of two ways. Outline tests use a Sheet, which keeps the triangles so that their corners
 * can be measured without a screen. Picture tests open a HeadlessScreen, render a node into a 20 x
 * 20 texture with drawn() and compare single pixels. There the screen is declared before the pool,
 * so the pool is emptied while the screen still exists.
 */
#include "engine/HeadlessScreen.h"
#include "engine/RenderTexture.h"
#include "foundation/IconSprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/UCGContext.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <cmath>
#include <numbers>

using namespace Utils;

namespace {

constexpr Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1}, white{1, 1, 1, 1};

// A context on a node of 40 x 40 that keeps its triangles without a screen.
struct Sheet {
    // The switch is static and so outlives the sheet. The destructor turns it off again, or later
    // tests would keep geometry too.
    Sheet() { DrawNode::keepGeometry(true); }
    ~Sheet() { DrawNode::keepGeometry(false); }

    Rect drawn() const {
        const auto& corners = context->triangles();
        // This has to stop the test, not just report, because minmax of an empty range is
        // undefined.
        REQUIRE_FALSE(corners.empty());
        const auto [left, right] = std::ranges::minmax(corners, {}, &Vertex::x);
        const auto [bottom, top] = std::ranges::minmax(corners, {}, &Vertex::y);
        return {left.x, bottom.y, right.x - left.x, top.y - bottom.y};
    }

    // Members are built in this order and destroyed in reverse, so the pool is there before
    // create() is called and goes after the node.
    ObjectPool pool;
    ForwardRefPtr<Node> node = Node::create();
    UCGContext* context = [this] {
        node->setContentSize({40, 40});
        return UCGContext::createWithParent(node);
    }();
};

bool near(const Rect& a, const Rect& b) {
    return a.origin().distance(b.origin()) < 1e-3f && std::abs(a.width - b.width) < 1e-3f &&
           std::abs(a.height - b.height) < 1e-3f;
}

void fill(UCGContext* context, Rect rect, Color color) {
    UCGContextSetFillColorWithColor(context, color);
    UCGContextFillRect(context, rect);
}

// A single texel stretched to the wanted size gives an even colour, so a test can sample it
// anywhere inside.
Sprite* plainSprite(Color color, Size size) {
    const ByteColor texel = byteColor(color);
    Sprite* sprite = Sprite::create(AssignForwardRef(Texture::make(1, 1, &texel)));
    sprite->setContentSize(size);
    return sprite;
}

// The colour at a point of a drawing, counted from its bottom-left corner.
ByteColor pixel(Texture* texture, Point point) {
    const auto pixels = texture->pixels();
    const Size size = texture->size();
    // The root turns a ratio of areas into one of lengths: 40 x 40 texels for 20 x 20 points is
    // 1600 / 400 = 4, so 2 texels a point. This holds as long as both axes have the same scale.
    const float texels = std::sqrt(pixels.size() / (size.width * size.height));  // for each point
    const int row = static_cast<int>(point.y * texels), width = static_cast<int>(size.width * texels);
    return pixels[row * width + static_cast<int>(point.x * texels)];
}

ForwardRefPtr<Texture> drawn(Node* node) {
    RenderTexture* picture = RenderTexture::create(20, 20);
    picture->drawNow(node);
    return picture->texture();
}

}  // namespace

TEST_CASE("a stroke reaches half its width past each end and doesn't close") {
    Sheet sheet;
    UCGContext* context = sheet.context;
    UCGContextMoveToPoint(context, 10, 10);
    UCGContextStrokePath(context);
    CHECK(context->triangles().empty());

    UCGContextSetLineWidth(context, 4);
    UCGContextAddLineToPoint(context, 30, 10);
    UCGContextStrokePath(context);
    // Half of the width 4 is added on all sides: x runs from 10 - 2 to 30 + 2 and y from 10 - 2 to
    // 10 + 2.
    CHECK(near(sheet.drawn(), {8, 8, 24, 4}));
    UCGContextAddLineToPoint(context, 30, 30);
    // clear() drops the triangles but not the path, and stroking doesn't use the path up either.
    // All three points are still there, which makes two segments; a closed path would give three
    // quads.
    context->clear();
    UCGContextStrokePath(context);
    CHECK(context->triangles().size() == 2 * 6);  // two quads
}

TEST_CASE("alpha fades fills, not strokes") {
    Sheet sheet;
    UCGContextSetAlpha(sheet.context, 0.5f);
    UCGContextSetStrokeColorWithColor(sheet.context, white);
    UCGContextSetLineWidth(sheet.context, 1);
    fill(sheet.context, {0, 0, 9, 9}, white);
    UCGContextStrokeRect(sheet.context, {0, 0, 9, 9});
    // The fill was drawn first, so its corners are at the front of the list and the stroke's at
    // the back. Half of 255 is 127.5, cut down to 127.
    CHECK(sheet.context->triangles().front().color.a == 127);
    CHECK(sheet.context->triangles().back().color.a == 255);
}

TEST_CASE("ring sectors, ellipses and rounded rectangles keep to their outlines") {
    Sheet sheet;
    UCGContext* context = sheet.context;
    // The end angle is smaller than the start angle, so the sector runs from 5.5 up through a full
    // turn to 0.5. Its rightmost point is then 20 + 10 at angle 0, and its leftmost is on the
    // inner radius at 5.5, about 23.5. Going the other way round would reach x = 10.
    DrawThickCircle(context, {20, 20}, 5, 10, 5.5f, 0.5f);  // through angle 0
    const Rect sector = sheet.drawn();
    CHECK(sector.maxX() == doctest::Approx(30).epsilon(0.001));
    CHECK(sector.minX() == doctest::Approx(20 + 5 * std::cos(5.5)));

    context->clear();
    UCGContextFillEllipseInRect(context, {4, 6, 20, 10});
    CHECK(near(sheet.drawn(), {4, 6, 20, 10}));

    UCGContextAddEllipseInRect(context, {4, 6, 20, 10});
    // 64 segments need 65 points, since the first point is repeated to close the ellipse.
    CHECK(context->path.size() == 65);
    CHECK(context->path.front().distance(context->path.back()) < 1e-3f);

    UCGContextCreateSquirclePath(context, {0, 0, 40, 30}, 8);
    CHECK(context->path.size() == 21);
    for (const Point point : context->path) {
        // Clamping finds the centre that a point's distance is measured from. For a corner it is
        // the centre of the arc, and for a point on a straight side such as (20, 0) it is (20, 8),
        // also 8 away, so one check serves both.
        const Point nearestCenter{std::clamp(point.x, 8.f, 32.f), std::clamp(point.y, 8.f, 22.f)};
        CHECK(point.distance(nearestCenter) == doctest::Approx(8));
    }
}

TEST_CASE("there is one save slot") {
    Sheet sheet;
    UCGContext* context = sheet.context;
    UCGContextSetLineWidth(context, 3);
    for (const Color color : {red, green}) {
        UCGContextSetFillColorWithColor(context, color);
        // The second save overwrites the first, so red is lost.
        UCGContextSaveGState(context);
    }
    UCGContextSetFillColorWithColor(context, blue);
    UCGContextSetLineWidth(context, 5);
    for (int i = 0; i < 2; ++i) {
        // Restoring doesn't empty the slot, so a second restore gives green again. The line width
        // isn't part of the saved state and stays at 5 throughout.
        UCGContextRestoreGState(context);
        CHECK(context->state.fillColour == green);
        CHECK(context->lineWidth == 5);
    }
}

TEST_CASE("images turn and mirror in place, and aren't moved") {
    Sheet sheet;
    UCGContext* context = sheet.context;
    Sprite* sprite = Sprite::create();
    UCGContextSaveGState(context);
    UCGContextTranslateCTM(context, 100, 100);
    UCGContextScaleCTM(context, -1, 1);
    UCGContextRotateCTM(context, std::numbers::pi_v<float> / 2);
    UCGContextDrawImageScaled(context, {2, 4, 10, 6}, sprite);
    // The translation by 100 is ignored. The centre is 2 + 10 / 2 = 7 across and 40 - 4 - 6 / 2 =
    // 33 up.
    CHECK(sprite->position() == Point{7, 33});  // the rectangle counts down from the top
    CHECK(sprite->contentSize() == Size{10, 6});
    CHECK(sprite->scaleX() == -1);
    // The context takes radians, the sprite holds degrees.
    CHECK(sprite->rotation() == doctest::Approx(90));
}

TEST_CASE("a picture is upside down as a plain sprite and upright as a polygon texture") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    const auto paint = [](UCGContext* context) {
        fill(context, {0, 0, 20, 10}, red);
        fill(context, {0, 10, 20, 10}, green);
    };

    OpenGL2TextureImage* image = OpenGL2TextureImage::create();
    image->width = image->height = 20;
    const auto context = image->getContextToDrawTexture();
    CHECK(context == image->getContextToDrawTexture());
    paint(context);
    image->createTexture();
    fill(context, {0, 0, 20, 20}, blue);  // too late
    // The picture exists already, so this call must leave it as it is, without the blue.
    image->createTexture();
    CHECK(pixel(image->texture(), {10, 5}) == byteColor(red));
    CHECK(pixel(image->texture(), {10, 15}) == byteColor(green));

    Sprite* plain = Sprite::create(image->texture());
    plain->setPosition(10, 10);
    CHECK(pixel(drawn(plain), {10, 5}) == byteColor(green));

    Node* field = Node::create();
    ForwardRefPtr<OpenGLPolygonTexture> source = OpenGLPolygonTexture::create();
    source->parent = field;
    // The texture drops the fraction of a point, while the polygon keeps its full width of 20.9.
    source->createPolygonAndTextureWithSize({20.9f, 20.2f}, false, paint);
    CHECK(source->textureImage->texture()->size() == Size{20, 20});
    CHECK(source->polygon->containingBox().width == doctest::Approx(20.9));
    source->setPosition({10, 10}, 0);
    // The copy is made after setPosition() and isn't placed again, so it has to bring the position
    // along.
    const ForwardRefPtr<OpenGLPolygonTexture> copy = source->copy();
    for (OpenGLPolygonTexture* texture : {source.get(), copy.get()}) {
        // The second round shows that a texture can be drawn again after stopDrawing() took its
        // sprite out of the field.
        for (int i = 0; i < 2; ++i) {
            texture->draw();
            CHECK(pixel(drawn(field), {10, 5}) == byteColor(red));
            texture->stopDrawing();
            CHECK(field->children().empty());
        }
    }

    // The picture turns clockwise, its polygon the other way.
    constexpr float quarter = std::numbers::pi_v<float> / 2;
    // lowerHalf is where the middle of the red half ends up. A quarter turn clockwise takes it
    // from the bottom to the left, one the other way to the right, and both together cancel out.
    const struct {
        float picture, polygon;
        Point lowerHalf;
    } turns[] = {{quarter, 0, {5, 10}}, {0, quarter, {15, 10}}, {quarter, quarter, {10, 5}}};
    for (const auto& c : turns) {
        copy->setPosition({10, 10}, c.picture);
        copy->polygon->rotation = c.polygon;
        // Nothing stops the drawing between turns, so draw() must also apply new angles to a
        // texture that is already shown.
        copy->draw();
        CHECK(pixel(drawn(field), c.lowerHalf) == byteColor(red));
    }
}

TEST_CASE("of pictures that share one, each shows its own, and so do copies") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    Node* field = Node::create();
    const Color colors[] = {red, green};
    std::vector<OpenGLPolygonTexture::Drawing> drawings;
    // The painter runs after this loop, so it must refer to the element of colors itself. With a
    // loop variable held by value, the captured reference would dangle by then.
    for (const Color& color : colors) {
        drawings.push_back({OpenGLPolygonTexture::create(), {20, 20}, [&color](UCGContext* context) {
                                fill(context, {0, 0, 20, 20}, color);
                            }});
        drawings.back().texture->parent = field;
        drawings.back().texture->setPosition({10, 10}, 0);
    }
    OpenGLPolygonTexture::createTogether(drawings);
    for (std::size_t i = 0; i < drawings.size(); ++i) {
        const ForwardRefPtr<OpenGLPolygonTexture> texture = drawings[i].texture, copy = texture->copy();
        for (OpenGLPolygonTexture* each : {texture.get(), copy.get()}) {
            each->draw();
            // Both textures fill their whole size, so a wrong part of the shared picture would
            // show the other one's colour.
            CHECK(pixel(drawn(field), {10, 10}) == byteColor(colors[i]));
            each->stopDrawing();
        }
    }
}

TEST_CASE("images lie above later fills, the clipped part above both") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    Node* node = Node::create();
    node->setContentSize({20, 20});
    UCGContext* context = UCGContext::createWithParent(node);

    Sprite* image = plainSprite(blue, {20, 10});
    UCGContextDrawImage(context, {0, 0, 20, 10}, image);  // the upper half
    fill(context, {0, 0, 20, 20}, red);
    // The two strips don't overlap, and green appears in both, so clips add up here instead of
    // being intersected.
    for (const Rect part : {Rect{0, 0, 5, 20}, Rect{15, 0, 5, 20}}) {
        UCGContextAddRect(context, part);
        UCGContextClip(context);
    }
    fill(context, {0, 0, 20, 20}, green);

    const auto picture = drawn(node);
    const struct {
        Point place;
        Color color;
    } cases[] = {{{2, 15}, green}, {{2, 5}, green}, {{18, 5}, green}, {{10, 15}, blue}, {{10, 5}, red}};
    // At (10, 15) blue wins although red was filled after it, and at (2, 15) green covers both.
    for (const auto& c : cases) {
        CAPTURE(c.place.x);
        CAPTURE(c.place.y);
        CHECK(pixel(picture, c.place) == byteColor(c.color));
    }
}

TEST_CASE("every icon has its picture, and a tint can be baked in") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    for (int type = IconSprite::IconViewTypeGrid; type <= IconSprite::IconViewTypeInfo; ++type) {
        CAPTURE(type);
        CHECK_FALSE(IconSprite::iconWithType(static_cast<IconSprite::IconViewType>(type))->isPictureMissing());
    }
    for (const int type : {-1, 18}) {
        // A type without a picture still gives a sprite, just one with no texture.
        CHECK(IconSprite::iconWithType(static_cast<IconSprite::IconViewType>(type))->texture() == nullptr);
    }

    Sprite* sprite = plainSprite(white, {40.7f, 20.2f});
    sprite->setPosition(100, 200);
    sprite->setAnchor(0, 0);
    IconSprite::updateSpriteColor({1, 0.5f, 0, 0.2f}, sprite);
    Sprite* baked = IconSprite::rasterizeSprite(sprite);
    CHECK(baked->contentSize() == Size{40, 20});
    CHECK(baked->position() == Point{100, 200});
    CHECK(baked->anchor() == Point{0, 0});
    // The tint is in the pixels now. Left on the sprite as well, it would be applied twice.
    CHECK(baked->tint() == Tint{});
    // The tint's alpha of 0.2 plays no part, so the result stays opaque.
    CHECK(pixel(baked->texture(), {20, 10}) == ByteColor{255, 127, 0, 255});
}
