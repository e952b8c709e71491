/*
 * Shows a mini game as a card with title, play button and, once there are points, a pill with the
 * best score. init copies what the card needs from the descriptor, createElements builds the
 * contents, and updateScore runs both then and whenever a mini game scene is about to be hidden,
 * so that a new record appears on return.
 */
#include "mainscreen/MiniGameItem.h"

#include "engine/Events.h"
#include "engine/Label.h"
#include "foundation/ScreenManager.h"
#include "scenes/MiniGameScene.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/Placeholders.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/MaskedView.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "world/MiniGameDescriptor.h"

namespace {

constexpr float titleSize = 22.5f, playText = 46, playBorder = 3, lockText = 30;
constexpr Color black{0, 0, 0, 1};

// The record
constexpr float scoreTop = 45;  // from the card's upper edge
constexpr float scoreText = 18;
constexpr float scoreMargin = 0.4f, scoreHeight = 1.2f;  // of the text's height
constexpr float scoreCorner = 0.2f;                      // of the pill's
constexpr Color scoreColor{1, 1, 1, 0.6f};

}  // namespace

bool MiniGameItem::init(MiniGameDescriptor* newGame) {
    if (!ModeView::init()) return false;
    game = newGame;
    title = game->title;
    picture = game->picture;
    lockTextSize = plainPt(lockText);
    setContentLocked(game->lock);
    Events::listen(this, Notifications::miniGameSceneWillBeHidden, [this](void*) { updateScore(); });
    return true;
}

void MiniGameItem::createElements() {
    addTitle(pt(titleSize))->setPosition(width() / 2, height() - pt(titleSize));
    auto* button = addPlayButton(plainPt(playText), [this] { MiniGameScene::open(game); });
    button->addBorder(plainPt(playBorder), black);
    button->setAnchor(0.5f, 0.5f);
    button->setPosition(width() / 2, button->height());
    // While the game is locked, the button gives way to the lock.
    hiddenByLock.push_back(button);
    updateScore();
}

void MiniGameItem::updateScore() {
    if (game->bestScore < 1) return;
    // The pill is made at the first score and reused afterwards; later calls change its text and
    // fit it again.
    if (!scoreLabel) {
        mask->getMaskedNode()->addChild(scoreBackground = BackgroundColorView::create());
        scoreBackground->color = scoreColor;
        scoreLabel = ApplicationUtils::createLabel("", SettingsManager::sharedInstance().blackFontName, pt(scoreText));
        scoreLabel->setTextColor(byteColor(black));
        scoreBackground->addChild(scoreLabel);
    }
    scoreLabel->setText(fillPlaceholders(capitals("games.best"), {game->bestScore}));
    // A text of 100 by 20 gets a pill of 108 by 24 with corners of 4.8.
    const Size size{scoreLabel->width() + scoreMargin * scoreLabel->height(), scoreHeight * scoreLabel->height()};
    scoreBackground->cornerRadius = scoreCorner * size.height;
    // The frame counts from its lower edge, so scoreTop is the distance from the card's upper edge
    // to the pill's lower one.
    scoreBackground->setFrame({(width() - size.width) / 2, height() - pt(scoreTop), size.width, size.height});
    scoreLabel->setPosition(size.width / 2, size.height / 2);
}
