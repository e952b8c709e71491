/*
 * Builds the card of one room and holds the levels for its duels. setContent() takes over the
 * table row, setFrame() builds the parts from it, and the update methods later refresh the wins
 * and the lock. winsView and lockLayer are null on a card without them, and the updates then do
 * nothing. An opening is handled in two steps: the lock layer's callback notes it in isNew, and
 * announce() shows it later. Levels are read only when loadLevels() is called.
 */
#include "minigames/OnlinePopupRoom.h"

#include "engine/Files.h"
#include "engine/Label.h"
#include "engine/Random.h"
#include "foundation/ScreenManager.h"
#include "minigames/DuelRoomTable.h"
#include "minigames/MatchButton.h"
#include "minigames/OnlinePopupRoomDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/Json.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/GameModePopupView.h"
#include "ui/LockedContentLayer.h"
#include "ui/MaskedButtonWithBackground.h"
#include "ui/PictureText.h"
#include "ui/VeiledPicture.h"
#include "world/ContentLockedDescriptor.h"
#include "world/OnlineMiniGameDescriptor.h"

#include <algorithm>

namespace {

constexpr float corner = 16;
constexpr float veil = 0.6f;  // opacity
constexpr Color black{0, 0, 0, 1}, paleWhite{1, 1, 1, veil};

// The play button
constexpr float buttonHeight = 50;
constexpr float buttonInset = 0.06f;                                           // of the card's width
constexpr float buttonCorner = 0.2f, buttonTitle = 0.4f, buttonPrice = 0.25f;  // of the button's height

// Parts of the card's height
constexpr float margin = 0.04f, titleSize = 0.08f, titleBelowWins = 0.13f, winsSize = 0.1f;
constexpr float rewardTitle = 0.07f, rewardSize = 0.09f, rewardPadding = 0.02f, lockText = 0.13f;

constexpr float rewardCorner = 0.2f;                   // of the box
constexpr float winsMargin = 0.4f, winsHeight = 1.2f;  // of the number's height
constexpr float winsCorner = 0.2f;                     // of the background's

}  // namespace

bool OnlinePopupRoom::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    return true;
}

void OnlinePopupRoom::setContent(const DuelRoomContentRow& row) {
    theme = ThemeManager::sharedInstance().themeForType(row.theme);
    entryFee = row.entryFee;
    // A fee of 100 pays 200; a free room pays 0, which addReward() shows as dashes.
    reward = 2 * row.entryFee;
    mode = row.mode;
    modeTitle = localized(mode == DuelRoomModeGrenades ? "grenade.title" : "normal.title");
    name = localized(row.nameKey);
    // A row may leave places for files empty, and a string must not be made from a null pointer.
    // Names are appended, so a second call would add to those of the first.
    for (const char* file : row.levelFiles)
        if (file) levelFiles.emplace_back(file);
}

// The order matters: the parts measure themselves by the card's size, so the frame comes first,
// and the picture goes in before what lies on it. addLock() hides the box that addReward() makes,
// and updateStats() places the view that addTitle() makes.
void OnlinePopupRoom::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    addChild(VeiledPicture::create(theme, frame.size(), plainPt(corner), veil));
    const float buttonTop = addPlayButton(), titleBottom = addTitle();
    // Centres the box in the room left over: between a button top at 60 and a title bottom at 180
    // it stands at 120.
    addReward((buttonTop + titleBottom) / 2);
    addLock();
    updateStats();
}

float OnlinePopupRoom::addPlayButton() {
    // Measured from the card's bottom: on a card 200 wide with a button 50 high the inset is 12,
    // the top 62 and the button 176 wide.
    const float side = plainPt(buttonHeight), inset = buttonInset * width(), top = inset + side;
    float contentHeight = 0;
    MaskedButtonWithBackground* button = createMatchButton({.textKey = "level.play",
                                                            .price = entryFee,
                                                            .textSize = buttonTitle * side,
                                                            .priceSize = buttonPrice * side,
                                                            .priceGap = 0},
                                                           theme, contentHeight);
    button->setBackgroundColors(theme->menuTextColor, ThemeManager::sharedInstance().goldColor);
    button->cornerRadius = buttonCorner * side;
    button->clickCallback = [this](Object*) { playAction(); };
    button->setFrame({inset, top, width() - 2 * inset, side});
    addChild(button);
    return top;
}

float OnlinePopupRoom::addTitle() {
    // On a card 300 high the title hangs from 288, or from 237 when the wins stand above it.
    float top = height() * (1 - margin);
    if (!descriptor->statsFrozen) {
        // Only made and styled here. Its size depends on the number, so updateStats() gives it its
        // frame and place.
        addChild(winsView = ElementCountView::create());
        winsView->setType(ElementViewTypeVictory);
        winsView->setTextColor(black);
        winsView->addBackground()->color = paleWhite;
        winsView->setFont(ElementCountView::digitFont, winsSize * height());
        top -= (margin + titleBelowWins) * height();
    }
    Label* title = createPictureText(modeTitle, titleSize * height());
    title->setAnchor(0.5f, 1);
    title->setPosition(width() / 2, top);
    addChild(title);
    return top - title->height();
}

void OnlinePopupRoom::addReward(float middle) {
    Label* title = ApplicationUtils::createLabel(
        capitals("multiplayer.reward"), SettingsManager::sharedInstance().blackFontName, rewardTitle * height());
    title->setTextColor(byteColor(black));
    title->setAnchor(0.5f, 1);
    ElementCountView* coins = ElementCountView::create();
    coins->setType(ElementViewTypeCoins);
    coins->setFont(ElementCountView::digitFont, rewardSize * height());
    coins->setTextColor(black);
    if (reward > 0) {
        coins->setCountReward(reward);
    } else {
        coins->text = "--";
    }
    // The view must have its text and size before the box is measured by them below.
    coins->update();
    coins->setFrame();
    coins->setAnchor(0.5f, 0);

    const float padding = rewardPadding * height();
    // The wider of the two sets the width, and they touch without a gap. With a padding of 6, a
    // title of 80 by 20 and coins of 50 by 30, the box is 98 by 62; the title reaches from 56 down
    // to 36 and the coins from 36 down to 6.
    const Size size{std::max(title->width(), coins->width()) + 3 * padding,
                    title->height() + coins->height() + 2 * padding};
    BackgroundColorView* box = rewardBox = BackgroundColorView::create();
    box->color = paleWhite;
    box->cornerRadius = rewardCorner * size.height;
    box->setFrame({{}, size});
    box->setAnchor(0.5f, 0.5f);
    box->setPosition(width() / 2, middle);
    addChild(box);
    title->setPosition(size.width / 2, size.height - padding);
    box->addChild(title);
    coins->setPosition(size.width / 2, padding);
    box->addChild(coins);
}

void OnlinePopupRoom::addLock() {
    // A room without a lock, or with one already open, gets no layer, and lockLayer stays null.
    if (!descriptor->lock || !descriptor->lock->locked()) return;
    lockLayer = LockedContentLayer::create();
    lockLayer->setContentLocked(descriptor->lock);
    lockLayer->delegate = this;
    lockLayer->cornerRadius = plainPt(corner);
    lockLayer->textStyle.font = SettingsManager::sharedInstance().blackFontName;
    lockLayer->textStyle.size = lockText * height();
    lockLayer->numberStyle.font = ElementCountView::digitFont;
    lockLayer->setFrame(invertedBounds);
    addChild(lockLayer);
    rewardBox->setVisible(false);  // which the padlock would cover
}

void OnlinePopupRoom::updateStats() {
    if (!winsView) return;
    winsView->setCountSimple(descriptor->wins());
    winsView->update();
    // Measured after update(), so that the background fits the new number: one of 40 by 20 gets a
    // background 48 wide and 24 high with a corner of 4.8.
    const Size number = winsView->minimumSize();
    const float side = winsHeight * number.height;
    winsView->getBackground()->cornerRadius = winsCorner * side;
    winsView->setFrame({0, 0, number.width + winsMargin * number.height, side});
    winsView->setAnchor(0.5f, 1);
    winsView->setPosition(width() / 2, height() * (1 - margin));
}

void OnlinePopupRoom::updateLock() {
    if (!lockLayer) return;
    // While the room is still locked only the layer's contents are refreshed; the rest runs once,
    // when the lock has opened.
    if (!descriptor->lock->unLocked()) return lockLayer->update();
    lockLayer->removeFromParent();
    // The layer may be gone after its removal, so the pointer must not be kept. Null also tells
    // later calls that there is nothing left to open.
    lockLayer = nullptr;
    rewardBox->setVisible(true);
}

void OnlinePopupRoom::lockedContentLayerIsUnlockedFromOutside(LockedContentLayer*) {
    // Only notes the opening, so that no popup appears until announce() is called. Rooms with
    // frozen stats are not announced.
    isNew = !descriptor->statsFrozen;
}

void OnlinePopupRoom::announce() {
    // Clears the mark as it reads it, so a second call shows nothing until the callback sets it
    // again.
    if (!std::exchange(isNew, false)) return;
    GameModePopupView* popup = GameModePopupView::create();
    popup->setTheme(theme);
    popup->pictureKind = GameModePictureRoom;
    popup->picture = theme->backgroundImage;
    popup->title = name + "\n" + modeTitle;
    popup->text = localized("multiplayer.duel.room.available");
    popup->open();
}

void OnlinePopupRoom::playAction() {
    if (delegate) delegate->onlinePopupRoomPlay(this);
}

void OnlinePopupRoom::loadLevels() {
    // A filled list counts as loaded. If the files gave no entries, the next call reads them
    // again.
    if (!levels.empty()) return;
    for (const std::string& file : levelFiles) {
        const rapidjson::Document document =
            ApplicationUtils::documentFromJsonString(Files::read("Levels/" + file + ".json"));
        for (const rapidjson::Value& entry : Json::elements(Json::member(document, "cs"))) {
            rapidjson::Document& level = levels.emplace_back();
            // The entry lives in the memory of the document, which ends with this pass of the
            // outer loop. A deep copy into the level's own allocator outlasts it.
            level.CopyFrom(entry, level.GetAllocator());
        }
    }
}

int OnlinePopupRoom::randomLevel() const {
    // Also keeps the remainder below from dividing by zero.
    if (levels.empty()) return 0;
    // The cast to an unsigned type comes before the remainder, so the index lies within the list
    // whatever the sign of the random number.
    return Json::integer(Json::member(levels[static_cast<std::size_t>(Random::next()) % levels.size()], "id"));
}

const rapidjson::Value& OnlinePopupRoom::levelWithID(int id) const {
    // Static, because the method returns a reference and a local value would be gone by then. A
    // reference to a found level holds only as long as levels is left unchanged; if two entries
    // share an id, the first is returned.
    static const rapidjson::Value none;
    const auto found = std::ranges::find(
        levels, id, [](const rapidjson::Document& level) { return Json::integer(Json::member(level, "id")); });
    return found == levels.end() ? none : *found;
}
