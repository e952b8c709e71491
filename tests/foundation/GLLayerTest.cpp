/*
 * Checks the matrix functions by sending points through them, then draws one triangle with
 * GLKBaseEffect on a 4 by 4 headless screen and reads a pixel back. The drawing case sets the GL
 * state once and keeps a single effect through a plain draw, a textured draw and a replaced
 * context.
 */
#include "engine/HeadlessScreen.h"
#include "engine/Renderer.h"
#include "foundation/GLKBaseEffect.h"

#include <doctest/doctest.h>
#include <cmath>
#include <numbers>

using namespace Utils;

namespace {

// Matrices are stored by columns: row r of column c is m[4 * c + r], so m[12 + r] is the
// translation. w is taken as 1, which rules out perspective matrices.
GLKVector3 apply(const GLKMatrix4& matrix, GLKVector3 v) {
    const auto row = [&](int r) {
        return matrix.m[r] * v.x + matrix.m[4 + r] * v.y + matrix.m[8 + r] * v.z + matrix.m[12 + r];
    };
    return {row(0), row(1), row(2)};
}

void checkNear(GLKVector3 v, float x, float y, float z) {
    CHECK(GLKVector3Length({v.x - x, v.y - y, v.z - z}) < 1e-5f);
}

}  // namespace

TEST_CASE("matrices move points as expected") {
    const GLKMatrix4 screen = GLKMatrix4MakeOrtho(0, 320, 0, 480, -1, 1);
    checkNear(apply(screen, {320, 480, 0}), 1, 1, 0);
    checkNear(apply(screen, {0, 0, 0}), -1, -1, 0);
    // The axis has length 2, so the rotation must normalise it to give a plain quarter turn.
    checkNear(apply(GLKMatrix4MakeRotation(std::numbers::pi_v<float> / 2, 0, 0, 2), {1, 0, 0}), 0, 1, 0);

    GLKMatrixStack stack = GLKMatrixStackCreate();
    GLKMatrixStackTranslate(stack, 1, 2, 0);
    GLKMatrixStackPush(stack);
    GLKMatrixStackScale(stack, 2, 2, 2);
    checkNear(apply(GLKMatrixStackGetMatrix4(stack), {1, 1, 1}), 3, 4, 2);  // scaled, then moved
    GLKMatrixStackPop(stack);
    CHECK(GLKMatrixStackGetMatrix4(stack) == GLKMatrix4MakeTranslation(1, 2, 0));
}

TEST_CASE("the effect draws in its colour, through a texture too") {
    const HeadlessScreen screen({4, 4});
    // With no buffer bound, the attribute pointers are addresses in client memory, so both arrays
    // must live until the last draw.
    glBindBuffer(GL_ARRAY_BUFFER, 0);
    glViewport(0, 0, 4, 4);
    glDisable(GL_BLEND);
    // The long side, x + y = 8, passes through (4, 4), so the triangle covers the whole viewport.
    const float places[] = {0, 0, 8, 0, 0, 8}, texturePlaces[] = {0, 0, 1, 0, 0, 1};
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, 0, places);
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, 0, texturePlaces);
    glEnableVertexAttribArray(0);
    glEnableVertexAttribArray(1);

    GLKBaseEffect effect;
    effect.transform.projectionMatrix = GLKMatrix4MakeOrtho(0, 4, 0, 4, -1, 1);
    effect.constantColor = {1, 0.6f, 0, 1};
    const auto drawnPixel = [&] {
        effect.prepareToDraw();
        glDrawArrays(GL_TRIANGLES, 0, 3);
        ByteColor pixel;
        glReadPixels(1, 1, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);
        return pixel;
    };
    // 0.6 * 255 = 153.
    CHECK(drawnPixel() == ByteColor{255, 153, 0, 255});
    const GLuint program = effect.flatShader.program;

    const std::uint32_t green = 0xFF00FF00;
    glGenTextures(1, &effect.texture2d0.name);
    glBindTexture(GL_TEXTURE_2D, effect.texture2d0.name);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, &green);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    effect.texture2d0.enabled = true;
    // The texel is multiplied by the constant colour: red 0 * 255, green 1 * 153, blue 0 * 0.
    CHECK(drawnPixel() == ByteColor{0, 153, 0, 255});
    CHECK(effect.flatShader.program == program);

    // The program belongs to the context that goes away, so preparing the effect again must work
    // in the new one. The attribute pointers went too; a draw here would need them set again.
    Renderer::instance().suspend();
    HeadlessScreen::replaceContext();
    Renderer::instance().resume();
    effect.prepareToDraw();
    CHECK(glGetError() == GL_NO_ERROR);

    GLFlatMaskShader mask;
    CHECK(mask.create());
    CHECK(GLShader::loadShader(GL_VERTEX_SHADER, "no shader") == 0);
}
