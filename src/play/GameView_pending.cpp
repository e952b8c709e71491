/*
 * Gives some methods of GameView empty bodies, so that calls to them link and do nothing, as when
 * createInitialElements passes on its elements.
 */
#include "play/GameView.h"

// GameView_elements.cpp
void GameView::createElement(CutElement*) {}
void GameView::drawShape(CuttableComposedShape*, Rect, Utils::UCGContext*, bool, bool) {}
void GameView::createPinTextures() {}
void GameView::didAddJoint(Box2DJoint*) {}
void GameView::willRemoveJoint(Box2DJoint*) {}

// GameView_characters.cpp
void GameView::prepareWeapon(Weapon*, CharacterTheme*, Killer*) {}
void GameView::createGrenadeTextureAndTrailerForWeapon(Weapon*, CharacterTheme*) {}
