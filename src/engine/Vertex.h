#pragma once

#include "engine/Color.h"

#include <cstdint>

namespace engine {

struct Vertex {
    float x = 0, y = 0, u = 0, v = 0;
    ByteColor color;  // premultiplied
};

enum class Blending { Normal, Additive };

// One of many that share a list of corners. Where it isn't convex it is a fan from its first corner.
struct FilledPolygon {
    std::uint32_t corners : 31 = 0;  // at most Batches::mostVertices
    std::uint32_t isConvex : 1 = false;
    ByteColor color;
};

}  // namespace engine
