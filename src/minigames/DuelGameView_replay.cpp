/*
 * Shows a round that is already recorded in the players' steps, whether simulate wrote them or
 * playRecordedSteps loaded them. playSimulation takes a life, settles the outcome from the record
 * and puts the shots on screen. stepSimulation then moves both records on together and applies
 * their explosions, broken elements and hits to the real world. Once both are finished,
 * endSimulation drops the steps and goes back to aiming, or finishes the match. Nothing is decided
 * during playback.
 */
#include "engine/Sprite.h"
#include "foundation/Polygon.h"
#include "minigames/DuelGameView.h"
#include "minigames/DuelGameViewDelegate.h"
#include "play/Bullet.h"
#include "play/CuttableComposedShape.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/Numbers.h"
#include "play/Victim.h"
#include "services/Json.h"
#include "services/SoundManager.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using enum DuelStepSimulationState;

namespace {

constexpr float timeToWatch = 3;  // seconds from the deciding hit to the result

}  // namespace

// Needs the steps of both players to be in place, because the outcome and the shots are read from
// them.
void DuelGameView::playSimulation() {
    updateSimulationState(Replaying);
    // Comes before reportOutcome, which takes no lives left as the end of the match.
    removeOneLife();
    reportOutcome();

    bool isAnybodyShooting = false;
    for (DuelPlayer* player : players()) {
        if (!player->shooter) continue;
        // In the last round a thrown grenade leaves the hand empty, while a gun stays in view.
        if (livesLeft() == 0) player->shooter->weaponVisible = !grenadeAmmunition;
        if (player->turn.didNotShoot) continue;
        isAnybodyShooting = true;
        showShot(*player);
    }
    // One sound for the round, even when both shoot.
    if (isAnybodyShooting) grenadeAmmunition ? soundManager->playThrow() : soundManager->playShoot();
    touchState = idle;
    simulationStep = 0;
}

// Works between createSteps and clearSteps; outside that time there are no steps to read. The keys
// must match those in playRecordedSteps.
ValueMap DuelGameView::recordedSteps() const {
    return {{"p1", player1.steps->dictionaryRepresentation()}, {"p2", player2.steps->dictionaryRepresentation()}};
}

// Returns false without starting playback if either record is missing or cannot be played. The
// turns are not filled in from the record here, yet playSimulation reads didNotShoot and the angle
// from them, so they must be set beforehand.
bool DuelGameView::playRecordedSteps(const rapidjson::Value& recorded) {
    createSteps();
    for (const auto& [player, key] : {std::pair(&player1, "p1"), {&player2, "p2"}}) {
        const Json::Value& steps = Json::member(recorded, key);
        player->steps->loadDictionary(steps);
        if (!steps.IsArray() || !player->steps->canBePlayed()) return false;
    }
    playSimulation();
    return true;
}

// The result is known before the first frame is shown, since isHit reads the record and not the
// bodies. Both hit, or nobody hit with no lives left, is a draw. matchOver is set even without a
// delegate, as endSimulation depends on it.
void DuelGameView::reportOutcome() {
    const bool isLost = isHit(localPlayer()), isWon = isHit(opponent());
    matchOver = isLost || isWon || livesLeft() == 0;
    if (!matchOver || !duelDelegate) return;
    if (isLost == isWon) {
        duelDelegate->duelGameViewDraw(this);
    } else if (isWon) {
        duelDelegate->duelGameViewVictory(this);
    } else {
        duelDelegate->duelGameViewDefeat(this);
    }
}

// The shot is a picture now: it follows the record.
void DuelGameView::showShot(DuelPlayer& player) {
    // Turns the shot's angle into the arm's rotation: an angle of 0 gives a quarter turn, and
    // straight up gives 0.
    player.shooter->armPolygon->rotation = std::numbers::pi_v<float> / 2 - player.turn.angle;
    if (grenadeAmmunition) {
        player.steps->grenade = newGrenade(player.shooter->weapon, player.trailPicture);
        player.shooter->animateArm();
    } else {
        player.steps->bullet = newBullet(player.trailPicture);
    }
}

// Both records move first, so that everything after it sees the same step for both players.
// Finished shots are dropped after their effects are applied, and endSimulation comes last because
// it deletes the steps used above.
void DuelGameView::stepSimulation() {
    for (DuelPlayer* player : players()) player->steps->step();
    for (DuelPlayer* player : players()) grenadeExplosion(*player);
    for (DuelPlayer* player : players()) destroyElements(*player->steps);
    for (DuelPlayer* player : players()) addImpacts(*player->steps);
    for (DuelPlayer* player : players()) {
        if (!player->steps->lastPointStep || !player->steps->lastPointStep->endsShot()) continue;
        player->steps->bullet.reset();
        player->steps->grenade.reset();
    }
    if (player1.steps->finished && player2.steps->finished) endSimulation();
}

void DuelGameView::grenadeExplosion(DuelPlayer& player) {
    if (!player.steps->explosionPoint) return;
    soundManager->playBomb();
    addExplosionAtCenter(*player.steps->explosionPoint, explosionRadius, gradientOf(player));
}

// Looks elements up by index, and skips one that is no longer in the world.
void DuelGameView::destroyElements(const DuelSteps& steps) {
    for (const DuelStep* step : steps.elementSteps) {
        const auto found = std::ranges::find_if(cuttables, [&](Shapes::Shape* shape) {
            const auto* element = dynamic_cast<CuttableComposedShape*>(shape);
            return element && element->elementIndex == step->elementIndex;
        });
        if (found == cuttables.end()) continue;
        const ForwardRefPtr<CuttableComposedShape> shape = static_cast<CuttableComposedShape*>(found->get());
        if (step->type == DuelStepTypeElementHit) {
            // Hits are taken off here and not in the simulation, which counts them in hitCounts.
            // An element with 3 hits left goes to 2 and 1, and the third hit arrives as a broken
            // step that removes it.
            --shape->hitsLeft;
            continue;
        }
        if (shape->isBreakable) {
            soundManager->playBreakable();
            addParticleForShape(shape);
        } else if (shape->isExplosive) {
            soundManager->playBomb();
            addExplosionAtCenter(ExplosionCenter(shape), ExplosionRadius(shape));
        }
        removeFromWorld(shape);
    }
}

void DuelGameView::addImpacts(const DuelSteps& steps) {
    for (const DuelStep* step : steps.impactSteps) {
        const auto players = this->players();
        const auto hit = std::ranges::find_if(players, [&](const DuelPlayer* player) {
            return player->body && player->body->elementIndex == step->elementIndex;
        });
        if (hit == players.end()) continue;
        Victim* body = (*hit)->body;
        // Read before setKilled, so that later hits on the same body can be told from the first.
        const bool wasAlive = !body->killed;
        body->setKilled(true);
        world->applyActions();  // lets go of the pin, or nothing would throw the body
        lastImpactStep = std::max(lastImpactStep, step->step);
        if (step->type == DuelStepTypeBodyBlasted) exploseVictimwithAngle(body, step->impactAngle);

        KillablePart* part = step->type == DuelStepTypeBodyShot ? body->partForIndex(step->partIndex) : nullptr;
        // A blast has no part to mark, and a part that already has its mark gets no second one.
        if (!part || part->hit) continue;
        addImpactToKillablePart(part, step->impactAngle);
        part->hitMark->position = step->impactCenter * finalScale;
        // Further hits leave a mark but give no push. A head counts as a headshot just when it is
        // the hit that kills.
        if (!wasAlive) continue;
        if (part == body->head) ++headshots;
        push(part->body, Numbers::bulletOnPeople * body->relativeArea,
             std::atan2(step->impactNormal.y, step->impactNormal.x));
    }
}

// When the match is decided, a bullet's last way counts as time to watch; after a blast people fly.
void DuelGameView::endSimulation() {
    // Read before clearSteps, which deletes both records.
    const int last = std::max(player1.steps->lastStepStep(), player2.steps->lastStepStep());
    clearSteps();
    if (!matchOver) return updateSimulationState(Aiming);
    // Steps run at 60 a second. If the last hit was at step 90 and the record ends at 150, one
    // second has been watched and two remain. Beyond three seconds the wait is 0.
    const float watched = grenadeAmmunition ? 0 : static_cast<float>(last - lastImpactStep) / 60;
    delegateFinish(std::max(0.f, timeToWatch - watched));
}
