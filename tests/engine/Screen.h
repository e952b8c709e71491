/*
 * Gives a test a headless screen with an empty running scene and lets it advance frame by frame.
 */
#pragma once

#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "engine/Store.h"

// A stage for one test: a screen with a running scene, stepped by hand.
class Stage {
public:
    explicit Stage(engine::HeadlessScreen::Kind kind = engine::HeadlessScreen::Kind::None,
                   engine::Size size = {100, 100})
        : screen(size, kind) {
        // The first step brings the scene on stage before the test begins.
        engine::Scenes::run(scene = engine::Scene::create());
        step();
    }

    void step(int frames = 1) {
        for (int i = 0; i < frames; ++i) engine::Frame::step();
    }

    engine::ByteColor pixel(float x, float y) { return engine::Renderer::instance().pixel({x, y}); }

private:
    engine::HeadlessScreen screen;
    // Declared after the screen, so it is emptied while the screen still exists. It holds what a
    // test makes outside a pool of its own.
    engine::ObjectPool pool;

public:
    engine::ForwardRefPtr<engine::Scene> scene;
};

constexpr auto withPictures = engine::HeadlessScreen::Kind::Pictures;
