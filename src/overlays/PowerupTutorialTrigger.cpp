/*
 * Darkens the screen and puts a copy of one power-up button exactly over the real one in the bar,
 * with a hand above it. A tap on the copy uses the power-up through the bar and closes the
 * overlay. show() reads the bar and the type, so both must be set before it.
 */
#include "overlays/PowerupTutorialTrigger.h"

#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "foundation/DeviceInfo.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/PowerupTutorialMarkWidget.h"
#include "ui/SpriteMaskedButtonWithBackground.h"

namespace {

constexpr std::uint8_t dimOpacity = 175;
constexpr float dimTime = 0.3f, pointingTime = 0.5f;  // seconds

}  // namespace

bool PowerupTutorialTrigger::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    setSwallowTouches(true);
    setAnchor(0, 0);
    setContentSize(DeviceInfo::getInstance().visibleSize);
    addChild(dimLayer = ColorLayer::create({0, 0, 0, 0}, contentSize()));
    return true;
}

void PowerupTutorialTrigger::show() {
    // For another type the widget never enters the scene, so nothing blocks the game.
    if (powerUpType != PowerUpTypeRocketLauncher && powerUpType != PowerUpTypeGrenade) return;
    Scenes::running()->addChild(this, 10000);
    dimLayer->run(Actions::fadeTo(dimTime, dimOpacity));  // while the popup before it brightens
    const SpriteMaskedButtonWithBackground* covered = powerUpBar->buttonForType(powerUpType);
    // The top left corner of the real button in screen coordinates, since the copy has another
    // parent.
    const Point topLeft = covered->toScreen({0, covered->height()});
    const float size = powerUpBar->buttonSize();

    auto* button = PowerupAllButtonView::createButton(powerUpType);
    button->clickCallback = [this](Object*) { buttonAction(); };
    PowerupAllButtonView::layoutButton(button, topLeft, size);
    addChild(button);
    // The tip lies over the button's middle, half a spacing above its top: with size 60 and
    // spacing 8 that is 30 to the right and 4 up.
    addChild(PowerupTutorialMarkWidget::createHand(topLeft + Point(size, powerUpBar->spacing) / 2, size, pointingTime));
}

void PowerupTutorialTrigger::buttonAction() {
    // Comes before hide(), as leaving the parent may release this widget and its fields.
    powerUpBar->usePowerup(powerUpType, levelDescriptor, false);
    hide();
}
