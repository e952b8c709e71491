// A busy scene drawn by the engine, and the same triangles sent in hand-made batches by plain GL.
#include "Bench.h"

#include "desktop/Window.h"
#include "engine/ClippingNode.h"
#include "engine/DrawNode.h"
#include "engine/Frame.h"
#include "engine/Label.h"
#include "engine/RenderTexture.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"

#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>
#include <algorithm>
#include <chrono>
#include <random>

using namespace engine;

namespace {

// Times one frame of the engine against one frame of plain GL for the same picture and reports
// both with their ratio. BusyScene builds the node tree and, while it does so, copies the
// triangles of the nodes into a list of batches; PlainProgram uploads those batches once into one
// buffer and replays them in each frame. The order of the batches carries meaning: first the
// clipping discs, then the sprites by texture, then one batch of shapes, then one for each label.
// drawBusyScene opens the window first, because both sides need its GL context.
constexpr Size size{540, 960};
// spriteCount is a multiple of textureCount, so that each texture gets 1500 / 20 = 75 sprites,
// mixed or not.
constexpr int spriteCount = 1500, textureCount = 20, shapeCount = 300, labelCount = 30, clipCount = 10;
constexpr int segments = 24;

// The fixed seed lets the runs of one build draw the same scene. The order of the calls is part of
// that scene: one more call in between moves all that comes after it.
struct Random {
    std::mt19937 source{1};
    float operator()(float from, float to) { return std::uniform_real_distribution(from, to)(source); }
};

// A filled circle of radius 46 in a picture of 96 by 96, transparent outside. The number changes
// only the shade, from 60 for 0 to 60 + 9 * 19 = 231 for the last; from 22 on it would no longer
// fit a byte.
ForwardRefPtr<Texture> disc(int number) {
    constexpr int side = 96;
    std::vector<ByteColor> pixels;
    for (int i = 0; i < side * side; ++i) {
        const bool inside = std::hypot(i % side - side / 2, i / side - side / 2) < side / 2 - 2;
        const auto shade = static_cast<std::uint8_t>(inside ? 60 + 9 * number : 0);
        pixels.push_back({shade, static_cast<std::uint8_t>(shade / 2), 0, static_cast<std::uint8_t>(inside * 255)});
    }
    return AssignForwardRef(Texture::make(side, side, pixels.data()));
}

// The scene, and next to it what a program would send that knows the scene by heart. In a mixed
// scene each sprite has another texture than the one before; that program sorts them. Tiny shapes
// leave little to fill, so that what each of them costs shows.
struct BusyScene {
    // With a texture the triangles are drawn from it, without one in their own colors. Where clips
    // is set they count only for the stencil buffer.
    struct Batch {
        ForwardRefPtr<Texture> texture;
        std::vector<Vertex> triangles;
        bool clips = false;  // shown is only what lies inside from here on
    };
    ForwardRefPtr<Scene> scene = Scene::create();
    std::vector<Batch> batches;

    // Builds the nodes and the batches side by side. A node needs its final place, rotation and
    // size before its triangles are copied, since a batch does not follow the node later.
    BusyScene(bool mixed, bool tiny) {
        const float scale = tiny ? 0.1f : 1;
        Random random;
        // The parent for what comes next. Each clip goes into the one before, so that the sprites
        // end up below ten of them.
        Node* inside = scene;
        for (int i = 0; i < clipCount; ++i) {
            DrawNode* stencil = DrawNode::create();
            // The radius shrinks by 8 each time, from 390 to 318, so that each clip cuts off a
            // little more than the one around it.
            stencil->drawDisc({size.width / 2, size.height / 2}, 390 - 8.f * static_cast<float>(i), 0, segments, 1,
                              1.4f, {1, 1, 1, 1});
            batches.push_back({nullptr, stencil->triangles(), true});
            ClippingNode* clip = ClippingNode::create(stencil);
            inside->addChild(clip);
            inside = clip;
        }
        // These follow the clips directly, so that texture t is found at clipCount + t.
        for (int t = 0; t < textureCount; ++t) batches.push_back({disc(t)});
        for (int i = 0; i < spriteCount; ++i) {
            // Mixed, sprite 149 takes texture 149 % 20 = 9; sorted, it takes 149 * 20 / 1500 = 1,
            // as the last of its 75. The reference holds because no batch is added inside this
            // loop.
            Batch& batch = batches[clipCount + (mixed ? i % textureCount : i * textureCount / spriteCount)];
            Sprite* sprite = Sprite::create(batch.texture);
            sprite->setPosition(random(0, size.width), random(0, size.height));
            sprite->setRotation(random(0, 360));
            const float side = scale * random(16, 56);
            sprite->setContentSize({side, side});
            inside->addChild(sprite);
            addQuad(batch, *sprite);
        }
        // One batch for all shapes. Having neither texture nor clips, it also tells draw() to
        // leave the clips, so it must stand after the sprites and before the labels.
        batches.push_back({});
        for (int i = 0; i < shapeCount; ++i) {
            DrawNode* shape = DrawNode::create();
            shape->setPosition(random(0, size.width), random(0, size.height));
            shape->drawDisc({}, scale * random(8, 24), 0, segments, 1, 1,
                            {random(0, 1), random(0, 1), random(0, 1), 1});
            // Taken by value, so that the shape keeps its own triangles. They lie around the
            // shape's origin, and its position has to be added for the screen.
            for (Vertex vertex : shape->triangles()) {
                vertex.x += shape->position().x;
                vertex.y += shape->position().y;
                batches.back().triangles.push_back(vertex);
            }
            // Added to the scene and not to the innermost clip, as draw() shows the shapes and
            // labels uncut too.
            scene->addChild(shape);
        }
        for (int i = 0; i < labelCount; ++i) {
            Label* label = Label::create("Shots left: " + std::to_string(i), "sans-serif-black", 22);
            const Size box = label->contentSize();
            // The plain side shows a label as one textured rectangle, so its text is drawn once
            // into a picture of its own size before the label goes to its real place.
            RenderTexture* copy = RenderTexture::create(static_cast<int>(box.width), static_cast<int>(box.height));
            label->setPosition(box.width / 2, box.height / 2);
            label->setScaleY(-1);  // textures store their rows from the bottom
            copy->drawNow(label);
            // The flip was for the copy alone. Left in, it would reach addQuad through the
            // transform and turn the rectangle over.
            label->setScaleY(1);
            label->setPosition(std::round(random(80, size.width - 80)), std::round(random(20, size.height - 20)));
            scene->addChild(label);
            batches.push_back({copy->texture()});
            addQuad(batches.back(), *label);
        }
    }

    // Turns a node into two triangles. What transform() yields is taken as a place on the screen,
    // which suits nodes whose parents are not moved, like the clips and the scene here.
    static void addQuad(Batch& batch, const Node& node) {
        const Transform transform = node.transform();
        const auto corner = [&](float u, float v) {
            const Point place = transform * Point{u * node.width(), v * node.height()};
            // The corner at v = 0 takes the texture's coordinate 1, and the other way round. White
            // leaves the picture's colors as they are when the shader multiplies by it.
            return Vertex{place.x, place.y, u, 1 - v, {255, 255, 255, 255}};
        };
        const Vertex a = corner(0, 0), b = corner(1, 0), c = corner(0, 1), d = corner(1, 1);
        for (const Vertex& vertex : {a, b, c, b, d, c}) batch.triangles.push_back(vertex);
    }
};

// Everything lies in buffers of the driver; a frame is one call for each batch.
class PlainProgram {
public:
    // Needs a current GL context and copies the batches once, so later changes to the scene do not
    // show. With 0 samples it draws straight into the window.
    explicit PlainProgram(const BusyScene& scene, int samples)
        : textured(link("precision mediump float; uniform sampler2D picture; varying vec2 p; varying vec4 c;"
                        "void main() { gl_FragColor = texture2D(picture, p) * c; }")),
          colored(link("precision mediump float; varying vec4 c; void main() { gl_FragColor = c; }")) {
        std::vector<Vertex> all;
        for (const auto& batch : scene.batches) {
            // The first vertex is the count of all before it, so this has to come before the
            // insert. Each sprite batch holds 75 * 6 = 450 vertices, and the next one starts that
            // much later.
            calls.push_back(
                {batch.texture, static_cast<int>(all.size()), static_cast<int>(batch.triangles.size()), batch.clips});
            all.insert(all.end(), batch.triangles.begin(), batch.triangles.end());
        }
        glGenBuffers(1, &buffer);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        glBufferData(GL_ARRAY_BUFFER, static_cast<long>(all.size() * sizeof(Vertex)), all.data(), GL_STATIC_DRAW);
        if (samples) makeSmoothScreen(samples);
    }

    // Sets its buffer, attributes and blending anew in each frame, because the engine draws with
    // the same context in between.
    void draw() const {
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glViewport(0, 0, static_cast<int>(size.width), static_cast<int>(size.height));
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        // Bytes are normalized, so that 255 reaches the shader as 1, while floats pass unchanged.
        // With a buffer bound, the pointer is an offset into it.
        const auto attribute = [](unsigned index, int count, GLenum type, std::size_t offset) {
            glEnableVertexAttribArray(index);
            glVertexAttribPointer(index, count, type, type != GL_FLOAT, sizeof(Vertex),
                                  reinterpret_cast<const void*>(offset));
        };
        attribute(0, 2, GL_FLOAT, 0);
        attribute(1, 2, GL_FLOAT, offsetof(Vertex, u));
        attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, color));
        glClearColor(0, 0, 0, 1);
        // The stencil has to start at 0, the value that the first clip compares with.
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        glEnable(GL_STENCIL_TEST);
        int depth = 0;
        for (const Call& call : calls) {
            if (call.clips) {
                glColorMask(false, false, false, false);
                // Counts how many clips a pixel lies in. The first disc turns 0 into 1, the second
                // turns 1 into 2 only within the first, and after ten discs only the pixels inside
                // all of them hold 10.
                glStencilFunc(GL_EQUAL, depth++, 255);
                glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
            }
            // The test stays off until the next frame, so that the labels after the shapes are not
            // cut either.
            if (!call.texture && !call.clips) glDisable(GL_STENCIL_TEST);  // the clips end here
            glUseProgram(call.texture ? textured : colored);
            if (call.texture) glBindTexture(GL_TEXTURE_2D, call.texture->handle());
            glDrawArrays(GL_TRIANGLES, call.first, call.count);
            if (call.clips) {
                glColorMask(true, true, true, true);
                // From here on only pixels inside all clips so far are drawn, and their counts
                // stay. depth was already raised above.
                glStencilFunc(GL_EQUAL, depth, 255);
                glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
            }
        }
        glBindBuffer(GL_ARRAY_BUFFER, 0);
        if (framebuffer == 0) return;
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, resolved);
        // Resolves the samples into a second target before the window gets them: GLES 3 wants
        // equal formats on both sides of such a blit, and the window need not have GL_RGBA8.
        glBlitFramebuffer(0, 0, 540, 960, 0, 0, 540, 960, GL_COLOR_BUFFER_BIT, GL_NEAREST);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, resolved);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, 540, 960, 0, 0, 540, 960, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    }

private:
    struct Call {
        ForwardRefPtr<Texture> texture;
        int first, count;
        bool clips;
    };

    static unsigned link(const char* fragmentShader) {
        const unsigned program = glCreateProgram();
        // Maps pixels to GL's range from -1 to 1: x = 540 gives 540 / 270 - 1 = 1. The divisors
        // are half of size and have to change with it.
        const char* vertexShader = R"(
            attribute vec2 position, place; attribute vec4 color; varying vec2 p; varying vec4 c;
            void main() { gl_Position = vec4(position / vec2(270.0, 480.0) - 1.0, 0.0, 1.0); p = place; c = color; })";
        const auto attach = [program](GLenum kind, const char* source) {
            const unsigned shader = glCreateShader(kind);
            glShaderSource(shader, 1, &source, nullptr);
            glCompileShader(shader);
            glAttachShader(program, shader);
        };
        attach(GL_VERTEX_SHADER, vertexShader);
        attach(GL_FRAGMENT_SHADER, fragmentShader);
        // Locations take effect only when linking, so they are bound before it. Both programs
        // share them, and draw() sets the attributes by these numbers.
        glBindAttribLocation(program, 0, "position");
        glBindAttribLocation(program, 1, "place");
        glBindAttribLocation(program, 2, "color");
        glLinkProgram(program);
        return program;
    }

    // Leaves the new target bound. A format of 0 skips that attachment, and 0 samples give
    // ordinary storage.
    static unsigned makeTarget(int samples, GLenum color, GLenum stencil) {
        unsigned target = 0;
        glGenFramebuffers(1, &target);
        glBindFramebuffer(GL_FRAMEBUFFER, target);
        for (const GLenum format : {color, stencil}) {
            if (!format) continue;
            unsigned storage = 0;
            glGenRenderbuffers(1, &storage);
            glBindRenderbuffer(GL_RENDERBUFFER, storage);
            glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, 540, 960);
            glFramebufferRenderbuffer(GL_FRAMEBUFFER,
                                      format == color ? GL_COLOR_ATTACHMENT0 : GL_DEPTH_STENCIL_ATTACHMENT,
                                      GL_RENDERBUFFER, storage);
        }
        return target;
    }
    // Only the first target has a stencil, since the clips are counted there; the second just
    // receives finished colors.
    void makeSmoothScreen(int samples) {
        framebuffer = makeTarget(samples, GL_RGBA8, GL_DEPTH24_STENCIL8);
        resolved = makeTarget(0, GL_RGBA8, 0);
    }

    unsigned textured, colored, buffer = 0, framebuffer = 0, resolved = 0;
    std::vector<Call> calls;
};

// Waits for the GPU before the clock stops. Otherwise work still queued by one side would fall
// into the time of the other.
double seconds(const auto& draw) {
    const auto start = std::chrono::steady_clock::now();
    draw();
    glFinish();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// Reorders the values and needs at least one. Of an even number it takes the upper middle: index
// 50 of 100.
double median(std::vector<double>& values) {
    std::nth_element(values.begin(), values.begin() + static_cast<long>(values.size() / 2), values.end());
    return values[values.size() / 2];
}

// Frames of both in turn, so that whatever else the machine does meets both.
void drawBusyScene(benchmark::State& state) {
    const bool mixed = state.range(0), tiny = state.range(1), smooth = state.range(2);
    const ObjectPool pool;
    findAssets();
    Window window("", size, {.stencil = 8}, true);
    Renderer& renderer = Renderer::instance();
    renderer.end();
    renderer.begin(smooth);
    {
        // In a block of its own, so that the scene and the plain program go before the window
        // does.
        const BusyScene busy(mixed, tiny);
        const PlainProgram plain(busy, smooth ? 4 : 0);
        // Comes after the batches were copied, so only the engine draws it.
        busy.scene->addChild(restlessSpeck());
        Scenes::run(busy.scene);
        // The first frames carry work that is done once. They stay out of the times and, as the
        // counter is read after them, out of the rebuilds.
        for (int i = 0; i < 3; ++i) Frame::step();
        const int rebuilt = renderer.geometryRebuilds;
        std::vector<double> engineTimes, plainTimes;
        for (auto _ : state) {
            engineTimes.push_back(seconds([] { Frame::step(); }));
            plainTimes.push_back(seconds([&] { plain.draw(); }));
            // The reported time is the engine's alone; the plain one shows only in the counters.
            state.SetIterationTime(engineTimes.back());
        }
        const double engineTime = median(engineTimes), plainTime = median(plainTimes);
        state.counters["engine ms"] = engineTime * 1000;
        state.counters["plain ms"] = plainTime * 1000;
        state.counters["ratio"] = engineTime / plainTime;
        state.counters["batches"] = renderer.drawnBatches;
        state.counters["rebuilt"] = renderer.geometryRebuilds - rebuilt;
        Scenes::clear();
    }
}
// Eight combinations, whose order of arguments has to match state.range(0) to state.range(2).
BENCHMARK(drawBusyScene)
    ->ArgNames({"mixed", "tiny", "smooth"})
    ->ArgsProduct({{0, 1}, {0, 1}, {0, 1}})
    ->UseManualTime()
    ->Iterations(100)
    ->Unit(benchmark::kMillisecond);

}  // namespace

BENCHMARK_MAIN();
