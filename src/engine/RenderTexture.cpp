/*
 * Draws nodes into a texture and shows that texture as a node. A Target redirects the renderer to
 * the texture for as long as it lives, so drawNow() and clear() only need one in scope. The
 * picture keeps its content from call to call until it is cleared, and visit() shows it by way of
 * an inner sprite.
 */
#include "engine/RenderTexture.h"

#include "engine/Renderer.h"

#include <GLES2/gl2.h>
#include <algorithm>

namespace engine {
namespace {

// Twice as many texels as points smooth all that is drawn, as long as the picture stays small. A
// huge one gets fewer than points: 64 MB hold it.
constexpr float largestSmooth = 2048, largest = 4096;  // texels a side

float texelsPerPoint(float side) {
    // A side of 1024 gets 2 texels a point, 1025 gets 1 and 8192 only 0.5.
    return 2 * side <= largestSmooth ? 2 : std::min(1.f, largest / side);
}

// Makes a texture the renderer's target.
class Target {
public:
    explicit Target(Texture& texture) {
        Renderer& renderer = Renderer::instance();
        glGenFramebuffers(1, &framebuffer);
        // What waits for the former target must be drawn before another framebuffer is bound here:
        // pushTarget() flushes too, but use() wouldn't bind the old one again.
        renderer.flush();
        bool isUndefined = false;
        const unsigned handle = texture.handleToDrawInto(isUndefined);
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
        renderer.pushTarget({.framebuffer = framebuffer,
                             .size = texture.size(),
                             .texelWidth = texture.texelWidth,
                             .texelHeight = texture.texelHeight,
                             .painted = &texture.painted,
                             .isUndefined = isUndefined});
    }
    ~Target() {
        // Draws what is left while the framebuffer still exists.
        Renderer::instance().popTarget();
        glDeleteFramebuffers(1, &framebuffer);
    }
    Target(const Target&) = delete;

private:
    unsigned framebuffer = 0;
};

}  // namespace

bool RenderTexture::init(int width, int height) {
    const Size size{static_cast<float>(std::max(1, width)), static_cast<float>(std::max(1, height))};
    // The longer side decides for both, so that texels keep the same scale in each direction.
    const float factor = texelsPerPoint(std::max(size.width, size.height));
    const auto texels = [&](float points) { return std::max(1, static_cast<int>(points * factor)); };
    picture = AssignForwardRef(Texture::make(texels(size.width), texels(size.height), nullptr, size));
    if (factor >= 1) picture->painted.reset();  // coarser texels show too far beside their place
    shown = Sprite::create(picture);
    shown->setFlippedY(true);
    setAnchor(0.5f, 0.5f);
    setContentSize(size);
    return Node::init();
}

void RenderTexture::drawNow(Node* node) {
    Renderer& renderer = Renderer::instance();
    if (!node || !renderer.hasContext()) return;
    const Target target(*picture);
    node->visit(renderer, {}, 1, moved);
}

void RenderTexture::drawNow(Node* node, Color color) {
    Renderer& renderer = Renderer::instance();
    if (!renderer.hasContext()) return;
    const Target target(*picture);
    renderer.clear(color);
    // A null node still leaves the picture cleared.
    if (node) node->visit(renderer, {}, 1, moved);
}

void RenderTexture::clear(Color color) {
    if (!Renderer::instance().hasContext()) return;
    const Target target(*picture);
    Renderer::instance().clear(color);
}

void RenderTexture::visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) {
    if (!isVisible()) return;
    const Transform placed = parent * transform();
    // The sprite is no child of this node, so its place, tint and opacity are passed on by hand
    // each time.
    shown->setPosition(width() / 2, height() / 2);
    if (shown->tint() != tint()) shown->setTint(tint());
    shown->visit(renderer, placed, opacity * static_cast<float>(this->opacity()) / 255, flags);
}

}  // namespace engine
