/*
 * Turns a touch into an aim line and, when the finger lifts, into a bullet, a rocket or a grenade.
 * A finger is remembered in aimingTouch even while aiming isn't possible, so that
 * aimWithEarlyTouch can take it up later; touchState is aiming only from startAiming to endAim.
 * The line on screen and the shot both come from aimAt, so they agree on start and angle. Each
 * kind of shot is set up by prepareShot, then adjusted, then added to the world, and only after
 * that pushed, since the push needs its body.
 */
#include "engine/DrawNode.h"
#include "engine/Sprite.h"
#include "engine/Touch.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/Geometry.h"
#include "foundation/IconSprite.h"
#include "foundation/InteractionsManager.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/RibbonTrail.h"
#include "foundation/UCGContext.h"
#include "overlays/PowerupAllButtonView.h"
#include "play/Bullet.h"
#include "play/GameView.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/Numbers.h"
#include "play/ShootPowerIndicator.h"
#include "play/Victim.h"
#include "play/Weapon.h"
#include "services/SoundManager.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using namespace Utils;

namespace {

constexpr float pi = std::numbers::pi_v<float>;

constexpr float crosshairSize = 24;  // in design points

constexpr const char* trailPicture = "Misc/bullet_trail.png";
constexpr const char* rocketTrailColor = "ff9e06";
constexpr int trailLength = 20;  // in frames

RibbonTrail* createTrail(float width, Sprite* picture) {
    RibbonTrail* trail = RibbonTrail::createType(trailLength);
    trail->headWidth = width;
    trail->textureSprite = picture;
    return trail;
}

}  // namespace

// The view keeps every touch that it is offered.
bool GameView::onTouchBegan(Touch* touch, Event*) {
    // A second finger changes nothing while the first one aims. Before that, the latest finger
    // replaces the one remembered.
    if (touchState == aiming) return true;
    aimingTouch = touch;
    if (canAim()) startAiming();
    return true;
}

// The killer has to exist because startAiming goes straight on to aimAt, which reads his shoulder.
bool GameView::canAim() const {
    return touchState == idle && killer && !ownBodyIsDead() && !InteractionsManager::sharedInstance().isIgnoring();
}

// Call only when canAim() holds. The line goes to where the finger is now, not to where it came
// down, which matters for a finger that waited.
void GameView::startAiming() {
    touchState = aiming;
    updateShootLine(aimingTouch->position);
}

// A hasty second tap on the button that brought the level doesn't shoot.
void GameView::aimWithEarlyTouch() {
    // The finger is tested first, as the lines below read it. It must be at least the longest tap
    // away from where it came down.
    if (!aimingTouch || outcomeReported || !canAim()) return;
    if (aimingTouch->position.distance(aimingTouch->start) >= Touch::longestTap()) startAiming();
}

void GameView::onTouchMoved(Touch* touch, Event*) {
    if (touchState == aiming && touch == aimingTouch) updateShootLine(touch->position);
}

// endAim comes first so that aiming ends even when the outcome is already reported. The line is
// then updated once more, because throwGrenade takes its power from the indicator, which has to
// match the point of release.
void GameView::onTouchEnded(Touch* touch, Event*) {
    if (!endAim(touch) || outcomeReported) return;

    updateShootLine(touch->position);
    if (ownBodyIsDead()) return;  // what he was armed with stays in the stock
    if (takeShot()) {
        shootAtCenter(touch->position);
    } else {
        soundManager->playEmpty();
    }
    // This comes after the shot, which still reads the borrowed weapon, and also after an empty
    // click. The type is read before the weapon is put back.
    if (killer->savedWeapon) {
        powerUpAllView->apply(killer->weapon->type);
        killer->revertWeapon();
    }
}

// True only if this finger was really aiming. A finger that never got to aim is forgotten too, or
// aimWithEarlyTouch could start with one that is already lifted.
bool GameView::endAim(const Touch* touch) {
    if (touch != aimingTouch) return false;
    aimingTouch.reset();
    if (touchState != aiming) return false;
    touchState = idle;
    return true;
}

// Who lost his finger to something else didn't mean to shoot.
void GameView::onTouchCancelled(Touch* touch) {
    endAim(touch);
}

// False without an ownBody: only the friendly fire shooters of placeCharacter have one that can be
// killed.
bool GameView::ownBodyIsDead() const {
    return ownBody && ownBody->killed;
}

// Measures from the shoulder first. A finger closer than closestAim gives no steady direction, so
// the last aimVector stays and the target is then not the finger. Distance and angle are taken
// from shootCenter's point, not from the shoulder.
GameView::Aim GameView::aimAt(Point target) {
    const Point vector = target - killer->shoulder;
    if (vector.length() >= finalScaledValue(Numbers::closestAim)) aimVector = vector;

    Aim aim;
    aim.target = killer->shoulder + aimVector;
    aim.start = killer->shootCenter(aim.target);
    aim.distance = aim.start.distance(aim.target);
    aim.angle = angleRadianBetweenPoints(aim.start, aim.target);
    return aim;
}

void GameView::updateShootLine(Point target) {
    const Aim aim = aimAt(target);
    killer->cancelArmAnimation();
    // The arm is built pointing up, so an aim angle of 0 turns it by pi / 2 and an angle of pi / 2
    // leaves it upright.
    killer->armPolygon->rotation = pi / 2 - aim.angle;
    aimLine->rotation = -aim.angle;
    // The line is placed by its middle, so half its length is added to make it begin at the
    // muzzle: with a muzzle at 10 and a length of 100 the middle is at 60.
    const float muzzle = killer->shootingLineOffset();
    aimLine->position = aim.at(muzzle + aimLineLength / 2);

    // Short of the finger, which would hide it.
    const float crosshair = std::max(aim.distance - shootIndicatorTexture->size.width, muzzle);
    // Never behind the muzzle: with a width of 24 and a muzzle at 30, a finger 100 away puts the
    // crosshair at 76, and one 40 away at 30 instead of 16.
    shootIndicatorTexture->polygon->position = aim.at(crosshair);

    if (!killer->weapon->isGrenade) return;
    // A scaled pull up to minPowerDistance gives power 0, and one of minPowerDistance +
    // maxPowerLength or more gives 1. With the crosshair at the muzzle the pull is negative, hence
    // the lower clamp.
    const float pull = (crosshair - muzzle) * Numbers::pullShare - minPowerDistance;
    const float power = std::clamp(pull / maxPowerLength, 0.f, 1.f);
    shootPowerIndicator->updateWithCenter(aim.at(muzzle), aimLine->rotation, power);
}

// Expects that takeShot has already granted the shot, as it doesn't look at the stock. Grenades
// are told by isGrenade before the type is looked at.
Shapes::Shape* GameView::shootAtCenter(Point target) {
    const Aim aim = aimAt(target);
    ++shotsFired;
    hasShot = true;
    killer->weapon->isGrenade ? soundManager->playThrow() : soundManager->playShoot();
    soundManager->hapticImpact();
    if (killer->weapon->isGrenade) return throwGrenade(aim);
    if (killer->weapon->type == PowerUpTypeRocketLauncher) return fireRocket(aim);
    return fireBullet(aim);
}

// Needs updateShootLine to have run for the same target, since the power is read back from the
// indicator: 0.5 there gives half of grenadeImpulse. Only the power-up grenade gets its own
// explosion factor, which depends on whether the shooter has a body to be hit.
Grenade* GameView::throwGrenade(const Aim& aim) {
    Grenade* grenade = createGrenadeAtCenter(aim.at(killer->shootingLineOffset()), true);
    if (killer->weapon->type == PowerUpTypeGrenade)
        grenade->explosionFactor = ownBody ? Numbers::ownBlast : Numbers::powerupBlast;
    push(grenade->body, shootPowerIndicator->power * Numbers::grenadeImpulse, aim.angle);
    grenade->body->ApplyAngularImpulse(killer->facing ? Numbers::grenadeSpin : -Numbers::grenadeSpin, true);
    killer->animateArm();
    return grenade;
}

Rocket* GameView::fireRocket(const Aim& aim) {
    Rocket* rocket = createRocketAtCenter(aim.at(killer->shootingLineOffset()), true);
    rocket->texture->polygon->rotation = aim.angle;
    push(rocket->body, Numbers::rocketImpulse, aim.angle);
    return rocket;
}

// Starts at aim.start, while rockets and grenades start at the muzzle. The push is the same
// however far the finger is.
Bullet* GameView::fireBullet(const Aim& aim) {
    Bullet* bullet = createBulletAtCenter(aim.start, true);
    if (killer->weapon->type == PowerUpTypeGoldenGun) {
        // Tinted at the first golden shot and kept for later ones. The trail set below exists
        // because the bullet was created with one.
        if (!goldenTrailSprite) goldenTrailSprite = tintedTrailPicture(ThemeManager::sharedInstance().goldColor);
        bullet->isGolden = true;
        bullet->trail->textureSprite = goldenTrailSprite;
    }
    push(bullet->body, Numbers::bulletImpulse, aim.angle);
    return bullet;
}

// Makes the bullet without adding it to the world; a null picture means no trail.
Bullet* GameView::newBullet(Sprite* trailPicture) const {
    Bullet* bullet = Bullet::create();
    bullet->parent = elementsNode;
    bullet->radius = bulletRadius;
    bullet->polygon->color = theme->bulletColor;
    if (trailPicture) bullet->trail = createTrail(bulletTrailWidth, trailPicture);
    return bullet;
}

Bullet* GameView::createBulletAtCenter(Point center, bool withTrail) {
    Bullet* bullet = newBullet(withTrail ? bulletTrailSprite.get() : nullptr);
    prepareShot(bullet, center, bulletRadius, bulletFixture);
    // Flies straight. This has to stand between prepareShot, which makes the descriptor, and
    // addShape.
    bullet->bodyDescriptor->gravityScale = 0;
    world->addShape(bullet);
    return bullet;
}

Grenade* GameView::newGrenade(const Weapon* thrown, Sprite* trailPicture) const {
    Grenade* grenade = Grenade::create();
    grenade->parent = elementsNode;
    grenade->drawnByOwner = true;
    // A copy, because the weapon in the hand keeps its own picture. Its position is cleared since
    // prepareWeapon had moved it to the hand.
    grenade->texture = thrown->texture->copy();
    grenade->texture->polygon->position = {};
    grenade->texture->parent = elementsNode;
    if (trailPicture) grenade->trail = createTrail(grenadeTrailWidth, trailPicture);
    return grenade;
}

// grenadeRadius comes from createCurrentKillerOfHeight, so a killer must have been made first.
// Unlike the other shots, a grenade keeps its gravity.
Grenade* GameView::createGrenadeAtCenter(Point center, bool withTrail) {
    if (!grenadeTrailSprite) grenadeTrailSprite = Sprite::create(trailPicture);
    Grenade* grenade = newGrenade(killer->weapon, withTrail ? grenadeTrailSprite.get() : nullptr);
    prepareShot(grenade, center, grenadeRadius, grenadeFixture);
    world->addShape(grenade);
    return grenade;
}

Rocket* GameView::createRocketAtCenter(Point center, bool withTrail) {
    const float radius = Numbers::rocketSize * grenadeRadius;
    Rocket* rocket = Rocket::create();
    rocket->parent = elementsNode;
    rocket->drawnByOwner = true;
    rocket->explosionFactor = ownBody ? Numbers::ownBlast : Numbers::rocketBlast;
    rocket->texture->parent = elementsNode;
    rocket->texture->createPolygonAndTextureWithSize({2 * radius, 2 * radius}, true, [](const auto& context) {
        ThemeManager::sharedInstance().currentCharacter->drawRocketInContext(context, {{}, context->contentSize()});
    });
    if (withTrail) {
        rocketTrailSprite = tintedTrailPicture(ColorManager::colorForHex(rocketTrailColor));
        rocket->trail = createTrail(radius / 4, rocketTrailSprite);
    }
    prepareShot(rocket, center, radius, rocketFixture);
    rocket->bodyDescriptor->gravityScale = 0;
    // Hits can't turn the rocket, so it keeps its heading.
    rocket->bodyDescriptor->fixedRotation = true;
    world->addShape(rocket);
    return rocket;
}

// Must run before addShape. The fixture is copied so that a change to one shot doesn't reach the
// next. The bullet flag makes Box2D check the whole path against moving bodies too, or a fast shot
// could jump over a thin limb between two steps.
void GameView::prepareShot(Box2DCircle* shot, Point center, float radius, const Box2DFixtureDescriptor* fixture) const {
    shot->position = center;
    shot->radius = radius;
    shot->fixtureDescriptor = fixture->copy();
    shot->bodyDescriptor = Box2DBodyDescriptor::dynamicBody();
    shot->bodyDescriptor->angularDamping = Numbers::angularDamping;
    shot->bodyDescriptor->bullet = true;
}

// Works on a fresh sprite, so tinting leaves the plain trail pictures as they are.
Sprite* GameView::tintedTrailPicture(Color color) {
    Sprite* picture = Sprite::create(trailPicture);
    IconSprite::updateSpriteColor(color, picture);
    return IconSprite::rasterizeSprite(picture);
}

void GameView::createShootIndicatorTexture() {
    const float side = finalScaledValue(crosshairSize), thickness = 0.1f * side, tick = 0.375f * side;
    shootIndicatorTexture = OpenGLPolygonTexture::create();
    shootIndicatorTexture->parent = hudNode;
    shootIndicatorTexture->createPolygonAndTextureWithSize({side, side}, false, [&](const auto& context) {
        UCGContextSetFillColorWithColor(context, ColorManager::colorForColorStruct(theme->bandColor));
        DrawThickCircle(context, {side / 2, side / 2}, 4 * thickness, 3 * thickness, 0, 2 * pi);
        // With a side of 24 the thickness is 2.4 and a tick is 9 long: ticks run from 0 to 9 and
        // from 15 to 24, which leaves 6 open in the middle. Each pass draws one vertical and one
        // horizontal tick.
        const float middle = (side - thickness) / 2, end = side - tick;
        for (const float start : {0.f, end}) {
            UCGContextFillRect(context, {middle, start, thickness, tick});
            UCGContextFillRect(context, {start, middle, tick, thickness});
        }
    });
}
