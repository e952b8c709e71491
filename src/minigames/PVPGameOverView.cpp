/*
 * Builds the popup that ends a duel and hands the player's choice to gameOverDelegate.
 * layoutContent stacks the parts, each add method taking the height reached so far and returning
 * the new one. A click goes through buttonAction, which may park the button in delayedButton until
 * a review notification runs it again or drops it. The rematch button rocks in the frame update,
 * from wobbleRematchButton until updateRematchButton.
 */
#include "minigames/PVPGameOverView.h"

#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ScreenManager.h"
#include "minigames/CinematicViewPortrait.h"
#include "minigames/MatchButton.h"
#include "minigames/PVPGameOverViewDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/Placeholders.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/ElementCountView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"

#include <algorithm>

using Utils::ColorManager::colorForColorStruct;

namespace {

struct Result {
    const char *picture, *textKey;
    // A dimmed portrait is tinted with the theme's background colour. A draw dims both.
    bool playerDimmed, opponentDimmed;
};

// Indexed by DuelResult, so the order must follow that enum: code 3, DuelResultForfeit, gives the
// forfait text with the opponent dimmed. A new code needs its entry at the same place.
constexpr Result results[] = {
    {"Misc/victory.png", "multiplayer.duel.victory", false, true},
    {"Misc/defeat.png", "multiplayer.duel.defeat", true, false},
    {"Misc/draw.png", "multiplayer.duel.draw", true, true},
    {"Misc/victory.png", "multiplayer.duel.forfait", false, true},
    {"Misc/defeat.png", "multiplayer.error", true, false},
    {"Misc/defeat.png", "multiplayer.rematch.canceled", true, false},
};
constexpr Result unknown{"Misc/defeat.png", "", false, false};

// resultCode is a plain number, so both ends are checked: 0 to 5 pass, while -1 or 6 give the
// fallback.
const Result& resultForCode(int code) {
    return code >= 0 && code < static_cast<int>(std::size(results)) ? results[code] : unknown;
}

// With a close button of 40 the margin is 12 and the title bar 46 high.
constexpr float marginPart = 0.3f, barPart = 1.15f;  // of the close button
constexpr float buttonHeight = 50, padding = 8, buttonText = 20, priceText = 12, rewardText = 26, titleText = 20;
constexpr float picturePart = 0.25f, portraitPart = 0.25f;  // of the width

constexpr float wobbleSpeed = 0.3f;  // degrees a frame
constexpr int wobbleFrames = 10;     // to one side

float margin() {
    return marginPart * PopupView::quitSize();
}

}  // namespace

bool PVPGameOverView::init() {
    if (!PopupView::init()) return false;
    createQuit();
    isOnTop = true;
    // The end of the review runs the parked choice. If the app is about to close, the choice is
    // only dropped.
    Events::listen(this, Notifications::reviewDidFinish, [this](void*) { applyDelayedIndex(); });
    Events::listen(this, Notifications::reviewDidFinishAndWillCloseApp, [this](void*) { cancelDelayedIndex(); });
    return true;
}

// From the bottom up
float PVPGameOverView::layoutContent(float width) {
    float y = addButtons(width);
    // Without a reward y stays as it is, and the portraits move down to the buttons.
    if (rewardCoins > 0) y = addReward(y, width);
    y = addPortraits(y, width);
    y = addResult(y, width);
    y = addTitleBar(y, width);
    // Must come after addButtons, as it works on the button made there. A rocking begun earlier
    // ends with the new layout.
    updateRematchButton();
    return y;
}

float PVPGameOverView::addButtons(float width) {
    const float inner = width - 2 * margin();
    float height = 0, y = margin();
    replayButton = createButton("level.play", inner, height);
    // A frame's y is its upper edge, hence y + height, while y itself is the lower one.
    replayButton->setFrame({margin(), y + height, inner, height});
    y += height + margin();
    rematchButton = createButton("multiplayer.rematch", inner, height);
    // Only the size matters here. The place follows from the centre, once the anchor has moved
    // there.
    rematchButton->setFrame({0, 0, inner, height});
    rematchButton->setAnchor(0.5f, 0.5f);  // about which it rocks
    rematchButton->setPosition(width / 2, y + height / 2);
    return y + height + margin();
}

// Gives the button's full height back through the parameter, which the caller needs for the frame.
// It is the content's height with padding at both ends, but no less than buttonHeight: before
// scaling, content of 40 gives 56 and content of 20 still 50.
MaskedButtonWithBackground* PVPGameOverView::createButton(const char* textKey, float width, float& height) {
    MaskedButtonWithBackground* button = createMatchButton({.textKey = textKey,
                                                            .price = price,
                                                            .textSize = pt(buttonText),
                                                            .priceSize = pt(priceText),
                                                            .width = width - 2 * pt(padding)},
                                                           theme, height);
    height = std::max(pt(buttonHeight), 2 * pt(padding) + height);
    button->cornerRadius = innerCornerRadius;
    button->setBackgroundColors(theme->menuTextColor, colorForColorStruct(theme->victim->baseBloodColor));
    // The sender is passed on because buttonAction tells the buttons apart by their addresses.
    button->clickCallback = [this](Object* sender) { buttonAction(sender); };
    contentRoot->addChild(button);
    return button;
}

float PVPGameOverView::addReward(float y, float width) {
    const float size = pt(rewardText);
    ElementCountView* coins = ElementCountView::create();
    coins->setType(ElementViewTypeCoins);
    coins->setTextColor(theme->menuTextColor);
    coins->setFont(ElementCountView::digitFont, size);
    coins->setCountReward(rewardCoins);
    coins->update();
    coins->setFrame({0, y + size, width, size});
    contentRoot->addChild(coins);
    return y + margin() + size;
}

float PVPGameOverView::addPortraits(float y, float width) {
    const Result& result = resultForCode(resultCode);
    const struct {
        CharacterTheme* character;
        const std::string& name;
        bool dimmed;
    } players[] = {
        {ThemeManager::sharedInstance().currentCharacter, playerName, result.playerDimmed},
        {opponentCharacter, opponentName, result.opponentDimmed},
    };
    // Both portraits and three equal gaps fill the width: 600 gives sides of 150 and gaps of 100,
    // so the portraits start at 100 and 350.
    const float side = portraitPart * width, gap = (width - 2 * side) / 3;
    float x = gap, top = y;
    for (const auto& player : players) {
        CinematicViewPortrait* portrait = CinematicViewPortrait::create();
        portrait->theme = theme;
        portrait->character = player.character;
        portrait->name = player.name;
        // The first portrait stands exactly at gap, so only the opponent's is mirrored.
        portrait->mirrored = x > gap;
        portrait->textColor = theme->menuTextColor;
        portrait->tinted = player.dimmed;
        portrait->tintColor = colorForColorStruct(theme->backgroundColor);
        contentRoot->addChild(portrait);
        // The height is read only after this, for the position and for the top that the next part
        // starts from.
        portrait->layout(side);
        portrait->setPosition(x, y + portrait->height());
        x += side + gap;
        top = y + portrait->height();
    }
    return top + margin();
}

// The sentence, and the picture above it
float PVPGameOverView::addResult(float y, float width) {
    const Result& result = resultForCode(resultCode);
    const std::string text = *result.textKey ? localized(result.textKey) : "";
    // The name is filled in before the capitals are made, so it is capitalised with the rest.
    Label* title = ApplicationUtils::createLabel(ApplicationUtils::toUppercase(fillPlaceholders(text, {opponentName})),
                                                 "sans-serif-black", pt(titleText), {width - 4 * margin(), 0},
                                                 HorizontalAlign::Center);
    title->setTextColor(byteColor(theme->menuTextColor));
    Sprite* picture = Sprite::create(result.picture);
    picture->setContentSize({picturePart * width, picturePart * width});
    // The anchor is the middle of the lower edge, so y can grow by each node's height and a
    // margin. The order of the list is the order from the bottom up.
    for (Node* node : {static_cast<Node*>(title), static_cast<Node*>(picture)}) {
        node->setAnchor(0.5f, 0);
        node->setPosition(width / 2, y);
        contentRoot->addChild(node);
        y += node->height() + margin();
    }
    return y;
}

float PVPGameOverView::addTitleBar(float y, float width) {
    const float height = barPart * quitSize();
    titleBar = TitleBarView::create();
    titleBar->addShopButton();
    titleBar->addCoins();
    contentRoot->addChild(titleBar);
    titleBar->setFrame({0, y + height, width, height});
    // No margin is added, so the bar ends at the top of the content.
    return y + height;
}

// Closing takes the same way as the other buttons, so it can be delayed too.
void PVPGameOverView::quitAction() {
    buttonAction(closeButton);
}

void PVPGameOverView::buttonAction(Object* button) {
    // The delegate can delay only once in the view's life. delayGranted stays set, so the parked
    // click goes through when it comes back, instead of being parked again.
    if (!delayGranted && gameOverDelegate->pVPGameOverViewShouldDelayAction(this, button == rematchButton)) {
        delayGranted = true;
        delayedButton = button;
        return;
    }
    if (button == closeButton) return gameOverDelegate->pVPGameOverViewQuit(this);
    // A sender that is neither the close nor the rematch button counts as a replay. If the
    // delegate reports that it wasn't paid, the coins in the title bar shake and the popup stays
    // usable.
    const bool paid = button == rematchButton ? gameOverDelegate->pVPGameOverViewRematch(this)
                                              : gameOverDelegate->pVPGameOverViewReplay(this);
    if (!paid) titleBar->shakeCoins();
}

void PVPGameOverView::applyDelayedIndex() {
    // Emptied before the action runs, so a second notification finds nothing to repeat.
    Object* button = std::exchange(delayedButton, nullptr);
    // The rematch button may have been disabled while the choice was waiting. The choice then
    // lapses.
    if (!button || (button == rematchButton && !rematchButton->isEnabled())) return;
    buttonAction(button);
}

// The counter starts at 5 of 10, so the first turn comes after half a swing, and a full swing of
// ten frames covers 3 degrees. The angle isn't reset here: a call during the rocking goes on from
// where the button stands.
void PVPGameOverView::wobbleRematchButton() {
    wobbleStep = wobbleSpeed;
    wobbleCounter = wobbleFrames / 2;  // to swing as far to both sides
    startUpdate();
}

// Counts frames and ignores the seconds, so the rocking follows the frame rate.
void PVPGameOverView::update(float) {
    if (++wobbleCounter % wobbleFrames == 0) wobbleStep = -wobbleStep;
    rematchButton->setRotation(rematchButton->rotation() + wobbleStep);
}

// update adds to the angle bit by bit, so stopping alone would leave the button tilted.
void PVPGameOverView::updateRematchButton() {
    rematchButton->setEnabled(true);
    stopUpdate();
    rematchButton->setRotation(0);
}
