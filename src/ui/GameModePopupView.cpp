/*
 * Builds the content of a popup that announces something playable: a picture with the title on it,
 * a text below and, if allowed, a button to play at once. layoutContent makes the rows, has them
 * stacked and then places the title by the height that comes back. A tap on the button posts the
 * lock to whoever listens and closes the popup.
 */
#include "ui/GameModePopupView.h"

#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "ui/CardButton.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/SpriteWithRatio.h"
#include "world/ContentLockedDescriptor.h"

namespace {

constexpr float gap = 10, textMargin = 15, titleSize = 22, textSize = 20;
constexpr float bandRatio = 0.6f, roomRatio = 0.75f;  // of the picture's height to the card's width

constexpr float titleTop = 0.2f;  // of the title's size

}  // namespace

bool GameModePopupView::init() {
    if (!PopupView::init()) return false;
    isOnTop = true;
    createQuit();
    createOriginAd();
    return true;
}

float GameModePopupView::layoutContent(float width) {
    encircleQuit();
    Node* box = createPicture(width);
    // The rows go from the bottom up, so the picture comes last and its upper edge is at top,
    // which the title's position below relies on. The button's entry is null when there is nothing
    // to offer.
    const float top = stackRows({createPlayNowButton(width), createText(width), box}, width, pt(gap));
    // The title is no row of its own: it lies on the picture and adds no height.
    Label* label = addTitle(width);
    if (pictureKind == GameModePictureRoom) {
        label->setPosition(width / 2, top - box->height() / 2);
    } else {
        label->setAnchor(0.5f, 1);
        // Hangs from its upper edge, 0.2 * 22 = 4.4 points below the picture's top.
        label->setPosition(width / 2, top - titleTop * pt(titleSize));
    }
    return top;
}

Node* GameModePopupView::createPicture(float width) {
    Sprite* sprite = Sprite::create(picture);
    SpriteWithRatio::fitSpriteWidth(sprite, width);
    float height = bandRatio * width;
    if (pictureKind == GameModePictureRoom) height = roomRatio * width;
    // Keeps the box from being higher than the scaled picture, which would leave an empty strip.
    // At a width of 300 a band is 180 high, but a picture that scales to 120 gets a box of 120.
    if (pictureKind == GameModePictureWhole || sprite->height() < height) height = sprite->height();

    MaskedView* box = MaskedView::create();
    box->rect({0, 0, width, height});
    box->getMaskedNode()->addChild(sprite);
    if (pictureKind == GameModePictureRoom || pictureKind == GameModePictureOperation) {
        // With the picture's lower left corner in that of the box, the mask cuts off what is too
        // high at the top. The other kinds are centred and lose as much above as below.
        sprite->setAnchor(0, 0);
    } else {
        sprite->setPosition(box->getBounds().center());
    }
    return box;
}

Label* GameModePopupView::addTitle(float width) {
    // The quit button's size is kept free on both sides, so that the title can stay centred and
    // still clear it.
    Label* label = createPictureText(title, pt(titleSize), width - 2 * quitSize());
    contentRoot->addChild(label);
    return label;
}

Node* GameModePopupView::createText(float width) {
    Label* label = ApplicationUtils::createLabel(ApplicationUtils::toUppercase(text),
                                                 SettingsManager::sharedInstance().boldFontName, pt(textSize),
                                                 {width - 2 * pt(textMargin), 0}, HorizontalAlign::Center);
    label->setTextColor(byteColor(theme->menuTextColor));
    return label;
}

Node* GameModePopupView::createPlayNowButton(float width) {
    // The null check has to stand before locked(), as a popup may have no lock.
    if (SettingsManager::sharedInstance().playNowMode < 1 || !playNow || !lock || lock->locked()) return nullptr;
    return createCardButton("level.playnow", width, pt(gap), [this] { PlayNow(); });
}

void GameModePopupView::PlayNow() {
    // Posted before hiding, as the lock is read from the popup that is about to close.
    Events::post(Notifications::didPlayNowOnModeUnlock, lock);
    hide();
}
