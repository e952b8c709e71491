/*
 * Keeps a row of power-up buttons in step with the player's stock and decides what a tap does.
 * refresh() reads the counts afresh from WorldManager, so the slots hold views and no numbers. A
 * tap goes through buttonAction() to usePowerup(), which either hands the power-up to the delegate
 * or opens a detail popup; the popup answers through powerUpDetailViewUse() and
 * popupViewDidHide(). Handing a power-up on doesn't lower the stock: apply() does that. Set
 * spacing before setFrame(), since refresh() does nothing without it.
 */
#include "overlays/PowerupAllButtonView.h"

#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "engine/Label.h"
#include "foundation/ColorManager.h"
#include "foundation/OneTimeBoolean.h"
#include "overlays/PowerupAllButtonViewDelegate.h"
#include "overlays/PowerupDetailPopupView.h"
#include "overlays/PowerupTutorialMarkWidget.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/SpriteMaskedButtonWithBackground.h"
#include "world/LevelDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/PowerUpTable.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

#include <algorithm>

namespace {

constexpr Color white{1, 1, 1, 1}, armedColor{0.8f, 1, 0, 1};

// Of a button's size
constexpr float cornerPart = 0.2f, borderPart = 0.06f, badgePlace = 0.9f, countPart = 0.3f;

// Of the count's height and of the badge's
constexpr float badgePart = 1.1f, widestBadgePart = 1.5f, middle = 0.5f, plusMiddle = 0.6f;

constexpr int mostShown = 99;
constexpr const char* digitFont = ElementCountView::digitFont;

constexpr PowerUpType buttonOrder[] = {PowerUpTypeGoldenGun, PowerUpTypeRocketLauncher, PowerUpTypeGrenade,
                                       PowerUpTypeReload};

// While the first levels teach the power-ups one by one.
constexpr int lastTeachingLevel = 7, lastBeginnersLevel = 8;

// A type that WorldManager has no descriptor for counts as none in stock.
int stockOf(PowerUpType type) {
    const PowerUpDescriptor* powerUp = WorldManager::sharedInstance().powerUpForType(type);
    return powerUp ? powerUp->count : 0;
}

// The level is dereferenced for its place, so it must not be null; usePowerup() has checked it by
// then.
void report(const char* event, PowerUpType type, const LevelDescriptor* level, ValueMap parameters = {}) {
    parameters["resource_name"] = PowerUpDescriptor::typeToStringShort(type);
    VorlanManager::sharedInstance().trackEvent(event,
                                               ApplicationUtils::mergeValueMaps(level->placeDictionary(), parameters));
}

}  // namespace

PowerupAllButtonView::PowerupAllButtonView() = default;
PowerupAllButtonView::~PowerupAllButtonView() = default;

bool PowerupAllButtonView::init() {
    if (!Widget::init()) return false;
    for (const PowerUpType type : buttonOrder) {
        const Slot& slot = slots.emplace_back(type, createButton(type), BackgroundColorView::create(),
                                              Label::create("", digitFont, 1));
        // The handler finds the type through the sender's frameTag. It must not capture the slot,
        // because a later emplace_back can move the slots and leave the reference dangling.
        slot.button->clickCallback = [this](Object* sender) { buttonAction(sender); };
        slot.badge->color = Utils::ColorManager::colorForHex("be2828");
        slot.badge->isCircle = true;
        slot.badge->addChild(slot.count);
        slot.button->addChild(slot.badge);
        addChild(slot.button);
    }
    Events::listen(this, Notifications::didUpdatePowerUpCount, [this](void*) { refresh(); });
    return true;
}

SpriteMaskedButtonWithBackground* PowerupAllButtonView::createButton(PowerUpType type) {
    auto* button = SpriteMaskedButtonWithBackground::create();
    button->setSprite(powerUpRow(type).buttonPicture, 1);
    button->frameTag = type;
    return button;
}

void PowerupAllButtonView::layoutButton(SpriteMaskedButtonWithBackground* button, Point topLeft, float size) {
    button->cornerRadius = cornerPart * size;
    button->setFrame({topLeft.x, topLeft.y, size, size});
    button->addBorder(borderPart * size, white);
}

// Types outside buttonOrder have no slot and give null, so callers must check.
SpriteMaskedButtonWithBackground* PowerupAllButtonView::buttonForType(PowerUpType type) const {
    const auto slot = std::ranges::find(slots, type, &Slot::type);
    return slot == slots.end() ? nullptr : slot->button;
}

void PowerupAllButtonView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    for (const Slot& slot : slots) {
        // The buttons are all laid out at the same corner here; refresh() then spreads out the
        // visible ones.
        layoutButton(slot.button, {}, buttonSize());
        slot.count->setFont(digitFont, countPart * buttonSize());
    }
    refresh();
}

// Hidden buttons leave no gap.
void PowerupAllButtonView::refresh() {
    // Before the first layout there is no size to place by; setFrame() calls this again once there
    // is.
    if (!isVisible() || spacing == 0 || buttonSize() == 0) return;
    float x = spacing;
    for (const Slot& slot : slots) {
        const int count = stockOf(slot.type);
        slot.button->setVisible(canShowPowerupButton(slot.type, count));
        if (!slot.button->isVisible()) continue;
        // With spacing 10 and size 50 the visible buttons start at 10, 70 and 130; a hidden one is
        // skipped before x moves on.
        slot.button->setPosition(x, buttonSize());
        slot.button->tintSpriteColor(slot.type == armed ? armedColor : white);
        updateBadge(slot, count);
        x += buttonSize() + spacing;
    }
}

void PowerupAllButtonView::updateBadge(const Slot& slot, int count) {
    slot.count->setText(getStringForCount(count));
    // The badge is a square measured by the text's height: for a count 20 high its side is 22, or
    // 30 when the wider "99+" has to fit.
    const float side = (count > mostShown ? widestBadgePart : badgePart) * slot.count->height();
    // The plus sits a little higher than a number, at 0.6 of the side instead of half.
    slot.count->setPosition(middle * side, (count > 0 ? middle : plusMiddle) * side);
    slot.badge->setFrame({0, 0, side, side});
    slot.badge->setAnchor(0.5f, 0.5f);
    slot.badge->setPosition(Point(badgePlace, badgePlace) * buttonSize());
}

std::string PowerupAllButtonView::getStringForCount(int count) {
    // 99 still reads "99", 100 reads "99+", and an empty stock reads "+" to say that more can be
    // had.
    if (count > mostShown) return std::to_string(mostShown) + "+";
    return count > 0 ? std::to_string(count) : "+";
}

// Golden guns are never offered. The others wait in the first levels until the player has one, was
// taught it, or has gone on.
bool PowerupAllButtonView::canShowPowerupButton(PowerUpType type, int count) const {
    const SettingsManager& settings = SettingsManager::sharedInstance();
    // The stock alone decides for golden guns, and whatever the player owns is shown in any level.
    if (count > 0 || type == PowerUpTypeGoldenGun) return count > 0;
    if (settings.powerupsTutorial == 0 || !settings.abTestsApplied) return true;
    if (!level || level->position > lastTeachingLevel) return true;
    // A level without a world is treated as a classic one, so its buttons can still be held back.
    const int world = level->world ? level->world->position : WorldPositionClassic;
    if (world != WorldPositionClassic && world != WorldPositionSinglePlay) return true;
    const LevelDescriptor* last =
        WorldManager::sharedInstance().worldAtIndex(WorldPositionClassic)->lastUnlockedLevel();
    if (last && last->position > lastBeginnersLevel) return true;
    // What is left is an early level in one of the two worlds, with none in stock. At position 5,
    // with nothing unlocked beyond 8, only the power-up's own tutorial key brings its button up.
    return OneTimeBoolean::boolForKey("tutorial_powerup_" + PowerUpDescriptor::typeToStringShort(type));
}

void PowerupAllButtonView::tintPowerupButton(PowerUpType type) {
    // Using something that isn't a weapon leaves the armed weapon and its tint as they were.
    if (!powerUpRow(type).isWeapon) return;
    armed = type;
    for (const Slot& slot : slots) slot.button->tintSpriteColor(slot.type == armed ? armedColor : white);
}

void PowerupAllButtonView::buttonAction(Object* sender) {
    if (!delegate) return;
    const auto type = static_cast<PowerUpType>(dynamic_cast<SpriteMaskedButtonWithBackground*>(sender)->frameTag);
    // A null level from the delegate means no, and usePowerup() turns it away before anything is
    // used or reported.
    usePowerup(type, delegate->powerUpAllButtonViewCanBeUsed(this), false);
}

// With 3 in stock it calls the delegate and returns true; with 0 it opens the popup and returns
// false. A golden gun with 0 does neither, yet the click is still reported.
bool PowerupAllButtonView::usePowerup(PowerUpType type, LevelDescriptor* playedLevel, bool friendlyFire) {
    SettingsManager& settings = SettingsManager::sharedInstance();
    const bool isAmbulance = type == PowerUpTypeDefibrillator;
    if (isAmbulance && settings.defibrillatorEnabled == 0) return false;
    if (!delegate || !playedLevel) return false;

    const int count = stockOf(type);
    const bool isOwned = count > 0, isOffered = !isOwned && type != PowerUpTypeGoldenGun;
    // This limit applies just to the offer: an ambulance in stock is used without asking it.
    if (isOffered && isAmbulance && !settings.canShowDefibrillatorPopup()) return false;
    if (isOwned) {
        tintPowerupButton(type);
        delegate->powerUpAllButtonViewUse(this, type, false, false);
    }
    if (isOffered) {
        delegate->powerUpAllButtonViewDidShowPopup(this);
        PowerupDetailPopupView* popup = createPopup(type, playedLevel);
        popup->friendlyFire = friendlyFire;
        popup->show();
    }
    report("powerup_clicked", type, playedLevel, {{"popup_opened", isOffered}, {"resource_quantity", count}});
    return isOwned;
}

PowerupDetailPopupView* PowerupAllButtonView::createPopup(PowerUpType type, LevelDescriptor* playedLevel) {
    PowerupDetailPopupView* popup = PowerupDetailPopupView::create();
    // The bar plays both parts: as delegate it hears of the closing, as detailDelegate of the use.
    popup->delegate = this;
    popup->detailDelegate = this;
    popup->setTheme(theme);
    popup->type = type;
    popup->level = playedLevel;
    return popup;
}

void PowerupAllButtonView::showTutorialPopup(PowerUpType type, LevelDescriptor* playedLevel, bool fromResetBar) {
    PowerupDetailPopupView* popup = createPopup(type, playedLevel);
    popup->isTutorial = true;
    popup->fromResetBar = fromResetBar;
    popup->show();
}

// The popup has added to the stock before this call, so the delegate can use one at once.
void PowerupAllButtonView::powerUpDetailViewUse(PowerupDetailPopupView* popup, PowerUpType type) {
    SoundManager::sharedInstance().playGood();
    if (!delegate) return;
    tintPowerupButton(type);
    delegate->powerUpAllButtonViewUse(this, type, popup->isTutorial, popup->fromResetBar);
}

void PowerupAllButtonView::popupViewDidHide(PopupView* popup) {
    if (const auto* detail = dynamic_cast<PowerupDetailPopupView*>(popup)) {
        if (detail->isTutorial) {
            report("powerup_tutorial", detail->type, detail->level);
        } else {
            // A paid video sets availed before the popup hides, so the report can rely on it here.
            report("powerup_popup", detail->type, detail->level, {{"availed", detail->availed}});
        }
    }
    if (delegate) delegate->powerUpAllButtonViewDidHidePopup(this);
}

void PowerupAllButtonView::apply(PowerUpType type) {
    if (type == armed) tintPowerupButton(PowerUpTypeNone);
    WorldManager::sharedInstance().addPowerUps(type, -1);
    hideTutorialMarkWidget();
}

void PowerupAllButtonView::showTutorialMarkWidget(Point point) {
    // Hiding the old mark first keeps a second call from leaving it behind with no pointer to it.
    hideTutorialMarkWidget();
    tutorialMark = PowerupTutorialMarkWidget::create();
    tutorialMark->show(point, buttonSize());
}

void PowerupAllButtonView::hideTutorialMarkWidget() {
    if (tutorialMark) tutorialMark->hide();
    tutorialMark = nullptr;
}
