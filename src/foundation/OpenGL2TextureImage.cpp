/*
 * Collects drawing in a context and renders it into a texture in one go. drawingPending links the
 * two halves: taking the context sets it, createTexture clears it.
 */
#include "foundation/OpenGL2TextureImage.h"

#include "engine/RenderTexture.h"
#include "foundation/UCGContext.h"

OpenGL2TextureImage::OpenGL2TextureImage() = default;
OpenGL2TextureImage::~OpenGL2TextureImage() = default;

ForwardRefPtr<Utils::UCGContext> OpenGL2TextureImage::getContextToDrawTexture() {
    // The size is read here, so later changes of width and height have no effect.
    if (!renderTexture) {
        renderTexture = RenderTexture::create(width, height);
        context = Utils::UCGContext::createWithParent(renderTexture);
        context->setSize(Utils::UCGSizeMake(width, height));
        drawingPending = true;
    }
    return context;
}

void OpenGL2TextureImage::createTexture() {
    if (!drawingPending) return;
    renderTexture->drawNow(context);
    drawingPending = false;
}

// The render texture stays, so texture() still answers.
void OpenGL2TextureImage::clearContext() {
    if (context) context->removeFromParent();
    context.reset();
}

Texture* OpenGL2TextureImage::texture() const {
    return renderTexture ? renderTexture->texture() : nullptr;
}
