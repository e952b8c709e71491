#pragma once

#include "foundation/Box2DPolygon.h"
#include "foundation/OpenGLDrawable.h"

namespace engine {
class DrawNode;
}
class OpenGLPolygonTexture;
class Victim;

// A limb of a ragdoll.
class KillablePart : public Box2DPolygon, public OpenGLDrawable {
public:
    static KillablePart* create() { return make<KillablePart>(); }
    KillablePart();
    ~KillablePart() override;

    void changeRepresentation(OpenGLPolygonTexture* picture);
    void setOpenGLView(Node* node);  // where it is drawn
    void drawPart();
    void draw() override { drawPart(); }

    bool shouldThrowBlood();  // counts a frame

    UnownedPtr<Victim> victim = nullptr;
    int partIndex = 0;                            // 0 is the torso
    ForwardRefPtr<OpenGLPolygonTexture> texture;  // null for feet

    bool hit = false;
    bool isRecorded = false;                 // as hit, in a duel that is not shown yet
    ForwardRefPtr<Shapes::Polygon> hitMark;  // in the part's own frame
    ForwardRefPtr<DrawNode> hitMarkNode;     // moves with the picture
    float hitAngle = 0;                      // in which blood flies
    int bloodFrames = 0;
};
