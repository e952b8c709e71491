#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "engine/Object.h"
#include "engine/Picture.h"

#include <bitset>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

// A picture in graphics memory. It lives as long as somebody uses it, also when the render
// texture that it came from is gone. Without a GL context it only has its size.
class Texture : public Object {
public:
    // From a file, cached by path. Never null: a missing file is logged once and gives a plain
    // visible square, and isMissing() tells. Other threads read it, and GL gets it when it is drawn
    // first or with one of the next frames. Who draws it only so many texels wide gets one that is as
    // fine as that needs. It is read quickly where the folder Small/ beside the file has it half as
    // large, Small/Small/ a quarter, and so on.
    static Texture* load(const std::string& name, float texels = 0);

    // A new one from rows as they are to be stored, or transparent without pixels. The caller
    // owns its first reference. It may hold more texels than points.
    static Texture* make(int texelWidth, int texelHeight, const ByteColor* premultiplied, Size points = {});
    ~Texture() override;

    Size size() const { return points; }

    // For GL. To be asked for at each use: in a new GL context the first call brings the picture back.
    unsigned handle();
    unsigned handleToDrawInto(bool& isUndefined);  // then all of it must be cleared first
    std::uint64_t look() const { return looks; }   // a number that no other texture had, nor this one before a change
    bool isMissing() const { return missing; }
    void setRepeat(bool repeat);

    std::vector<ByteColor> pixels();  // rows as stored

    static void purgeUnused();   // drops cached pictures that nobody uses
    static void storeAhead();    // by the renderer after each frame: one that wasn't drawn yet, if none was stored
    static void forgetFiles();   // starts a new cache, for tests
    static void leaveContext();  // by the renderer, while the GL context still stands: keeps what was drawn

    int texelWidth = 0, texelHeight = 0;

    // The picture in a grid of cells, row by row as stored. Only these may hold anything: the
    // others are transparent.
    static constexpr int cellsPerSide = 32;
    using Cells = std::bitset<cellsPerSide * cellsPerSide>;
    Cells painted = Cells().set();

private:
    class Reading;

    bool isInContext() const;
    void enterContext();
    void measure();
    void beginReading();
    void storeFile();
    void restore();
    void store(const ByteColor* premultiplied, std::span<const Picture::Pixels> mipmaps = {});
    void clear();

    static std::uint64_t newLook();

    Size points;
    std::uint64_t looks = newLook();
    bool missing = false, repeats = false;
    bool undefined = false;  // nothing was stored or drawn yet
    unsigned glName = 0;
    int contextNumber = 0;  // of the GL context that knows the name

    // What another GL context makes it from: its file, or else the texels that leaveContext() found, in
    // runs of equal ones. That serves every new kind of picture, too.
    bool isFromFile = false;
    std::string path;
    int halvings = 0;
    std::shared_ptr<Reading> reading;  // until GL has it
    struct Run {
        ByteColor color;
        int length;
    };
    std::vector<Run> kept;
};

}  // namespace engine
