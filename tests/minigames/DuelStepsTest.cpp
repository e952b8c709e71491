/*
 * Records the steps of shots, sends them through JSON text and replays them. A DuelSteps object
 * writes its places independently of its own scale and origin, and another one reads them with its
 * own, so a record fits a different screen. Each call of step() then plays one frame: it moves the
 * bullet between recorded places and offers the hits, sounds and explosion of just that frame.
 */
#include "minigames/DuelSteps.h"

#include "engine/Audio.h"
#include "minigames/DuelTurnDescriptor.h"
#include "play/Bullet.h"
#include "services/ApplicationUtils.h"
#include "services/Json.h"
#include "services/SoundManager.h"

#include <doctest/doctest.h>

namespace {

rapidjson::Document sent(const Value& record) {
    // Goes through real text, so that whatever JSON would lose or change shows up in the tests.
    return ApplicationUtils::documentFromJsonString(ApplicationUtils::valueToJsonString(record));
}

}  // namespace

TEST_CASE("a recorded shot moves, sounds and explodes in its frames, on a screen of any size") {
    // With scale 2 and origin (100, 50), the recorded (140, 90) is (20, 20) in the level. The
    // replay with scale 1 and origin (10, 0) puts it at (30, 20), where the last frames expect it.
    DuelSteps recorded(2, {100, 50});
    recorded.addStep(DuelStep::createStep(DuelStepTypeBullet, 0, Point{100, 50}));
    recorded.addStep(DuelStep::createStep(DuelStepTypeElementHit, 1, 7));
    recorded.addStep(DuelStep::createStep(DuelStepTypeBullet, 2, Point{140, 50}));
    recorded.addStep(DuelStep::createStep(DuelStepTypeBodyBlasted, 3, 9));
    recorded.addStep(DuelStep::createStep(DuelStepTypeGrenadeExplosion, 4, Point{140, 90}));

    DuelSteps steps(1, {10, 0});
    steps.loadDictionary(sent(recorded.dictionaryRepresentation()));
    // Known before the first step: 9 is blasted later in the record, whereas 7 is an element that
    // is merely hit.
    CHECK(steps.victimWillBeKilled(9));
    CHECK(!steps.victimWillBeKilled(7));
    steps.bullet = Bullet::create();
    SoundManager::sharedInstance().setMute(false);

    const struct {
        Point place;
        int elements, impacts;
        bool ricochet, explosion, finished;
    } frames[] = {
        {{10, 0}, 0, 0, false, false, false}, {{20, 0}, 1, 0, false, false, false},
        {{30, 0}, 0, 0, true, false, false},  {{30, 10}, 0, 1, false, false, false},
        {{30, 20}, 0, 0, false, true, true},  {{30, 20}, 0, 0, false, false, true},
    };
    for (const auto& frame : frames) {
        CAPTURE(steps.currentStep);
        // Emptied for each frame, so the count compared with the ricochet flag is 0 or 1 for this
        // frame alone.
        Audio::played().clear();
        steps.step();
        CHECK(steps.bullet->position == frame.place);
        CHECK(steps.elementSteps.size() == frame.elements);
        CHECK(steps.impactSteps.size() == frame.impacts);
        CHECK(Audio::played().size() == frame.ricochet);
        CHECK(steps.explosionPoint.has_value() == frame.explosion);
        CHECK(steps.finished == frame.finished);
    }
}

TEST_CASE("a shot that hit a body keeps where and how, wherever it is sent") {
    DuelStep hit{.type = DuelStepTypeBodyShot, .step = 12, .elementIndex = 3, .partIndex = 5, .impactAngle = 0.5f};
    hit.impactCenter = {1, -2};
    hit.impactNormal = {0, 1};
    DuelStep copy;
    copy.loadDictionary(sent(hit.dictionaryRepresentation()));
    CHECK(copy.dictionaryRepresentation() == hit.dictionaryRepresentation());
    // A field missing from the dictionary would be missing on both sides above and go unnoticed,
    // so these are compared directly.
    CHECK(copy.impactCenter == hit.impactCenter);
    CHECK(copy.partIndex == 5);

    DuelTurnDescriptor turn{.angle = 1.5f, .power = 0.25f, .didNotShoot = true}, copiedTurn;
    copiedTurn.loadDictionary(sent(turn.dictionaryRepresentation()));
    CHECK(copiedTurn.dictionaryRepresentation() == turn.dictionaryRepresentation());
    // Loaded over a descriptor whose flag is already set, which this record must clear. The whole
    // number 2 has to do as an angle.
    copiedTurn.loadDictionary(ApplicationUtils::documentFromJsonString(R"({"dn":1,"a":2})"));
    CHECK(!copiedTurn.didNotShoot);
    CHECK(copiedTurn.angle == 2);
}

TEST_CASE("a record from elsewhere may lack its beginning") {
    DuelSteps steps;
    // No place is recorded before frame 2, so the bullet stays at 0 for two frames and then stands
    // at 5. The entry of type 99 does not move it.
    steps.loadDictionary(ApplicationUtils::documentFromJsonString(R"([{"t":99,"s":1},{"t":0,"s":2,"c.x":5}])"));
    steps.bullet = Bullet::create();
    for (const float x : {0, 0, 5}) {
        steps.step();
        CHECK(steps.bullet->position.x == x);
    }
    CHECK(steps.finished);

    DuelSteps empty;
    // Without any records and without a bullet, the first step already finishes.
    empty.step();
    CHECK(empty.finished);
}
