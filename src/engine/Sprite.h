#pragma once

#include "engine/Node.h"
#include "engine/Texture.h"
#include "engine/Vertex.h"

namespace engine {

// Shows a picture; anchored at its middle. The content size stretches it. Never null and
// never of size 0 from a file: a missing picture is a plain visible square.
class Sprite : public Node {
public:
    static Sprite* create() { return make<Sprite>(); }
    static Sprite* create(const std::string& picture) { return make<Sprite>(picture); }
    static Sprite* create(Texture* texture) { return make<Sprite>(texture); }
    // The part is measured in points from the first stored row, y downward.
    static Sprite* create(Texture* texture, Rect part) { return make<Sprite>(texture, part); }
    static Sprite* createFromFrame(const std::string& frameName);

    bool init() override;
    virtual bool init(const std::string& picture);
    virtual bool init(Texture* texture);
    virtual bool init(Texture* texture, Rect part);

    void setPicture(const std::string& picture);  // takes the new one's size
    void setTexture(Texture* texture);
    void setTexture(Texture* texture, Rect part);
    Texture* texture() const { return picture; }
    bool isPictureMissing() const { return picture && picture->isMissing(); }

    void setFlippedX(bool flipped);
    void setFlippedY(bool flipped);
    bool isFlippedX() const { return flippedX; }
    bool isFlippedY() const { return flippedY; }
    void setBlending(Blending blending) { blend = blending; }

    void setContentSize(Size size) override;
    void setTint(Tint tint) override;
    void draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) override;

protected:
    ForwardRefPtr<Texture> picture;
    Rect part;
    bool flippedX = false, flippedY = false;
    Blending blend = Blending::Normal;

private:
    void drawPainted(Renderer& renderer) const;

    Vertex corners[4];  // as last drawn
    bool cornersStale = true;
    float cornersOpacity = -1;
};

// Many sprites of one texture, drawn in one go. The capacity is a reserve: it grows.
class SpriteBatch : public Node {
public:
    static SpriteBatch* create(Texture* texture, int capacity) { return make<SpriteBatch>(texture, capacity); }
    using Node::init;
    virtual bool init(Texture* texture, int capacity);
    Texture* texture() const { return picture; }

private:
    ForwardRefPtr<Texture> picture;
};

}  // namespace engine
