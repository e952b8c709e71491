#pragma once

#include "engine/Geometry.h"

namespace engine {

// A screen without a window, for tests and pictures: GL ES 2 on a software renderer, or
// nothing at all, so that a scene only lays out and moves.
class HeadlessScreen {
public:
    enum class Kind { Pictures, None };

    explicit HeadlessScreen(Size size, Kind kind = Kind::Pictures);
    ~HeadlessScreen();
    HeadlessScreen(const HeadlessScreen&) = delete;

    // As a phone may do while the game is away.
    static void replaceContext();
};

}  // namespace engine
