/*
 * Fits the play field and the controls around it to the view. layoutElements settles the field's
 * scale and centre first, because the sizes for shooting and effects are derived from them, and
 * then places the row of buttons and the reset bar. drawOpenGL is the entry for a frame: it takes
 * in an early touch and hands over to drawGame.
 */
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/ParticleAnimation.h"
#include "foundation/Polygon.h"
#include "foundation/ScreenManager.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/SkipView.h"
#include "play/GameView.h"
#include "play/Numbers.h"
#include "play/ShootPowerIndicator.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"

namespace {

// In design points of the play field
constexpr float aimWidth = 3, debrisSize = 10, fireSize = 100, powerDotSize = 10;

// In layout points
constexpr float resetBarHeight = 90, resetBarGap = 20;

// Both the row's layout and the test whether it reaches the field use this, so that they agree.
constexpr float powerUpsPart = 0.8f;  // of their row's height

constexpr int particlesAhead = 20;

void makeAhead(ParticleManager& particles) {
    for (int i = 0; i < particlesAhead; ++i) particles.createAvailableAnimation();
}

void putAt(Node* node, Point anchor, Point position) {
    node->setAnchor(anchor);
    node->setPosition(position);
}

}  // namespace

// Static, so all views share the scale of the latest layout.
float GameView::finalScale = 1;

void GameView::layoutElements() {
    PlayNode::layoutElements();
    const float bar = pt(30, 40);  // the row of skip and power-ups
    layoutField(bottomPadding);
    // powerUpsReachField measures against the field as just laid out, so the first call can't be
    // left out. A bar of 40 lifts the field by 32.
    if (skipView->isVisible() || powerUpsReachField(bar)) layoutField(bottomPadding + 0.8f * bar);
    upperLimit = 2 * viewSize.height;
    lowerLimit = -viewSize.height;

    layoutShooting();
    layoutEffects();
    createPinTextures();

    layoutButtons(bar);
    layoutResetBar();
}

void GameView::layoutField(float bottom) {
    const float height = viewSize.height - bottom - topPadding;
    // The smaller ratio lets the whole field fit. In a space of 400 by 700, a field of 200 by 400
    // would get min(2, 1.75) = 1.75.
    finalScale = std::min(viewSize.width / Numbers::field.width, height / Numbers::field.height);
    playFieldCenter = {viewSize.width / 2, bottom + height / 2};
}

// On wide screens they would cover people's legs.
bool GameView::powerUpsReachField(float bar) const {
    // The upper edge of the buttons as layoutButtons places them. With padding 10, inset 5 and bar
    // 40 it is 10 + 5 + 36 = 51, the same as a middle at 35 plus half of 32.
    const float top = bottomPadding + skipView->inset + (1 + powerUpsPart) / 2 * bar;
    return powerUpAllView->isVisible() && top > playFieldCenter.y - finalScaledValue(Numbers::field.height / 2);
}

void GameView::layoutShooting() {
    aimLineLength = viewSize.height;
    aimLine->setAsBoxOfSize({aimLineLength, finalScaledValue(aimWidth)});
    maxPowerLength = plainPt(Numbers::longestPull);
    minPowerDistance = plainPt(Numbers::weakestPull);
    // Comes after maxPowerLength, which it is given here.
    shootPowerIndicator = std::make_unique<ShootPowerIndicator>();
    shootPowerIndicator->initWithOpengGLView(aimDrawNode, finalScaledValue(powerDotSize), maxPowerLength);

    // Has to be set before layoutEffects, which sizes the blood by it.
    bulletRadius = finalScaledValue(Numbers::bulletRadius);
    bulletTrailWidth = bulletRadius;
    bulletTrailSprite = Sprite::create("Misc/bullet_trail.png");
    impactMark->setAsPolygonOfRadius(bulletRadius, 10, 0);
}

void GameView::layoutEffects() {
    debrisParticleSize = finalScaledValue(debrisSize);
    debrisParticles->createParticleBufferWithSize(debrisParticleSize, effectsNode);
    makeAhead(*debrisParticles);
    bloodParticles->createRoundParticleBufferWithSize(2 * bulletRadius, effectsNode);
    makeAhead(*bloodParticles);
    explosionRadius = finalScaledValue(Numbers::grenadeBlast);
    fireManager->createFireBufferAndTextureWithRadius(finalScaledValue(fireSize));
}

void GameView::layoutButtons(float bar) {
    const float skipHeight = bar + 2 * skipView->inset;
    // A frame's y is its upper edge, counted from below.
    skipView->setFrame({0, bottomPadding + skipHeight, viewSize.width, skipHeight});

    const float y = bottomPadding + skipHeight / 2;
    const float gap = 0.2f * bar, size = powerUpsPart * bar;
    const Point besideSkip{(skipView->isVisible() ? skipView->buttonMinX() : viewSize.width) - gap, y};
    // This frame only gives the size; putAt sets the place.
    tutorialButton->setFrame({0, 0, size, size});
    putAt(tutorialButton, {1, 0.5f}, besideSkip);
    powerUpAllView->spacing = gap;
    powerUpAllView->setFrame({0, 0, viewSize.width, size});
    putAt(powerUpAllView, {0, 0.5f}, {0, y});
}

void GameView::layoutResetBar() {
    const float height = plainPt(resetBarHeight), barHeight = height + bottomPadding;
    resetBar->setContentSize({viewSize.width, barHeight});
    resetBarGround->setContentSize(resetBar->contentSize());
    resetBarGround->setPosition(viewSize.width / 2, barHeight / 2);
    resetBarShownPosition = {};
    resetBarHiddenPosition = {0, -barHeight};

    const float side = 0.75f * height;
    // Centres the button in the part above the bottom padding. With height 80 and padding 20 the
    // side is 60 and the upper edge 100 - 10 = 90, which leaves 10 free above and below.
    const Point corner{(viewSize.width - side) / 2, barHeight - (height - side) / 2};
    resetBarButton->cornerRadius = side / 2;
    resetBarButton->setFrame({corner, {side, side}});
    resetBarLabel->setPosition(corner.x - plainPt(resetBarGap), corner.y - side / 2);
}

void GameView::drawOpenGL() {
    // While stopped, as when the skip store is open, frames neither count nor draw.
    if (stopped || !world) return;
    ++frameCounter;
    aimWithEarlyTouch();
    drawGame();
}
