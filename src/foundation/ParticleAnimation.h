#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

namespace engine {
class SpriteBatch;
}

// A small sprite that is thrown, falls, turns and shrinks away. Speeds are in points per step; a
// subclass sets them in the initialisers, which run at each new throw.
class ParticleAnimation : public Object {
public:
    ParticleAnimation();
    ~ParticleAnimation() override;
    virtual bool init() { return true; }
    void init(SpriteBatch* batch);  // makes the sprite, hidden

    void reset();
    void step();

    // Set by the emitter.
    Point startPosition;
    float speedFactor = 0, sizeFactor = 0;

    ForwardRefPtr<Sprite> sprite;
    bool finished = false;

protected:
    virtual void initializeJump() {}
    virtual void initializePercent() {}
    virtual void initializeRotation() {}
    virtual float initializeScale() { return 0; }

    float horizontalSpeed = 0, verticalSpeed = 0;
    float gravity = 0, minimumVerticalSpeed = 0;
    float rotationStep = 0;  // degrees, counter-clockwise
    float percent = 0, percentStep = 0;

private:
    float scaleFactor = 0;
};

// A piece of something that broke.
class GameViewParticleAnimation : public ParticleAnimation {
public:
    static GameViewParticleAnimation* create() { return make<GameViewParticleAnimation>(); }

protected:
    void initializeJump() override;
    void initializePercent() override;
    void initializeRotation() override;
    float initializeScale() override;
};

class GameViewBloodParticleAnimation : public ParticleAnimation {
public:
    static GameViewBloodParticleAnimation* create() { return make<GameViewBloodParticleAnimation>(); }

    float emissionAngle = 0;  // set by the emitter; radians

protected:
    void initializeJump() override;
    void initializePercent() override;
    float initializeScale() override;
};
