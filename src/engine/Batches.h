#pragma once

#include "engine/Geometry.h"
#include "engine/Texture.h"
#include "engine/Vertex.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace engine {

// Collects what is drawn and brings together what shares a texture. Only shapes that don't
// touch change their order, so the picture stays the same.
class Batches {
public:
    static constexpr std::size_t mostVertices = 65532;  // of one batch

    struct Batch {
        ForwardRefPtr<Texture> texture;  // none for plain colours
        Blending blending = Blending::Normal;
        std::vector<Vertex> vertices;
        std::vector<std::uint16_t> indices;
    };

    void setArea(Size target) { area = target; }

    // Where to add that many vertices, which stand within the bounds.
    Batch& place(Texture* texture, Blending blending, const Bounds& bounds, std::size_t vertices);

    std::span<const Batch> all() const { return std::span(batches).first(count); }
    Texture::Cells touched() const;
    void clear();

private:
    // The area in cells: each knows the last batch that touches it, numbered from 1.
    static constexpr int side = Texture::cellsPerSide;

    std::vector<Batch> batches;  // kept for their memory
    std::size_t count = 0;
    std::array<std::uint32_t, side * side> last{};
    Size area{1, 1};
};

}  // namespace engine
