/*
 * Paints pictures in memory and shows them as sprites. paint() gives a painter a context and turns
 * the result into a texture, coin(), bullet() and ground() are painters built on it, and show()
 * puts a picture on a layer. clip() and strokeClip() work as a pair through the context's path.
 */
#include "minigames/MiniGamePictures.h"

#include "engine/Sprite.h"
#include "foundation/DeviceInfo.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"
#include "play/Numbers.h"
#include "themes/SolidBodyTheme.h"
#include "themes/ThemeManager.h"

ForwardRefPtr<OpenGL2TextureImage> MiniGamePictures::paint(Size size,
                                                           const std::function<void(Utils::UCGContext*)>& painter) {
    const ForwardRefPtr<OpenGL2TextureImage> picture = OpenGL2TextureImage::create();
    // Fractions are cut off: a side of 45.7 gives 45.
    picture->width = static_cast<int>(size.width);
    picture->height = static_cast<int>(size.height);
    painter(picture->getContextToDrawTexture());
    picture->createTexture();
    // Only now, as the texture is made from what the context holds.
    picture->clearContext();
    return picture;
}

ForwardRefPtr<OpenGL2TextureImage> MiniGamePictures::coin(float side) {
    return paint({side, side}, [](Utils::UCGContext* context) {
        UCGContextDrawImageScaled(context, {{}, context->contentSize()}, Sprite::create("Misc/coin.png"));
    });
}

ForwardRefPtr<OpenGL2TextureImage> MiniGamePictures::bullet(Size size) {
    return paint(size, [size](Utils::UCGContext* context) {
        ThemeManager::drawBulletInContext(context, size.height, {{}, context->contentSize()}, {0, 0, 0, 1},
                                          {1, 1, 1, 1});
    });
}

void MiniGamePictures::clip(Utils::UCGContext* context, const std::vector<Point>& outline) {
    context->path = outline;
    UCGContextAddPathToClip(context);
    // Closes the outline for strokeClip, which would otherwise leave out the last side. The
    // outline must not be empty.
    context->path.push_back(outline.front());
}

void MiniGamePictures::strokeClip(Utils::UCGContext* context, Color color, float width) {
    UCGContextSetStrokeColorWithColor(context, color);
    UCGContextSetLineWidth(context, width);
    UCGContextStrokePathRounded(context);
}

float MiniGamePictures::fieldScale() {
    const Size screen = DeviceInfo::getInstance().visibleSize;
    // The smaller ratio, so that the whole field fits the screen in both directions.
    return std::min(screen.width / Numbers::field.width, screen.height / Numbers::field.height);
}

float MiniGamePictures::brickWidth() {
    return 32 * fieldScale();
}

// The body is a brick longer than its picture on either side.
ForwardRefPtr<OpenGL2TextureImage> MiniGamePictures::ground(Size size, const SolidBodyTheme& style) {
    return paint(size, [&](Utils::UCGContext* context) {
        const float scale = fieldScale();
        const ForwardRefPtr<VertexArray> outline = VertexArray::create();
        // Measured from the picture's middle. The extra brick puts the borders at left and right
        // outside the picture, so tiles can meet without them.
        const Point corner{size.width / 2 + brickWidth(), size.height / 2};
        for (const Point place : {-corner, Point{corner.x, -corner.y}, corner, Point{-corner.x, corner.y}})
            outline->addVertex(place / scale);
        style.drawEnvelop(outline, context, {}, {size.width / 2, size.height / 2}, scale, {{}, size});
    });
}

Sprite* MiniGamePictures::show(const OpenGL2TextureImage* picture, Node* layer, Point position, int z) {
    Sprite* sprite = Sprite::create(picture->texture());
    // Painted textures would stand upside down in a sprite without this.
    sprite->setFlippedY(true);
    sprite->setPosition(position);
    // The layer holds the sprite from here on; the caller gets a plain pointer.
    layer->addChild(sprite, z);
    return sprite;
}
