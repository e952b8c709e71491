/*
 * Draws a picture into a render texture. createContext must come first, as the rest uses what it
 * creates; after drawing into the context, finalise renders it.
 */
#include "foundation/ComposedTexture.h"

#include "foundation/UCGContext.h"

Utils::UCGContext* ComposedTexture::createContext(float width, float height, Color background) {
    renderTexture = RenderTexture::create(static_cast<int>(width), static_cast<int>(height));
    renderTexture->clear(background);
    return context = Utils::UCGContext::createWithParent(renderTexture);
}

void ComposedTexture::finalise() {
    renderTexture->drawNow(context);
}

Texture* ComposedTexture::getTexture2D() {
    renderTexture->texture()->setRepeat(false);
    return renderTexture->texture();
}

Texture* ComposedTexture::getRepeatingTexture2D() {
    // Set on the shared texture, so the getter called last decides for both.
    renderTexture->texture()->setRepeat(true);
    return renderTexture->texture();
}
