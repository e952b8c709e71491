#pragma once

#include "minigames/MiniGamePictures.h"
#include "minigames/NoPhysicsGameView.h"

#include <vector>

class FlappyShakeAnimation;
namespace Utils {
class UCGContext;
}

// Half of a pair that leaves a gap to fly through.
struct FlappyPipe {
    bool isBottom;
    float x, right;  // its sides
    float edgeY;     // its end at the gap
    OnLayer<Sprite> sprite;
    bool passed = false;  // only of the lower one
};

struct FlappyCoin {
    float right;
    OnLayer<Sprite> sprite;
};

// A bullet with wings: touches lift it through the gaps between pipes.
class FlappyGameView : public NoPhysicsGameView {
public:
    static FlappyGameView* create() { return make<FlappyGameView>(); }
    FlappyGameView();
    ~FlappyGameView() override;
    bool init() override;
    void layoutElements() override;
    bool createScore() override { return true; }

    void prepareNewGame() override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void waitForTouch() override;
    void gameLogic() override;
    void drawGame() override;

    float bulletX = 0, bulletY = 0;  // in the world, which moves so that the bullet stays in the middle
    float verticalSpeed = 0;         // in units a frame
    bool waitingForTouch = false, crashed = false;
    std::vector<FlappyPipe> pipeList;  // from the left
    std::vector<FlappyCoin> coinList;

    // Sizes, set by the layout
    float playHeight = 0, floorY = 0;  // the band to play in, above the ground
    float unitLength = 0;              // in which speeds are given
    float gapHeight = 0, lowestGap = 0, highestGap = 0;
    float pipeSpacing = 0, coinRadius = 0, hitRadius = 0;
    Size bulletSize, pipeSize;

private:
    float flapBelowPipe() const;
    void fly();
    void updateBulletCenter();
    void setBulletAngle(float radians);
    void collectCoins();
    void removeElementsOutOfScreen();
    void scorePair();
    void addPairs();
    void addPipe(float x, float edgeY, bool isBottom);
    void addCoin(Point position);
    void checkCollisions();
    void setBulletDidTouchSomething();
    void shake();
    void didEndShakeAnimation();
    void drawGround();

    float worldOffset = 0;
    float lastPipeX = 0;
    ForwardRefPtr<FlappyShakeAnimation> shakeAnimation;  // null when nothing shakes

    // FlappyGameView_pictures.cpp
    void createThemeTextures() override;
    void createSkyline();
    void drawBuilding(Utils::UCGContext* context, Rect rect, int columns, int rows) const;
    void createGround();
    void createPipeTexture();

    ForwardRefPtr<Sprite> bulletSprite, bulletSprite2, skylineSprite;
    bool showFirstPicture = true;
    int pictureCounter = 0;  // frames since the wings moved
    RefList<Sprite> groundTiles;
    float groundTileWidth = 0;
    ForwardRefPtr<OpenGL2TextureImage> coinTexture, pipeTexture;
};
