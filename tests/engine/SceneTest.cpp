/*
 * Checks how scenes replace each other, with and without a slide: the order in which they enter,
 * leave and die, which touches reach them, and what the stack holds afterwards. NamedScene notes
 * its own life and told() hands the notes over, so each expected story is also an expected order.
 * Requests to Scenes show their effect in a later step. Scenes are made inside a short-lived
 * ObjectPool wherever their death matters, as the Stage's own pool would hold them to the end.
 */
#include "engine/Actions.h"
#include "engine/ScrollView.h"
#include "tests/engine/Story.h"

#include <doctest/doctest.h>
#include <cstdlib>
#include <filesystem>

using namespace engine;

namespace {

struct NamedScene : Scene {
    static NamedScene* create(const std::string& name) {
        NamedScene* scene = make<NamedScene>();
        scene->name = name;
        return scene;
    }
    ~NamedScene() override { note(name + " is gone"); }
    void onEnter() override { note(name + " enters"); }
    void onEnterTransitionFinished() override {
        note(name + " is there");
        // Emptied before it is called, so it runs on one arrival only, even if the scene comes on
        // stage again.
        if (whenThere) std::exchange(whenThere, nullptr)();
    }
    void onExit() override { note(name + " leaves"); }

    std::function<void()> whenThere;
};

// Returns to the scene below the one on stage, as the game does.
struct ReturnSlide : SlideTransition {
    // The slide itself lies on top of the stack: the first pop takes it off, the second the scene
    // it slid away from. Hub, level, slide becomes hub.
    void onExit() override {
        Scenes::pop();
        Scenes::pop();
        note("returned");
    }
};

}  // namespace

TEST_CASE("scenes enter and leave in order, and no tap disturbs a slide") {
    Stage stage;
    told();
    {
        const ObjectPool pool;
        NamedScene* hub = NamedScene::create("hub");
        Widget* play = button({0, 0, 100, 100}, "play");
        play->onClick = [](Object*) { Scenes::push(NamedScene::create("level"), 0.3f, Edge::Bottom); };
        // Keeps the button's own touch notes out of the story.
        play->onTouch = nullptr;
        hub->addChild(play);
        Scenes::replace(hub);
    }
    stage.step();
    CHECK(told() == "hub enters, hub is there");

    tap(stage, {50, 50}, {50, 50});
    CHECK(told() == "level enters");
    // Taps on the play button while the level slides in. If one got through, it would push a
    // second level and the stack below would hold three scenes.
    for (int i = 0; i < 8; ++i) tap(stage, {50, 50}, {50, 50});
    CHECK(told() == "");
    stage.step(2);
    CHECK(told() == "hub leaves, level is there");
    CHECK(Scenes::stack().size() == 2);

    {
        const ObjectPool pool;
        Scenes::push(make<ReturnSlide>(0.3f, Scenes::belowRunning(), Edge::Top));
    }
    stage.step();
    CHECK(told() == "hub enters");
    for (int i = 0; i < 8; ++i) tap(stage, {50, 50}, {50, 50});
    stage.step(2);
    // The hub is there before the level goes, and "returned" comes last, after both pops.
    CHECK(told() == "level leaves, hub is there, level is gone, returned");
    stage.step();
    CHECK(told() == "");
    CHECK(Scenes::stack().size() == 1);
    CHECK(Object::liveCount<NamedScene>() == 1);
}

TEST_CASE("a finger that comes down in a slide takes part in the new scene once it drags") {
    Stage stage;
    told();
    {
        const ObjectPool pool;
        NamedScene* level = NamedScene::create("level");
        level->addChild(button({0, 0, 100, 100}, "field"));
        Scenes::push(level, 0.3f, Edge::Bottom);
    }
    stage.step(5);
    // Both fingers come down during the slide, but only the second one moves.
    Input::press(1, {50, 50});
    Input::press(2, {50, 50});
    Input::move(2, {50, 60});
    stage.step(5);
    CHECK(told() == "level enters");
    stage.step(15);
    // The field hears of the second finger once the slide is over: first that it began, then that
    // it moved. The first finger stays unknown to it, so lifting that one notes nothing.
    CHECK(told() == "level is there, field began, field moved");
    Input::lift(1, {50, 50});
    // Lifted far outside the field, hence cancelled and not clicked.
    Input::lift(2, {50, 200});
    stage.step();
    CHECK(told() == "field cancelled");
}

TEST_CASE("a drag that begins while a scene slides away scrolls the list below it as fast as the finger goes") {
    Stage stage;
    ScrollView* list = ScrollView::create();
    list->setContentSize({100, 100});
    list->setPosition(50, 50);
    list->setInnerSize({100, 1000});
    stage.scene->addChild(list);
    {
        const ObjectPool pool;
        Scenes::push(NamedScene::create("level"));
        stage.step();
        Scenes::push(make<ReturnSlide>(0.3f, stage.scene, Edge::Top));
    }
    // The slide takes 18 frames, so the finger comes down in its second half and goes on dragging
    // after its end.
    stage.step(10);
    Point finger{50, 10};
    Input::press(1, finger);
    float scrolled = 0;  // in the last frame
    const auto step = [&] {
        const float before = list->offset().y;
        stage.step();
        scrolled = list->offset().y - before;
        // What the finger covered during the slide must not be made up for in one jump; no frame
        // may scroll farther than the finger's 4 points.
        CHECK(scrolled < 4.01f);
    };
    for (int i = 0; i < 18; ++i) {
        Input::move(1, finger = finger + Point{0, 4});
        step();
    }
    CHECK(scrolled == 4);
    Input::lift(1, finger);
    // Without the finger the list glides on at nearly the same speed.
    for (int i = 0; i < 3; ++i) step();
    CHECK(scrolled > 3);
    // Drops the notes of the scenes so that they don't turn up in the next test.
    told();
}

TEST_CASE("a request during a slide ends the slide at once") {
    struct Slide {
        std::string name;
        // 0 means that the slide was asked for but no step has begun it; 5 is well within its 18
        // frames.
        int frames;  // before the request
        void (*request)();
        std::string story, top;
    };
    const Slide cases[] = {
        {"push, before it began", 0, [] { Scenes::push(NamedScene::create("next")); },
         "hub leaves, next enters, next is there", "next"},
        {"push, on its way", 5, [] { Scenes::push(NamedScene::create("next")); },
         "level enters, hub leaves, level is there, level leaves, next enters, next is there", "next"},
        {"pop, before it began", 0, [] { Scenes::pop(); }, "level is gone", "hub"},
        {"pop, on its way", 5, [] { Scenes::pop(); },
         "level enters, hub leaves, level is there, level leaves, level is gone, hub enters, hub is there", "hub"},
        {"return, before it began", 0, [] { Scenes::push(make<ReturnSlide>(0.3f, Scenes::belowRunning(), Edge::Top)); },
         "level is gone, returned", "hub"},
    };
    for (const Slide& c : cases) {
        CAPTURE(c.name);
        Stage stage;
        Scenes::replace(NamedScene::create("hub"));
        stage.step();
        // Also drops what the scenes of the case before noted when they were destroyed.
        told();
        {
            const ObjectPool pool;
            Scenes::push(NamedScene::create("level"), 0.3f, Edge::Bottom);
            CHECK(Scenes::running()->name == "level");  // who joins it now stays when the slide has ended
        }
        stage.step(c.frames);
        {
            const ObjectPool pool;
            c.request();
        }
        // More than a slide's 18 frames, so a slide that wrongly went on would show in the story.
        stage.step(20);
        CHECK(told() == c.story);
        CHECK(Scenes::running()->name == c.top);
    }
}

TEST_CASE("a scene may ask for another as soon as it is there again") {
    Stage stage;
    {
        const ObjectPool pool;
        NamedScene* hub = NamedScene::create("hub");
        Scenes::replace(hub);
        Scenes::push(NamedScene::create("level"));
        stage.step();
        // Set after the step, so it answers the return to the hub and no earlier arrival.
        hub->whenThere = [] { Scenes::push(NamedScene::create("next")); };
        Scenes::push(make<ReturnSlide>(0.3f, hub, Edge::Top));
    }
    told();
    stage.step(20);
    // The hub asks for the next scene before the slide has done its two pops. The request has to
    // wait for them, or they would take the new scene off the stack; hub and next remain.
    CHECK(told() ==
          "hub enters, level leaves, hub is there, level is gone, returned, hub leaves, next enters, next is there");
    CHECK(Scenes::stack().size() == 2);
}

TEST_CASE("a scene that left the stack is cleaned up, whoever holds it") {
    Stage stage;
    {
        const ObjectPool pool;
        const ForwardRefPtr<Scene> level = NamedScene::create("level");
        // The scene holds the timer, the timer the function and the function the scene. Only the
        // clean-up on leaving the stack breaks this ring, as the timer stands still off stage.
        level->callLater(1, [level] { level->setVisible(false); });  // holds itself until then
        Scenes::push(level);
    }
    stage.step();
    Scenes::pop();
    told();
    stage.step();
    CHECK(told() == "level leaves, level is gone");
}

// Skipped in a normal run; the test below starts it in a process of its own.
TEST_CASE("ends the process while a finger lies on a scene" * doctest::skip()) {
    Stage stage;
    {
        const ObjectPool pool;
        Scene* scene = Scene::create();
        scene->addChild(button({0, 0, 100, 100}, "button"));
        Scenes::push(scene);
    }
    stage.step();
    Input::press(1, {50, 50});
    stage.step();
    // exit() doesn't destroy locals, so the Stage, its scene and the pressed finger are still
    // there when the statics are destroyed. The status also tells whether the press arrived.
    std::exit(told() == "button began" ? 0 : 1);
}

TEST_CASE("a process that ends on a scene ends well") {
    // The running program itself, as Linux names it.
    const std::string program = std::filesystem::read_symlink("/proc/self/exe");
    // A crash on the way out gives a status other than 0. The pattern matches only names that
    // begin with "ends the process", so the child doesn't start this test again.
    CHECK(std::system(('"' + program + "\" --no-skip --test-case='ends the process*' >/dev/null").c_str()) == 0);
}
