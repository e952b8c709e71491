/*
 * Sets up the view once and takes a game's world down. init() makes the layers first, then the
 * particle and fire managers, the sounds, the controls on the HUD and the touch listener, all of
 * which outlive a single game. destroyWorld() lets go of what belongs to one game, while the
 * layers, the controls and the level's elements stay, so another world can be built in the same
 * view.
 */
#include "play/GameView.h"

#include "engine/ColorLayer.h"
#include "engine/DrawNode.h"
#include "engine/Touch.h"
#include "foundation/Box2DCollisionMatrix.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/KinematicAnimation.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/ScreenManager.h"
#include "foundation/TessikAnimation.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/SkipView.h"
#include "play/Bullet.h"
#include "play/ContactSounds.h"
#include "play/CutElement.h"
#include "play/CuttableComposedShape.h"
#include "play/CuttablePin.h"
#include "play/CuttableRope.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/LifePolygon.h"
#include "play/ScreenRect.h"
#include "play/ShootPowerIndicator.h"
#include "play/Switch.h"
#include "play/Victim.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"

namespace {

constexpr int helpOrder = 300, skipOrder = 1001;  // in the HUD

}  // namespace

GameView::GameView() = default;

GameView::~GameView() {
    // Named with its class, because a destructor can't reach a derived class's override; a derived
    // class with its own clean-up must run it in its own destructor.
    GameView::destroyWorld();
}

bool GameView::init() {
    if (!PlayNode::init()) return false;
    // The order of the list is the drawing order: each layer lies over those before it.
    for (ForwardRefPtr<Node>* layer : {&backgroundNode, &elementsNode, &frontElementsNode, &killerNode, &effectsNode}) {
        *layer = Node::create();
        (*layer)->setContentSize(viewSize);
        addChild(*layer);
    }
    aimDrawNode = DrawNode::create();
    hudNode->addChild(aimDrawNode);

    debrisParticles = std::make_unique<ParticleManager>(this);
    bloodParticles = std::make_unique<ParticleManager>(this);
    fireManager = std::make_unique<FireAnimationManager>();
    // The effects layer must exist by now, so this follows the loop.
    fireManager->setOpenGLView(effectsNode);
    aimLine = Shapes::Polygon::create();
    impactMark = Shapes::Polygon::create();

    createSounds();
    createControls();
    listenToTouches();
    return true;
}

void GameView::createSounds() {
    victimBulletContactSound = std::make_unique<VictimBulletContactSound>();
    victimContactSound = std::make_unique<VictimContactSound>();
    explosionSound = std::make_unique<ExplosionSound>();
    contactSound = std::make_unique<ContactSound>();
    auto grenadeSound = std::make_unique<ContactSound>();
    // Set while the pointer still has the type ContactSound; the member that takes it knows only a
    // RepeatSoundPlayer.
    grenadeSound->isGrenade = true;
    grenadeContactSound = std::move(grenadeSound);
    bloodSound = std::make_unique<BloodSound>();
}

void GameView::createControls() {
    targetLabel =
        ApplicationUtils::createLabel("", SettingsManager::sharedInstance().boldFontName, 0.5f * pt(controlSize));
    hudNode->addChild(targetLabel, controlsOrder, "target.name");

    resetBar = ColorLayer::create({0, 0, 0, 255});
    resetBar->setVisible(false);
    hudNode->addChild(resetBar, controlsOrder);
    resetBar->addChild(resetBarGround = Widget::create());  // keeps touches from the buttons that the bar covers
    resetBarGround->setTouchEnabled(true);
    resetBarButton = IconSpriteMaskedButtonWithBackground::create();
    resetBarButton->setType(IconSprite::IconViewTypeRefreshMedium, 0.6f);
    resetBarButton->clickCallback = [this](Object*) { ButtonActionFailReset(); };
    // Joins the bar after the ground and so lies above it, where touches still reach it.
    resetBar->addChild(resetBarButton);
    resetBarLabel = ApplicationUtils::createLabel(
        capitals("level.fail.tip"), SettingsManager::sharedInstance().boldFontName, 0.6f * pt(controlSize));
    // Held by its right edge, so a longer translation grows to the left.
    resetBarLabel->setAnchor(1, 0.5f);
    resetBar->addChild(resetBarLabel, controlsOrder);

    hudNode->addChild(skipView = SkipView::create(), skipOrder);
    skipView->delegate = this;
    tutorialButton = addButton(IconSprite::IconViewTypeHelp, 0.6f, helpOrder);
    tutorialButton->clickCallback = [this](Object*) { ButtonActionTutorial(); };
    hudNode->addChild(powerUpAllView = PowerupAllButtonView::create(), helpOrder);
    powerUpAllView->delegate = this;
    // Comes last, when all the controls exist.
    updateButtonVisibility();
}

void GameView::listenToTouches() {
    TouchListener* touches = TouchListener::create();
    touches->swallows = true;
    // began, moved and ended call virtual methods, so a derived view's overrides get the touches;
    // onTouchCancelled() is not virtual.
    touches->began = [this](Touch* touch, Event* event) { return onTouchBegan(touch, event); };
    touches->moved = [this](Touch* touch, Event* event) { onTouchMoved(touch, event); };
    touches->ended = [this](Touch* touch, Event* event) { onTouchEnded(touch, event); };
    touches->cancelled = [this](Touch* touch, Event*) { onTouchCancelled(touch); };
    add(touches);
}

// A body dies with the last reference to its shape, so the lists go before the world.
void GameView::destroyWorld() {
    // A shape can be in several of these lists at once, so each must let go before the world does;
    // a new member that holds shapes belongs here too.
    fixedElementsTexture.reset();
    killer.reset();
    ownBody.reset();
    shapesToDestroy.clear();
    tessikAnimations.clear();
    collisionMatrix.reset();
    elementShapes.clear();
    drawables.clear();
    cuttables.clear();
    drawableJoints.clear();
    pins.clear();
    ropes.clear();
    kinematicAnimations.clear();
    bullets.clear();
    grenades.clear();
    switches.clear();
    victims.clear();
    passThroughShapes.clear();
    screenRect.reset();
    world.reset();
    // The layers are null when init() failed before making them, and the destructor still comes
    // through here.
    if (elementsNode) elementsNode->removeAllChildren();
    if (frontElementsNode) frontElementsNode->removeAllChildren();
}
