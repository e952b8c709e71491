/*
 * Puts the shooter together from body, arm and weapon, and works out where shots start. armPolygon
 * holds the shoulder and the arm's angle, and draw hands both to the weapon and arm pictures each
 * frame. init makes the polygon and the two pictures, but the weapon has to be set from outside
 * before drawing or aiming.
 */
#include "play/Killer.h"

#include "foundation/Geometry.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "play/Weapon.h"

#include <cmath>
#include <numbers>
#include <utility>

namespace {

// A full turn of the arm.
constexpr int swingFrames = 8;
// Eight steps of 45 degrees make 360, so the arm ends at the angle where it began.
constexpr float swingStep = 2 * std::numbers::pi_v<float> / swingFrames;

}  // namespace

Killer::Killer() = default;

Killer::~Killer() {
    stopDrawing();
}

bool Killer::init() {
    armPolygon = Shapes::Polygon::create();
    bodyTexture = OpenGLPolygonTexture::create();
    armTexture = OpenGLPolygonTexture::create();
    return true;
}

void Killer::setShootingArmCenter(Point center) {
    shoulder = armPolygon->position = center;
}

void Killer::animateArm() {
    armSwingFrames = swingFrames;
    armSwingStep = facing ? -swingStep : swingStep;
}

// Has to be undone by revertWeapon before the next call, or the armed weapon would take the
// standard one's place in savedWeapon.
void Killer::updateWeaponAndSave(Weapon* armed) {
    savedWeapon = weapon;
    weapon->setVisible(false);
    weapon = armed;
}

void Killer::revertWeapon() {
    weapon->stopDrawing();
    weapon = std::move(savedWeapon);
    weapon->setVisible(true);
}

Point Killer::shootCenter(Point target) const {
    return shootCenterWithAngle(Utils::angleRadianBetweenPoints(shoulder, target));
}

// The muzzle lies on the arm's y axis before it is turned, while handShootCenterWithAngle starts
// from the x axis.
Point Killer::shootCenterWithAngle(float angle) const {
    return shoulder + Utils::rotatePointAroundCenterRadians({0, weapon->muzzleOffset}, angle);
}

Point Killer::handShootCenterWithAngle(float angle) const {
    return shoulder + Utils::rotatePointAroundCenterRadians({shootingLineOffset(), 0}, angle);
}

// Uses the arm's present rotation, so during a swing the point moves with it.
Point Killer::shootFireCenter() const {
    const Point hand = weapon->texture->polygon->position + weapon->offset;
    return armPolygon->position + Utils::rotatePointAroundCenterRadians(hand, armPolygon->rotation);
}

float Killer::shootingLineOffset() const {
    return std::abs(weapon->offset.x) + std::abs(weapon->texture->polygon->position.y);
}

void Killer::draw() {
    if (armSwingFrames > 0) {
        --armSwingFrames;
        armPolygon->rotation += armSwingStep;
    }
    bodyTexture->draw();
    weapon->texture->setPosition(armPolygon->position, armPolygon->rotation);
    weapon->draw();
    weapon->setVisible(weaponVisible);
    armTexture->setPosition(armPolygon->position, armPolygon->rotation);
    armTexture->draw();
}

void Killer::setVisible(bool visible) {
    bodyTexture->setVisible(visible);
    weapon->setVisible(visible);
    armTexture->setVisible(visible);
}

void Killer::stopDrawing() {
    bodyTexture->stopDrawing();
    // init sets no weapon, so it may still be null when the destructor gets here.
    if (weapon) weapon->stopDrawing();
    armTexture->stopDrawing();
}
