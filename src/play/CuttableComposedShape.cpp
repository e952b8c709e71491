/*
 * Draws a level's bodies and keeps the shapes of their parts. A plain body gets one draw node,
 * filled once with its outline and colour; later frames only move, scale and turn that node, until
 * markShapeAsChanged() drops it and the next draw fills a new one. A textured body moves its
 * picture instead and can carry a label with the hits left. The stop rule and the sideways pull
 * read the Box2D body directly, so it must exist by then.
 */
#include "play/CuttableComposedShape.h"

#include "engine/DrawNode.h"
#include "engine/Label.h"
#include "foundation/Circle.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/UCGContext.h"
#include "services/ApplicationUtils.h"

#include <Box2D/Collision/Shapes/b2Shape.h>
#include <Box2D/Dynamics/b2Body.h>
#include <algorithm>

namespace {

constexpr float degreesPerRadian = 57.29578f;

void drawShape(DrawNode* node, const Shapes::Shape* shape, Color color) {
    if (shape->shapeType == Shapes::ShapeTypePolygon) {
        node->drawPolygon(static_cast<const Shapes::Polygon*>(shape)->vertices, color);
    } else if (shape->shapeType == Shapes::ShapeTypeCircle) {
        const auto* circle = static_cast<const Shapes::Circle*>(shape);
        node->drawCircle(circle->center, circle->radius, 0, 32, false, color);
    }
}

}  // namespace

CuttablePolygon::CuttablePolygon() = default;
CuttablePolygon::~CuttablePolygon() = default;

CuttablePolygon* CuttablePolygon::createCopy(const CuttablePolygon* other) {
    CuttablePolygon* copy = create();
    copy->copyFrom(other);
    return copy;
}

CuttablePolygon* CuttablePolygon::createCopyWithoutVertices(const CuttablePolygon* other) {
    CuttablePolygon* copy = create();
    copy->copyWithoutVerticesFrom(other);
    return copy;
}

void CuttablePolygon::setShape(std::unique_ptr<b2Shape> shape) {
    // The polygon owns the shape; one set earlier is deleted here, so no pointer to it may be
    // kept.
    ownedShape = std::move(shape);
}

void CuttablePolygon::deleteShape() {
    ownedShape.reset();
}

CuttableComposedShape::CuttableComposedShape() = default;
CuttableComposedShape::~CuttableComposedShape() = default;

void CuttableComposedShape::updateStopped(float threshold) {
    countStillFrame(body->GetLinearVelocity().Length(), threshold);
}

void CuttableComposedShape::draw() {
    if (!context) context = Utils::UCGContext::createWithParent(parent);
    context->clear();
    drawShapes(context);
}

void CuttableComposedShape::drawShapes(Node* node) {
    // A draw node has one parent, so the outline is built anew when another node asks for it.
    if (drawNode && drawNode->parent() != node) markShapeAsChanged();
    if (!drawNode) {
        drawNode = DrawNode::create();
        node->addChild(drawNode);
        for (const Shapes::Shape* shape : shapes)
            drawShape(drawNode, shape, Utils::ColorManager::colorForColorStruct(color));
    }
    drawNode->setPosition(position);
    drawNode->setScale(scaleX, scaleY);
    // From radians to degrees, with the sign turned: 1.5708 becomes -90.
    drawNode->setRotation(-rotation * degreesPerRadian);
}

void CuttableComposedShape::markShapeAsChanged() {
    if (drawNode) drawNode->removeFromParent();
    drawNode.reset();
}

void CuttableComposedShape::applyLeftRightGravity() {
    const b2Vec2 acceleration(sidewaysAcceleration.x, sidewaysAcceleration.y);
    // Multiplying by the mass gives light and heavy bodies the same acceleration: 2 kg at 3 m/s²
    // takes 6 N. The last argument wakes a sleeping body.
    body->ApplyForceToCenter(body->GetMass() * acceleration, true);
}

TexturedCuttableComposedShape::TexturedCuttableComposedShape() = default;

TexturedCuttableComposedShape::~TexturedCuttableComposedShape() {
    if (texture) texture->stopDrawing();
}

void TexturedCuttableComposedShape::draw() {
    if (!texture) return;
    texture->setPosition(position, -rotation);
    texture->draw();
    if (!showsHitCount) return;

    if (!hitCountLabel) {
        const Size size = containingBox().size();
        // Half the shorter side of the box: 80 by 50 gives a size of 25. As shownHitCount starts
        // at -1, the first draw with a count of 0 or more replaces the question mark.
        hitCountLabel = ApplicationUtils::createLabel("?", "fonts/HelveticaNeueCondensedBlack.ttf",
                                                      std::min(size.width, size.height) / 2);
    }
    if (hitCountLabel->parent() != texture->node) {  // a flipped switch has changed the picture
        hitCountLabel->removeFromParent();
        hitCountLabel->setPosition(texture->polygon->position);
        texture->node->addChild(hitCountLabel);
    }
    if (shownHitCount != hitsLeft) {
        shownHitCount = hitsLeft;
        hitCountLabel->setText(std::to_string(hitsLeft));
    }
}
