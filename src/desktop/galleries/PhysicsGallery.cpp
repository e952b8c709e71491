/*
 * Runs a small Box2D scene in a loop of 420 frames: the first frame of a round replaces the world
 * and what stands in it, and later frames add crates, bullets and one explosion by counting. Each
 * update first changes the world, then steps it, then synchronizes shapes and rope, and draws
 * last. Bodies, rope and wall picture belong to one round, while the layers, the fire and particle
 * managers and the frame counter go on through them all. Places are written for a screen 440 wide
 * and multiplied by one scale on their way into the world.
 */
#include "engine/ColorLayer.h"
#include "engine/Frame.h"
#include "engine/Sprite.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/Box2DWorld.h"
#include "foundation/Box2DWorldDelegates.h"
#include "foundation/CuttableRopeRepresentation.h"
#include "foundation/FireAnimation.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/KinematicAnimation.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/ParticleAnimation.h"
#include "foundation/ParticleManager.h"
#include "foundation/Polygon.h"
#include "foundation/RibbonTrail.h"
#include "foundation/UCGContext.h"
#include "play/Bullet.h"
#include "play/CuttableComposedShape.h"
#include "play/CuttableRope.h"
#include "themes/CrateBodyTheme.h"
#include "themes/SolidBodyTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"

#include <Box2D/Box2D.h>
#include <cmath>

using namespace Utils;

namespace {

// Design points, for a screen 440 wide; times in frames.
constexpr float fieldWidth = 440, gravity = 9.81f;
// Six corners from left to right, open at the top, with a flat floor at 70 between x 90 and 350.
// The physics chain and the drawn line both use them, so they can't drift apart.
constexpr Point wall[] = {{20, 330}, {20, 120}, {90, 70}, {350, 70}, {420, 120}, {420, 330}};
constexpr float wallWidth = 4, crateSide = 46, ballSide = 60, ropeLength = 210, bulletRadius = 5;
constexpr Point ropeEnd{220, 720}, lift{110, 400}, bombPlace{250, 110}, muzzle{30, 640};
// Counted within a round: crates come at frames 0, 18 and so on to 144, shots at 69, 139 and on to
// 419, which makes six, and the bomb goes off at 260.
constexpr int crateCount = 9, framesPerCrate = 18, framesPerShot = 70, bombFrame = 260, framesPerRound = 420;
constexpr float blastRadius = 130;
constexpr float bulletSpeed = 12;  // in m/s

// Serves as its own delegate: the particle managers ask it for new particles, and the world tells
// it of contacts.
class PhysicsView : public Node, public ParticleManagerDelegate, public Box2DWorldContactListenerDelegate {
public:
    static PhysicsView* create() { return make<PhysicsView>(); }

    // The scale comes first, because the radius of the fire and the sizes of the particles are
    // taken from it. Updates start last, when the layers and buffers are there.
    bool init() override {
        setContentSize(Frame::screenSize());
        scale = width() / fieldWidth;
        addChild(ColorLayer::create(byteColor(ColorManager::colorForColorStruct(theme.backgroundColor))));
        for (Node* layer : {field.get(), effects.get()}) {
            layer->setContentSize(contentSize());
            addChild(layer);
        }
        fires.setOpenGLView(effects);
        fires.createFireBufferAndTextureWithRadius(100 * scale);
        debris.createParticleBufferWithSize(10 * scale, effects);
        blood.createRoundParticleBufferWithSize(4 * scale, effects);
        startUpdate();
        return true;
    }

    void update(float) override {
        // The counter starts at 0, so the very first update makes the world, the rope and the bomb
        // that the lines below use without a check.
        if (frame % framesPerRound == 0) startRound();
        const int now = frame++ % framesPerRound;
        // The remainder by 5 scatters the crates without chance: frames 0, 18, 36, 54 and 72 give
        // x 130, 265, 175, 310 and 220, all above the flat floor.
        if (now % framesPerCrate == 0 && now / framesPerCrate < crateCount)
            addBody({130.f + now % 5 * 45, 900}, crateSide, *theme.breakableBodyTheme);
        if (now % framesPerShot == framesPerShot - 1) shoot();
        if (now == bombFrame) explode();

        // Synchronizing follows the step, so that what is drawn belongs to this step. The rope's
        // picture takes its two anchors only after the joint has been synchronized.
        world->step();
        for (Shapes::Shape* shape : world->shapes) world->synchronizeShape(shape);
        liftPath->update();
        world->synchronizeJoin(rope);
        rope->representation->update(rope->worldAnchorA, rope->worldAnchorB);
        rope->representation->updateLines();
        rope->draw();
        // The list mixes kinds of shapes, and those that are no OpenGLDrawable are passed over.
        for (Shapes::Shape* shape : world->shapes)
            if (auto* drawable = dynamic_cast<OpenGLDrawable*>(shape)) drawable->draw();
        debris.draw();
        blood.draw();
        fires.draw();
    }

    // The manager's address tells which kind is wanted. beginContact casts what it gets from the
    // blood manager to the blood type, so this choice and that cast must stay in step.
    ParticleAnimation* createAnimation(ParticleManager* manager) override {
        if (manager == &blood) return GameViewBloodParticleAnimation::create();
        return GameViewParticleAnimation::create();
    }

    // A bullet draws blood from the ball on the rope.
    void beginContact(Box2DWorld*, b2Contact* contact) override {
        // User data comes back as a bare pointer, so the ball is turned into a Shape pointer
        // before comparing: with several base classes its address could differ. Box2D reports
        // contacts in the middle of a step, when bodies can't be made or destroyed, so this method
        // only emits particles.
        const void* a = contact->GetFixtureA()->GetBody()->GetUserData();
        const void* b = contact->GetFixtureB()->GetBody()->GetUserData();
        const void* const hit = static_cast<Shapes::Shape*>(ball);
        if (a != hit && b != hit) return;
        auto* other = static_cast<Shapes::Shape*>(const_cast<void*>(a == hit ? b : a));
        if (!dynamic_cast<Bullet*>(other)) return;
        b2WorldManifold place;
        contact->GetWorldManifold(&place);
        // The 25 drops fan out evenly from angle 2.2 to 4.12, which centers them near pi.
        for (int i = 0; i < 25; ++i) {
            const auto drop = blood.getAnimationOfColor(ColorManager::colorStructForHex("d21f2b"));
            static_cast<GameViewBloodParticleAnimation*>(drop.get())->emissionAngle = 2.2f + i * 0.08f;
            // The contact point is in meters, while particles start at a place in points.
            emit(blood, drop, world->removeRatioFromPoint(place.points[0]), 2);
        }
    }

private:
    // Lets go of the last round's rope, bodies and lift while their world is still held, and only
    // then replaces it. On the first round they are all empty.
    void startRound() {
        rope.reset();
        bomb.reset();
        ball.reset();
        liftPath.reset();
        world = AssignForwardRef(new Box2DWorld({0, -gravity}));
        // Points to a meter. It grows with the scale just as the sizes do, so a crate of 46 is
        // about 0.77 m on any screen and the motion doesn't depend on the width.
        world->ratio = 60 * scale;
        world->velocityIterations = 18;
        world->positionIterations = 14;
        world->contactListenerDelegate = this;

        // The layer outlives the round, so without this the wall pictures would pile up on it.
        if (wallContext) wallContext->removeFromParent();
        wallContext = UCGContext::createWithParent(field);
        UCGContextSetStrokeColorWithColor(wallContext, ColorManager::colorForColorStruct(theme.pinColor));
        UCGContextSetLineWidth(wallContext, wallWidth * scale);
        const ForwardRefPtr<Box2DPolygon> chain = Box2DPolygon::create();
        chain->closed = false;
        for (const Point corner : wall) {
            chain->addVertex(corner * scale);
            UCGContextAddLineToPoint(wallContext, corner.x * scale, corner.y * scale);
        }
        UCGContextStrokePathRounded(wallContext);
        describe(chain, Box2DBodyDescriptor::staticBody());
        // Must follow describe(), which puts a new fixture descriptor in place, and is set before
        // the world gets the chain.
        chain->fixtureDescriptor->isChain = true;
        world->addShape(chain);

        // The factors 0.8 and 0.6 put the body's center exactly 210 from the rope's end, at (52,
        // 594). The rope holds it 30 higher, about 194 away, so it starts a little slack. Despite
        // its name the body is a box, as all from addBody() are.
        ball = addBody(ropeEnd + Point{-ropeLength * 0.8f, -ropeLength * 0.6f}, ballSide, *theme.heavyPhysicsBodyTheme);
        bomb = addBody(bombPlace, crateSide, *theme.explosiveBodyTheme);
        CuttableComposedShape* platform =
            addBody(lift, crateSide, *theme.fixedBodyTheme, Box2DBodyDescriptor::kinematicBody());
        liftPath = KinematicAnimation::create();
        liftPath->shape = platform;
        liftPath->world = world;
        liftPath->speed = 1.2f;
        liftPath->offsets = {{}, Point{220, 0} * scale, Point{-220, 0} * scale};

        rope = CuttableRope::create();
        rope->shapeA = chain;
        rope->shapeB = ball;
        rope->localAnchorA = ropeEnd * scale;
        rope->localAnchorB = Point{0, ballSide / 2} * scale;
        rope->maxLength = ropeLength * scale;
        // The rope's picture works in points, so gravity is multiplied by the ratio. It needs the
        // ball's position, which addBody() has set.
        rope->createRopeRepresentation(rope->localAnchorA, ball->position + rope->localAnchorB, gravity * world->ratio,
                                       3 * scale, 8 * scale, theme.ropeColor, field);
        world->addJoint(rope);
    }

    // Gives a shape its body kind and a fresh fixture descriptor with common values. Callers that
    // want others, such as the chain and the bullet, change them afterwards and before addShape().
    void describe(Shapes::Shape* shape, const ForwardRefPtr<Box2DBodyDescriptor>& body) const {
        shape->bodyDescriptor = body;
        shape->fixtureDescriptor = AssignForwardRef(new Box2DFixtureDescriptor);
        shape->fixtureDescriptor->density = 2.1f;
        shape->fixtureDescriptor->restitution = 0.35f;
    }

    // Makes a square body with its own picture and puts it into the world. The place and the side
    // are design points and get scaled here. Who needs the body later must keep a reference, as is
    // done for the ball and the bomb but not for crates.
    CuttableComposedShape* addBody(
        Point place, float side, const BodyTheme& style,
        const ForwardRefPtr<Box2DBodyDescriptor>& body = Box2DBodyDescriptor::dynamicBody()) {
        CuttablePolygon* part = CuttablePolygon::create();
        part->setAsBoxOfSize({side * scale, side * scale});
        TexturedCuttableComposedShape* shape = TexturedCuttableComposedShape::create();
        shape->addShape(part);
        shape->position = place * scale;
        shape->parent = field;
        VertexArray* outline = VertexArray::create();
        // The style wants the outline in design points along with the scale, so the scaled corners
        // are divided back.
        for (const Point corner : part->vertices) outline->addVertex(corner / scale);
        shape->texture = OpenGLPolygonTexture::create();
        shape->texture->parent = field;
        shape->texture->createPolygonAndTextureWithSize({side * scale, side * scale}, true, [&](UCGContext* context) {
            const Rect whole({}, context->contentSize());
            style.drawEnvelop(outline, context, {}, whole.center(), scale, whole);
        });
        describe(shape, body);
        world->addShape(shape);
        return shape;
    }

    void shoot() {
        const ForwardRefPtr<Bullet> bullet = Bullet::create();
        bullet->radius = bulletRadius * scale;
        bullet->position = muzzle * scale;
        bullet->parent = field;
        bullet->polygon->color = theme.bulletColor;
        bullet->trail = RibbonTrail::createType(20);
        bullet->trail->headWidth = bullet->radius;
        bullet->trail->textureSprite = Sprite::create("Misc/bullet_trail.png");
        describe(bullet, Box2DBodyDescriptor::dynamicBody());
        // Without gravity the bullet flies straight, which lets the aim below ignore any drop.
        bullet->bodyDescriptor->gravityScale = 0;
        // Box2D then checks the whole path against other moving bodies. At 60 steps a second the
        // bullet moves 12 design points a step, more than its width of 10, and could otherwise
        // jump through an edge.
        bullet->bodyDescriptor->bullet = true;
        bullet->fixtureDescriptor->density = 0.1f;
        bullet->fixtureDescriptor->restitution = 1;
        world->addShape(bullet);
        // Aims ahead of the swinging body: the flight time is taken from its present distance, and
        // its motion as straight for that long. At 360 design points the flight lasts 0.5 s, so a
        // body moving at 1 m/s is led by 30. The body's velocity needs addShape() to have run.
        const Point motion = world->removeRatioFromPoint(ball->body->GetLinearVelocity());
        const float seconds = bullet->position.distance(ball->position) / (bulletSpeed * world->ratio);
        const Point aim = ball->position + motion * seconds - bullet->position;
        bullet->body->SetLinearVelocity(bulletSpeed / aim.length() * b2Vec2(aim.x, aim.y));
    }

    void explode() {
        const Point center = bomb->position;
        for (int i = 0; i < 25; ++i) {
            // A grid of five by five, 10 apart, so the bits start within 20 of the center on each
            // axis, inside the crate. Bit 7 starts at (0, -10).
            const Point cell = Point{i % 5 - 2.f, i / 5 - 2.f} * (10 * scale);
            emit(debris, debris.getAnimationOfColor(theme.explosiveBodyTheme->particleColor(0)), center + cell);
        }
        auto blast = std::make_unique<FireAnimation>();
        blast->removeWhenFinished = true;
        blast->colorA = theme.explosionColor1;
        blast->colorB = theme.explosionColor2;
        blast->gradient.doCopyFrom(theme.explosionGradient);
        fires.addFireAnimation(std::move(blast))->createExplosionOfRadius(blastRadius * scale, center);
        // The bomb must be gone before the push: its own distance is zero, and dividing by that
        // would give no direction.
        world->removeShape(bomb);
        bomb.reset();

        for (Shapes::Shape* shape : world->shapes) {
            const Point way = shape->position - center;
            const float distance = way.length() / scale;
            if (distance >= blastRadius) continue;
            // The push fades evenly to nothing at the edge of the blast: 1.5 at a distance of 65
            // out of 130. Box2D ignores impulses on bodies that aren't dynamic, so the wall and
            // the lift stay as they are.
            const Point push = way / way.length() * (3 * (1 - distance / blastRadius));
            shape->body->ApplyLinearImpulse({push.x, push.y}, shape->body->GetWorldCenter(), true);
        }
    }

    void emit(ParticleManager& manager, ParticleAnimation* particle, Point place, float size = 1) const {
        particle->startPosition = place;
        // Speed follows the scale, so bits cover the same share of any screen.
        particle->speedFactor = scale;
        particle->sizeFactor = size;
        manager.addAnimation(particle);
    }

    const Theme& theme = *ThemeManager::sharedInstance().themeForType(ThemeTypeWestern);
    float scale = 1;
    int frame = 0;
    ForwardRefPtr<Node> field = Node::create(), effects = Node::create();
    ForwardRefPtr<UCGContext> wallContext;
    FireAnimationManager fires;
    ParticleManager debris{this}, blood{this};
    // Members go in reverse order, so the references to the lift, the rope and the bodies are
    // dropped before the world, and the world before the layers.
    ForwardRefPtr<Box2DWorld> world;
    ForwardRefPtr<CuttableComposedShape> ball, bomb;
    ForwardRefPtr<CuttableRope> rope;
    ForwardRefPtr<KinematicAnimation> liftPath;
};

}  // namespace

// Crates fall on a wall, a body swings on a rope and is shot at, one rides to and fro, a bomb goes off; then again.
Node* physicsGallery() {
    return PhysicsView::create();
}
