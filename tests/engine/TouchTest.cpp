/*
 * Plays touches and keys on a Stage and checks who hears of them, in which order, and how a touch
 * ends that is disturbed between press and lift. Widgets and listeners note their calls in the
 * shared story, and each case compares it with the line expected. Several tests push a scene from
 * inside a callback, since input still on its way must then reach nobody else as if nothing had
 * happened.
 */
#include "tests/engine/Story.h"

#include <doctest/doctest.h>

using namespace engine;

namespace {

TouchListener* listener(const std::string& name, bool swallows = false) {
    TouchListener* touches = TouchListener::create();
    touches->began = [name](Touch*, Event*) {
        note(name + " hears");
        return true;
    };
    touches->swallows = swallows;
    return touches;
}

}  // namespace

TEST_CASE("the front-most taker gets a touch") {
    Stage stage;
    stage.scene->add(listener("play field"));
    Widget* front = button({0, 0, 50, 100}, "button");
    stage.scene->addChild(front);
    // Plain function pointers are enough here, as the changes get the button as an argument and
    // capture nothing.
    const struct {
        std::string name;
        void (*change)(Widget*);
        Point from, to;
        std::string story;
    } cases[] = {
        {"tap", [](Widget*) {}, {20, 50}, {20, 50}, "button began, button ended, button clicked"},
        {"beside", [](Widget*) {}, {70, 50}, {70, 50}, "play field hears"},
        {"slide off", [](Widget*) {}, {20, 50}, {70, 50}, "button began, button moved, button cancelled"},
        {"disabled", [](Widget* w) { w->setEnabled(false); }, {20, 50}, {20, 50}, ""},
        {"hidden", [](Widget* w) { w->setVisible(false); }, {20, 50}, {20, 50}, "play field hears"},
        {"shrunk to nothing", [](Widget* w) { w->setScale(0); }, {20, 50}, {20, 50}, "play field hears"},
        {"no touch", [](Widget* w) { w->setTouchEnabled(false); }, {20, 50}, {20, 50}, "play field hears"},
        {"listener first", [](Widget* w) { w->add(listener("listener", true)); }, {20, 50}, {20, 50}, "listener hears"},
    };
    for (const auto& c : cases) {
        // The changes are never undone, so each case starts with a new button.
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

TEST_CASE("a finger that the widget loses meanwhile taps nothing") {
    Stage stage;
    Node* panel = Node::create();
    Widget* front = button({0, 0, 100, 100}, "button");
    panel->addChild(front);
    stage.scene->addChild(panel);
    const struct {
        const char* name;
        // Runs after the press has been delivered and before the lift. The widget is alone in
        // noting here, so the story shows whether the finger ended, was cancelled or clicked.
        std::function<void()> meanwhile;
        const char* story;
    } cases[] = {
        {"nothing happens", [] {}, "button began, button ended, button clicked"},
        {"taken by the system", [] { Input::cancel(1); }, "button began, button cancelled"},
        {"another finger taken", [] { Input::cancel(2); }, "button began, button ended, button clicked"},
        {"hidden with its panel", [&] { panel->setVisible(false); }, "button began, button cancelled"},
        {"covered",
         [&] {
             // Lies in front of the finger at (50, 50). It came after the press, so it notes
             // nothing itself, but the button behind it loses the touch. The name lets the loop
             // remove it again.
             stage.scene->addChild(button({40, 40, 60, 60}, "cover"), 1, "cover");
         },
         "button began, button cancelled"},
        {"disabled", [&] { front->setEnabled(false); }, "button began, button ended"},
        {"the game goes away and comes back",
         [] {
             // This press is still waiting when the frames stop, and it must not turn up as a
             // touch after the start.
             Input::press(2, {50, 50});  // too late
             Frame::stop();
             Frame::start();
         },
         "button began, button cancelled"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        // Undoes what an earlier case hid or disabled; the cases share one panel and one button.
        panel->setVisible(true);
        front->setEnabled(true);
        Input::press(1, {50, 50});
        stage.step();
        c.meanwhile();
        Input::lift(1, {50, 50});
        stage.step();
        CHECK(told() == c.story);
        stage.scene->removeChildNamed("cover");
    }
}

TEST_CASE("a scene asked for by one taker cancels the touch for the others") {
    Stage stage;
    Widget *front = button({0, 0, 100, 100}, "front"), *back = button({0, 0, 100, 100}, "back");
    // Lets the touch go on to the widget behind, so both hear the press, the front one first.
    front->setSwallowTouches(false);
    stage.scene->addChild(back);
    stage.scene->addChild(front);
    front->onClick = [](Object*) { Scenes::push(Scene::create()); };
    told();
    tap(stage, {50, 50}, {50, 50});
    // The click of the front widget asks for a scene before the lift gets to the back one, which
    // therefore hears a cancel and doesn't click.
    CHECK(told() == "front began, back began, front ended, back cancelled");
}

TEST_CASE("keys reach the listeners on stage until a scene is asked for") {
    Stage stage;
    const auto listen = [](Node* node, const char* name) {
        KeyListener* keys = KeyListener::create();
        keys->released = [name](int keyCode, Event*) {
            note(name + std::to_string(keyCode));
            // Asking for the scene must silence the second listener for this same key, and both of
            // them for the next.
            Scenes::push(Scene::create());
        };
        node->add(keys);
    };
    listen(stage.scene, "first");
    listen(stage.scene, "second");
    told();
    for (int i = 0; i < 2; ++i) {
        Input::releaseKey(backKey);
        stage.step();
    }
    // The 6 is the number of backKey, noted once for two releases.
    CHECK(told() == "first6");
}
