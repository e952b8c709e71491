/*
 * Reads, measures, writes and shrinks pictures through SDL_image. load() turns what the file holds
 * into RGBA rows with colours multiplied by their alpha, which lets halved() average pixels
 * without weighing them by alpha. halved() takes a short path when both sides halve exactly and
 * otherwise blends neighbours chosen by shares(). Pixels share ownership of their memory, so a
 * copy of the struct is cheap and stays valid.
 */
#include "engine/Picture.h"

#include <SDL_image.h>
#include <algorithm>
#include <bit>
#include <cmath>
#include <fstream>
#include <memory>
#include <span>

namespace engine::Picture {
namespace {

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

// Adding 127 before dividing rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
constexpr std::uint8_t product(std::uint8_t colour, std::uint8_t alpha) {
    return static_cast<std::uint8_t>((colour * alpha + 127) / 255);
}

// Two neighbours in a row or column that make one pixel, and the second one's part of 256.
struct Share {
    int first, second;
    std::uint32_t part;
};

std::vector<Share> shares(int from, int to) {
    std::vector<Share> result;
    for (int i = 0; i < to; ++i) {
        // Maps the centre of a new pixel to the old row. From 5 to 2 the places are 0.75 and 3.25:
        // pixels 0 and 1 with part 192, then 3 and 4 with part 64. Shrinking keeps the place at 0
        // or more, so the cast rounds down.
        const float place = (static_cast<float>(i) + 0.5f) * static_cast<float>(from) / static_cast<float>(to) - 0.5f;
        const int first = static_cast<int>(place);
        result.push_back({first, std::min(first + 1, from - 1),
                          static_cast<std::uint32_t>(std::lround(256 * (place - static_cast<float>(first))))});
    }
    return result;
}

// Both reckon with two channels at a time.
constexpr std::uint32_t even = 0x00ff00ff;

ByteColor mixed(ByteColor a, ByteColor b, std::uint32_t part) {
    const auto first = std::bit_cast<std::uint32_t>(a), second = std::bit_cast<std::uint32_t>(b);
    // Each channel has 16 bits to itself, enough for 255 * 256 plus the 128 that rounds, so
    // nothing carries into its neighbour.
    const auto mix = [part](std::uint32_t x, std::uint32_t y) { return x * (256 - part) + y * part + 0x00800080; };
    const std::uint32_t low = mix(first & even, second & even), high = mix(first >> 8 & even, second >> 8 & even);
    return std::bit_cast<ByteColor>((low >> 8 & even) | (high & ~even));
}

ByteColor mean(ByteColor a, ByteColor b, ByteColor c, ByteColor d) {
    // The 2 in each half rounds the division by four; four times 255 plus 2 needs 10 of the 16
    // bits.
    std::uint32_t low = 0x00020002, high = low;
    for (const ByteColor color : {a, b, c, d}) {
        const auto bits = std::bit_cast<std::uint32_t>(color);
        low += bits & even;
        high += bits >> 8 & even;
    }
    return std::bit_cast<ByteColor>((low >> 2 & even) | (high >> 2 & even) << 8);
}

}  // namespace

Pixels load(const std::string& path) {
    static const int ready = IMG_Init(IMG_INIT_PNG);  // once, whichever thread comes first
    static_cast<void>(ready);
    std::shared_ptr<SDL_Surface> surface(IMG_Load(path.c_str()), SDL_FreeSurface);
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!surface) return {};
    auto* const pixels = static_cast<ByteColor*>(surface->pixels);  // rows without gaps
    for (ByteColor& c : std::span(pixels, static_cast<std::size_t>(surface->w) * surface->h))
        if (c.a < 255) c = {product(c.r, c.a), product(c.g, c.a), product(c.b, c.a), c.a};
    // The pointer to the pixels shares ownership of the surface, which is freed with the last
    // copy.
    return {surface->w, surface->h, {surface, pixels}};
}

Size size(const std::string& path) {
    // A PNG names its size in bytes 16 to 23, the high byte first.
    unsigned char head[24] = {};
    std::ifstream file(path, std::ios::binary);
    if (file.read(reinterpret_cast<char*>(head), sizeof head) && head[0] == 0x89 && head[1] == 'P') {
        const auto number = [&](int at) {
            return head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3];
        };
        return {static_cast<float>(number(16)), static_cast<float>(number(20))};
    }
    // Anything but a PNG is decoded in full to learn its size.
    const Surface surface(IMG_Load(path.c_str()));
    return surface ? Size{static_cast<float>(surface->w), static_cast<float>(surface->h)} : Size();
}

bool save(const std::string& path, int width, int height, const ByteColor* pixels) {
    // The surface borrows the pixels, so they stay the caller's and only need to last through this
    // call.
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<ByteColor*>(pixels), width, height, 32,
                                                             width * 4, SDL_PIXELFORMAT_RGBA32));
    return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

Pixels halved(const Pixels& picture) {
    const int width = std::max(1, picture.width / 2), height = std::max(1, picture.height / 2);
    const std::shared_ptr<ByteColor[]> result(new ByteColor[static_cast<std::size_t>(width) * height]);
    const std::vector<Share> columns = shares(picture.width, width), rows = shares(picture.height, height);
    const bool isEven = picture.width == 2 * width && picture.height == 2 * height;
    for (int y = 0; y < height; ++y) {
        const ByteColor* const pixels = picture.premultiplied.get();
        const ByteColor* const lower = pixels + static_cast<std::size_t>(rows[y].first) * picture.width;
        const ByteColor* const upper = pixels + static_cast<std::size_t>(rows[y].second) * picture.width;
        ByteColor* const to = &result[static_cast<std::size_t>(y) * width];
        for (int x = 0; isEven && x < width; ++x)
            to[x] = mean(lower[2 * x], lower[2 * x + 1], upper[2 * x], upper[2 * x + 1]);
        for (int x = 0; !isEven && x < width; ++x) {
            const auto& [a, b, part] = columns[x];
            to[x] = mixed(mixed(lower[a], lower[b], part), mixed(upper[a], upper[b], part), rows[y].part);
        }
    }
    return {width, height, {result, result.get()}};
}

void turnOver(std::vector<ByteColor>& pixels, int width) {
    auto bottom = pixels.end();
    // Works from both ends to the middle; of an odd number of rows the middle one stays.
    for (auto top = pixels.begin(); top < bottom - width; top += width) {
        bottom -= width;
        std::swap_ranges(top, top + width, bottom);
    }
}

}  // namespace engine::Picture
