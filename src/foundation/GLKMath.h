#pragma once

#include <array>
#include <vector>

// Vectors, matrices and a matrix stack for drawing with OpenGL directly.
namespace Utils {

struct GLKVector3 {
    float x = 0, y = 0, z = 0;
};

float GLKVector3LengthSquared(GLKVector3 v);
float GLKVector3Length(GLKVector3 v);
GLKVector3 GLKVector3Scale(GLKVector3 v, float scale);
GLKVector3 GLKVector3Normalize(GLKVector3 v);

// Column by column: row r of column c stands at 4 c + r.
struct GLKMatrix4 {
    std::array<float, 16> m{};
    bool operator==(const GLKMatrix4&) const = default;
};

inline constexpr GLKMatrix4 GLKMatrixIdentity{{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1}};

GLKMatrix4 GLKMatrix4MakeOrtho(float left, float right, float bottom, float top, float near, float far);
GLKMatrix4 GLKMatrix4Multiply(const GLKMatrix4& a, const GLKMatrix4& b);  // b acts first
GLKMatrix4 GLKMatrix4MakeTranslation(float x, float y, float z);
GLKMatrix4 GLKMatrix4MakeScale(float x, float y, float z);
GLKMatrix4 GLKMatrix4MakeRotation(float radians, float x, float y, float z);

// The last matrix is the current one; there is always one.
using GLKMatrixStack = std::vector<GLKMatrix4>;

GLKMatrixStack GLKMatrixStackCreate(const void* ignored = nullptr);
void GLKMatrixStackLoadMatrix4(GLKMatrixStack& stack, const GLKMatrix4& matrix);
void GLKMatrixStackMultiplyMatrix4(GLKMatrixStack& stack, const GLKMatrix4& matrix);
void GLKMatrixStackTranslate(GLKMatrixStack& stack, float x, float y, float z);
void GLKMatrixStackScale(GLKMatrixStack& stack, float x, float y, float z);
void GLKMatrixStackRotate(GLKMatrixStack& stack, float radians, float x, float y, float z);
void GLKMatrixStackPush(GLKMatrixStack& stack);
void GLKMatrixStackPop(GLKMatrixStack& stack);
GLKMatrix4 GLKMatrixStackGetMatrix4(const GLKMatrixStack& stack);

}  // namespace Utils
