/*
 * Runs a game in which each shot throws the shooter the opposite way. A touch sets his velocity
 * and spin, and gameLogic then moves him, scores the climb, turns him, lifts the camera, takes
 * pickups and adds new rows and clouds. Later steps rely on earlier ones, such as the contact
 * discs that turnKiller places for takePickups. While waitingForFirstTouch is set, shooter and
 * bullets stand still. Lives serve as the store of bullets.
 */
#include "minigames/FlipGameView.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/Geometry.h"
#include "foundation/OpenGL2TextureImage.h"
#include "services/LocalizationManager.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "world/Economy.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float pi = std::numbers::pi_v<float>;

// Speeds in units a frame, of which 200 make the screen's width
constexpr float unitsAcross = 200;
// On a screen 400 wide a unit is 2 points, so a shot throws him 24 points a frame.
constexpr float shotPush = 12, fastestFall = -6, fastestAside = 8, bulletSpeed = 10;
constexpr float gravity = -0.3f;
constexpr float spinImpulse = pi / 20, spinDamping = 0.99f;  // radians a frame, and what a frame leaves of them

// Parts of the screen's height
constexpr float startHeight = 0.4f, cameraLimit = 0.65f, scoreBaseHeight = 0.8f;

constexpr int pointsPerStep = 2, stepsToFall = 2;  // the latter below the screen, until the end
constexpr int mostBullets = 10, bulletsPerPickup = 5;
constexpr float cellsPerStep = 1.5f;
constexpr int columns = 7;

}  // namespace

FlipGameView::FlipGameView() = default;
FlipGameView::~FlipGameView() = default;

bool FlipGameView::init() {
    if (!NoPhysicsGameView::init()) return false;
    createTutorial(capitals("games.tutorial.shoot"), 0.8f * viewSize.width);
    return true;
}

// The bullets' row lies below score and buttons.
void FlipGameView::layoutElements() {
    NoPhysicsGameView::layoutElements();
    lifeRowY -= lifeBarSize();
    cellSize = viewSize.width / columns;
    pickupSize = 0.8f * cellSize;
    // Also the height to which the shooter is sized. With a width of 400, a cell is 57.14 and a
    // step 86.
    scoreStep = std::round(cellsPerStep * cellSize);
    bulletRadius = 0.08f * cellSize;
    trailSprite = Sprite::create("Misc/bullet_trail.png");
}

void FlipGameView::prepareNewGame() {
    clouds.clear();
    pickups.clear();
    bullets.clear();
    waitingForFirstTouch = true;
    tutorialLabel->setText(capitals("games.tutorial.shoot"));
    tutorialLabel->setVisible(true);
    updateScore();
    resetLives(mostBullets);

    killer.angle = angularVelocity = 0;
    // Must be set before placeScenery and startPickups, which both measure from it.
    killer.center = {viewSize.width / 2, startHeight * viewSize.height};
    velocity = {};
    worldOffset = scoredHeight = 0;
    highestY = killer.center.y;
    placeScenery();
    startPickups();
}

// Whoever hangs in the air flies on without a shot: his gun may point anywhere.
bool FlipGameView::onTouchBegan(Touch*, Event*) {
    tutorialLabel->setVisible(false);
    // The flag is cleared in either case. Only a shooter without any velocity, as at the start of
    // a game, goes on to shoot with this touch.
    if (std::exchange(waitingForFirstTouch, false) && velocity != Point()) return true;
    if (livesLeft() == 0) {
        soundManager->playEmpty();
        return true;
    }
    removeOneLife();
    // Replaces the spin he had. Upright, shootAngle is pi / 2 and he turns clockwise; the least
    // lean to the left makes it larger and turns him the other way.
    angularVelocity = std::abs(shootAngle) > pi / 2 ? spinImpulse : -spinImpulse;  // who leans, leans further
    // The old velocity is dropped, not added to, so a shot stops any fall at once.
    velocity = Point{std::cos(shootAngle), std::sin(shootAngle)} * shotPush;
    // Nothing else keeps shootCenter up to date, so it must be worked out just before the bullet
    // starts.
    killer.updateShootCenter();
    shootBullet(killer.shootCenter, shootAngle + pi);
    return true;
}

void FlipGameView::waitForTouch() {
    // Keeps the first hint in place when the game hasn't begun yet.
    if (waitingForFirstTouch) return;
    waitingForFirstTouch = true;
    tutorialLabel->setText(capitals("games.tutorial.flyon"));
    tutorialLabel->setVisible(true);
}

void FlipGameView::shootBullet(Point start, float angle) {
    soundManager->playShoot();
    // The reference holds only until the next bullet is added, as the vector may move its
    // elements.
    FlipBullet& bullet = bullets.emplace_back(worldLayer, bulletRadius, theme->bulletColor, trailSprite);
    bullet.position = start;
    bullet.velocity = Point{std::cos(angle), std::sin(angle)} * (bulletSpeed * viewSize.width / unitsAcross);
    bullet.maxX = viewSize.width;
}

void FlipGameView::gameLogic() {
    if (!waitingForFirstTouch && !outcomeReported && !resetting) moveKiller();
    addHeightToScore();
    turnKiller();
    moveCamera();
    takePickups();
    removeElementsOutOfScreen();
    addNewElements();
    addClouds();
    // The bottom of the screen lies at -worldOffset in the world. With a step of 86 and an offset
    // of -500, he is lost below 500 - 172 = 328, and only while he falls.
    const bool isLost = velocity.y < 0 && killer.center.y + stepsToFall * scoreStep < -worldOffset;
    if (isLost) gameOver();
}

void FlipGameView::moveKiller() {
    // From a shot straight up at 12, gravity takes 40 frames to bring him to rest, and 20 more to
    // the fastest fall.
    velocity = {std::clamp(velocity.x, -fastestAside, fastestAside), std::max(fastestFall, velocity.y + gravity)};
    killer.center += velocity * (viewSize.width / unitsAcross);
    float& x = killer.center.x;
    // He jumps by about a screen's width, to where his copy was already to be seen, so the change
    // doesn't show.
    if (velocity.x > 0 && x > viewSize.width + wrapMargin) x = wrapMargin;
    if (velocity.x < 0 && x < -wrapMargin) x = viewSize.width - wrapMargin;
}

void FlipGameView::addHeightToScore() {
    highestY = std::max(highestY, killer.center.y);
    // Negative until he rises above the base height, which gives no steps. With a height of 800
    // and a step of 86, a highest point of 900 gains 260: 3 steps, 6 points, and the 2 left over
    // count towards the next step.
    const float gained = highestY - scoreBaseHeight * viewSize.height - scoredHeight;
    const int steps = static_cast<int>(gained / scoreStep);
    if (steps < 1) return;
    scoredHeight += static_cast<float>(steps) * scoreStep;
    score += pointsPerStep * steps;
    updateScore();
}

void FlipGameView::turnKiller() {
    if (!waitingForFirstTouch) {
        // Left alone, the spin of one shot adds up to 99 * pi / 20, about two and a half turns.
        angularVelocity *= spinDamping;
        killer.angle += angularVelocity;
    }
    // Kept within one turn, because onTouchBegan tells left from right by its size.
    shootAngle = Utils::boundAngleRadians(killer.angle + pi / 2);
    wrapCopyOffset = killer.center.x < viewSize.width / 2 ? viewSize.width : -viewSize.width;
    killer.updateRepresentation(wrapCopyOffset);
    killer.updateContactCenters();
}

// It only ever rises. What lies far away passes slower.
void FlipGameView::moveCamera() {
    const float limit = cameraLimit * viewSize.height;
    // Holds him at the limit as he climbs. With a height of 800 the limit is 520; at 900 the
    // offset becomes -380. The minimum keeps the layer from moving back up.
    if (velocity.y > 0) worldOffset = std::min(worldOffset, limit - killer.center.y);
    worldLayer->setPosition(0, worldOffset);
    sceneryNode->setPosition(0, sceneryOffset());
}

void FlipGameView::takePickups() {
    std::erase_if(pickups, [this](const FlipSensor& pickup) {
        if (!killer.touches(pickup.sprite->position(), pickupSize / 2, wrapCopyOffset)) return false;
        if (pickup.isCoin) {
            coins += Economy::flipCoin;
            soundManager->playTakeCoin();
        } else {
            // Stops at the most he can carry: with 8 bullets he gets 2, and with 10 the pickup is
            // gone for nothing.
            for (int i = 0; i < bulletsPerPickup && livesLeft() < mostBullets; ++i) addOneLife();
            soundManager->playTakeBullet();
        }
        return true;
    });
}

void FlipGameView::removeElementsOutOfScreen() {
    const float bottom = -worldOffset, top = bottom + viewSize.height;
    std::erase_if(bullets,
                  [=](const FlipBullet& bullet) { return bullet.position.y < bottom || bullet.position.y > top; });
    std::erase_if(pickups, [=](const FlipSensor& pickup) { return pickup.top < bottom; });
    // Clouds hang in sceneryNode, whose bottom edge moves by sceneryOffset() and not by
    // worldOffset.
    std::erase_if(clouds, [this](const Cloud& cloud) { return cloud.top < -sceneryOffset(); });
}

void FlipGameView::drawGame() {
    if (waitingForFirstTouch) return;
    for (FlipBullet& bullet : bullets)
        if (bullet.draw()) soundManager->playRicochet();
}
