/*
 * Offers a clipping mask that spans from (0, 0) to the given size.
 */
#pragma once

#include "engine/Geometry.h"
#include "foundation/Engine.h"

namespace engine {
class ClippingNode;
}

namespace Utils {

ClippingNode* createRoundedRectMaskNode(Size size, float radius, float ignored, int segmentsPerCorner);

}  // namespace Utils
