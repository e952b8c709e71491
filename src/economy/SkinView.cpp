/*
 * Lets the player leaf through characters in a row and shows the middle one large above it, with a
 * select button, a tick or a lock. Scrolling leads to updateKiller(), which finds the middle item
 * from the row's offset, keeps it in centered and brings figure, name and lock in line with it.
 * The portraits in the row are loaded by update() over later frames, which makes way when the
 * preview has just got a new figure. createPreview() must run before createRow(), because the
 * row's first scroll already draws into the preview. After the vending machine closes, the row
 * moves to the character it gave.
 */
#include "economy/SkinView.h"

#include "ads/VorlanManager.h"
#include "economy/SkinViewCharacterItem.h"
#include "economy/VendingMachineView.h"
#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "engine/Texture.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "themes/ThemeView.h"
#include "ui/ElementCountView.h"
#include "ui/HeaderBarView.h"
#include "ui/LockedContentLayer.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleBarView.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
constexpr float gap = 10, smallMargin = 24, usualMargin = 10;

// The preview
constexpr float smallPreview = 0.65f, usualPreview = 0.8f;  // height to width
constexpr float previewScale = 1.25f, groundPart = 0.35f;   // of its height
constexpr float previewCorner = 16, nameSize = 22.5f;

// The select button on its ground; what else there is stands in the same place.
constexpr float selectText = 25, selectHeight = 1.7f;  // of the text's size
constexpr float textMargin = 0.6f;                     // of what the text leaves free above and below
constexpr float buttonCorner = 0.2f, tickPart = 0.8f;  // of the height
constexpr float border = 3;

constexpr int lockZ = 50;
constexpr float lockMargin = 0.1f, lockCorner = 0.2f;  // of the ground; of the layer
constexpr float lockText = 16;

// The row
constexpr float itemsInWidth = 4.5f;                    // of the screen
constexpr float smallItem = 0.7f, usualItem = 0.8f;     // height to width
constexpr float rowCorner = 0.2f, pointerPart = 0.15f;  // of its height
// The screen's width holds 4.5 items, so beside the middle one at most 1.75 show on either side,
// which makes two that need a portrait early.
constexpr int itemsBesideMiddle = 2;                    // in sight

constexpr const char* portraits = "portraits";  // the key of their drawing
constexpr float slow = 0.5f;                    // units a frame: about to stand still

// The way to the vending machine
constexpr float smallMachine = 40, usualMachine = 60, machineWidth = 1.8f;  // of the height
constexpr float machineText = 0.25f, machineIcon = 0.6f;

// A season gift stays out of the row until it is unlocked; other locked characters are listed with
// their lock.
bool isListed(const CharacterDescriptor* character) {
    ContentLockedDescriptor* lock = character->lock;
    return !lock || lock->unlockType != ContentLockedUnlockTypeSeasonGift || lock->unLocked();
}

}  // namespace

bool SkinView::init() {
    if (!HeaderPopupView::init()) return false;
    header->title = localized("skins.title");
    Events::listen(this, Notifications::didUnlockContentLocked, [this](void*) {
        for (SkinViewCharacterItem* item : items) item->update();
    });
    return true;
}

void SkinView::layoutFullScreen(Size screen) {
    HeaderPopupView::layoutFullScreen(screen);
    const ScreenManager& factors = ScreenManager::sharedInstance();
    const float width = screen.width - 2 * pt(smallMargin, usualMargin), space = plainPt(gap);
    const float previewHeight = width * factors.selectFloat(smallPreview, usualPreview);
    const float rowHeight = screen.width / itemsInWidth * factors.selectFloat(smallItem, usualItem);
    // y is the top edge of the next part and goes down by that part's height and a gap each time.
    float y = screen.height - header->height();
    createPreview({width, previewHeight}, y);
    y -= previewHeight + space;
    createRow({width, rowHeight}, y);
    y -= rowHeight + space;
    createMachineButton(y);
    row->schedule(portraits, [this](float seconds) { update(seconds); });  // after the row has moved
}

void SkinView::createPreview(Size size, float top) {
    contentRoot->addChild(previewMask = MaskedView::create());
    previewMask->round({(contentRoot->width() - size.width) / 2, top, size.width, size.height}, plainPt(previewCorner));
    Node* content = previewMask->getMaskedNode();
    const float ground = groundPart * size.height;
    content->addChild(preview = ThemeView::create());
    preview->scale = previewScale;
    preview->bottomOffset = ground;
    preview->setContentSize(size);
    preview->setAnchor(0, 0);
    preview->updateForTheme(theme);

    const float titleSize = pt(nameSize), textSize = pt(selectText), height = selectHeight * textSize;
    // Stands in until updateKiller() sets the name of the middle character.
    nameLabel = createPictureText("?", titleSize);
    nameLabel->setPosition(size.width / 2, size.height - titleSize);
    content->addChild(nameLabel);

    selectButton = TextMaskedButtonWithBackground::create();
    selectButton->clickCallback = [this](Object* button) { OnSelectButtonClicked(button); };
    selectButton->cornerRadius = buttonCorner * height;
    selectButton->setText(capitals("character.select"), SettingsManager::sharedInstance().blackFontName, textSize, 0);
    selectButton->setBackgroundColors(black, white);
    selectButton->setColors(white, black);
    // The width adds a margin on both sides that follows the free height. A text size of 20 gives
    // a height of 34, so 14 are free and each side gets 8.4. Only the size matters here, as the
    // loop below sets the position.
    selectButton->setFrame(
        {0, 0, selectButton->requiredTextSize().width + 2 * textMargin * (height - textSize), height});
    selectButton->addBorder(pt(border), black);

    currentMark = IconSprite::iconWithType(IconSprite::IconViewTypeTick);
    IconSprite::updateSpriteColor(white, currentMark);
    currentMark->setContentSize({tickPart * height, tickPart * height});
    // Both stand on the same spot of the ground; updateLockLayer() shows at most one of them.
    for (Node* node : {static_cast<Node*>(selectButton), static_cast<Node*>(currentMark)}) {
        node->setAnchor(0.5f, 0.5f);
        node->setPosition(size.width / 2, ground / 2);
        content->addChild(node);
    }
}

void SkinView::createRow(Size size, float top) {
    MaskedView* mask = MaskedView::create();
    mask->round({(contentRoot->width() - size.width) / 2, top, size.width, size.height}, rowCorner * size.height);
    contentRoot->addChild(mask);
    row = ScrollView::create();
    row->setDirection(ScrollView::Direction::Horizontal);
    row->setBackgroundColor(byteColor(Utils::ColorManager::colorForColorStruct(theme->backgroundColor)));
    row->setContentSize(size);
    row->setAnchor(0, 0);
    row->onScroll = [this](ScrollView*, ScrollView::EventType type) {
        // Any event but a scroll step counts as an end and updates the preview at once.
        scrollEventListener(type != ScrollView::EventType::Scrolling);
    };
    mask->getMaskedNode()->addChild(row);

    const WorldManager& world = WorldManager::sharedInstance();
    // The margin lets the first and the last item reach the middle. With a row of 300 and items of
    // 80 it is 110, so at offset 0 the first item spans 110 to 190 around the middle at 150.
    const float itemWidth = contentRoot->width() / itemsInWidth, margin = (size.width - itemWidth) / 2;
    float x = margin;
    const SkinViewCharacterItem* current = nullptr;
    for (CharacterDescriptor* character : world.characters) {
        if (!isListed(character)) continue;
        SkinViewCharacterItem* item = SkinViewCharacterItem::create();
        item->character = character;
        // The place in items, which differs from the one in world.characters as soon as a
        // character is left out.
        item->index = static_cast<int>(items.size());
        item->selected = character == world.currentCharacter;
        item->setFrame({x, size.height, itemWidth, size.height});
        row->addChild(item);
        items.push_back(item);
        if (item->selected) current = item;
        x += itemWidth;
    }
    row->setInnerSize({x + margin, size.height});

    const float middle = size.width / 2, pointer = pointerPart * size.height;
    DrawNode* arrow = DrawNode::create();
    arrow->drawTriangle({middle - pointer, size.height}, {middle + pointer, size.height},
                        {middle, size.height - pointer}, theme->foregroundColor);
    // Added to the mask and not to the row, so that the arrow stays over the middle while the
    // items move below it.
    mask->getMaskedNode()->addChild(arrow);
    // The current character may have no item in the row. At least one character must be listed,
    // since front() needs an item here and in updateKiller().
    if (!current) current = items.front();
    // The portraits begin with the leftmost item in sight: index 7 starts at 5, while index 1 is
    // held at 0.
    firstDrawn = static_cast<std::size_t>(std::max(0, current->index - itemsBesideMiddle));
    // Needs the inner size and all items in place, as it moves the row and then looks up the
    // middle item.
    scrollToItem(current);
}

void SkinView::createMachineButton(float top) {
    const float height = pt(smallMachine, usualMachine), width = machineWidth * height;
    auto* button = TitleIconSpriteMaskedButtonWithBackground::create();
    button->clickCallback = [this](Object* sender) { OnGashaponButtonClicked(sender); };
    button->setSprite("Gashapon/gashapon_icon.png", machineIcon);
    button->setText(capitals("vend.name"), SettingsManager::sharedInstance().blackFontName, machineText * height, 0);
    button->setBackgroundColors(black, ThemeManager::sharedInstance().goldColor);
    button->setColors(white, black);
    button->cornerRadius = buttonCorner * height;
    button->setFrame({(contentRoot->width() - width) / 2, top, width, height});
    contentRoot->addChild(button);
    // The part of the root above the button's top edge, plus the button and a gap. With a root of
    // 800, a top of 200, a height of 60 and a gap of 10 it is 670.
    contentHeight = contentRoot->height() - top + height + plainPt(gap);
}

// One frame reads a character's pictures and the next one draws them: together they'd hold it up.
void SkinView::update(float) {
    // Set by drawKiller(). Reading it also clears it, so each new figure delays the portraits by
    // one call only.
    if (std::exchange(hasNewKiller, false)) return;  // enough for a frame
    // Wraps round to the items left of the start: with seven items and a start at 5 the order is
    // 5, 6, 0, 1, 2, 3, 4.
    SkinViewCharacterItem* next = items[(firstDrawn + drawnCount) % items.size()];
    // The two halves of the work take turns. drawnCount rises only after the second, so both meet
    // the same item.
    isPrepared = !isPrepared;
    if (isPrepared) return next->prepareSprite();
    next->loadSprite();
    // Every item has its portrait now; without this stop the round would begin again.
    if (++drawnCount == items.size()) row->unschedule(portraits);
}

// The preview waits until the row stands still, or nearly so.
void SkinView::scrollEventListener(bool hasEnded) {
    // The distance since the last event. The exchange stores the new offset on each call, also
    // when the preview isn't updated.
    const float moved = std::abs(row->offset().x - std::exchange(lastOffset, row->offset().x));
    if (hasEnded || (row->isMoving() && moved < slow)) updateKiller();
}

void SkinView::scrollToItem(const SkinViewCharacterItem* item) {
    // The offset grows negative as the row moves left. With a row of 300 and an item of 80 at x
    // 190 it is 110 - 190 = -80, which puts the item's left edge at 110.
    row->setOffset({(row->width() - item->width()) / 2 - item->getFrame().x, 0});
    updateKiller();
}

void SkinView::updateKiller() {
    const float itemWidth = items.front()->width();
    // The side margins make offset 0 the first item's middle position, and half a width is added
    // to round to the nearest item. With items of 80, an offset of -80 gives 120 / 80 = 1.5, so
    // item 1. A row pulled past its ends can give a place outside the list, hence the clamp below.
    const int place = static_cast<int>((itemWidth / 2 - row->offset().x) / itemWidth);
    SkinViewCharacterItem* item = items[std::clamp(place, 0, static_cast<int>(items.size()) - 1)];
    // Scrolling calls this often, and a new figure is costly. As nothing happens for the same
    // item, OnSelectButtonClicked() has to call updateLockLayer() itself.
    if (item == centered) return;
    centered = item;
    drawKiller(item->character->theme);
    updateLockLayer();
    nameLabel->setText(ApplicationUtils::toUppercase(item->character->name));
}

void SkinView::drawKiller(CharacterTheme* character) {
    if (killer) killer->removeFromParent();
    killer = preview->addCharacter(character, preview->width() / 2, false);
    // Comes after the old figure has gone and the new one is in, so that pictures which both use
    // needn't be read again.
    Texture::purgeUnused();
    hasNewKiller = true;
}

void SkinView::updateLockLayer() {
    const CharacterDescriptor* character = centered->character;
    // Noted before the layer is removed, because the pointer is cleared just below.
    const bool showedLock = lockLayer != nullptr;
    if (lockLayer) lockLayer->removeFromParent();
    lockLayer = nullptr;
    ContentLockedDescriptor* lock = character->lock;
    const bool isLocked = lock && lock->locked(),
               isCurrent = character == WorldManager::sharedInstance().currentCharacter;
    // A locked character shows neither button nor tick, as the lock layer takes their place. An
    // unlocked one shows the tick if it is current and the button otherwise.
    selectButton->setVisible(!isLocked && !isCurrent);
    currentMark->setVisible(!isLocked && isCurrent);
    if (isLocked) return showLock(lock);
    if (!showedLock || !lock) return;
    const int videos = lock->unlockType == ContentLockedUnlockTypeVideos ? lock->achieved() : 0;
    VorlanManager::sharedInstance().trackEvent("universal_skin_click", character->skinEventDictionary(videos));
}

void SkinView::showLock(ContentLockedDescriptor* lock) {
    // A preview of 400 has a ground of 140, which gives a margin of 14 and a layer of 112. Its top
    // edge is at 126, so 14 stay free above and below.
    const float ground = groundPart * preview->height(), margin = lockMargin * ground, height = ground - 2 * margin;
    lockLayer = LockedContentLayer::create();
    // Through the delegate the layer can reach lockedContentLayerNoCoins(), which shakes the coins
    // in the title bar.
    lockLayer->delegate = this;
    lockLayer->textStyle.size = pt(lockText);
    lockLayer->textStyle.font = SettingsManager::sharedInstance().blackFontName;
    lockLayer->numberStyle.font = ElementCountView::digitFont;
    lockLayer->cornerRadius = lockCorner * height;
    lockLayer->setContentLocked(lock);
    lockLayer->setFrame({margin, ground - margin, preview->width() - 2 * margin, height});
    previewMask->getMaskedNode()->addChild(lockLayer, lockZ);
}

void SkinView::lockedContentLayerNoCoins(LockedContentLayer*) {
    header->titleBar->shakeCoins();
}

void SkinView::OnSelectButtonClicked(Object*) {
    CharacterDescriptor* character = centered->character;
    // The button is hidden for a locked character, but the choice doesn't rely on that alone.
    if (character->lock && character->lock->locked()) return;
    SoundManager::sharedInstance().playGood();
    // Must come before the two updates, which both ask the world for the current character.
    WorldManager::sharedInstance().setCurrentCharacter(character);
    updateSelected();
    updateLockLayer();
}

void SkinView::updateSelected() {
    // All items are gone through, since the former choice has to lose its mark too.
    for (SkinViewCharacterItem* item : items)
        item->setSelected(item->character == WorldManager::sharedInstance().currentCharacter);
}

// It tells whom it has given.
void SkinView::OnGashaponButtonClicked(Object*) {
    VendingMachineView* machine = VendingMachineView::create();
    machine->setTheme(theme);
    // The view is both the covered node and the delegate, so popupViewWillHide() gets the machine
    // back when it closes.
    machine->open(this, this, Listener::Delegate);
}

void SkinView::popupViewWillHide(PopupView* popup) {
    // The cast holds only while the vending machine is the one popup opened with this view as its
    // delegate. Another kind would need a check here first.
    const CharacterDescriptor* drawn = static_cast<VendingMachineView*>(popup)->lastCharacter;
    const auto item = std::ranges::find(items, drawn, &SkinViewCharacterItem::character);
    // If the machine gave nobody, or someone without an item in the row, the row stays where it
    // is.
    if (drawn && item != items.end()) scrollToItem(*item);
}

PopupView* Doors::openSkins(Node* covered, PopupViewDelegate* delegate) {
    SkinView* skins = SkinView::create();
    skins->open(covered, delegate);
    return skins;
}
