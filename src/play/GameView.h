#pragma once

#include "foundation/Box2DWorld.h"
#include "foundation/Box2DWorldDelegates.h"
#include "foundation/ParticleManager.h"
#include "overlays/PowerupAllButtonViewDelegate.h"
#include "overlays/ResetRefillViewDelegate.h"
#include "overlays/SkipViewDelegate.h"
#include "play/PlayNode.h"

#include <rapidjson/fwd.h>
#include <vector>

namespace engine {
class DrawNode;
struct Event;
class Touch;
class Widget;
}  // namespace engine

class BackgroundColorView;
class BodyTheme;
class Box2DCircle;
class Box2DCollisionMatrix;
class Box2DFixtureDescriptor;
class Box2DJoint;
class Bullet;
class CharacterTheme;
class CuttableCompatible;
class CuttableComposedShape;
class CuttablePin;
class CuttableRope;
class CutElement;
class FireAnimationManager;
class GameViewDelegate;
class Grenade;
class IconSpriteMaskedButtonWithBackground;
class Killer;
class KillablePart;
class KinematicAnimation;
class LevelDescriptor;
class LifePolygon;
class OpenGL2TextureImage;
class OpenGLDrawable;
class OpenGLPolygonTexture;
class RepeatSoundPlayer;
class Rocket;
class ScreenRect;
class ShootPowerIndicator;
class Switch;
class TessikAnimation;
class TexturedCuttableComposedShape;
class VertexArray;
class Victim;
class Weapon;
namespace Shapes {
class Polygon;
}
namespace Utils {
class GradientManager;
class UCGContext;
}  // namespace Utils

// Plays one level at a time and tells its delegate how it ends. An owner creates the view, sets
// the delegate, the flags and the level, then the theme and the layout, and loads the level last.
class GameView : public PlayNode,
                 public Box2DWorldContactFilterDelegate,
                 public Box2DWorldContactListenerDelegate,
                 public SkipViewDelegate,
                 public ParticleManagerDelegate,
                 public ResetRefillViewDelegate,
                 public PowerupAllButtonViewDelegate {
public:
    // GameView.cpp: the view's nodes and its life
    static GameView* create() { return make<GameView>(); }
    GameView();
    ~GameView() override;
    bool init() override;
    virtual void destroyWorld();

    GameViewDelegate* delegate = nullptr;
    LevelDescriptor* level = nullptr;
    ForwardRefPtr<Node> backgroundNode, elementsNode, frontElementsNode, killerNode, effectsNode;
    ForwardRefPtr<DrawNode> aimDrawNode;
    std::unique_ptr<RepeatSoundPlayer> victimBulletContactSound, victimContactSound, explosionSound, contactSound,
        grenadeContactSound, bloodSound;

private:
    void createSounds();
    void createControls();
    void listenToTouches();

public:
    // GameView_layout.cpp: the play field's scale and place, and the frame
    static float finalScale;  // design points to screen points, of the view laid out last
    void layoutElements() override;
    float finalScaledValue(float value) const { return value * finalScale; }
    Point finalScaledPoint(Point point) const { return point * finalScale; }
    void drawOpenGL() override;

    Point playFieldCenter;
    float upperLimit = 0, lowerLimit = 0;  // beyond them a body is gone
    float frameCounter = 0;                // frames played since the view was made
    bool stopped = false;                  // while the skip store is open

private:
    void layoutField(float bottom);
    bool powerUpsReachField(float bar) const;
    void layoutShooting();
    void layoutEffects();
    void layoutButtons(float bar);
    void layoutResetBar();

public:
    // GameView_controls.cpp: theme and buttons
    void setCurrentTheme(Theme* newTheme) override;
    void updateButtonVisibility();
    void updateButtonPowerUp();
    void updateTutorialButtonVisibility();
    bool disableSkip() const;
    virtual bool hideTutorial();
    void ButtonActionReset() override;
    void ButtonActionFailReset();
    void ButtonActionTutorial();
    void ButtonActionQuit() override;

    bool hideHud = false, hideSkip = false, hideQuit = false, hideReset = false, showPowerUps = false;
    IconSpriteButtonWithHighlightedAlpha* tutorialButton = nullptr;

    // GameView_loading.cpp: from a level's JSON to a new game
    void loadLevel(const rapidjson::Value& body);
    void prepareLevelLoading();
    void completeLevelLoading() { createPhysicsWorld(); }
    void doreset();  // plays the same level again
    virtual void resetValues();
    virtual void createArrays();
    void createPhysicsWorld();  // with the elements; does nothing while there is a world
    virtual void createInitialElements();
    virtual void createFixedElementTextures();

    RefList<CutElement> elements;  // in the order of the file
    ForwardRefPtr<Box2DWorld> world;
    ForwardRefPtr<Box2DCollisionMatrix> collisionMatrix;
    ForwardRefPtr<ScreenRect> screenRect;  // stands for the world where a joint has one shape only
    ForwardRefPtr<Box2DFixtureDescriptor> dynamicFixture, killableFixture, bulletFixture, switchFixture, grenadeFixture,
        rocketFixture;
    ForwardRefPtr<OpenGLPolygonTexture> fixedElementsTexture;  // all fixed plain shapes, drawn once
    BackgroundColorView* restartBadge = nullptr;
    Label* restartBadgeLabel = nullptr;
    bool grenadeAmmunition = false;

private:
    void updateRestartBadge();
    void createEmptyWorld();
    void createPictures();  // those that outlive a game, where theme, layout or ammunition changed

public:
    // GameView_elements.cpp: one element's bodies, joints and pictures
    virtual void createElement(CutElement* element);
    void drawElement(const CutElement* element, const VertexArray* outline, const RefList<VertexArray>& holes,
                     Rect rect, Utils::UCGContext* context, bool atViewPosition, bool ghost, bool switchLook);
    // The same for a body in `elementShapes`, within its own edge.
    void drawShape(CuttableComposedShape* shape, Rect rect, Utils::UCGContext* context, bool atViewPosition,
                   bool ghost);
    void createKinematicAnimationForShape(CuttableComposedShape* shape, const CutElement* path);
    void createPinTextures();
    void didAddJoint(Box2DJoint* joint);
    void willRemoveJoint(Box2DJoint* joint);
    Point pointInView(Point fieldPoint) const { return finalScaledPoint(fieldPoint) + playFieldCenter; }

    RefList<CuttableComposedShape> elementShapes;  // while a game is built: found by element index
    RefList<Switch> switches;
    RefList<CuttableComposedShape> passThroughShapes;
    RefList<KinematicAnimation> kinematicAnimations;
    RefList<CuttablePin> pins;
    RefList<CuttableRope> ropes;
    RefList<Box2DJoint> drawableJoints;
    ForwardRefPtr<OpenGL2TextureImage> pinTextureImage, ropePointTextureImage;
    bool noMovingElement = false;

private:
    void placeBackground(const CutElement* mark);
    void createShape(CutElement* element);
    void addParts(CuttableComposedShape* shape, const CutElement* element) const;
    void describeBody(CuttableComposedShape* shape) const;
    void createShapePictures(TexturedCuttableComposedShape* shape);
    void createPin(const CutElement* element);
    void createRope(const CutElement* element);
    void createPath(const CutElement* element);
    void createSwitch(CutElement* element);
    const BodyTheme* styleOfElement(const CutElement* element, bool ghost, bool switchLook) const;
    Switch* switchOfElement(const CutElement* element) const;  // that controls it; may be null
    CuttableComposedShape* findShapeWithIndex(int index) const;
    bool elementIsAnimated(const CutElement* element) const;

public:
    // GameView_characters.cpp: the shooter and the ragdolls
    void createCurrentKiller(float height, Point place, bool facing, bool grenade, Node* node);
    void createCurrentKillerOfHeight(float height, Point place, bool facing, bool grenade, CharacterTheme* skin,
                                     Node* node);
    void prepareWeapon(Weapon* weapon, CharacterTheme* skin, Killer* killer);
    virtual void createGrenadeTextureAndTrailerForWeapon(Weapon* weapon, CharacterTheme* skin);
    Victim* createVictim(float height, Point place, bool facing, CharacterTheme* skin);  // place: half its height

    ForwardRefPtr<Killer> killer;
    ForwardRefPtr<Victim> ownBody;  // the shooter's, where bullets come back
    RefList<Victim> victims;        // and hostages
    bool hostageMode = false;
    int requiredHostages = 0;  // how many must live

protected:
    virtual CharacterTheme* skinOf(const CutElement* element) const;
    virtual void placeCharacter(const CutElement* element, float height, Point place);

private:
    void readCharactersAhead();
    void createCharacter(const CutElement* element);
    void addHostage(Victim* hostage);
    void paintKiller(CharacterTheme* skin, float height);
    void addPart(KillablePart* part, Size size, Point position, float angularDamping) const;

public:
    // GameView_frame.cpp: a step of the world, then everything drawn in order
    virtual void drawGame();
    void stepWorld();
    void throwBlood();
    virtual void drawField();
    virtual void drawShooters();
    void checkLimits();
    static bool isOut(const Shapes::Shape* shape);  // of the field, for good
    void bulletsTTL();
    void drawDrawables();
    void drawTessikAnimations();
    void drawAim();  // while the player aims
    static void drawPolygonWithBuffer(DrawNode* node, const Shapes::Polygon* polygon);
    virtual void createTextures();
    void createBackgroundTexture();

    RefList<Shapes::Shape> drawables;  // victims first
    RefList<Shapes::Shape> cuttables;  // all that the play rules act on
    ForwardRefPtr<Sprite> backgroundSprite;
    ForwardRefPtr<OpenGLPolygonTexture> shootIndicatorTexture;

private:
    void moveAndStopShapes();
    void burnFuses();

public:
    // GameView_shots.cpp: the rule of shots and stars, and the markers of the shots left
    void resetShots();  // for a new game
    void resetFixedNumberOfShots() { missionShotsStarted = false; }
    bool takeShot();  // false when there was none
    bool hasShotLeft() const { return shotsAvailable == 0 || !lifePolygons.empty(); }
    void restoreLives();  // all shots of the level
    int starCount() const;
    virtual bool liveEnabled() { return true; }
    virtual bool showLifeCount();
    void layoutLifeCount(int count, Point middle) override;
    int livesLeft() const { return static_cast<int>(lifePolygons.size()); }
    void createLifeTexture();
    void resetLives();
    void addOneLife();
    void removeOneLife();
    void layoutLives();
    void drawLives();

    int perfectShots = 0;    // for three stars
    int extraShots = 3;      // beyond them
    int shotsAvailable = 0;  // 0: no limit
    bool fixedShots = false, missionMode = false, missionShotsStarted = false;
    int shotsUsed = 0, shotsFired = 0, kills = 0, headshots = 0;
    bool hasShot = false, firstLevel = false;
    RefList<LifePolygon> lifePolygons;                                // one for each shot left
    ForwardRefPtr<OpenGLPolygonTexture> perfectLifeImage, lifeImage;  // for three stars, and beyond
    ForwardRefPtr<Sprite> perfectLifeCountIcon;
    ForwardRefPtr<Label> targetLabel;

private:
    LifePolygon* nextLife() const;  // the marker that a row of this length gets next

public:
    // GameView_aiming.cpp: from touch to shot
    virtual bool onTouchBegan(Touch* touch, Event* event);
    virtual void onTouchMoved(Touch* touch, Event* event);
    virtual void onTouchEnded(Touch* touch, Event* event);
    void onTouchCancelled(Touch* touch);
    virtual bool canAim() const;      // now; a finger that lands too early aims later
    bool endAim(const Touch* touch);  // false when it didn't aim
    void updateShootLine(Point target);
    Shapes::Shape* shootAtCenter(Point target);
    Bullet* createBulletAtCenter(Point center, bool withTrail);
    Grenade* createGrenadeAtCenter(Point center, bool withTrail);
    Rocket* createRocketAtCenter(Point center, bool withTrail);
    Bullet* newBullet(Sprite* trailPicture) const;  // in no world yet; null: without a trail
    Grenade* newGrenade(const Weapon* thrown, Sprite* trailPicture) const;
    static Sprite* tintedTrailPicture(Color color);
    void createShootIndicatorTexture();

    static constexpr int idle = 0, aiming = 2;
    int touchState = idle;
    ForwardRefPtr<Touch> aimingTouch;  // that aims, or will as soon as it can; other fingers don't count
    Point aimVector{100, 0};           // from the shoulder to the last target
    ForwardRefPtr<Shapes::Polygon> aimLine;
    float aimLineLength = 0;
    std::unique_ptr<ShootPowerIndicator> shootPowerIndicator;
    float maxPowerLength = 0, minPowerDistance = 0;
    float bulletRadius = 0, grenadeRadius = 0;
    ForwardRefPtr<Sprite> goldenTrailSprite, bulletTrailSprite, rocketTrailSprite, grenadeTrailSprite;
    float bulletTrailWidth = 0, grenadeTrailWidth = 0;
    RefList<Bullet> bullets;
    RefList<Grenade> grenades;  // and rockets

private:
    struct Aim {
        Point start, target;
        float distance, angle;
        Point at(float way) const { return start + (target - start) * (way / distance); }
    };
    void startAiming();
    void aimWithEarlyTouch();
    bool ownBodyIsDead() const;
    Aim aimAt(Point target);
    Grenade* throwGrenade(const Aim& aim);
    Rocket* fireRocket(const Aim& aim);
    Bullet* fireBullet(const Aim& aim);
    void prepareShot(Box2DCircle* shot, Point center, float radius, const Box2DFixtureDescriptor* fixture) const;

public:
    // GameView_contacts.cpp: what happens when two bodies meet, inside the world's step
    bool shouldCollide(Box2DWorld* world, b2Fixture* a, b2Fixture* b) override;
    void beginContact(Box2DWorld* world, b2Contact* contact) override;
    void endContact(Box2DWorld*, b2Contact*) override {}
    void preSolveContact(Box2DWorld* world, b2Contact* contact, const b2Manifold* old) override;
    void postSolveContact(Box2DWorld*, b2Contact*, const b2ContactImpulse*) override {}

    void checkSwitchContact(b2Contact* contact);
    void checkKillingContact(b2Contact* contact);
    void checkBulletTTLContact(b2Contact* contact);
    void checkNotFixedContact(b2Contact* contact);
    void checkSensitiveContact(b2Contact* contact);
    void touchKillablePart(KillablePart* part, Victim* victim, b2Contact* contact, bool withImpulse);
    Point impactCenterWithPart(const KillablePart* part, const Victim* victim, b2Contact* contact) const;
    void addImpactToKillablePart(KillablePart* part, float angle);

    ForwardRefPtr<Shapes::Polygon> impactMark;  // where a shot went in

private:
    bool passThroughEachOther(b2Contact* contact) const;
    void shootPart(KillablePart* part, const Bullet* bullet, b2Contact* contact);
    void kill(Victim* victim);
    void checkOutcome();
    void changeControlledShapes(Switch* button);
    void bringIn(CuttableComposedShape* shape);
    void takeAway(CuttableComposedShape* shape);

public:
    // GameView_removal.cpp: explosions, breaking, and what enters and leaves the world
    virtual void didAddShape(Shapes::Shape* shape);
    virtual void willRemoveShape(Shapes::Shape* shape);
    bool addElementToDestroy(Shapes::Shape* shape);  // false when it is on its way already
    void removeShapeLinkedToShape(Shapes::Shape* shape);
    static void push(b2Body* body, float impulse, float angle);  // in newton seconds, at its middle
    void breakPolygon(CuttableComposedShape* shape);             // by one hit
    void cleanPolygonsToRemove();
    void removeFromWorld(Shapes::Shape* shape);  // a ragdoll with all its parts
    ParticleAnimation* createAnimation(ParticleManager* manager) override;

    float ExplosionRadius(const Shapes::Shape* shape) const;
    Point ExplosionCenter(const Shapes::Shape* shape) const;
    bool isCuttableTouchedByExplosionAtCenter(const Shapes::Shape* shape, Point center, float radius) const;
    bool isVictimTouchedByExplosionAtCenter(const Victim* victim, Point center, float radius) const;
    void exploseVictimwithAngle(Victim* victim, float angle);
    void addExplosionAtCenter(Point center, float radius);
    void addExplosionAtCenter(Point center, float radius, const Utils::GradientManager& gradient);
    void addParticleForShape(const Shapes::Shape* shape);
    void addParticle(Point start, const Utils::ColorManagerColor& color);

    RefList<Shapes::Shape> shapesToDestroy;
    float explosionRadius = 0;
    std::unique_ptr<ParticleManager> debrisParticles, bloodParticles;
    float debrisParticleSize = 0;
    std::unique_ptr<FireAnimationManager> fireManager;
    RefList<TessikAnimation> tessikAnimations;  // what a switch took away

private:
    void explode(const Shapes::Shape* shape);
    void blowUpShapes(const Shapes::Shape* source, Point center, float radius);
    void blowUpVictims(Point center, float radius);

public:
    // GameView_outcome.cpp: won, lost, and again
    virtual bool levelComplete();  // with hostages every call counts down, each contact's too
    virtual bool gameIsOver() { return false; }
    virtual bool shouldShowResetBar();  // every call counts down, too
    int aliveHostageCount() const;
    void updateAllVictimsAreKilled();
    void checkIfLevelIsComplete();
    void checkIfGameIsOver();
    void reportGameOver();
    void showResetBarIfNecessary();
    void showResetBar();
    void hideResetBar(bool animated);
    void resetMenu() { hideResetBar(true); }
    bool hasShotInPlay() const { return !bullets.empty() || !grenades.empty(); }
    bool hasMovingShape() const;
    void resetAction();  // as often as the player may
    void resetAnimated(Theme* newTheme) override;
    void resetAnimatedAction() override;

    ColorLayer* resetBar = nullptr;
    Widget* resetBarGround = nullptr;
    Label* resetBarLabel = nullptr;
    IconSpriteMaskedButtonWithBackground* resetBarButton = nullptr;
    Point resetBarShownPosition, resetBarHiddenPosition;
    bool isDecided() const { return outcomeReported || lossReported; }  // a loss may still turn into a win
    bool lossReported = false, levelForcedComplete = false, allVictimsKilled = false;
    bool resetBarShown = false, restartThroughOwner = false;
    int resetBarCountdown = 0, hostageCountdown = 0, completionCountdown = 0;
    int restartsLeft = -1;  // -1: no limit
    int videoRefillRestarts = 0, secondRefillRestarts = 0;

private:
    bool rescueHostages();
    void offerRefill();  // of restarts, when the owner allows it
    bool refillOffered = false;
    void putResetBarAway();
    void tell(void (GameViewDelegate::*report)(GameView*));

public:
    // GameView_powerups.cpp: power-ups, and what the level's overlays report
    void activatePowerup(PowerUpType type);
    void powerupUsedText(PowerUpType type);
    void skipViewDidSkip(SkipView* view) override;
    void skipViewDidShowStore(SkipView* view) override;
    void skipViewDidHideStore(SkipView* view) override;
    void powerUpAllButtonViewUse(PowerupAllButtonView* view, PowerUpType type, bool fromTutorial,
                                 bool fromResetBar) override;
    void powerUpAllButtonViewDidShowPopup(PowerupAllButtonView* view) override;
    void powerUpAllButtonViewDidHidePopup(PowerupAllButtonView* view) override;
    LevelDescriptor* powerUpAllButtonViewCanBeUsed(PowerupAllButtonView* view) override;
    void resetRefillViewDidShow(ResetRefillView* view) override;
    void resetRefillViewDidHide(ResetRefillView* view, int restartsAdded) override;

    PowerupAllButtonView* powerUpAllView = nullptr;
    SkipView* skipView = nullptr;
    bool skipRequested = false;
    int rocketUses = 0, reloadUses = 0, grenadeUses = 0;

private:
    void armKiller(PowerUpType type);
    void useDefibrillator();
    RefList<Victim> hostages() const;  // dead or alive
    void carryHostagesOff();
    bool canUsePowerup() const { return touchState == idle && hasShotLeft() && !outcomeReported; }

public:
    // GameView_tutorials.cpp: hints in a level
    void showFriendlyFireTutorial(float delay);  // the shooter asks to be spared
    void showPowerupTutorial(float delay, bool fromResetBar);
    void showPowerupTutorial(PowerUpType type, bool fromResetBar);
    void powerupTutorialTrigger(PowerUpType type);
    void showPowerupTutorialMark();  // where the first rocket should go

    bool powerupTutorialTriggered = false;
};
