/*
 * Builds the wall of blocks and pickups, moves it down and settles what bullets do to it. A new
 * line is created half a block above the ceiling and comes in with the next move of the whole
 * wall, which also raises each block's line number. In the contact callbacks bullets count blocks
 * down or take pickups, and what is finished is queued with addElementToDestroy. The list of
 * blocks follows the world through didAddShape and willRemoveShape.
 */
#include "engine/Label.h"
#include "engine/Random.h"
#include "engine/Sprite.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/Geometry.h"
#include "foundation/InteractionsManager.h"
#include "foundation/OpenGL2TextureImage.h"
#include "minigames/BBulletGameView.h"
#include "play/Bullet.h"
#include "play/Contacts.h"
#include "play/Killer.h"
#include "play/Numbers.h"
#include "services/SoundManager.h"
#include "world/Economy.h"

#include <Box2D/Dynamics/Contacts/b2Contact.h>
#include <numbers>
#include <numeric>

using namespace Contacts;

namespace {

constexpr int blockGroup = 8, pickupGroup = 9;  // of those that play views may use
// A fixture's filter gets the plain group number, while meetingOf takes masks with that bit set:
// group 8 becomes 256 and group 9 becomes 512.
constexpr int wallBlocks = 1 << blockGroup, pickups = 1 << pickupGroup;

constexpr float pickupSize = 0.8f, numberSize = 0.35f;  // of a block
constexpr int doubledTurn = 10;                         // in every tenth turn some blocks count twice
constexpr int debris = 8;

}  // namespace

void BBulletGameView::createOutlines() {
    const auto create = [](ForwardRefPtr<Shapes::Polygon>& outline, float size) {
        outline = Shapes::Polygon::create();
        outline->setAsBoxOfSize({size, size});
    };
    create(squarePolygon, blockSize);
    create(pickupPolygon, pickupSize * blockSize);
    const float half = blockSize / 2;
    trianglePolygon = Shapes::Polygon::create();
    for (const Point corner : {Point{-half, -half}, {half, -half}, {half, half}}) trianglePolygon->addVertex(corner);
}

// Up to six blocks, one more bullet, and coins where there is still room.
void BBulletGameView::addNewLine(bool animated) {
    std::vector<int> free(columns);
    std::iota(free.begin(), free.end(), 0);
    // Takes a random column out of the free ones, so that no two things of a line share a cell. At
    // least one must be left, as the size is the divisor.
    const auto takeColumn = [&free] {
        const auto taken = free.begin() + Random::next() % static_cast<int>(free.size());
        const int column = *taken;
        free.erase(taken);
        return column;
    };
    // 0 to 6 blocks for 7 columns, so the bullet pickup below always finds a free one. After six
    // blocks it takes the last, and the line has no coins.
    for (int blocksLeft = Random::next() % columns; blocksLeft > 0; --blocksLeft) {
        const int column = takeColumn();
        // In turn 20 a block counts 40 with a chance of one in three, otherwise 20; in turn 21
        // each counts 21.
        const bool isDoubled = score % doubledTurn == 0 && Random::next() % 3 == 0;
        const int count = isDoubled ? 2 * score : score;
        Random::next() % 6 ? createSquareBlock(column, count) : createTriangleBlock(column, count);
    }
    createSensor(takeColumn(), SensorTypeBullet);
    if (!free.empty()) createSensor(takeColumn(), SensorTypeCoins);

    if (!animated) return moveLines();
    slideLock = std::make_unique<InteractionLock>(BegunTouches::GoOn);
}

void BBulletGameView::moveLines() {
    addOffsetToBlocks(-blockSize);
    incrementBlocksLine();
}

// A new block has slideFactor 2: with blocks of 40 its centre goes from 20 above the ceiling to 60
// below it, into the second row. From then on the factor is 1, a row at a time. Box2D forbids
// SetTransform during a world step, so this must not be called from a contact callback.
void BBulletGameView::addOffsetToBlocks(float dy) {
    for (Block* block : blocks) {
        const Point place = block->position + Point{0, block->slideFactor * dy};
        block->body->SetTransform(world->addRatioToPoint(place), block->body->GetAngle());
        world->synchronizeShape(block);
        block->slideFactor = 1;
    }
}

// Only pickups get as far as below the last one.
void BBulletGameView::incrementBlocksLine() {
    for (Block* block : blocks)
        if (++block->line > lastLine) addElementToDestroy(block);
}

Point BBulletGameView::newBlockCenterForX(int column) const {
    return {leftMargin + (static_cast<float>(column) + 0.5f) * blockSize, viewSize.height - topOffset + blockSize / 2};
}

Block* BBulletGameView::createSquareBlock(int column, int count) {
    return createSquareBlockAtCenter(newBlockCenterForX(column), count);
}

Block* BBulletGameView::createTriangleBlock(int column, int count) {
    return createTriangleBlockAtCenter(newBlockCenterForX(column), count);
}

Sensor* BBulletGameView::createSensor(int column, SensorType type) {
    return createSensorAtCenter(newBlockCenterForX(column), type);
}

Block* BBulletGameView::createSquareBlockAtCenter(Point center, int count) {
    Block* block = Block::create();
    block->copyVertices(squarePolygon);
    block->prepare(squareBlockTexture, numberSize * blockSize);
    // Needs the sprite and the label, so prepare has to come first.
    block->setCount(count);
    addBlock(block, center, blockGroup);
    return block;
}

// Turned by any number of quarters, with its number in the middle of what is there.
Block* BBulletGameView::createTriangleBlockAtCenter(Point center, int count) {
    // The corners themselves are turned, not the body. The sprite has to be turned to match, in
    // degrees and with the opposite sign.
    const float angle = static_cast<float>(Random::next() % 4) * std::numbers::pi_v<float> / 2;
    Block* block = Block::create();
    Point middle;
    for (const Point corner : trianglePolygon->vertices) {
        block->addVertex(Utils::rotatePointAroundCenterRadians(corner, angle));
        // Adds up to the average of the three corners: unturned and with a block size of 60, that
        // is (10, -10), inside the triangle, where the centre of the cell would lie on its long
        // edge.
        middle += block->vertices.back() / 3;
    }
    block->prepare(triangleBlockTexture, numberSize * blockSize);
    block->sprite->setRotation(-angle * Utils::degreesPerRadian);
    block->countLabel->setPosition(middle);
    block->setCount(count);
    addBlock(block, center, blockGroup);
    return block;
}

Sensor* BBulletGameView::createSensorAtCenter(Point center, SensorType type) {
    Sensor* sensor = Sensor::create();
    sensor->type = type;
    sensor->copyVertices(pickupPolygon);
    // Without a font size there is no number, so setCount must not be called on a sensor.
    sensor->prepare(type == SensorTypeCoins ? coinPickupImage : bulletPickupImage);
    addBlock(sensor, center, pickupGroup);
    return sensor;
}

void BBulletGameView::addBlock(Block* block, Point center, int group) {
    blocksNode->addChild(block->node.get());
    block->position = center;
    block->bodyDescriptor = Box2DBodyDescriptor::kinematicBody();
    // A copy, because the group set next must not reach other shapes that use dynamicFixture.
    block->fixtureDescriptor = dynamicFixture->copy();
    block->fixtureDescriptor->contactFilter->groupIndex = static_cast<std::int16_t>(group);
    world->addShape(block);
}

void BBulletGameView::didAddShape(Shapes::Shape* shape) {
    GameView::didAddShape(shape);
    // Sensors are blocks too, so pickups are listed here and move down with the wall.
    if (auto* block = dynamic_cast<Block*>(shape)) blocks.push_back(block);
}

void BBulletGameView::willRemoveShape(Shapes::Shape* shape) {
    // Only the first bullet to go sets the landing point; later ones leave it alone while the flag
    // is set.
    if (!firstBulletLanded && dynamic_cast<Bullet*>(shape)) {
        firstBulletLanded = true;
        landingPoint = shape->position;
    }
    GameView::willRemoveShape(shape);
    removeFirst(blocks, shape);
}

void BBulletGameView::beginContact(Box2DWorld*, b2Contact* contact) {
    if (meetingOf(contact, flyingBullets, everything)) soundManager->playRicochet();
    checkBlockContact(contact);
}

// Who hits a block flies on for as long as a new bullet.
void BBulletGameView::checkBlockContact(b2Contact* contact) {
    const Meeting hit = meetingOf(contact, wallBlocks, flyingBullets);
    auto* block = shapeOf<Block>(hit.first);
    // A broken block may be hit again before it is removed. It must not be counted below zero or
    // broken twice.
    if (!block || block->queuedForRemoval) return;
    shapeOf<Bullet>(hit.second)->hitsLeft = Numbers::bulletFrames;
    block->setCount(block->count - 1);
    if (block->count > 0) return;
    soundManager->playBreakable();
    breakBlock(block);
}

void BBulletGameView::breakBlock(Block* block) {
    for (int i = 0; i < debris; ++i) addParticle(block->position, block->color);
    addElementToDestroy(block);
}

// Bullets fly through pickups, and the first one takes them.
void BBulletGameView::preSolveContact(Box2DWorld*, b2Contact* contact, const b2Manifold*) {
    auto* sensor = shapeOf<Sensor>(meetingOf(contact, pickups, flyingBullets).first);
    if (!sensor) return;
    // Box2D enables a contact anew in each step, so this comes before the check below: a pickup
    // that is taken but still in the world must not deflect the next bullet either.
    contact->SetEnabled(false);
    // False for a pickup that is already queued, so its reward is given once.
    if (!addElementToDestroy(sensor)) return;
    if (sensor->type == SensorTypeCoins) {
        coins += Economy::bulletzCoin;
        soundManager->playTakeCoin();
    } else {
        ++bulletCount;
        soundManager->playTakeBullet();
    }
}
