#pragma once

#include "engine/Color.h"
#include "engine/Geometry.h"
#include "engine/Node.h"

#include <cstdint>
#include <functional>
#include <span>
#include <string>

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

    // Takes the current GL context; before that, and after end(), nothing is drawn.
    void begin();
    void end();
    bool hasContext() const { return context; }

    void beginFrame(Size screen, Color clear);
    void endFrame();

    // Triangles in screen units. Vertices are copied.
    void drawTriangles(std::span<const Vertex> vertices, std::span<const std::uint16_t> indices, Texture* texture,
                       Blending blending = Blending::Normal);
    void add(CustomCommand& command);
    void flush();

    // Visible is what the stencil draws, within what is visible already. Between the two calls
    // of pushStencil and beginClipped shapes go into the stencil, whatever their colour.
    void pushStencil(bool inverted);
    void beginClipped();
    void popStencil();
    void pushScissor(Rect screen);
    void popScissor();

    // Everything between goes into a texture of this size.
    struct Target {
        unsigned framebuffer = 0;
        Size size;
        int texelWidth = 0, texelHeight = 0;
    };
    void pushTarget(const Target& target);
    void popTarget();
    Size targetSize() const;

    // The cached program for positions and texture coordinates (attributes 0 and 1), its matrix
    // set from a node's transform.
    static constexpr unsigned positionAttribute = 0, texturePlaceAttribute = 1;
    void usePositionTextureProgram(const Transform& transform);

    int drawnBatches = 0, drawnVertices = 0;  // of this frame; custom commands add theirs
    int geometryRebuilds = 0;

    // The finished screen, rows from the top.
    bool savePicture(const std::string& path);
    ByteColor pixel(Point screen);

private:
    bool context = false;
    struct State;
    State* state = nullptr;
};

}  // namespace engine
