#pragma once

#include "play/PlayNode.h"

#include <string>

namespace engine {
struct Event;
class Touch;
}  // namespace engine
class NoPhysicsGameViewDelegate;
class OpenGL2TextureImage;

// A mini game that moves by rules of its own, counted in frames. The owner sets delegate and theme
// and starts the first game.
class NoPhysicsGameView : public PlayNode {
public:
    NoPhysicsGameView();
    ~NoPhysicsGameView() override;
    bool init() override;

    UnownedPtr<NoPhysicsGameViewDelegate> delegate = nullptr;
    ForwardRefPtr<Node> sceneryNode, worldLayer;  // the world lies before the scenery
    ForwardRefPtr<Label> tutorialLabel;           // may be null

    void layoutElements() override;
    void setCurrentTheme(Theme* newTheme) override;
    void ButtonActionQuit() override;

    // A game
    void newGame() override;
    virtual void createThemeTextures() {}  // before the first game in a theme
    virtual void prepareNewGame() {}
    void drawOpenGL() override;
    virtual void gameLogic() {}
    virtual void drawGame() {}
    virtual bool onTouchBegan(Touch*, Event*) { return true; }  // whatever state the game is in
    void gameOver();                                            // reports once, however often it is called
    virtual void waitForTouch() {}                              // in the middle of a round, which stands still

    void cancelSecondChance() override;
    bool secondChanceOffered = false;

    // What the HUD shows: the layout asks.
    virtual bool createLifeCount() { return false; }
    virtual bool createScore() { return false; }
    virtual float lifeBarSize();
    virtual float scoreSize() { return lifeBarSize(); }

    // Lives: a row of icons, or one with a number beside it
    void resetLives(int count);
    void addOneLife();
    void removeOneLife();
    virtual bool showLifeCount() { return livesLeft() > 12; }
    int livesLeft() const { return static_cast<int>(lifeIcons.size()); }
    RefList<Sprite> lifeIcons;
    ForwardRefPtr<Node> livesLayer;
    ForwardRefPtr<OpenGL2TextureImage> lifeTexture;

protected:
    void createTutorial(const std::string& text, float width);
    static float randomPercent();  // 0 to 1 in steps of a thousandth, both ends included

private:
    void interrupt();
    void createLifeTexture();
    void layoutLives();
};
