#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "foundation/Box2DWorld.h"
#include "foundation/Geometry.h"
#include "foundation/InteractionsManager.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/PowerupUsedTextWidget.h"
#include "play/DefibrillatorActiveAnimation.h"
#include "play/GameView.h"
#include "play/Killer.h"
#include "play/LifePolygon.h"
#include "play/Victim.h"
#include "play/Weapon.h"
#include "services/SoundManager.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"
#include "world/LevelDescriptor.h"
#include "world/PowerUpDescriptor.h"

#include <algorithm>
#include <iterator>

namespace {

// In seconds, from the alarm to the hostages' way to hospital and on to the end of the rescue.
constexpr float loadingTime = 0.8f, leavingTime = 1;

void reportUse(PowerUpType type, const LevelDescriptor* level) {
    ValueMap parameters{{"powerup_name", PowerUpDescriptor::typeToStringShort(type)}};
    if (level) parameters.merge(level->placeDictionary());
    VorlanManager::sharedInstance().trackEvent("powerup_use", parameters);
}

}  // namespace

// A weapon leaves the stock when it is fired, everything else at once.
void GameView::activatePowerup(PowerUpType type) {
    soundManager->playGood();
    if (type == PowerUpTypeDefibrillator) {
        powerUpAllView->apply(type);
        useDefibrillator();
    } else if (type == PowerUpTypeReload) {
        ++reloadUses;
        restoreLives();
        powerUpAllView->apply(type);
        InteractionsManager::sharedInstance().ignoreInteractionsBriefly();  // a double tap spends one
    } else {
        armKiller(type);
    }
    reportUse(type, level);
    powerupUsedText(type);
}

// The defibrillator says it in its own way.
void GameView::powerupUsedText(PowerUpType type) {
    if (type == PowerUpTypeDefibrillator) return;
    PowerupUsedTextWidget::create()->show(type);
    if (type == PowerUpTypeRocketLauncher) showPowerupTutorialMark();
}

// For the next shot.
void GameView::armKiller(PowerUpType type) {
    if (!killer) return;
    if (killer->savedWeapon) killer->revertWeapon();
    rocketUses += type == PowerUpTypeRocketLauncher;
    grenadeUses += type == PowerUpTypeGrenade;

    CharacterTheme* skin = ThemeManager::sharedInstance().currentCharacter;
    skin->updateSizes(killer->bodyScale / CharacterTheme::widthPart);
    Weapon* weapon = Weapon::create();
    weapon->type = type;
    weapon->isGrenade = type == PowerUpTypeGrenade;
    weapon->texture->parent = killerNode;
    const Size size = weapon->isGrenade ? Utils::sizePlusExtra(skin->grenadeSize, skin->grenadeMargin) : skin->gunSize;
    weapon->texture->createPolygonAndTextureWithSize(size, false, [&](const auto& context) {
        if (type == PowerUpTypeGrenade) {
            skin->drawSuperGrenadeInContext(context, {{}, size});
        } else if (type == PowerUpTypeRocketLauncher) {
            skin->drawRocketLauncherInContext(context, {{}, size});
        } else {
            skin->drawGunInContext(context, {{}, size}, ThemeManager::sharedInstance().goldColor);
        }
    });
    prepareWeapon(weapon, skin, killer);
    killer->updateWeaponAndSave(weapon);
}

// The hostages leave the level, dead or alive, and none is missed any more.
void GameView::useDefibrillator() {
    resetBar->setVisible(false);
    DefibrillatorActiveAnimation::create()->show(hostages());
    run(Actions::sequence({Actions::delay(loadingTime), Actions::call([this] { carryHostagesOff(); }),
                           Actions::delay(leavingTime), Actions::call([this] {
                               if (ownBody && ownBody->killed) ownBody.reset();  // the shooter stands up again
                               hideResetBar(false);
                           })}));
}

RefList<Victim> GameView::hostages() const {
    RefList<Victim> found;
    std::ranges::copy_if(victims, std::back_inserter(found), &Victim::hostage);
    return found;
}

void GameView::carryHostagesOff() {
    for (Victim* hostage : hostages()) {
        removeFromWorld(hostage);
        // The shooter's own body is still held: it mustn't be seen.
        for (int i = 0; KillablePart* part = hostage->partForIndex(i); ++i)
            if (part->texture) part->texture->stopDrawing();
    }
    requiredHostages = 0;
    lossReported = false;
}

void GameView::skipViewDidSkip(SkipView*) {
    skipRequested = true;
}

void GameView::skipViewDidShowStore(SkipView*) {
    stopped = true;
}

void GameView::skipViewDidHideStore(SkipView*) {
    stopped = false;
    if (!skipRequested) return;
    skipRequested = false;
    levelForcedComplete = true;
    checkIfLevelIsComplete();
}

// A tutorial lets the player use a weapon by a tap of their own. The reload is only used at once
// when the tutorial opened over the reset bar.
void GameView::powerUpAllButtonViewUse(PowerupAllButtonView*, PowerUpType type, bool fromTutorial, bool fromResetBar) {
    if (!fromTutorial) return activatePowerup(type);
    if (type == PowerUpTypeReload && fromResetBar) {
        hideResetBar(true);
        lossReported = false;
        activatePowerup(type);
    }
    if (type == PowerUpTypeRocketLauncher || type == PowerUpTypeGrenade) powerupTutorialTrigger(type);
}

void GameView::powerUpAllButtonViewDidShowPopup(PowerupAllButtonView*) {
    pauseDisplayStack();
}

void GameView::powerUpAllButtonViewDidHidePopup(PowerupAllButtonView*) {
    resumeDisplayStack();
}

LevelDescriptor* GameView::powerUpAllButtonViewCanBeUsed(PowerupAllButtonView*) {
    return canUsePowerup() ? level : nullptr;
}

void GameView::resetRefillViewDidShow(ResetRefillView*) {
    pauseDisplayStack();
}

void GameView::resetRefillViewDidHide(ResetRefillView*, int restartsAdded) {
    refillOffered = false;
    restartsLeft += restartsAdded;
    if (restartsAdded > 0) resetAction();
    resumeDisplayStack();
}
