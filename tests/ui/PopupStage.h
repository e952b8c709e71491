#pragma once

#include "desktop/StartUp.h"
#include "engine/Label.h"
#include "engine/Touch.h"
#include "tests/ads/PartnerFixture.h"

// A phone's screen for popups, measured, with a partner.
struct PopupStage : PartnerFixture {
    PopupStage() { measureScreen({720, 1280}); }
    void stepSlide() { stage.step(20); }  // and a little more
};

inline void tap(Stage& stage, const engine::Node* node) {
    const engine::Point middle = node->toScreen({node->width() / 2, node->height() / 2});
    engine::Input::press(0, middle);
    engine::Input::lift(0, middle);
    stage.step();
}

// The first of a kind below a node.
template <class T>
T* part(const engine::Node* node) {
    for (const auto& child : node->children()) {
        if (T* found = dynamic_cast<T*>(child.get())) return found;
        if (T* found = part<T>(child)) return found;
    }
    return nullptr;
}

// All of a kind below a node, in drawing order.
template <class T>
std::vector<T*> parts(const engine::Node* node) {
    std::vector<T*> found;
    for (const auto& child : node->children()) {
        if (T* one = dynamic_cast<T*>(child.get())) found.push_back(one);
        for (T* one : parts<T>(child)) found.push_back(one);
    }
    return found;
}

// The texts below a node that can be read, in drawing order.
inline std::string textsOf(const engine::Node* node) {
    std::string texts;
    for (const auto& child : node->children()) {
        if (!child->isVisible()) continue;
        const auto* label = dynamic_cast<const engine::Label*>(child.get());
        const std::string text = label ? label->text() : textsOf(child);
        if (!text.empty()) texts += (texts.empty() ? "" : ", ") + text;
    }
    return texts;
}
