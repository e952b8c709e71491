#pragma once

#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"

#include "engine/Texture.h"

#include <functional>

// What a function paints into a drawing context, pixel by pixel. Needs a screen with pictures.
class PaintedPicture {
public:
    PaintedPicture(int width, int height, const std::function<void(Utils::UCGContext*)>& paint) {
        OpenGL2TextureImage* image = OpenGL2TextureImage::create();
        image->width = width;
        image->height = height;
        paint(image->getContextToDrawTexture());
        image->createTexture();
        pixels = image->texture()->pixels();
        texelsAcross = image->texture()->texelWidth;
        texelsForEachPoint = texelsAcross / width;
    }

    // From the bottom-left corner, y up.
    engine::ByteColor at(engine::Point p) const {
        return pixels[static_cast<int>(p.y * texelsForEachPoint) * texelsAcross +
                      static_cast<int>(p.x * texelsForEachPoint)];
    }

private:
    std::vector<engine::ByteColor> pixels;
    int texelsAcross, texelsForEachPoint;
};
