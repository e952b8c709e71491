/*
 * Builds the playable level from its CutElement descriptions: shapes with bodies and pictures,
 * switches, pins, ropes and moving paths. createElement sends each description to its maker, which
 * scales it to the view, fills in the descriptors and hands the result to the world. Order
 * matters: shapes look up their button in switches, while pins, ropes and paths look up finished
 * shapes in elementShapes, so switches have to come before shapes and shapes before the rest.
 * elements must be complete before the first shape, because a shape asks there whether a path will
 * move it.
 */
#include "engine/RenderTexture.h"
#include "foundation/Box2DCircle.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/CuttableRopeRepresentation.h"
#include "foundation/Geometry.h"
#include "foundation/KinematicAnimation.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/UCGContext.h"
#include "foundation/VertexArray.h"
#include "play/Contacts.h"
#include "play/CutElement.h"
#include "play/CuttableComposedShape.h"
#include "play/CuttablePin.h"
#include "play/CuttableRope.h"
#include "play/GameView.h"
#include "play/Numbers.h"
#include "play/ScreenRect.h"
#include "play/Switch.h"
#include "themes/CrateBodyTheme.h"
#include "themes/DottedBodyTheme.h"
#include "themes/SolidBodyTheme.h"
#include "themes/SwitchTheme.h"
#include "themes/Theme.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using namespace Utils;

namespace {

// In design points
constexpr float pinSize = 10, ropeEndSize = 5, ropeThickness = 3, ropeSegment = 8;

constexpr float switchHeight = 0.4f;  // of its width

// A white disc; its radius is a share of the side.
ForwardRefPtr<OpenGL2TextureImage> discOfSize(float side, float radius) {
    const ForwardRefPtr<OpenGL2TextureImage> image = OpenGL2TextureImage::create();
    // The side is cut to whole pixels, so the circle is measured from the context's own size and
    // not from side.
    image->width = image->height = static_cast<int>(side);
    const auto context = image->getContextToDrawTexture();
    const Rect square{{}, context->contentSize()};
    UCGContextSetFillColorWithColor(context, {1, 1, 1, 1});
    // For a side of 20 and a radius of 0.4 the padding is 0.1 × 20 = 2, which leaves a disc 16
    // wide; a radius of 0.5 fills the square.
    UCGContextFillEllipseInRect(context, rectWithPadding((0.5f - radius) * square.width, square));
    image->createTexture();
    return image;
}

}  // namespace

void GameView::createElement(CutElement* element) {
    switch (element->type) {
        case CutElementTypeBody:
            if (element->isBackgroundMark) return placeBackground(element);
            return element->isCharacter() ? createCharacter(element) : createShape(element);
        case CutElementTypePin:
            return createPin(element);
        case CutElementTypeRope:
            return createRope(element);
        case CutElementTypePath:
            return createPath(element);
        case CutElementTypeSwitch:
            return createSwitch(element);
    }
}

// The picture ends at the ground.
void GameView::placeBackground(const CutElement* mark) {
    if (!backgroundSprite) return;  // a theme without one
    const float ground = pointInView(mark->center + mark->pointOfPart(0)).y;
    // Rounded down to a whole point: ground at 50 in a view 601 high gives 350.
    backgroundSprite->setPosition(viewSize.width / 2, std::floor(ground + viewSize.height / 2));
}

void GameView::createShape(CutElement* element) {
    Switch* button = switchOfElement(element);
    // A plain shape stays where it is and looks the same throughout, so it needs no picture of its
    // own and its owner draws it. Whatever may move, break, explode, be passed through or obey a
    // switch gets the textured class.
    const bool isPlain = element->isFixed && !elementIsAnimated(element) && !element->isPassThrough &&
                         !element->isBreakable && !element->isExplosive && !button;
    const ForwardRefPtr<CuttableComposedShape> shape =
        isPlain ? CuttableComposedShape::create() : TexturedCuttableComposedShape::create();
    addParts(shape, element);
    // When no part was usable nothing is registered, and pins, ropes or paths that name this index
    // will find no shape.
    if (shape->shapes.empty()) return;

    // describeBody and drawShape read the description through this pointer, so it is set before
    // either is called.
    shape->element = element;
    shape->elementIndex = element->index;
    shape->isFixed = element->isFixed;
    shape->isHeavy = element->isHeavy;
    shape->isPassThrough = element->isPassThrough;
    shape->isBreakable = element->isBreakable;
    shape->isExplosive = element->isExplosive;
    shape->isBlastable = true;
    // Only a first answer: createPin clears it for shapes on a motor, and createPath for shapes on
    // a path.
    shape->canStop = !element->isFixed;
    if (!element->isFixed) noMovingElement = false;
    // A count of 1 or less shows no number and leaves hitsLeft as the shape was created with.
    shape->showsHitCount = element->hitCount >= 2;
    if (shape->showsHitCount) shape->hitsLeft = element->hitCount;

    shape->position = pointInView(element->center);
    shape->calculateArea();
    // The area in squares of sizeUnit, with the view's scale taken out: at a finalScale of 2, an
    // area of 4 × sizeUnit² gives 1. Impulses and marks scaled by it thus don't depend on the size
    // of the screen.
    shape->relativeArea = shape->area / (finalScale * finalScale * Numbers::sizeUnit * Numbers::sizeUnit);
    describeBody(shape);

    shape->parent = elementsNode;
    shape->drawnByOwner = isPlain || element->isPassThrough;
    // Must come before the pictures, whose style depends on both fields. isSwitchedIn is copied
    // only for a shape with a button, as without one nothing could ever bring it in.
    if (button) {
        shape->controllingSwitch = button;
        shape->isSwitchedIn = element->isSwitchedIn;
        button->controlledShapes.push_back(shape);
    }
    // The cast holds because exactly the shapes that aren't plain were created as textured ones
    // above.
    if (!isPlain) createShapePictures(static_cast<TexturedCuttableComposedShape*>(shape.get()));

    elementShapes.push_back(shape);
    // A shape still to be switched in is drawn as a ghost but has no place in the physics world
    // until bringIn moves it there from drawables.
    if (shape->isSwitchedIn) {
        drawables.push_back(shape);
    } else {
        world->addShape(shape);
    }
}

void GameView::addParts(CuttableComposedShape* shape, const CutElement* element) const {
    if (element->isCircle) {
        Box2DCircle* circle = Box2DCircle::create();
        circle->center = finalScaledPoint(element->pointOfPart(0));
        circle->radius = finalScaledValue(element->ballRadius());
        // A ball without a radius is left out, so createShape drops the whole element.
        if (circle->radius > 0) shape->addShape(circle);
        return;
    }
    for (const VertexArray* part : element->parts) {
        CuttablePolygon* polygon = CuttablePolygon::create();
        for (const Point corner : part->vertices) polygon->addVertex(finalScaledPoint(corner));
        if (!polygon->isCCW()) polygon->reverseVerticesOrder();  // so that its area is positive
        // Removing short edges can leave too few corners, so validity is tested afterwards. A part
        // that fails is skipped and the others stay.
        polygon->removeEdgesTooSmallForBox2D(world->ratio);
        if (polygon->isValidForBox2D(world->ratio)) shape->addShape(polygon);
    }
}

void GameView::describeBody(CuttableComposedShape* shape) const {
    const CutElement* element = shape->element;
    // A kinematic body ignores gravity and impacts but can still be given a velocity, which a
    // shape on a path needs even when it isn't marked as fixed.
    const bool isKinematic = element->isFixed || elementIsAnimated(element);
    shape->bodyDescriptor = isKinematic ? Box2DBodyDescriptor::kinematicBody() : Box2DBodyDescriptor::dynamicBody();
    shape->bodyDescriptor->angularDamping = Numbers::angularDamping;
    // Density and group differ between shapes, so they are set on a copy and not on the shared
    // dynamicFixture.
    shape->fixtureDescriptor = dynamicFixture->copy();
    if (element->isHeavy) shape->fixtureDescriptor->density *= Numbers::heavyDensity;
    // Depends on isFixed alone: a loose shape on a path is kinematic too, but keeps the group of
    // the dynamic fixture.
    if (element->isFixed) shape->fixtureDescriptor->contactFilter->groupIndex = CollisionGroupFixed;

    shape->hasInverseGravity = element->hasInverseGravity;
    shape->hasLeftGravity = element->hasLeftGravity;
    shape->hasRightGravity = element->hasRightGravity;
    // Inverse gravity wins over the sideways kinds, and left wins over right when both are set.
    if (element->hasInverseGravity) {
        shape->bodyDescriptor->gravityScale = -1;
    } else if (element->hasLeftGravity || element->hasRightGravity) {
        // Switches off the world's own pull, so that only the sideways acceleration acts on the
        // shape.
        shape->bodyDescriptor->gravityScale = 0;
        shape->sidewaysAcceleration.x = element->hasLeftGravity ? -Numbers::gravity : Numbers::gravity;
    }
}

void GameView::createShapePictures(TexturedCuttableComposedShape* shape) {
    const Rect box = shape->containingBox();
    const auto paint = [&](bool ghost) {
        const ForwardRefPtr<OpenGLPolygonTexture> picture = OpenGLPolygonTexture::create();
        picture->parent = elementsNode;
        picture->createPolygonAndTextureWithSize(box.size(), true, [&](const auto& context) {
            drawShape(shape, {{}, box.size()}, context, false, ghost);
        });
        // The picture covers the shape's box, whose centre need not be the shape's origin. This
        // offset is what takeAway later turns and adds to the shape's position.
        picture->polygon->position = box.center();
        return picture;
    };
    shape->texture = paint(false);
    // For a shape to be switched in, the real picture waits in switchedTexture and the ghost is
    // shown; bringIn swaps them.
    if (!shape->isSwitchedIn) return;
    shape->switchedTexture = shape->texture;
    shape->texture = paint(true);
}

void GameView::drawShape(CuttableComposedShape* shape, Rect rect, UCGContext* context, bool atViewPosition,
                         bool ghost) {
    const CutElement* element = shape->element;
    if (!element->isCircle) {  // balls clip themselves
        const Point position = shape->position;
        // Moves the shape for a moment so that its box starts at the context's origin: a box
        // starting at (-30, -10) needs the position (30, 10). The old position has to be put back,
        // as the body is placed by it.
        if (!atViewPosition) shape->position = -shape->containingBox().origin();
        shape->drawShapes(context->getStencil());
        shape->position = position;
    }
    // The textured outline may differ from the physical parts. The stencil drawn above still clips
    // the picture to the shape itself.
    const VertexArray* outline = element->texturedOutline;
    if (!outline || outline->vertices.empty()) outline = element->parts.front();
    // Only a shape that its switch will take away wears the switch's colours; one to be brought in
    // has its ordinary look for later.
    const bool switchLook = shape->controllingSwitch && !shape->isSwitchedIn;
    drawElement(element, outline, element->texturedHoles, rect, context, atViewPosition, ghost, switchLook);
}

// Works from the description alone, without a shape. With atViewPosition it draws where the
// element lies in the level, otherwise fitted into rect.
void GameView::drawElement(const CutElement* element, const VertexArray* outline, const RefList<VertexArray>& holes,
                           Rect rect, UCGContext* context, bool atViewPosition, bool ghost, bool switchLook) {
    const BodyTheme* style = styleOfElement(element, ghost, switchLook);
    if (element->isCircle) {
        const Point center = atViewPosition ? pointInView(element->center + element->pointOfPart(0)) : rect.center();
        style->drawBallInContext(context, center, finalScaledValue(element->ballRadius()), finalScale);
        return;
    }
    if (!outline || outline->vertices.empty()) return;
    Point offset = pointInView(element->center);
    if (!atViewPosition) {  // the upper right corners meet
        const Rect bounds = BodyTheme::rectWithVertices(outline, {}, finalScale);
        // With a rect of 100 × 40 and an outline reaching to (45, 15), the offset is (55, 25),
        // which puts that corner at (100, 40).
        offset = {rect.width - bounds.maxX(), rect.height - bounds.maxY()};
    }
    style->drawEnvelop(outline, context, holes, offset, finalScale, rect);
}

// The order of the tests is the order of precedence. A ghost beats everything, and a breakable
// shape under a switch keeps its breakable look, while an explosive one has a special look for
// switches.
const BodyTheme* GameView::styleOfElement(const CutElement* element, bool ghost, bool switchLook) const {
    const SwitchTheme* look = nullptr;
    // Both flags require that some switch controls the element, since the result of the search is
    // used unchecked. drawShape's callers keep to this, because both looks arise only from a shape
    // that was given a button.
    if (ghost || switchLook) look = theme->switchThemeForIndex(switchOfElement(element)->element->switchColorIndex);

    if (ghost) return look->dottedBodyTheme.get();
    if (element->isPassThrough) return theme->bulletExclusiveBodyTheme.get();
    if (element->isExplosive) return look ? look->switchBombBodyTheme.get() : theme->explosiveBodyTheme.get();
    if (element->isBreakable) return theme->breakableBodyTheme.get();
    if (look) return look->tessikBodyTheme.get();
    if (element->isFixed) return theme->fixedBodyTheme.get();
    return element->isHeavy ? theme->heavyPhysicsBodyTheme.get() : theme->dynamicBodyTheme.get();
}

void GameView::createPin(const CutElement* element) {
    CuttableComposedShape *a = findShapeWithIndex(element->polygonIndexA),
                          *b = findShapeWithIndex(element->polygonIndexB);
    // One shape is enough, as the pin can then hold it to the world; with none there is nothing to
    // pin.
    if (element->vertices->vertices.empty() || (!a && !b)) return;

    CuttablePin* pin = nullptr;
    // A fixed pin allows no turning, so isFixed wins over isMotor.
    const bool isMotor = element->isMotor && !element->isFixed;
    if (isMotor) {
        pin = MotorCuttablePin::create();
        pin->enableMotor = true;
        // Positive speeds turn counterclockwise in Box2D, hence the minus. The mirrored picture
        // below matches the direction.
        pin->motorSpeed = element->isMotorClockwise ? -element->motorSpeed : element->motorSpeed;
        pin->maxMotorTorque = element->maxMotorTorque;
        if (element->isMotorClockwise) pin->pinPolygon->scaleX = -1;
        // The motor keeps driving what it holds, so these shapes must not be expected to come to
        // rest.
        for (CuttableComposedShape* shape : {a, b})
            if (shape) shape->canStop = false;
    } else {
        pin = element->isFixed ? FixedCuttablePin::create() : CuttablePin::create();
    }
    pin->parent = frontElementsNode;
    pin->pinImage = pinTextureImage;
    pin->pinPolygon->color = theme->pinColor;

    // Both ends of a pin in the world lie at the anchor of its one shape.
    const Point anchorA = pointInView(element->center + (a ? element->anchorA : element->anchorB));
    // With only b present, both anchors use element->anchorB; with only a, both use
    // element->anchorA.
    const Point anchorB = pointInView(element->center + (b ? element->anchorB : element->anchorA));
    pin->isWorldAnchored = !a || !b;
    // screenRect stands for the world. The one real shape is put in shapeB even if it was named as
    // a, so shapeB is a real shape for each pin.
    pin->shapeA = screenRect;
    if (!pin->isWorldAnchored) pin->shapeA = a;
    pin->shapeB = b ? b : a;
    // Subtracting the position is enough only while the shapes are still unturned. An anchor at
    // (120, 80) on a shape at (100, 50) becomes (20, 30).
    pin->setLocalAnchorA(anchorA - pin->shapeA->position);
    pin->localAnchorB = anchorB - pin->shapeB->position;
    world->addJoint(pin);
}

void GameView::createRope(const CutElement* element) {
    CuttableComposedShape *a = findShapeWithIndex(element->polygonIndexA),
                          *b = findShapeWithIndex(element->polygonIndexB);
    if (element->vertices->vertices.empty() || (!a && !b)) return;

    CuttableRope* rope = CuttableRope::create();
    rope->parent = frontElementsNode;
    // A missing end hangs on screenRect. Unlike a pin, a rope keeps its two separate anchors in
    // that case.
    rope->shapeA = rope->shapeB = screenRect;
    if (a) rope->shapeA = a;
    if (b) rope->shapeB = b;
    const Point anchorA = pointInView(element->center + element->anchorA);
    const Point anchorB = pointInView(element->center + element->anchorB);
    rope->localAnchorA = anchorA - rope->shapeA->position;
    rope->localAnchorB = anchorB - rope->shapeB->position;
    // The extra length is slack: ends 100 apart with a scaled extra of 20 can move until they are
    // 120 apart.
    rope->maxLength = anchorA.distance(anchorB) + finalScaledValue(element->ropeExtraLength);

    // Gravity is multiplied by the ratio to go from Box2D's units to points, in which the rope is
    // drawn.
    rope->createRopeRepresentation(anchorA, anchorB, Numbers::gravity * world->ratio, finalScaledValue(ropeThickness),
                                   finalScaledValue(ropeSegment), theme->ropeColor, frontElementsNode);
    // These parts belong to the representation, so they can be coloured only after the call above
    // has made it.
    rope->representation->startShape->color = rope->representation->endShape->color = theme->pinColor;
    rope->representation->endTexture = ropePointTextureImage->renderTexture;
    rope->representation->updateLines();
    world->addJoint(rope);
}

void GameView::createPath(const CutElement* element) {
    if (element->vertices->vertices.size() < 2) return;
    // A path can carry two shapes, each with an animation of its own. A negative or unknown index
    // is skipped.
    for (const int index : {element->polygonIndexA, element->polygonIndexB}) {
        CuttableComposedShape* shape = findShapeWithIndex(index);
        if (!shape) continue;
        shape->canStop = false;
        createKinematicAnimationForShape(shape, element);
    }
}

void GameView::createKinematicAnimationForShape(CuttableComposedShape* shape, const CutElement* path) {
    KinematicAnimation* animation = KinematicAnimation::create();
    animation->shape = shape;
    animation->world = world;
    // Divided by the ratio because the speed is for the physics body, while the offsets stay in
    // points.
    animation->speed = finalScaledValue(path->animationSpeed) / world->ratio;

    // Holds steps and not places, so the shape moves relative to where it stands. The points (0,
    // 0), (10, 0), (10, 5) give (0, 0), (10, 0), (0, 5).
    auto& offsets = animation->offsets;
    Point previous = path->vertices->getVertex(0);
    for (const Point point : path->vertices->vertices) {
        offsets.push_back(finalScaledPoint(point - previous));
        previous = point;
    }
    // The steps are added again in reverse with opposite signs: the example goes on with (0, -5),
    // (-10, 0) and ends where it began. The start index is read once, before the list grows, and
    // the leading zero step is left out.
    if (path->animationType == 0)  // and back the same way
        for (std::size_t i = offsets.size() - 1; i > 0; --i) offsets.push_back(-offsets[i]);

    kinematicAnimations.push_back(animation);
    shape->kinematicAnimation = animation;
}

// The button stands on its base, the line from the first to the second point.
void GameView::createSwitch(CutElement* element) {
    if (element->vertices->vertices.size() < 2) return;
    const Point left = finalScaledPoint(element->vertices->getVertex(0));
    const Point right = finalScaledPoint(element->vertices->getVertex(1));
    // A base 42 wide gives 16.8, rounded up to a height of 17.
    const float width = left.distance(right), height = std::ceil(switchHeight * width);
    const float angle = angleRadianBetweenPoints(left, right);
    // Turned along with the base, so the four corners form a rectangle on sloping ground as well.
    const Point up = rotatePointAroundCenterRadians({0, height}, angle);

    Switch* button = Switch::create();
    for (const Point corner : {left, right, right + up, left + up}) button->addVertex(corner);
    // Without a valid button nothing is registered, and the elements it would have controlled are
    // then built as ordinary shapes.
    if (!button->isValidForBox2D(world->ratio)) return;
    noMovingElement = false;
    button->element = element;
    button->elementIndex = element->index;
    button->position = pointInView(element->center);
    // Box2D makes contacts only where at least one body is dynamic, so kinematic shapes moving
    // over the button don't press it.
    button->bodyDescriptor = Box2DBodyDescriptor::staticBody();
    button->fixtureDescriptor = switchFixture->copy();

    button->parent = elementsNode;
    button->drawnByOwner = true;
    const SwitchTheme* look = theme->switchThemeForIndex(element->switchColorIndex);
    // Paints the button upright in its own width and height; the slope is added below through the
    // polygon's rotation.
    const auto paint = [&](bool released) {
        const ForwardRefPtr<OpenGLPolygonTexture> picture = OpenGLPolygonTexture::create();
        picture->parent = elementsNode;
        picture->createPolygonAndTextureWithSize({width, height}, true, [&](const auto& context) {
            look->drawSwitchInContext(context, {0, 0, width, height}, released);
        });
        return picture;
    };
    button->offTexture = paint(true);
    button->onTexture = paint(false);
    // Both pictures share one polygon, so the position and rotation set next hold for the pressed
    // and the released state.
    button->onTexture->polygon = button->offTexture->polygon;
    button->offTexture->polygon->position = button->position + button->containingBox().center();
    button->offTexture->polygon->rotation = angle;
    world->addShape(button);
}

// Has to run before pins and ropes are made, as they take these images over when they are created.
void GameView::createPinTextures() {
    pinTextureImage = discOfSize(finalScaledValue(pinSize), 0.4f);
    ropePointTextureImage = discOfSize(finalScaledValue(ropeEndSize), 0.5f);
}

// One joint can enter several lists: a pin that can be drawn belongs in pins and in
// drawableJoints.
void GameView::didAddJoint(Box2DJoint* joint) {
    if (auto* pin = dynamic_cast<CuttablePin*>(joint)) pins.push_back(pin);
    if (auto* rope = dynamic_cast<CuttableRope*>(joint)) ropes.push_back(rope);
    if (dynamic_cast<OpenGLDrawable*>(joint)) drawableJoints.push_back(joint);
}

// Tries each list whatever the kind of joint, so none of them keeps a pointer to a joint that has
// left the world.
void GameView::willRemoveJoint(Box2DJoint* joint) {
    removeFirst(pins, joint);
    removeFirst(ropes, joint);
    removeFirst(drawableJoints, joint);
}

// Finds only buttons that already exist. If several list the same element, the first one controls
// it.
Switch* GameView::switchOfElement(const CutElement* element) const {
    const auto controls = [&](const Switch* button) { return button->element->switchIndexesContains(element->index); };
    const auto found = std::ranges::find_if(switches, controls);
    return found == switches.end() ? nullptr : found->get();
}

CuttableComposedShape* GameView::findShapeWithIndex(int index) const {
    // A negative index means that the element names no shape at this end.
    if (index < 0) return nullptr;
    const auto found =
        std::ranges::find(elementShapes, index, [](const CuttableComposedShape* shape) { return shape->elementIndex; });
    return found == elementShapes.end() ? nullptr : found->get();
}

// Looks at the descriptions and not at kinematicAnimations, so a shape can learn that it will be
// moved before createPath has run.
bool GameView::elementIsAnimated(const CutElement* element) const {
    return std::ranges::any_of(elements, [&](const CutElement* path) {
        return path->type == CutElementTypePath &&
               (path->polygonIndexA == element->index || path->polygonIndexB == element->index);
    });
}
