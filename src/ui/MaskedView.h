#pragma once

#include "engine/ClippingNode.h"
#include "foundation/FrameCompatible.h"

#include <vector>

namespace engine {
class DrawNode;
}

// Corners to round; the first four can be added up.
enum Corners : unsigned {
    CornerTopLeft = 1,
    CornerBottomLeft = 2,
    CornerTopRight = 4,
    CornerBottomRight = 8,
    CornersAll = 16,
};

// Shows what is put into its masked node within a rectangle, a rounded one or a circle.
class MaskedView : public ClippingNode, public FrameCompatible {
public:
    static MaskedView* create() { return make<MaskedView>(); }
    using ClippingNode::init;
    bool init() override;

    void setFrame(Rect frame) override;  // the visible shape stays
    void rect(Rect frame);
    void round(Rect frame, float radius, unsigned corners = CornersAll);  // a circle from 0.499 x height on
    void fill(Color color);                                               // the present shape, behind the masked node
    Node* getMaskedNode() const { return maskedNode; }

    // Counter-clockwise from the bottom-left corner. The radius isn't limited.
    static std::vector<Point> roundedPath(Rect rect, float radius, unsigned corners);
    static void drawRing(DrawNode* pen, const std::vector<Point>& outer, const std::vector<Point>& inner, Color color);

    // Runs inside the edge of the present shape.
    void addBorder(float width, Color color);
    void clearBorder();

    void visit(Renderer& renderer, const Transform& parent, float opacity, std::uint32_t flags) override;

private:
    void cut();
    std::vector<Point> outline(float inset) const;
    bool contains(Point place) const;
    bool holds(const Node& node, const Transform& place) const;

    float cornerRadius = 0;
    unsigned cornerFlags = 0;
    bool isCircle = false;
    UnownedPtr<DrawNode> shape = nullptr;  // the stencil
    UnownedPtr<DrawNode> ground = nullptr, border = nullptr;
    UnownedPtr<Node> maskedNode = nullptr;
};
