#pragma once

#include <GLES2/gl2.h>

namespace Utils {

void CheckGLErrors(bool ignored = false);  // forgets them
void InitializeGLExtensions();

struct NullableOpenGLName {
    GLuint name = 0;  // 0: none; not deleted with the record
};

// Names are 0 when something failed.
namespace GLShader {

GLuint loadShader(GLenum type, const char* source);
GLuint createProgram(const char* vertexSource, const char* fragmentSource);  // not linked yet
bool linkProgram(GLuint program);                                            // deletes a program that doesn't link

}  // namespace GLShader

struct GLFlatShader {
    bool create();
    GLuint program = 0;
    GLint matrixLocation = 0, colorLocation = 0;
};

// The colour times a texture's alpha.
struct GLFlatMaskShader {
    bool create();
    GLuint program = 0;
    GLint matrixLocation = 0, colorLocation = 0, maskSamplerLocation = 0;
};

// A texture times the colour.
struct GLFlatTexturedShader {
    bool create();
    GLuint program = 0;
    GLint matrixLocation = 0, colorLocation = 0, samplerLocation = 0;
};

}  // namespace Utils
