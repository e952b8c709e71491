/*
 * Runs a game in which a bullet flies right through an endless row of pipe pairs, and touches
 * throw it upward. The bullet moves in world coordinates while the world layer shifts the other
 * way, which keeps it in the middle of the screen. gameLogic() moves it, then collects coins,
 * drops what has left the screen, counts passed pairs, adds new ones and looks for hits.
 * drawGame() runs the shake after a crash, and its end brings the game over. All sizes come from
 * layoutElements(), which must run before a game is prepared.
 */
#include "minigames/FlappyGameView.h"

#include "engine/Label.h"
#include "engine/Random.h"
#include "engine/Sprite.h"
#include "foundation/Geometry.h"
#include "foundation/OpenGL2TextureImage.h"
#include "minigames/FlappyShakeAnimation.h"
#include "services/LocalizationManager.h"
#include "services/SoundManager.h"
#include "world/Economy.h"

#include <algorithm>
#include <cmath>

namespace {

// Speeds in units a frame, upward
constexpr float horizontalSpeed = 1.8f, flapSpeed = 6.2f, terminalSpeed = -9;
// A flap of 6.2 loses 0.5 in each frame, before the bullet moves, so it rises for 12 frames and
// about 35 units. That is half of a gap, which is 0.35 * 200 = 70 units high.
constexpr float gravity = -0.5f;

// The bullet points up while it rises, and further down the faster it falls; in radians.
constexpr float tiltUpAngle = 0.4712389f, tiltDownAngle = -1.2566371f, tiltFullSpeed = -8;

// The band to play in is a little higher than wide, and all sizes are parts of its width.
constexpr float bandHeight = 1.26f, bandShare = 0.8f;  // the latter of the free height, at most
// Since speeds are in these units, the game plays the same on any screen. One pair follows another
// after (0.184 + 0.38) * 200 = 112.8 units, or about 63 frames.
constexpr float unitsAcross = 200;
constexpr float gap = 0.35f, gapMargin = 0.178f;
constexpr Size bullet{0.12f, 0.084f};
constexpr float pipeWidth = 0.184f, spacing = 0.38f;

constexpr int gapPlaces = 16, pipesAhead = 8;
constexpr int wingFrames = 5;                             // from one picture to the other
constexpr float shakeTime = 0.25f, frameTime = 1 / 60.f;  // in seconds
constexpr float shakeWidth = 0.2f;                        // of the bullet's length

}  // namespace

FlappyGameView::FlappyGameView() = default;
FlappyGameView::~FlappyGameView() = default;

bool FlappyGameView::init() {
    if (!NoPhysicsGameView::init()) return false;
    createTutorial(capitals("games.tutorial.flap"), 0.8f * viewSize.width);
    return true;
}

void FlappyGameView::layoutElements() {
    NoPhysicsGameView::layoutElements();
    const float available = viewSize.height - topPadding - bottomPadding;
    // With a width of 400 and 700 of free height, the height would allow a band of 444, so the
    // width limits it to 400. The band is then 504 high, with 98 left free above and below.
    const float band = std::min(viewSize.width, available * bandShare / bandHeight);
    playHeight = bandHeight * band;
    floorY = bottomPadding + (available - playHeight) / 2;
    unitLength = band / unitsAcross;
    gapHeight = gap * band;
    lowestGap = floorY + gapMargin * band;
    // Both limits are for the lower edge of a gap, so the gap's own height is taken off here. The
    // same margin then remains above the highest gap as below the lowest.
    highestGap = floorY + playHeight - gapMargin * band - gapHeight;
    bulletSize = bullet * band;
    // Hits are tested with a circle somewhat smaller than the picture, so a light graze costs
    // nothing.
    hitRadius = 0.8f * bulletSize.height / 2;
    pipeSize = {pipeWidth * band, 0.8f * viewSize.height};
    pipeSpacing = spacing * band;
    coinRadius = pipeSize.width / 4;
}

void FlappyGameView::prepareNewGame() {
    shakeAnimation.reset();
    setBulletAngle(0);
    showFirstPicture = true;
    // This has to come before waitForTouch(), which does nothing while the bullet is crashed.
    crashed = false;
    pictureCounter = 0;
    waitForTouch();
    updateScore();
    coinList.clear();
    pipeList.clear();
    verticalSpeed = 0;
    bulletX = viewSize.width / 2;
    bulletY = floorY + playHeight / 2;
    // addPairs() moves on by a pipe and a spacing before it places a pair, so the spacing is taken
    // off here. The first pair starts more than half a screen beyond the right edge.
    lastPipeX = 1.5f * viewSize.width - pipeSpacing;
}

bool FlappyGameView::onTouchBegan(Touch*, Event*) {
    soundManager->playThrow();
    tutorialLabel->setVisible(false);
    // The exchange reads the waiting flag and clears it at once, so only the first touch after a
    // wait is limited by the next pipe.
    verticalSpeed = std::exchange(waitingForTouch, false) ? flapBelowPipe() : flapSpeed;
    return true;
}

void FlappyGameView::waitForTouch() {
    if (crashed) return;
    waitingForTouch = true;
    tutorialLabel->setVisible(true);
}

// Only a touch lets a waiting bullet go on. Where a whole flap would end at the next pipe, it is as high as fits,
// down to the fall that was under way.
float FlappyGameView::flapBelowPipe() const {
    // The pipes are sorted from the left, so this is the nearest upper one that the bullet has not
    // fully passed.
    const auto pipe = std::ranges::find_if(
        pipeList, [this](const FlappyPipe& pipe) { return !pipe.isBottom && pipe.right > bulletX - hitRadius; });
    if (pipe == pipeList.end()) return flapSpeed;
    // At least one frame, so that the division by the time below cannot be by zero.
    const auto framesTo = [this](float x) { return std::max(1.f, (x - bulletX) / unitLength / horizontalSpeed); };
    // The room is what is left between the hit circle and the pipe's lower end, in units. A start
    // speed v leads after n frames to a height of about v * n - 0.25 * n * n.
    const float room = (pipe->edgeY - hitRadius - bulletY) / unitLength, fall = -gravity / 2;
    // The highest speed that fits is room / n + 0.25 * n, and it is lowest at n = sqrt(room /
    // 0.25). With a room of 16 that is 8 frames and a speed of 4. The clamp keeps n to the frames
    // in which the bullet is under the pipe.
    const float nearest = std::clamp(std::sqrt(std::max(0.f, room) / fall), framesTo(pipe->x - hitRadius),
                                     framesTo(pipe->right + hitRadius));  // when it comes closest to the pipe
    // Without room the result may be negative, but it is not below a fall already under way, and
    // never above a normal flap.
    return std::clamp(room / nearest + fall * nearest, std::min(0.f, verticalSpeed), flapSpeed);
}

void FlappyGameView::gameLogic() {
    // Only the flight stops while the bullet waits or has crashed; the steps below still run, so
    // the pipes are there before the first touch.
    if (!waitingForTouch && !crashed && !outcomeReported && !resetting) fly();
    // The tilt grows with the fall: a speed of -4 gives half of the full angle, and -8 or faster
    // all of it.
    const float fall = std::min(1.f, verticalSpeed / tiltFullSpeed);
    setBulletAngle(verticalSpeed > 0 ? tiltUpAngle : tiltDownAngle * fall);
    // This sets worldOffset, by which removeElementsOutOfScreen() finds the left edge, so it must
    // come first.
    updateBulletCenter();
    collectCoins();
    removeElementsOutOfScreen();
    scorePair();
    addPairs();
    if (!crashed) checkCollisions();
}

void FlappyGameView::fly() {
    verticalSpeed = std::max(terminalSpeed, verticalSpeed + gravity);
    // The height is capped before the move, so the bullet can be above the top of the view by one
    // frame's rise at most.
    bulletY = std::min(bulletY, viewSize.height) + verticalSpeed * unitLength;
    bulletX += horizontalSpeed * unitLength;
}

void FlappyGameView::setBulletAngle(float radians) {
    for (Sprite* picture : {bulletSprite.get(), bulletSprite2.get()})
        picture->setRotation(-radians * Utils::degreesPerRadian);
}

void FlappyGameView::updateBulletCenter() {
    for (Sprite* picture : {bulletSprite.get(), bulletSprite2.get()}) picture->setPosition(bulletX, bulletY);
    worldOffset = viewSize.width / 2 - bulletX;
    // The shake moves only the layer and is not part of worldOffset, so the removal of pipes and
    // the ground tiles do not follow it.
    worldLayer->setPosition(worldOffset + (shakeAnimation ? shakeAnimation->offset : 0), 0);
}

void FlappyGameView::collectCoins() {
    const float reach = bulletSize.height / 2 + coinRadius;
    const auto taken = std::erase_if(coinList, [&](const FlappyCoin& coin) {
        return coin.sprite->position().distance({bulletX, bulletY}) <= reach;
    });
    for (std::size_t i = 0; i < taken; ++i) {
        coins += Economy::flappyCoin;
        soundManager->playTakeCoin();
    }
}

void FlappyGameView::removeElementsOutOfScreen() {
    // The negated offset is the left edge of the screen in world coordinates.
    const auto isOut = [left = -worldOffset](const auto& element) { return element.right < left; };
    std::erase_if(pipeList, isOut);
    std::erase_if(coinList, isOut);
}

void FlappyGameView::scorePair() {
    // Only the lower pipe is counted, so a pair gives one point, when the bullet reaches its
    // middle. The mark keeps it from counting again in the next frame.
    const auto passed = std::ranges::find_if(pipeList, [this](const FlappyPipe& pipe) {
        return pipe.isBottom && !pipe.passed && bulletX >= pipe.x + pipeSize.width / 2;
    });
    if (passed == pipeList.end()) return;
    passed->passed = true;
    ++score;
    updateScore();
}

// Behind each pair waits a coin at a height of its gap.
void FlappyGameView::addPairs() {
    // The list holds halves, so eight entries are four pairs. Both halves share their right side
    // and leave in the same frame, which makes room for a whole new pair.
    while (pipeList.size() < pipesAhead) {
        lastPipeX += pipeSize.width + pipeSpacing;
        // Sixteen places have fifteen steps between them, so place 0 is the lowest gap and place
        // 15 exactly the highest.
        const float step = (highestGap - lowestGap) / (gapPlaces - 1);
        const float bottom = lowestGap + step * static_cast<float>(Random::next() % gapPlaces);
        addPipe(lastPipeX, bottom, true);
        addPipe(lastPipeX, bottom + gapHeight, false);
        addCoin({lastPipeX + pipeSize.width + pipeSpacing / 2, bottom + randomPercent() * gapHeight});
    }
}

void FlappyGameView::addPipe(float x, float edgeY, bool isBottom) {
    // The picture is placed by its middle, half a pipe below the edge for the lower one and half a
    // pipe above it for the upper one.
    const float middle = edgeY + (isBottom ? -pipeSize.height : pipeSize.height) / 2;
    Sprite* sprite = MiniGamePictures::show(pipeTexture, worldLayer, {x + pipeSize.width / 2, middle});
    sprite->setFlippedY(!isBottom);
    pipeList.push_back({isBottom, x, x + pipeSize.width, edgeY, OnLayer<Sprite>(sprite)});
}

void FlappyGameView::addCoin(Point position) {
    coinList.push_back(
        {position.x + coinRadius, OnLayer<Sprite>(MiniGamePictures::show(coinTexture, worldLayer, position))});
}

// Only who falls hits the ground. Pipes reach on without end, away from their gap.
void FlappyGameView::checkCollisions() {
    const bool hitsGround = verticalSpeed < 0 && bulletY - hitRadius < floorY;
    const bool hitsPipe = std::ranges::any_of(pipeList, [this](const FlappyPipe& pipe) {
        // Pipes beside the hit circle cannot be hit, whatever the height; merely touching a side
        // does not count.
        if (pipe.x >= bulletX + hitRadius || pipe.right <= bulletX - hitRadius) return false;
        return pipe.isBottom ? bulletY - hitRadius < pipe.edgeY : bulletY + hitRadius > pipe.edgeY;
    });
    if (hitsGround || hitsPipe) setBulletDidTouchSomething();
}

// The crashed flag stops the flight, the wings and further hit checks, so a crash is handled once.
// The game ends later, when the shake is over.
void FlappyGameView::setBulletDidTouchSomething() {
    soundManager->playShoot();
    crashed = true;
    shake();
}

void FlappyGameView::shake() {
    shakeAnimation = FlappyShakeAnimation::create();
    shakeAnimation->initWithDuration(shakeTime, frameTime);
    shakeAnimation->offset = shakeWidth * bulletSize.width;
}

void FlappyGameView::didEndShakeAnimation() {
    if (crashed) gameOver();
}

void FlappyGameView::drawGame() {
    if (shakeAnimation) {
        shakeAnimation->nextStep();
        if (shakeAnimation->finished) {
            // The animation is dropped before gameOver() can run, so a finished shake no longer
            // shifts the world.
            shakeAnimation.reset();
            didEndShakeAnimation();
        }
    }
    bulletSprite->setVisible(showFirstPicture);
    bulletSprite2->setVisible(!showFirstPicture);
    // The two wing pictures change places every fifth drawn frame, and stay as they are after a
    // crash.
    if (!crashed && ++pictureCounter == wingFrames) {
        pictureCounter = 0;
        showFirstPicture = !showFirstPicture;
    }
    drawGround();
}

// The tiles go along with the world, and jump ahead by whole ones.
void FlappyGameView::drawGround() {
    // The first tile stands half to one and a half tiles left of the screen edge. With tiles of
    // 100 and an offset of -250 it is at 150, and it stays there until the offset reaches -300,
    // when it jumps to 250.
    float x = groundTileWidth * (std::floor(-worldOffset / groundTileWidth) - 0.5f);
    for (Sprite* tile : groundTiles) {
        tile->setPosition(x, floorY);
        x += groundTileWidth;
    }
}
