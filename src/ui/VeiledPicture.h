#pragma once

#include "engine/DrawNode.h"
#include "engine/Texture.h"
#include "foundation/Engine.h"

class Theme;

// A theme's picture under a veil in the theme's colour, with round corners. It stands on the lower
// edge; above it there is more of its sky.
class VeiledPicture : public DrawNode {
public:
    static VeiledPicture* create(const Theme* theme, Size size, float cornerRadius, float veil) {
        return make<VeiledPicture>(theme, size, cornerRadius, veil);
    }
    using DrawNode::init;
    bool init(const Theme* theme, Size size, float cornerRadius, float veil);
    void draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) override;

private:
    std::vector<Point> outline;
    ForwardRefPtr<Texture> picture;
    float pictureAlpha = 0;
};
