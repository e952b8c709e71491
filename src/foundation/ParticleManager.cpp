/*
 * Runs particles that share one texture and one batch, and reuses them. createBuffer comes first,
 * since new animations put their sprites into the batch. An animation then goes round:
 * getAnimationOfColor takes it from the pool, addAnimation throws it, draw steps it, and once
 * finished it returns to the pool, hidden.
 */
#include "foundation/ParticleManager.h"

#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/ParticleAnimation.h"
#include "foundation/UCGContext.h"

#include <algorithm>

namespace {

constexpr int batchCapacity = 150;

}  // namespace

ParticleManager::ParticleManager(ParticleManagerDelegate* delegate) : delegate(delegate) {}

ParticleManager::~ParticleManager() {
    clearParticleBuffer();
}

void ParticleManager::createParticleBufferWithSize(float size, Node* parent) {
    createBuffer(size, parent, false);
}

void ParticleManager::createRoundParticleBufferWithSize(float size, Node* parent) {
    createBuffer(size, parent, true);
}

void ParticleManager::createBuffer(float size, Node* parent, bool round) {
    // Drops the animations of an earlier buffer, whose sprites belong to the old batch.
    clearParticleBuffer();
    particleSize = size;
    auto* image = OpenGL2TextureImage::create();
    image->width = image->height = static_cast<int>(size);
    const auto context = image->getContextToDrawTexture();
    const Rect whole({}, context->contentSize());
    // White, so that a sprite shows its tint unchanged.
    Utils::UCGContextSetFillColorWithColor(context, {1, 1, 1, 1});
    round ? Utils::UCGContextFillEllipseInRect(context, whole) : Utils::UCGContextFillRect(context, whole);
    image->createTexture();
    batch = SpriteBatch::create(image->texture(), batchCapacity);
    batch->setContentSize(parent->contentSize());
    parent->addChild(batch);
}

void ParticleManager::clearParticleBuffer() {
    running.clear();
    pool.clear();
    if (batch) batch->removeFromParent();
    batch.reset();
}

ForwardRefPtr<ParticleAnimation> ParticleManager::createAnimation() {
    ForwardRefPtr<ParticleAnimation> animation = delegate->createAnimation(this);
    if (animation) animation->init(batch);
    return animation;
}

ForwardRefPtr<ParticleAnimation> ParticleManager::createAvailableAnimation() {
    // Filling the pool beforehand spares getAnimationOfColor from making animations later.
    const auto animation = createAnimation();
    if (animation) pool.push_back(animation);
    return animation;
}

ForwardRefPtr<ParticleAnimation> ParticleManager::getAnimationOfColor(const Utils::ColorManagerColor& color) {
    ForwardRefPtr<ParticleAnimation> animation;
    if (pool.empty()) {
        animation = createAnimation();
    } else {
        // From here on it is in neither list, until the caller passes it to addAnimation.
        animation = pool.front();
        pool.erase(pool.begin());
    }
    // The delegate may have returned none.
    if (!animation) return nullptr;
    animation->sprite->setVisible(true);
    animation->sprite->setTint(tint(Utils::ColorManager::colorForColorStruct(color)));
    animation->sprite->setOpacity(255);
    return animation;
}

void ParticleManager::addAnimation(ParticleAnimation* animation) {
    animation->reset();
    running.push_back(animation);
}

void ParticleManager::draw() {
    for (ParticleAnimation* animation : running) animation->step();
    // Moves the finished ones to the back and keeps the order of the others: A, B, C with B
    // finished becomes A, C, B. The erase comes last, as finished is a view into running.
    const auto finished = std::ranges::stable_partition(running, [](const auto& a) { return !a->finished; });
    for (const auto& animation : finished) moveToPool(animation);
    running.erase(finished.begin(), finished.end());
}

void ParticleManager::clearAnimations() {
    // Ends the throws early but keeps batch and sprites for reuse, unlike clearParticleBuffer.
    for (const auto& animation : running) moveToPool(animation);
    running.clear();
}

void ParticleManager::moveToPool(const ForwardRefPtr<ParticleAnimation>& animation) {
    animation->sprite->setVisible(false);
    pool.push_back(animation);
}
