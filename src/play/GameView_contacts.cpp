/*
 * Turns Box2D's contact callbacks into game events: sounds, breakage, kills, flipped switches,
 * ricochets and explosions. shouldCollide settles whether two fixtures may meet, beginContact
 * applies the effects of a new touch, and preSolveContact, which Box2D repeats in each step of a
 * lasting touch, shoots people and disables contacts that must not block. All this runs inside the
 * physics step, when Box2D's world is locked against adding or removing bodies, so work on the
 * world itself is handed to addStepAction or addElementToDestroy. A Meeting holds the side from
 * the first group asked for as first and the other as second.
 */
#include "foundation/Box2DCollisionMatrix.h"
#include "foundation/Geometry.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/RepeatSoundPlayer.h"
#include "foundation/TessikAnimation.h"
#include "play/Bullet.h"
#include "play/Contacts.h"
#include "play/CuttableComposedShape.h"
#include "play/GameView.h"
#include "play/Grenade.h"
#include "play/Numbers.h"
#include "play/Switch.h"
#include "play/Victim.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"

#include <Box2D/Dynamics/Contacts/b2Contact.h>
#include <algorithm>
#include <cmath>
#include <utility>

using namespace Contacts;

namespace {

// At these values a fade lasts 0.15 × 60 = 9 frames.
constexpr float fadeTime = 0.15f, frameTime = 1 / 60.f;  // in seconds

// Or with sounds of their own
constexpr int silent = victimParts | flyingBullets | 1 << CollisionGroupSilent;

}  // namespace

// A rocket starts too near to the shooter's own body to leave without touching it.
bool GameView::shouldCollide(Box2DWorld*, b2Fixture* a, b2Fixture* b) {
    // The fixtures come in no fixed order, so the caller tries this test both ways round.
    const auto leaves = [this](const b2Fixture* shot, const b2Fixture* body) {
        const auto* part = shapeOf<KillablePart>(body);
        return part && part->victim == ownBody && shapeOf<Rocket>(shot);
    };
    // Without the check of ownBody, a part with no victim would equal a null ownBody and rockets
    // would fly through it.
    if (ownBody && (leaves(a, b) || leaves(b, a))) return false;
    return collisionMatrix->groupIndex(a->GetFilterData().groupIndex, b->GetFilterData().groupIndex);
}

// Sounds and breakage by force come first, then one check for each kind of event. Each check picks
// its own sides from the contact and returns when they aren't there, so one contact can set off
// several.
void GameView::beginContact(Box2DWorld*, b2Contact* contact) {
    if (passThroughEachOther(contact)) return;

    const float intensity = intensityOf(contact);
    // Two dynamic shapes that crash into each other both break, which is why both sides are tested
    // instead of taking only the first of the meeting.
    if (intensity > Numbers::breakingImpact && meetingOf(contact, dynamicShapes, levelShapes | victimParts))
        for (const b2Fixture* side : {contact->GetFixtureA(), contact->GetFixtureB()})
            if (isIn(side, dynamicShapes)) breakPolygon(shapeOf<CuttableComposedShape>(side));
    // One silent side is enough to mute the contact; a grenade on either side changes which sound
    // is heard.
    if (intensity > Numbers::heardImpact && !meetingOf(contact, silent, everything))
        (meetingOf(contact, flyingGrenades, everything) ? grenadeContactSound : contactSound)->play();
    if (intensity > Numbers::heardOnPeople && meetingOf(contact, victimParts, ~(flyingGrenades | switchSensors)))
        victimContactSound->play();

    checkSwitchContact(contact);
    checkKillingContact(contact);
    // A bullet breaks a level shape at any speed, with no threshold of intensity. This comes
    // before checkNotFixedContact, which gives no push to a shape already queued for removal.
    if (const Meeting shot = meetingOf(contact, flyingBullets, levelShapes))
        breakPolygon(shapeOf<CuttableComposedShape>(shot.second));
    checkBulletTTLContact(contact);
    checkNotFixedContact(contact);
    checkSensitiveContact(contact);
}

// Box2D enables a contact again in each step, so SetEnabled(false) has to be repeated here for as
// long as the two overlap. shootPart can therefore run more than once for one bullet and part; the
// killed and hit flags keep the count and the mark single.
void GameView::preSolveContact(Box2DWorld*, b2Contact* contact, const b2Manifold*) {
    if (const Meeting shot = meetingOf(contact, flyingBullets, everything)) {
        const auto* bullet = shapeOf<Bullet>(shot.first);
        auto* part = isIn(shot.second, victimParts) ? shapeOf<KillablePart>(shot.second) : nullptr;
        // A golden bullet flies on through whatever it touches, while beginContact still reports
        // those touches.
        if (bullet && bullet->isGolden) contact->SetEnabled(false);
        // A bullet waiting for removal shoots nobody.
        if (bullet && part && !bullet->queuedForRemoval) {
            contact->SetEnabled(false);
            shootPart(part, bullet, contact);
        }
    }
    if (passThroughEachOther(contact)) contact->SetEnabled(false);
}

// Pass-through shapes meet only fixed shapes and shots.
bool GameView::passThroughEachOther(b2Contact* contact) const {
    // Saves the search below, which would otherwise run for each contact in each step.
    if (passThroughShapes.empty()) return false;
    const b2Fixture *a = contact->GetFixtureA(), *b = contact->GetFixtureB();
    // Compares bodies and not fixtures, because one shape can have several fixtures on its body.
    const auto isPassThrough = [&](const b2Fixture* side) {
        return std::ranges::any_of(passThroughShapes,
                                   [&](const auto& shape) { return shape->body == side->GetBody(); });
    };
    constexpr int met = fixedShapes | flyingBullets | flyingGrenades;
    const bool aPasses = isPassThrough(a), bPasses = isPassThrough(b);
    // With A pass-through, a loose crate as B gives true and the two ignore each other; a bullet
    // as B is in met and gives false, so they collide. If both are pass-through, either one being
    // in met is enough for a collision.
    return (aPasses || bPasses) && !(aPasses && isIn(b, met)) && !(bPasses && isIn(a, met));
}

void GameView::shootPart(KillablePart* part, const Bullet* bullet, b2Contact* contact) {
    Victim* victim = part->victim;
    // Spared are parts that belong to nobody, hostages hit by a golden bullet, and the shooter's
    // own body until the bullet has bounced off a level shape, which checkBulletTTLContact
    // records.
    const bool isSpared =
        !victim || (bullet->isGolden && victim->hostage) || (!bullet->hasBounced && victim == ownBody);
    if (!isSpared) {
        // Has to come before kill, which sets killed: a headshot counts only when it ends a life.
        if (!victim->killed && part == victim->head) ++headshots;
        kill(victim);
        touchKillablePart(part, victim, contact, true);
    }
    checkOutcome();
}

// Something falls on somebody.
void GameView::checkKillingContact(b2Contact* contact) {
    auto* part = shapeOf<KillablePart>(meetingOf(contact, victimParts, levelShapes).first);
    if (!part) return;

    if (Victim* victim = part->victim) {
        const float intensity = intensityOf(contact);
        // Two separate thresholds: a moderate knock may only wake the victim, and a fragile one
        // has its own limit for dying.
        if (intensity > Numbers::wakingImpact) victim->setAwake(true);
        if (intensity > (victim->fragile ? Numbers::fragileImpact : Numbers::killingImpact)) {
            kill(victim);
            touchKillablePart(part, victim, contact, false);
        }
    }
    checkOutcome();
}

// Only the first call for a victim raises the count, so later hits on a body add no kills.
void GameView::kill(Victim* victim) {
    if (!victim->killed) ++kills;
    victim->setKilled(true);
}

void GameView::checkOutcome() {
    showResetBarIfNecessary();
    updateAllVictimsAreKilled();
    checkIfLevelIsComplete();
}

// Only the first hit on a part leaves a mark. addImpactToKillablePart creates hitMark, so the
// position can be set only after it.
void GameView::touchKillablePart(KillablePart* part, Victim* victim, b2Contact* contact, bool withImpulse) {
    if (part->hit) return;
    const Hit hit = hitOn(part->body, contact);
    // preSolveContact has disabled the bullet's contact, so the solver gives no push and this
    // impulse replaces it. Falling objects keep their contact enabled and need none.
    if (withImpulse)
        part->body->ApplyLinearImpulse(Numbers::bulletOnPeople * victim->relativeArea * hit.direction, hit.point, true);
    // The angle points back to where the hit came from: a hit straight down, (0, -1), gives π/2,
    // which is up.
    addImpactToKillablePart(part, std::atan2(-hit.direction.y, -hit.direction.x));
    part->hitMark->position = impactCenterWithPart(part, victim, contact);
}

// In the part's own frame, where the whole mark lies on the part.
Point GameView::impactCenterWithPart(const KillablePart* part, const Victim* victim, b2Contact* contact) const {
    const Point hit = world->removeRatioFromPoint(part->body->GetLocalPoint(hitOn(part->body, contact).point));
    // Uses the same factor as the scale of hitMark, so this is the radius of the mark as drawn.
    const float markRadius = impactMark->containingBox().width / 2 * victim->relativeArea;
    const Size size = part->containingBox().size();
    const float x = size.width / 2 - markRadius, y = size.height / 2 - markRadius;
    // On the head the mark moves out along the hit's direction to the rim. With x = 15 and
    // markRadius = 5, a hit at (20, 0) lands at (15, 0), and one at (2, 0) at (6, 0). The max also
    // prevents a division by zero for a hit in the very centre.
    if (part == victim->head) return hit * (x / std::max(hit.length(), markRadius));
    // Elsewhere each axis is limited by itself: in a 20 × 40 part with markRadius 5, a hit at (10,
    // 3) moves to (5, 3).
    return {std::max(-x, std::min(x, hit.x)), std::max(-y, std::min(y, hit.y))};
}

void GameView::addImpactToKillablePart(KillablePart* part, float angle) {
    if (part->hit) return;
    part->hit = true;
    part->hitAngle = angle;
    if (!SettingsManager::sharedInstance().bloodDisabled) bloodSound->play();
    victimBulletContactSound->play();

    // Each part gets its own copy, since position, scale and colour differ from victim to victim.
    part->hitMark = Shapes::Polygon::create();
    part->hitMark->copyFrom(impactMark);
    part->hitMark->scaleX = part->hitMark->scaleY = part->victim->relativeArea;
    part->hitMark->color = part->victim->bloodColour;
}

void GameView::checkSwitchContact(b2Contact* contact) {
    constexpr int fingers = dynamicShapes | victimParts | flyingBullets | flyingGrenades;
    const ForwardRefPtr<Switch> button = shapeOf<Switch>(meetingOf(contact, switchSensors, fingers).first);
    // The flip happens at once, so a second touch in the same step finds the switch used. The
    // shapes change only after the step, and the counted reference in the lambda keeps the button
    // alive until then.
    if (!button || button->isFlipped) return;
    button->flipSwitch();
    soundManager->playSwitch();
    world->addStepAction([this, button] { changeControlledShapes(button); });
}

void GameView::changeControlledShapes(Switch* button) {
    bool someCome = false, someGo = false;
    // Emptying the list first means a switch can act on its shapes only once.
    for (CuttableComposedShape* shape : std::exchange(button->controlledShapes, {})) {
        shape->controllingSwitch = nullptr;
        (shape->isSwitchedIn ? someCome : someGo) = true;
        shape->isSwitchedIn ? bringIn(shape) : takeAway(shape);
    }
    // One sound for each direction, however many shapes the switch controls.
    if (someGo) soundManager->playDisappear();
    if (someCome) soundManager->playAppear();
}

void GameView::bringIn(CuttableComposedShape* shape) {
    const ForwardRefPtr<CuttableComposedShape> held = shape;  // only `drawables` has it yet
    removeFirst(drawables, shape);
    if (auto* textured = dynamic_cast<TexturedCuttableComposedShape*>(shape)) {
        // Until now texture held the ghost and switchedTexture the real picture. The ghost must
        // stop being drawn before the assignment lets go of it.
        textured->texture->stopDrawing();
        textured->texture = std::move(textured->switchedTexture);
    }
    world->addShape(shape);
}

// It breaks or explodes if it can, and fades otherwise.
void GameView::takeAway(CuttableComposedShape* shape) {
    shape->isDestroyed = true;
    addElementToDestroy(shape);
    auto* textured = dynamic_cast<TexturedCuttableComposedShape*>(shape);
    if (!textured || shape->isBreakable || shape->isExplosive) return;

    TessikAnimation* fade = TessikAnimation::create();
    fade->initWithDuration(fadeTime, frameTime);
    fade->manager = fireManager.get();
    // The animation takes over the picture, so it can go on fading after the shape is gone.
    fade->polygonTexture = std::move(textured->texture);
    fade->polygonTexture->stopDrawing();
    Shapes::Polygon* place = fade->polygonTexture->polygon;
    // Turns the picture's offset from the shape's origin into a place in the view: an offset of
    // (10, 0) on a shape at (100, 50) after a half turn gives (90, 50).
    place->position = shape->position + Utils::rotatePointAroundCenterRadians(place->position, shape->rotation);
    place->rotation += shape->rotation;
    tessikAnimations.push_back(fade);
}

void GameView::checkBulletTTLContact(b2Contact* contact) {
    auto* bullet = shapeOf<Bullet>(meetingOf(contact, flyingBullets, levelShapes).first);
    if (!bullet) return;
    if (bullet->queuedForRemoval) {
        soundManager->playContact();
    } else if (!bullet->isGolden) {
        soundManager->playRicochet();
    }
    bullet->hasBounced = true;
    // The old value is compared, so a bullet with 2 left stays with 1, and one with 1 left is
    // removed at this contact. Golden bullets count down too.
    if (bullet->bouncesLeft-- <= 1) addElementToDestroy(bullet);
}

// A bullet pushes what it hits, after the step.
void GameView::checkNotFixedContact(b2Contact* contact) {
    const Meeting shot = meetingOf(contact, flyingBullets, dynamicShapes);
    const auto* bullet = shapeOf<Bullet>(shot.first);
    const ForwardRefPtr<CuttableComposedShape> shape = shapeOf<CuttableComposedShape>(shot.second);
    if (!bullet || !shape || shape->queuedForRemoval || bullet->isGolden) return;
    // The hit is worked out now and copied, because the contact may no longer exist when the
    // action runs; the counted reference keeps the shape.
    world->addStepAction([shape, hit = hitOn(shape->body, contact)] {
        // Scaling by area gives small and large shapes of equal density the same change of speed,
        // while denser ones move less.
        shape->body->ApplyLinearImpulse(Numbers::bulletOnShapes * shape->relativeArea * hit.direction, hit.point, true);
    });
}

void GameView::checkSensitiveContact(b2Contact* contact) {
    // Two such rockets can hit each other, and then both must go off.
    for (const b2Fixture* side : {contact->GetFixtureA(), contact->GetFixtureB()}) {
        auto* rocket = isIn(side, flyingGrenades) ? shapeOf<Grenade>(side) : nullptr;
        if (!rocket || !rocket->explodesOnContact) continue;
        rocket->isDestroyed = true;
        addElementToDestroy(rocket);
    }
}
