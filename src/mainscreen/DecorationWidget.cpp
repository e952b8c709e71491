/*
 * Shows one piece of furniture at its stored level and plays the change to the next one.
 * initializeWithType reads the level and builds the picture, so it has to run before upgrade,
 * which needs both. upgrade saves the new level first and then animates, and showLevel swaps the
 * picture between fading out and fading in.
 */
#include "mainscreen/DecorationWidget.h"

#include "engine/Actions.h"
#include "engine/Label.h"
#include "engine/ParticleEffect.h"
#include "engine/Sprite.h"
#include "engine/Store.h"
#include "mainscreen/DecorationTable.h"
#include "mainscreen/MainScreenViewSB.h"
#include "services/Placeholders.h"
#include "services/SoundManager.h"
#include "ui/TextMaskedButtonWithBackground.h"

#include <algorithm>

namespace {

// In the room's units
constexpr float buttonHeight = 80, buttonPadding = 32;
constexpr Point wardrobeButton{374, 100}, shopButton{290, 140};

constexpr float leavingTime = 0.1f, comingTime = 0.2f;
constexpr float smallest = 0.1f;

}  // namespace

std::string DecorationWidget::stringForType(DecorationViewType type) {
    return decorationRow(type).levelKey;
}

std::string DecorationWidget::spriteForTypeAtLevel(DecorationViewType type, int level) {
    // The lamp's level is wrapped by lampLooks, so a number past its last look still names one of
    // its pictures.
    return fillPlaceholders(decorationRow(type).picture, {type == DecorationViewTypeLamp ? level % lampLooks : level});
}

void DecorationWidget::initializeWithType(DecorationViewType newType, float newScale) {
    type = newType;
    scale = newScale;
    // A stored number outside the range is moved to the nearer end before it picks a picture.
    level = std::clamp(Store::getInt(stringForType(type)), 0, highestDecorationLevel);
    addChild(picture = Sprite::create(spriteForTypeAtLevel(type, level)));
    picture->setScale(scale);
    setContentSize({scale * picture->width(), scale * picture->height()});
    picture->setPosition(width() / 2, height() / 2);
    if (type == DecorationViewTypeWardrobe) addTextButton("skins.title", wardrobeButton);
    if (type == DecorationViewTypeShop) addTextButton("shop.title", shopButton);
}

void DecorationWidget::addTextButton(const char* textKey, Point middle) {
    // At scale 0.5 the three measures are 40, 24 and 16; the middle shrinks with them, so the
    // button keeps its place on the picture.
    textButton = MainScreenViewSB::createTextButton(scale * buttonHeight, scale * (buttonHeight - buttonPadding),
                                                    scale * buttonPadding, false, textKey);
    textButton->clickCallback = [this](Object*) { onButtonTap(); };
    textButton->setAnchor(0.5f, 0.5f);
    textButton->setPosition(middle * scale);
    addChild(textButton);
}

void DecorationWidget::onButtonTap() {
    if (owner) owner->decorationWidgetOnButtonHit(this);
}

void DecorationWidget::upgrade() {
    if (level >= highestDecorationLevel) return;
    const bool isLamp = type == DecorationViewTypeLamp;
    level = isLamp ? (level + 1) % lampLooks : level + 1;
    SoundManager::sharedInstance().playNext();
    // Stored before the animation starts, so the new level does not depend on the animation
    // reaching its end.
    Store::setInt(stringForType(type), level);
    Store::flush();

    if (textButton) textButton->setVisible(false);
    picture->run(Actions::sequence({Actions::fadeOut(leavingTime), Actions::call([this] { showLevel(); }),
                                    Actions::fadeIn(comingTime), Actions::call([this] {
                                        if (textButton) textButton->setVisible(true);
                                    })}));
    if (isLamp) return;
    // Runs beside the fade with the same two times, so the picture is smallest when showLevel
    // swaps it. It grows back to the widget's scale, not to 1.
    picture->run(Actions::sequence({Actions::scaleTo(leavingTime, smallest), Actions::scaleTo(comingTime, scale)}));
}

void DecorationWidget::showLevel() {
    picture->setPicture(spriteForTypeAtLevel(type, level));
    if (auto* stars = ParticleEffect::create("Misc/SecretBase/decoration_upgrade_particle_star.plist")) {
        stars->setPosition(picture->position());
        addChild(stars);
    }
}
