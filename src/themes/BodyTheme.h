#pragma once

#include "engine/Color.h"
#include "engine/Object.h"
#include "foundation/ColorManager.h"
#include "foundation/UCGContext.h"
#include "foundation/VertexArray.h"

// Paints level bodies. A point p of an outline lies at offset + p * scale in the context. Fills
// and borders reach beyond the body and into its holes: the caller shows only its inside.
class BodyTheme {
public:
    using Holes = RefList<VertexArray>;

    virtual ~BodyTheme() = default;
    virtual Utils::ColorManagerColor particleColor(int /*index*/) const { return colors[0]; }
    // Only the visible part of the context needs to be painted.
    virtual void drawEnvelop(const VertexArray* /*outline*/, Utils::UCGContext* /*context*/, const Holes& /*holes*/,
                             Point /*offset*/, float /*scale*/, Rect /*visible*/) const {}
    // Centre and radius are in the context's points.
    virtual void drawBallInContext(Utils::UCGContext* /*context*/, Point /*center*/, float /*radius*/,
                                   float /*scale*/) const {}

    bool hasOuterBorder = true;
    float shadeRatio = 0.15f;
    Color shadeColor{0, 0, 0, 1};
    Utils::ColorManagerColor colors[5];  // each style has its own use for them; the first is the main one

    static float borderSize(float scale) { return 12 * scale; }
    static Rect rectWithVertices(const VertexArray* outline, Point offset, float scale);
    static Utils::UCGPath pathWithVertices(const VertexArray* outline, Point offset, float scale);
    static void rotateContext(Utils::UCGContext* context, Point center, float radians);

    // Borders as wide as given on each side of the edge, in the stroke colour.
    static void drawBordersOfEnvelop(const VertexArray* outline, Utils::UCGContext* context, const Holes& holes,
                                     Point offset, float scale, float width);
    static void drawBordersOfCircleOfRadius(float radius, Utils::UCGContext* context, Point center, float width);

    // Rows of dots on the edge, in the fill colour.
    static void drawCircleBordersOfEnvelop(const VertexArray* outline, Utils::UCGContext* context, Point offset,
                                           float scale, float dotRadius, float spacing);
    static void drawCircleBordersOfEnvelop(const VertexArray* outline, Utils::UCGContext* context, const Holes& holes,
                                           Point offset, float scale, float dotRadius, float spacing);
    static void drawCircleBordersOfCircleOfRadius(float radius, Utils::UCGContext* context, Point center,
                                                  float dotRadius, float spacing);

    static void clipCircleOfRadius(float radius, Utils::UCGContext* context, Point center);
    static void clipEnvelop(const VertexArray*, Utils::UCGContext*, Point, float) {}
    static void clearHoles(const Holes&, Utils::UCGContext*, Point, float) {}

protected:
    // What a style paints: a polygon with its holes, or a ball around the offset without an outline.
    struct Body {
        const VertexArray* outline;
        float radius;
        const Holes& holes;
        Point offset;
        float scale;
    };
    static bool isEmpty(const VertexArray* outline) { return !outline || outline->vertices.empty(); }
    static Rect clipToBody(const Body& body, Utils::UCGContext* context);  // gives its bounds
    static void drawBorder(const Body& body, Utils::UCGContext* context, float width);
    static void drawDots(const Body& body, Utils::UCGContext* context, float dotRadius, float spacing);

    Color color(int index) const { return Utils::ColorManager::colorForColorStruct(colors[index]); }
    Color shadeOf(Color color) const;
};
