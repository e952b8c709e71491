/*
 * Measures what a frame of Box2DWorld costs on top of a bare Box2D step. Two boxes with the same
 * walls, crates and balls get the same gravity in every frame; one goes through Box2DWorld::step
 * and synchronizeShape, the other straight through b2World::Step. The comparison counts only while
 * both simulate the same thing, so at the end the bodies are compared pair by pair and a
 * difference turns the run into an error.
 */
#include "Bench.h"

#include "foundation/Box2DCircle.h"
#include "foundation/Box2DCollisionMatrix.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/Box2DPolygon.h"
#include "foundation/Box2DRectangle.h"
#include "foundation/Box2DWorld.h"
#include "foundation/Box2DWorldDelegates.h"

#include <Box2D/Box2D.h>
#include <benchmark/benchmark.h>
#include <cmath>

namespace {

constexpr int bodyCount = 150;
constexpr float side = 600, gravity = 9.81f;
// In radians: a full turn takes about 628 frames, so 5000 iterations make nearly eight.
constexpr float turn = 0.01f;  // of the gravity in each frame, so that the bodies keep tumbling

// A box full of crates and balls, set up like a level.
class Box : public Box2DWorldContactFilterDelegate, public Box2DWorldContactListenerDelegate {
public:
    Box() {
        // The 18 and 14 iterations are repeated in the plain Step call below. Changed in one place
        // only, they would send the two boxes different ways.
        world->ratio = 60;
        world->velocityIterations = 18;
        world->positionIterations = 14;
        world->contactFilterDelegate = this;
        world->contactListenerDelegate = this;
        Box2DRectangle* walls = Box2DRectangle::create();
        walls->setSize({side, side});
        add(walls, {side / 2, side / 2}, Box2DBodyDescriptor::staticBody());
        for (int i = 0; i < bodyCount; ++i) {
            // Thirteen columns and twelve rows, 40 apart: the last place is at most 520 across and
            // 480 up, inside the walls of 600.
            const Point place{40 + i % 13 * 40.f, 40 + i / 13 * 40.f};
            // Every third body is a ball, which makes 50 balls and 100 crates.
            if (i % 3) {
                Box2DPolygon* crate = Box2DPolygon::create();
                crate->setAsBoxOfSize({30, 30});
                add(crate, place, Box2DBodyDescriptor::dynamicBody());
            } else {
                Box2DCircle* ball = Box2DCircle::create();
                ball->radius = 15;
                add(ball, place, Box2DBodyDescriptor::dynamicBody());
            }
        }
    }

    void turnGravity(int frame) {
        const float angle = turn * static_cast<float>(frame);
        // At angle 0 this is (0, -9.81), the gravity the world was made with; later only the
        // direction changes.
        world->box2DWorld->SetGravity({gravity * std::sin(angle), -gravity * std::cos(angle)});
    }

    bool shouldCollide(Box2DWorld*, b2Fixture* a, b2Fixture* b) override {
        return matrix->groupIndex(a->GetFilterData().groupIndex, b->GetFilterData().groupIndex);
    }

    ForwardRefPtr<Box2DCollisionMatrix> matrix = AssignForwardRef(new Box2DCollisionMatrix(11));
    ForwardRefPtr<Box2DWorld> world = AssignForwardRef(new Box2DWorld({0, -gravity}));

private:
    void add(Shapes::Shape* shape, Point position, const ForwardRefPtr<Box2DBodyDescriptor>& body) {
        shape->position = position;
        shape->bodyDescriptor = body;
        shape->fixtureDescriptor = AssignForwardRef(new Box2DFixtureDescriptor);
        shape->fixtureDescriptor->density = 2.1f;
        // Only the walls become a chain. A Box2D chain is a line of edges without an inside, so
        // the bodies can start within it.
        shape->fixtureDescriptor->isChain = body->type == b2_staticBody;
        world->addShape(shape);
    }
};

// Two equal boxes side by side: one takes our frame, positions written back included, the other
// Box2D's step alone.
void worldBesideBox2D(benchmark::State& state) {
    ObjectPool pool;
    Box ours, plain;
    b2ContactFilter filter;
    b2ContactListener listener;
    b2World& box2D = *plain.world->box2DWorld;
    // Box2D's default filter and a listener that does nothing keep Box's callbacks out of the
    // plain step.
    box2D.SetContactFilter(&filter);
    box2D.SetContactListener(&listener);

    double oursTotal = 0, plainTotal = 0;
    int frame = 0;
    for (auto _ : state) {
        ours.turnGravity(frame);
        // The frame goes up only after both boxes have had the same angle.
        plain.turnGravity(frame++);
        const double seconds = secondsFor([&] {
            ours.world->step();
            for (Shapes::Shape* shape : ours.world->shapes) ours.world->synchronizeShape(shape);
        });
        plainTotal += secondsFor([&] { box2D.Step(1 / 60.f, 18, 14); });
        oursTotal += seconds;
        state.SetIterationTime(seconds);
    }
    for (std::size_t i = 0; i < ours.world->shapes.size(); ++i) {
        // The comparison is exact, and index i means the same body in both because both
        // constructors add in the same order.
        if (ours.world->shapes[i]->body->GetPosition() == plain.world->shapes[i]->body->GetPosition()) continue;
        state.SkipWithError("the two boxes went different ways");
    }
    // Microseconds per step, as frame now equals the number of steps; a ratio of 1.2 would mean
    // that our frame takes 20% longer.
    state.counters["box2d_us"] = 1e6 * plainTotal / frame;
    state.counters["ratio"] = oursTotal / plainTotal;
}
BENCHMARK(worldBesideBox2D)->UseManualTime()->Unit(benchmark::kMicrosecond)->Iterations(5000);

}  // namespace

BENCHMARK_MAIN();
