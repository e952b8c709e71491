#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

#include <memory>
#include <vector>

namespace engine {
class ColorLayer;
}
class AchievementDescriptor;
class InteractionLock;

// Shows what the player has just won, one after the other, over the running scene. Then it goes.
class RewardClaimAnimation : public Widget {
public:
    static RewardClaimAnimation* create() { return make<RewardClaimAnimation>(); }
    RewardClaimAnimation();
    ~RewardClaimAnimation() override;
    bool init() override;
    void show();

    std::vector<const AchievementDescriptor*> achievements;

private:
    void animateRewards();
    void animateNextReward();
    void hide();
    Sprite* addRays(float radius, Tint tint, float firstAngle);

    std::size_t nextIndex = 0;
    float cellWidth = 0;
    Point center;
    UnownedPtr<ColorLayer> dimLayer = nullptr;
    UnownedPtr<Sprite> whiteRays = nullptr, blueRays = nullptr, glow = nullptr;
    std::unique_ptr<InteractionLock> lock;
};
