/*
 * Keeps the rounds of mini games that compute their own movement. init() stacks the layers and
 * listens for touches and for the app going to the background, newGame() resets the round, and
 * each drawOpenGL() lets the subclass move its game and then draw it. A round ends in gameOver(),
 * which may first hold it for a second chance and otherwise reports to the delegate. The list of
 * life icons is also the count of lives, so both change together.
 */
#include "minigames/NoPhysicsGameView.h"

#include "engine/Actions.h"
#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Random.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "engine/Touch.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/ScreenManager.h"
#include "minigames/MiniGamePictures.h"
#include "minigames/NoPhysicsGameViewDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/PopupView.h"

#include <algorithm>

namespace {

constexpr float tutorialFontSize = 23;  // in layout points
constexpr float tutorialHeight = 0.8f;  // of the screen's
constexpr float livesFadeTime = 0.1f;   // seconds

}  // namespace

NoPhysicsGameView::NoPhysicsGameView() = default;
NoPhysicsGameView::~NoPhysicsGameView() = default;

bool NoPhysicsGameView::init() {
    if (!PlayNode::init()) return false;
    // Added from back to front: the world covers the scenery, and the lives cover both.
    for (ForwardRefPtr<Node>* layer : {&sceneryNode, &worldLayer, &livesLayer}) {
        *layer = Node::create();
        (*layer)->setContentSize(viewSize);
        addChild(*layer);
    }
    // Lets the icons follow the layer's opacity, which gameOver() fades out and newGame()
    // restores.
    livesLayer->setCascadeOpacity(true);
    TouchListener* touches = TouchListener::create();
    touches->swallows = true;
    touches->began = [this](Touch* touch, Event* event) { return onTouchBegan(touch, event); };
    add(touches);
    Events::listen(this, Notifications::applicationDidEnterBackground, [this](void*) { interrupt(); });
    layout();
    return true;
}

float NoPhysicsGameView::lifeBarSize() {
    return pt(controlSize);
}

void NoPhysicsGameView::layoutElements() {
    PlayNode::layoutElements();
    // A game with lives must answer true: addOneLife() needs the texture made here, and
    // layoutLives() uses the icon without asking whether it exists.
    if (createLifeCount()) createLifeTexture();
    if (createScore()) {
        // Named with its class because the createScore() declared here, which only asks whether a
        // score is wanted, hides the other.
        PlayNode::createScore(false);
        scoreLabel->setPosition(viewSize.width / 2, lifeRowY);
    }
}

void NoPhysicsGameView::createLifeTexture() {
    lifeCountSize = ThemeManager::bulletSizeForHeight(0.7f * lifeBarSize());
    lifeMarkerGap = lifeCountSize.width / 4;
    lifeTexture = MiniGamePictures::bullet(lifeCountSize);
    lifeCountIcon = MiniGamePictures::show(lifeTexture, hudNode, {}, controlsOrder);
    lifeCountIcon->setAnchor(0, 0.5f);
}

void NoPhysicsGameView::createTutorial(const std::string& text, float width) {
    tutorialLabel = ApplicationUtils::createLabel(text, SettingsManager::sharedInstance().blackFontName,
                                                  plainPt(tutorialFontSize), {width, 0}, HorizontalAlign::Center);
    // With the row at 700, a bar size of 40 and a label 60 high this is 650, so on a view 800 high
    // the usual 640 holds. A label 120 high is pushed down to 620.
    const float highest = lifeRowY - lifeBarSize() / 2 - tutorialLabel->height() / 2;  // below what the HUD shows
    tutorialLabel->setPosition(viewSize.width / 2, std::min(tutorialHeight * viewSize.height, highest));
    hudNode->addChild(tutorialLabel);
}

void NoPhysicsGameView::setCurrentTheme(Theme* newTheme) {
    PlayNode::setCurrentTheme(newTheme);
    if (tutorialLabel) tutorialLabel->setTextColor(byteColor(inkColor()));
}

void NoPhysicsGameView::ButtonActionQuit() {
    if (delegate) delegate->noPhysicsGameViewQuit(this);
}

void NoPhysicsGameView::newGame() {
    PlayNode::newGame();
    secondChanceOffered = false;
    livesLayer->setOpacity(255);
    // Reads and clears the flag in one step, so one request rebuilds the textures once. This comes
    // before prepareNewGame(), which may already use them.
    if (std::exchange(texturesNeedRebuild, false)) createThemeTextures();
    prepareNewGame();
}

// Nobody can play who sees a call or a popup.
void NoPhysicsGameView::interrupt() {
    if (!outcomeReported && !resetting) waitForTouch();
}

void NoPhysicsGameView::drawOpenGL() {
    // Repeated at each call while a popup is up, so a subclass's waitForTouch() must bear being
    // called again when the game already waits.
    if (PopupView::isAnyShownIn(Scenes::running())) interrupt();
    gameLogic();
    drawGame();
}

void NoPhysicsGameView::gameOver() {
    if (secondChancePending || outcomeReported || resetting) return;
    if (secondChanceIsRelevant() && !secondChanceOffered && delegate &&
        delegate->noPhysicsGameViewShouldDisplaySecondChance(this)) {
        // Holds the round without reporting it. secondChanceOffered stays set until newGame(), so
        // a round gets one offer at most.
        pauseDisplayStack();
        secondChancePending = secondChanceOffered = true;
        return;
    }
    // Set before the delegate is told, so a call that comes back into gameOver() returns at the
    // first line.
    outcomeReported = true;
    livesLayer->run(Actions::fadeOut(livesFadeTime));  // the panel that tells the end needs their place
    if (delegate) delegate->noPhysicsGameViewGameOver(this);
}

// The base class goes first because gameOver() does nothing while secondChancePending is set. As
// secondChanceOffered is already true, gameOver() then makes no second offer and reports the end.
void NoPhysicsGameView::cancelSecondChance() {
    PlayNode::cancelSecondChance();
    gameOver();
}

void NoPhysicsGameView::resetLives(int count) {
    livesLayer->removeAllChildren();
    lifeIcons.clear();
    while (livesLeft() < count) addOneLife();
}

void NoPhysicsGameView::addOneLife() {
    lifeIcons.push_back(MiniGamePictures::show(lifeTexture, livesLayer, {}));
    layoutLives();
}

void NoPhysicsGameView::removeOneLife() {
    if (lifeIcons.empty()) return;
    lifeIcons.back()->removeFromParent();
    lifeIcons.pop_back();
    layoutLives();
}

void NoPhysicsGameView::layoutLives() {
    const bool isCounted = showLifeCount();
    lifeCountLabel->setVisible(isCounted);
    lifeCountIcon->setVisible(isCounted);
    livesLayer->setVisible(!isCounted);
    const Point middle{viewSize.width / 2, lifeRowY};
    // By the default rule of showLifeCount() the thirteenth life turns the row into one icon with
    // a number.
    if (isCounted) return layoutLifeCount(livesLeft(), middle);

    const float step = lifeCountSize.width + lifeMarkerGap;
    // Starts half the row's span left of the middle: three icons with a step of 25 around 200
    // stand at 175, 200 and 225.
    Point place{middle.x - static_cast<float>(livesLeft() - 1) * step / 2, middle.y};
    for (Sprite* icon : lifeIcons) {
        icon->setPosition(place);
        place.x += step;
    }
}

float NoPhysicsGameView::randomPercent() {
    return static_cast<float>(Random::next() % 1001) / 1000;
}
