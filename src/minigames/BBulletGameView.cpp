/*
 * Plays a game in turns in which a shooter fires a row of bullets up into a wall of blocks.
 * drawGame drives it all, frame by frame: a finished aim sets touchState to firing, the bullets
 * leave one after another, and when none is left endTurn asks for a new line. While slideLock is
 * held that line slides in, and shots wait. The shooter moves meanwhile to his next place, and at
 * the end of the slide the game checks whether the wall has come too low.
 */
#include "minigames/BBulletGameView.h"

#include "engine/ClippingNode.h"
#include "engine/DrawNode.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Touch.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/InteractionsManager.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "play/Bullet.h"
#include "play/Contacts.h"
#include "play/Killer.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr int rows = 10;                          // between ceiling and floor
constexpr int rowsOnScreen = 13;                  // at least
constexpr float fieldShare = 0.7f;                // of the screen's width, at most
constexpr float barGap = 0.2f;                    // in the bar above, of its height
constexpr int shotFrames = 10, slideFrames = 13;  // from bullet to bullet, and of a new line

}  // namespace

BBulletGameView::BBulletGameView() = default;
BBulletGameView::~BBulletGameView() = default;

// Debris flies above the wall, and the frame covers all that leaves the field.
bool BBulletGameView::init() {
    if (!GameView::init()) return false;
    const struct {
        ForwardRefPtr<Node>& layer;
        int z;
    } layers[] = {{blocksNode, 0}, {frameNode, 2}};
    // The struct holds references, so this assigns the members themselves although the entry is
    // const.
    for (const auto& [layer, z] : layers) {
        layer = Node::create();
        layer->setContentSize(viewSize);
        addChild(layer, z);
    }
    effectsNode->setZ(1);
    hideSkip = true;
    updateButtonVisibility();
    return true;
}

void BBulletGameView::layoutElements() {
    GameView::layoutElements();
    const float height = viewSize.height - bottomPadding - topPadding;
    // The tighter side decides. With 7 columns, a width of 350 allows 0.7 * 350 / 7 = 35, and a
    // height of 520 allows 520 / 13 = 40, so a block is 35.
    blockSize = std::min(fieldShare * viewSize.width / columns, height / rowsOnScreen);
    barHeight = 1.2f * lifeCountSize.height;
    // The field is exactly ten blocks high, and it sits lower by half of what stands above it, the
    // bar and the entering line. With a height of 520, blocks of 40, a bar of 20 and no paddings,
    // the floor is at 30, the ceiling at 430 and the bar's top at 490, so 30 remain at both ends.
    const float above = (barHeight + blockSize) / 2, spare = (height - rows * blockSize) / 2;
    topOffset = above + topPadding + spare;
    floorY = spare + bottomPadding - above;
    leftMargin = rightMargin = (viewSize.width - columns * blockSize) / 2;

    const float barY = viewSize.height - topOffset + blockSize + barHeight / 2;
    bulletCountPosition = {leftMargin + 0.75f * columns * blockSize, barY};
    createScore(true);
    createOutlines();

    DrawNode* field = DrawNode::create();  // where the aim shows
    field->drawRect({leftMargin, floorY}, {viewSize.width - rightMargin, viewSize.height - topOffset}, {1, 1, 1, 1});
    ClippingNode* window = ClippingNode::create(field);
    addChild(window, 1);
    // A node has one parent, so the aim has to leave its old one before it can go into the window.
    aimDrawNode->removeFromParent();
    window->addChild(aimDrawNode);
}

// The world goes first: its bullets report where they leave.
void BBulletGameView::newGame() {
    const ObjectPool pool;
    GameView::newGame();
    resetValues();
    // A game can be restarted in the middle of a slide. Without this the old lock and offset would
    // go on into the new one.
    endSlide();
    bulletCount = score = 1;
    firstBulletLanded = false;
    updateScore();
    createPhysicsWorld();
    layoutBar(true);
    updateBulletLeftCount();
}

void BBulletGameView::destroyWorld() {
    // createInitialElements makes two killers, while killer points to one at a time, so both are
    // released here.
    leftKiller.reset();
    rightKiller.reset();
    GameView::destroyWorld();
    blocks.clear();
}

void BBulletGameView::createInitialElements() {
    if (backgroundSprite) backgroundSprite->setPosition(viewSize.width / 2, std::floor(viewSize.height / 2 + floorY));
    createWalls();
    addNewLine(false);
    for (const bool facing : {false, true}) {
        createCurrentKiller(2 * blockSize, {}, facing, false, killerNode);
        (facing ? rightKiller : leftKiller) = killer;
    }
    moveKillerAtX(viewSize.width / 2);
}

// Below it is open: there the bullets leave.
void BBulletGameView::createWalls() {
    const float right = viewSize.width - rightMargin, top = viewSize.height - topOffset;
    Box2DPolygon* walls = Box2DPolygon::create();
    // The chain runs from the lower left corner up, across and down to the lower right. Closed, it
    // would also have a floor, and no bullet could leave.
    walls->closed = false;
    for (const Point corner : {Point{leftMargin, floorY}, {leftMargin, top}, {right, top}, {right, floorY}})
        walls->addVertex(corner);
    walls->bodyDescriptor = Box2DBodyDescriptor::staticBody();
    // A copy, so that dynamicFixture itself doesn't become a chain.
    walls->fixtureDescriptor = dynamicFixture->copy();
    walls->fixtureDescriptor->isChain = true;
    walls->fixtureDescriptor->contactFilter->groupIndex = CollisionGroupFixed;
    world->addShape(walls);
}

// His arm hangs down until the next aim.
void BBulletGameView::moveKillerAtX(float x) {
    constexpr float pi = std::numbers::pi_v<float>;
    // The half of the screen decides which figure is used, and the exact middle counts as right.
    // It must be chosen before placeKiller, which moves the current one.
    killer = x >= viewSize.width / 2 ? rightKiller : leftKiller;
    killer->armPolygon->rotation = killer->facing ? -pi : pi;
    placeKiller(x);
}

void BBulletGameView::placeKiller(float x) {
    killer->bodyTexture->polygon->position = {x, floorY + blockSize};
    // The centre of the arm is stored apart from the body, so it has to follow each move.
    killer->setShootingArmCenter(killer->bodyTexture->polygon->position + killer->shoulderOffset);
}

// Also while a line slides in.
bool BBulletGameView::canAim() const {
    return touchState == idle && killer && !outcomeReported && !resetting;
}

void BBulletGameView::onTouchEnded(Touch* touch, Event*) {
    // A touch that endAim turns down starts no turn.
    if (!endAim(touch)) return;
    aimTarget = touch->position;
    bulletsToShoot = bulletCount;
    // At zero the first bullet leaves on the next frame that may shoot.
    shotCountdown = 0;
    touchState = firing;
}

void BBulletGameView::drawGame() {
    if (slideLock) slideNewLine();
    stepWorld();
    bulletsTTL();
    for (Bullet* bullet : bullets)
        if (bullet->position.y < floorY) addElementToDestroy(bullet);
    drawField();
    cleanPolygonsToRemove();
    shootIfBulletLeft();
}

void BBulletGameView::drawField() {
    aimDrawNode->clear();
    fixedElementsTexture->draw();
    // The slide shifts only the drawing. The lines themselves move once, in moveLines at its end.
    for (Block* block : blocks) block->drawWithOffset(slideOffset);
    drawDrawables();
    for (Killer* each : {leftKiller.get(), rightKiller.get()}) {
        each->draw();
        each->setVisible(each == killer);
    }
    debrisParticles->draw();
    drawAim();
}

// The panel that tells the end covers the bar: the score moves up between the buttons.
void BBulletGameView::layoutBar(bool isPlaying) {
    const float gap = barGap * barHeight, x = leftMargin + gap, y = isPlaying ? bulletCountPosition.y : lifeRowY;
    scoreTitleLabel->setPosition(x, y);
    scoreLabel->setPosition(x + scoreTitleLabel->width() + gap, y);
    lifeCountLabel->setVisible(isPlaying);
    lifeCountIcon->setVisible(isPlaying);
}

void BBulletGameView::updateBulletLeftCount() {
    // While firing it counts down what is left, otherwise it shows the next turn's bullets. So
    // touchState has to be changed before the call.
    layoutLifeCount(touchState == firing ? bulletsToShoot : bulletCount, bulletCountPosition);
}

// Who has aimed while a line slid in waits for its end.
void BBulletGameView::shootIfBulletLeft() {
    if (touchState != firing || slideLock) return;
    // The count falls by one in each frame: three bullets leave in the frames 1, 11 and 21.
    if (bulletsToShoot > 0 && --shotCountdown <= 0) {
        // The line is worked out anew for each shot, because the shooter may have moved since the
        // aim was made during a slide.
        updateShootLine(aimTarget);
        shootAtCenter(aimTarget);
        shotCountdown = shotFrames;
        --bulletsToShoot;
        updateBulletLeftCount();
    }
    // Having fired everything isn't enough: the turn lasts until the last bullet has left the
    // field.
    if (bulletsToShoot == 0 && bullets.empty()) endTurn();
}

// The shooter goes to where the first bullet came down.
void BBulletGameView::endTurn() {
    const float width = killer->bodyScale;
    // If no landing was noted, the shooter stays where he is.
    nextKillerX = killer->bodyTexture->polygon->position.x;
    if (firstBulletLanded)
        nextKillerX = std::clamp(landingPoint.x, leftMargin + width, viewSize.width - rightMargin - width);
    ++score;
    updateScore();
    firstBulletLanded = false;
    touchState = idle;
    updateBulletLeftCount();
    addNewLine(true);
}

void BBulletGameView::slideNewLine() {
    const int framesLeft = slideFrames - ++slideFrame;
    if (framesLeft > 0) {
        // The twelfth of the 13 frames reaches the full block, since it divides by 12. The last
        // frame then swaps the offset for the real move, and the picture doesn't jump.
        slideOffset = -blockSize * static_cast<float>(slideFrame) / (slideFrames - 1);
        const float x = killer->bodyTexture->polygon->position.x;
        // Each step takes its share of the way that remains, which makes them equal: over 120 it
        // is 120 / 12, then 110 / 11, and so on, 10 a frame.
        placeKiller(x + (nextKillerX - x) / static_cast<float>(framesLeft));
    } else {
        endSlide();
        moveLines();
        // Only now may the figure change sides. During the slide the same one walks, even across
        // the middle.
        moveKillerAtX(nextKillerX);
        checkIfGameIsOver();
    }
    if (outcomeReported) {
        // An aim or shots that waited for the slide are dropped when the game has ended.
        touchState = idle;
        layoutBar(false);
    } else if (touchState == aiming) {
        // The finger may rest while the shooter moves, so the line has to be drawn again from his
        // new place.
        updateShootLine(aimingTouch->position);
    }
}

void BBulletGameView::endSlide() {
    slideLock.reset();
    slideFrame = 0;
    slideOffset = 0;
}

bool BBulletGameView::gameIsOver() {
    // One block on the line before lastLine is enough to end the game. Sensors may come down that
    // far without ending it.
    return std::ranges::any_of(
        blocks, [](const Block* block) { return block->line == lastLine - 1 && !dynamic_cast<const Sensor*>(block); });
}
