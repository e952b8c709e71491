#pragma once

#include "foundation/Box2DComposedShape.h"
#include "foundation/Box2DPolygon.h"
#include "foundation/OpenGLDrawable.h"
#include "play/CuttableCompatible.h"

#include <memory>

class CutElement;
namespace engine {
class DrawNode;
}
class OpenGLPolygonTexture;
class Switch;
class b2Shape;

// A convex part of a level's body.
class CuttablePolygon : public Box2DPolygon {
public:
    static CuttablePolygon* create() { return make<CuttablePolygon>(); }
    static CuttablePolygon* createCopy(const CuttablePolygon* other);
    static CuttablePolygon* createCopyWithoutVertices(const CuttablePolygon* other);
    CuttablePolygon();
    ~CuttablePolygon() override;

    void setShape(std::unique_ptr<b2Shape> shape);
    void deleteShape();

    std::unique_ptr<b2Shape> ownedShape;
};

// A level's body, drawn in its plain colour.
class CuttableComposedShape : public Box2DComposedShape, public OpenGLDrawable, public CuttableCompatible {
public:
    static CuttableComposedShape* create() { return make<CuttableComposedShape>(); }
    CuttableComposedShape();
    ~CuttableComposedShape() override;

    void updateStopped(float threshold) override;
    void draw() override;

    // Puts the outline, where the body stands, into a node; also into the stencil of a picture.
    void drawShapes(Node* node);
    void markShapeAsChanged();

    void applyLeftRightGravity();  // for one step

    UnownedPtr<CutElement> element = nullptr;        // that it was made from
    UnownedPtr<Switch> controllingSwitch = nullptr;  // until it flips
    bool isSwitchedIn = false;                       // comes with the flip instead of going
    bool showsHitCount = false;
    ForwardRefPtr<DrawNode> drawNode;
};

// A level's body with a picture and, where it takes several hits, their number.
class TexturedCuttableComposedShape : public CuttableComposedShape {
public:
    static TexturedCuttableComposedShape* create() { return make<TexturedCuttableComposedShape>(); }
    TexturedCuttableComposedShape();
    ~TexturedCuttableComposedShape() override;

    void draw() override;

    ForwardRefPtr<OpenGLPolygonTexture> texture;
    ForwardRefPtr<OpenGLPolygonTexture> switchedTexture;  // its own, while `texture` shows the switch's look
    int shownHitCount = -1;
    ForwardRefPtr<Label> hitCountLabel;  // on the picture
};
