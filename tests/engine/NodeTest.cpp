/*
 * Checks the node tree frame by frame: points mapped through nested transforms, callbacks that
 * remove or destroy their own node, and timers, updates and actions that must end on a given
 * frame. Callbacks leave words with note(); told() returns them joined by commas and empties the
 * record, so a bare told() drops what came before. A step counts as 1/60 s, so 0.1 s takes 6
 * frames.
 */
#include "engine/Actions.h"
#include "engine/Events.h"
#include "engine/Timers.h"
#include "tests/engine/Story.h"

#include <doctest/doctest.h>

using namespace engine;

TEST_CASE("points find their way to the screen and back") {
    Stage stage;
    Node *parent = Node::create(), *child = Node::create();
    parent->setPosition(10, 20);
    parent->setScale(2, -1);
    parent->addChild(child);
    child->setContentSize({10, 10});
    child->setAnchor(0.5f, 0.5f);
    child->setPosition(5, 5);
    child->setRotation(90);
    child->setVisible(false);
    stage.scene->addChild(parent);
    // The parent scales that by (2, -1) and adds its position: x = 10 + 2 * 10 = 30, y = 20 - 0 =
    // 20. The child is hidden, which must not matter.
    const Point corner = child->toScreen({10, 10});  // turned clockwise to (10, 0) in the parent
    CHECK(corner.x == doctest::Approx(30));
    CHECK(corner.y == doctest::Approx(20));
    CHECK(child->fromScreen(corner).x == doctest::Approx(10));
}

TEST_CASE("anything may happen in a node's own callbacks") {
    // Does its deed once, from whichever callback a place below has wired to act().
    struct Actor : Widget {
        std::function<void()> deed;
        void act() {
            if (!deed) return;
            // Moved into a local, so the function outlives its own run whatever it destroys, and a
            // later act() finds no deed and notes nothing.
            const auto present = std::exchange(deed, nullptr);
            present();
            note(name);  // it is still there
        }
        void update(float) override { act(); }
    };
    const struct {
        std::string name;
        void (*listen)(Actor*);
    } places[] = {
        {"update", [](Actor* node) { node->startUpdate(); }},
        {"schedule", [](Actor* node) { node->schedule("key", [node](float) { node->act(); }); }},
        {"timer", [](Actor* node) { node->callLater(0, [node] { node->act(); }); }},
        {"action",
         [](Actor* node) {
             // The deed is done in the middle of the sequence. It takes the node off the stage, if
             // only for a moment, so the note after the delay must not come.
             node->run(Actions::sequence({Actions::call([node] { node->act(); }), Actions::delay(0.1f),
                                          Actions::call([] { note("late action"); })}));
         }},
        {"touch", [](Actor* node) { node->onTouch = [node](Object*, Widget::Phase) { node->act(); }; }},
        {"click", [](Actor* node) { node->onClick = [node](Object*) { node->act(); }; }},
        {"listener",
         [](Actor* node) {
             TouchListener* touches = TouchListener::create();
             touches->began = [node](Touch*, Event*) {
                 node->act();
                 return true;
             };
             touches->ended = [](Touch*, Event*) { note("late touch"); };
             node->add(touches);
         }},
        {"key",
         [](Actor* node) {
             KeyListener* keys = KeyListener::create();
             keys->released = [node](int, Event*) { node->act(); };
             node->add(keys);
         }},
        {"event", [](Actor* node) { Events::listen(node, "go", [node](void*) { node->act(); }); }},
    };
    const struct {
        std::string name;
        void (*act)(Actor*);
        // How many Actors are still alive at the end.
        int left;
    } deeds[] = {
        {"leave", [](Actor* node) { node->removeFromParent(); }, 0},
        {"leave and come again",
         [](Actor* node) {
             Node* parent = node->parent();
             // Keeps the node alive between the removal and the return to its parent.
             const ForwardRefPtr<Node> kept = node;
             node->removeFromParent();
             parent->addChild(node);
             // The updates go on, but the deed is spent, so act() returns at once.
             node->startUpdate();
         },
         1},
        {"push a scene", [](Actor*) { Scenes::push(Scene::create()); }, 1},
        {"destroy everything", [](Actor*) { Scenes::clear(); }, 0},
    };
    for (const auto& place : places) {
        for (const auto& deed : deeds) {
            CAPTURE(place.name);
            CAPTURE(deed.name);
            Stage stage;
            told();
            {
                // Closes before the first step. From then on the node lives only by its place in
                // the scene and by what the engine holds, so the count of live Actors shows
                // whether they let go.
                const ObjectPool pool;
                Actor* node = make<Actor>();
                node->name = place.name;
                node->setContentSize({100, 100});
                node->setPosition(50, 50);
                node->setTouchEnabled(true);
                node->deed = [node, &deed] { deed.act(node); };
                place.listen(node);
                node->callLater(0.2f, [] { note("late timer"); });
                Scene* scene = Scene::create();
                scene->addChild(node);
                Scenes::replace(scene);
            }
            // This step serves update, schedule, timer and action; the key, the tap and the event
            // serve the other places. The 20 frames at the end (0.33 s) outlast the late timer of
            // 0.2 s and the action's delay of 0.1 s.
            stage.step();
            Input::releaseKey(backKey);
            tap(stage, {50, 50}, {50, 50});
            Events::post("go");
            stage.step(20);
            // The name once and nothing else: the deed ran a single time and no late note
            // followed.
            CHECK(told() == place.name);
            CHECK(Object::liveCount<Actor>() == deed.left);
        }
    }
}

TEST_CASE("time is counted in frames") {
    Stage stage;
    Node* node = Node::create();
    stage.scene->addChild(node);
    told();

    SUBCASE("0.3 s end on the 18th frame") {
        node->run(Actions::sequence({Actions::delay(0.3f), Actions::call([] { note("now"); })}));
        // 17 frames are 0.283 s, 18 are 0.3 s.
        stage.step(17);
        CHECK(told() == "");
        stage.step();
        CHECK(told() == "now");
    }
    SUBCASE("a slow frame doesn't swallow the order of things") {
        node->run(Actions::sequence({Actions::delay(1), Actions::call([] { note("action"); })}));
        node->callLater(0.1f, [] { note("timer"); });
        // The 5 s must not count in full: with the 7 frames after them they have to finish the
        // timer's 0.1 s, but not the action's 1 s.
        Frame::stepMeasured(5);
        stage.step(7);
        CHECK(told() == "timer");
    }
    SUBCASE("what is off stage waits") {
        node->callLater(0.1f, [] { note("timer"); });
        Scenes::push(Scene::create());
        // Long enough for the timer, had its scene been on stage.
        stage.step(20);
        CHECK(told() == "");
        Scenes::pop();
        stage.step(8);
        CHECK(told() == "timer");
    }
    SUBCASE("two equal calls on one target both come") {
        const ForwardRefPtr<Object> target = AssignForwardRef(new Object);
        // Same target, same delay: the second call must not replace the first.
        for (int i = 0; i < 2; ++i) Timers::callLater(target, 0.1f, [] { note("call"); });
        stage.step(7);
        CHECK(told() == "call, call");
    }
    SUBCASE("starts of the update don't nest") {
        struct Counter : Node {
            void update(float) override { ++count; }
            int count = 0;
        };
        Counter* counter = make<Counter>();
        stage.scene->addChild(counter);
        counter->startUpdate();
        counter->startUpdate();
        stage.step();
        // One stop undoes both starts, so the next step leaves the count at 1.
        counter->stopUpdate();
        stage.step();
        CHECK(counter->count == 1);
    }
    SUBCASE("an action may start itself anew") {
        // The lambda takes blink by reference, since blink is still being initialised while the
        // lambda is made.
        const ForwardRefPtr<Action> blink = Actions::sequence({Actions::delay(0.1f), Actions::call([&] {
                                                                   note("blink");
                                                                   // Starts the sequence over at its delay, so the call
                                                                   // after this one isn't reached. The blinks fall on
                                                                   // frames 6 and 12.
                                                                   node->run(blink);
                                                               }),
                                                               Actions::call([] { note("never"); })});
        node->run(blink);
        stage.step(12);
        CHECK(told() == "blink, blink");
        node->stop(blink);
        // The action no longer runs here, and stopping it again must do no harm.
        node->stop(blink);
        stage.step(12);
        CHECK(told() == "");
    }
    SUBCASE("one pause may stand twice in a sequence that repeats") {
        // 3 frames long, so the notes fall on frames 3, 6, 9 and 12. Both places share one object,
        // which has to start from zero each time its turn comes.
        Action* pause = Actions::delay(0.05f);
        node->run(Actions::repeatForever(
            Actions::sequence({pause, Actions::call([] { note("a"); }), pause, Actions::call([] { note("b"); })})));
        stage.step(12);
        CHECK(told() == "a, b, a, b");
    }
    SUBCASE("curves end exactly on the target") {
        Action* (*const curves[])(Action*, float) = {Actions::easeIn, Actions::easeOut, Actions::elasticOut};
        for (const auto curve : curves) {
            node->setScale(0.3f);
            node->run(curve(Actions::scaleTo(0.1f, 0.7f), 2));
            // The scaling takes 6 frames. After 5 it is still off the target; the 6th must give
            // 0.7f itself, compared without tolerance, whatever the curve rounds.
            stage.step(5);
            CHECK(node->scaleX() != 0.7f);
            stage.step();
            CHECK(node->scaleX() == 0.7f);
        }
    }
    SUBCASE("a move starts where the node is then and ends exactly on its target") {
        node->run(Actions::sequence({Actions::delay(0.1f), Actions::moveTo(0.1f, {30, 0})}));
        // Set after run() but before the move's turn, so the move goes from 10 to 30. On frame 9
        // it is half way, at 20; had it started from the position at run(), it would be at 15.
        node->setPosition(10, 0);
        stage.step(9);
        CHECK(node->position().x == doctest::Approx(20));
        stage.step(3);
        CHECK(node->position() == Point{30, 0});
    }
}
