#include "engine/Renderer.h"

#include "engine/Log.h"
#include "engine/Picture.h"
#include "engine/Texture.h"

#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>
#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr std::size_t mostVertices = 65532;
constexpr std::uint16_t quad[] = {0, 1, 2, 1, 3, 2};

constexpr const char* vertexShader = R"(
attribute vec2 position;
attribute vec2 place;
attribute vec4 color;
uniform vec2 scale;
uniform vec2 offset;
varying vec2 texturePlace;
varying vec4 tint;
void main() {
    gl_Position = vec4(position * scale + offset, 0.0, 1.0);
    texturePlace = place;
    tint = color;
})";

constexpr const char* fragmentShader = R"(
precision mediump float;
uniform sampler2D picture;
varying vec2 texturePlace;
varying vec4 tint;
void main() { gl_FragColor = texture2D(picture, texturePlace) * tint; })";

constexpr const char* customVertexShader = R"(
attribute vec2 position;
attribute vec2 place;
uniform mat3 matrix;
varying vec2 texturePlace;
void main() {
    gl_Position = vec4((matrix * vec3(position, 1.0)).xy, 0.0, 1.0);
    texturePlace = place;
})";

constexpr const char* customFragmentShader = R"(
precision mediump float;
uniform sampler2D picture;
varying vec2 texturePlace;
void main() { gl_FragColor = texture2D(picture, texturePlace); })";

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

unsigned link(const char* vertexSource, const char* fragmentSource) {
    const unsigned program = glCreateProgram();
    const unsigned shaders[] = {compile(GL_VERTEX_SHADER, vertexSource), compile(GL_FRAGMENT_SHADER, fragmentSource)};
    for (const unsigned shader : shaders) glAttachShader(program, shader);
    glBindAttribLocation(program, Renderer::positionAttribute, "position");
    glBindAttribLocation(program, Renderer::texturePlaceAttribute, "place");
    glBindAttribLocation(program, 2, "color");
    glLinkProgram(program);
    for (const unsigned shader : shaders) glDeleteShader(shader);
    return program;
}

}  // namespace

Renderer& Renderer::instance() {
    static Renderer renderer;
    return renderer;
}

void Renderer::begin(bool drawSmooth) {
    Texture::forgetFiles();
    context = true;
    smooth = drawSmooth;
    program.name = link(vertexShader, fragmentShader);
    program.scale = glGetUniformLocation(program.name, "scale");
    program.offset = glGetUniformLocation(program.name, "offset");
    customProgram.name = link(customVertexShader, customFragmentShader);
    customProgram.matrix = glGetUniformLocation(customProgram.name, "matrix");
    const ByteColor pixel{255, 255, 255, 255};
    white = AssignForwardRef(Texture::make(1, 1, &pixel));
    screenTarget = {};
}

void Renderer::end() {
    if (!context) return;
    white = nullptr;
    batchTexture = nullptr;
    Texture::forgetFiles();
    if (screenTarget.framebuffer) {
        glDeleteFramebuffers(1, &screenTarget.framebuffer);
        glDeleteTextures(1, &screenTexture);
        glDeleteRenderbuffers(1, &screenDepth);
    }
    screenTarget = {};
    glDeleteProgram(program.name);
    glDeleteProgram(customProgram.name);
    context = false;
}

// The frame is drawn into a texture, at twice its size when it is to be smooth, so that a
// finished frame can be read and saved whatever the window does.
void Renderer::makeScreen(Size screen) {
    const int factor = smooth ? 2 : 1;
    if (screenTarget.framebuffer && screenTarget.size == screen) return;
    if (!screenTarget.framebuffer) {
        glGenFramebuffers(1, &screenTarget.framebuffer);
        glGenTextures(1, &screenTexture);
        glGenRenderbuffers(1, &screenDepth);
    }
    screenTarget.size = screen;
    screenTarget.texelWidth = static_cast<int>(screen.width) * factor;
    screenTarget.texelHeight = static_cast<int>(screen.height) * factor;
    const int width = screenTarget.texelWidth, height = screenTarget.texelHeight;
    glBindTexture(GL_TEXTURE_2D, screenTexture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glBindRenderbuffer(GL_RENDERBUFFER, screenDepth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8_OES, width, height);
    glBindFramebuffer(GL_FRAMEBUFFER, screenTarget.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, screenTexture, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, screenDepth);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, screenDepth);
}

void Renderer::beginFrame(Size screen, Color background) {
    if (!context) return;
    drawnBatches = drawnVertices = 0;
    makeScreen(screen);
    pushTarget(screenTarget);
    clear(background);
}

void Renderer::endFrame() {
    if (!context) return;
    popTarget();
    const Size size = screenTarget.size;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDisable(GL_STENCIL_TEST);
    glDisable(GL_SCISSOR_TEST);
    glDisable(GL_BLEND);
    glViewport(0, 0, static_cast<int>(size.width), static_cast<int>(size.height));
    const float corners[] = {-1, -1, 0, 0, 1, -1, 1, 0, -1, 1, 0, 1, 1, 1, 1, 1};
    usePositionTextureProgram({});
    const float identity[] = {1, 0, 0, 0, 1, 0, 0, 0, 1};
    glUniformMatrix3fv(customProgram.matrix, 1, GL_FALSE, identity);
    glBindTexture(GL_TEXTURE_2D, screenTexture);
    glVertexAttribPointer(positionAttribute, 2, GL_FLOAT, GL_FALSE, 4 * sizeof(float), corners);
    glVertexAttribPointer(texturePlaceAttribute, 2, GL_FLOAT, GL_FALSE, 4 * sizeof(float), corners + 2);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

void Renderer::useTarget() {
    const Target& target = level().target;
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glViewport(0, 0, target.texelWidth, target.texelHeight);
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

void Renderer::useStencil() {
    const int clips = level().stencil;
    if (clips == 0 && !drawingStencil) return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_EQUAL, clips, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

void Renderer::useState() {
    useTarget();
    useScissor();
    useStencil();
    const Target& target = level().target;
    glUseProgram(program.name);
    glUniform2f(program.scale, 2 / target.size.width, 2 / target.size.height);
    glUniform2f(program.offset, -1, -1);
    glActiveTexture(GL_TEXTURE0);
    glEnable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
    glDepthMask(GL_FALSE);
    glColorMask(!drawingStencil, !drawingStencil, !drawingStencil, !drawingStencil);
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
    for (const unsigned attribute : {0u, 1u, 2u}) glEnableVertexAttribArray(attribute);
}

void Renderer::pushTarget(const Target& target) {
    if (!context) return;
    flush();
    levels.push_back({target, 0, {}});
    useState();
    glClearStencil(0);
    glClear(GL_STENCIL_BUFFER_BIT);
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

void Renderer::drawTriangles(std::span<const Vertex> added, std::span<const std::uint16_t> order, Texture* texture,
                             Blending blending) {
    if (!context || levels.empty()) return;
    Texture* const wanted = texture ? texture : white.get();
    if (wanted != batchTexture || blending != batchBlending || vertices.size() + added.size() > mostVertices) {
        flush();
        batchTexture = wanted;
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
    glBindTexture(GL_TEXTURE_2D, batchTexture->handle());
    glBlendFunc(GL_ONE, batchBlending == Blending::Additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), &vertices[0].x);
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), &vertices[0].u);
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), &vertices[0].color);
    glDrawElements(GL_TRIANGLES, static_cast<int>(indices.size()), GL_UNSIGNED_SHORT, indices.data());
    ++drawnBatches;
    drawnVertices += static_cast<int>(vertices.size());
    vertices.clear();
    indices.clear();
}

void Renderer::add(CustomCommand& command) {
    if (!context || levels.empty() || !command.callback) return;
    flush();
    command.callback();
    useState();
}

// Raises or lowers the numbers of all that is visible, so that a clip can begin and end.
void Renderer::fillStencil(bool up) {
    const Size size = level().target.size;
    const Vertex corners[] = {{0, 0}, {size.width, 0}, {0, size.height}, {size.width, size.height}};
    glStencilOp(GL_KEEP, GL_KEEP, up ? GL_INCR : GL_DECR);
    drawTriangles(corners, quad, nullptr);
    flush();
}

// Every clip raises the number of its visible pixels by one. A shape counts once where several
// overlap, since only pixels with the parent's number are raised.
void Renderer::beginStencil(bool inverted) {
    if (!context || levels.empty()) return;
    if (drawingStencil) {
        ++stencilsIgnored;
        return;
    }
    flush();
    drawingStencil = true;
    useState();
    glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
    if (!inverted) return;
    fillStencil(true);
    glStencilFunc(GL_EQUAL, level().stencil + 1, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_DECR);
}

void Renderer::beginClipped() {
    if (!context || levels.empty() || stencilsIgnored) return;
    flush();
    drawingStencil = false;
    ++level().stencil;
    useState();
}

void Renderer::endClipped() {
    if (!context || levels.empty()) return;
    if (stencilsIgnored) {
        --stencilsIgnored;
        return;
    }
    flush();
    drawingStencil = true;
    useState();
    fillStencil(false);
    drawingStencil = false;
    --level().stencil;
    useState();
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

void Renderer::usePositionTextureProgram(const Transform& t) {
    glUseProgram(customProgram.name);
    const Size size = levels.empty() ? Size{2, 2} : level().target.size;
    const float x = 2 / size.width, y = 2 / size.height;
    const float matrix[] = {t.a * x, t.b * y, 0, t.c * x, t.d * y, 0, t.tx * x - 1, t.ty * y - 1, 1};
    glUniformMatrix3fv(customProgram.matrix, 1, GL_FALSE, matrix);
    glDisableVertexAttribArray(2);
}

std::vector<ByteColor> Renderer::pixels(int& width, int& height) {
    width = static_cast<int>(screenTarget.size.width);
    height = static_cast<int>(screenTarget.size.height);
    if (!context) return {};
    const int factor = smooth ? 2 : 1, across = screenTarget.texelWidth;
    std::vector<ByteColor> texels(static_cast<std::size_t>(across) * screenTarget.texelHeight);
    glBindFramebuffer(GL_FRAMEBUFFER, screenTarget.framebuffer);
    glReadPixels(0, 0, across, screenTarget.texelHeight, GL_RGBA, GL_UNSIGNED_BYTE, texels.data());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);

    std::vector<ByteColor> result;
    result.reserve(static_cast<std::size_t>(width) * height);
    for (int y = height - 1; y >= 0; --y) {
        for (int x = 0; x < width; ++x) {
            int sum[3] = {};
            for (int i = 0; i < factor * factor; ++i) {
                const ByteColor& texel = texels[static_cast<std::size_t>(y * factor + i / factor) * across +
                                                static_cast<std::size_t>(x * factor + i % factor)];
                sum[0] += texel.r;
                sum[1] += texel.g;
                sum[2] += texel.b;
            }
            const int count = factor * factor;
            result.push_back({static_cast<std::uint8_t>(sum[0] / count), static_cast<std::uint8_t>(sum[1] / count),
                              static_cast<std::uint8_t>(sum[2] / count), 255});
        }
    }
    return result;
}

ByteColor Renderer::pixel(Point place) {
    int width = 0, height = 0;
    const std::vector<ByteColor> all = pixels(width, height);
    const int x = static_cast<int>(place.x), y = height - 1 - static_cast<int>(place.y);
    if (x < 0 || y < 0 || x >= width || y >= height || all.empty()) return {};
    return all[static_cast<std::size_t>(y) * width + x];
}

bool Renderer::savePicture(const std::string& path) {
    int width = 0, height = 0;
    const std::vector<ByteColor> all = pixels(width, height);
    return !all.empty() && Picture::save(path, width, height, all.data());
}

}  // namespace engine
