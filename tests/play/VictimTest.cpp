/*
 * Checks Victim apart from any level: its joints, faces, drawing order and bleeding. Ragdoll
 * builds the twelve bodies in a world without gravity, joins the limbs to the torso and gives them
 * blank pictures, so that each test changes one thing and looks at the result. Blow kills the
 * victim from inside a physics step, and BloodBank supplies the drops for the particle manager.
 */
#include "engine/DrawNode.h"
#include "engine/Sprite.h"
#include "foundation/Box2DCircle.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/Box2DJoint.h"
#include "foundation/Box2DWorld.h"
#include "foundation/Box2DWorldDelegates.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/ParticleAnimation.h"
#include "foundation/ParticleManager.h"
#include "play/Victim.h"

#include <Box2D/Dynamics/Joints/b2RevoluteJoint.h>
#include <Box2D/Dynamics/b2Body.h>
#include <doctest/doctest.h>
#include <algorithm>
#include <numbers>

namespace {

constexpr float pi = std::numbers::pi_v<float>;

// A ragdoll with pictures whose limbs all hang on the torso.
struct Ragdoll {
    Ragdoll() {
        victim->radius = 50;
        // The torso comes first because the joints below take it as their first shape, and both
        // shapes must be in the world by then.
        addBody(victim);
        for (const auto part : {&Victim::upperArmA, &Victim::upperArmB, &Victim::thighA, &Victim::thighB, &Victim::head,
                                &Victim::forearmA, &Victim::forearmB, &Victim::lowerLegA, &Victim::lowerLegB,
                                &Victim::footA, &Victim::footB})
            addBody(victim->*part = KillablePart::create());
        // Waits until the parts exist, as it works on the whole set. The loop over the parts below
        // relies on that too.
        victim->updateParents();
        hang(victim->hipA, victim->thighA);
        hang(victim->hipB, victim->thighB);
        hang(victim->kneeA, victim->lowerLegA);
        hang(victim->kneeB, victim->lowerLegB);
        hang(victim->shoulderA, victim->upperArmA);
        hang(victim->shoulderB, victim->upperArmB);
        hang(victim->elbowA, victim->forearmA);
        hang(victim->elbowB, victim->forearmB);

        victim->aliveFace = makePicture();
        victim->deadFace = makePicture();
        victim->texture = makePicture();
        // The head is left out because it wears the two faces, and the feet go without a picture.
        for (KillablePart* part : victim->parts)
            if (part != victim->head && part != victim->footA && part != victim->footB) part->texture = makePicture();
        victim->setOpenGLView(field);
        victim->setKilled(false);
    }

    void addBody(KillablePart* part) {
        part->setAsBoxOfSize({10, 10});
        part->bodyDescriptor = Box2DBodyDescriptor::dynamicBody();
        part->fixtureDescriptor = AssignForwardRef(new Box2DFixtureDescriptor);
        // Gives the body a mass.
        part->fixtureDescriptor->density = 1;
        REQUIRE(world->addShape(part));
    }

    // Takes the member by reference, so the same code fills the victim's own joints and the local
    // pin in the test below.
    template <class Joint>
    void hang(ForwardRefPtr<Joint>& joint, KillablePart* part) {
        joint = Joint::create();
        joint->shapeA = victim;
        joint->shapeB = part;
        joint->setFixed();
        REQUIRE(world->addJoint(joint));
    }

    static OpenGLPolygonTexture* makePicture() {
        OpenGLPolygonTexture* picture = OpenGLPolygonTexture::create();
        picture->createPolygonAndTextureWithSize({10, 10}, false, nullptr);
        return picture;
    }

    // A picture that hasn't been drawn yet has no node, and counts as unseen.
    static bool isSeen(const OpenGLPolygonTexture* picture) { return picture->node && picture->node->isVisible(); }

    // Declared first, so that the objects created for the members below find it open, and it
    // closes after they are gone.
    ObjectPool pool;
    // Without gravity the parts stay where they are, and only what a test does can change them.
    ForwardRefPtr<Box2DWorld> world = AssignForwardRef(new Box2DWorld({0, 0}));
    ForwardRefPtr<Node> field = Node::create();
    ForwardRefPtr<Victim> victim = Victim::create();
};

// Box2D locks its world while it reports contacts, so joints can't be destroyed there. Killing at
// this moment shows that the victim puts such changes off until the step is over.
struct Blow : Box2DWorldContactListenerDelegate {
    explicit Blow(Victim* victim) : victim(victim) {}
    void beginContact(Box2DWorld*, b2Contact*) override { victim->setKilled(true); }
    Victim* victim;
};

struct BloodBank : ParticleManagerDelegate {
    ParticleAnimation* createAnimation(ParticleManager*) override { return GameViewBloodParticleAnimation::create(); }
};

}  // namespace

TEST_CASE("a deadly blow loosens a ragdoll's joints and lets go of its pin") {
    // Limits in multiples of pi. Facing the other way mirrors them, which swaps the ends and their
    // signs: a knee that bends from -0.8 to 0 then bends from 0 to 0.8, and an elbow likewise.
    const struct {
        bool facing;
        float kneeFrom, kneeTo, elbowFrom, elbowTo;
    } cases[] = {{false, -0.8f, 0, 0, 0.6f}, {true, 0, 0.8f, -0.6f, 0}};
    for (const auto& c : cases) {
        CAPTURE(c.facing);
        Ragdoll ragdoll;
        Victim* victim = ragdoll.victim;
        victim->facing = c.facing;
        {
            ObjectPool pool;  // nothing else keeps the pin
            ForwardRefPtr<Box2DRevoluteJoint> pin;
            ragdoll.hang(pin, victim->footA);
            victim->pinJoint = pin;
        }
        // Eight limbs and the pin. Exactly one joint may go, so losing a limb fails here as well.
        const std::size_t joints = ragdoll.world->joints.size();

        Blow blow(victim);  // the limbs overlap, so contacts begin with the first step
        ragdoll.world->contactListenerDelegate = &blow;
        ragdoll.world->step();
        CHECK(victim->awake);
        CHECK(ragdoll.world->joints.size() == joints - 1);

        const auto checkLimits = [](const Box2DRevoluteJoint* joint, float from, float to) {
            // Reads the joint that Box2D simulates. Limits changed only in its wrapper would have
            // no effect on the limbs.
            const auto* live = static_cast<b2RevoluteJoint*>(joint->box2DJoint);
            CHECK(live->GetLowerLimit() == doctest::Approx(from * pi));
            CHECK(live->GetUpperLimit() == doctest::Approx(to * pi));
        };
        // Hips have the same limits whichever way he faces, because theirs are symmetrical.
        checkLimits(victim->hipB, -0.3f, 0.3f);
        checkLimits(victim->kneeA, c.kneeFrom, c.kneeTo);
        checkLimits(victim->elbowB, c.elbowFrom, c.elbowTo);
        CHECK_FALSE(static_cast<b2RevoluteJoint*>(victim->shoulderA->box2DJoint)->IsLimitEnabled());
        // The blow is destroyed before the ragdoll, so the world must let go of it first.
        ragdoll.world->contactListenerDelegate = nullptr;
    }
}

TEST_CASE("the dead wear their dead face, and the shooter's own body shows only then") {
    for (const bool fragile : {false, true}) {
        // Killed before his first draw, he has no face to swap yet. Killed after it, the living
        // one has to be taken away.
        for (const bool drawnAlive : {false, true}) {
            CAPTURE(fragile);
            CAPTURE(drawnAlive);
            Ragdoll ragdoll;
            Victim* victim = ragdoll.victim;
            victim->fragile = fragile;
            if (drawnAlive) {
                victim->draw();
                // The fragile one shows no face while he lives, which is how the shooter's own
                // body stays hidden.
                CHECK(Ragdoll::isSeen(victim->aliveFace) == !fragile);
                CHECK_FALSE(Ragdoll::isSeen(victim->deadFace));
            }
            victim->setKilled(true);
            victim->draw();
            // The second draw must not bring the living face back or lose the dead one.
            victim->draw();
            CHECK_FALSE(Ragdoll::isSeen(victim->aliveFace));
            CHECK(Ragdoll::isSeen(victim->deadFace));
        }
    }
}

TEST_CASE("a ragdoll's torso lies between its sides, and coats over both legs") {
    for (const bool facing : {false, true}) {
        for (const bool coat : {false, true}) {
            CAPTURE(facing);
            CAPTURE(coat);
            Ragdoll ragdoll;
            Victim* victim = ragdoll.victim;
            victim->facing = facing;
            victim->bodyOverLegs = coat;
            victim->draw();
            // A node's place among the field's children is its place in the drawing order: the
            // higher the index, the nearer to the viewer.
            const auto layer = [&](const KillablePart* part) {
                return std::ranges::find(ragdoll.field->children(), part->texture->node) -
                       ragdoll.field->children().begin();
            };
            // Turning round swaps the sides: limb A is the near one by default, limb B when facing
            // is set.
            const KillablePart* farArm = facing ? victim->upperArmA : victim->upperArmB;
            const KillablePart* nearArm = facing ? victim->upperArmB : victim->upperArmA;
            const KillablePart* nearThigh = facing ? victim->thighB : victim->thighA;
            CHECK(layer(farArm) < layer(victim));
            CHECK(layer(victim) < layer(victim->head));
            // A coat lifts the torso above the near thigh, but it still stays under the head and
            // the near arm.
            CHECK((layer(nearThigh) < layer(victim)) == coat);
            CHECK(layer(victim->head) < layer(nearArm));
        }
    }
}

TEST_CASE("the dead bleed from where they were hit, first freely, then in drops") {
    Ragdoll ragdoll;
    BloodBank bank;
    // Declared after the bank, so the manager goes first and doesn't outlive the delegate it
    // points to.
    ParticleManager blood(&bank);
    blood.createRoundParticleBufferWithSize(4, ragdoll.field);
    Victim* victim = ragdoll.victim;
    KillablePart* arm = victim->upperArmA;
    // The hit mark is 3 points along the arm. Turned by a quarter, (3, 0) becomes (0, 3), so the
    // drops must start at (100, 53).
    arm->position = {100, 50};
    arm->rotation = pi / 2;
    arm->hitAngle = 1;
    arm->hitMark = Shapes::Polygon::create();
    arm->hitMark->position = {3, 0};

    // He already has a hit mark but is still alive, so no blood may come.
    victim->addBloodParticles(&blood, 1);
    CHECK(blood.running.empty());
    // Sets the field alone, without what setKilled() does besides, as just the bleeding is tested.
    victim->killed = true;
    for (int frame = 0; frame < 200; ++frame) victim->addBloodParticles(&blood, 1);
    // Fewer drops than frames, because the flow thins out after its start.
    REQUIRE(blood.running.size() == 112);
    const auto* drop = static_cast<GameViewBloodParticleAnimation*>(blood.running[0].get());
    CHECK(drop->startPosition.distance({100, 53}) < 0.01f);
    // The hit's angle is kept relative to the arm, so the arm's quarter turn is added to it.
    CHECK(drop->emissionAngle == doctest::Approx(1 + pi / 2));
}
