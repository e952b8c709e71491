/*
 * Throws a sprite and moves it step by step until it has shrunk to nothing. init comes first, as
 * it makes the sprite; reset starts a throw from the emitter's values and the subclass's
 * initialisers, and step advances it and sets finished. percent falls from 1 and scales the
 * sprite: with a percentStep of -0.02 a throw lasts about 50 steps.
 */
#include "foundation/ParticleAnimation.h"

#include "engine/Sprite.h"
#include "foundation/RandomPercent.h"

#include <algorithm>
#include <cmath>

using Utils::randomPercent;

ParticleAnimation::ParticleAnimation() = default;
ParticleAnimation::~ParticleAnimation() = default;

void ParticleAnimation::init(SpriteBatch* batch) {
    sprite = Sprite::create(batch->texture());
    sprite->setVisible(false);
    batch->addChild(sprite);
}

void ParticleAnimation::reset() {
    finished = false;
    percent = 1;
    sprite->setPosition(startPosition);
    initializeJump();
    initializePercent();
    // Runs after initializeJump, whose horizontalSpeed can decide the turn's direction.
    initializeRotation();
    scaleFactor = sizeFactor * initializeScale();
    // The initialisers must set these anew, else the factor would build up from throw to throw.
    for (float* speed : {&horizontalSpeed, &verticalSpeed, &gravity, &minimumVerticalSpeed}) *speed *= speedFactor;
}

void ParticleAnimation::step() {
    percent += percentStep;
    sprite->setScale(percent * scaleFactor);
    sprite->setPosition(sprite->position() + Point{horizontalSpeed, verticalSpeed});
    // Caps the fall: from 2.4 with gravity 0.8 the speed reaches -4 after 8 steps and stays there.
    verticalSpeed = std::max(minimumVerticalSpeed, verticalSpeed - gravity);
    sprite->setRotation(sprite->rotation() - rotationStep);
    finished = percent <= 0;
}

void GameViewParticleAnimation::initializeJump() {
    horizontalSpeed = 0.1f + 3 * randomPercent();
    verticalSpeed = 2.4f + 7 * randomPercent();
    if (engine::Random::next() % 2) horizontalSpeed = -horizontalSpeed;
    gravity = 0.8f;
    minimumVerticalSpeed = -4;
}

void GameViewParticleAnimation::initializePercent() {
    percentStep = -0.02f;
}

void GameViewParticleAnimation::initializeRotation() {
    rotationStep = horizontalSpeed > 0 ? -9 : 9;  // rolls the way it flies
}

float GameViewParticleAnimation::initializeScale() {
    return 1 + 0.2f * randomPercent();
}

// This class has no initializeRotation, so rotationStep stays 0 and the sprite doesn't turn.
void GameViewBloodParticleAnimation::initializeJump() {
    const float speed = 2 + 3 * randomPercent();
    horizontalSpeed = std::cos(emissionAngle) * speed;
    verticalSpeed = std::sin(emissionAngle) * speed;
    gravity = 0.3f;
    minimumVerticalSpeed = -5;
}

void GameViewBloodParticleAnimation::initializePercent() {
    percentStep = -0.02f;
}

float GameViewBloodParticleAnimation::initializeScale() {
    return 1 + 0.5f * randomPercent();
}
