/*
 * Takes the context off its parent when the drawable ends.
 */
#include "foundation/OpenGLDrawable.h"

#include "foundation/UCGContext.h"

OpenGLDrawable::OpenGLDrawable() = default;

OpenGLDrawable::~OpenGLDrawable() {
    if (context) context->removeFromParent();
}
