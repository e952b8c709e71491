#pragma once

#include "minigames/FlipBullet.h"
#include "minigames/FlipKiller.h"
#include "minigames/MiniGamePictures.h"
#include "minigames/NoPhysicsGameView.h"

#include <vector>

struct Cloud {
    float top;
    OnLayer<Sprite> sprite;
};

// A coin or bullets to take.
struct FlipSensor {
    bool isCoin;
    float top;  // of its cell
    OnLayer<Sprite> sprite;
};

// The shooter flies by the recoil of his gun, up and up between coins and new bullets.
class FlipGameView : public NoPhysicsGameView {
public:
    static FlipGameView* create() { return make<FlipGameView>(); }
    FlipGameView();
    ~FlipGameView() override;
    bool init() override;
    void layoutElements() override;
    bool createLifeCount() override { return true; }
    bool createScore() override { return true; }
    bool showLifeCount() override { return false; }

    void prepareNewGame() override;
    bool onTouchBegan(Touch* touch, Event* event) override;
    void waitForTouch() override;
    void gameLogic() override;
    void drawGame() override;

    // The world's y grows with the climb: the layer moves down, never up again.
    FlipKiller killer;
    Point velocity;  // in units a frame
    bool waitingForFirstTouch = false;
    float worldOffset = 0;  // of the layer; 0 or below
    float highestY = 0;
    float scoreStep = 0;  // the height that is worth points
    std::vector<FlipBullet> bullets;
    std::vector<FlipSensor> pickups;

private:
    void shootBullet(Point start, float angle);
    void moveKiller();
    void addHeightToScore();
    void turnKiller();
    void moveCamera();
    void takePickups();
    void removeElementsOutOfScreen();

    float angularVelocity = 0, shootAngle = 0;  // in radians; the recoil throws him along the angle
    float wrapMargin = 0;                       // how far he leaves the screen before he comes back
    float wrapCopyOffset = 0;                   // of his copy at the other edge
    float scoredHeight = 0, bulletRadius = 0;

    // FlipGameView_pickups.cpp: rows of cells, made ahead of the climb
    struct CoinPattern;
    void startPickups();
    void addNewElements();
    void addRow(const CoinPattern& pattern, int column, int row);
    void addPickup(int column, bool isCoin);

    float cellSize = 0, pickupSize = 0;
    int rowIndex = 0, rowsUntilBulletPickup = 0;  // of the next row

    // FlipGameView_pictures.cpp
    void createThemeTextures() override;
    void createBackground();
    void createPictures();
    void createKiller();
    void placeScenery();
    float sceneryOffset() const;
    void addClouds();

    ForwardRefPtr<Sprite> backgroundSprite, groundSprite;  // the former may be null
    ForwardRefPtr<Sprite> trailSprite;
    ForwardRefPtr<OpenGL2TextureImage> cloudTexture, coinTexture, bulletPickupTexture;
    std::vector<Cloud> clouds;
    float nextCloudY = 0;
    Size cloudSize;
};
