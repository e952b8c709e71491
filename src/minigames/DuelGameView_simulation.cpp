/*
 * Works out a whole round in one go, before the players see any of it. shoot puts each player's
 * bullet or grenade into the physics world, and simulateFrame runs until none is left. Contacts
 * and explosions do not change the elements or people for good; they are written down as steps,
 * which playSimulation then shows. The steps also tell whose shot is whose, so shooterOf and isHit
 * need them. handledShapes and hitCounts hold what has happened so far in the round.
 */
#include "foundation/Geometry.h"
#include "minigames/DuelGameView.h"
#include "play/Bullet.h"
#include "play/Contacts.h"
#include "play/CuttableComposedShape.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/Numbers.h"
#include "play/Victim.h"

#include <Box2D/Dynamics/Contacts/b2Contact.h>
#include <algorithm>

using namespace Contacts;
using enum DuelStepSimulationState;

namespace {

bool contains(const RefList<Shapes::Shape>& list, const Shapes::Shape* wanted) {
    return std::ranges::any_of(list, [&](const Shapes::Shape* shape) { return shape == wanted; });
}

}  // namespace

void DuelGameView::createSteps() {
    for (DuelPlayer* player : players()) player->steps = std::make_unique<DuelSteps>(finalScale, playFieldCenter);
}

void DuelGameView::clearSteps() {
    for (DuelPlayer* player : players()) player->steps.reset();
}

// Both turns must be set by now. The call returns when the round is fully worked out and its
// playback has begun.
void DuelGameView::startSimulation() {
    simulate();
    playSimulation();
}

void DuelGameView::simulate() {
    // Comes before the first world step, because the contact callbacks ignore everything in other
    // states.
    updateSimulationState(Simulating);
    createSteps();
    simulationStep = 0;
    explosionList.clear();
    // Counts start afresh each round; the hits of earlier rounds have already been taken off
    // hitsLeft during playback.
    hitCounts.clear();
    handledShapes.clear();
    for (DuelPlayer* player : players()) {
        killer = player->shooter;
        if (killer && !player->turn.didNotShoot) shoot(*player);
    }
    // The loop above left killer on player2's figure, so it goes back to the local player.
    killer = localPlayer().shooter;
    while (!bullets.empty() || !grenades.empty()) simulateFrame();
}

// Power matters for grenades alone; bullets always start with the same impulse. The shot is stored
// in the steps before the world moves, because contacts ask shooterOf about it.
void DuelGameView::shoot(DuelPlayer& player) {
    const float angle = player.turn.angle;
    if (grenadeAmmunition) {
        Grenade* grenade = createGrenadeAtCenter(player.shooter->handShootCenterWithAngle(angle), false);
        push(grenade->body, player.turn.power * Numbers::grenadeImpulse, angle);
        player.steps->grenade = grenade;
        record(player, DuelStepTypeGrenade, grenade->position);
    } else {
        Bullet* bullet = createBulletAtCenter(player.shooter->shootCenterWithAngle(angle), false);
        push(bullet->body, Numbers::bulletImpulse, angle);
        player.steps->bullet = bullet;
        record(player, DuelStepTypeBullet, bullet->position);
    }
}

void DuelGameView::record(DuelPlayer& player, DuelStepType type, Point center) {
    player.steps->addStep(DuelStep::createStep(type, simulationStep, center));
}

// Contacts happen inside stepWorld, before the counter goes up, so in the first frame they are
// recorded at step 0 and a shot's end at step 1. Shots are removed last, as the calls before still
// need to find their owners.
void DuelGameView::simulateFrame() {
    stepWorld();
    ++simulationStep;
    bulletsTTL();
    for (Bullet* bullet : bullets)
        if (isOut(bullet)) addElementToDestroy(bullet);
    burnFuses();
    breakShapes();
    removeShots();
}

void DuelGameView::burnFuses() {
    for (Grenade* grenade : grenades) {
        // Every second position is enough for the record; explosions and exits get a step of their
        // own in removeShots.
        if (simulationStep % 2 == 0) record(*shooterOf(grenade), DuelStepTypeGrenade, grenade->position);
        --grenade->graceFrames;
        // For a grenade hitsLeft is the fuse, one per frame. The test for exactly 0 makes it go
        // off once.
        if (--grenade->hitsLeft == 0) explosionList.push_back(grenade);
        if (isOut(grenade)) addElementToDestroy(grenade);
    }
}

// What breaks stays in the world until the players see it break.
void DuelGameView::breakShapes() {
    // blowUp may add to this list, so a chain reaction runs to its end within one frame.
    while (!explosionList.empty()) {
        const ForwardRefPtr<Shapes::Shape> shape = explosionList.front();
        explosionList.erase(explosionList.begin());
        // Marked before blowUp, so a shape cannot set itself off again. From here on bullets also
        // pass through it.
        handledShapes.insert(shape);
        auto* rules = dynamic_cast<CuttableCompatible*>(shape.get());
        if (rules->isGrenade) {
            // Lets removeShots tell an explosion from a grenade that left the field.
            rules->isDestroyed = true;
            addElementToDestroy(shape);
        }
        if (rules->isGrenade || rules->isExplosive) blowUp(shape);
    }
}

// A grenade spares who threw it.
void DuelGameView::blowUp(const Shapes::Shape* source) {
    const Point center = ExplosionCenter(source);
    const float radius = ExplosionRadius(source);
    for (Shapes::Shape* shape : cuttables) {
        if (handledShapes.contains(shape) || contains(explosionList, shape) ||
            !isCuttableTouchedByExplosionAtCenter(shape, center, radius))
            continue;
        explosionList.push_back(shape);
        const auto* rules = dynamic_cast<CuttableCompatible*>(shape);
        // A grenade caught in a blast goes off too, but its end is recorded by removeShots. Other
        // shapes go into player1's record whoever caused the blast, which does no harm since
        // playback reads both.
        if (!rules->isGrenade)
            player1.steps->addStep(
                DuelStep::createStep(DuelStepTypeElementBroken, simulationStep, rules->elementIndex));
    }
    // An exploding element has no shooter, so it can hurt either player. One hit per player is
    // enough, hence the isHit test.
    for (DuelPlayer* player : players()) {
        if (!player->body || isHit(*player) || shooterOf(source) == player ||
            !isVictimTouchedByExplosionAtCenter(player->body, center, radius))
            continue;
        auto hit = DuelStep::createStep(DuelStepTypeBodyBlasted, simulationStep, player->body->elementIndex);
        hit->impactAngle = Utils::angleRadianBetweenPoints(center, player->body->position);
        // Goes into the enemy's record, where isHit looks for it, even when an element caused the
        // blast.
        enemyOf(*player).steps->addStep(std::move(hit));
    }
}

void DuelGameView::removeShots() {
    for (const Shapes::Shape* shot : shapesToDestroy) {
        DuelPlayer& player = *shooterOf(shot);
        const bool isExploded = dynamic_cast<const CuttableCompatible*>(shot)->isDestroyed;
        record(player,
               player.steps->bullet ? DuelStepTypeBulletEnd
               : isExploded         ? DuelStepTypeGrenadeExplosion
                                    : DuelStepTypeGrenadeEnd,
               shot->position);
        // Happens after the end is recorded, since shooterOf finds the player by these pointers.
        player.steps->bullet.reset();
        player.steps->grenade.reset();
    }
    // The list is emptied before the loop, so nothing that removal does to it can disturb the
    // iteration.
    for (const auto& shot : std::exchange(shapesToDestroy, {})) removeFromWorld(shot);
}

// Returns null for anything that is not a shot in flight. blowUp relies on that for exploding
// elements.
DuelPlayer* DuelGameView::shooterOf(const Shapes::Shape* shot) {
    for (DuelPlayer* player : players())
        if (shot == player->steps->bullet || shot == player->steps->grenade) return player;
    return nullptr;
}

// Means hit in this round's record, not dead on screen: it is already true while playback still
// shows the player standing. A player without a body is not hit.
bool DuelGameView::isHit(const DuelPlayer& player) {
    return player.body && enemyOf(player).steps->victimWillBeKilled(player.body->elementIndex);
}

bool DuelGameView::contactIsEnabled(b2Contact* contact) const {
    if (const Meeting throwing = meetingOf(contact, flyingGrenades, victimParts))
        return !ignoreGrenadeAndVictimContact(shapeOf<Grenade>(throwing.first),
                                              shapeOf<KillablePart>(throwing.second)->victim);
    const Meeting shot = meetingOf(contact, flyingBullets, levelShapes);
    // Broken shapes stay in the world until playback, so bullets have to be let through them here.
    return !shot || !handledShapes.contains(shapeOf<Shapes::Shape>(shot.second));
}

// While it leaves the hand.
bool DuelGameView::ignoreGrenadeAndVictimContact(const Grenade* grenade, const Victim* victim) const {
    const DuelPlayer& thrower = grenade == player1.steps->grenade ? player1 : player2;
    // burnFuses takes one off after each world step: with 3 grace frames, the grenade passes
    // through its thrower in three steps and can touch him in the fourth.
    return grenade->graceFrames > 0 && victim == thrower.body;
}

void DuelGameView::beginContact(Box2DWorld*, b2Contact* contact) {
    if (state != Simulating || !contactIsEnabled(contact)) return;
    const Meeting shot = meetingOf(contact, flyingBullets, levelShapes);
    auto* bullet = shapeOf<Bullet>(shot.first);
    if (!bullet) return;
    DuelPlayer& shooter = *shooterOf(bullet);
    // The exact point of contact, so that the recorded path has its corner at the wall and not at
    // the nearest frame.
    record(shooter, DuelStepTypeBullet, world->removeRatioFromPoint(bullet->body->GetPosition()));
    // With 2 left the first contact lets the bullet go on, and the second ends it.
    if (bullet->bouncesLeft-- <= 1) addElementToDestroy(bullet);
    if (auto* shape = shapeOf<CuttableComposedShape>(shot.second)) hitShape(shape, shooter);
}

void DuelGameView::hitShape(CuttableComposedShape* shape, DuelPlayer& shooter) {
    if (!shape->isBreakable && !shape->isExplosive) return;
    // hitsLeft stays untouched because playback lowers it later. With 3 hits left, the first two
    // contacts are recorded as hits and the third as a break.
    const bool breaks = ++hitCounts[shape] >= shape->hitsLeft;
    // A second bullet in the same world step must not record the same break twice.
    if (breaks && contains(explosionList, shape)) return;
    if (breaks) explosionList.push_back(shape);
    shooter.steps->addStep(DuelStep::createStep(breaks ? DuelStepTypeElementBroken : DuelStepTypeElementHit,
                                                simulationStep, shape->elementIndex));
}

// Bullets fly through people, and only the other one's hurt.
void DuelGameView::preSolveContact(Box2DWorld*, b2Contact* contact, const b2Manifold*) {
    if (state != Simulating) return;
    if (const Meeting shot = meetingOf(contact, flyingBullets, victimParts)) {
        // Box2D enables a contact again in every step, so it has to be switched off each time.
        contact->SetEnabled(false);
        const auto* bullet = shapeOf<Bullet>(shot.first);
        // A bullet already spent in this step does no more harm.
        if (!bullet->queuedForRemoval) hitPart(shapeOf<KillablePart>(shot.second), *shooterOf(bullet), contact);
    }
    if (!contactIsEnabled(contact)) contact->SetEnabled(false);
}

void DuelGameView::hitPart(KillablePart* part, DuelPlayer& shooter, b2Contact* contact) {
    // The contact comes back in each step while the bullet is inside, so a part is recorded once.
    // Other parts on its way get steps of their own.
    if (part->victim != enemyOf(shooter).body || part->isRecorded) return;
    part->isRecorded = true;
    auto hit = DuelStep::createStep(DuelStepTypeBodyShot, simulationStep, part->victim->elementIndex);
    hit->partIndex = part->partIndex;
    hit->impactCenter = impactCenterWithPart(part, part->victim, contact);
    hit->impactNormal = Box2DWorld::box2DVectToPoint(hitOn(part->body, contact).direction);
    hit->impactAngle = Utils::angleRadianBetweenPoints(hit->impactNormal, {});
    shooter.steps->addStep(std::move(hit));
}
