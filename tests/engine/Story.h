/*
 * Lets tests compare what happened with a line of text: the callbacks of button append to story,
 * tap plays a touch over two frames, and told returns the text and empties it. The variable is
 * inline and so shared by the files that include this; call told first if earlier text may be
 * left.
 */
#pragma once

#include "engine/Widget.h"
#include "tests/engine/Screen.h"

#include <string>

// What a test's callbacks noted since the last look.
inline std::string story;

inline void note(const std::string& text) {
    story += (story.empty() ? "" : ", ") + text;
}

inline std::string told() {
    return std::exchange(story, "");
}

// Notes its touches and clicks.
inline engine::Widget* button(engine::Rect place, const std::string& name) {
    engine::Widget* widget = engine::Widget::create();
    widget->setContentSize(place.size());
    widget->setPosition(place.center());
    widget->setTouchEnabled(true);
    widget->onTouch = [name](engine::Object*, engine::Widget::Phase phase) {
        // The words stand in the order of the Phase enumerators, whose numbers pick them.
        constexpr const char* phases[] = {"began", "moved", "ended", "cancelled"};
        note(name + " " + phases[static_cast<int>(phase)]);
    };
    widget->onClick = [name](engine::Object*) { note(name + " clicked"); };
    return widget;
}

inline void tap(Stage& stage, engine::Point from, engine::Point to) {
    engine::Input::press(1, from);
    stage.step();
    if (!(from == to)) engine::Input::move(1, to);
    engine::Input::lift(1, to);
    stage.step();
}
