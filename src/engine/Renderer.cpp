#include "engine/Renderer.h"

#include "engine/Log.h"
#include "engine/Picture.h"
#include "engine/Texture.h"

#include <GLES3/gl3.h>
#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>

namespace engine {
namespace {

constexpr int samplesOfSmoothPixels = 4;
constexpr int mostUnfinished = 8;   // textures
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

void addTriangle(std::vector<std::uint16_t>& indices, std::size_t a, std::size_t b, std::size_t c) {
    for (const std::size_t corner : {a, b, c}) indices.push_back(static_cast<std::uint16_t>(corner));
}

// The corners between two of a convex polygon. Wide triangles are faster to fill than a fan of narrow ones.
void halve(std::vector<std::uint16_t>& indices, std::size_t from, std::size_t to) {
    if (to - from < 2) return;
    const std::size_t middle = (from + to) / 2;
    addTriangle(indices, from, middle, to);
    halve(indices, from, middle);
    halve(indices, middle, to);
}

bool isLargeTexture(const Renderer::Target& target) {
    constexpr int large = 1 << 20;  // texels
    return target.painted && target.texelWidth * target.texelHeight > large;
}

}  // namespace

Renderer& Renderer::instance() {
    static Renderer renderer;
    return renderer;
}

void Renderer::begin(bool smooth) {
    context = true;
    suspended = false;
    ++contexts;
    screen = frame = {};
    const auto* version = reinterpret_cast<const char*>(glGetString(GL_VERSION));
    const auto* driver = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    drawsOnProcessor = driver && std::strstr(driver, "llvmpipe");
    copies = version && std::strstr(version, "ES 3");
    samples = smooth && copies ? samplesOfSmoothPixels : 0;
    plain.name = link(plainShader);
    textured.name = link(texturedShader);
    for (Program* program : {&plain, &textured}) program->matrix = glGetUniformLocation(program->name, "matrix");
}

void Renderer::end() {
    if (!context) return;
    batches.clear();
    Texture::leaveContext();
    dropScreen();
    glDeleteProgram(plain.name);
    glDeleteProgram(textured.name);
    context = false;
}

void Renderer::suspend() {
    if (!context) return;
    end();
    suspended = true;
}

void Renderer::resume() {
    if (suspended) begin(samples > 0);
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
    attach(screen.stencil, GL_DEPTH24_STENCIL8, {GL_DEPTH_ATTACHMENT, GL_STENCIL_ATTACHMENT});

    // Some windows take no copy of an image with soft edges.
    while (glGetError()) continue;
    if (copies) copy(screen, {});
    copiesToWindow = copies && !glGetError();
}

// Of several samples the mean.
void Renderer::copy(const Target& from, const Target& to) const {
    const int width = frame.texelWidth, height = frame.texelHeight;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to.framebuffer);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

void Renderer::finishFrame() {
    if (std::exchange(frameIsStale, false)) copy(screen, frame);
}

void Renderer::dropScreen() {
    if (!frame.framebuffer) return;
    glDeleteFramebuffers(1, &frame.framebuffer);
    if (screen.framebuffer != frame.framebuffer) glDeleteFramebuffers(1, &screen.framebuffer);
    glDeleteTextures(1, &frameTexture);
    glDeleteRenderbuffers(1, &screenColor);
    glDeleteRenderbuffers(1, &screen.stencil);
    screen = frame = {};
    frameTexture = screenColor = 0;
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
    frameIsStale = samples > 0;
    show();
    Texture::storeAhead();
}

bool Renderer::showAgain() {
    if (!context || !frame.framebuffer) return false;
    show();
    return true;
}

void Renderer::show() {
    glDisable(GL_SCISSOR_TEST);
    if (copiesToWindow) return copy(screen, {});
    finishFrame();
    glDisable(GL_STENCIL_TEST);
    glDisable(GL_BLEND);
    glViewport(0, 0, frame.texelWidth, frame.texelHeight);
    const float corners[] = {-1, -1, 0, 0, 1, -1, 1, 0, -1, 1, 0, 1, 1, 1, 1, 1};
    usePositionTextureProgram({});
    glBindTexture(GL_TEXTURE_2D, frameTexture);
    glVertexAttribPointer(positionAttribute, 2, GL_FLOAT, GL_FALSE, 4 * sizeof(float), corners);
    glVertexAttribPointer(texturePlaceAttribute, 2, GL_FLOAT, GL_FALSE, 4 * sizeof(float), corners + 2);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
}

void Renderer::use() {
    const Stale now = std::exchange(stale, Stale::Nothing);
    if (now == Stale::Nothing) return;
    const Target& target = level().target;
    if (now == Stale::Everything) glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    if (level().toClear) {
        glDisable(GL_SCISSOR_TEST);
        glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
        glDepthMask(GL_TRUE);  // the depth is cleared together with the stencil, which is faster
        glClearColor(0, 0, 0, 0);
        glClear(std::exchange(level().toClear, 0));
    }
    useClip();
    if (now == Stale::Clip) return;

    glViewport(0, 0, target.texelWidth, target.texelHeight);
    for (const Program& program : {plain, textured}) useProgram(program, {});
    glActiveTexture(GL_TEXTURE0);
    glEnable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, 0);
    for (unsigned attribute = 0; attribute < attributes; ++attribute) {
        if (attribute <= colorAttribute)
            glEnableVertexAttribArray(attribute);
        else
            glDisableVertexAttribArray(attribute);
    }
}

// Each clip raises the stencil's numbers by one where its shapes stand within the clips around
// it, once where several overlap. What it holds is drawn where the numbers are that high.
void Renderer::useClip() {
    const Level& now = level();
    if (now.scissors.empty()) {
        glDisable(GL_SCISSOR_TEST);
    } else {
        const Rect& area = now.scissors.back();
        const float x = static_cast<float>(now.target.texelWidth) / now.target.size.width;
        const float y = static_cast<float>(now.target.texelHeight) / now.target.size.height;
        glEnable(GL_SCISSOR_TEST);
        const int left = static_cast<int>(std::lround(area.x * x)), bottom = static_cast<int>(std::lround(area.y * y));
        glScissor(left, bottom, std::max(0, static_cast<int>(std::lround(area.maxX() * x)) - left),
                  std::max(0, static_cast<int>(std::lround(area.maxY() * y)) - bottom));
    }
    const bool paints = now.pass == Pass::Picture;
    glColorMask(paints, paints, paints, paints);
    if (paints && now.clips == 0) return glDisable(GL_STENCIL_TEST);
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
    if (isLargeTexture(target)) finishTextures();  // the next one is the first that the driver forgets
    levels.push_back({target});
    stale = Stale::Everything;
    setVisible();
    batches.setArea(target.size);
    if (target.stencil) level().toClear |= GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT;
    if (target.isUndefined) level().toClear |= GL_COLOR_BUFFER_BIT;
}

void Renderer::finishTextures() {
    if (std::exchange(unfinished, 0) > 0 && drawsOnProcessor) glFinish();
}

void Renderer::popTarget() {
    if (!context) return;
    flush();
    if (level().toClear) use();
    if (level().ownsStencil) glDeleteRenderbuffers(1, &level().target.stencil);
    if (level().target.painted) ++unfinished;
    if (unfinished >= mostUnfinished) finishTextures();
    levels.pop_back();
    stale = Stale::Everything;
    if (levels.empty()) return glBindFramebuffer(GL_FRAMEBUFFER, 0);
    batches.setArea(level().target.size);
}

void Renderer::clear(Color color) {
    if (!context) return;
    flush();
    use();
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
    if (Texture::Cells* painted = level().target.painted) color.a > 0 ? painted->set() : painted->reset();
}

bool Renderer::shows(const Bounds& area) const {
    return context && !levels.empty() && levels.back().visible.touches(area);
}

void Renderer::drawQuad(const Vertex (&corners)[4], Texture* texture, Blending blending) {
    Bounds area;
    for (const Vertex& corner : corners) area.include({corner.x, corner.y});
    if (!shows(area)) return;
    Batches::Batch& batch = place(area, 4, texture, blending);
    const std::size_t first = batch.vertices.size();
    batch.vertices.insert(batch.vertices.end(), std::begin(corners), std::end(corners));
    addTriangle(batch.indices, first, first + 1, first + 2);
    addTriangle(batch.indices, first + 1, first + 3, first + 2);
}

void Renderer::drawPolygons(std::span<const Vertex> corners, std::span<const FilledPolygon> polygons,
                            const Bounds& area) {
    if (!shows(area)) return;
    while (!polygons.empty()) {
        std::size_t count = 0, fitting = 0;
        while (fitting < polygons.size() && count + polygons[fitting].corners <= Batches::mostVertices)
            count += polygons[fitting++].corners;
        Batches::Batch& batch = place(area, count, nullptr, Blending::Normal);
        std::size_t first = batch.vertices.size();
        batch.vertices.insert(batch.vertices.end(), corners.begin(), corners.begin() + static_cast<long>(count));
        batch.indices.reserve(batch.indices.size() + 3 * count);
        for (const FilledPolygon& polygon : polygons.first(fitting)) {
            if (polygon.isConvex) {
                halve(batch.indices, first, first + polygon.corners - 1);
            } else {
                for (std::size_t i = 2; i < polygon.corners; ++i)
                    addTriangle(batch.indices, first, first + i - 1, first + i);
            }
            first += polygon.corners;
        }
        corners = corners.subspan(count);
        polygons = polygons.subspan(fitting);
    }
}

// A clip's shapes count whatever their pictures show.
Batches::Batch& Renderer::place(const Bounds& area, std::size_t count, Texture* texture, Blending blending) {
    if (level().pass == Pass::Picture) return batches.place(texture, blending, area, count);
    Bounds& raised = level().raised.back();
    raised.include(area.low);
    raised.include(area.high);
    return batches.place(nullptr, Blending::Normal, area, count);
}

void Renderer::flush() {
    if (batches.all().empty()) return;
    use();
    for (const Batches::Batch& batch : batches.all()) draw(batch);
    if (Texture::Cells* painted = level().target.painted) *painted |= batches.touched();
    batches.clear();
}

void Renderer::draw(const Batches::Batch& batch) {
    glUseProgram(batch.texture ? textured.name : plain.name);
    if (batch.texture) glBindTexture(GL_TEXTURE_2D, batch.texture->handle());
    glBlendFunc(GL_ONE, batch.blending == Blending::Additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
    const Vertex* const first = batch.vertices.data();
    glVertexAttribPointer(positionAttribute, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), &first->x);
    glVertexAttribPointer(texturePlaceAttribute, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), &first->u);
    glVertexAttribPointer(colorAttribute, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), &first->color);
    glDrawElements(GL_TRIANGLES, static_cast<int>(batch.indices.size()), GL_UNSIGNED_SHORT, batch.indices.data());
    ++drawnBatches;
    drawnVertices += static_cast<int>(batch.vertices.size());
}

void Renderer::add(CustomCommand& command) {
    if (!context || levels.empty() || !command.callback) return;
    flush();
    use();
    if (level().pass != Pass::Picture) level().raised.back() = everywhere();
    command.callback();
    if (level().target.painted) level().target.painted->set();
    stale = Stale::Everything;
}

// At once, also beside what is visible.
void Renderer::fill(const Bounds& area) {
    const auto [low, high] = area;
    draw({.vertices = {{low.x, low.y}, {high.x, low.y}, {low.x, high.y}, {high.x, high.y}},
          .indices = {0, 1, 2, 1, 3, 2}});
}

void Renderer::makeStencil() {
    if (level().target.stencil) return;
    Target& target = level().target;
    level().ownsStencil = true;
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glGenRenderbuffers(1, &target.stencil);
    glBindRenderbuffer(GL_RENDERBUFFER, target.stencil);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, target.texelWidth, target.texelHeight);
    for (const GLenum place : {GL_DEPTH_ATTACHMENT, GL_STENCIL_ATTACHMENT})
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, target.stencil);
    level().toClear |= GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT;
    stale = Stale::Everything;
}

// Takes back what clips beside the coming one have raised. They may have stood outside the
// present scissor.
void Renderer::lowerStencil() {
    use();
    glDisable(GL_SCISSOR_TEST);
    glStencilFunc(GL_LESS, level().clips, 0xff);
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    fill(level().raised.back());
    level().raised.back() = {};
    stale = Stale::Clip;
}

void Renderer::beginStencil(bool inverted) {
    if (!context || levels.empty()) return;
    Level& now = level();
    if (now.pass != Pass::Picture) {
        ++now.clipsInStencil;
        return;
    }
    flush();
    makeStencil();
    now.pass = Pass::Raise;
    stale = std::max(stale, Stale::Clip);
    now.raised.resize(static_cast<std::size_t>(now.clips) + 1);
    if (!now.raised.back().isEmpty()) lowerStencil();
    if (!inverted) return;
    use();
    fill(everywhere());
    now.raised.back() = everywhere();
    now.pass = Pass::Lower;
    stale = Stale::Clip;
}

void Renderer::beginClipped() {
    if (!context || levels.empty() || level().clipsInStencil) return;
    flush();
    const Bounds shapes = level().raised.back().grown(1);
    level().pass = Pass::Picture;
    ++level().clips;
    // Spares looking at the stencil where no shape stands.
    pushScissor(shapes.isEmpty() ? Rect()
                                 : Rect(shapes.low, {shapes.high.x - shapes.low.x, shapes.high.y - shapes.low.y}));
}

void Renderer::endClipped() {
    if (!context || levels.empty()) return;
    if (level().clipsInStencil) {
        --level().clipsInStencil;
        return;
    }
    popScissor();
    --level().clips;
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
    setVisible();
}

void Renderer::popScissor() {
    if (!context || levels.empty()) return;
    flush();
    level().scissors.pop_back();
    setVisible();
}

// A scissor ends at a texel's edge, up to half a texel beside its own.
void Renderer::setVisible() {
    stale = std::max(stale, Stale::Clip);
    Level& now = level();
    now.visible = everywhere();
    if (now.scissors.empty()) return;
    const Rect& area = now.scissors.back();
    const float texel = now.target.size.width / static_cast<float>(now.target.texelWidth);
    now.visible = area.width > 0 && area.height > 0 ? now.visible.common(Bounds(area).grown(texel)) : Bounds();
}

std::vector<ByteColor> Renderer::pixels(int& width, int& height) {
    width = frame.texelWidth;
    height = frame.texelHeight;
    std::vector<ByteColor> result(static_cast<std::size_t>(width) * height);
    if (result.empty()) return result;
    finishFrame();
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
    finishFrame();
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
