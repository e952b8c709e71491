/*
 * Builds a level's shooters, victims and hostages from its cut elements. createCharacter converts
 * size and place, placeCharacter picks the kind, and then either a killer is made, a painted body
 * with a turning arm and a weapon, or a ragdoll of boxes held together by joints; a friendly fire
 * shooter gets both. Skins are shared objects whose sizes change with updateSizes, so that call
 * has to come before anything that reads torsoSize, armSize and the like. Victims that look alike
 * share the work of painting through copies.
 */
#include "foundation/Box2DDescriptors.h"
#include "foundation/Box2DJoint.h"
#include "foundation/Geometry.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/UCGContext.h"
#include "play/CutElement.h"
#include "play/GameView.h"
#include "play/Killer.h"
#include "play/Numbers.h"
#include "play/Victim.h"
#include "play/Weapon.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>
#include <vector>

using namespace Utils;

namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr float smallestCharacter = 8;  // in design points; smaller feet are nothing to Box2D
constexpr float grenadeInHand = 1.5f;   // times its size in flight, or the fist hides it
constexpr int armOrder = 10;            // above the weapon

// The rectangle is the whole picture.
using Painter = std::function<void(UCGContext* context, Rect rect)>;

void paint(OpenGLPolygonTexture* picture, Size size, const Painter& painter) {
    picture->createPolygonAndTextureWithSize(size, false, [&](const auto& context) { painter(context, {{}, size}); });
}

// A part of a ragdoll and how it hangs on another. Anchors are relative to the middle of each.
struct Limb {
    // Pointers to members rather than parts, so that one table serves to build a victim, to paint
    // it and to copy the pictures of another.
    ForwardRefPtr<KillablePart> Victim::*part;
    ForwardRefPtr<KillablePart> Victim::*parent;       // null: the torso
    ForwardRefPtr<Box2DRevoluteJoint> Victim::*joint;  // null: never loosened
    Size size;
    Point anchorOnParent, anchor;
    // Null for the feet, which get no picture, and for the head, whose pictures are the two faces.
    void (*draw)(CharacterTheme* skin, UCGContext* context, Rect rect, bool near, bool mirrored) = nullptr;
    bool near = false;
};

// The last argument is false here and true for the shooting arm in paintKiller.
void drawArm(CharacterTheme* skin, UCGContext* context, Rect rect, bool near, bool mirrored) {
    skin->drawArmInContext(context, rect, near, mirrored, false);
}
void drawForearm(CharacterTheme* skin, UCGContext* context, Rect rect, bool near, bool mirrored) {
    skin->drawForeArmInContext(context, rect, near, mirrored, false);
}
void drawThigh(CharacterTheme* skin, UCGContext* context, Rect rect, bool near, bool mirrored) {
    skin->drawLegInContext(context, rect, near, mirrored);
}
void drawLowerLeg(CharacterTheme* skin, UCGContext* context, Rect rect, bool near, bool mirrored) {
    skin->drawBottomLegInContext(context, rect, near, mirrored);
}

// Parents come before what hangs on them.
std::vector<Limb> limbsOf(const CharacterTheme* skin, bool facing) {
    // Reads the skin as it is now, so updateSizes must have run for this character's height.
    const Size torso = skin->torsoSize, arm = skin->armSize, leg = skin->legSize, head = skin->headSize;
    const Size foot{leg.width / 2, leg.width / 2};
    // With a torso of 20 by 40 and an arm of 6 by 20, the shoulder is at (10, 15) and armTop at
    // (0, 7), half an arm's width below the arm's upper end. The joint thus sits inside the arm,
    // not on its edge.
    const Point shoulder{torso.width / 2, 0.45f * torso.height - arm.width / 2},
        armTop{0, (arm.height - arm.width) / 2};
    const Point hip{leg.width / 2 + 0.05f * skin->width, -torso.height / 2};
    // The parent uses the negative and the child the positive value, so the lower end of one box
    // meets the upper end of the next: with arms 20 high, a forearm's middle is 20 below that of
    // its upper arm.
    const Point elbow{0, arm.height / 2}, knee{0, leg.height / 2};
    const float forward = facing ? -1 : 1;  // where the toes point
    // Sets the foot in front of the leg with their undersides level. For a leg of 8 by 20 facing
    // left, the foot is 4 by 4, ankle (-4, -8) and heel (2, 0); its middle lands at (-6, -8), so
    // it spans -8 to -4 across and -10 to -6 in height.
    const Point ankle{forward * foot.width, (foot.height - leg.height) / 2}, heel{-forward * foot.width / 2, 0};
    const bool a = !facing, b = facing;  // which side is near

    using V = Victim;
    // clang-format off
    return {
        {&V::upperArmA, nullptr,        &V::shoulderA, arm,  {-shoulder.x, shoulder.y}, armTop,                drawArm,      a},
        {&V::upperArmB, nullptr,        &V::shoulderB, arm,  shoulder,                  armTop,                drawArm,      b},
        {&V::forearmA,  &V::upperArmA,  &V::elbowA,    arm,  -elbow,                    elbow,                 drawForearm,  a},
        {&V::forearmB,  &V::upperArmB,  &V::elbowB,    arm,  -elbow,                    elbow,                 drawForearm,  b},
        {&V::thighA,    nullptr,        &V::hipA,      leg,  {-hip.x, hip.y},           knee,                  drawThigh,    a},
        {&V::thighB,    nullptr,        &V::hipB,      leg,  hip,                       knee,                  drawThigh,    b},
        {&V::lowerLegA, &V::thighA,     &V::kneeA,     leg,  -knee,                     knee,                  drawLowerLeg, a},
        {&V::lowerLegB, &V::thighB,     &V::kneeB,     leg,  -knee,                     knee,                  drawLowerLeg, b},
        {&V::footA,     &V::lowerLegA,  nullptr,       foot, ankle,                     heel},
        {&V::footB,     &V::lowerLegB,  nullptr,       foot, ankle,                     heel},
        {&V::head,      nullptr,        nullptr,       head, {0, torso.height / 2},     {0, -head.height / 2}},
    };
    // clang-format on
}

// Needs all parts to exist already, as their textures are set here. Nothing is drawn until
// createTogether at the end, which takes all pictures at once.
void paintPictures(Victim* victim, const std::vector<Limb>& limbs) {
    CharacterTheme* skin = victim->skin;
    const bool mirrored = victim->facing;
    skin->loadSprites();
    std::vector<OpenGLPolygonTexture::Drawing> drawings;
    const auto pictureOf = [&](Size bare, const Painter& painter) {
        // The picture is larger than the part so that the outline has room; the part's box in the
        // world keeps its bare size.
        const Size size = sizePlusExtra(bare, skin->outlineRatio * skin->height);
        // The drawing outlives this call, so the painter and the size are captured by value. A
        // reference to either would dangle by the time createTogether draws.
        drawings.push_back({OpenGLPolygonTexture::create(), size, [=](const auto& context) {
                                painter(context, {{}, size});
                            }});
        return drawings.back().texture;
    };
    const auto face = [&](bool dead) {
        return pictureOf(skin->headSize, [=](UCGContext* context, Rect rect) {
            skin->drawHeadInContext(context, rect, dead, mirrored);
        });
    };
    victim->aliveFace = face(false);
    victim->deadFace = face(true);
    victim->texture = pictureOf(
        skin->torsoSize, [=](UCGContext* context, Rect rect) { skin->drawBodyInContext(context, rect, mirrored); });
    for (const Limb& limb : limbs) {
        if (!limb.draw) continue;
        (victim->*limb.part)->texture = pictureOf(
            limb.size, [=](UCGContext* context, Rect rect) { limb.draw(skin, context, rect, limb.near, mirrored); });
    }
    OpenGLPolygonTexture::createTogether(drawings);
}

// The twin must have its pictures already. Limbs without a painter are skipped as in
// paintPictures, because they have no texture to copy.
void copyPictures(Victim* victim, const Victim* twin, const std::vector<Limb>& limbs) {
    victim->aliveFace = twin->aliveFace->copy();
    victim->deadFace = twin->deadFace->copy();
    victim->texture = twin->texture->copy();
    for (const Limb& limb : limbs)
        if (limb.draw) (victim->*limb.part)->texture = (twin->*limb.part)->texture->copy();
}

}  // namespace

// Shooters are tested first and wear the player's current character. Of the rest, victims take the
// level theme's skin and all others count as hostages.
CharacterTheme* GameView::skinOf(const CutElement* element) const {
    const ThemeManager& themes = ThemeManager::sharedInstance();
    if (element->isShooter()) return themes.currentCharacter;
    return element->isVictim ? theme->victim : themes.hostageCharacter;
}

// Uses the same size limit and the same scaled height as createCharacter, so what is read ahead
// fits what will be built.
void GameView::readCharactersAhead() {
    for (const CutElement* element : elements)
        if (element->isCharacter() && element->characterHeight() >= smallestCharacter)
            skinOf(element)->readAhead(finalScaledValue(element->characterHeight()), true);
}

void GameView::createCharacter(const CutElement* element) {
    if (element->characterHeight() < smallestCharacter) return;
    // Parts 0 and 1 are relative to the element's center: with a center at (100, 50) and parts at
    // (0, 10) and (0, -30), the character's middle is at (100, 40) before the conversion to the
    // view.
    const Point middle = middleBetweenPoints(element->pointOfPart(0), element->pointOfPart(1));
    placeCharacter(element, finalScaledValue(element->characterHeight()), pointInView(element->center + middle));
}

// The place is the middle of the whole figure, and the height is already scaled.
void GameView::placeCharacter(const CutElement* element, float height, Point place) {
    const bool facing = element->isMirrored;
    if (element->isKiller || element->isGrenadeKiller) {
        createCurrentKiller(height, place, facing, element->isGrenadeKiller, killerNode);
    } else if (element->isFriendlyFireKiller || element->isFriendlyFireGrenadeKiller) {
        createCurrentKiller(height, place, facing, element->isFriendlyFireGrenadeKiller, killerNode);
        // The shooter is drawn as a killer and also stands in the world as a ragdoll at the same
        // place. It is fragile and counts as a hostage, but unlike the others it doesn't get
        // canStop.
        ownBody = createVictim(height, place, facing, skinOf(element));
        ownBody->fragile = true;
        addHostage(ownBody);
    } else if (element->isVictim) {
        createVictim(height, place, facing, skinOf(element))->canStop = true;
    } else {
        Victim* hostage = createVictim(height, place, facing, skinOf(element));
        hostage->canStop = true;
        addHostage(hostage);
    }
}

// One hostage is enough to switch the whole level to hostage mode. Call it once per hostage, as
// each call raises the number required: two hostages and a friendly fire shooter make 3.
void GameView::addHostage(Victim* hostage) {
    hostage->hostage = true;
    hostageMode = true;
    ++requiredHostages;
}

void GameView::createCurrentKiller(float height, Point place, bool facing, bool grenade, Node* node) {
    createCurrentKillerOfHeight(height, place, facing, grenade, ThemeManager::sharedInstance().currentCharacter, node);
}

// Replaces the current killer. A null node stands for killerNode.
void GameView::createCurrentKillerOfHeight(float height, Point place, bool facing, bool grenade, CharacterTheme* skin,
                                           Node* node) {
    skin->updateSizes(height);
    skin->loadSprites();
    // Set for gunmen too, because rockets take their size from grenadeRadius as well.
    grenadeRadius = grenadeTrailWidth = skin->grenadeSize.width / 2;

    killer = Killer::create();
    killer->bodyScale = skin->width;
    killer->facing = facing;
    killer->weapon = Weapon::create();
    killer->weapon->isGrenade = grenade;
    for (OpenGLPolygonTexture* picture :
         {killer->bodyTexture.get(), killer->armTexture.get(), killer->weapon->texture.get()})
        picture->parent = node ? node : killerNode.get();
    killer->armTexture->zOrder = armOrder;

    if (grenade) {
        createGrenadeTextureAndTrailerForWeapon(killer->weapon, skin);
    } else {
        paint(killer->weapon->texture, skin->gunSize,
              [&](UCGContext* context, Rect rect) { skin->drawGunInContext(context, rect); });
    }
    // Reads killer->facing and the skin's sizes, so both have to be set by now.
    paintKiller(skin, height);

    killer->bodyTexture->polygon->position = place;
    const float armWidth = skin->armSize.width;
    const float side = (skin->width - armWidth) / 2;
    // The shoulder line seen from the figure's middle: with a height of 100, legs of 20 and a
    // torso of 40 it is 38 + 40 - 50 = 28. Counting 0.95 of the torso from its lower edge is the
    // same as the 0.45 above its middle in limbsOf.
    const float top = 0.95f * skin->torsoSize.height + 2 * skin->legSize.height - height / 2;
    killer->shoulderOffset = {facing ? side : -side, top - armWidth / 2};
    killer->setShootingArmCenter(place + killer->shoulderOffset);
    prepareWeapon(killer->weapon, skin, killer);
    // Half a turn either way lets the arm, which is built pointing up, hang down until the first
    // aim.
    killer->armPolygon->rotation = facing ? -pi : pi;
}

// The body with the far arm, and the shooting arm, which reaches up from its shoulder.
void GameView::paintKiller(CharacterTheme* skin, float height) {
    // Leaves half a skin's width free on every side: for a figure of 30 by 100 the picture is 60
    // by 130 and drawing starts at (15, 15).
    paint(killer->bodyTexture, {2 * skin->width, height + skin->width}, [&](UCGContext* context, Rect) {
        skin->drawWithoutFrontArmInContext(context, {skin->width / 2, skin->width / 2}, killer->facing);
    });

    const Size arm = skin->armSize, piece = sizePlusExtra(arm, skin->armOutline);
    // Puts the arm's origin, around which it turns, into the shoulder and not into the middle of
    // the box. For an arm of 6 by 20 the center is at 17 and the box reaches from -3 to 37.
    const Point center{0, arm.height - arm.width / 2};
    killer->armPolygon->setAsBoxOfSizeAtCenter({arm.width, 2 * arm.height}, center);
    killer->armTexture->createPolygonAndTextureWithSize(
        {piece.width, piece.height + arm.height}, center, true, [&](const auto& context) {
            // The two pieces are a bare arm's height apart but as high as an outlined one, so they
            // overlap at the elbow, and the upper arm, drawn second, covers the seam.
            skin->drawForeArmInContext(context, {{0, 0}, piece}, true, true, true);
            skin->drawArmInContext(context, {{0, arm.height}, piece}, true, true, true);
        });
}

// Makes the picture only; the trail's sprite waits until createGrenadeAtCenter needs it.
void GameView::createGrenadeTextureAndTrailerForWeapon(Weapon* weapon, CharacterTheme* skin) {
    paint(weapon->texture, sizePlusExtra(skin->grenadeSize, skin->grenadeMargin),
          [&](UCGContext* context, Rect rect) { skin->drawGrenadeInContext(context, rect); });
}

// Needs the weapon's kind and type, the owner's facing and the skin's sizes to be set before.
void GameView::prepareWeapon(Weapon* weapon, CharacterTheme* skin, Killer* owner) {
    if (weapon->isGrenade) {
        weapon->muzzleOffset = 0;
        weapon->offset = {skin->armSize.width, 0};
    } else {
        const Point muzzle =
            weapon->type == PowerUpTypeRocketLauncher ? skin->launcherMuzzleOffset : skin->gunMuzzleOffset;
        // A mirrored owner holds the gun flipped, so the sideways part changes sign: a muzzle at
        // (30, 4) gives muzzleOffset -4 and offset (30, 4) when facing, otherwise 4 and (30, -4).
        weapon->muzzleOffset = owner->facing ? -muzzle.y : muzzle.y;
        weapon->offset = {muzzle.x, -weapon->muzzleOffset};
    }
    Shapes::Polygon* place = weapon->texture->polygon;  // in the hand
    // In the arm's own coordinates, half an arm's width short of its far end: 34 for an arm of 6
    // by 20 whose box ends at 37. The quarter turn lays the weapon along the upright arm.
    place->position = {0, 2 * skin->armSize.height - skin->armSize.width};
    place->rotation = pi / 2;
    place->scaleX = weapon->isGrenade ? grenadeInHand : 1;
    // Flipped across its length for a mirrored owner, or the weapon would be upside down when the
    // arm points to the other side. A grenade then has scales of 1.5 and -1.5.
    place->scaleY = owner->facing ? -place->scaleX : place->scaleX;
}

// Descriptors, position and box are all set before addShape, which puts the part into the world.
// Each part has its own copy of the fixture, so changing one leaves the others alone.
void GameView::addPart(KillablePart* part, Size size, Point position, float angularDamping) const {
    part->bodyDescriptor = Box2DBodyDescriptor::dynamicBody();
    part->bodyDescriptor->angularDamping = angularDamping;
    part->fixtureDescriptor = killableFixture->copy();
    part->position = position;
    part->setAsBoxOfSize(size);
    world->addShape(part);
}

Victim* GameView::createVictim(float height, Point place, bool facing, CharacterTheme* skin) {
    skin->updateSizes(height);
    // Looks for a victim whose pictures will do: same skin, same side, and a width less than 1
    // apart, so 30 and 30.9 match but 30 and 31 don't.
    const auto found = std::ranges::find_if(victims, [&](const Victim* other) {
        return other->skin == skin && other->facing == facing && std::abs(other->skinWidth - skin->width) < 1;
    });
    const Victim* twin = found == victims.end() ? nullptr : found->get();

    Victim* victim = Victim::create();
    victim->skin = skin;
    // Kept per victim, because the shared skin's width changes with the next updateSizes and the
    // search above compares with it.
    victim->skinWidth = skin->width;
    victim->bodyOverLegs = skin->bodyInFrontOfLegs;
    victim->bloodColour = skin->bloodColor;
    victim->bloodGradient = skin->bloodGradient;
    victim->facing = facing;
    victim->drawnByOwner = false;
    victim->radius = height / 2;
    victim->bottomLimit = -2 * height;
    victim->relativeArea = skin->width / finalScaledValue(Numbers::sizeUnit);

    const Size torso = skin->torsoSize;
    const float top = place.y + height / 2;
    // The victim itself is the torso, hung below the head: with its middle at a height of 100, a
    // height of 100, a head of 20 and a torso of 40, the torso's middle is at 150 - 20 - 20 = 110.
    addPart(victim, torso, {place.x, top - skin->headSize.height - torso.height / 2}, Numbers::angularDamping);
    const std::vector<Limb> limbs = limbsOf(skin, facing);
    for (const Limb& limb : limbs) {
        // Relies on the table's order: a parent further down the list would still be null here.
        KillablePart* parent = limb.parent ? (victim->*limb.parent).get() : victim;
        KillablePart* part = KillablePart::create();
        victim->*limb.part = part;
        // Puts both anchors on the same point, so the joint has nothing to pull together at the
        // start. A torso at (50, 110) with the anchors (-10, 15) and (0, 7) puts the upper arm at
        // (40, 118).
        addPart(part, limb.size, parent->position + limb.anchorOnParent - limb.anchor, Numbers::limbAngularDamping);

        Box2DRevoluteJoint* joint = Box2DRevoluteJoint::create();
        joint->shapeA = parent;
        joint->shapeB = part;
        joint->localAnchorA = limb.anchorOnParent;
        joint->localAnchorB = limb.anchor;
        // Joints start fixed, so the figure stands stiff. Only those with a slot in the table are
        // remembered for loosening later; those of the feet and the head aren't. Both bodies are
        // in the world by now, which a Box2D joint requires.
        joint->setFixed();
        world->addJoint(joint);
        if (limb.joint) victim->*limb.joint = joint;
    }
    victim->updateParents();

    // Pictures come after the loop, since both ways write into the limbs' parts, and before
    // setKilled, so that both faces are there when the victim's state is first set.
    twin ? copyPictures(victim, twin, limbs) : paintPictures(victim, limbs);
    victim->setOpenGLView(elementsNode);
    victim->setKilled(false);
    return victim;
}
