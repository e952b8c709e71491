/*
 * Advances play by one frame and paints the result. drawGame steps the physics first, lets the
 * limits, lifetimes and fuses act on the new positions, and only then has drawField paint the
 * layers from back to front. Bodies whose time is up are handed to addElementToDestroy along the
 * way, and cleanPolygonsToRemove comes last, after the painting. The textures and the background
 * are built apart from the frame, through createTextures.
 */
#include "engine/DrawNode.h"
#include "engine/Sprite.h"
#include "foundation/CuttableRopeRepresentation.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/Geometry.h"
#include "foundation/KinematicAnimation.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/TessikAnimation.h"
#include "play/Bullet.h"
#include "play/CuttableComposedShape.h"
#include "play/CuttablePin.h"
#include "play/CuttableRope.h"
#include "play/GameView.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/Numbers.h"
#include "play/ShootPowerIndicator.h"
#include "play/Switch.h"
#include "play/Victim.h"
#include "play/Weapon.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"

#include <algorithm>

namespace {

template <class Item>
void drawAll(const RefList<Item>& items) {
    // An item that is no OpenGLDrawable, or a null one, gives a null cast and is passed over.
    for (Item* item : items)
        if (auto* drawable = dynamic_cast<OpenGLDrawable*>(item)) drawable->draw();
}

}  // namespace

void GameView::drawGame() {
    stepWorld();
    checkLimits();
    throwBlood();
    for (Victim* victim : victims) victim->updateAwake(Numbers::wakingSpeed);
    bulletsTTL();
    for (CuttableRope* rope : ropes) {
        // The step has moved the bodies, so the join is synchronized before its two anchors are
        // read for the rope's picture.
        world->synchronizeJoin(rope);
        rope->representation->update(rope->worldAnchorA, rope->worldAnchorB);
        rope->representation->updateLines();
    }
    moveAndStopShapes();
    burnFuses();
    drawField();
    cleanPolygonsToRemove();
}

// What is first drawn later lies on top.
void GameView::drawField() {
    // The aim line is added to this node anew in each frame that shows it; without the clearing,
    // old lines would pile up.
    aimDrawNode->clear();
    fixedElementsTexture->draw();
    for (Switch* s : switches) s->draw();
    drawDrawables();
    drawAll(drawableJoints);
    drawShooters();
    drawAll(grenades);
    drawTessikAnimations();
    debrisParticles->draw();
    bloodParticles->draw();
    fireManager->draw();
    drawAll(passThroughShapes);
    drawAim();
    drawLives();
}

void GameView::drawShooters() {
    if (ownBody && ownBody->killed) {
        killer->stopDrawing();
    } else if (killer) {
        killer->draw();
    }
}

void GameView::throwBlood() {
    if (SettingsManager::sharedInstance().bloodDisabled) return;
    for (Victim* victim : victims) victim->addBloodParticles(bloodParticles.get(), finalScale);
}

void GameView::stepWorld() {
    world->step();
    // isOut reads the shapes' own positions, so these have to follow the physics before
    // checkLimits runs.
    for (Shapes::Shape* shape : world->shapes) world->synchronizeShape(shape);
}

// What leaves the field takes along all that hangs on it. What was thrown up comes down again.
void GameView::checkLimits() {
    for (Shapes::Shape* shape : cuttables)
        if (isOut(shape) && addElementToDestroy(shape)) removeShapeLinkedToShape(shape);
}

bool GameView::isOut(const Shapes::Shape* shape) {
    // The cast isn't tested: whatever is in cuttables has to be a CuttableCompatible as well. A
    // body exactly on a limit still counts as inside.
    const auto* body = dynamic_cast<const CuttableCompatible*>(shape);
    const Point place = shape->position;
    return place.y < body->bottomLimit || place.x < body->leftLimit || place.x > body->rightLimit ||
           (place.y > body->topLimit && !body->isGrenade);
}

void GameView::bulletsTTL() {
    // The old value is compared. With hitsLeft at 3 the frames see 3, 2 and 1, so the bullet goes
    // in the third.
    for (Bullet* bullet : bullets)
        if (bullet->hitsLeft-- <= 1) addElementToDestroy(bullet);
}

void GameView::moveAndStopShapes() {
    // Bodies that can't stop have no say in this, and it stays true if there are no others.
    bool allStopped = true;
    for (Shapes::Shape* shape : cuttables) {
        auto* body = dynamic_cast<CuttableCompatible*>(shape);
        if (body->kinematicAnimation) body->kinematicAnimation->update();
        if (!body->canStop) continue;
        body->updateStopped(Numbers::restingSpeed);
        allStopped &= body->stopped;
    }
    if (!hostageMode || !allVictimsKilled) return;
    // Runs only once the targets are dead in a hostage level. From 2 it goes to 1, 0 and -1, so
    // the third frame asks for the outcome even if something still moves.
    --hostageCountdown;
    if (hostageCountdown < 0 || allStopped) checkIfLevelIsComplete();
}

void GameView::burnFuses() {
    for (Grenade* grenade : grenades) {
        if (grenade->hitsLeft-- > 1) continue;
        grenade->isDestroyed = true;  // it explodes
        addElementToDestroy(grenade);
    }
}

void GameView::drawDrawables() {
    drawAll(drawables);
}

void GameView::drawTessikAnimations() {
    for (TessikAnimation* animation : tessikAnimations) animation->draw();
    // Removed after the loop, as erasing inside it would upset the iteration.
    std::erase_if(tessikAnimations, [](const auto& animation) { return animation->finished; });
}

void GameView::drawAim() {
    // Aiming needs a killer with a weapon, since both are used below without a test.
    const bool isAiming = touchState == aiming;
    if (isAiming && !killer->weapon->isGrenade) {
        drawPolygonWithBuffer(aimDrawNode, aimLine);
    } else if (isAiming && killer->weaponVisible) {
        shootPowerIndicator->draw();
    }
    if (isAiming) shootIndicatorTexture->draw();
    shootIndicatorTexture->setVisible(isAiming);
}

void GameView::drawPolygonWithBuffer(DrawNode* node, const Shapes::Polygon* polygon) {
    // Works on a copy, so the polygon keeps its own vertices. Without rotation, a vertex at (2, 1)
    // with scaleX 3 and position (10, 10) lands on (16, 13): scaleX serves both axes.
    std::vector<Point> outline = polygon->vertices;
    for (Point& vertex : outline)
        vertex =
            polygon->position + Utils::rotatePointAroundCenterRadians(vertex * polygon->scaleX, -polygon->rotation);
    node->drawPolygon(outline, Utils::ColorManager::colorForColorStruct(polygon->color));
}

void GameView::createTextures() {
    createPinTextures();
    createShootIndicatorTexture();
    createBackgroundTexture();
}

// The picture fills the view's width. At the view's middle it stands on the lower edge; above it
// shows the background's colour.
void GameView::createBackgroundTexture() {
    backgroundNode->removeAllChildren();
    backgroundSprite.reset();
    const Sprite* picture = theme->backgroundImageOfWidth(static_cast<int>(viewSize.width));
    if (!picture) return;
    const float scale = viewSize.width / picture->width();
    const Size seen{picture->width(), std::min(picture->height(), viewSize.height / scale)};
    backgroundSprite = Sprite::create(picture->texture(), {{0, picture->height() - seen.height}, seen});
    backgroundSprite->setContentSize(seen * scale);
    // A view of 400 by 800 and a picture of 200 by 300 give scale 2 and a sprite 600 high. The
    // anchor is 400 / 600, so the sprite's lower edge falls on 0.
    backgroundSprite->setAnchor(0.5f, viewSize.height / 2 / backgroundSprite->height());
    backgroundSprite->setPosition(viewSize.width / 2, viewSize.height / 2);
    backgroundNode->addChild(backgroundSprite);
}
