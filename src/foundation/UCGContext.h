#pragma once

#include "engine/ClippingNode.h"
#include "engine/DrawNode.h"
#include "engine/PointArray.h"
#include "foundation/Geometry.h"

#include <vector>

// Vector drawing, the way all art of the play field is made. What the operations do in full:
//  - Only images obey the transform, and translating it does nothing.
//  - Fills are always closed, strokes never. A stroke reaches half its width past its ends.
//  - Clips add up and never end. What is drawn after the first clip lies above all before it.
//  - Images lie above all fills and strokes, whatever the order.
//  - There is one save slot. The line width isn't saved.
//  - y grows upward from the bottom edge, but image rectangles count it downward from the top.
namespace Utils {

class UCGContext : public DrawNode {
public:
    // Becomes a child of the parent, as large as it; null when that fails.
    static UCGContext* createWithParent(Node* parent);
    using DrawNode::init;
    virtual bool initWithParent(Node* parent);
    void setSize(Size size) { setContentSize(size); }

    struct State {
        Point translation, scale;
        float rotation = 0;
        Color fillColour, strokeColour;
        float alpha = 0;  // multiplies the alpha of fills, not of strokes
    };
    void saveState() { saved = state; }
    void restoreState() { state = saved; }
    Color getFillColour() const;
    Color getStrokeColour() const;

    DrawNode* getDrawable() { return clipped ? clipped : this; }  // what receives all drawing
    void createClipper();
    DrawNode* getStencil();  // these three make the clipper if there is none
    ClippingNode* getClipper();
    DrawNode* getClipped();

    State state{.scale = {1, 1}, .alpha = 1};
    State saved;
    float lineWidth = 0;  // of strokes; the draw node keeps one of its own for its circles
    std::vector<Point> path;

private:
    ForwardRefPtr<ClippingNode> clipper;  // a child of the context; holds the other two
    UnownedPtr<DrawNode> stencil = nullptr, clipped = nullptr;
};

ForwardRefPtr<UCGContext> UIGraphicsGetCurrentContext(Node* parent);  // a new one
inline void UIGraphicsPushContext(UCGContext*) {}
inline void UIGraphicsPopContext() {}

// State
enum class BlendMode { Normal = 1 };
void UCGContextSetFillColorWithColor(UCGContext* context, Color color);
void UCGContextSetStrokeColorWithColor(UCGContext* context, Color color);
void UCGContextSetAlpha(UCGContext* context, float alpha);
void UCGContextSetLineWidth(UCGContext* context, float width);
inline void UCGContextSetBlendMode(UCGContext*, BlendMode) {}
void UCGContextSaveGState(UCGContext* context);
void UCGContextRestoreGState(UCGContext* context);
inline void UCGContextTranslateCTM(UCGContext*, float /*x*/, float /*y*/) {}
void UCGContextRotateCTM(UCGContext* context, float radians);
void UCGContextScaleCTM(UCGContext* context, float x, float y);

// The current path: a plain list of points
void UCGContextBeginPath(UCGContext* context);
void UCGContextMoveToPoint(UCGContext* context, float x, float y);
void UCGContextAddLineToPoint(UCGContext* context, float x, float y);
void UCGContextAddQuadCurveToPoint(UCGContext* context, float controlX, float controlY, float x, float y);  // straight
inline void UCGContextClosePath(UCGContext*) {}
void UCGContextAddRect(UCGContext* context, Rect rect);
void UCGContextAddEllipseInRect(UCGContext* context, Rect rect);                  // replaces the path
void UCGContextCreateSquirclePath(UCGContext* context, Rect rect, float radius);  // replaces the path
void UCGContextAddPath(UCGContext* context, const PointArray* path);

// Paths by themselves; the transform is ignored
using UCGPath = ForwardRefPtr<PointArray>;
UCGPath UCGPathCreateMutable(int capacity = 32);
void UCGPathMoveToPoint(PointArray* path, const Transform*, float x, float y);
void UCGPathAddLineToPoint(PointArray* path, const Transform*, float x, float y);
void UCGPathCloseSubpath(PointArray* path);  // repeats the first point
inline void UCGPathAddEllipseInRect(PointArray*, const Transform*, Rect) {}
void UCGPathTranslatePath(PointArray* path, float x, float y);
void UCGPathRotatePathAboutPoint(PointArray* path, Point center, float radians);
void UCGPathCreateSquirclePath(PointArray* path, Rect rect, float radius);  // appends
inline void UCGPathRelease(PointArray*) {}

// Painting
void UCGContextFillPath(UCGContext* context);  // a fan from the first point; the path stays
void UCGContextStrokePath(UCGContext* context);
void UCGContextStrokePathRounded(UCGContext* context);
void UCGContextFillRect(UCGContext* context, Rect rect);
void UCGContextFillRectFlipped(UCGContext* context, Rect rect);  // y counts down from the top
void UCGContextClearRect(UCGContext* context, Rect rect);        // leaves the picture as it is
void UCGContextStrokeRect(UCGContext* context, Rect rect);
void UCGContextFillEllipseInRect(UCGContext* context, Rect rect);
void UCGContextStrokeEllipseInRect(UCGContext* context, Rect rect);
void DrawThickLine(UCGContext* context, Point from, Point to, float width, Color color);
void DrawThickLine(UCGContext* context, Point from, Point to, float width);
void DrawThickCircle(UCGContext* context, Point center, float radius1, float radius2, float start, float end);
void UCGContextClip(UCGContext* context);  // takes the path
void UCGContextAddPathToClip(UCGContext* context);

// The sprite keeps its size and is centred on the rectangle; the second form stretches it to fit.
void UCGContextDrawImage(UCGContext* context, Rect rect, Sprite* sprite);
void UCGContextDrawImageScaled(UCGContext* context, Rect rect, Sprite* sprite);

}  // namespace Utils
