/*
 * Declares the start layer, which is also the delegate for the ad manager's initialization and so
 * can move on to the main scene by itself.
 */
#pragma once

#include "ads/VorlanManagerMaxInitializationDelegate.h"
#include "engine/Node.h"
#include "foundation/Engine.h"

namespace engine {
class Scene;
}

// The first picture, while everything starts. The hub takes its place.
class SplashScene : public Layer, public VorlanManagerMaxInitializationDelegate {
public:
    static Scene* createScene();
    static SplashScene* create() { return make<SplashScene>(); }
    bool init() override;
    void vorlanManagerMaxDidInitialize(bool success) override;
    void vorlanManagerMaxDidFinishGDPR() override { createMainScrene(); }

private:
    void initManagers();
    // Static, so the timer's callback needs no pointer to the layer.
    static void createMainScrene();
};
