/*
 * Plays frames on a Stage and compares what callbacks wrote down with the line of text expected.
 * Scenes, buttons and listeners append to the shared story through note, and told hands it over
 * and empties it, so whatever building a stage left there has to be dropped by told before a
 * check. Touches are handed in through Input and carried to the nodes by the frames that follow,
 * which is why tap steps between press and lift. A frame counts as 1/60 s, and the step counts in
 * the tests rest on that.
 */
#include "engine/Actions.h"
#include "engine/Events.h"
#include "engine/ScrollView.h"
#include "engine/Timers.h"
#include "engine/Touch.h"
#include "engine/Widget.h"
#include "tests/engine/Screen.h"

#include <doctest/doctest.h>

using namespace engine;

namespace {

std::string story;

// The comma goes in only when something is there already, so "a" and then "b" read "a, b" and a
// first note has no comma before it.
void note(const std::string& text) {
    story += (story.empty() ? "" : ", ") + text;
}

std::string told() {
    return std::exchange(story, "");
}

struct NamedScene : Scene {
    static NamedScene* create(const std::string& name) {
        NamedScene* scene = make<NamedScene>();
        scene->name = name;
        return scene;
    }
    void onEnter() override { note(name + " enters"); }
    void onEnterTransitionFinished() override { note(name + " is there"); }
    void onExit() override { note(name + " leaves"); }
};

// Returns to the scene below the one on stage, as the game does.
struct ReturnSlide : SlideTransition {
    // With hub, level and this slide on the stack, the two pops leave hub alone; the test below
    // checks for a stack of one afterwards.
    void onExit() override {
        Scenes::pop();
        Scenes::pop();
        note("returned");
    }
};

Widget* button(Rect place, const std::string& name) {
    Widget* widget = Widget::create();
    widget->name = name;
    widget->setContentSize(place.size());
    // The position is the middle of the rect: {0, 0, 50, 100} puts the widget at (25, 50), so that
    // x 20 hits it and x 70 misses.
    widget->setPosition(place.center());
    widget->setTouchEnabled(true);
    widget->onTouch = [name](Object*, Widget::Phase phase) {
        // Indexed by the number of the phase, so the words must keep the order of the enumerators,
        // and a new phase needs a word here.
        constexpr const char* phases[] = {"began", "moved", "ended", "cancelled"};
        note(name + " " + phases[static_cast<int>(phase)]);
    };
    widget->onClick = [name](Object*) { note(name + " clicked"); };
    return widget;
}

TouchListener* listener(const std::string& name, bool swallows = false) {
    TouchListener* touches = TouchListener::create();
    touches->began = [name](Touch*, Event*) {
        note(name + " hears");
        return true;
    };
    touches->swallows = swallows;
    return touches;
}

// Takes two frames, one for the press and one for the lift. A move is sent only if the points
// differ, so a plain tap never notes "moved".
void tap(Stage& stage, Point from, Point to) {
    Input::press(1, from);
    stage.step();
    if (!(from == to)) Input::move(1, to);
    Input::lift(1, to);
    stage.step();
}

}  // namespace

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
    // Converting points must not depend on whether the node is shown.
    child->setVisible(false);
    stage.scene->addChild(parent);
    // Seen from the child's middle the corner is (5, 5), which the turn makes (5, -5) and the
    // position (10, 0). The parent's scale gives (20, 0) and its position (30, 20).
    const Point corner = child->toScreen({10, 10});  // turned clockwise to (10, 0) in the parent
    CHECK(corner.x == doctest::Approx(30));
    CHECK(corner.y == doctest::Approx(20));
    CHECK(child->fromScreen(corner).x == doctest::Approx(10));
}

TEST_CASE("a node may leave in the middle of its own callbacks") {
    // Removes itself in update only once leaves is set, so the other cases can use the same type
    // without this way out.
    struct Leaver : Widget {
        void update(float) override {
            if (leaves) removeFromParent();
        }
        bool leaves = false;
    };
    const struct {
        const char* name;
        void (*begin)(Leaver*);
    } cases[] = {
        {"update",
         [](Leaver* node) {
             node->leaves = true;
             node->startUpdate();
         }},
        {"schedule", [](Leaver* node) { node->schedule("a", [node](float) { node->removeFromParent(); }); }},
        {"timer", [](Leaver* node) { node->callLater(0, [node] { node->removeFromParent(); }); }},
        {"action",
         [](Leaver* node) {
             // The call behind the removal must not run: the node takes its remaining actions
             // along, and "late" would show in the story.
             node->run(Actions::sequence({Actions::removeFromParent(), Actions::call([] { note("late"); })}));
         }},
        {"touch", [](Leaver* node) { node->onTouch = [node](Object*, Widget::Phase) { node->removeFromParent(); }; }},
        {"click", [](Leaver* node) { node->onClick = [node](Object*) { node->removeFromParent(); }; }},
        {"event",
         [](Leaver* node) {
             Events::listen(node, "go", [node](void*) {
                 node->removeFromParent();
                 node->setVisible(false);  // still there
             });
         }},
    };
    for (const auto& c : cases) {
        Stage stage;
        told();
        {
            // The pool ends before the first frame, so from then on the tree holds the node and
            // not the pool. Otherwise the count of living Leavers could not fall to zero below.
            const ObjectPool pool;
            Leaver* node = make<Leaver>();
            node->setContentSize({100, 100});
            node->setPosition(50, 50);
            node->setTouchEnabled(true);
            stage.scene->addChild(node);
            c.begin(node);
            // A second timer that must die with its node, whichever way the node left.
            node->callLater(1, [] { note("late"); });
        }
        // Each case gets the tap, the event and the frames, but its node reacts just to what begin
        // has set up.
        tap(stage, {50, 50}, {50, 50});
        Events::post("go");
        // 70 frames are about 1.17 s, past the 1 s of the second timer, so one that outlived its
        // node would have noted "late" by now.
        stage.step(70);
        CAPTURE(c.name);
        CHECK(Object::liveCount<Leaver>() == 0);
        CHECK(told() == "");
    }
}

TEST_CASE("scenes enter and leave in order, and no tap disturbs a slide") {
    Stage stage;
    told();
    {
        const ObjectPool pool;
        NamedScene* hub = NamedScene::create("hub");
        Widget* play = button({0, 0, 100, 100}, "play");
        play->onClick = [](Object*) { Scenes::push(NamedScene::create("level"), 0.3f, Edge::Bottom); };
        // Without its touch callback the button adds nothing of its own, and the story holds the
        // scenes' lines alone.
        play->onTouch = nullptr;
        hub->addChild(play);
        Scenes::replace(hub);
    }
    stage.step();
    CHECK(told() == "hub enters, hub is there");

    tap(stage, {50, 50}, {50, 50});
    CHECK(told() == "level enters");
    // 0.3 s are 18 frames and these taps take 16, so they fall within the slide. A tap that got
    // through would push another level and note its entry.
    for (int i = 0; i < 8; ++i) tap(stage, {50, 50}, {50, 50});
    CHECK(told() == "");
    stage.step(2);
    // The two frames complete the 18. The old scene leaves before the new one is told that it is
    // there.
    CHECK(told() == "hub leaves, level is there");
    CHECK(Scenes::stack().size() == 2);

    {
        const ObjectPool pool;
        // The slide leads to the hub that already lies on the stack, so no second hub is made.
        Scenes::push(make<ReturnSlide>(0.3f, Scenes::belowRunning(), Edge::Top));
    }
    stage.step();
    CHECK(told() == "hub enters");
    for (int i = 0; i < 8; ++i) tap(stage, {50, 50}, {50, 50});
    stage.step(2);
    CHECK(told() == "level leaves, hub is there, returned");
    // One more frame shows that the pops made inside onExit don't let a scene enter or leave
    // again.
    stage.step();
    CHECK(told() == "");
    CHECK(Scenes::stack().size() == 1);
    // The level is gone, not just off the stack.
    CHECK(Object::liveCount<NamedScene>() == 1);
}

TEST_CASE("time is counted in frames") {
    Stage stage;
    Node* node = Node::create();
    stage.scene->addChild(node);
    told();

    SUBCASE("0.3 s end on the 18th frame") {
        node->run(Actions::sequence({Actions::delay(0.3f), Actions::call([] { note("now"); })}));
        stage.step(17);
        CHECK(told() == "");
        stage.step();
        CHECK(told() == "now");
    }
    SUBCASE("a slow frame doesn't swallow the order of things") {
        node->run(Actions::sequence({Actions::delay(1), Actions::call([] { note("action"); })}));
        node->callLater(0.1f, [] { note("timer"); });
        // Had the 5 s been counted in full, the delay of 1 s would be over and "action" noted too.
        // The timer needs 6 frames and gets 8 with this one.
        Frame::stepMeasured(5);
        stage.step(7);
        CHECK(told() == "timer");
    }
    SUBCASE("what is off stage waits") {
        node->callLater(0.1f, [] { note("timer"); });
        Scenes::push(Scene::create());
        // 20 frames would be plenty for 0.1 s, but the node's scene is covered and its time stands
        // still.
        stage.step(20);
        CHECK(told() == "");
        Scenes::pop();
        stage.step(8);
        CHECK(told() == "timer");
    }
    SUBCASE("two equal calls on one target both come") {
        // The target is a bare object outside the tree, held here for as long as its calls are
        // pending.
        const ForwardRefPtr<Object> target = AssignForwardRef(new Object);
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
        // Two starts must give one update a frame, and one stop must end it; if starts were
        // counted, the second frame would raise count to 2.
        counter->startUpdate();
        counter->startUpdate();
        stage.step();
        counter->stopUpdate();
        stage.step();
        CHECK(counter->count == 1);
    }
    SUBCASE("a move starts where the node is then and ends exactly on its target") {
        node->run(Actions::sequence({Actions::delay(0.1f), Actions::moveTo(0.1f, {30, 0})}));
        // Moved during the delay, so the start has to be read when the move begins. After 9 frames
        // the move is half done: 10 + (30 - 10) / 2 = 20, where a start read at once would give
        // 15.
        node->setPosition(10, 0);
        stage.step(9);
        CHECK(node->position().x == doctest::Approx(20));
        stage.step(3);
        // Compared without tolerance: the last frame must set the target itself, not a sum of
        // small steps.
        CHECK(node->position() == Point{30, 0});
    }
}

TEST_CASE("the front-most taker gets a touch") {
    Stage stage;
    stage.scene->add(listener("play field"));
    Widget* front = button({0, 0, 50, 100}, "button");
    stage.scene->addChild(front);
    // A disabled button still keeps the touch from the play field, hence the empty story, while a
    // hidden one or one without touch lets it through.
    const struct {
        const char* name;
        void (*change)(Widget*);
        Point from, to;
        const char* story;
    } cases[] = {
        {"tap", [](Widget*) {}, {20, 50}, {20, 50}, "button began, button ended, button clicked"},
        {"beside", [](Widget*) {}, {70, 50}, {70, 50}, "play field hears"},
        {"slide off", [](Widget*) {}, {20, 50}, {70, 50}, "button began, button moved, button cancelled"},
        {"disabled", [](Widget* w) { w->setEnabled(false); }, {20, 50}, {20, 50}, ""},
        {"hidden", [](Widget* w) { w->setVisible(false); }, {20, 50}, {20, 50}, "play field hears"},
        {"no touch", [](Widget* w) { w->setTouchEnabled(false); }, {20, 50}, {20, 50}, "play field hears"},
        {"listener first", [](Widget* w) { w->add(listener("listener", true)); }, {20, 50}, {20, 50}, "listener hears"},
    };
    for (const auto& c : cases) {
        // A new button for each case, so that a change, or a listener added to the old one,
        // doesn't carry over.
        front->removeFromParent();
        front = button({0, 0, 50, 100}, "button");
        stage.scene->addChild(front);
        c.change(front);
        told();
        tap(stage, c.from, c.to);
        CAPTURE(c.name);
        CHECK(told() == c.story);
    }
}

TEST_CASE("a list scrolls from the top, also by a drag that starts on a button") {
    Stage stage;
    ScrollView* list = ScrollView::create();
    list->setContentSize({100, 50});
    list->setPosition(50, 50);
    list->setInnerSize({100, 200});
    stage.scene->addChild(list);
    // The top of the content meets the top of the view: 50 - 200 = -150. A new height aligns it
    // again, 50 - 300 = -250.
    CHECK(list->offset().y == -150);
    list->setInnerSize({100, 300});
    CHECK(list->offset().y == -250);
    list->setInnerSize({10, 10});
    // The inner size never falls below the view's own size.
    CHECK(list->innerSize() == Size{100, 50});

    list->setInnerSize({100, 200});
    list->inner()->addChild(button({0, 0, 100, 200}, "row"));
    told();
    tap(stage, {50, 50}, {50, 50});
    CHECK(told() == "row began, row ended, row clicked");
    tap(stage, {50, 90}, {50, 90});  // scrolled out of sight there
    CHECK(told() == "");

    Input::press(1, {50, 40});
    stage.step();
    // The first move, 5 points from the press, neither scrolls nor cancels. The second makes it a
    // drag: the row loses the touch and the offset rises by the 10 points from 45 to 55, to -140.
    for (const float y : {45.f, 55.f}) {
        Input::move(1, {50, y});
        stage.step();
    }
    CHECK(told() == "row began, row cancelled");
    CHECK(list->offset().y == -140);
}

TEST_CASE("events reach the listeners of the moment, in order") {
    told();
    // Static because the callbacks capture nothing, and because the first listener stays
    // registered after the test has returned.
    static Events::Handle second, self;
    Events::listen("e", [](void*) {
        note("first");
        // Runs at each post, so from the second one on it is given a handle that was removed
        // before, which must do no harm.
        Events::remove(second);
        if (self)
            Events::remove(std::exchange(self, 0));
        else
            Events::listen("e", [](void*) { note("added"); });
    });
    second = Events::listen("e", [](void*) { note("second"); });
    self = Events::listen("e", [](void*) { note("self"); });
    // The first post removes both later listeners before their turn. The second adds one that must
    // not hear that same post, and the third reaches it.
    Events::post("e");
    CHECK(told() == "first");
    Events::post("e");
    CHECK(told() == "first");
    Events::post("e");
    CHECK(told() == "first, added");
}
