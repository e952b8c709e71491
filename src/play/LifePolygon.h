#pragma once

#include "foundation/Polygon.h"

class OpenGLPolygonTexture;

// The marker of one shot left.
class LifePolygon : public Shapes::Polygon {
public:
    static LifePolygon* create() { return make<LifePolygon>(); }
    LifePolygon();
    ~LifePolygon() override;

    void draw();

    ForwardRefPtr<Node> parentNode;
    ForwardRefPtr<Utils::UCGContext> context;
    ForwardRefPtr<Sprite> markerSprite;
    UnownedPtr<OpenGLPolygonTexture> markerTexture = nullptr;  // what it shows; set before the first draw
};
