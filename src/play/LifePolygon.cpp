/*
 * Draws one marker as a sprite in a context of its own, which leaves its parent when the marker is
 * destroyed.
 */
#include "play/LifePolygon.h"

#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/UCGContext.h"

LifePolygon::LifePolygon() = default;

LifePolygon::~LifePolygon() {
    if (context) context->removeFromParent();
}

void LifePolygon::draw() {
    if (!markerTexture) return;
    // The context is null until the first draw, so layoutLives has to check it before hiding a
    // marker.
    if (!context) {
        context = Utils::UCGContext::createWithParent(parentNode);
        markerSprite = Sprite::create(markerTexture->textureImage->texture());
        context->addChild(markerSprite, 100);
    }
    markerSprite->setPosition(position);
    markerSprite->setScale(scaleX, -scaleY);  // the texture's rows stand bottom-up
}
