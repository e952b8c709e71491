#pragma once

#include "foundation/Engine.h"

namespace engine {
class Scene;
}

// What the back key does on every screen: it presses the button that closes what the player sees.
// False when there is none, and nothing covers the scene.
bool goBackIn(Scene& scene);
