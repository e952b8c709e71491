/*
 * Runs a ragdoll whose torso is this object and whose other parts hang on joints. updateParents
 * ties the parts to it and has to come before lookups, drawing and killing. Waking, by speed or by
 * death, widens the joint limits and drops the pin, so that a stiff figure collapses. Drawing goes
 * from the far limbs to the near ones, and blood is thrown from the parts that ask for it once it
 * is dead.
 */
#include "play/Victim.h"

#include "foundation/Box2DJoint.h"
#include "foundation/Box2DWorld.h"
#include "foundation/Geometry.h"
#include "foundation/GradientManager.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/ParticleAnimation.h"
#include "foundation/ParticleManager.h"
#include "services/SoundManager.h"

#include <Box2D/Dynamics/Joints/b2RevoluteJoint.h>
#include <Box2D/Dynamics/b2Body.h>
#include <algorithm>
#include <numbers>

namespace {

// How far the joints of a woken ragdoll turn, in radians. Knees and elbows bend one way.
constexpr float hipSwing = 0.3f * std::numbers::pi_v<float>;
constexpr float kneeBend = 0.8f * std::numbers::pi_v<float>;
constexpr float elbowBend = 0.6f * std::numbers::pi_v<float>;

// Box2D wants the lower limit first. Callers may pass 0 and a negative bend, so (0, -0.8π) becomes
// (-0.8π, 0).
void setLimits(const Box2DRevoluteJoint* joint, float a, float b) {
    static_cast<b2RevoluteJoint*>(joint->box2DJoint)->SetLimits(std::min(a, b), std::max(a, b));
}

}  // namespace

Victim::Victim() = default;

Victim::~Victim() {
    for (KillablePart* part : parts) part->victim = nullptr;  // the world may keep it longer
}

void Victim::updateParents() {
    // The torso counts as its own part, so hasBodyAsPart is true for it too.
    victim = this;
    parts = {upperArmA, upperArmB, thighA, thighB, head, forearmA, forearmB, lowerLegA, lowerLegB, footA, footB};
    int index = 0;
    for (KillablePart* part : parts) {
        // Numbers start at 1 because 0 means the torso in partForIndex: the head, fifth in the
        // list, gets 5 and is found again at parts[4].
        part->partIndex = ++index;
        part->victim = this;
    }
}

bool Victim::hasBodyAsPart(const KillablePart* part) const {
    return part->victim == this;
}

KillablePart* Victim::partForIndex(int index) {
    if (index == 0) return this;
    return index > 0 && index <= static_cast<int>(parts.size()) ? parts[index - 1] : nullptr;
}

void Victim::setOpenGLView(Node* node) {
    KillablePart::setOpenGLView(node);
    for (KillablePart* part : parts) part->setOpenGLView(node);
}

void Victim::setKilled(bool dead) {
    // A second kill ends here, so there is one scream for each death. Reviving passes through and
    // restores the living face, but leaves the ragdoll awake.
    if (killed && dead) return;
    killed = dead;
    if (dead) {
        SoundManager::sharedInstance().playRandomScream();
        setAwake(true);
    }
    head->changeRepresentation(dead ? deadFace : aliveFace);
}

void Victim::setAwake(bool wake) {
    // Joints are loosened just on the step from still to awake; going back to still does not
    // stiffen them.
    if (wake && !awake) loosenJoints();
    awake = wake;
}

void Victim::loosenJoints() {
    for (const auto& hip : {hipA, hipB}) setLimits(hip, -hipSwing, hipSwing);
    // Knees and elbows bend to opposite sides, and facing mirrors both: a knee may turn from 0 to
    // 144 degrees one way, an elbow from 0 to 108 the other.
    for (const auto& knee : {kneeA, kneeB}) setLimits(knee, 0, facing ? kneeBend : -kneeBend);
    for (const auto& elbow : {elbowA, elbowB}) setLimits(elbow, 0, facing ? -elbowBend : elbowBend);
    for (const auto& shoulder : {shoulderA, shoulderB})
        static_cast<b2RevoluteJoint*>(shoulder->box2DJoint)->EnableLimit(false);

    // A contact may have woken it: the world is locked, and the pin leaves after the step.
    if (pinJoint) world->addStepAction([pin = std::move(pinJoint)] { pin->world->removeJoint(pin); });
}

void Victim::updateAwake(float threshold) {
    // The torso's speed alone decides; a swinging arm does not wake the figure.
    if (body->GetLinearVelocity().Length() >= threshold) setAwake(true);
}

void Victim::updateStopped(float threshold) {
    countStillFrame(body->GetLinearVelocity().Length(), threshold);
}

void Victim::draw() {
    if (fragile && !killed) return;
    const struct {
        KillablePart *upperArm, *forearm, *thigh, *lowerLeg;
    } a{upperArmA, forearmA, thighA, lowerLegA}, b{upperArmB, forearmB, thighB, lowerLegB};
    // The side that is far from the viewer changes with facing, so that its limbs end up behind
    // the torso.
    const auto &far = facing ? a : b, &near = facing ? b : a;

    for (KillablePart* part : {far.upperArm, far.forearm, far.lowerLeg, far.thigh}) part->drawPart();
    if (!bodyOverLegs) drawTorsoAndHead();
    for (KillablePart* part : {near.lowerLeg, near.thigh}) part->drawPart();
    if (bodyOverLegs) drawTorsoAndHead();
    for (KillablePart* part : {near.forearm, near.upperArm}) part->drawPart();
    firstDraw = false;
}

void Victim::drawTorsoAndHead() {
    drawPart();
    head->drawPart();
    if (!firstDraw) return;
    // The dead face takes its place among the pictures now, and waits there.
    deadFace->parent = head->parent;
    // It is drawn once even while the victim lives, then hidden unless the victim is dead;
    // setKilled later swaps the faces.
    deadFace->draw();
    deadFace->setVisible(killed);
}

void Victim::addBloodParticles(ParticleManager* particles, float scale) {
    if (!killed) return;
    addBloodParticlesForVictimPart(this, particles, scale);
    // The feet throw no blood. The order matters with a gradient, as each part that throws takes
    // the next colour.
    for (KillablePart* part : {head, upperArmA, upperArmB, thighA, thighB, forearmA, forearmB, lowerLegB, lowerLegA})
        addBloodParticlesForVictimPart(part, particles, scale);
}

void Victim::addBloodParticlesForVictimPart(KillablePart* part, ParticleManager* particles, float scale) {
    if (!part->shouldThrowBlood()) return;
    const auto particle = particles->getAnimationOfColor(nextBloodColour());
    // The hit angle is kept relative to the part, so the part's present rotation is added; the hit
    // mark below is turned the same way.
    static_cast<GameViewBloodParticleAnimation*>(particle.get())->emissionAngle = part->hitAngle + part->rotation;
    particle->speedFactor = scale;
    particle->sizeFactor = relativeArea;
    particle->startPosition =
        part->position + Utils::rotatePointAroundCenterRadians(part->hitMark->position, part->rotation);
    particles->addAnimation(particle);
}

Utils::ColorManagerColor Victim::nextBloodColour() {
    if (!bloodGradient) return bloodColour;
    const Utils::ColorManagerColor colour = bloodGradient->colorStructForStep(bloodColourStep);
    // Steps run from 0 to stepCount inclusive: a gradient with 10 steps gives 11 colours before it
    // starts over.
    if (++bloodColourStep > bloodGradient->stepCount) bloodColourStep = 0;
    return colour;
}
