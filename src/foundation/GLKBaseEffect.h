#pragma once

#include "engine/Color.h"
#include "foundation/Engine.h"
#include "foundation/GLKMath.h"
#include "foundation/GLShader.h"

namespace Utils {

class GLKEffectPropertyTransform {
public:
    virtual ~GLKEffectPropertyTransform() = default;
    const GLKMatrix4& modelviewProjectionMatrix();  // computed once: set the two before

    GLKMatrix4 projectionMatrix = GLKMatrixIdentity, modelviewMatrix = GLKMatrixIdentity;

private:
    GLKMatrix4 product;
    bool productIsValid = false;
};

struct GLKEffectPropertyTexture {
    bool enabled = false;
    GLuint name = 0;
};

// Prepares OpenGL for a draw call in one colour, textured or not.
class GLKBaseEffect {
public:
    GLKBaseEffect();
    void prepareToDraw();

    GLKEffectPropertyTransform transform;
    GLKEffectPropertyTexture texture2d0;
    Color constantColor{1, 1, 1, 1};
    GLFlatShader flatShader;
    GLFlatTexturedShader texturedShader;

private:
    int contextNumber = -1;  // of the GL context that knows the shaders
};

}  // namespace Utils
