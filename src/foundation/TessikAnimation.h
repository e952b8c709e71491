#pragma once

#include "foundation/StepAnimationTimer.h"

class FireAnimationManager;
class OpenGLPolygonTexture;

// Fades out the picture of a shape that is gone.
class TessikAnimation : public StepAnimationTimer {
public:
    static TessikAnimation* create() { return make<TessikAnimation>(); }
    TessikAnimation();
    ~TessikAnimation() override;

    void draw();  // every frame until it is finished

    UnownedPtr<FireAnimationManager> manager = nullptr;
    ForwardRefPtr<OpenGLPolygonTexture> polygonTexture;
    ForwardRefPtr<Sprite> sprite;  // made by the first draw
};
