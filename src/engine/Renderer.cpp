/*
 * Turns quads, polygons and custom GL code into OpenGL ES calls, with quads and polygons collected
 * in batches and drawn as late as possible. Targets form a stack of levels, each with its own
 * clips and pending clears; changing the target flushes the batches that belong to the old one. GL
 * state is restored lazily: code that disturbs it sets isStale, and use() puts it right before the
 * next drawing. Between beginFrame() and endFrame() the scene goes into an offscreen target, and
 * show() then brings it to the window. Without a context the drawing calls do nothing.
 */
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

// use() enables the arrays up to this number and disables the rest, so position and texture place
// must have lower ones.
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
#ifdef GL_FRAGMENT_PRECISION_HIGH
varying highp vec2 texturePlace;  // 16 bits miss a large picture's pixels
#else
varying vec2 texturePlace;
#endif
uniform sampler2D picture;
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
    // Locations take effect at linking, so they are bound before it. Both programs share them,
    // which lets use() set up the arrays once for either.
    glBindAttribLocation(program, Renderer::positionAttribute, "position");
    glBindAttribLocation(program, Renderer::texturePlaceAttribute, "place");
    glBindAttribLocation(program, colorAttribute, "color");
    glLinkProgram(program);
    // GL keeps an attached shader until its program is deleted, so only the names go here.
    for (const unsigned shader : shaders) glDeleteShader(shader);
    return program;
}

void addTriangle(std::vector<std::uint16_t>& indices, std::size_t a, std::size_t b, std::size_t c) {
    // Indices have 16 bits, so a batch can address no more than 65536 vertices.
    for (const std::size_t corner : {a, b, c}) indices.push_back(static_cast<std::uint16_t>(corner));
}

void addQuad(Batches::Batch& batch, const Vertex (&corners)[4]) {
    const std::size_t first = batch.vertices.size();
    batch.vertices.insert(batch.vertices.end(), std::begin(corners), std::end(corners));
    // With corners in the order lower left, lower right, upper left, upper right, as fill() gives
    // them, both triangles share the diagonal 1-2 and turn the same way.
    addTriangle(batch.indices, first, first + 1, first + 2);
    addTriangle(batch.indices, first + 1, first + 3, first + 2);
}

// The corners between two of a convex polygon. Wide triangles are faster to fill than a fan of narrow ones.
void halve(std::vector<std::uint16_t>& indices, std::size_t from, std::size_t to) {
    if (to - from < 2) return;
    // Six corners give 0-2-5, then 0-1-2 on one side and 2-3-5 and 3-4-5 on the other: four
    // triangles, as a fan would need.
    const std::size_t middle = (from + to) / 2;
    addTriangle(indices, from, middle, to);
    halve(indices, from, middle);
    halve(indices, middle, to);
}

// A part of the bound framebuffer.
unsigned attach(GLenum format, int samples, const Renderer::Target& target, std::initializer_list<GLenum> places) {
    unsigned buffer = 0;
    glGenRenderbuffers(1, &buffer);
    glBindRenderbuffer(GL_RENDERBUFFER, buffer);
    if (samples)
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, target.texelWidth, target.texelHeight);
    else
        glRenderbufferStorage(GL_RENDERBUFFER, format, target.texelWidth, target.texelHeight);
    for (const GLenum place : places) glFramebufferRenderbuffer(GL_FRAMEBUFFER, place, GL_RENDERBUFFER, buffer);
    return buffer;
}

bool isLargeTexture(const Renderer::Target& target) {
    constexpr int large = 1 << 20;  // texels
    // The screen's targets leave painted null, so they never count as large. Exactly 1024 x 1024
    // texels isn't large yet.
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
    // llvmpipe is Mesa's renderer without a graphics chip; finishTextures() waits for it alone.
    drawsOnProcessor = driver && std::strstr(driver, "llvmpipe");
    const auto* extensions = reinterpret_cast<const char*>(glGetString(GL_EXTENSIONS));
    isVersion3 = version && std::strstr(version, "ES 3");
    packsStencil = isVersion3 || (extensions && std::strstr(extensions, "GL_OES_packed_depth_stencil"));
    samples = smooth && isVersion3 ? samplesOfSmoothPixels : 0;
    plain.name = link(plainShader);
    textured.name = link(texturedShader);
    for (Program* program : {&plain, &textured}) program->matrix = glGetUniformLocation(program->name, "matrix");
}

void Renderer::end() {
    if (!context) return;
    // The batches go first since they may refer to textures, and the context is given up last
    // because the deletions need it.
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
    // Set after end() and only if there was a context, so resume() does nothing following a plain
    // end().
    suspended = true;
}

void Renderer::resume() {
    if (suspended) begin(samples > 0);
}

// The frame ends in a texture, so that it can be read and saved whatever the window does.
void Renderer::makeScreen(Size size) {
    // The same size keeps everything; dropScreen() resets the size, so the frame after it builds
    // anew.
    if (screen.size == size) return;
    dropScreen();
    const int width = static_cast<int>(size.width), height = static_cast<int>(size.height);
    screen = frame = {0, size, width, height};
    // The new texture holds no frame yet, so endFrame() must not take the last one as still there.
    isRepeatable = false;

    glGenTextures(1, &frameTexture);
    glBindTexture(GL_TEXTURE_2D, frameTexture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    // ES 2 samples a texture whose sides aren't powers of two only without mipmaps and with
    // clamped edges.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glGenFramebuffers(1, &frame.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, frame.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, frameTexture, 0);

    // With samples there are two framebuffers: the scene goes into screen, and copy() reduces it
    // into frame, the readable one. Otherwise both are the same.
    if (samples) {
        glGenFramebuffers(1, &screen.framebuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, screen.framebuffer);
        screenColor = attach(GL_RGBA8, samples, screen, {GL_COLOR_ATTACHMENT0});
    } else {
        screen = frame;
    }
    screen.stencil = attachStencil(screen, samples);
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        log("No picture: the driver can't draw into a framebuffer of %dx%d", width, height);

    // Some windows take no copy of an image with soft edges.
    while (glGetError()) continue;
    // A trial: old errors were cleared above, so an error now comes from this copy and makes
    // show() draw a rectangle instead.
    if (isVersion3) copy(screen, {});
    copiesToWindow = isVersion3 && !glGetError();
}

// With a depth, where the driver packs both: they are cleared together, which is faster.
unsigned Renderer::attachStencil(const Target& target, int samples) const {
    if (!packsStencil) return attach(GL_STENCIL_INDEX8, samples, target, {GL_STENCIL_ATTACHMENT});
    return attach(GL_DEPTH24_STENCIL8, samples, target, {GL_DEPTH_ATTACHMENT, GL_STENCIL_ATTACHMENT});
}

// Of several samples the mean.
void Renderer::copy(const Target& from, const Target& to) const {
    const int width = frame.texelWidth, height = frame.texelHeight;
    glDisable(GL_SCISSOR_TEST);  // which a clip may have left
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to.framebuffer);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

void Renderer::finishFrame() {
    // Runs only when the frame itself is needed, at most once for each drawn frame.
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

void Renderer::beginFrame(Size size) {
    if (!context) return;
    drawnBatches = drawnVertices = 0;
    makeScreen(size);
    pushTarget(screen);
    // Only noted here: use() clears when the first thing is drawn, and endFrame() reads from it
    // whether anything was.
    level().toClear |= GL_COLOR_BUFFER_BIT;
}

void Renderer::endFrame() {
    if (!context) return;
    const bool isWhole = level().toClear;  // else some of it is drawn already, such as a node's own GL code
    if (isWhole && isRepeatable && batches.lookLike(shownBatches)) {
        // The screen still holds these very batches. popTarget() would carry out the pending clear
        // and wipe them, so the clear is dropped.
        level().toClear = 0;
        finishFrame();  // it is faster to show
    } else {
        drawBatches();
        frameIsStale = samples > 0;
        // Only a frame drawn wholly from batches can be compared with the next.
        isRepeatable = isWhole;
        std::swap(batches, shownBatches);
        shownBatches.letGoOfTextures();
    }
    // Emptied before popTarget(), whose flush() would draw whatever is left in them.
    batches.clear();
    popTarget();
    show();
    Texture::storeAhead();
}

bool Renderer::showAgain() {
    if (!context || !frame.framebuffer) return false;
    finishFrame();
    show();
    return true;
}

void Renderer::show() {
    // Copying straight from the samples saves reducing them into frame first; frameIsStale stays
    // set for a later finishFrame().
    if (copiesToWindow) return copy(frameIsStale ? screen : frame, {});
    finishFrame();
    const auto [width, height] = frame.size;
    pushTarget({.size = frame.size, .texelWidth = frame.texelWidth, .texelHeight = frame.texelHeight});
    use();
    // The frame replaces what the window shows. popTarget() marks the state stale, so use()
    // switches blending on again later.
    glDisable(GL_BLEND);
    const float corners[] = {0, 0, 0, 0, width, 0, 1, 0, 0, height, 0, 1, width, height, 1, 1};
    usePositionTextureProgram({});
    glBindTexture(GL_TEXTURE_2D, frameTexture);
    glVertexAttribPointer(positionAttribute, 2, GL_FLOAT, GL_FALSE, 4 * sizeof(float), corners);
    glVertexAttribPointer(texturePlaceAttribute, 2, GL_FLOAT, GL_FALSE, 4 * sizeof(float), corners + 2);
    glDrawArrays(GL_TRIANGLE_STRIP, 0, 4);
    popTarget();
}

void Renderer::use() {
    if (!std::exchange(isStale, false)) return;
    const Target& target = level().target;
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    // A scissor or colour mask would limit glClear, so the clip is lifted first. draw() applies a
    // batch's own clip afterwards.
    useClip({});
    if (const unsigned buffers = std::exchange(level().toClear, 0)) {
        glDepthMask(GL_TRUE);
        glClearColor(0, 0, 0, target.painted ? 0 : 1);
        glClear(buffers);
    }
    glViewport(0, 0, target.texelWidth, target.texelHeight);
    // The matrix belongs to each program and depends on the target's size; with both set here,
    // draw() only switches programs.
    for (const Program& program : {plain, textured}) useProgram(program, {});
    glActiveTexture(GL_TEXTURE0);
    glEnable(GL_BLEND);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
    // The batches hand over pointers into their own memory, which GL takes as such only while no
    // buffer is bound.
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
void Renderer::useClip(const Clip& wanted) {
    clip = wanted;
    if (clip.scissor) {
        const Rect& area = *clip.scissor;
        const Target& target = level().target;
        const float x = static_cast<float>(target.texelWidth) / target.size.width;
        const float y = static_cast<float>(target.texelHeight) / target.size.height;
        glEnable(GL_SCISSOR_TEST);
        // Both edges are rounded rather than the width, so areas that touch in points also touch
        // in texels: at 2 texels a point, 10.3 to 15.5 becomes 21 to 31.
        const int left = static_cast<int>(std::lround(area.x * x)), bottom = static_cast<int>(std::lround(area.y * y));
        glScissor(left, bottom, std::max(0, static_cast<int>(std::lround(area.maxX() * x)) - left),
                  std::max(0, static_cast<int>(std::lround(area.maxY() * y)) - bottom));
    } else {
        glDisable(GL_SCISSOR_TEST);
    }
    const bool paints = clip.pass == Clip::Pass::Picture;
    glColorMask(paints, paints, paints, paints);
    if (paints && clip.open == 0) return glDisable(GL_STENCIL_TEST);
    glEnable(GL_STENCIL_TEST);
    switch (clip.pass) {
        case Clip::Pass::Picture:
            // GL puts the reference first: it draws where open <= stencil, so higher numbers left
            // by inner clips that have ended still pass.
            glStencilFunc(GL_LEQUAL, clip.open, 0xff);
            return glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
        case Clip::Pass::Raise:
            // At open 1, a texel goes from 1 to 2 under the first shape; a second shape finds 2,
            // not 1, and leaves it.
            glStencilFunc(GL_EQUAL, clip.open, 0xff);
            return glStencilOp(GL_KEEP, GL_KEEP, GL_INCR);
        case Clip::Pass::Lower:
            glStencilFunc(GL_EQUAL, clip.open + 1, 0xff);
            return glStencilOp(GL_KEEP, GL_KEEP, GL_DECR);
        case Clip::Pass::Reset:
            // Numbers above open go back to open; lower ones, outside the clips around, stay.
            glStencilFunc(GL_LESS, clip.open, 0xff);
            return glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
    }
}

void Renderer::useProgram(const Program& program, const Transform& t) {
    const Size size = level().target.size;
    const float x = 2 / size.width, y = 2 / size.height;
    // Column by column. In a target 200 points wide, x is 0.01, so place 150 lands at 150 * 0.01 -
    // 1 = 0.5 of GL's -1 to 1.
    const float matrix[] = {t.a * x, t.b * y, 0, t.c * x, t.d * y, 0, t.tx * x - 1, t.ty * y - 1, 1};
    glUseProgram(program.name);
    glUniformMatrix3fv(program.matrix, 1, GL_FALSE, matrix);
}

void Renderer::usePositionTextureProgram(const Transform& transform) {
    useProgram(textured, transform);
    // One white tint for all vertices instead of an array. The next use() enables the array again,
    // so the state has to turn stale before batches are drawn.
    glDisableVertexAttribArray(colorAttribute);
    glVertexAttrib4f(colorAttribute, 1, 1, 1, 1);
}

void Renderer::pushTarget(const Target& target) {
    if (!context) return;
    flush();
    if (isLargeTexture(target)) finishTextures();  // the next one is the first that the driver forgets
    levels.push_back({target});
    isStale = true;
    batches.setArea(target.size);
    useScissor();
    if (target.stencil) level().toClear |= GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT;
    if (target.isUndefined) level().toClear |= GL_COLOR_BUFFER_BIT;
}

void Renderer::finishTextures() {
    if (std::exchange(unfinished, 0) > 0 && drawsOnProcessor) glFinish();
}

void Renderer::popTarget() {
    if (!context) return;
    flush();
    // A target that nothing was drawn into still gets its clear.
    if (level().toClear) use();
    if (isVersion3 && level().target.stencil && !isStale) {  // phones would write it back, though nobody reads it
        constexpr GLenum unneeded[] = {GL_DEPTH_ATTACHMENT, GL_STENCIL_ATTACHMENT};
        glInvalidateFramebuffer(GL_FRAMEBUFFER, 2, unneeded);
    }
    if (level().ownsStencil) glDeleteRenderbuffers(1, &level().target.stencil);
    if (level().target.painted) ++unfinished;
    if (unfinished >= mostUnfinished) finishTextures();
    levels.pop_back();
    isStale = true;
    if (levels.empty()) return glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // The outer target's GL state comes back with the next use(); its own pending clear, if any,
    // has waited in its level.
    batches.setArea(level().target.size);
    batches.setClip(level().clip);
}

void Renderer::clear(Color color) {
    if (!context) return;
    flush();
    use();
    useClip(level().clip);
    // The target stores colours multiplied by their alpha, as the blending in draw() expects:
    // white at alpha 0.5 becomes 0.5 in all four channels.
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
    if (Texture::Cells* painted = level().target.painted) color.a > 0 ? painted->set() : painted->reset();
}

bool Renderer::shows(const Bounds& area) const {
    return context && !levels.empty() && levels.back().visible.touches(area);
}

bool Renderer::showsOnly(const Bounds& area) const {
    if (!context || levels.empty()) return false;
    const Bounds &visible = levels.back().visible, inside = visible.common(area);
    return inside.low == visible.low && inside.high == visible.high;
}

void Renderer::drawQuad(const Vertex (&corners)[4], Texture* texture, Blending blending) {
    Bounds area;
    for (const Vertex& corner : corners) area.include({corner.x, corner.y});
    if (!shows(area)) return;
    addQuad(place(area, 4, texture, blending), corners);
}

void Renderer::drawPolygons(std::span<const Vertex> corners, std::span<const FilledPolygon> polygons,
                            const Bounds& area) {
    if (!shows(area)) return;
    while (!polygons.empty()) {
        std::size_t count = 0, fitting = 0;
        // Takes as many whole polygons as one batch can hold. None is split, so each must have at
        // most mostVertices corners by itself.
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
    if (level().clip.pass == Clip::Pass::Picture) return batches.place(texture, blending, area, count);
    // Collects where the stencil is raised: beginClipped() turns it into a scissor, and the next
    // clip at this depth resets the numbers there.
    Bounds& raised = level().raised.back();
    raised.include(area.low);
    raised.include(area.high);
    return batches.place(nullptr, Blending::Normal, area, count);
}

void Renderer::flush() {
    // With nothing waiting, use() isn't called, so a pending clear stays pending.
    if (batches.all().empty()) return;
    drawBatches();
    batches.clear();
}

void Renderer::drawBatches() {
    // Called even without batches, as in an empty frame, so that the clear takes place.
    use();
    for (const Batches::Batch& batch : batches.all()) draw(batch);
    if (Texture::Cells* painted = level().target.painted) *painted |= batches.touched();
}

void Renderer::draw(const Batches::Batch& batch) {
    if (batch.clip != clip) useClip(batch.clip);
    glUseProgram(batch.texture ? textured.name : plain.name);
    if (batch.texture) glBindTexture(GL_TEXTURE_2D, batch.texture->handle());
    // Colours arrive multiplied by their alpha, so the source counts in full; additive drawing
    // also keeps all that is beneath.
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
    useClip(level().clip);
    // Where the callback draws can't be known, so the shapes, and below the painted cells, count
    // as covering everything.
    if (level().clip.pass != Clip::Pass::Picture) level().raised.back() = everywhere();
    command.callback();
    if (level().target.painted) level().target.painted->set();
    isStale = true;
}

void Renderer::makeStencil() {
    if (level().target.stencil) return;
    Target& target = level().target;
    level().ownsStencil = true;
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    target.stencil = attachStencil(target, 0);
    // A fresh stencil holds no defined numbers. Only depth and stencil are added to the clear, so
    // colour that is already drawn stays.
    level().toClear |= GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT;
    isStale = true;
}

// Also beside what is visible.
void Renderer::fill(const Bounds& area) {
    const auto [low, high] = area;
    addQuad(batches.place(nullptr, Blending::Normal, area, 4),
            {{low.x, low.y}, {high.x, low.y}, {low.x, high.y}, {high.x, high.y}});
}

void Renderer::beginStencil(bool inverted) {
    if (!context || levels.empty()) return;
    Level& now = level();
    if (now.clip.pass != Clip::Pass::Picture) {
        // A clip among another clip's shapes isn't applied; counting keeps its beginClipped() and
        // endClipped() from touching the outer clip.
        ++now.clipsInStencil;
        return;
    }
    makeStencil();
    // One area for each depth. Deeper ones can go: their shapes rose only inside this depth's, so
    // the reset below covers them.
    now.raised.resize(static_cast<std::size_t>(now.clip.open) + 1);
    Bounds& raised = now.raised.back();
    if (!raised.isEmpty()) {  // by clips beside this one, which may have stood outside the present scissor
        batches.setClip({.pass = Clip::Pass::Reset, .open = now.clip.open});
        fill(std::exchange(raised, {}));
    }
    setPass(Clip::Pass::Raise);
    if (!inverted) return;
    // Everything is raised to open + 1, then the shapes take it back to open: what is drawn later
    // shows only beside them.
    raised = everywhere();
    fill(raised);
    setPass(Clip::Pass::Lower);
}

void Renderer::setPass(Clip::Pass pass) {
    level().clip.pass = pass;
    batches.setClip(level().clip);
}

void Renderer::beginClipped() {
    if (!context || levels.empty() || level().clipsInStencil) return;
    // The margin keeps the shapes' edges when useClip() rounds the scissor to whole texels.
    const Bounds shapes = level().raised.back().grown(1);
    level().clip.pass = Clip::Pass::Picture;
    ++level().clip.open;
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
    // The stencil keeps the higher numbers; beginStencil() resets them when another clip opens at
    // this depth.
    --level().clip.open;
    popScissor();
}

void Renderer::pushScissor(Rect area) {
    if (!context || levels.empty()) return;
    if (!level().scissors.empty()) {
        const Rect& outer = level().scissors.back();
        const float x = std::max(area.x, outer.x), y = std::max(area.y, outer.y);
        // With an outer area from 0 to 100, 80 to 150 becomes 80 to 100. Areas that don't meet get
        // a width or height of 0, not a negative one.
        area = {x, y, std::max(0.f, std::min(area.maxX(), outer.maxX()) - x),
                std::max(0.f, std::min(area.maxY(), outer.maxY()) - y)};
    }
    level().scissors.push_back(area);
    useScissor();
}

void Renderer::popScissor() {
    if (!context || levels.empty()) return;
    level().scissors.pop_back();
    useScissor();
}

// A scissor ends at a texel's edge, up to half a texel beside its own.
void Renderer::useScissor() {
    Level& now = level();
    now.visible = everywhere();
    now.clip.scissor.reset();
    if (!now.scissors.empty()) {
        const Rect& area = now.clip.scissor.emplace(now.scissors.back());
        const float texel = now.target.size.width / static_cast<float>(now.target.texelWidth);
        now.visible = area.width > 0 && area.height > 0 ? now.visible.common(Bounds(area).grown(texel)) : Bounds();
    }
    batches.setClip(now.clip);
}

std::vector<ByteColor> Renderer::pixels(int& width, int& height) {
    width = frame.texelWidth;
    height = frame.texelHeight;
    std::vector<ByteColor> result(static_cast<std::size_t>(width) * height);
    if (result.empty()) return result;
    // Samples can't be read directly, so they are reduced into the frame first.
    finishFrame();
    glBindFramebuffer(GL_FRAMEBUFFER, frame.framebuffer);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, result.data());
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    // GL gives the bottom row first, while pictures here start at the top.
    Picture::turnOver(result, width);
    for (ByteColor& color : result) color.a = 255;
    return result;
}

ByteColor Renderer::pixel(Point place) {
    ByteColor color;
    // The frame has one texel a point, so the place needs no scaling. It counts from the bottom,
    // as GL does.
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
