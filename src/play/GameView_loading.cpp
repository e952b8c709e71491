/*
 * Turns a level's JSON into elements, and the elements into a physics world with its pictures.
 * loadLevel resets the game and reads the lists; createPhysicsWorld builds the world from what was
 * read and paints it once. doreset takes the shorter way: it keeps the elements and builds from
 * them again. Both go through resetValues, which has to clear away the old world before a new one
 * can be made.
 */
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/Box2DCollisionMatrix.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/UCGContext.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/SkipView.h"
#include "play/Contacts.h"
#include "play/CutElement.h"
#include "play/CuttableComposedShape.h"
#include "play/CuttablePin.h"
#include "play/CuttableRope.h"
#include "play/GameView.h"
#include "play/Numbers.h"
#include "play/ScreenRect.h"
#include "services/ApplicationUtils.h"
#include "services/Json.h"
#include "ui/BackgroundColorView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"

#include <algorithm>

namespace {

// Switches come first: the bodies that they control look for them.
constexpr const char* elementLists[] = {"switches", "poly", "gems", "pins", "walls"};

constexpr struct {
    // A pointer to a member, so the table can name the field to fill without having a view;
    // createEmptyWorld applies it to this.
    ForwardRefPtr<Box2DFixtureDescriptor> GameView::*fixture;
    CollisionGroup group;
    // Grenades and rockets share a collision group but differ in material, hence their separate
    // rows.
    Numbers::Material material;
} fixtures[] = {
    {&GameView::dynamicFixture, CollisionGroupDynamic, Numbers::shapes},
    {&GameView::killableFixture, CollisionGroupVictim, Numbers::people},
    {&GameView::bulletFixture, CollisionGroupBullet, Numbers::bullets},
    {&GameView::grenadeFixture, CollisionGroupGrenade, Numbers::grenades},
    {&GameView::rocketFixture, CollisionGroupGrenade, Numbers::rockets},
    {&GameView::switchFixture, CollisionGroupSwitch, Numbers::switches},
};

bool throwsGrenades(const CutElement* element) {
    return element->type == CutElementTypeBody && (element->isGrenadeKiller || element->isFriendlyFireGrenadeKiller);
}

}  // namespace

void GameView::loadLevel(const rapidjson::Value& body) {
    const ObjectPool pool;  // what the level is made with must not keep its bodies
    // Empties the element list, or the new level would be added to the old one.
    prepareLevelLoading();
    for (const char* list : elementLists) {
        for (const Json::Value& item : Json::elements(Json::member(body, list))) {
            elements.push_back(CutElement::create());
            elements.back()->prepareWithDictionary(item);
        }
    }
    completeLevelLoading();
}

void GameView::prepareLevelLoading() {
    resetValues();
    elements.clear();
}

void GameView::doreset() {
    const ObjectPool pool;
    // Leaves elements alone: they are the plan from which the same level is built again.
    resetValues();
    createPhysicsWorld();
}

void GameView::resetValues() {
    stopAllActions();  // the last game's delayed steps
    putResetBarAway();
    powerUpAllView->level = level;
    powerUpAllView->tintPowerupButton(PowerUpTypeNone);
    powerUpAllView->refresh();
    powerUpAllView->hideTutorialMarkWidget();
    allVictimsKilled = secondChancePending = hostageMode = false;
    requiredHostages = 0;
    completionCountdown = Numbers::hostageWait;
    touchState = 0;

    // createPhysicsWorld returns at once while a world stands, so a reset without this would go on
    // with the old bodies.
    destroyWorld();
    createArrays();
    debrisParticles->clearAnimations();
    bloodParticles->clearAnimations();
    fireManager->reset();

    hasShot = skipRequested = levelForcedComplete = outcomeReported = lossReported = false;
    // The restarts left aren't set back here: resetAction has just spent one for this very game.
    kills = shotsFired = headshots = rocketUses = reloadUses = grenadeUses = 0;
    resetShots();
}

void GameView::createArrays() {
    shapesToDestroy.clear();
    drawables.clear();
    drawableJoints.clear();
    ropes.clear();
    pins.clear();
}

void GameView::createPhysicsWorld() {
    // Makes a repeated call harmless; a rebuild needs resetValues first.
    if (world) return;
    updateRestartBadge();
    readCharactersAhead();
    createEmptyWorld();
    createPictures();
    resetLives();
    // createPictures makes a new sprite only when textures need it, so one that is kept is put
    // back in the middle here.
    if (backgroundSprite) backgroundSprite->setPosition(viewSize.width / 2, viewSize.height / 2);
    createInitialElements();
    createFixedElementTextures();
    layoutLives();  // now there is a shooter, whose hand can be empty
    skipView->setDisabled(disableSkip());
    // Cleared only now, because createFixedElementTextures paints from this list.
    elementShapes.clear();
    drawField();  // a level is seen before its first step
    showResetBarIfNecessary();
}

void GameView::updateRestartBadge() {
    // Below zero stands for restarts without limit: resetAction neither counts such a number down
    // nor stops at it, so there is nothing to show.
    if (restartsLeft < 0) {
        if (restartBadge) restartBadge->removeFromParent();
        // Forgotten as well as removed, so that a later limit builds a new badge.
        restartBadge = nullptr;
        return;
    }
    if (!restartBadge) {
        const Rect button = resetButton->getFrame();
        const float height = 0.4f * button.width;
        restartBadge = BackgroundColorView::create();
        restartBadge->color = {0, 0, 0, 1};
        restartBadge->cornerRadius = height / 2;
        // For a button 100 wide the badge is 40 high and 84 wide. It starts 8 further right, which
        // centres it, and hangs 10 below the button.
        restartBadge->setFrame({button.x + 0.2f * height, button.y - button.height - 0.25f * height,
                                button.width - 0.4f * height, height});
        hudNode->addChild(restartBadge, controlsOrder);
        restartBadgeLabel = ApplicationUtils::createLabel("", gameFont, 0.7f * height);
        restartBadgeLabel->setPosition(restartBadge->width() / 2, height / 2);
        restartBadge->addChild(restartBadgeLabel);
    }
    restartBadgeLabel->setText(format("x%i", restartsLeft));
}

void GameView::createEmptyWorld() {
    collisionMatrix = AssignForwardRef(new Box2DCollisionMatrix(CollisionGroupCount));
    collisionMatrix->setShouldCollide(false, CollisionGroupScreen);
    // Within these two groups bodies pass through one another: people don't push people, nor
    // bullets bullets.
    collisionMatrix->setShouldCollide(false, CollisionGroupVictim, CollisionGroupVictim);
    collisionMatrix->setShouldCollide(false, CollisionGroupBullet, CollisionGroupBullet);

    for (const auto& row : fixtures) {
        const auto fixture = AssignForwardRef(new Box2DFixtureDescriptor);
        fixture->density = row.material.density;
        fixture->restitution = row.material.bounce;
        fixture->friction = row.material.friction;
        // A sensor reports contacts without pushing back, so a switch can be hit but doesn't stop
        // what hits it.
        fixture->isSensor = row.group == CollisionGroupSwitch;
        fixture->contactFilter->groupIndex = row.group;
        this->*row.fixture = fixture;
    }

    world = AssignForwardRef(new Box2DWorld({0, -Numbers::gravity}));
    world->velocityIterations = Numbers::velocityIterations;
    world->positionIterations = Numbers::positionIterations;
    // The ratio follows the field's scale, so the same level keeps its measures in metres on small
    // and large screens. If it were 30 points, a scale of 1.5 would make it 45.
    world->ratio = finalScaledValue(Numbers::pointsPerMetre);
    world->contactFilterDelegate = this;
    world->contactListenerDelegate = this;
    // These callbacks hold a plain this, so the view has to outlive the world. They are set before
    // the first shape is added.
    world->didAddShape = [this](Shapes::Shape* shape) { didAddShape(shape); };
    world->willRemoveShape = [this](Shapes::Shape* shape) { willRemoveShape(shape); };
    world->didAddJoint = [this](Box2DJoint* joint) { didAddJoint(joint); };
    world->willRemoveJoint = [this](Box2DJoint* joint) { willRemoveJoint(joint); };

    screenRect = ScreenRect::create();
    screenRect->position = {viewSize.width / 2, viewSize.height / 2};
    screenRect->setSize(viewSize);
    screenRect->bodyDescriptor = Box2DBodyDescriptor::staticBody();
    screenRect->fixtureDescriptor = AssignForwardRef(new Box2DFixtureDescriptor);
    // A chain is an outline without an inside, so bodies within the rectangle don't overlap it.
    screenRect->fixtureDescriptor->isChain = true;
    world->addShape(screenRect);
}

void GameView::createPictures() {
    // Kept before the new value overwrites it. Going from a level without grenades to one with
    // them repaints only the picture of the lives, unless all textures are due.
    const bool hadGrenades = grenadeAmmunition;
    grenadeAmmunition = std::ranges::any_of(elements, throwsGrenades);
    if (texturesNeedRebuild) createTextures();
    if (texturesNeedRebuild || grenadeAmmunition != hadGrenades) createLifeTexture();
    texturesNeedRebuild = false;
}

void GameView::createInitialElements() {
    // While this holds, the checks for the outcome don't wait for moving shapes.
    noMovingElement = true;
    for (CutElement* element : elements) createElement(element);
}

void GameView::createFixedElementTextures() {
    // What stays in place is painted once into a single texture as large as the view, and a frame
    // then draws just that. Textured shapes are left out of it.
    fixedElementsTexture = OpenGLPolygonTexture::create();
    fixedElementsTexture->parent = elementsNode;
    fixedElementsTexture->createPolygonAndTextureWithSize(viewSize, true, [this](Utils::UCGContext* picture) {
        for (CuttableComposedShape* shape : elementShapes)
            if (!dynamic_cast<const TexturedCuttableComposedShape*>(shape))
                drawShape(shape, {{}, viewSize}, Utils::UCGContext::createWithParent(picture), true, false);
    });
    // With its middle on the view's middle, the texture shows the shapes at the coordinates they
    // were painted with.
    fixedElementsTexture->polygon->position = {viewSize.width / 2, viewSize.height / 2};
}
