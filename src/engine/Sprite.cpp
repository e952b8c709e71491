/*
 * Draws a picture, or a part of it, as one quad with its corners already transformed. Setters only
 * mark the corners stale, and draw() computes them again when that, a movement or another opacity
 * requires it. Large upright pictures with empty cells go through drawPainted(), which cuts the
 * same corners into strips.
 */
#include "engine/Sprite.h"

#include "engine/FrameAnimation.h"
#include "engine/Log.h"
#include "engine/Renderer.h"

namespace engine {
namespace {

// In the sprite's own units, before any scaling by the transform.
constexpr float largeArea = 300 * 300;

ByteColor shaded(Tint tint, float opacity) {
    // Colour and alpha are both multiplied by the opacity, so the result is premultiplied: at 0.5
    // a channel of 255 becomes 128.
    const auto channel = [opacity](std::uint8_t c) { return static_cast<std::uint8_t>(c * opacity + 0.5f); };
    return {channel(tint.r), channel(tint.g), channel(tint.b), channel(255)};
}

}  // namespace

bool Sprite::init() {
    setAnchor(0.5f, 0.5f);
    return Node::init();
}

bool Sprite::init(const std::string& name) {
    return init(Texture::load(name));
}

bool Sprite::init(Texture* texture) {
    // The qualified call doesn't enter an override in a subclass. Without a texture the sprite
    // isn't made.
    if (!Sprite::init() || !texture) return false;
    setTexture(texture);
    return true;
}

bool Sprite::init(Texture* texture, Rect wanted) {
    if (!Sprite::init() || !texture) return false;
    setTexture(texture, wanted);
    return true;
}

Sprite* Sprite::createFromFrame(const std::string& frameName) {
    const SpriteFrames::Frame* frame = SpriteFrames::find(frameName);
    if (!frame) log("No frame %s", frameName.c_str());
    // An unknown frame name is tried as the name of a picture.
    return frame ? create(frame->texture, frame->part) : create(frameName);
}

void Sprite::setPicture(const std::string& name) {
    setTexture(Texture::load(name));
}

void Sprite::setTexture(Texture* texture) {
    // Null leaves a sprite of size 0 that draws nothing.
    setTexture(texture, texture ? Rect({}, texture->size()) : Rect());
}

void Sprite::setTexture(Texture* texture, Rect wanted) {
    picture = texture;
    part = wanted;
    // Undoes an earlier stretch, and marks the corners stale even if the size stays the same, as
    // the part may differ.
    setContentSize(part.size());
}

void Sprite::setContentSize(Size size) {
    Node::setContentSize(size);
    cornersStale = true;
}

void Sprite::setTint(Tint wanted) {
    // Compared before Node takes the new tint, or it would never differ.
    cornersStale |= wanted != tint();
    Node::setTint(wanted);
}

void Sprite::setFlippedX(bool flipped) {
    flippedX = flipped;
    cornersStale = true;
}

void Sprite::setFlippedY(bool flipped) {
    flippedY = flipped;
    cornersStale = true;
}

void Sprite::draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) {
    if (!picture) return;
    // The corners include the transform, so a move outdates them; the opacity is compared because
    // no setter here marks its change.
    if (cornersStale || flags & moved || cornersOpacity != drawnOpacity()) {
        cornersStale = false;
        cornersOpacity = drawnOpacity();
        ++renderer.geometryRebuilds;
        const Size whole = picture->size();
        const ByteColor color = shaded(tint(), cornersOpacity);
        for (int i = 0; i < 4; ++i) {
            // Corners run bottom left, bottom right, top left, top right. Stored rows go downward,
            // so the upper corners take part.y. A part from x 32 to 96 of a picture 128 wide gets
            // u 0.25 at the left and 0.75 at the right; flipping swaps them.
            const bool right = i & 1, up = i & 2;
            const Point place = transform * Point{right ? width() : 0, up ? height() : 0};
            corners[i] = {place.x, place.y, (right != flippedX ? part.maxX() : part.x) / whole.width,
                          (up != flippedY ? part.y : part.maxY()) / whole.height, color};
        }
    }
    const bool isUpright = corners[0].x == corners[2].x && corners[0].y == corners[1].y;
    const bool isLarge = width() * height() >= largeArea;
    // The cells divide the whole picture, so a sprite that shows only a part can't use them.
    if (isLarge && isUpright && !picture->painted.all() && part == Rect({}, picture->size()))
        drawPainted(renderer);
    else
        renderer.drawQuad(corners, picture, blend);
}

// Filling with nothing takes as long as with anything else: only the cells that hold something are drawn,
// row by row.
void Sprite::drawPainted(Renderer& renderer) const {
    constexpr int side = Texture::cellsPerSide;
    const Vertex &first = corners[0], &last = corners[3];
    // Finds the place of a cell's edge from its texture coordinate, also when flipped: with u
    // running from 1 to 0, u 0.25 lies three quarters of the way to the right.
    const auto corner = [&](int column, int row) {
        const float u = static_cast<float>(column) / side, v = static_cast<float>(row) / side;
        return Vertex{std::lerp(first.x, last.x, (u - first.u) / (last.u - first.u)),
                      std::lerp(first.y, last.y, (v - first.v) / (last.v - first.v)), u, v, first.color};
    };
    for (int row = 0; row < side; ++row) {
        // Neighbouring painted cells share a quad: with 0, 1 and 3 painted, one spans 0 to 2 and
        // one 3 to 4. The cell that ended a run is empty, so the next starts behind it.
        for (int from = 0, to = 0; from < side; from = to + 1) {
            for (to = from; to < side && picture->painted[row * side + to]; ++to) continue;
            if (to == from) continue;
            renderer.drawQuad({corner(from, row), corner(to, row), corner(from, row + 1), corner(to, row + 1)}, picture,
                              blend);
        }
    }
}

bool SpriteBatch::init(Texture* texture, int) {
    picture = texture;
    return texture && Node::init();
}

}  // namespace engine
