#pragma once

#include "foundation/Box2DPolygon.h"
#include "foundation/OpenGLDrawable.h"
#include "play/CuttableCompatible.h"

#include <vector>

class CutElement;
class CuttableComposedShape;
class OpenGLPolygonTexture;

// Makes the bodies that it controls come or go when it is touched.
class Switch : public Box2DPolygon, public OpenGLDrawable, public CuttableCompatible {
public:
    static Switch* create() { return make<Switch>(); }
    Switch();
    ~Switch() override;

    void flipSwitch();  // once
    void draw() override;

    bool isFlipped = false;
    UnownedPtr<CutElement> element = nullptr;
    std::vector<UnownedPtr<CuttableComposedShape>> controlledShapes;  // until they have come or gone
    ForwardRefPtr<OpenGLPolygonTexture> offTexture, onTexture;        // before and after the flip
};
