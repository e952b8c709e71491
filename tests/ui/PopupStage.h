#pragma once

#include "desktop/StartUp.h"
#include "tests/ads/PartnerFixture.h"

// A phone's screen for popups, measured, with a partner.
struct PopupStage : PartnerFixture {
    PopupStage() { measureScreen({720, 1280}); }
    void stepSlide() { stage.step(20); }  // and a little more
};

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
