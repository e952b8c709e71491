/*
 * Checks the shooter's arm, weapons, projectiles and aiming dots on bare nodes, with no level or
 * physics around them. Shooter builds a Killer with small blank pictures in one field, and the
 * tests advance it by calling draw() themselves, one call for a frame. What is shown is then read
 * from the field's children, and for the dots from the geometry that was kept.
 */
#include "engine/DrawNode.h"
#include "engine/Sprite.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/RibbonTrail.h"
#include "play/Bullet.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/ShootPowerIndicator.h"
#include "play/Weapon.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float pi = std::numbers::pi_v<float>;

// A picture needs both a size and a parent before draw() can put a node for it into the field.
void paint(OpenGLPolygonTexture* picture, Node* parent) {
    picture->createPolygonAndTextureWithSize({10, 10}, false, nullptr);
    picture->parent = parent;
}

struct Shooter {
    Shooter() {
        paint(killer->bodyTexture, field);
        paint(killer->armTexture, field);
        killer->weapon = makeWeapon();
        killer->setShootingArmCenter({100, 100});
    }

    Weapon* makeWeapon() {
        // The pool keeps the new weapon until the shooter takes it over, so it is enough to return
        // a plain pointer.
        Weapon* weapon = Weapon::create();
        paint(weapon->texture, field);
        return weapon;
    }

    // Declared first, so it is ready when the members below are created and is destroyed after
    // them.
    ObjectPool pool;
    ForwardRefPtr<Node> field = Node::create();
    ForwardRefPtr<Killer> killer = Killer::create();
};

}  // namespace

TEST_CASE("shots start beside the shoulder, across the aim") {
    Shooter shooter;
    // The start lies at the muzzle's offset from the shoulder (100, 100), a quarter turn
    // anticlockwise from the aim. Aiming right with 10 gives (100, 110), aiming up gives (90,
    // 100). A negative offset takes the other side. A finger on the shoulder has no direction and
    // counts as aiming right.
    const struct {
        float muzzle;
        Point target, center;
    } cases[] = {
        {10, {200, 100}, {100, 110}}, {10, {100, 300}, {90, 100}}, {-10, {0, 100}, {100, 110}},  // facing the other way
        {-10, {200, 100}, {100, 90}}, {0, {200, 100}, {100, 100}},                               // thrown
        {10, {100, 100}, {100, 110}},  // a finger on the shoulder
    };
    for (const auto& c : cases) {
        CAPTURE(c.target.x);
        shooter.killer->weapon->muzzleOffset = c.muzzle;
        CHECK(shooter.killer->shootCenter(c.target).distance(c.center) < 0.01f);
    }
}

TEST_CASE("a throw swings the arm once round, unless the aim stops it") {
    Shooter shooter;
    Killer* killer = shooter.killer;
    for (const bool facing : {false, true}) {
        killer->facing = facing;
        killer->armPolygon->rotation = 1;
        killer->animateArm();
        for (int frame = 0; frame < 2; ++frame) killer->draw();
        // Two frames make a quarter turn, against the usual direction when he faces the other way.
        CHECK(killer->armPolygon->rotation == doctest::Approx(1 + (facing ? -pi : pi) / 2));
        for (int frame = 0; frame < 20; ++frame) killer->draw();
        // A whole turn may leave the angle 2 pi away from the start. The cosine of the difference
        // is 1 either way.
        CHECK(std::cos(killer->armPolygon->rotation - 1) == doctest::Approx(1));

        killer->animateArm();
        killer->cancelArmAnimation();
        const float aim = killer->armPolygon->rotation;
        killer->draw();
        // The cancelled swing must not move the arm by another frame, or it would pull the arm off
        // the aim.
        CHECK(killer->armPolygon->rotation == aim);
    }
}

TEST_CASE("an armed weapon takes the standard one's place until it is given back") {
    Shooter shooter;
    Killer* killer = shooter.killer;
    // Draws once so that the standard weapon already has a node, which the change has to hide.
    killer->draw();
    const ForwardRefPtr<Weapon> standard = killer->weapon;
    const auto isSeen = [](Weapon* weapon) { return weapon->texture->node && weapon->texture->node->isVisible(); };
    Weapon* launcher = shooter.makeWeapon();
    killer->updateWeaponAndSave(launcher);
    killer->draw();
    CHECK(killer->savedWeapon == standard);
    CHECK_FALSE(isSeen(standard));
    CHECK(isSeen(launcher));

    killer->revertWeapon();
    killer->draw();
    CHECK(killer->weapon == standard);
    CHECK_FALSE(killer->savedWeapon);
    CHECK(isSeen(standard));
    // Body, arm and one weapon. A fourth child would be the launcher's picture left behind.
    CHECK(shooter.field->children().size() == 3);

    killer->weaponVisible = false;  // nothing left to throw
    killer->draw();
    CHECK_FALSE(isSeen(standard));
}

TEST_CASE("what a projectile shows flies with it and leaves with it") {
    // Made with new because no pool is open yet, and the field has to outlive the pools below.
    const ForwardRefPtr<Node> field = AssignForwardRef(new Node);
    const auto fly = [&](auto* projectile) {
        projectile->parent = field;
        projectile->trail = RibbonTrail::createType(20);
        for (const float x : {10.f, 20.f}) {
            projectile->position = {x, 5};
            projectile->draw();
        }
        REQUIRE(field->children().size() == 2);
        // The trail is the first child, so it is drawn beneath the projectile.
        CHECK(field->children()[0] == projectile->trail);
        CHECK(field->children()[1]->position() == Point{20, 5});
    };
    {
        // When this pool closes, the projectile goes with it and has to take its trail and picture
        // out of the field.
        ObjectPool pool;
        fly(Bullet::create());
    }
    CHECK(field->children().empty());
    {
        ObjectPool pool;
        Rocket* rocket = Rocket::create();
        paint(rocket->texture, field);
        fly(rocket);
    }
    CHECK(field->children().empty());
}

TEST_CASE("the harder the throw, the farther its dots reach along the aim") {
    ObjectPool pool;
    // This switch is shared by all draw nodes, so it is turned off again at the end.
    DrawNode::keepGeometry(true);
    DrawNode* field = DrawNode::create();
    ShootPowerIndicator indicator;
    indicator.initWithOpengGLView(field, 10, 300);
    // Dots stand 10 apart and grow with their distance, with a radius of 2.5 plus a fortieth of
    // it. At half power the 16th dot is 150 away with a radius of 6.25, and at full power the 30th
    // is 290 away with 9.75.
    const struct {
        float power, reach;  // to the end of the last dot: 1, 16 or 30 of them
    } cases[] = {{0, 2.5f}, {0.5f, 150 + 6.25f}, {1, 290 + 9.75f}};
    for (const auto& c : cases) {
        CAPTURE(c.power);
        field->clear();
        indicator.updateWithCenter({50, 50}, -pi / 2, c.power);  // aiming up
        indicator.draw();
        // Reach is measured upward along the aim, spread to the sides. The widest dot has a radius
        // of 9.75, so a spread of 10 or more means dots off the line.
        float reach = 0, spread = 0;
        for (const Vertex& corner : field->triangles()) {
            reach = std::max(reach, corner.y - 50);
            spread = std::max(spread, std::abs(corner.x - 50));
        }
        CHECK(std::abs(reach - c.reach) < 0.1f);
        CHECK(spread < 10);
    }
    DrawNode::keepGeometry(false);
}
