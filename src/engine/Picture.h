#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"

#include <memory>
#include <string>
#include <vector>

// Pictures in files, rows from the top.
namespace engine::Picture {

struct Pixels {
    int width = 0, height = 0;
    std::shared_ptr<const ByteColor> premultiplied;  // the first one
};

Pixels load(const std::string& path);  // of size 0 when it can't be read
Size size(const std::string& path);    // from the file's header
bool save(const std::string& path, int width, int height, const ByteColor* pixels);
Pixels halved(const Pixels& picture);                      // half as large, rounded down but never to 0
void turnOver(std::vector<ByteColor>& pixels, int width);  // the last row becomes the first

}  // namespace engine::Picture
