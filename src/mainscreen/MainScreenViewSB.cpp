/*
 * Builds the hub as one room measured in its own units and multiplied by scale, so that the whole
 * picture grows and shrinks together. layoutView sets scale first, then puts up background,
 * furniture, bar and buttons. The background has to stand before the furniture, because
 * createDecorations ends by colouring it after the lamp's level. The world chosen in init is what
 * both the play button and the level list use. Offers on the furniture are only scheduled here,
 * through showUpgradesLater.
 */
#include "mainscreen/MainScreenViewSB.h"

#include "ads/VorlanManager.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/DecorationWidget.h"
#include "mainscreen/OtherModesPopupView.h"
#include "mainscreen/TextButtons.h"
#include "scenes/GameScene.h"
#include "services/SettingsManager.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleBarView.h"
#include "ui/ViewUtils.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

#include <algorithm>

using Utils::ColorManager::colorForHex;

namespace {

// In the room's units
constexpr float roomHeight = 1800, narrowestRoom = 1040;
constexpr float floorTop = 900, boardTop = 210, propsTop = 290;  // from the ceiling down
// How far the lamp's upper edge lies above the point where its shade is to begin.
constexpr float lampCord = 62;
constexpr float playHeight = 200, playPadding = 60, playBottom = 150;
constexpr Size modesSize{240, 120};
constexpr float modesBottom = 15, modesIcon = 0.6f, modesCorner = 0.2f;  // of its height

// The least size of the wall in relation to the room, used as long as that covers the screen's
// width.
constexpr float wallScale = 1.1f;
constexpr float walletBottom = 0.95f;  // of the bar's height, from the ceiling down

constexpr float plainBorder = 1;
constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};

// The index into offerDelays is the number of bubbles already shown, 0 to 2, so the array needs
// three entries.
constexpr float firstOfferDelay = 2, offerDelays[] = {0.6f, 1, 2};  // seconds, by the offers that are there

// By the lamp's level
constexpr struct {
    // Hex colours for the layer behind the wall and for the floor. The row number is the lamp's
    // level, so a further level needs a row here and a wall_lvl picture.
    const char *wall, *floor;
} lights[] = {
    {"694a9b", "7653ae"},
    {"6c707e", "7a7d8b"},
    {"575385", "676392"},
    {"aca434", "c0b73a"},
};

constexpr const char* playEvent = "open_classic";

}  // namespace

// The world is picked once and kept for the life of the view, so a later change of the setting
// doesn't reach an existing hub. If the base fails, no world is set.
bool MainScreenViewSB::init() {
    if (!MainScreenViewBase::init()) return false;
    hasBackground = false;
    const bool isSinglePlay = SettingsManager::sharedInstance().singlePlayModeTest >= 1;
    world = WorldManager::sharedInstance().worldAtIndex(isSinglePlay ? WorldPositionSinglePlay : WorldPositionClassic);
    return true;
}

void MainScreenViewSB::layoutView() {
    MainScreenViewBase::layoutView();
    const float room = height() - ViewUtils::completeTopPadding() - ViewUtils::completeBottomPaddingWithBanner();
    // The tighter direction decides. With 900 of usable height and a width of 600 the candidates
    // are 0.5 and about 0.577, so scale is 0.5 and nothing is cut off at the sides.
    scale = std::min(room / roomHeight, width() / narrowestRoom);
    createBackgroundElements();
    createDecorations();
    addBar(width(), false);
    addButtons();
    // When startFirstLevel returns true, no offer is scheduled from here; setAsVisible does it
    // later.
    if (!startFirstLevel(world, [this] { playClassicLastLevel(); })) showUpgradesLater(firstOfferDelay);
}

void MainScreenViewSB::createBackgroundElements() {
    // The edge between wall and floor, counted from the bottom. A height of 1000 and a scale of
    // 0.5 give 1000 - 450 = 550: the floor layer is that tall and the wall stands on it.
    const float floor = height() - scale * floorTop;
    contentRoot->addChild(backLayer = ColorLayer::create({}, {width(), 2 * height()}));
    contentRoot->addChild(floorLayer = ColorLayer::create({}, {width(), floor}));

    contentRoot->addChild(wall = Sprite::create("Misc/SecretBase/wall_lvl_0.png"));
    // On wide screens the room is narrower than the view, so the wall is enlarged until it spans
    // the width. At scale 0.5, a picture 1000 wide on a screen of 600 gets max(0.55, 0.6) = 0.6.
    wall->setScale(std::max(wallScale * scale, width() / wall->width()));
    wall->setAnchor(0.5f, 0);
    wall->setPosition(width() / 2, floor);

    Sprite* props = Sprite::create("Misc/SecretBase/extra_props.png");
    props->setScale(scale);
    props->setAnchor(0.5f, 1);
    props->setPosition(width() / 2, height() - scale * propsTop);
    contentRoot->addChild(props);
}

// Runs once the furniture is up and again after a lamp upgrade. Without a lamp the room looks as
// at level 0. Level 2, for example, takes the third row of lights and wall_lvl_2.png.
void MainScreenViewSB::updateBackgroundElements() {
    const DecorationWidget* lamp = decorationOfType(DecorationViewTypeLamp);
    const int level = lamp ? lamp->level : 0;
    backLayer->setColor(byteColor(colorForHex(lights[level].wall)));
    floorLayer->setColor(byteColor(colorForHex(lights[level].floor)));
    wall->setPicture(format("Misc/SecretBase/wall_lvl_%i.png", level));
}

// The board under the ceiling, wardrobe and shop side by side below it, and under them table and briefcase.
void MainScreenViewSB::createDecorations() {
    const float middle = width() / 2, top = height() - scale * boardTop;
    const auto* board = addDecoration(DecorationViewTypeBountyBoard, {0.5f, 1}, {middle, top});
    // The widgets got scale when they were initialized, so their heights are subtracted as they
    // are, while the plain constants still have to be multiplied.
    const float y = top - board->height();
    const auto* wardrobe = addDecoration(DecorationViewTypeWardrobe, {1, 1}, {middle, y});
    const auto* shop = addDecoration(DecorationViewTypeShop, {0, 1}, {middle, y});
    addDecoration(DecorationViewTypeBriefcase, {0, 1}, {middle, y - shop->height()});
    addDecoration(DecorationViewTypeTable, {1, 1}, {middle, y - wardrobe->height()});
    // With a height of 1000, a bar of 100 and a scale of 0.5 the shade begins at 905 and the
    // lamp's upper edge is at 936.
    const float lampShade = height() - walletBottom * TitleBarView::barHeight();  // the cord is behind the wallet
    addDecoration(DecorationViewTypeLamp, {0.5f, 1}, {middle, lampShade + scale * lampCord});
    // Must follow the lamp's addDecoration, since the level is read from the list of decorations.
    updateBackgroundElements();
}

// The position is where the anchor comes to lie. The widget goes into contentRoot to be seen and
// into decorations to be found by decorationOfType, which the upgrades depend on.
DecorationWidget* MainScreenViewSB::addDecoration(DecorationViewType type, Point anchor, Point position) {
    DecorationWidget* decoration = DecorationWidget::create();
    decoration->owner = this;
    decoration->initializeWithType(type, scale);
    decoration->setAnchor(anchor);
    decoration->setPosition(position);
    contentRoot->addChild(decoration);
    decorations.push_back(decoration);
    return decoration;
}

void MainScreenViewSB::addButtons() {
    // Where the room ends when the height decides the scale: with a height of 1000 and paddings of
    // 40 and 60, scale is 0.5, and 1800 units down from the ceiling leave 100.
    const float bottom = ViewUtils::completeTopPadding() + ViewUtils::completeBottomPaddingWithBanner();
    const auto place = [&](MaskedButtonWithBackground* button, float y, void (MainScreenViewSB::*action)()) {
        button->clickCallback = [this, action](Object*) { (this->*action)(); };
        button->setAnchor(0.5f, 0);
        button->setPosition(width() / 2, bottom + scale * y);
        contentRoot->addChild(button);
    };
    // The play button starts 150 units up. The modes button below it reaches from 15 to 135, which
    // leaves 15 units between them.
    place(createTextButton(scale * playHeight, 0.8f * scale * (playHeight - playPadding), scale * playPadding, true,
                           "level.play"),
          playBottom, &MainScreenViewSB::playClassicLastLevel);

    auto* modes = IconSpriteMaskedButtonWithBackground::create();
    modes->setType(IconSprite::IconViewTypeGrid, modesIcon);
    modes->cornerRadius = modesCorner * scale * modesSize.height;
    modes->setColors(white, black);
    modes->setBackgroundColors(black, white);
    modes->setFrame({{}, modesSize * scale});
    place(modes, modesBottom, &MainScreenViewSB::openOtherMissions);
}

TextMaskedButtonWithBackground* MainScreenViewSB::createTextButton(float height, float fontSize, float padding,
                                                                   bool isThemed, const char* textKey) {
    // The leading colons pick the free function; without them the name would mean this method,
    // whose parameters come in another order.
    TextMaskedButtonWithBackground* button = ::createTextButton(textKey, fontSize, height, 1.5f * padding);
    if (isThemed) {
        paintInThemeColors(button);
    } else {
        button->addBorder(plainPt(plainBorder), white);
    }
    return button;
}

void MainScreenViewSB::setAsVisible() {
    MainScreenViewBase::setAsVisible();
    // If a check is already waiting, this one is dropped and the earlier delay counts, for
    // instance the two seconds from layoutView.
    if (isUncovered()) showUpgradesLater(offerDelays[(videoBubble ? 1 : 0) + (coinBubble ? 1 : 0)]);
}

void MainScreenViewSB::playClassicLastLevel() {
    LevelDescriptor* level = world->levelToPlay();
    // Returns before the event is tracked, because the list tracks the same one itself; either way
    // it is sent once.
    if (!level) return openClassicLevelList();
    VorlanManager::sharedInstance().trackEvent(playEvent);
    GameScene::open(level);
}

// The lists tell this view that they cover it, and not the hub: no offer comes meanwhile.
void MainScreenViewSB::openClassicLevelList() {
    VorlanManager::sharedInstance().trackEvent(playEvent);
    LevelBasedModePopup* levels = LevelBasedModePopup::create();
    // The type comes from the world's position, so the list belongs to the same world as the play
    // button.
    levels->initWithType(LevelBasedModePopup::typeOfWorld(world->position));
    levels->open(this, this, PopupView::Listener::Delegate);
    VorlanManager::sharedInstance().trackUIViewsEvent(world->gameMode());
}

void MainScreenViewSB::openOtherMissions() {
    OtherModesPopupView::create()->open(this, this, PopupView::Listener::Delegate);
    VorlanManager::sharedInstance().trackUIViewsEvent("othermissions");
}
