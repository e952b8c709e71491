#pragma once

#include "engine/Batches.h"
#include "engine/Node.h"

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <vector>

namespace engine {

// A node's own GL code, run at its place in the tree. The renderer empties its batch before
// and sets all of its own GL state again afterwards. With it a frame is always drawn anew.
struct CustomCommand {
    float globalZ = 0;
    Transform transform;
    std::uint32_t flags = 0;
    std::function<void()> callback;

    void init(float z, const Transform& t, std::uint32_t f) {
        globalZ = z;
        transform = t;
        flags = f;
    }
};

// Draws what looks as if it were drawn in tree order. Without a GL context every call returns at once.
class Renderer {
public:
    static Renderer& instance();

    // Uses the current GL context from here on. Smooth: with soft edges, where the driver can.
    void begin(bool smooth = true);
    void end();
    bool hasContext() const { return context; }
    int contextNumber() const { return contexts; }  // what GL made under another number is gone

    // While the game is away, GL may lose the context and the host may make another one.
    void suspend();
    void resume();

    void beginFrame(Size screen);
    void endFrame();   // draws it, unless it looks like the last one
    bool showAgain();  // the last frame; false when there is none

    // In the units of the target. What is out of sight isn't drawn: who knows that before
    // needn't compute it.
    bool shows(const Bounds& area) const;
    bool showsOnly(const Bounds& area) const;
    void drawQuad(const Vertex (&corners)[4], Texture* texture, Blending blending = Blending::Normal);
    void drawPolygons(std::span<const Vertex> corners, std::span<const FilledPolygon> polygons, const Bounds& area);
    void add(CustomCommand& command);
    void flush();

    // Visible is where the stencil's shapes stand, within what is visible already. Between the
    // first two calls everything goes into the stencil, whatever its colour.
    void beginStencil(bool inverted);
    void beginClipped();
    void endClipped();
    void pushScissor(Rect area);
    void popScissor();

    // Everything between goes into a texture.
    struct Target {
        unsigned framebuffer = 0;
        Size size;
        int texelWidth = 0, texelHeight = 0;
        unsigned stencil = 0;               // made when a clip needs one
        Texture::Cells* painted = nullptr;  // of a texture
        bool isUndefined = false;           // all of it is made transparent first
    };
    void pushTarget(const Target& target);
    void popTarget();
    void clear(Color color);

    // The cached program for positions and texture coordinates (attributes 0 and 1), its matrix
    // set from a node's transform.
    static constexpr unsigned positionAttribute = 0, texturePlaceAttribute = 1;
    void usePositionTextureProgram(const Transform& transform);

    int drawnBatches = 0, drawnVertices = 0;  // of this frame; custom commands add theirs
    int geometryRebuilds = 0;                 // nodes whose vertices were computed anew, since the start

    // The finished frame, rows from the top.
    std::vector<ByteColor> pixels(int& width, int& height);
    ByteColor pixel(Point place);
    bool savePicture(const std::string& path);

private:
    struct Level {
        Target target;
        bool ownsStencil = false;
        unsigned toClear = 0;  // buffers, before anything is drawn: later it would take another pass
        std::vector<Rect> scissors;
        Bounds visible;  // within the innermost scissor
        Clip clip;
        int clipsInStencil = 0;      // open ones among a clip's shapes; what they show counts as shapes
        std::vector<Bounds> raised;  // by the number of open clips: where others, closed by now, stood
    };
    struct Program {
        unsigned name = 0;
        int matrix = -1;
    };
    Level& level() { return levels.back(); }
    Batches::Batch& place(const Bounds& area, std::size_t count, Texture* texture, Blending blending);
    void drawBatches();
    void draw(const Batches::Batch& batch);
    void useScissor();
    void setPass(Clip::Pass pass);
    void makeStencil();
    void fill(const Bounds& area);
    Bounds everywhere() const { return Bounds(Rect({}, levels.back().target.size)); }

    // GL's state follows when something is drawn.
    void use();
    void useClip(const Clip& wanted);
    void useProgram(const Program& program, const Transform& transform);
    void makeScreen(Size size);
    unsigned attachStencil(const Target& target, int samples) const;
    void dropScreen();
    void copy(const Target& from, const Target& to) const;
    void finishFrame();
    void finishTextures();
    void show();

    bool context = false, suspended = false;
    int contexts = 0;
    int samples = 0;  // of each pixel of the screen; 0 without soft edges
    std::vector<Level> levels;

    Batches batches;       // not drawn yet
    Batches shownBatches;  // of the last frame that was drawn
    bool isStale = true;   // GL's state
    Clip clip;             // of GL's state

    Program plain, textured;
    Target screen;  // what scenes are drawn into
    Target frame;   // the finished frame, to be read; the same as the screen without soft edges
    bool frameIsStale = false;
    bool isRepeatable = false;                          // it shows those batches and nothing else
    bool isVersion3 = false;                            // of OpenGL ES
    bool packsStencil = false, copiesToWindow = false;  // the driver can
    // Such a driver draws several textures at once, but remembers each until it draws as many again: too
    // many would slow down all frames after them, and large ones keep their memory when they are gone.
    bool drawsOnProcessor = false;
    int unfinished = 0;  // textures
    unsigned frameTexture = 0, screenColor = 0;
};

}  // namespace engine
