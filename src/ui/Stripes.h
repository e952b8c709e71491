#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "foundation/Engine.h"

namespace engine {
class DrawNode;
}

// Slanted bands over an area and a little beside it.
DrawNode* createStripes(Size area, Color color);
