#pragma once

#include "foundation/Engine.h"
#include "foundation/IconSprite.h"
#include "foundation/OpenGLES2ViewToExtend.h"

#include <functional>
#include <memory>
#include <vector>

namespace engine {
class ColorLayer;
}
class IconSpriteButtonWithHighlightedAlpha;
class InteractionLock;
class SoundManager;
class Theme;

// A game that fills the screen: coloured ground, two buttons in the upper corners, score, and a
// restart behind a mask. The nodes that a subclass adds lie between ground and HUD.
class PlayNode : public OpenGLES2ViewToExtend {
public:
    PlayNode();
    ~PlayNode() override;
    bool init() override;

    Size viewSize;
    ColorLayer* backgroundLayer = nullptr;
    ForwardRefPtr<Node> hudNode;
    SoundManager* soundManager = nullptr;
    static constexpr const char* gameFont = "fonts/HelveticaNeueCondensedBlack.ttf";
    static constexpr float controlSize = 35;    // of the HUD, in layout points
    static constexpr int controlsOrder = 1000;  // in the HUD

    // A frame; each counts as a sixtieth of a second, however long it took.
    virtual void drawOpenGL() = 0;
    void update(float) override { drawOpenGL(); }
    void pauseDisplayStack() { stopUpdate(); }
    void resumeDisplayStack() { startUpdate(); }

    void layout();  // once, and when `laidOut` was taken back
    virtual void layoutElements();
    bool laidOut = false;
    float topPadding = 0, bottomPadding = 0;

    virtual void setCurrentTheme(Theme* newTheme);
    Color inkColor() const;  // of what the HUD writes on the theme's sky
    Theme* theme = nullptr;
    bool texturesNeedRebuild = false;  // since theme or layout changed

    virtual void ButtonActionReset() { resetAnimated(nullptr); }
    virtual void ButtonActionQuit() = 0;
    IconSpriteButtonWithHighlightedAlpha *resetButton = nullptr, *quitButton = nullptr;

    virtual void newGame();
    void createScore(bool caption);
    void updateScore();
    int score = 0, coins = 0;
    ForwardRefPtr<Label> scoreLabel, scoreTitleLabel;  // may be null

    // How many lives there are: an icon, which the subclass paints, and a number beside it.
    virtual void layoutLifeCount(int count, Point middle);
    ForwardRefPtr<Label> lifeCountLabel;
    ForwardRefPtr<Sprite> lifeCountIcon;
    Size lifeCountSize;
    float lifeMarkerGap = 0, lifeRowY = 0;

    virtual void resetAnimated(Theme* newTheme);       // null: the same
    virtual void resetAnimatedAction() { newGame(); }  // while the mask is closed
    // While the mask is closed; nothing takes touches or decides a game until it has gone again.
    void changeBehindMask(std::function<void()> change, std::function<void()> done = {});
    void showMask(std::function<void()> done);
    void hideMask(std::function<void()> done);
    bool resetting = false;
    ForwardRefPtr<ColorLayer> maskLayer;

    // The owner may offer to play on instead of hearing of the end. Play waits for the answer.
    virtual bool secondChanceIsRelevant() { return false; }
    virtual void applySecondChance();
    virtual void cancelSecondChance();
    bool secondChancePending = false;
    bool outcomeReported = false;  // the owner knows that this game has ended

protected:
    // In the theme's colours.
    IconSpriteButtonWithHighlightedAlpha* addButton(IconSprite::IconViewType icon, float iconScale, int z);

private:
    std::vector<IconSpriteButtonWithHighlightedAlpha*> buttons;
    std::unique_ptr<InteractionLock> maskLock;
};
