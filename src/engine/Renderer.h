#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "engine/Node.h"

#include <cstdint>
#include <functional>
#include <span>
#include <string>
#include <vector>

namespace engine {

class Texture;

struct Vertex {
    float x = 0, y = 0, u = 0, v = 0;
    ByteColor color;  // premultiplied
};

enum class Blending { Normal, Additive };

// A node's own GL code, run at its place in the tree. The renderer empties its batch before
// and sets all of its own GL state again afterwards.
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

// Draws in tree order with one small batch. Without a GL context every call returns at once.
class Renderer {
public:
    static Renderer& instance();

    // Uses the current GL context from here on. Smooth: with soft edges, where the driver can.
    void begin(bool smooth = true);
    void end();
    bool hasContext() const { return context; }

    void beginFrame(Size screen, Color clear);
    void endFrame();

    // In the units of the target. Vertices are copied.
    void drawTriangles(std::span<const Vertex> vertices, std::span<const std::uint16_t> indices, Texture* texture,
                       Blending blending = Blending::Normal);
    void drawTriangles(std::span<const Vertex> triangles);  // three vertices each, no texture
    void drawQuad(const Vertex (&corners)[4], Texture* texture, Blending blending = Blending::Normal);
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
    struct Bounds {
        Point low{1e9f, 1e9f}, high{-1e9f, -1e9f};
        bool isEmpty() const { return low.x > high.x; }
        void include(Point p);
    };
    // What is drawn goes to the picture, or raises or lowers the stencil's numbers.
    enum class Pass { Picture, Raise, Lower };

    struct Level {
        Target target;
        std::vector<Rect> scissors;
        Pass pass = Pass::Picture;
        int clips = 0;               // how many are open
        int clipsInStencil = 0;      // open ones among a clip's shapes; what they show counts as shapes
        std::vector<Bounds> raised;  // by the number of open clips: where others, closed by now, stood
    };
    struct Program {
        unsigned name = 0;
        int matrix = -1;
    };
    Level& level() { return levels.back(); }
    void useState();  // sets all GL state for the present target
    void useProgram(const Program& program, const Transform& transform);
    void useScissor();
    void useStencil();
    void lowerStencil();
    void fill(const Bounds& area);
    Bounds everywhere();
    void makeScreen(Size size);
    void dropScreen();

    bool context = false;
    int samples = 0;  // of each pixel of the screen; 0 without soft edges
    std::vector<Level> levels;

    std::vector<Vertex> vertices;
    std::vector<std::uint16_t> indices;
    ForwardRefPtr<Texture> batchTexture;
    Blending batchBlending = Blending::Normal;

    Program plain, textured;
    Target screen;  // what scenes are drawn into
    Target frame;   // the finished frame; the same as the screen without soft edges
    unsigned frameTexture = 0, screenColor = 0, screenStencil = 0;
};

}  // namespace engine
