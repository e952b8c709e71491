#pragma once

#include <span>

namespace engine {
class Node;
}

// A sheet that shows what a part of the game draws. A gallery may move: it is a node on stage.
struct Gallery {
    const char* name;
    engine::Node* (*make)();
};

std::span<const Gallery> galleries();
