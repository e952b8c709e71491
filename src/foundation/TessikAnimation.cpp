/*
 * Each draw moves the timer on and hands the last sprite back to the manager with a lower opacity;
 * the destructor takes that sprite off the screen.
 */
#include "foundation/TessikAnimation.h"

#include "engine/Sprite.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"

#include <algorithm>

TessikAnimation::TessikAnimation() = default;

TessikAnimation::~TessikAnimation() {
    if (sprite) sprite->removeFromParent();
}

void TessikAnimation::draw() {
    nextStep();
    if (!manager) return;
    // The last step may pass 100 percent.
    const float opacity = std::max(0.f, 1 - percent());
    sprite = manager->drawTexture(polygonTexture->textureImage, polygonTexture->polygon, opacity, false, sprite);
}
