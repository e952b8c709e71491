/*
 * Plays the same quiet level twice, once in a fresh match and once in a match that was left in
 * disorder and skipped, and expects no difference. Each play notes the picture at the start and a
 * line of counts at the end. Whatever the busy level fails to clean up has to show in one of the
 * two.
 */
#include "overlays/PowerupAllButtonView.h"
#include "play/Victim.h"
#include "tests/play/Match.h"
#include "tests/world/Progress.h"
#include "world/LevelDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldPosition.h"

#include <Box2D/Dynamics/b2World.h>

namespace {

// The pendulum's box is pinned 15 points left of and above its centre, so it swings. The indexes
// matter: the switch controls box 8, and playAndSkip asks for shape 7.
const std::string aVictim = person(-100, 0, R"("vi":true)"), aHostage = person(60, 0, R"("hs":true)"),
                  aPendulum = box(0, -150, R"("i":7)") + R"(,{"t":2,"v":[0,0,0,0],"ce":[-15,-165],"pia":7,"pib":-1})",
                  aSwitch = R"({"t":6,"ce":[0,-220],"v":[0,0,-20,0,20,0],"swi":[8]},)" + box(60, -220, R"("i":8)");

// Progress is the first base, so the worlds and power-ups exist before Match builds its view.
struct PlayedMatch : Progress, Match {
    PlayedMatch(const std::string& elements, const std::string& shooter) : Match(elements, 3, shooter, withPictures) {
        view->level = world->worldAtIndex(WorldPositionGrenades)->levels[5];
        view->showPowerUps = true;
        // Which buttons are visible decides how much room the field gets, so this comes before the
        // layout.
        view->updateButtonVisibility();
        view->layoutElements();
        fillStock();
    }

    void fillStock() {
        for (PowerUpDescriptor* powerUp : world->powerUps) powerUp->setCount(2);
    }

    // Leaves behind what a game can leave behind.
    void playAndSkip() {
        // The match needs the pendulum among its elements, since a particle is made from shape 7
        // below.
        const auto use = [&](PowerUpType type) { view->powerUpAllView->usePowerup(type, view->level, false); };
        use(PowerUpTypeReload);
        stage.step(20);
        shoot(-100, -40);  // a headshot
        use(PowerUpTypeGrenade);
        use(PowerUpTypeRocketLauncher);
        while (stage.scene->children().size() > 1) stage.scene->children().back()->removeFromParent();  // their banners
        view->powerUpAllView->showTutorialMarkWidget(at(0, -100));
        // One bullet starts at the head of the victim on the far right, the other at the switch.
        for (const Point place : {Point{190, -40}, Point{0, -220}})
            view->createBulletAtCenter(at(place.x, place.y), true);
        view->addExplosionAtCenter(at(0, 0), 80);
        view->addParticleForShape(shape(7));
        // The finger stays down across the skip and is lifted only once the next level is loaded.
        Input::press(0, at(100, -100));
        view->ownBody->setKilled(true);
        stage.step(3);
        // The notes cover everything since the match began, so none of the shots may have won it
        // before the shooter's death.
        CHECK(told() == "bar, lost");
        view->skipViewDidSkip(nullptr);
        view->skipViewDidHideStore(nullptr);
        // The power-ups used above came out of the stock; refilled, it equals that of a fresh
        // match.
        fillStock();
    }

    // How a level looks at its start, and how it ends.
    void play(const std::string& elements) {
        // The floor and the shooter are the ones Match sets up, but the shooter is always the
        // plain one, whichever the match was built with.
        view->loadLevel(ApplicationUtils::documentFromJsonString(
            R"({"poly":[{"ce":[0,60],"p":[[-220,-10,-220,10,220,10,220,-10]],"f":true},)" +
            person(-190, 0, R"("ki":true)") + "," + elements + "]}"));
        Input::lift(0, {});
        // One frame draws the new level, and the picture is taken before the shot can change it.
        stage.step();
        told();
        int width = 0, height = 0;
        picture = Renderer::instance().pixels(width, height);

        shoot(-100, -40);
        // The frames run until the first news, or up to 1000 if there is none; the line then
        // begins without a word.
        int frames = 0;
        while (story.empty() && ++frames < 1000) Frame::step(Frame::interval, false);
        // All counts go into one text, so a failed comparison shows at once which of them differ.
        end = format(
            "%s after %i frames, %i shots of %i, %i left, %i stars, %i killed, %i headshots, "
            "%i+%i+%i power-ups, %i bodies",
            told().c_str(), frames, view->shotsFired, view->shotsUsed, view->livesLeft(), view->starCount(),
            view->kills, view->headshots, view->rocketUses, view->grenadeUses, view->reloadUses,
            view->world->box2DWorld->GetBodyCount());
    }

    std::vector<ByteColor> picture;
    std::string end;
};

}  // namespace

TEST_CASE("a level after a busy one that was skipped is like the first") {
    const std::string quiet = aVictim + "," + aHostage;
    PlayedMatch first(quiet, R"("ki":true)");
    first.play(quiet);
    // The extra victim on the right keeps the busy level from being won by the headshot.
    PlayedMatch later(aSwitch + "," + quiet + "," + person(190, 0, R"("vi":true)") + "," + aPendulum, R"("hki":true)");
    later.playAndSkip();
    later.play(quiet);
    CHECK(later.end == first.end);
    CHECK(later.picture == first.picture);
}
