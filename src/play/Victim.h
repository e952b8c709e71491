#pragma once

#include "play/CuttableCompatible.h"
#include "play/KillablePart.h"

#include <vector>

class Box2DJoint;
class Box2DRevoluteJoint;
class CharacterTheme;
class ParticleManager;
namespace Utils {
class GradientManager;
}

// A victim, a hostage or the shooter's own body: a ragdoll around its torso. It stands like a
// statue until something wakes it.
class Victim : public KillablePart, public CuttableCompatible {
public:
    static Victim* create() { return make<Victim>(); }
    Victim();
    ~Victim() override;

    void updateParents();  // numbers the parts, once all are there
    bool hasBodyAsPart(const KillablePart* part) const;
    KillablePart* partForIndex(int index);
    void setOpenGLView(Node* node);

    void setKilled(bool dead);
    void setAwake(bool wake);
    void updateAwake(float threshold);  // in metres per second, as below
    void updateStopped(float threshold) override;

    void draw() override;
    void addBloodParticles(ParticleManager* particles, float scale);
    void addBloodParticlesForVictimPart(KillablePart* part, ParticleManager* particles, float scale);

    bool killed = false, awake = false;
    bool hostage = false;       // or the shooter's own body
    bool fragile = false;       // the shooter's own body: seen only when dead
    bool facing = false;        // the other way
    bool bodyOverLegs = false;  // torso and head are drawn over both legs
    bool firstDraw = true;
    float skinWidth = 0;  // CharacterTheme::widthPart of its height
    float radius = 0;     // for explosions

    UnownedPtr<CharacterTheme> skin = nullptr;
    Utils::ColorManagerColor bloodColour;
    UnownedPtr<const Utils::GradientManager> bloodGradient = nullptr;  // takes the colour's place
    int bloodColourStep = 0;

    ForwardRefPtr<KillablePart> upperArmA, upperArmB, thighA, thighB, head, forearmA, forearmB, lowerLegA, lowerLegB,
        footA, footB;
    std::vector<UnownedPtr<KillablePart>> parts;  // these, in this order
    ForwardRefPtr<OpenGLPolygonTexture> aliveFace, deadFace;

    ForwardRefPtr<Box2DRevoluteJoint> hipA, hipB, kneeA, kneeB, shoulderA, shoulderB, elbowA, elbowB;
    ForwardRefPtr<Box2DJoint> pinJoint;  // holds it until it wakes; may be null

private:
    void loosenJoints();
    void drawTorsoAndHead();
    Utils::ColorManagerColor nextBloodColour();
};
