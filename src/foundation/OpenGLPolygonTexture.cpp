/*
 * Shows a picture as a sprite inside a node: it is painted once and then only moved. Creating sets
 * up a polygon, which holds the sprite's offset, scale and rotation, and a textureImage, either
 * its own or one shared through a cell. draw needs both, and the parent too; it makes the node
 * when there is none, then passes position and rotation on to it. stopDrawing drops the node but
 * keeps the sprite for the next draw.
 */
#include "foundation/OpenGLPolygonTexture.h"

#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/Polygon.h"
#include "foundation/UCGContext.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float gap = 2;  // between pictures that share one

}  // namespace

OpenGLPolygonTexture::OpenGLPolygonTexture() = default;

OpenGLPolygonTexture::~OpenGLPolygonTexture() {
    stopDrawing();
}

void OpenGLPolygonTexture::createPolygonAndTextureWithSize(Size pictureSize, bool flip, const Paint& paint) {
    createPolygonAndTextureWithSize(pictureSize, {}, flip, paint);
}

void OpenGLPolygonTexture::createPolygon(Size pictureSize, Point offset) {
    size = pictureSize;
    polygon = Shapes::Polygon::create();
    polygon->setAsBoxOfSize(size);
    polygon->position = offset;
}

void OpenGLPolygonTexture::createPolygonAndTextureWithSize(Size pictureSize, Point offset, bool flip,
                                                           const Paint& paint) {
    createPolygon(pictureSize, offset);
    textureImage = OpenGL2TextureImage::create();
    textureImage->width = static_cast<int>(size.width);
    textureImage->height = static_cast<int>(size.height);
    const auto context = textureImage->getContextToDrawTexture();
    if (flip) textureImage->flipContextVertically();
    if (paint) paint(context);
    textureImage->createTexture();
    textureImage->clearContext();  // with all that was drawn
}

// In rows that make about a square.
void OpenGLPolygonTexture::createTogether(const std::vector<Drawing>& drawings) {
    // The square root of the summed areas, gaps included, is the row width. Four drawings of 30 by
    // 30 give 4 * 32 * 32 = 4096, so 64: two fit in a row (32 + 30 = 62), and the third starts the
    // next at y = 32.
    float area = 0;
    for (const Drawing& drawing : drawings) area += (drawing.size.width + gap) * (drawing.size.height + gap);
    const float rowWidth = std::sqrt(area);

    Point place;
    Size all;
    for (const Drawing& drawing : drawings) {
        // Whole points and at least 1, since draw takes a cell of width 0 to mean the whole
        // picture.
        const Size whole{std::max(1.f, std::floor(drawing.size.width)), std::max(1.f, std::floor(drawing.size.height))};
        // The first drawing of a row stays even if it is wider than the row; a new row wouldn't
        // help it.
        if (place.x > 0 && place.x + whole.width > rowWidth) place = {0, all.height + gap};
        drawing.texture->createPolygon(drawing.size, {});
        drawing.texture->cell = {place, whole};
        all = {std::max(all.width, place.x + whole.width), std::max(all.height, place.y + whole.height)};
        place.x += whole.width + gap;
    }

    OpenGL2TextureImage* image = OpenGL2TextureImage::create();
    image->width = static_cast<int>(all.width);
    image->height = static_cast<int>(all.height);
    const auto context = image->getContextToDrawTexture();
    for (const Drawing& drawing : drawings) {
        const Rect& cell = drawing.texture->cell;
        // The part's origin is the cell's corner, so paint can draw as if it had the picture to
        // itself.
        const ForwardRefPtr<Utils::UCGContext> part = Utils::UCGContext::createWithParent(context);
        part->setSize(cell.size());
        part->setPosition(cell.x, cell.y);
        drawing.paint(part);
        drawing.texture->textureImage = image;
    }
    image->createTexture();
    image->clearContext();
}

void OpenGLPolygonTexture::setPosition(Point newPosition, float newRotation) {
    position = newPosition;
    rotation = newRotation;
}

void OpenGLPolygonTexture::setVisible(bool visible) {
    if (node) node->setVisible(visible);
}

void OpenGLPolygonTexture::draw() {
    if (!node) {
        node = Node::create();
        parent->addChild(node, zOrder);
        Texture* picture = textureImage->texture();
        if (!sprite) sprite = cell.width > 0 ? Sprite::create(picture, cell) : Sprite::create(picture);
        node->addChild(sprite);
    }
    node->setPosition(position);
    node->setRotation(rotation * Utils::degreesPerRadian);
    sprite->setPosition(polygon->position);
    sprite->setScale(polygon->scaleX, -polygon->scaleY);  // the texture's rows stand bottom-up
    sprite->setRotation(polygon->rotation * -Utils::degreesPerRadian);
}

void OpenGLPolygonTexture::stopDrawing() {
    if (!node) return;
    sprite->removeFromParent();  // free for the next node
    node->removeFromParent();
    node.reset();
}

OpenGLPolygonTexture* OpenGLPolygonTexture::copy() const {
    // The twin starts without node and sprite and makes them at its first draw. It has its own
    // polygon, so moving that leaves this one in place.
    OpenGLPolygonTexture* twin = create();
    twin->textureImage = textureImage;
    twin->cell = cell;
    twin->parent = parent;
    twin->size = size;
    twin->position = position;
    twin->rotation = rotation;
    twin->polygon = Shapes::Polygon::create();
    twin->polygon->copyBufferFromShape(polygon);
    twin->polygon->color = polygon->color;
    twin->polygon->position = polygon->position;
    return twin;
}
