#include "foundation/OpenGLPolygonTexture.h"

#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/Polygon.h"
#include "foundation/UCGContext.h"

OpenGLPolygonTexture::OpenGLPolygonTexture() = default;

OpenGLPolygonTexture::~OpenGLPolygonTexture() {
    stopDrawing();
}

void OpenGLPolygonTexture::createPolygonAndTextureWithSize(Size pictureSize, bool flip, const Paint& paint) {
    createPolygonAndTextureWithSize(pictureSize, {}, flip, paint);
}

void OpenGLPolygonTexture::createPolygonAndTextureWithSize(Size pictureSize, Point offset, bool flip,
                                                           const Paint& paint) {
    size = pictureSize;
    polygon = Shapes::Polygon::create();
    polygon->setAsBoxOfSize(size);
    polygon->position = offset;
    textureImage = OpenGL2TextureImage::create();
    textureImage->width = static_cast<int>(size.width);
    textureImage->height = static_cast<int>(size.height);
    const auto context = textureImage->getContextToDrawTexture();
    if (flip) textureImage->flipContextVertically();
    if (paint) paint(context);
    textureImage->createTexture();
    textureImage->clearContext();  // with all that was drawn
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
        if (!sprite) sprite = Sprite::create(textureImage->texture());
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
    OpenGLPolygonTexture* twin = create();
    twin->textureImage = textureImage;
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
