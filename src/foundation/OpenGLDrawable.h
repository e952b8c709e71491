#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

namespace Utils {
class UCGContext;
}

// What draws itself on the play field, below a parent node.
class OpenGLDrawable {
public:
    OpenGLDrawable();
    OpenGLDrawable(const OpenGLDrawable&) = delete;
    virtual void draw() = 0;  // every frame

    UnownedPtr<Node> parent = nullptr;
    ForwardRefPtr<Utils::UCGContext> context;  // made by the first draw; leaves the parent at the end
    bool drawnByOwner = false;                 // so the play view leaves it out

protected:
    ~OpenGLDrawable();
};
