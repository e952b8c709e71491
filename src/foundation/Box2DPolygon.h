#pragma once

#include "foundation/Polygon.h"

class Box2DPolygon : public Shapes::Polygon {
public:
    static Box2DPolygon* create() { return make<Box2DPolygon>(); }

    // These carry the physics settings too, never the body.
    using Shapes::Polygon::copyFrom;
    using Shapes::Polygon::copyWithoutVerticesFrom;
    virtual void copyFrom(const Box2DPolygon* other);
    virtual void copyWithoutVerticesFrom(const Box2DPolygon* other);

    // Whether Box2D takes it as a solid body: 3 to 20 vertices, counter-clockwise, nothing tiny or
    // thin. The two minima are both measured against the squared ratio.
    bool isValidForBox2D(float ratio) override;
    bool edgeIsValidForBox2D(Point a, Point b, float ratio) const;
    void removeEdgesTooSmallForBox2D(float ratio);

    float minimumEdgeLength = 9e-6f;
    float minimumArea = 1e-5f;
};
