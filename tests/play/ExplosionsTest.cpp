/*
 * Sets up two levels from JSON pieces, steps their stage by hand and reads what became of each
 * piece. The first level starts a chain of explosions with a single bullet and looks up its boxes
 * by index to tell who was hit and who was spared. The second shifts a limit so that some pieces
 * count as outside the field, then counts what the world still holds.
 */
#include "foundation/FireAnimation.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/ParticleAnimation.h"
#include "foundation/Polygon.h"
#include "play/Bullet.h"
#include "play/Switch.h"
#include "play/Victim.h"
#include "tests/play/PlayedLevel.h"

#include <Box2D/Dynamics/b2Body.h>
#include <Box2D/Dynamics/b2World.h>
#include <doctest/doctest.h>

TEST_CASE("an explosion sets off its neighbours at once, breaks, pushes, kills and spares") {
    PlayedLevel level(R"({"t":6,"i":9,"ce":[-200,0],"v":[0,0,-20,0,20,0],"swi":[3]},)" +
                      box(0, 0, R"("i":1,"f":true,"bo":true)") + "," +          // reaches 60 points far
                      box(0, 75, R"("i":2,"f":true,"bo":true)") + "," +         // is set off
                      box(75, 0, R"("i":3,"f":true,"br":true,"ct":5)") + "," +  // breaks
                      box(-75, 0, R"("i":4,"rg":true)") + "," +                 // is pushed
                      box(0, -70, R"("i":5,"f":true)") + "," +                  // too solid
                      box(-150, 75, R"("i":6,"f":true,"bo":true)") + "," +      // too far
                      person(60, 150, R"("vi":true)") + "," +                   // dies of the second explosion
                      person(190, 75, R"("vi":true)"));
    GameView* view = level.view;
    // The bullet starts 23 points left of the first bomb and 10 above its centre, and flies right
    // into it.
    view->createBulletAtCenter(level.at(-23, -10), false)->body->SetLinearVelocity({20, 0});
    // Stepping stops in the frame in which the first bomb vanishes, after 10 at the latest. The
    // checks below therefore see that very frame, and a neighbour that went off a frame later
    // would fail them.
    for (int frame = 0; frame < 10 && level.shape(1); ++frame) level.stage.step();

    for (const int gone : {1, 2, 3}) CHECK_FALSE(level.shape(gone));
    for (const int spared : {4, 5, 6}) CHECK(level.shape(spared));
    // Box 4 lies to the left of the bomb, so a push away from it has a negative x.
    CHECK(level.shape(4)->body->GetLinearVelocity().x < -1);
    CHECK(view->kills == 1);
    CHECK(view->victims[0]->killed);
    CHECK(view->victims[0]->head->hit);
    // He stands 60 points to the right of the second bomb, which throws him to the right.
    CHECK(view->victims[0]->body->GetLinearVelocity().x > 1);
    CHECK_FALSE(view->victims[1]->killed);
    // The switch was given box 3, which broke, so its list has to let go of it.
    CHECK(view->switches.front()->controlledShapes.empty());
    CHECK(view->debrisParticles->running.size() == 16);
    // Two bombs went off, so there are two flashes. The lambda below indexes both, so another
    // number has to end the test here.
    REQUIRE(view->fireManager->animations.size() == 2);
    const auto flash = [&](int index) { return view->fireManager->animations[index]->elements[0]->polygon->position; };
    CHECK(flash(0).distance(level.at(0, 0)) < 0.01f);
    CHECK(flash(1).distance(level.at(0, 75)) < 0.01f);
}

TEST_CASE("what leaves the field takes along what hangs on it, and nothing stays behind") {
    PlayedLevel level(box(0, 0, R"("i":1)") + "," + box(60, 0, R"("i":2)") + "," + box(120, 0, R"("i":3)") + "," +
                      person(0, 100, R"("vi":true)") +
                      R"(,{"t":2,"v":[0,0,0,0],"ce":[30,0],"pia":1,"pib":2})"
                      R"(,{"t":2,"v":[0,0,0,0],"ce":[60,0],"pia":-1,"pib":2})"
                      R"(,{"t":2,"v":[0,0,0,0],"ce":[120,0],"pia":-1,"pib":3})");
    GameView* view = level.view;
    // With the limit moved to 1000 the box and the victim count as gone at the next step, without
    // having to travel there.
    level.shape(1)->leftLimit = view->victims.front()->leftLimit = 1000;  // they are beyond it
    level.stage.step();
    // Box 1 takes box 2 along through the joint between them, and the second joint goes with box
    // 2. Of the three joints only the one that holds box 3 stays.
    CHECK(view->world->shapes.size() == 2);  // the third box and the screen's frame
    CHECK(level.shape(3));
    CHECK(view->world->box2DWorld->GetBodyCount() == 2);
    CHECK(view->world->joints.size() == 1);
    // A victim who leaves the field this way is not counted as killed.
    CHECK(view->kills == 0);
}
