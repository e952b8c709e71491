#pragma once

#include "minigames/Sensor.h"
#include "play/GameView.h"

#include <memory>

// The shooter below a wall of numbered blocks. Every turn he fires all his bullets at once, and the
// wall comes a line closer; the score is the number of the turn.
class BBulletGameView : public GameView {
public:
    // BBulletGameView.cpp: turns, from the aim to the next line
    static BBulletGameView* create() { return make<BBulletGameView>(); }
    BBulletGameView();
    ~BBulletGameView() override;
    bool init() override;
    void layoutElements() override;
    void newGame() override;
    void resetAnimatedAction() override { newGame(); }
    void destroyWorld() override;

    bool canAim() const override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void drawGame() override;
    void drawField() override;
    bool gameIsOver() override;

    // What levels have and this game has not
    bool hideTutorial() override { return true; }
    bool levelComplete() override { return false; }
    bool shouldShowResetBar() override { return false; }
    bool liveEnabled() override { return false; }

    static constexpr int firing = 3;  // a touch state
    static constexpr int columns = 7, lastLine = 8;
    int bulletCount = 1;     // to fire each turn
    int bulletsToShoot = 0;  // of this turn

    // The field's frame, in the view
    float blockSize = 0, topOffset = 0, leftMargin = 0, rightMargin = 0, floorY = 0;

private:
    void createInitialElements() override;
    void createWalls();
    void moveKillerAtX(float x);
    void placeKiller(float x);
    void layoutBar(bool isPlaying);
    void updateBulletLeftCount();
    void shootIfBulletLeft();
    void endTurn();
    void slideNewLine();
    void endSlide();

    ForwardRefPtr<Killer> leftKiller, rightKiller;  // for each half of the field
    int shotCountdown = 0;                          // frames until the next bullet
    Point aimTarget;                                // of the whole burst
    bool firstBulletLanded = false;                 // in this turn, at the landing point
    Point landingPoint;
    Point bulletCountPosition;
    float barHeight = 0;  // above the field

    // While a line slides in
    std::unique_ptr<InteractionLock> slideLock;
    int slideFrame = 0;
    float nextKillerX = 0, slideOffset = 0;

public:
    // BBulletGameView_blocks.cpp: the wall, whose lines come in above the ceiling
    void addNewLine(bool animated);
    void moveLines();  // down by a row, and the new one in
    void addOffsetToBlocks(float dy);
    void incrementBlocksLine();
    Block* createSquareBlock(int column, int count);
    Block* createTriangleBlock(int column, int count);
    Sensor* createSensor(int column, SensorType type);
    Block* createSquareBlockAtCenter(Point center, int count);
    Block* createTriangleBlockAtCenter(Point center, int count);
    Sensor* createSensorAtCenter(Point center, SensorType type);

    void beginContact(Box2DWorld* world, b2Contact* contact) override;
    void preSolveContact(Box2DWorld* world, b2Contact* contact, const b2Manifold* old) override;
    void didAddShape(Shapes::Shape* shape) override;
    void willRemoveShape(Shapes::Shape* shape) override;

    RefList<Block> blocks;  // and pickups

private:
    void createOutlines();
    Point newBlockCenterForX(int column) const;
    void addBlock(Block* block, Point center, int group);
    void checkBlockContact(b2Contact* contact);
    void breakBlock(Block* block);

    ForwardRefPtr<Shapes::Polygon> squarePolygon, trianglePolygon, pickupPolygon;

    // BBulletGameView_pictures.cpp
    void createTextures() override;
    void createFixedElementTextures() override;

    ForwardRefPtr<Node> blocksNode, frameNode;
    ForwardRefPtr<OpenGL2TextureImage> squareBlockTexture, triangleBlockTexture, bulletPickupImage, coinPickupImage;
};
