/*
 * Owns the animations of a play field and draws them through sprites that share one texture. Each
 * draw passes to the animations, whose elements call drawTexture in turn to make or update their
 * sprites. The node and the disc texture must be set up before the first draw.
 */
#include "foundation/FireAnimationManager.h"

#include "engine/Sprite.h"
#include "foundation/FireAnimation.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/Polygon.h"
#include "foundation/UCGContext.h"

#include <algorithm>

FireAnimationManager::FireAnimationManager() = default;
// Defined here, where FireAnimation is complete, as the list deletes its animations.
FireAnimationManager::~FireAnimationManager() = default;

void FireAnimationManager::setOpenGLView(Node* newNode) {
    node = newNode;
}

void FireAnimationManager::createFireBufferAndTextureWithRadius(float newRadius) {
    radius = newRadius;
    puffTexture = OpenGL2TextureImage::create();
    puffTexture->width = puffTexture->height = static_cast<int>(2 * radius);
    const auto context = puffTexture->getContextToDrawTexture();
    // White takes on whatever tint drawTexture gives it.
    Utils::UCGContextSetFillColorWithColor(context, {1, 1, 1, 1});
    Utils::UCGContextFillEllipseInRect(context, Rect({}, context->contentSize()));
    puffTexture->createTexture();
}

FireAnimation* FireAnimationManager::addFireAnimation(std::unique_ptr<FireAnimation> animation) {
    animation->manager = this;
    // Overwrites a level set before adding.
    animation->fireLevel = fireLevel;
    return animations.emplace_back(std::move(animation)).get();
}

void FireAnimationManager::removeFireAnimation(FireAnimation* animation) {
    std::erase_if(animations, [&](const auto& listed) { return listed.get() == animation; });
}

void FireAnimationManager::draw() {
    for (const auto& animation : animations) animation->draw();
    // An animation with removeWhenFinished must get its elements before the next draw, or it goes
    // here while still empty.
    std::erase_if(animations, [](const auto& a) { return a->removeWhenFinished && a->elements.empty(); });
}

void FireAnimationManager::reset() {
    animations.clear();
}

Sprite* FireAnimationManager::drawTexture(const OpenGL2TextureImage* image, const Shapes::Polygon* polygon,
                                          float opacity, bool tinted, Sprite* sprite) {
    if (!sprite) node->addChild(sprite = Sprite::create(image->texture()));
    sprite->setPosition(polygon->position);
    sprite->setScale(polygon->scaleX, -polygon->scaleY);  // the texture's rows stand bottom-up
    // Radians to degrees, in the opposite direction.
    sprite->setRotation(polygon->rotation * -57.29578f);
    sprite->setOpacity(byteFromFloat(opacity));
    if (tinted) sprite->setTint(tint(Utils::ColorManager::colorForColorStruct(polygon->color)));
    return sprite;
}
