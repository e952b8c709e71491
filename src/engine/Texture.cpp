/*
 * Brings pictures into GL textures and back into each new GL context. A file's texture knows its
 * size at once, while its pixels are read as early work; the first handle() or storeAhead() then
 * passes them to GL. Other textures are read back by leaveContext() and rebuilt by restore(). A GL
 * name counts only together with the number of its context, so uses go through enterContext() or
 * check isInContext() first.
 */
#include "engine/Texture.h"

#include "engine/EarlyWork.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Renderer.h"

#include <GLES2/gl2.h>
#include <algorithm>
#include <cstring>
#include <map>
#include <unordered_set>

namespace engine {
namespace {

constexpr int placeholderSide = 64;
constexpr ByteColor placeholderColor{226, 64, 160, 255};

struct Cache {
    std::map<std::pair<std::string, int>, ForwardRefPtr<Texture>> textures;  // by path, and how often halved
    std::unordered_set<std::string> reported;                                // names of missing pictures
};
Cache& cache() {
    static auto* const files = new Cache;
    return *files;
}

// Pictures that nobody has seen yet, the oldest first. Some live longer than static objects.
auto& unseen = *new std::vector<Texture*>;
bool storesNow = false;  // since the last frame

// Pictures are drawn at a fraction of their size, and their sides are no powers of two.
bool hasMipmapsForAnySize() {
    // The first answer is kept, so the first call needs a current GL context: without one
    // glGetString() gives null.
    static const bool has = [] {
        const auto* version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
        const auto* extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
        return (version && std::strstr(version, "ES 3")) ||
               (extensions && std::strstr(extensions, "GL_OES_texture_npot"));
    }();
    return has;
}

std::string smaller(const std::string& path) {
    // Without a slash rfind() gives npos, and adding 1 wraps to 0: the whole path is the name.
    // "art/ship.png" becomes "art/Small/ship.png", and that "art/Small/Small/ship.png".
    const std::size_t name = path.rfind('/') + 1;
    return Files::find(path.substr(0, name) + "Small/" + path.substr(name));
}

}  // namespace

// A picture and its mipmaps. Drivers without a graphics processor take several times as long to make those.
class Texture::Reading : public EarlyWork {
public:
    Reading(std::string file, int toHalve, bool makesMipmaps)
        : file(std::move(file)), toHalve(toHalve), makesMipmaps(makesMipmaps) {}

    const std::string file;
    Picture::Pixels picture;
    std::vector<Picture::Pixels> mipmaps;

private:
    void run() override {
        picture = Picture::load(file);
        // Without pixels there is nothing to halve; storeFile() takes the empty picture for a
        // damaged one.
        if (!picture.premultiplied) return;
        for (int i = 0; i < toHalve; ++i) picture = Picture::halved(picture);
        // Growing the vector may move its elements, so each turn reads the last level first and
        // then takes the address of the new one. The chain goes down to 1 by 1, as GL demands of a
        // complete mipmapped texture.
        const Picture::Pixels* last = &picture;
        while (makesMipmaps && (last->width > 1 || last->height > 1))
            last = &mipmaps.emplace_back(Picture::halved(*last));
    }

    const int toHalve;
    const bool makesMipmaps;
};

Texture* Texture::load(const std::string& name, float texels) {
    const std::string path = Files::find(name);
    int halvings = 0;
    // Halves as long as the result is still at least as wide as asked. For 200 texels a width of
    // 1000 goes to 500 and 250, so two halvings; 250 is less than 400 and stops it.
    if (texels > 0)
        for (float width = Picture::size(path).width; width >= 2 * texels; width /= 2) ++halvings;
    auto& textures = cache().textures;
    // Entries of one path are sorted by halvings, so this finds the finest. A finer one than
    // needed serves as well and saves a second texture.
    const auto finest = textures.lower_bound({path, 0});
    if (finest != textures.end() && finest->first.first == path && finest->first.second < halvings)
        return finest->second;

    ForwardRefPtr<Texture>& texture = textures[{path, halvings}];  // absent ones share the path ""
    if (!texture) {
        texture = AssignForwardRef(new Texture);
        texture->isFromFile = true;
        texture->path = path;
        texture->halvings = halvings;
        texture->measure();
        unseen.push_back(texture);
        if (Renderer::instance().hasContext()) texture->beginReading();
    }
    // Goes by name, not by path: absent pictures share one texture, yet each name is to be logged
    // once.
    if (texture->missing && cache().reported.insert(name).second) log("No picture %s", name.c_str());
    return texture;
}

std::uint64_t Texture::newLook() {
    static std::uint64_t last = 0;
    return ++last;
}

// Works out the size before anything is decoded. The points stay those of the full picture, while
// texels are halved with a floor of 1: 100 by 3 halved three times is 12 by 1. storeFile() later
// puts the decoded size in their place.
void Texture::measure() {
    if (!path.empty()) points = Picture::size(path);
    missing = points.width < 1 || points.height < 1;
    if (missing) points = {placeholderSide, placeholderSide};
    texelWidth = static_cast<int>(points.width);
    texelHeight = static_cast<int>(points.height);
    for (int i = 0; i < halvings; ++i) {
        texelWidth = std::max(1, texelWidth / 2);
        texelHeight = std::max(1, texelHeight / 2);
    }
}

void Texture::beginReading() {
    if (missing) return;
    std::string file = path;
    int toHalve = halvings;
    // Each smaller file found replaces one halving. With two to do and only Small/ there, that
    // file is read and halved once.
    for (std::string half; toHalve > 0 && !(half = smaller(file)).empty(); --toHalve) file = half;
    reading = std::make_shared<Reading>(file, toHalve, hasMipmapsForAnySize());
    EarlyWork::begin(reading);
}

void Texture::storeFile() {
    std::erase(unseen, this);
    storesNow = true;
    // Nothing is being read if there was no context at loading, or if an earlier context already
    // got the picture and the reading was dropped.
    if (!reading) beginReading();
    if (reading) {
        reading->finish();
        missing = !reading->picture.premultiplied;
        if (missing) log("A damaged picture: %s", reading->file.c_str());
    }
    if (missing) {
        static const std::vector<ByteColor> placeholder(placeholderSide * placeholderSide, placeholderColor);
        texelWidth = texelHeight = placeholderSide;
        store(placeholder.data());
    } else {
        // Must be set before store(), which takes the size of level 0 from these members.
        texelWidth = reading->picture.width;
        texelHeight = reading->picture.height;
        store(reading->picture.premultiplied.get(), reading->mipmaps);
    }
    reading.reset();
}

Texture* Texture::make(int texelWidth, int texelHeight, const ByteColor* premultiplied, Size points) {
    Texture* texture = new Texture;
    texture->texelWidth = texelWidth;
    texture->texelHeight = texelHeight;
    texture->points = points == Size() ? Size{static_cast<float>(texelWidth), static_cast<float>(texelHeight)} : points;
    texture->store(premultiplied);
    return texture;
}

void Texture::store(const ByteColor* premultiplied, std::span<const Picture::Pixels> mipmaps) {
    if (!Renderer::instance().hasContext()) return;
    glGenTextures(1, &glName);
    contextNumber = Renderer::instance().contextNumber();
    glBindTexture(GL_TEXTURE_2D, glName);
    // GL's default filter expects mipmaps; a texture without them would be incomplete and couldn't
    // be sampled.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, mipmaps.empty() ? GL_LINEAR : GL_LINEAR_MIPMAP_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    const auto storeLevel = [](int level, int width, int height, const ByteColor* texels) {
        glTexImage2D(GL_TEXTURE_2D, level, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, texels);
    };
    int level = 0;
    storeLevel(level, texelWidth, texelHeight, premultiplied);
    undefined = !premultiplied;
    for (const auto& [width, height, texels] : mipmaps) storeLevel(++level, width, height, texels.get());
    // The value is unchanged, so the look stays, but the new GL name needs its wrap mode. This
    // works only after contextNumber is set.
    setRepeat(repeats);
}

// Strip by strip: a large texture needs no second one of zeros.
void Texture::clear() {
    if (!isInContext()) return;
    undefined = false;
    glBindTexture(GL_TEXTURE_2D, glName);
    static std::vector<ByteColor> strip(1 << 16, ByteColor{0, 0, 0, 0});
    if (strip.size() < static_cast<std::size_t>(texelWidth)) strip.resize(texelWidth, {0, 0, 0, 0});
    // The strip holds at least one row, or the loop would never advance. At a width of 1000 its
    // 65536 texels make 65 rows, so a height of 200 takes strips of 65, 65, 65 and 5.
    const int rows = static_cast<int>(strip.size()) / texelWidth;
    for (int y = 0; y < texelHeight; y += rows) {
        glTexSubImage2D(GL_TEXTURE_2D, 0, 0, y, texelWidth, std::min(rows, texelHeight - y), GL_RGBA, GL_UNSIGNED_BYTE,
                        strip.data());
    }
}

void Texture::setRepeat(bool repeat) {
    if (std::exchange(repeats, repeat) != repeat) looks = newLook();
    if (!isInContext()) return;
    const int wrap = repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glBindTexture(GL_TEXTURE_2D, glName);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}

Texture::~Texture() {
    std::erase(unseen, this);
    // In another context the same number may name somebody else's texture.
    if (isInContext()) glDeleteTextures(1, &glName);
}

bool Texture::isInContext() const {
    const Renderer& renderer = Renderer::instance();
    return renderer.hasContext() && contextNumber == renderer.contextNumber();
}

void Texture::enterContext() {
    if (Renderer::instance().hasContext() && !isInContext()) isFromFile ? storeFile() : restore();
}

unsigned Texture::handle() {
    enterContext();
    if (undefined) clear();
    return isInContext() ? glName : 0;
}

unsigned Texture::handleToDrawInto(bool& isUndefined) {
    enterContext();
    // The duty to clear passes to the caller, which saves clear() for a texture that is drawn over
    // anyway.
    isUndefined = std::exchange(undefined, false);
    looks = newLook();
    return glName;
}

void Texture::storeAhead() {
    const auto isRead = [](const Texture* texture) { return !texture->reading || texture->reading->isDone(); };
    // One picture at most, and none if drawing has already stored one since the last call, so that
    // uploads spread over the frames.
    if (const auto next = std::ranges::find_if(unseen, isRead); !storesNow && next != unseen.end())
        (*next)->storeFile();
    storesNow = false;
}

void Texture::leaveContext() {
    forEachLive<Texture>([](Texture& texture) {
        if (!texture.isInContext()) return;
        if (!texture.isFromFile) {
            // Runs go on across row ends: three red texels and two clear ones become {red, 3},
            // {clear, 2}.
            for (const ByteColor color : texture.pixels()) {
                if (texture.kept.empty() || texture.kept.back().color != color) texture.kept.push_back({color, 0});
                ++texture.kept.back().length;
            }
            texture.kept.shrink_to_fit();
        }
        glDeleteTextures(1, &texture.glName);
    });
}

// Transparent when its context was lost without a warning.
void Texture::restore() {
    std::vector<ByteColor> texels;
    // Taking the runs out frees them and leaves the list empty for the next leaveContext().
    for (const Run& run : std::exchange(kept, {})) texels.insert(texels.end(), run.length, run.color);
    store(texels.empty() ? nullptr : texels.data());
}

std::vector<ByteColor> Texture::pixels() {
    // handle() first brings the picture back, and clears it if nothing was stored yet.
    if (!handle()) return {};
    std::vector<ByteColor> result(static_cast<std::size_t>(texelWidth) * texelHeight);
    int before = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &before);
    unsigned framebuffer = 0;
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    // OpenGL ES 2 can't read a texture directly, only a framebuffer that it is attached to. The
    // binding from before is put back at the end, so drawing under way isn't diverted.
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, glName, 0);
    glReadPixels(0, 0, texelWidth, texelHeight, GL_RGBA, GL_UNSIGNED_BYTE, result.data());
    glDeleteFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<unsigned>(before));
    return result;
}

void Texture::forgetFiles() {
    cache() = {};
}

void Texture::purgeUnused() {
    // A count of one is the cache's own reference.
    std::erase_if(cache().textures, [](const auto& entry) { return entry.second->referenceCount() == 1; });
}

}  // namespace engine
