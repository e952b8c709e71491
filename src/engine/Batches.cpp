/*
 * Gathers shapes into batches that share texture, blending and clip. place chooses a batch and the
 * caller adds the vertices to it; last remembers the highest batch in each cell, which keeps
 * touching shapes in order. A change of clip closes the earlier batches to newcomers. clear
 * empties the batches but keeps their memory for the next filling.
 */
#include "engine/Batches.h"

#include <algorithm>

namespace engine {
namespace {

constexpr std::size_t looksBack = 64;  // batches
constexpr float reach = 1;             // units: a texture's texels show a little beside their own place
constexpr float unseen = 1 / 32.f;     // units: bodies at rest tremble by up to half as much

bool isSame(const Vertex& a, const Vertex& b) {
    return std::abs(a.x - b.x) < unseen && std::abs(a.y - b.y) < unseen && a.u == b.u && a.v == b.v &&
           a.color == b.color;
}

}  // namespace

Batches::Batch& Batches::place(Texture* texture, Blending blending, const Bounds& bounds, std::size_t vertices) {
    const auto cell = [](float place, float whole) {
        // Stays below 1, so a place on or beyond the far edge still lands in the last cell.
        return static_cast<int>(std::clamp(place / whole, 0.f, 0.999f) * side);
    };
    const auto [low, high] = bounds.grown(reach);
    const int left = cell(low.x, area.width), right = cell(high.x, area.width);
    const int bottom = cell(low.y, area.height), top = cell(high.y, area.height);
    std::uint32_t covered = 0;
    for (int y = bottom; y <= top; ++y)
        covered = std::max(covered, *std::max_element(&last[y * side + left], &last[y * side + right] + 1));
    // The batches so far belong to another clip and take no more, even if that clip returns later.
    if (count > 0 && batches[count - 1].clip != clip) closed = count;

    // The first that lies above all that is covered: what comes next can still join many.
    std::size_t number = std::max({std::size_t{covered}, closed + 1, count > looksBack ? count - looksBack : 1});
    // With batch 3 the highest beneath the shape, 5 in all and none closed, the search tries 3, 4
    // and 5, then opens 6.
    const auto fits = [&](const Batch& batch) {
        return batch.texture == texture && batch.blending == blending &&
               batch.vertices.size() + vertices <= mostVertices;
    };
    while (number <= count && !fits(batches[number - 1])) ++number;
    if (number > count) {
        count = number;
        // A batch left from before clear is used again: its vectors are empty already, and the
        // other fields are set below.
        if (count > batches.size()) batches.emplace_back();
        Batch& added = batches[number - 1];
        added.texture = texture;
        added.look = texture ? texture->look() : 0;
        added.blending = blending;
        added.clip = clip;
    }
    for (int y = bottom; y <= top; ++y)
        std::fill(&last[y * side + left], &last[y * side + right] + 1, static_cast<std::uint32_t>(number));
    return batches[number - 1];
}

Texture::Cells Batches::touched() const {
    Texture::Cells cells;
    for (std::size_t i = 0; i < last.size(); ++i) cells[i] = last[i] > 0;
    return cells;
}

// Compares look and not the texture itself, so it still works after letGoOfTextures.
bool Batches::lookLike(const Batches& others) const {
    return std::ranges::equal(all(), others.all(), [](const Batch& a, const Batch& b) {
        return a.look == b.look && a.blending == b.blending && a.clip == b.clip && a.indices == b.indices &&
               std::ranges::equal(a.vertices, b.vertices, isSame);
    });
}

void Batches::letGoOfTextures() {
    for (Batch& batch : std::span(batches).first(count)) batch.texture = nullptr;
}

void Batches::clear() {
    letGoOfTextures();
    for (Batch& batch : std::span(batches).first(count)) {
        batch.vertices.clear();
        batch.indices.clear();
    }
    count = closed = 0;
    last.fill(0);
}

}  // namespace engine
