#pragma once

#include "engine/DrawNode.h"
#include "engine/Renderer.h"
#include "foundation/Engine.h"

#include <vector>

// A textured ribbon behind something that flies; it tapers to nothing.
class RibbonTrail : public DrawNode {
public:
    static RibbonTrail* createType(int count);  // of points, one for each frame
    virtual void initType(int count);

    void updateWithPosition(Point position);
    void draw(Renderer& renderer, const Transform& transform, std::uint32_t flags) override;

    float headWidth = 0;                  // to each side
    ForwardRefPtr<Sprite> textureSprite;  // its texture runs from head to tail

    // Newest first; an edge point on each side of every point.
    int pointCount = 0;
    std::vector<Point> points, vertices, texturePlaces;
    std::vector<float> angles;

private:
    void updateVertices();
    void drawTexture() const;

    CustomCommand command;
};
