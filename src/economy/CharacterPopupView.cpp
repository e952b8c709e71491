/*
 * Shows a card with a character's portrait and name, a caption and, if the player can switch
 * characters at once, a button for that. Both ways in, give and Doors::showNewCharacter, go
 * through present, which fills in the fields before opening, because the layout reads them.
 * layoutContent stacks the rows, lays the name over the card and reports the event. The portrait
 * follows a moment later through an action that runs on the card.
 */
#include "economy/CharacterPopupView.h"

#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/CardButton.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/Portrait.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr Color black{0, 0, 0, 1};
constexpr float gap = 10, textMargin = 15, captionSize = 20;

// Parts of the card's side
constexpr float portraitPart = 0.75f, namePart = 0.09f;
constexpr float nameRoom = 0.62f;  // between ribbon and cross
// The band is longer than the corner is wide, so its ends reach past the card's edges. With a side
// of 400 it is 200 by 40, and its middle lies 36 from both edges, about 51 from the corner along
// the diagonal. Its inner edge is then about 71 from the corner, where the card is some 142 wide
// across the corner, less than 200.
constexpr float ribbonLength = 0.5f, ribbonHeight = 0.1f, ribbonInset = 0.09f;

// Parts of the ribbon's height
constexpr float goldPart = 0.8f, ribbonText = 0.7f;

// Large pictures take time: they are drawn after the frame that opens the card, which is still below the screen.
constexpr float portraitDelay = 0.04f;

void present(CharacterDescriptor* character, bool isNew) {
    CharacterPopupView* popup = CharacterPopupView::create();
    popup->character = character;
    popup->isNew = isNew;
    popup->open();
}

}  // namespace

bool CharacterPopupView::init() {
    if (!PopupView::init()) return false;
    isOnTop = true;
    widthFactor = 0.9f;
    createQuit();
    createOriginAd();
    return true;
}

float CharacterPopupView::layoutContent(float width) {
    // Without a character to equip, the button's row is passed as null.
    const bool canEquip = SettingsManager::sharedInstance().equipNowCharacter > 0;
    const float top =
        stackRows({canEquip ? createCardButton("skins.equipnow", width, plainPt(gap), [this] { Equip(); }) : nullptr,
                   createCaption(width - 2 * plainPt(textMargin)), createCard(width)},
                  width, plainPt(gap));

    // The name isn't a row of its own: it lies over the card, so it has to wait for the top that
    // stackRows gives.
    const float nameSize = namePart * width;
    Label* name = createPictureText(character->name, nameSize);
    name->setFont(SettingsManager::sharedInstance().boldFontName, nameSize);
    // Shrinks long names and leaves short ones as they are. At a width of 400 there is room for
    // 248: a name of 310 is scaled by 0.8, one of 200 keeps 1.
    name->setScale(std::min(1.f, nameRoom * width / name->width()));
    name->setPosition(width / 2, top - nameSize);
    contentRoot->addChild(name);
    // Sent from the layout, so laying the content out again would send it again.
    eventUnlock();
    return top;
}

Node* CharacterPopupView::createCard(float side) const {
    MaskedView* card = MaskedView::create();
    card->rect({0, 0, side, side});
    preparePortrait(character->theme, side, portraitPart);
    // The action reads the character and the theme when it fires, not when it is made. By then the
    // ribbon is in place, hence the portrait's order of -1, which puts it underneath.
    card->run(Actions::sequence({Actions::delay(portraitDelay), Actions::call([=, this] {
                                     Sprite* portrait = createPortrait(
                                         character->theme, side, portraitPart,
                                         Utils::ColorManager::colorForColorStruct(theme->backgroundColor));
                                     portrait->setAnchor(0, 0);
                                     card->getMaskedNode()->addChild(portrait, -1);
                                 })}));
    if (isNew) card->getMaskedNode()->addChild(createRibbon(side));
    return card;
}

// Across the card's top-left corner.
Node* CharacterPopupView::createRibbon(float side) const {
    const float length = ribbonLength * side, height = ribbonHeight * side, inset = ribbonInset * side;
    // Anchored in the middle, so that the position below sets the band's centre and the rotation
    // turns it about that point.
    const auto band = [length](Color color, float bandHeight) {
        BackgroundColorView* view = BackgroundColorView::create();
        view->color = color;
        view->setFrame({0, 0, length, bandHeight});
        view->setAnchor(0.5f, 0.5f);
        return view;
    };
    Node* ribbon = band(black, height);
    // Gold on a higher black band leaves black edges: at a height of 40 the gold takes 32, with 4
    // of black above and below.
    Node* gold = band(ThemeManager::sharedInstance().goldColor, goldPart * height);
    Label* text = ApplicationUtils::createLabel(capitals("tip.new"), SettingsManager::sharedInstance().blackFontName,
                                                ribbonText * height);
    text->setTextColor(byteColor(black));
    for (Node* part : {gold, static_cast<Node*>(text)}) {
        part->setPosition(length / 2, height / 2);
        ribbon->addChild(part);
    }
    ribbon->setPosition(inset, side - inset);
    ribbon->setRotation(-45);
    return ribbon;
}

Node* CharacterPopupView::createCaption(float width) const {
    Label* label =
        ApplicationUtils::createLabel(capitals("character.new"), SettingsManager::sharedInstance().boldFontName,
                                      plainPt(captionSize), {width, 0}, HorizontalAlign::Center);
    label->setTextColor(byteColor(theme->menuTextColor));
    return label;
}

void CharacterPopupView::Equip() {
    VorlanManager::sharedInstance().trackEvent("equip_now_suits", ValueMap{{"resource_name", character->name}});
    SoundManager::sharedInstance().playGood();
    WorldManager::sharedInstance().setCurrentCharacter(character);
    hide();
}

void CharacterPopupView::eventUnlock() {
    VorlanManager::sharedInstance().trackEvent("universal_skin_click", character->skinEventDictionary(0));
}

bool CharacterPopupView::give(CharacterDescriptor* character) {
    // Has to be read before unlockCharacter below changes the answer. A character without a lock
    // counts as one the player already had.
    const bool isNew = character->lock && character->lock->locked();
    present(character, isNew);
    WorldManager::sharedInstance().unlockCharacter(character);
    return isNew;
}

// Shows the ribbon whatever the lock says, and leaves unlocking to the caller.
void Doors::showNewCharacter(CharacterDescriptor* character) {
    present(character, true);
}
