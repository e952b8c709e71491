/*
 * Drives ropes, fires, fades, particles, trails, repeated sounds and moving shapes by hand, one
 * frame or clock step at a time, and checks them at chosen moments. Effects that need a parent get
 * a bare node, whose children show what is on display and whether an effect cleaned up after
 * itself. Geometry is mostly checked on the objects themselves; the textured trail is the one that
 * is rendered on a HeadlessScreen. Where pieces of an effect vary, the checks give bounds instead
 * of exact places.
 */
#include "engine/Clock.h"
#include "engine/DrawNode.h"
#include "engine/HeadlessScreen.h"
#include "engine/RenderTexture.h"
#include "engine/Sprite.h"
#include "foundation/Box2DCircle.h"
#include "foundation/Box2DDescriptors.h"
#include "foundation/Box2DWorld.h"
#include "foundation/CuttableRopeRepresentation.h"
#include "foundation/FireAnimation.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/KinematicAnimation.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/ParticleAnimation.h"
#include "foundation/ParticleManager.h"
#include "foundation/Polygon.h"
#include "foundation/RepeatSoundPlayer.h"
#include "foundation/RibbonTrail.h"
#include "foundation/TessikAnimation.h"

#include <doctest/doctest.h>

using doctest::Approx;

TEST_CASE("a rope sags while its ends are close and is straight at its full length and beyond") {
    ObjectPool pool;
    // The deepest a rope of 100 could hang between ends 50 apart is as a V with sides of 50: the
    // root of 50 * 50 - 25 * 25, about 43, within the limit of 50. The last row has no length at
    // all and must still give usable points.
    const struct {
        float length, distance, leastSag, mostSag;
    } cases[] = {{100, 50, 25, 50}, {100, 100, 0, 3}, {100, 130, 0, 3}, {100, 1000, 0, 3}, {0, 0, 0, 3}};
    for (const auto& c : cases) {
        CAPTURE(c.length);
        CAPTURE(c.distance);
        Node* parent = Node::create();
        CuttableRopeRepresentation* rope = CuttableRopeRepresentation::create();
        const Point from{10, 200}, to{10 + c.distance, 200};
        rope->init(from, to, 9.81f * 60, c.length, 12, 3, {1, 1, 1, 1}, parent);
        rope->updateLines();
        float sag = 0;
        for (const auto& point : rope->points) {
            sag = std::max(sag, std::abs(200 - point.pointRepresentationDraw().y));
            // These bounds also catch a coordinate that isn't a number. std::max above would pass
            // over it, but a comparison with it fails.
            CHECK(point.pointRepresentationDraw().x >= from.x - 0.01f);
            CHECK(point.pointRepresentationDraw().x <= to.x + 0.01f);
        }
        CHECK(sag >= c.leastSag);
        CHECK(sag <= c.mostSag);
        CHECK(rope->points.front().pointRepresentationDraw() == from);
        CHECK(rope->points.back().pointRepresentationDraw() == to);
        if (c.distance == 50) {
            // The cut at height 195 ends at x = 30, so it meets the rope near its left end and not
            // where it climbs again on the right. The cut at height 10 lies far below the lowest
            // possible sag.
            CHECK(rope->indexOfSegmentIntersectingSegment({0, 195}, {30, 195}) == 0);
            CHECK(rope->indexOfSegmentIntersectingSegment({0, 10}, {90, 10}) == -1);
        }
    }
}

TEST_CASE("a rope's lines lead from point to point") {
    ObjectPool pool;
    Node* parent = Node::create();
    CuttableRopeRepresentation* rope = CuttableRopeRepresentation::create();
    rope->init({0, 200}, {50, 180}, 600, 100, 12, 3, {1, 1, 1, 1}, parent);
    rope->updateLines();
    rope->draw();
    // There is one more point than there are lines, so i + 1 stays in range.
    for (std::size_t i = 0; i < rope->lines.size(); ++i) {
        CAPTURE(i);
        const Point from = rope->points[i].pointRepresentationDraw(),
                    to = rope->points[i + 1].pointRepresentationDraw();
        const Transform placed = rope->lines[i].node->transform();
        // A line lies along its node's x axis, centred on the origin. Its ends are therefore half
        // a length to either side, and the node's transform has to carry them to the two points.
        CHECK((placed * Point{-from.distance(to) / 2, 0}).distance(from) < 0.01f);
        CHECK((placed * Point{from.distance(to) / 2, 0}).distance(to) < 0.01f);
    }
}

TEST_CASE("a slack rope hangs still from the start, wherever it is") {
    ObjectPool pool;
    CuttableRopeRepresentation* rope = CuttableRopeRepresentation::create();
    const Point from{500, 1800}, to{650, 1700};
    rope->init(from, to, 9.81f * 60, 260, 33, 3, {}, Node::create());
    // This is a copy, as update() changes the rope's own points.
    const auto start = rope->points;
    // The ends are about 180 apart on a rope of 260, so it is slack. If init() didn't already
    // place it near its resting curve, a second of updates would shift points by more than the 4
    // allowed.
    for (int frame = 0; frame < 60; ++frame) rope->update(from, to);
    for (std::size_t i = 0; i < start.size(); ++i)
        CHECK(start[i].pointRepresentationDraw().distance(rope->points[i].pointRepresentationDraw()) < 4);
}

TEST_CASE("a rope draws only the lines that changed, and leaves with its node") {
    ObjectPool pool;
    // Without this no triangles are kept, and the count below would be 0 whatever was redrawn.
    DrawNode::keepGeometry(true);
    ForwardRefPtr<Node> parent = Node::create();
    auto rope = AssignForwardRef(new CuttableRopeRepresentation);
    rope->init({0, 0}, {80, 0}, 600, 100, 5, 3, {1, 0, 0, 1}, parent);
    rope->updateLines();
    rope->draw();
    CHECK(rope->lines.size() == 5);
    // The rope adds a single node to the parent, however many lines it has.
    CHECK(parent->children().size() == 1);
    const auto wipe = [&] {
        // Emptied lines stay empty until they are drawn again, so those with triangles afterwards
        // are the ones draw() redrew.
        for (auto& line : rope->lines) line.node->clear();
    };
    const auto drawn = [&] {
        return std::ranges::count_if(rope->lines, [](auto& l) { return !l.node->triangles().empty(); });
    };
    wipe();
    rope->draw();
    CHECK(drawn() == 0);
    rope->lines[2].color = {0, 1, 0, 1};
    rope->draw();
    CHECK(drawn() == 1);
    DrawNode::keepGeometry(false);
    // This lets go of the rope while the parent is still held, so the check sees the rope's own
    // cleaning up.
    rope.reset();
    CHECK(parent->children().empty());
}

TEST_CASE("an explosion is a flash and twenty puffs, gone after 58 frames") {
    ObjectPool pool;
    Node* node = Node::create();
    FireAnimationManager manager;
    manager.setOpenGLView(node);
    manager.createFireBufferAndTextureWithRadius(100);
    auto explosion = std::make_unique<FireAnimation>();
    // With this set, the manager drops the animation after its last element. The fire in the next
    // test leaves it unset and stays in the list.
    explosion->removeWhenFinished = true;
    explosion->colorB = {0, 0, 1, 1};
    explosion->gradient.initWithStartColorStruct({1, 1, 0, 1}, {1, 0, 0, 1}, 50);
    // The manager owns the explosion from here on and running merely points to it. It dangles once
    // frame 58 has removed the animation, so the last checks use the manager and the node instead.
    const FireAnimation* running = manager.addFireAnimation(std::move(explosion));
    manager.animations[0]->createExplosionOfRadius(50, {300, 300});
    CHECK(running->elements.size() == 21);

    manager.draw();
    const Sprite* flash = running->elements[0]->sprite;
    CHECK(flash->scaleX() == Approx(0.75f / 20));
    // 0.76 * 255 is 193.8, cut down and not rounded.
    CHECK(flash->opacity() == 193);  // 0.76
    // The draw above was frame 1, so the loops count on from 2.
    for (int frame = 2; frame <= 8; ++frame) manager.draw();
    for (std::size_t i = 1; i < running->elements.size(); ++i) {
        const Sprite* puff = running->elements[i]->sprite;
        const float distance = puff->position().distance({300, 300});
        CHECK(distance >= 0.15f * 50 - 0.01f);
        CHECK(distance <= 0.5f * 50);
        // By frame 8 the puffs have reached the red end of their gradient. Later they move on to
        // colorB, which is why blue is above 240 on frame 57.
        CHECK(puff->tint() == Tint{255, 0, 0});
    }
    for (int frame = 9; frame <= 19; ++frame) manager.draw();
    CHECK(node->children().size() == 21);
    // Frame 20 takes the flash away and leaves the twenty puffs.
    manager.draw();
    CHECK(node->children().size() == 20);
    for (int frame = 21; frame <= 57; ++frame) manager.draw();
    CHECK(node->children().size() == 20);
    CHECK(node->children()[0]->tint().b > 240);
    manager.draw();
    CHECK(manager.animations.empty());
    CHECK(node->children().empty());
}

TEST_CASE("a fire burns at its level") {
    ObjectPool pool;
    Node* node = Node::create();
    // createFire() is called on each of the six frames, and the level decides how much comes of
    // it: nothing at 0, nine elements at 1, then three and two as the level rises.
    const struct {
        int level;
        std::size_t elements;  // after six frames
    } cases[] = {{0, 0}, {1, 6 + 3}, {2, 3}, {3, 2}};
    for (const auto& c : cases) {
        CAPTURE(c.level);
        FireAnimationManager manager;
        manager.setOpenGLView(node);
        manager.createFireBufferAndTextureWithRadius(10);
        manager.fireLevel = c.level;
        FireAnimation* fire = manager.addFireAnimation(std::make_unique<FireAnimation>());
        for (int frame = 0; frame < 6; ++frame) {
            fire->createFire(5, {50, 50});
            manager.draw();
        }
        CHECK(fire->elements.size() == c.elements);
        CHECK(node->children().size() == c.elements);
        // No more fire is added, so what is there burns out. The node is shared by all cases and
        // has to be empty before the next one counts its children.
        for (int frame = 0; frame < 60; ++frame) manager.draw();
        CHECK(node->children().empty());
        CHECK(manager.animations.size() == 1);  // waits for more
    }
}

TEST_CASE("a vanished shape's picture fades out and leaves no sprite") {
    ObjectPool pool;
    Node* node = Node::create();
    FireAnimationManager manager;
    manager.setOpenGLView(node);
    auto fade = AssignForwardRef(new TessikAnimation);
    fade->init();
    // 0.15 seconds at 60 frames a second make the 9 frames counted below.
    fade->initWithDuration(0.15f, 1 / 60.f);
    fade->manager = &manager;
    fade->polygonTexture = OpenGLPolygonTexture::create();
    fade->polygonTexture->createPolygonAndTextureWithSize({20, 20}, false, {});
    int frames = 0;
    // The start value of 256 lies above any opacity, so even a first frame at 255 counts as a
    // drop. After that, before takes the opacity of the frame just drawn.
    for (int before = 256; !fade->finished; before = fade->sprite->opacity(), ++frames) {
        fade->draw();
        CHECK(fade->sprite->opacity() < before);
    }
    CHECK(frames == 9);
    CHECK(fade->sprite->opacity() == 0);
    fade.reset();
    CHECK(node->children().empty());
}

TEST_CASE("a particle ends on its 51st step and is used again") {
    struct Delegate : ParticleManagerDelegate {
        ParticleAnimation* createAnimation(ParticleManager*) override {
            ++made;
            return GameViewBloodParticleAnimation::create();
        }
        int made = 0;
    } delegate;
    ObjectPool pool;
    Node* node = Node::create();
    ParticleManager manager(&delegate);
    manager.createRoundParticleBufferWithSize(4, node);
    const auto first = manager.createAvailableAnimation();
    manager.createAvailableAnimation();

    const auto emit = [&] {
        const auto particle = manager.getAnimationOfColor({1, 0, 0, 1});
        particle->startPosition = {100, 100};
        particle->speedFactor = particle->sizeFactor = 1;
        // A quarter turn points straight up, so x stays at 100 while y grows. The cast holds
        // because the delegate makes no other kind of particle.
        static_cast<GameViewBloodParticleAnimation*>(particle.get())->emissionAngle = 1.5707964f;
        manager.addAnimation(particle);
        return particle;
    };
    // Two particles are waiting and the older one is taken, which leaves one in the pool.
    CHECK(emit() == first);
    CHECK(manager.pool.size() == 1);
    manager.draw();
    CHECK(first->sprite->position().x == Approx(100));
    CHECK(first->sprite->position().y >= 102);
    // The draw above was step 1, so this loop ends with step 50, the last one on which the
    // particle shows.
    for (int step = 2; step <= 50; ++step) manager.draw();
    CHECK(manager.running.size() == 1);
    CHECK(first->sprite->isVisible());
    manager.draw();
    CHECK(manager.running.empty());
    CHECK_FALSE(first->sprite->isVisible());
    // A finished particle is hidden and goes to the back of the pool, behind those that have
    // waited longer.
    CHECK(manager.pool.back() == first);

    for (int i = 0; i < 3; ++i) emit();
    // Two come from the pool and the third has to be made, on top of the two made at the start.
    CHECK(delegate.made == 3);
    manager.clearAnimations();
    CHECK(manager.pool.size() == 3);
    manager.createParticleBufferWithSize(10, node);  // the old ones go, with their batch
    CHECK(manager.pool.empty());
    CHECK(node->children().size() == 1);
}

TEST_CASE("debris flies and rolls to either side and falls no faster than its limit") {
    ObjectPool pool;
    SpriteBatch* batch = SpriteBatch::create(Texture::make(4, 4, nullptr), 10);
    bool left = false, right = false;
    // The side differs from piece to piece, so there are enough of them for both sides to turn up.
    for (int i = 0; i < 40; ++i) {
        GameViewParticleAnimation* debris = GameViewParticleAnimation::create();
        debris->init(batch);
        debris->speedFactor = 2;
        debris->sizeFactor = 1;
        debris->reset();
        // After 49 steps the fall has reached its limit, and the step measured next covers exactly
        // 8 points.
        for (int step = 0; step < 49; ++step) debris->step();
        const Point before = debris->sprite->position();
        debris->step();
        const Point moved = debris->sprite->position() - before;
        CHECK(moved.y == Approx(-8));
        // The drift and the rotation must have the same sign, or a piece would seem to roll
        // against its flight.
        CHECK((moved.x > 0) == (debris->sprite->rotation() > 0));
        (moved.x > 0 ? right : left) = true;
    }
    CHECK(left);
    CHECK(right);
}

TEST_CASE("a trail follows its head and tapers to nothing") {
    ObjectPool pool;
    RibbonTrail* trail = RibbonTrail::createType(20);
    trail->headWidth = 10;
    for (int frame = 0; frame < 30; ++frame) {
        // The count is checked before the update, so it is 0 on frame 0 and stops growing at 20.
        CHECK(trail->pointCount == std::min(frame, 20));
        trail->updateWithPosition({frame * 5.f, 0});
    }
    CHECK(trail->points[0] == Point{145, 0});
    // The head is at 29 * 5 = 145, and the twentieth point lies 19 steps behind it: 145 - 95 = 50.
    CHECK(trail->points[19] == Point{50, 0});
    // headWidth is measured from the middle to one edge, so the ribbon is nearly 20 across at its
    // head.
    CHECK(std::abs(trail->vertices[0].y) == Approx(9.9f));
    CHECK(trail->vertices[0].y == Approx(-trail->vertices[1].y));
    CHECK(trail->vertices[0].x == Approx(145));
    // Each point has two vertices, so those of point 19 start at index 38. With no width left,
    // they fall on the point itself.
    CHECK(trail->vertices[38].distance({50, 0}) < 0.001f);
}

TEST_CASE("a trail shows its texture from head to tail") {
    const HeadlessScreen screen({40, 40});
    ObjectPool pool;
    const ByteColor headToTail[] = {{255, 0, 0, 255}, {0, 0, 255, 255}};
    RibbonTrail* trail = RibbonTrail::createType(20);
    trail->headWidth = 10;
    trail->textureSprite = Sprite::create(AssignForwardRef(Texture::make(2, 1, headToTail)));
    trail->setPosition(0, 10);
    // Positions are in the trail's own space. Its node sits at y = 10, so the middle of the ribbon
    // is drawn at 10 + 10 = 20.
    for (const float x : {0, 10, 20, 30}) trail->updateWithPosition({x, 10});
    RenderTexture* picture = RenderTexture::create(40, 40);
    picture->drawNow(trail);

    Texture* texture = picture->texture();
    const auto pixels = texture->pixels();
    const auto pixel = [&](int x, int y) {
        // Points become texels here. The row is divided by 40 before it is multiplied by the
        // texture's width; in another order, part of a row would spill over into the column.
        return pixels[y * texture->texelHeight / 40 * texture->texelWidth + x * texture->texelWidth / 40];
    };
    CHECK(pixel(28, 20) == headToTail[0]);
    // Seven points off the middle is still inside the ribbon near the head, but outside it near
    // the tail at x = 5.
    CHECK(pixel(28, 27) == headToTail[0]);
    CHECK(pixel(5, 20) == headToTail[1]);
    CHECK(pixel(5, 27).a == 0);  // tapered
    CHECK(pixel(35, 20).a == 0);
}

TEST_CASE("a repeated sound waits for its interval in real time") {
    struct Sound : RepeatSoundPlayer {
        void playSoundToExtend() override { ++played; }
        int played = 0;
    } sound;
    sound.minimumInterval = 0.08;
    Clock::setManual(0);
    const struct {
        double wait;
        int played;
    } cases[] = {{0, 1}, {0.05, 1}, {0.05, 2}, {0.05, 2}, {1, 3}};
    // The clock reads 0, 0.05, 0.10, 0.15 and 1.15. The call at 0.10 plays because 0.10 has passed
    // since the last sound; the refused call at 0.05 doesn't restart the wait. At 0.15 just 0.05
    // has passed again.
    for (const auto& c : cases) {
        Clock::advance(c.wait);
        sound.play();
        CHECK(sound.played == c.played);
    }
    // The manual clock is shared, so later tests would otherwise find time standing still.
    Clock::setAutomatic();
}

TEST_CASE("a shape travels its path and starts again") {
    ObjectPool pool;
    const auto world = AssignForwardRef(new Box2DWorld({0, -10}));
    world->ratio = 60;
    Box2DCircle* shape = Box2DCircle::create();
    shape->radius = 5;
    shape->position = {10, 10};
    shape->bodyDescriptor = Box2DBodyDescriptor::kinematicBody();
    shape->fixtureDescriptor = AssignForwardRef(new Box2DFixtureDescriptor);
    world->addShape(shape);
    KinematicAnimation* path = KinematicAnimation::create();
    path->shape = shape;
    path->world = world;
    path->speed = 2;  // 2 points a frame
    // Offsets count from the corner before, the first from the shape's own place. The corners are
    // (10, 10), (110, 10) and (110, 110), and 50 frames of 2 points lead from one to the next.
    path->offsets = {{0, 0}, {100, 0}, {0, 100}};

    const struct {
        int frame;
        Point place;
    } cases[] = {{25, {60, 10}}, {50, {110, 10}}, {75, {110, 60}}, {125, {60, 10}}};
    int frame = 0;
    // The path sets the shape moving before the world's first step, so that step already counts.
    path->update();
    for (const auto& c : cases) {
        for (; frame < c.frame; ++frame) {
            // The order matters: the world moves the body, the shape takes over its place, and
            // then the path decides from that place whether a corner is reached.
            world->step();
            world->synchronizeShape(shape);
            path->update();
        }
        CAPTURE(frame);
        // By frame 125 the shape has passed two corners and started again; one lost frame for each
        // is 3 * 2 = 6 points.
        CHECK(shape->position.distance(c.place) < 7);  // each corner may take a frame more
        // The path's two sides are x = 110 and y = 10, so this fails if the shape leaves them, for
        // instance by gliding back to the start.
        CHECK((shape->position.x == Approx(110) || shape->position.y == Approx(10)));
    }
}
