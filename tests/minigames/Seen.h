#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "engine/Touch.h"
#include "foundation/Engine.h"
#include "tests/engine/Screen.h"

#include <algorithm>
#include <string>

inline void describe(const Node& node, std::string& text) {
    text += node.isVisible() ? " " : " -";
    if (!node.isVisible()) return;
    text += format("%.2f %.2f %.1f", node.position().x, node.position().y, node.rotation());
    if (const auto* label = dynamic_cast<const Label*>(&node)) text += label->text();
    if (dynamic_cast<const SpriteBatch*>(&node)) {  // of debris, which is used again in any order
        text += std::to_string(std::ranges::count_if(node.children(), &Node::isVisible));
    } else {
        for (const auto& child : node.children()) describe(*child, text);
    }
}

// Where everything is in the next frame, and what can be read.
inline std::string seeNextFrame(Stage& stage, const Node& game) {
    stage.step();
    std::string seen;
    describe(game, seen);
    return seen;
}

inline void tapNow(Point place) {
    Input::press(1, place);
    Input::lift(1, place);
}
