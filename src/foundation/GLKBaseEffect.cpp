/*
 * Selects a shader and hands it the colour, the matrix and, when enabled, the texture; vertex data
 * stays with the caller.
 */
#include "foundation/GLKBaseEffect.h"

#include "engine/Renderer.h"

namespace Utils {

const GLKMatrix4& GLKEffectPropertyTransform::modelviewProjectionMatrix() {
    if (!productIsValid) {
        product = GLKMatrix4Multiply(projectionMatrix, modelviewMatrix);
        productIsValid = true;
    }
    return product;
}

GLKBaseEffect::GLKBaseEffect() {
    InitializeGLExtensions();
}

void GLKBaseEffect::prepareToDraw() {
    const int present = Renderer::instance().contextNumber();
    // Shader programs belong to a GL context, so a new number means building them again.
    if (std::exchange(contextNumber, present) != present) {
        flatShader.create();
        texturedShader.create();
    }
    const auto use = [this](const auto& shader) {
        const auto& [r, g, b, a] = constantColor;
        // Uniforms go to the program in use, so this comes first.
        glUseProgram(shader.program);
        glUniform4f(shader.colorLocation, r, g, b, a);
        glUniformMatrix4fv(shader.matrixLocation, 1, GL_FALSE, transform.modelviewProjectionMatrix().m.data());
    };
    if (!texture2d0.enabled) return use(flatShader);
    use(texturedShader);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, texture2d0.name);
    // The sampler takes the texture unit's number, not the texture's name.
    glUniform1i(texturedShader.samplerLocation, 0);
}

}  // namespace Utils
