#include "play/GameView.h"

// GameView_elements.cpp
void GameView::createElement(CutElement*) {}
void GameView::drawShape(CuttableComposedShape*, Rect, Utils::UCGContext*, bool, bool) {}
void GameView::createPinTextures() {}
void GameView::didAddJoint(Box2DJoint*) {}
void GameView::willRemoveJoint(Box2DJoint*) {}

// GameView_characters.cpp
void GameView::createGrenadeTextureAndTrailerForWeapon(Weapon*, CharacterTheme*) {}

// GameView_outcome.cpp
bool GameView::levelComplete() {
    return false;
}
bool GameView::shouldShowResetBar() {
    return false;
}
void GameView::updateAllVictimsAreKilled() {}
void GameView::checkIfLevelIsComplete() {}
void GameView::showResetBarIfNecessary() {}
void GameView::ButtonActionQuit() {}
void GameView::resetAnimatedAction() {}
void GameView::resetAction() {}

// GameView_powerups.cpp
void GameView::skipViewDidSkip(SkipView*) {}
void GameView::skipViewDidShowStore(SkipView*) {}
void GameView::skipViewDidHideStore(SkipView*) {}
void GameView::powerUpViewUse(PowerUpView*, PowerUpType) {}
void GameView::powerUpViewDidShowPopup(PowerUpView*) {}
void GameView::powerUpViewDidHidePopup(PowerUpView*) {}
bool GameView::powerUpViewCanBeUsed(PowerUpView*) {
    return false;
}
void GameView::powerUpAllButtonViewUse(PowerupAllButtonView*, PowerUpType, bool, bool) {}
void GameView::powerUpAllButtonViewDidShowPopup(PowerupAllButtonView*) {}
void GameView::powerUpAllButtonViewDidHidePopup(PowerupAllButtonView*) {}
LevelDescriptor* GameView::powerUpAllButtonViewCanBeUsed(PowerupAllButtonView*) {
    return nullptr;
}
void GameView::resetRefillViewDidShow(ResetRefillView*) {}
void GameView::resetRefillViewDidHide(ResetRefillView*, int) {}
