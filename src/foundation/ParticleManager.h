#pragma once

#include "engine/Object.h"
#include "foundation/ColorManager.h"

namespace engine {
class SpriteBatch;
}
class ParticleAnimation;
class ParticleManager;

class ParticleManagerDelegate {
public:
    virtual ParticleAnimation* createAnimation(ParticleManager* manager) = 0;  // null: none for this manager
};

// Throws small sprites of one texture and uses them again. To emit one: getAnimationOfColor, set
// its start, factors and angle, addAnimation.
class ParticleManager {
public:
    explicit ParticleManager(ParticleManagerDelegate* delegate);
    ParticleManager(const ParticleManager&) = delete;
    ~ParticleManager();

    // Squares or discs. Ends all particles made before.
    void createParticleBufferWithSize(float size, Node* parent);
    void createRoundParticleBufferWithSize(float size, Node* parent);
    void clearParticleBuffer();

    ForwardRefPtr<ParticleAnimation> createAvailableAnimation();  // goes into the pool
    ForwardRefPtr<ParticleAnimation> getAnimationOfColor(const Utils::ColorManagerColor& color);
    void addAnimation(ParticleAnimation* animation);
    void draw();  // every frame
    void clearAnimations();

    UnownedPtr<ParticleManagerDelegate> delegate;
    RefList<ParticleAnimation> running, pool;
    ForwardRefPtr<SpriteBatch> batch;
    float particleSize = 0;

private:
    void createBuffer(float size, Node* parent, bool round);
    ForwardRefPtr<ParticleAnimation> createAnimation();
    void moveToPool(const ForwardRefPtr<ParticleAnimation>& animation);
};
