#include "ui/MaskedView.h"

#include "engine/DrawNode.h"
#include "engine/Sprite.h"
#include "foundation/Geometry.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"

#include <numbers>

namespace {

constexpr int arcSteps = 8;  // of a rounded corner
constexpr float circleFrom = 0.499f;
constexpr int borderZ = 100;

}  // namespace

bool MaskedView::init() {
    if (!ClippingNode::init()) return false;
    setStencil(shape = DrawNode::create());
    addChild(maskedNode = Node::create());
    return true;
}

void MaskedView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    for (Node* node : {static_cast<Node*>(shape), maskedNode}) {
        node->setAnchor(0.5f, 0.5f);
        node->setPosition(bounds.center());
        node->setContentSize(bounds.size());
    }
}

void MaskedView::rect(Rect newFrame) {
    setFrame(newFrame);
    shape->clear();
    shape->drawRect({}, {bounds.width, bounds.height}, {1, 0, 1, 1});
}

void MaskedView::round(Rect newFrame, float radius, unsigned corners) {
    setFrame(newFrame);
    cornerRadius = radius;
    shape->clear();
    if (radius >= circleFrom * bounds.height) {
        shape->drawDisc(bounds.center(), bounds.width * 0.5f, 0, 64, 1, 1, {1, 0, 1, 1});
    } else {
        shape->drawPolygon(roundedPath(bounds, radius, corners), {1, 0, 1, 1});
    }
}

std::vector<Point> MaskedView::roundedPath(Rect rect, float radius, unsigned corners) {
    constexpr unsigned flags[] = {CornerBottomLeft, CornerBottomRight, CornerTopRight, CornerTopLeft};
    const auto all = rect.corners();
    std::vector<Point> path;
    for (int i = 0; i < 4; ++i) {
        const Point corner = all[i];
        if (!(corners & (flags[i] | CornersAll))) {
            path.push_back(corner);
            continue;
        }
        const auto towards = [&](Point neighbour) {
            const float distance = corner.distance(neighbour);
            return distance > 0 ? corner + (neighbour - corner) * (radius / distance) : corner;
        };
        const Point start = towards(all[(i + 3) % 4]), end = towards(all[(i + 1) % 4]);
        const Point center = start + end - corner;
        for (int step = 0; step < arcSteps; ++step) {
            const float angle = static_cast<float>(step * std::numbers::pi / (2 * arcSteps));
            path.push_back(Utils::rotatePointAroundPointRadians(start, center, angle));
        }
        path.push_back(end);
    }
    return path;
}

void MaskedView::addBorder(float width, Color color) {
    clearBorder();
    const auto image = OpenGL2TextureImage::create();
    image->width = static_cast<int>(bounds.width);
    image->height = static_cast<int>(bounds.height);
    DrawNode* pen = image->getContextToDrawTexture()->getDrawable();
    const std::vector<Point> path = roundedPath(bounds, cornerRadius, CornersAll);
    for (std::size_t i = 0; i < path.size(); ++i) {
        pen->drawSegment(path[i], path[(i + 1) % path.size()], width, color);  // the mask hides the outer half
    }
    image->createTexture();

    border = Sprite::create(image->texture());
    border->setPosition(bounds.center());
    addChild(border, borderZ);
}

void MaskedView::clearBorder() {
    if (border) border->removeFromParent();
    border = nullptr;
}
