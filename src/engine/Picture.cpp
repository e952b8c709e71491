#include "engine/Picture.h"

#include <SDL_image.h>
#include <algorithm>
#include <fstream>
#include <memory>
#include <span>

namespace engine::Picture {
namespace {

struct FreeSurface {
    void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
};
using Surface = std::unique_ptr<SDL_Surface, FreeSurface>;

constexpr std::uint8_t product(std::uint8_t colour, std::uint8_t alpha) {
    return static_cast<std::uint8_t>((colour * alpha + 127) / 255);
}

}  // namespace

Pixels load(const std::string& path) {
    std::shared_ptr<SDL_Surface> surface(IMG_Load(path.c_str()), SDL_FreeSurface);
    if (surface && surface->format->format != SDL_PIXELFORMAT_RGBA32)
        surface.reset(SDL_ConvertSurfaceFormat(surface.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!surface) return {};
    auto* const pixels = static_cast<ByteColor*>(surface->pixels);  // rows without gaps
    for (ByteColor& c : std::span(pixels, static_cast<std::size_t>(surface->w) * surface->h))
        if (c.a < 255) c = {product(c.r, c.a), product(c.g, c.a), product(c.b, c.a), c.a};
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
    const Surface surface(IMG_Load(path.c_str()));
    return surface ? Size{static_cast<float>(surface->w), static_cast<float>(surface->h)} : Size();
}

bool save(const std::string& path, int width, int height, const ByteColor* pixels) {
    const Surface surface(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<ByteColor*>(pixels), width, height, 32,
                                                             width * 4, SDL_PIXELFORMAT_RGBA32));
    return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

void turnOver(std::vector<ByteColor>& pixels, int width) {
    auto bottom = pixels.end();
    for (auto top = pixels.begin(); top < bottom - width; top += width) {
        bottom -= width;
        std::swap_ranges(top, top + width, bottom);
    }
}

}  // namespace engine::Picture
