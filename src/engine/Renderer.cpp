#include "engine/Renderer.h"

#include "engine/Log.h"
#include "engine/Picture.h"
#include "engine/Texture.h"

#include <GLES3/gl3.h>
#include <algorithm>
#include <cmath>
#include <cstring>

namespace engine {
namespace {

constexpr std::size_t mostVertices = 65532;
constexpr std::uint16_t quad[] = {0, 1, 2, 1, 3, 2};
constexpr int samplesOfSmoothPixels = 4;
constexpr unsigned attributes = 8;  // as many as any driver has

constexpr unsigned colorAttribute = 2;

constexpr const char* vertexShader = R"(
attribute vec2 position;
attribute vec2 place;
attribute vec4 color;
uniform mat3 matrix;
varying vec2 texturePlace;
varying vec4 tint;
void main() {
    gl_Position = vec4((matrix * vec3(position, 1.0)).xy, 0.0, 1.0);
    texturePlace = place;
    tint = color;
})";

constexpr const char* texturedShader = R"(
precision mediump float;
uniform sampler2D picture;
varying vec2 texturePlace;
varying vec4 tint;
void main() { gl_FragColor = texture2D(picture, texturePlace) * tint; })";

constexpr const char* plainShader = R"(
precision mediump float;
varying vec4 tint;
void main() { gl_FragColor = tint; })";

unsigned compile(GLenum kind, const char* source) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    int works = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &works);
    if (!works) {
        char text[512];
        glGetShaderInfoLog(shader, sizeof text, nullptr, text);
        log("A shader doesn't compile: %s", text);
    }
    return shader;
}

unsigned link(const char* fragmentShader) {
    const unsigned program = glCreateProgram();
    const unsigned shaders[] = {compile(GL_VERTEX_SHADER, vertexShader), compile(GL_FRAGMENT_SHADER, fragmentShader)};
    for (const unsigned shader : shaders) glAttachShader(program, shader);
    glBindAttribLocation(program, Renderer::positionAttribute, "position");
    glBindAttribLocation(program, Renderer::texturePlaceAttribute, "place");
    glBindAttribLocation(program, colorAttribute, "color");
    glLinkProgram(program);
    for (const unsigned shader : shaders) glDeleteShader(shader);
    return program;
}

}  // namespace

Renderer& Renderer::instance() {
    static Renderer renderer;
    return renderer;
}

void Renderer::begin(bool smooth) {
    Texture::forgetFiles();
    context = true;
    const auto* version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
    samples = smooth && version && std::strstr(version, "ES 3") ? samplesOfSmoothPixels : 0;
    plain.name = link(plainShader);
    textured.name = link(texturedShader);
    for (Program* program : {&plain, &textured}) program->matrix = glGetUniformLocation(program->name, "matrix");
}

void Renderer::end() {
    if (!context) return;
    batchTexture = nullptr;
    Texture::forgetFiles();
    dropScreen();
    glDeleteProgram(plain.name);
    glDeleteProgram(textured.name);
    context = false;
}

// The frame ends in a texture, so that it can be read and saved whatever the window does.
void Renderer::makeScreen(Size size) {
    if (screen.size == size) return;
    dropScreen();
    const int width = static_cast<int>(size.width), height = static_cast<int>(size.height);
    screen = frame = {0, size, width, height};

    glGenTextures(1, &frameTexture);
    glBindTexture(GL_TEXTURE_2D, frameTexture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glGenFramebuffers(1, &frame.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, frame.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, frameTexture, 0);

    const auto attach = [&](unsigned& buffer, GLenum format, std::initializer_list<GLenum> places) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        if (samples)
            glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
        else
            glRenderbufferStorage(GL_RENDERBUFFER, format, width, height);
        for (const GLenum place : places) glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    };
    if (samples) {
        glGenFramebuffers(1, &screen.framebuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, screen.framebuffer);
        attach(screenColor, GL_RGBA8, {GL_COLOR_ATTACHMENT0});
    } else {
        screen = frame;
    }
    attach(screenStencil, GL_DEPTH24_STENCIL8, {GL_DEPTH_ATTACHMENT, GL_STENCIL_ATTACHMENT});
}

void Renderer::dropScreen() {
    if (!frame.framebuffer) return;
    glDeleteFramebuffers(1, &frame.framebuffer);
    if (screen.framebuffer != frame.framebuffer) glDeleteFramebuffers(1, &screen.framebuffer);
    glDeleteTextures(1, &frameTexture);
    glDeleteRenderbuffers(1, &screenColor);
    glDeleteRenderbuffers(1, &screenStencil);
    screen = frame = {};
    frameTexture = screenColor = screenStencil = 0;
}

void Renderer::beginFrame(Size size, Color background) {
    if (!context) return;
    drawnBatches = drawnVertices = 0;
    makeScreen(size);
    pushTarget(screen);
    clear(background);
}

void Renderer::endFrame() {
    if (!context) return;
    popTarget();
    const int width = frame.texelWidth, height = frame.texelHeight;
    glDisable(GL_STENCIL_TEST);
    glDisable(GL_SCISSOR_TEST);
    if (samples) {
        glBindFramebuffer(GL_READ_FRAMEBUFFER, screen.framebuffer);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, frame.framebuffer);
        glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDisable(GL_BLEND);
    glViewport(0, 0, width, height);
    const float corners[] = {-1, -1, 0, 0, 1, -1, 1, 0, -1, 1, 0, 1, 1, 1, 1, 1};
    usePositionTextureProgram({});
    glBindTexture(GL_TEXTURE_2D, frameTexture);
    glVertexAttribPointer(positionAttribute, 2, GL_FLOAT, GL_FALSE, 4 * sizeof(float), corners);
    glVertexAttribPointer(texturePlaceAttribute, 2, GL_FLOAT, GL_FALSE, 4 * sizeof(float), corners + 2);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

void Renderer::useScissor() {
    const Level& now = level();
    if (now.scissors.empty()) return glDisable(GL_SCISSOR_TEST);
    const Rect& area = now.scissors.back();
    const float x = static_cast<float>(now.target.texelWidth) / now.target.size.width;
    const float y = static_cast<float>(now.target.texelHeight) / now.target.size.height;
    glEnable(GL_SCISSOR_TEST);
    const int left = static_cast<int>(std::lround(area.x * x)), bottom = static_cast<int>(std::lround(area.y * y));
    glScissor(left, bottom, std::max(0, static_cast<int>(std::lround(area.maxX() * x)) - left),
              std::max(0, static_cast<int>(std::lround(area.maxY() * y)) - bottom));
}

// Each clip raises the stencil's numbers by one where its shapes stand within the clips around
// it, once where several overlap. What it holds is drawn where the numbers are that high.
void Renderer::useStencil() {
    const Level& now = level();
    if (now.pass == Pass::Picture && now.clips == 0) return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    switch (now.pass) {
        case Pass::Picture:
            glStencilFunc(GL_LEQUAL, now.clips, 0xff);
            return glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
        case Pass::Raise:
            glStencilFunc(GL_EQUAL, now.clips, 0xff);
            return glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
        case Pass::Lower:
            glStencilFunc(GL_EQUAL, now.clips + 1, 0xff);
            return glStencilOp(GL_KEEP, GL_KEEP, GL_DECR);
    }
}

void Renderer::useState() {
    const Target& target = level().target;
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glViewport(0, 0, target.texelWidth, target.texelHeight);
    useScissor();
    useStencil();
    for (const Program& program : {plain, textured}) useProgram(program, {});
    glActiveTexture(GL_TEXTURE0);
    glEnable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
    glDepthMask(GL_TRUE);  // the depth is cleared together with the stencil, which is faster
    const bool paints = level().pass == Pass::Picture;
    glColorMask(paints, paints, paints, paints);
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
    for (unsigned attribute = 0; attribute < attributes; ++attribute) {
        if (attribute <= colorAttribute)
            glEnableVertexAttribArray(attribute);
        else
            glDisableVertexAttribArray(attribute);
    }
}

void Renderer::useProgram(const Program& program, const Transform& t) {
    const Size size = levels.empty() ? Size{2, 2} : level().target.size;
    const float x = 2 / size.width, y = 2 / size.height, offset = levels.empty() ? 0 : -1;
    const float matrix[] = {t.a * x, t.b * y, 0, t.c * x, t.d * y, 0, t.tx * x + offset, t.ty * y + offset, 1};
    glUseProgram(program.name);
    glUniformMatrix3fv(program.matrix, 1, GL_FALSE, matrix);
}

void Renderer::usePositionTextureProgram(const Transform& transform) {
    useProgram(textured, transform);
    glDisableVertexAttribArray(colorAttribute);
    glVertexAttrib4f(colorAttribute, 1, 1, 1, 1);
}

void Renderer::pushTarget(const Target& target) {
    if (!context) return;
    flush();
    levels.push_back({target});
    useState();
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
}

void Renderer::popTarget() {
    if (!context) return;
    flush();
    levels.pop_back();
    if (levels.empty())
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
    else
        useState();
}

void Renderer::clear(Color color) {
    if (!context) return;
    flush();
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void Renderer::Bounds::include(Point p) {
    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
}

void Renderer::drawTriangles(std::span<const Vertex> added, std::span<const std::uint16_t> order, Texture* texture,
                             Blending blending) {
    if (!context || levels.empty()) return;
    if (level().pass != Pass::Picture) {
        texture = nullptr;
        for (const Vertex& vertex : added) level().raised.back().include({vertex.x, vertex.y});
    }
    if (texture != batchTexture || blending != batchBlending || vertices.size() + added.size() > mostVertices) {
        flush();
        batchTexture = texture;
        batchBlending = blending;
    }
    const auto first = static_cast<std::uint16_t>(vertices.size());
    vertices.insert(vertices.end(), added.begin(), added.end());
    const std::size_t start = indices.size();
    indices.resize(start + order.size());
    std::transform(order.begin(), order.end(), indices.begin() + static_cast<std::ptrdiff_t>(start),
                   [first](std::uint16_t index) { return static_cast<std::uint16_t>(first + index); });
}

void Renderer::drawTriangles(std::span<const Vertex> triangles) {
    static const std::vector<std::uint16_t> order = [] {
        std::vector<std::uint16_t> all(mostVertices);
        for (std::size_t i = 0; i < all.size(); ++i) all[i] = static_cast<std::uint16_t>(i);
        return all;
    }();
    for (std::size_t i = 0; i < triangles.size(); i += mostVertices) {
        const std::size_t count = std::min(mostVertices, triangles.size() - i);
        drawTriangles(triangles.subspan(i, count), std::span(order).first(count), nullptr);
    }
}

void Renderer::drawQuad(const Vertex (&corners)[4], Texture* texture, Blending blending) {
    drawTriangles(corners, quad, texture, blending);
}

void Renderer::flush() {
    if (indices.empty()) return;
    glUseProgram(batchTexture ? textured.name : plain.name);
    if (batchTexture) glBindTexture(GL_TEXTURE_2D, batchTexture->handle());
    glBlendFunc(GL_ONE, batchBlending == Blending::Additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
    glVertexAttribPointer(positionAttribute, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), &vertices[0].x);
    glVertexAttribPointer(texturePlaceAttribute, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), &vertices[0].u);
    glVertexAttribPointer(colorAttribute, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), &vertices[0].color);
    glDrawElements(GL_TRIANGLES, static_cast<int>(indices.size()), GL_UNSIGNED_SHORT, indices.data());
    ++drawnBatches;
    drawnVertices += static_cast<int>(vertices.size());
    vertices.clear();
    indices.clear();
}

void Renderer::add(CustomCommand& command) {
    if (!context || levels.empty() || !command.callback) return;
    flush();
    if (level().pass != Pass::Picture) level().raised.back() = everywhere();
    command.callback();
    useState();
}

Renderer::Bounds Renderer::everywhere() {
    const Size size = level().target.size;
    return {{0, 0}, {size.width, size.height}};
}

void Renderer::fill(const Bounds& area) {
    const Vertex corners[] = {
        {area.low.x, area.low.y}, {area.high.x, area.low.y}, {area.low.x, area.high.y}, {area.high.x, area.high.y}};
    drawTriangles(corners, quad, nullptr);
    flush();
}

// Takes back what clips beside the coming one have raised. They may have stood outside the
// present scissor.
void Renderer::lowerStencil() {
    glDisable(GL_SCISSOR_TEST);
    glStencilFunc(GL_LESS, level().clips, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    fill(level().raised.back());
    level().raised.back() = {};
    useScissor();
    useStencil();
}

void Renderer::beginStencil(bool inverted) {
    if (!context || levels.empty()) return;
    Level& now = level();
    if (now.pass != Pass::Picture) {
        ++now.clipsInStencil;
        return;
    }
    flush();
    now.pass = Pass::Raise;
    now.raised.resize(static_cast<std::size_t>(now.clips) + 1);
    useState();
    if (!now.raised.back().isEmpty()) lowerStencil();
    if (!inverted) return;
    fill(everywhere());
    now.pass = Pass::Lower;
    useStencil();
}

void Renderer::beginClipped() {
    if (!context || levels.empty() || level().clipsInStencil) return;
    flush();
    const Bounds shapes = level().raised.back();
    level().pass = Pass::Picture;
    ++level().clips;
    useState();
    // Spares looking at the stencil where no shape stands.
    const Point low = shapes.low - Point{1, 1}, high = shapes.high + Point{1, 1};
    pushScissor(shapes.isEmpty() ? Rect() : Rect(low, {high.x - low.x, high.y - low.y}));
}

void Renderer::endClipped() {
    if (!context || levels.empty()) return;
    if (level().clipsInStencil) {
        --level().clipsInStencil;
        return;
    }
    popScissor();
    --level().clips;
    useStencil();
}

void Renderer::pushScissor(Rect area) {
    if (!context || levels.empty()) return;
    flush();
    if (!level().scissors.empty()) {
        const Rect& outer = level().scissors.back();
        const float x = std::max(area.x, outer.x), y = std::max(area.y, outer.y);
        area = {x, y, std::max(0.f, std::min(area.maxX(), outer.maxX()) - x),
                std::max(0.f, std::min(area.maxY(), outer.maxY()) - y)};
    }
    level().scissors.push_back(area);
    useScissor();
}

void Renderer::popScissor() {
    if (!context || levels.empty()) return;
    flush();
    level().scissors.pop_back();
    useScissor();
}

std::vector<ByteColor> Renderer::pixels(int& width, int& height) {
    width = frame.texelWidth;
    height = frame.texelHeight;
    std::vector<ByteColor> result(static_cast<std::size_t>(width) * height);
    if (result.empty()) return result;
    glBindFramebuffer(GL_FRAMEBUFFER, frame.framebuffer);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, result.data());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    Picture::turnOver(result, width);
    for (ByteColor& color : result) color.a = 255;
    return result;
}

ByteColor Renderer::pixel(Point place) {
    ByteColor color;
    if (!Rect({}, frame.size).contains(place)) return color;
    glBindFramebuffer(GL_FRAMEBUFFER, frame.framebuffer);
    glReadPixels(static_cast<int>(place.x), static_cast<int>(place.y), 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &color);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    color.a = 255;
    return color;
}

bool Renderer::savePicture(const std::string& path) {
    int width = 0, height = 0;
    const std::vector<ByteColor> all = pixels(width, height);
    return !all.empty() && Picture::save(path, width, height, all.data());
}

}  // namespace engine
