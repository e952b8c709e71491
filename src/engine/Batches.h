#pragma once

#include "engine/Geometry.h"
#include "engine/Texture.h"
#include "engine/Vertex.h"

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace engine {

// Where shapes show, and what they do there: they paint the picture, or raise or lower the stencil's numbers,
// or set higher ones back to that of the open clips.
struct Clip {
    enum class Pass { Picture, Raise, Lower, Reset };

    Pass pass = Pass::Picture;
    int open = 0;  // clips
    std::optional<Rect> scissor;
    bool operator==(const Clip&) const = default;
};

// Collects what is drawn and brings together what shares a texture. Only shapes that don't
// touch change their order, so the picture stays the same.
class Batches {
public:
    static constexpr std::size_t mostVertices = 65532;  // of one batch

    struct Batch {
        ForwardRefPtr<Texture> texture;  // none for plain colours
        std::uint64_t look = 0;          // the texture's
        Blending blending = Blending::Normal;
        Clip clip;
        std::vector<Vertex> vertices;
        std::vector<std::uint16_t> indices;
    };

    void setArea(Size target) { area = target; }
    void setClip(const Clip& wanted) { clip = wanted; }  // of what comes next

    // Where to add that many vertices, which stand within the bounds.
    Batch& place(Texture* texture, Blending blending, const Bounds& bounds, std::size_t vertices);

    std::span<const Batch> all() const { return std::span(batches).first(count); }
    Texture::Cells touched() const;
    void clear();

    bool lookLike(const Batches& others) const;
    void letGoOfTextures();  // and still be compared

private:
    // The area in cells: each knows the last batch that touches it, numbered from 1.
    static constexpr int side = Texture::cellsPerSide;

    std::vector<Batch> batches;  // kept for their memory
    std::size_t count = 0;
    std::size_t closed = 0;  // so many take no more, because another clip followed
    Clip clip;
    std::array<std::uint32_t, side * side> last{};
    Size area{1, 1};
};

}  // namespace engine
