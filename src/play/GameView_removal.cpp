/*
 * Takes shapes out of a running game and works out what an explosion does to the others. Hits,
 * blasts and links only queue a shape in shapesToDestroy, and queuedForRemoval lets it in just
 * once; cleanPolygonsToRemove empties the queue later. For each entry it settles a victim's death,
 * crumbles or explodes what was destroyed, and then removes the bodies. An explosion can queue
 * more shapes, so bombs set each other off within one cleaning. didAddShape and willRemoveShape
 * keep the lists by kind, such as cuttables and victims, that the blast code walks.
 */
#include "foundation/Box2DWorld.h"
#include "foundation/Circle.h"
#include "foundation/FireAnimation.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/Geometry.h"
#include "foundation/ParticleAnimation.h"
#include "foundation/RepeatSoundPlayer.h"
#include "play/Bullet.h"
#include "play/CuttableComposedShape.h"
#include "play/GameView.h"
#include "play/Grenade.h"
#include "play/Numbers.h"
#include "play/ScreenRect.h"
#include "play/Switch.h"
#include "play/Victim.h"
#include "services/SoundManager.h"
#include "themes/CrateBodyTheme.h"
#include "themes/Theme.h"

#include <Box2D/Dynamics/Joints/b2Joint.h>
#include <Box2D/Dynamics/b2Body.h>
#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

using namespace Utils;

namespace {

CuttableCompatible* rulesOf(Shapes::Shape* shape) {
    return dynamic_cast<CuttableCompatible*>(shape);
}
const CuttableCompatible* rulesOf(const Shapes::Shape* shape) {
    return dynamic_cast<const CuttableCompatible*>(shape);
}

// Containing boxes are in the shape's own frame, so a point is turned first and moved afterwards.
// The other order would swing the shape's position about the view's origin.
Point toView(const Shapes::Shape* shape, Point local) {
    return shape->position + rotatePointAroundCenterRadians(local, shape->rotation);
}

}  // namespace

// The impulse acts on the centre of mass, so it moves the body without making it spin, and the
// last argument wakes a sleeping body. Angle 0 pushes along x.
void GameView::push(b2Body* body, float impulse, float angle) {
    body->ApplyLinearImpulse(impulse * b2Vec2(std::cos(angle), std::sin(angle)), body->GetWorldCenter(), true);
}

// Victims lie below everything else that is drawn, and have their own lower limit.
void GameView::didAddShape(Shapes::Shape* shape) {
    auto* victim = dynamic_cast<Victim*>(shape);
    if (victim) victims.push_back(victim);
    if (auto* bullet = dynamic_cast<Bullet*>(shape)) bullets.push_back(bullet);
    if (auto* grenade = dynamic_cast<Grenade*>(shape)) grenades.push_back(grenade);
    if (auto* button = dynamic_cast<Switch*>(shape)) switches.push_back(button);

    const auto* drawable = dynamic_cast<OpenGLDrawable*>(shape);
    // Shapes with drawnByOwner stay out of the list, because their owner draws them and they would
    // be drawn twice.
    if (drawable && !drawable->drawnByOwner) drawables.insert(victim ? drawables.begin() : drawables.end(), shape);

    CuttableCompatible* rules = rulesOf(shape);
    if (!rules) return;
    cuttables.push_back(shape);
    // The cast is unchecked, so isPassThrough may be set only on a CuttableComposedShape.
    if (rules->isPassThrough) passThroughShapes.push_back(static_cast<CuttableComposedShape*>(shape));
    if (!victim) rules->bottomLimit = lowerLimit;
    rules->topLimit = upperLimit;
    // With a view 568 high, the side limits are -568 and 1136.
    rules->rightLimit = 2 * viewSize.height;
    rules->leftLimit = -viewSize.height;
}

// One shape can be in several lists, so each list is searched. A new list filled in didAddShape
// needs its line here, too.
void GameView::willRemoveShape(Shapes::Shape* shape) {
    removeFirst(cuttables, shape);
    removeFirst(drawables, shape);
    removeFirst(bullets, shape);
    removeFirst(grenades, shape);
    removeFirst(switches, shape);
    removeFirst(victims, shape);
    removeFirst(passThroughShapes, shape);
}

// The manager that asks decides the kind of particle; one that is neither of the two gets null.
ParticleAnimation* GameView::createAnimation(ParticleManager* manager) {
    if (manager == bloodParticles.get()) return GameViewBloodParticleAnimation::create();
    return manager == debrisParticles.get() ? GameViewParticleAnimation::create() : nullptr;
}

// True only for the call that really queues the shape. Null and shapes without rules are refused,
// which is why cleanPolygonsToRemove can use the rules unchecked.
bool GameView::addElementToDestroy(Shapes::Shape* shape) {
    CuttableCompatible* rules = rulesOf(shape);
    if (!rules || rules->queuedForRemoval) return false;
    rules->queuedForRemoval = true;
    shapesToDestroy.push_back(shape);
    return true;
}

// What pins and ropes hold together leaves together. What hangs on the world stays.
void GameView::removeShapeLinkedToShape(Shapes::Shape* shape) {
    // The recursion enters a shape only when it was newly queued, so loops of joints end. With A
    // pinned to B and B to C, a start at A queues B, and from B also C, and A itself if it wasn't
    // queued yet. User data is cast unchecked: a jointed body must carry a Shape or null.
    for (const b2JointEdge* joint = shape->body->GetJointList(); joint; joint = joint->next) {
        auto* linked = static_cast<Shapes::Shape*>(joint->other->GetUserData());
        if (linked != screenRect && addElementToDestroy(linked)) removeShapeLinkedToShape(linked);
    }
}

void GameView::breakPolygon(CuttableComposedShape* shape) {
    // Each call costs a hit, even for a shape that can't break. With hitsLeft at 3, the first two
    // calls return here and the third goes on.
    if (!shape || --shape->hitsLeft > 0) return;
    if (!shape->isBreakable && !shape->isExplosive) return;
    shape->isDestroyed = true;
    addElementToDestroy(shape);
}

// The one place where shapes leave a running game. Explosions add to the queue.
void GameView::cleanPolygonsToRemove() {
    while (!shapesToDestroy.empty()) {
        // This reference keeps the shape alive for the whole round. The entry leaves the queue
        // before any work starts, because explode may append to the same list.
        const ForwardRefPtr<Shapes::Shape> shape = std::move(shapesToDestroy.front());
        shapesToDestroy.erase(shapesToDestroy.begin());
        for (Switch* button : switches) std::erase(button->controlledShapes, shape);

        if (auto* victim = dynamic_cast<Victim*>(shape.get())) {
            victim->setKilled(true);
            updateAllVictimsAreKilled();
            checkIfLevelIsComplete();
        }
        const CuttableCompatible* rules = rulesOf(shape);
        // isDestroyed tells what was broken or blown up from what merely leaves, such as a shape
        // queued through its joint. The latter goes without debris or a blast.
        if (rules->isDestroyed && rules->isBreakable) {
            soundManager->playBreakable();
            addParticleForShape(shape);
        }
        if (rules->isDestroyed && (rules->isExplosive || rules->isGrenade)) explode(shape);
        removeFromWorld(shape);
        checkIfLevelIsComplete();
    }
    showResetBarIfNecessary();
}

// The bodies go at once, whoever still holds the shapes.
void GameView::removeFromWorld(Shapes::Shape* shape) {
    // A victim takes its limbs along. They are copied into a separate list, so the loop doesn't
    // depend on the victim's own.
    RefList<Shapes::Shape> leaving{shape};
    if (const auto* victim = dynamic_cast<Victim*>(shape))
        leaving.insert(leaving.end(), victim->parts.begin(), victim->parts.end());
    for (Shapes::Shape* gone : leaving) {
        world->removeShape(gone);
        world->detachShape(gone);
    }
}

void GameView::explode(const Shapes::Shape* shape) {
    const Point center = ExplosionCenter(shape);
    const float radius = ExplosionRadius(shape);
    explosionSound->play();
    soundManager->hapticImpact();
    addExplosionAtCenter(center, radius);
    blowUpShapes(shape, center, radius);
    blowUpVictims(center, radius);
}

void GameView::blowUpShapes(const Shapes::Shape* source, Point center, float radius) {
    // Shapes are only marked and queued here. Removing one at once would change cuttables during
    // the loop.
    for (Shapes::Shape* shape : cuttables) {
        if (shape == source || !isCuttableTouchedByExplosionAtCenter(shape, center, radius)) continue;
        CuttableCompatible* rules = rulesOf(shape);
        if (rules->isGrenade || rules->isBreakable || rules->isExplosive) {
            rules->isDestroyed = true;
            addElementToDestroy(shape);
        } else {
            // The push grows with the shape's relativeArea but doesn't fade with the distance;
            // only its direction depends on the centre.
            const float angle = angleRadianBetweenPoints(center, ExplosionCenter(shape));
            push(shape->body, Numbers::blastOnShapes * rules->relativeArea, angle);
        }
    }
}

// Hostages and the shooter are not spared.
void GameView::blowUpVictims(Point center, float radius) {
    // The outcome is checked once after the loop, and only if the count of kills changed. Victims
    // in reach are pushed either way.
    const int killsBefore = kills;
    for (Victim* victim : victims) {
        if (!isVictimTouchedByExplosionAtCenter(victim, center, radius)) continue;
        kill(victim);
        exploseVictimwithAngle(victim, angleRadianBetweenPoints(center, victim->position));
    }
    if (kills == killsBefore) return;
    updateAllVictimsAreKilled();
    checkIfLevelIsComplete();
}

// Anything but a grenade gets 1.5 times the longer side of its box: 40 by 20 gives a radius of 60.
float GameView::ExplosionRadius(const Shapes::Shape* shape) const {
    if (const auto* grenade = dynamic_cast<const Grenade*>(shape)) return grenade->explosionFactor * explosionRadius;
    const Size size = shape->containingBox().size();
    return Numbers::bombBlast * std::max(size.width, size.height);
}

Point GameView::ExplosionCenter(const Shapes::Shape* shape) const {
    return toView(shape, shape->containingBox().center());
}

// Only a shape's edges feel a blast: one deep inside a large shape doesn't touch it.
bool GameView::isCuttableTouchedByExplosionAtCenter(const Shapes::Shape* shape, Point center, float radius) const {
    const CuttableCompatible* rules = rulesOf(shape);
    if (rules->isGrenade)
        return center.distance(shape->position) < static_cast<const Shapes::Circle*>(shape)->radius + radius;
    // A fixed shape that neither breaks nor explodes has nothing to gain from a blast, so it is
    // ruled out before the geometry.
    if (!rules->isBlastable || (rules->isFixed && !rules->isBreakable && !rules->isExplosive)) return false;

    std::array<Point, 4> corners = shape->containingBox().corners();
    for (Point& corner : corners) corner = toView(shape, corner);
    // Starting from the last corner closes the outline, so all four edges of the turned box are
    // tested. For a box of 200 by 200 and a blast of radius 80 in its middle, each edge is 100
    // away and the result is false.
    Point previous = corners.back();
    for (const Point corner : corners) {
        if (center.distance(shortestProjectionOfPointOntoLine(center, previous, corner)) <= radius) return true;
        previous = corner;
    }
    return false;
}

bool GameView::isVictimTouchedByExplosionAtCenter(const Victim* victim, Point center, float radius) const {
    return center.distance(victim->position) < victim->radius + radius;
}

void GameView::exploseVictimwithAngle(Victim* victim, float angle) {
    push(victim->body, Numbers::blastOnPeople * victim->relativeArea, angle);
    // The victim is a KillablePart itself and stands first; the cast gives the whole list one
    // type.
    for (KillablePart* part :
         {static_cast<KillablePart*>(victim), victim->head.get(), victim->upperArmA.get(), victim->upperArmB.get(),
          victim->thighA.get(), victim->thighB.get(), victim->forearmA.get(), victim->forearmB.get()})
        addImpactToKillablePart(part, angle);
}

void GameView::addExplosionAtCenter(Point center, float radius) {
    addExplosionAtCenter(center, radius, theme->explosionGradient);
}

void GameView::addExplosionAtCenter(Point center, float radius, const GradientManager& gradient) {
    auto explosion = std::make_unique<FireAnimation>();
    explosion->removeWhenFinished = true;
    explosion->colorA = theme->explosionColor1;
    explosion->colorB = theme->explosionColor2;
    explosion->gradient = gradient;
    // The manager takes over the animation and the local pointer is empty after the move, so the
    // explosion is started through what the call returns.
    fireManager->addFireAnimation(std::move(explosion))->createExplosionOfRadius(radius, center);
}

// The shape crumbles into square cells.
void GameView::addParticleForShape(const Shapes::Shape* shape) {
    const Rect box = shape->containingBox();
    // Fractions are cut off, so a strip narrower than a cell gets no particle. If either count is
    // 0 the loop doesn't run, and the division by rows is never reached.
    const int columns = static_cast<int>(box.width / debrisParticleSize),
              rows = static_cast<int>(box.height / debrisParticleSize);
    for (int i = 0; i < columns * rows; ++i) {
        // Cells are numbered column by column: with 2 rows, i = 5 is column 2, row 1.
        const Point cell = Point(i / rows, i % rows) * debrisParticleSize;
        addParticle(toView(shape, box.origin() + cell), theme->breakableBodyTheme->particleColor(i));
    }
}

void GameView::addParticle(Point start, const ColorManagerColor& color) {
    const auto particle = debrisParticles->getAnimationOfColor(color);
    particle->startPosition = start;
    particle->speedFactor = finalScale;
    particle->sizeFactor = 1;
    debrisParticles->addAnimation(particle);
}
