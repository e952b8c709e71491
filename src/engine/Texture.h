#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "engine/Object.h"

#include <bitset>
#include <string>
#include <vector>

namespace engine {

// A picture in graphics memory. It lives as long as somebody uses it, also when the render
// texture that it came from is gone. Without a GL context it only has its size.
class Texture : public Object {
public:
    // From a file, cached by path. Never null: a missing file is logged once and gives a plain
    // visible square, and isMissing() tells. Who draws it only so many texels wide gets one that is
    // as fine as that needs. It is read quickly where the folder Small/ beside the file has it half
    // as large, Small/Small/ a quarter, and so on.
    static Texture* load(const std::string& name, float texels = 0);

    // A new one from rows as they are to be stored, or transparent without pixels. The caller
    // owns its first reference. It may hold more texels than points.
    static Texture* make(int texelWidth, int texelHeight, const ByteColor* premultiplied, Size points = {});
    ~Texture() override;

    Size size() const { return points; }
    unsigned handle() const { return glName; }
    bool isMissing() const { return missing; }
    void setRepeat(bool repeat);

    // Rows as stored, for tests.
    std::vector<ByteColor> pixels() const;

    static void purgeUnused();  // drops cached pictures that nobody uses
    static void forgetFiles();  // starts a new cache, for a new GL context

    int texelWidth = 0, texelHeight = 0;

    // The picture in a grid of cells, row by row as stored. Only these may hold anything: the
    // others are transparent.
    static constexpr int cellsPerSide = 32;
    using Cells = std::bitset<cellsPerSide * cellsPerSide>;
    Cells painted = Cells().set();

private:
    static Texture* read(const std::string& path, int halvings);
    void store(const ByteColor* premultiplied, bool mipmaps);
    void storeSmallerOnes(const ByteColor* premultiplied) const;
    void clear();

    Size points;
    unsigned glName = 0;
    bool missing = false;
};

}  // namespace engine
