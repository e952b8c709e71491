/*
 * Does vector and matrix arithmetic in the layout that OpenGL takes. The stack functions multiply
 * the top matrix from the right, so the transform added last acts first on a vertex. Push saves
 * the top and pop brings it back, which keeps a local change from leaking out.
 */
#include "foundation/GLKMath.h"

#include <cmath>

namespace Utils {

float GLKVector3LengthSquared(GLKVector3 v) {
    return v.x * v.x + v.y * v.y + v.z * v.z;
}

float GLKVector3Length(GLKVector3 v) {
    return std::sqrt(GLKVector3LengthSquared(v));
}

GLKVector3 GLKVector3Scale(GLKVector3 v, float scale) {
    return {v.x * scale, v.y * scale, v.z * scale};
}

// The vector must have some length: zero would divide by zero and give NaN.
GLKVector3 GLKVector3Normalize(GLKVector3 v) {
    return GLKVector3Scale(v, 1 / GLKVector3Length(v));
}

GLKMatrix4 GLKMatrix4MakeOrtho(float left, float right, float bottom, float top, float near, float far) {
    // From left 0 to right 100, x scales by 0.02 and shifts by -1, so 0 lands at -1 and 100 at 1.
    // Depth is negated: z = -near lands at -1.
    const float width = right - left, height = top - bottom, depth = far - near;
    return {{2 / width, 0, 0, 0,   //
             0, 2 / height, 0, 0,  //
             0, 0, -2 / depth, 0,  //
             -(right + left) / width, -(top + bottom) / height, -(far + near) / depth, 1}};
}

GLKMatrix4 GLKMatrix4Multiply(const GLKMatrix4& a, const GLKMatrix4& b) {
    GLKMatrix4 product;
    // Each element is a row of a times a column of b, summed onto a product that starts as zeros.
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 4; ++row)
            for (int i = 0; i < 4; ++i) product.m[4 * column + row] += a.m[4 * i + row] * b.m[4 * column + i];
    return product;
}

GLKMatrix4 GLKMatrix4MakeTranslation(float x, float y, float z) {
    return {{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, x, y, z, 1}};
}

GLKMatrix4 GLKMatrix4MakeScale(float x, float y, float z) {
    return {{x, 0, 0, 0, 0, y, 0, 0, 0, 0, z, 0, 0, 0, 0, 1}};
}

GLKMatrix4 GLKMatrix4MakeRotation(float radians, float axisX, float axisY, float axisZ) {
    const auto [x, y, z] = GLKVector3Normalize({axisX, axisY, axisZ});
    const float c = std::cos(radians), s = std::sin(radians), k = 1 - c;
    // A quarter turn about z has c = 0, s = 1 and k = 1, so the first column is (0, 1, 0) and x
    // turns into y.
    return {{c + k * x * x, k * x * y + s * z, k * x * z - s * y, 0,  //
             k * x * y - s * z, c + k * y * y, k * y * z + s * x, 0,  //
             k * x * z + s * y, k * y * z - s * x, c + k * z * z, 0,  //
             0, 0, 0, 1}};
}

GLKMatrixStack GLKMatrixStackCreate(const void*) {
    return {GLKMatrixIdentity};
}

void GLKMatrixStackLoadMatrix4(GLKMatrixStack& stack, const GLKMatrix4& matrix) {
    stack.back() = matrix;
}

void GLKMatrixStackMultiplyMatrix4(GLKMatrixStack& stack, const GLKMatrix4& matrix) {
    stack.back() = GLKMatrix4Multiply(stack.back(), matrix);
}

void GLKMatrixStackTranslate(GLKMatrixStack& stack, float x, float y, float z) {
    GLKMatrixStackMultiplyMatrix4(stack, GLKMatrix4MakeTranslation(x, y, z));
}

void GLKMatrixStackScale(GLKMatrixStack& stack, float x, float y, float z) {
    GLKMatrixStackMultiplyMatrix4(stack, GLKMatrix4MakeScale(x, y, z));
}

void GLKMatrixStackRotate(GLKMatrixStack& stack, float radians, float x, float y, float z) {
    GLKMatrixStackMultiplyMatrix4(stack, GLKMatrix4MakeRotation(radians, x, y, z));
}

void GLKMatrixStackPush(GLKMatrixStack& stack) {
    stack.push_back(GLKMatrix4(stack.back()));
}

void GLKMatrixStackPop(GLKMatrixStack& stack) {
    // Each pop needs an earlier push: reading the top of an empty vector is undefined.
    stack.pop_back();
}

GLKMatrix4 GLKMatrixStackGetMatrix4(const GLKMatrixStack& stack) {
    return stack.back();
}

}  // namespace Utils
