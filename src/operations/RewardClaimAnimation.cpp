/*
 * Plays a full-screen celebration in timed steps: show() dims the scene and takes the lock,
 * animateRewards() sets up two turning crowns of rays and a glow, animateNextReward() shows one
 * cell per entry of achievements, and hide() takes it all down. Each step starts the next from the
 * end of its own action or delay, and nextIndex records the progress. Creating the object already
 * puts it in the running scene, so the caller fills achievements and then calls show(). Two
 * rewards take about 0.15 + 0.3 + 2 × 2.5 + 0.15 = 5.6 seconds.
 */
#include "operations/RewardClaimAnimation.h"

#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/ParticleEffect.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/DeviceInfo.h"
#include "foundation/InteractionsManager.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"
#include "operations/OperationRewardView.h"
#include "services/SoundManager.h"
#include "ui/SpriteWithRatio.h"
#include "ui/ViewUtils.h"

namespace {

constexpr int zOrder = 10000;
constexpr std::uint8_t dimOpacity = 200, rayOpacity = 120, faintGlow = 50, fullGlow = 150;

// Seconds
constexpr float dimTime = 0.15f, rayTime = 0.3f, springTime = 1, springPeriod = 0.3f, holdTime = 1.5f;

constexpr float cellPart = 0.34f, glowPart = 0.6f;  // of the screen's width
constexpr float cellRatio = 1.45f;                  // height to width

constexpr int rays = 14;
constexpr float rayStep = 360.f / rays;              // degrees
constexpr float whiteSpeed = -4, blueSpeed = 10;     // degrees a second
constexpr float whiteRadius = 1, blueRadius = 1.4f;  // of a cell's width

}  // namespace

// Out of line because the header only forward-declares InteractionLock, and unique_ptr needs the
// whole type to delete it.
RewardClaimAnimation::RewardClaimAnimation() = default;
RewardClaimAnimation::~RewardClaimAnimation() = default;

bool RewardClaimAnimation::init() {
    if (!Widget::init()) return false;
    const Size screen = DeviceInfo::getInstance().visibleSize;
    setAnchor(0, 0);
    setContentSize(screen);
    addChild(dimLayer = ColorLayer::create({0, 0, 0}, screen));
    dimLayer->setOpacity(0);
    Scenes::running()->addChild(this, zOrder);
    return true;
}

void RewardClaimAnimation::show() {
    // The lock lives until hide() has faded the dimming out, so it covers the whole show, the
    // changes between rewards included.
    lock = std::make_unique<InteractionLock>();
    dimLayer->run(
        Actions::sequence({Actions::fadeTo(dimTime, dimOpacity), Actions::call([this] { animateRewards(); })}));
}

void RewardClaimAnimation::animateRewards() {
    nextIndex = 0;
    cellWidth = cellPart * width();
    center = {width() / 2, (height() + ViewUtils::completeBottomPadding()) / 2};
    whiteRays = addRays(whiteRadius * cellWidth, {}, 0);
    // Starting half a step round, 360 / 14 / 2 ≈ 12.9 degrees, puts each blue ray midway between
    // two white ones.
    blueRays = addRays(blueRadius * cellWidth, engine::tint(Utils::ColorManager::colorForHex("55bff8")), rayStep / 2);
    // The turn is scaled by the elapsed seconds, so the speed doesn't depend on the frame rate.
    // hide() unschedules it by the same key before it removes the sprites.
    schedule("dailyRay", [this](float seconds) {
        whiteRays->setRotation(whiteRays->rotation() + whiteSpeed * seconds);
        blueRays->setRotation(blueRays->rotation() + blueSpeed * seconds);
    });
    glow = Sprite::create("Misc/glow.png");
    glow->setBlending(Blending::Additive);
    glow->setContentSize({glowPart * width(), glowPart * width()});
    glow->setPosition(center);
    glow->setOpacity(faintGlow);
    addChild(glow);
    callLater(rayTime, [this] {
        glow->setOpacity(fullGlow);
        animateNextReward();
    });
}

// A crown of rays, drawn once.
Sprite* RewardClaimAnimation::addRays(float radius, Tint tint, float firstAngle) {
    OpenGL2TextureImage* image = OpenGL2TextureImage::create();
    // Each ray is one radius long and starts at the middle, so the square is two radii wide: a
    // radius of 136 gives 272.
    image->width = image->height = static_cast<int>(2 * radius);
    DrawNode* picture = image->getContextToDrawTexture()->getDrawable();
    for (int i = 0; i < rays; ++i) {
        Sprite* ray = Sprite::create("VIP/vip_ray.png");
        SpriteWithRatio::fitSpriteWidth(ray, radius);
        ray->setTint(tint);
        ray->setOpacity(rayOpacity);
        ray->setAnchor(0, 0.5f);
        ray->setPosition(radius, radius);
        ray->setRotation(firstAngle + static_cast<float>(i) * rayStep);
        picture->addChild(ray);
    }
    image->createTexture();
    Sprite* sprite = Sprite::create(image->texture());
    sprite->setPosition(center);
    addChild(sprite);
    return sprite;
}

void RewardClaimAnimation::animateNextReward() {
    // An empty list ends here too, right after the glow has brightened.
    if (nextIndex >= achievements.size()) return hide();
    SoundManager::sharedInstance().playIAP();
    if (ParticleEffect* burst = ParticleEffect::create("reward_exp.plist")) {
        burst->setPosition(center);
        addChild(burst);
    }
    auto* cell = OperationRewardView::create();
    cell->achievement = achievements[nextIndex];
    cell->textColor = {255, 255, 255};
    cell->setFrame({0, 0, cellWidth, cellRatio * cellWidth});
    // Puts the anchor one cell width above the bottom edge (1 / 1.45 ≈ 0.69 of the height), so the
    // cell grows out of that point, which lies on the middle of the rays.
    cell->setAnchor(0.5f, 1 / cellRatio);
    cell->setPosition(center);
    cell->setScale(0.01f);
    addChild(cell);
    cell->run(Actions::sequence({Actions::elasticOut(Actions::scaleTo(springTime, 1), springPeriod),
                                 Actions::delay(holdTime), Actions::call([this, cell] {
                                     cell->removeFromParent();
                                     ++nextIndex;
                                     animateNextReward();
                                 })}));
}

void RewardClaimAnimation::hide() {
    unschedule("dailyRay");
    for (Sprite* sprite : {whiteRays, blueRays, glow}) sprite->removeFromParent();
    dimLayer->run(Actions::sequence({Actions::fadeOut(dimTime), Actions::call([this] {
                                         // The lock goes first, as removeFromParent() may destroy
                                         // this object.
                                         lock.reset();
                                         removeFromParent();
                                     })}));
}
