/*
 * Builds three small shader programs and looks up where their uniforms are. Each create compiles
 * two sources, fixes the attribute slots, links, and only then records the program and its
 * locations. A failure at any of these stages ends in program name 0, which makes create return
 * false and leaves the record as it was. A GL context must be current for all of this.
 */
#include "foundation/GLShader.h"

namespace Utils {
namespace {

bool extensionsAreInitialized = false;

// The names in the sources must match the strings that buildProgram, take and the create methods
// pass to OpenGL.
constexpr const char* flatVertexSource = R"(
attribute vec4 aPosition;
uniform vec4 uColor;
uniform mat4 uMVPMatrix;
varying vec4 vColor;
void main() {
    gl_Position = uMVPMatrix * aPosition;
    vColor = uColor;
})";

constexpr const char* flatFragmentSource = R"(
precision mediump float;
varying vec4 vColor;
void main() { gl_FragColor = vColor; })";

constexpr const char* maskVertexSource = R"(
attribute vec4 aPosition;
attribute vec2 aMaskTexCoord;
uniform vec4 uColor;
uniform mat4 uMVPMatrix;
varying vec4 vColor;
varying vec2 vMaskTexCoord;
void main() {
    gl_Position = uMVPMatrix * aPosition;
    vColor = uColor;
    vMaskTexCoord = aMaskTexCoord;
})";

// Spreads the alpha over all four channels, so a mask of 0.5 halves the colour's alpha as well as
// its red, green and blue.
constexpr const char* maskFragmentSource = R"(
precision mediump float;
uniform sampler2D uMaskSampler;
varying vec4 vColor;
varying vec2 vMaskTexCoord;
void main() { gl_FragColor = vColor * vec4(texture2D(uMaskSampler, vMaskTexCoord).a); })";

constexpr const char* texturedVertexSource = R"(
attribute vec4 aPosition;
attribute vec2 aTexCoord;
uniform vec4 uColor;
uniform mat4 uMVPMatrix;
varying vec4 vColor;
varying vec2 vTexCoord;
void main() {
    gl_Position = uMVPMatrix * aPosition;
    vColor = uColor;
    vTexCoord = aTexCoord;
})";

constexpr const char* texturedFragmentSource = R"(
precision mediump float;
uniform sampler2D uSampler;
varying vec4 vColor;
varying vec2 vTexCoord;
void main() { gl_FragColor = texture2D(uSampler, vTexCoord) * vColor; })";

// A linked program with its attributes at 0 and 1, or 0.
GLuint buildProgram(const char* vertexSource, const char* fragmentSource, const char* texturePlace = nullptr) {
    CheckGLErrors();
    const GLuint program = GLShader::createProgram(vertexSource, fragmentSource);
    if (!program) return 0;
    // Slots take effect at the next link, so they are bound before it. Drawing code can then feed
    // positions to 0 and texture coordinates to 1 whichever program is in use.
    glBindAttribLocation(program, 0, "aPosition");
    if (texturePlace) glBindAttribLocation(program, 1, texturePlace);
    return GLShader::linkProgram(program) ? program : 0;
}

template <class Shader>
bool take(Shader& shader, GLuint program) {
    if (!program) return false;
    shader.program = program;
    // Locations exist only once the program is linked; a uniform not found gives -1, which
    // glUniform calls ignore.
    shader.matrixLocation = glGetUniformLocation(program, "uMVPMatrix");
    shader.colorLocation = glGetUniformLocation(program, "uColor");
    return true;
}

}  // namespace

void CheckGLErrors(bool) {
    // Each glGetError call returns and clears one flag, and several may be waiting.
    while (glGetError() != GL_NO_ERROR) {
    }
}

void InitializeGLExtensions() {
    extensionsAreInitialized = true;
}

GLuint GLShader::loadShader(GLenum type, const char* source) {
    const GLuint shader = glCreateShader(type);
    if (shader) {
        // With no lengths given, the source must end in a null character.
        glShaderSource(shader, 1, &source, nullptr);
        glCompileShader(shader);
        GLint compiled = GL_FALSE;
        glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
        if (compiled) return shader;
        glDeleteShader(shader);
    }
    CheckGLErrors();
    return 0;
}

GLuint GLShader::createProgram(const char* vertexSource, const char* fragmentSource) {
    CheckGLErrors();
    const GLuint vertexShader = loadShader(GL_VERTEX_SHADER, vertexSource);
    // Not tried when the vertex shader failed, so the zero carries through to the program.
    const GLuint fragmentShader = vertexShader ? loadShader(GL_FRAGMENT_SHADER, fragmentSource) : 0;
    const GLuint program = fragmentShader ? glCreateProgram() : 0;
    if (program) {
        glAttachShader(program, vertexShader);
        glAttachShader(program, fragmentShader);
    }
    // Attached shaders live as long as their program. Names of 0 are ignored.
    glDeleteShader(vertexShader);
    glDeleteShader(fragmentShader);
    return program;
}

bool GLShader::linkProgram(GLuint program) {
    CheckGLErrors();
    glLinkProgram(program);
    CheckGLErrors();
    GLint linked = GL_FALSE;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    // The name is dead after this, so callers must drop it when the answer is false.
    if (!linked) glDeleteProgram(program);
    return linked;
}

bool GLFlatShader::create() {
    return take(*this, buildProgram(flatVertexSource, flatFragmentSource));
}

bool GLFlatMaskShader::create() {
    if (!take(*this, buildProgram(maskVertexSource, maskFragmentSource, "aMaskTexCoord"))) return false;
    maskSamplerLocation = glGetUniformLocation(program, "uMaskSampler");
    return true;
}

bool GLFlatTexturedShader::create() {
    if (!take(*this, buildProgram(texturedVertexSource, texturedFragmentSource, "aTexCoord"))) return false;
    samplerLocation = glGetUniformLocation(program, "uSampler");
    return true;
}

}  // namespace Utils
