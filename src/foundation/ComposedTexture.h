#pragma once

#include "engine/Color.h"
#include "engine/RenderTexture.h"
#include "foundation/Engine.h"

namespace Utils {
class UCGContext;
}

// A picture that is drawn over a background colour.
class ComposedTexture : public Object {
public:
    virtual bool init() { return true; }

    Utils::UCGContext* createContext(float width, float height, Color background);
    void finalise();  // renders what was drawn
    Texture* getTexture2D();
    Texture* getRepeatingTexture2D();

    ForwardRefPtr<RenderTexture> renderTexture;
    UnownedPtr<Utils::UCGContext> context = nullptr;
};
