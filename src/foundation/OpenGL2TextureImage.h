#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

namespace engine {
class RenderTexture;
class Texture;
}  // namespace engine
namespace Utils {
class UCGContext;
}

// A picture drawn once: set the size, take the context, draw, call createTexture. A sprite
// made from the texture shows it upside down unless it is flipped, and keeps it alive.
class OpenGL2TextureImage : public Object {
public:
    static OpenGL2TextureImage* create() { return make<OpenGL2TextureImage>(); }
    OpenGL2TextureImage();
    ~OpenGL2TextureImage() override;
    virtual bool init() { return true; }

    ForwardRefPtr<Utils::UCGContext> getContextToDrawTexture();
    void createTexture();  // acts once
    void createRepeatingTexture() { createTexture(); }
    void getBitmapFromRenderTexture() { createTexture(); }
    void clearContext();
    void flipContextVertically() {}
    Texture* texture() const;  // null before the context was taken

    ForwardRefPtr<Utils::UCGContext> context;
    ForwardRefPtr<RenderTexture> renderTexture;
    bool drawingPending = false;
    int width = 0, height = 0;  // in whole points
};
