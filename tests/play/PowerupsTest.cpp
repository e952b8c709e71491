/*
 * Checks power-ups in a running level: when they leave the stock, when they may be used, and what
 * they change in the view. PowerupMatch joins a player's progress with a match and goes through
 * the overlay's view, so stock, weapon and level are tested together. The ambulance cases follow a
 * timeline of frames from a hostage's or the shooter's death to the return of touches. Other cases
 * call the view's store and tutorial callbacks directly.
 */
#include "desktop/Partner.h"
#include "desktop/StartUp.h"
#include "engine/ColorLayer.h"
#include "engine/Java.h"
#include "foundation/InteractionsManager.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "overlays/PowerupAllButtonView.h"
#include "play/DefibrillatorActiveAnimation.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/LifePolygon.h"
#include "play/Victim.h"
#include "play/Weapon.h"
#include "services/SettingsManager.h"
#include "tests/play/Match.h"
#include "tests/world/Progress.h"
#include "themes/CharacterTheme.h"
#include "world/LevelDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldPosition.h"

#include <Box2D/Dynamics/b2World.h>
#include <algorithm>

namespace {

// Played by somebody who has two of each power-up.
struct PowerupMatch : Progress, Match {
    // Progress is the first base, so it is built before the match and destroyed after it. The
    // level has three shots, which the tests below count on.
    explicit PowerupMatch(const std::string& elements, const std::string& shooter = R"("ki":true)")
        : Match(elements, 3, shooter) {
        // Index 5 is the sixth level, which is why reports name level 6.
        level = Progress::world->worldAtIndex(WorldPositionGrenades)->levels[5];
        view->level = level;
        for (PowerUpDescriptor* powerUp : Progress::world->powerUps) powerUp->setCount(2);
        // This setting sits in a shared instance, so the destructor has to put it back or later
        // tests would get ambulances too.
        SettingsManager::sharedInstance().defibrillatorEnabled = 1;
    }
    ~PowerupMatch() { SettingsManager::sharedInstance().defibrillatorEnabled = 0; }

    void use(PowerUpType type) { view->powerUpAllView->usePowerup(type, level, false); }
    int left(PowerUpType type) const { return Progress::world->powerUpForType(type)->count; }

    LevelDescriptor* level;
};

const std::string aVictim = person(0, 0, R"("vi":true)");

}  // namespace

TEST_CASE("a weapon is spent by its one shot, a reload at once, and both are reported") {
    Partner::registerHandlers();
    PowerupMatch match(aVictim);
    GameView* view = match.view;
    // Spends one of the three shots, so that the reload below has something to give back.
    match.shoot(-200, -200);

    match.use(PowerUpTypeRocketLauncher);
    match.use(PowerUpTypeGrenade);  // instead
    CHECK(view->killer->weapon->type == PowerUpTypeGrenade);
    // Arming takes nothing from the stock, so the count is still 2. The throw brings it to 1,
    // while the launcher that was armed first and replaced keeps its 2.
    CHECK(match.left(PowerUpTypeGrenade) == 2);
    match.shoot(100, -100);
    CHECK(match.left(PowerUpTypeGrenade) == 1);
    CHECK(match.left(PowerUpTypeRocketLauncher) == 2);
    CHECK(view->grenades.size() == 1);
    CHECK(view->killer->weapon->type == PowerUpTypeNone);
    // Still 2 after the throw: a power-up's weapon doesn't cost one of the level's own shots.
    CHECK(view->livesLeft() == 2);

    match.use(PowerUpTypeReload);
    CHECK(InteractionsManager::sharedInstance().isIgnoring());  // the second of a double tap
    CHECK(match.left(PowerUpTypeReload) == 1);
    CHECK(view->livesLeft() == 3);
    CHECK(view->shotsUsed == 0);

    const std::vector<Java::Argument> report{"powerup_use",
                                             ValueMap{{"powerup_name", "reload"}, {"levelID", 6}, {"worldID", 2}}};
    const auto isReport = [&](const Java::Call& call) { return call.arguments == report; };
    // The count must be exactly one, so a reload reported twice fails as well. Other calls made so
    // far don't match the arguments and are passed over.
    CHECK(std::ranges::count_if(Java::calls(), isReport) == 1);
    match.stage.step(20);
    CHECK_FALSE(InteractionsManager::sharedInstance().isIgnoring());
}

TEST_CASE("a weapon stays in the stock when its shooter dies while he aims") {
    PowerupMatch match(aVictim, R"("hki":true)");
    match.use(PowerUpTypeRocketLauncher);
    Input::press(0, match.at(100, -100));
    match.stage.step();
    // He dies between press and release. The release must then neither throw nor take from the
    // stock.
    match.view->ownBody->setKilled(true);
    Input::lift(0, match.at(100, -100));
    match.stage.step();
    CHECK(match.view->grenades.empty());
    CHECK(match.left(PowerUpTypeRocketLauncher) == 2);
}

TEST_CASE("a rocket leaves its shooter unharmed") {
    // Negative heights are above the field's middle. The three aims send the rocket up, nearly
    // level and down, each starting right beside the shooter's own body.
    for (const float height : {-150.f, -40.f, 40.f}) {
        CAPTURE(height);
        PowerupMatch match(aVictim, R"("hki":true)");
        match.use(PowerUpTypeRocketLauncher);
        match.shoot(-100, height);
        match.stage.step(3);
        CHECK(match.view->grenades.size() == 1);
        CHECK_FALSE(match.view->ownBody->killed);
    }
}

TEST_CASE("an ambulance takes all hostages away, and the level can be won without them") {
    PowerupMatch match(aVictim + "," + person(150, 0, R"("hs":true)"), R"("hki":true)");
    GameView* view = match.view;
    const b2World* world = view->world->box2DWorld.get();
    // His picture has a node only while it is drawn, so this tells whether he is on the screen.
    const auto shooterIsSeen = [&] { return static_cast<bool>(view->killer->bodyTexture->node); };

    view->ownBody->skin->updateSizes(400);  // another screen has drawn him since
    view->ownBody->setKilled(true);
    match.wait("bar, lost");
    // Nobody called for it: the loss itself spent one of the two, and holds the bar back
    // meanwhile.
    CHECK(match.left(PowerUpTypeDefibrillator) == 1);
    CHECK_FALSE(view->resetBar->isVisible());
    CHECK(InteractionsManager::sharedInstance().isIgnoring());
    // Counted before the ambulance arrives. The bodies must stay through frame 45 and be gone by
    // frame 50.
    const int bodies = world->GetBodyCount();
    match.stage.step(45);
    CHECK(world->GetBodyCount() == bodies);
    match.stage.step(5);
    // A ragdoll has 12 bodies, the torso and 11 parts. Two go, the shooter's own and the hostage,
    // while the victim stays to be shot.
    CHECK(world->GetBodyCount() == bodies - 2 * 12);
    // The scale must come from a person's height of 100, about 0.28. The size of 400 set above
    // would give about 1.13, so a skin resized elsewhere would show here.
    const auto isShock = [](const auto& node) { return std::abs(node->scaleX() - 1.2f * 100 / 425) < 0.001f; };
    CHECK(std::ranges::count_if(match.stage.scene->children().back()->children(), isShock) == 2);
    CHECK_FALSE(view->lossReported);
    CHECK_FALSE(shooterIsSeen());
    match.stage.step(60);
    CHECK(shooterIsSeen());
    CHECK_FALSE(view->resetBarShown);
    CHECK_FALSE(InteractionsManager::sharedInstance().isIgnoring());

    match.shoot(0, 0);
    match.wait("won");
}

TEST_CASE("an ambulance comes from outside of the screen, and leaves it") {
    for (const Size screen : {Size{540, 960}, Size{1440, 3200}, Size{2048, 2732}}) {
        CAPTURE(screen.width);
        Stage stage(HeadlessScreen::Kind::None, screen);
        measureScreen(screen);
        DefibrillatorActiveAnimation* animation = DefibrillatorActiveAnimation::create();
        animation->playAmbulanceAndShock({});
        // Held by its own reference, so that its place can still be read at the end even if the
        // animation has let go of it.
        const ForwardRefPtr<Node> ambulance = animation->children().back();
        const auto isSeen = [&] {
            // The position is taken as the middle of the picture, and up to one point of overlap
            // counts as outside. With a half width of 100 on a screen 540 wide, it is seen from x
            // -99 to 639.
            const float x = ambulance->position().x, half = ambulance->scaleX() * ambulance->width() / 2;
            return x + half > 1 && x - half + 1 < screen.width;
        };
        CHECK_FALSE(isSeen());
        stage.step(30);
        CHECK(isSeen());
        stage.step(40);
        CHECK_FALSE(isSeen());
    }
}

TEST_CASE("a level that follows an ambulance can be lost again") {
    PowerupMatch match(aVictim + "," + person(150, 0, R"("hs":true)"));
    const auto lose = [&] {
        // The last person in the level is the hostage, so this death is a loss.
        match.view->victims.back()->setKilled(true);
        match.wait("bar, lost");
    };
    lose();
    match.stage.step(60);  // it is on its way
    // Resets after the bodies have gone but before the ambulance is done. If any of its state
    // outlived the reset, the second loss would go unreported.
    match.view->doreset();
    lose();
}

TEST_CASE("banners and bubbles come to their place and leave by themselves") {
    PowerupMatch match(aVictim, R"("hki":true)");
    const Node* scene = match.stage.scene;
    const std::size_t rest = scene->children().size();
    match.view->showFriendlyFireTutorial(0);
    match.use(PowerUpTypeGrenade);
    match.stage.step(30);
    // The indices below are only valid with both widgets there, so the test has to stop here if
    // one is missing.
    REQUIRE(scene->children().size() == rest + 2);
    const auto first = [&](std::size_t widget) { return scene->children()[rest + widget]->children().front(); };
    // The banner is centred on a screen 440 wide, at seven eighths of its height of 900.
    CHECK(first(0)->position().x == doctest::Approx(220));
    CHECK(first(0)->position().y == doctest::Approx(787.5f));
    const Node* bubble = first(1);  // moved to the right, away from the screen's edge
    // Half its width from the left puts the bubble's edge exactly on the screen's edge, where
    // centring it over the shooter would cut it off.
    CHECK(bubble->position().x == doctest::Approx(bubble->width() / 2));
    CHECK(bubble->position().x > match.at(-190, 0).x);
    // After 150 frames in all, both must be gone without a touch.
    match.stage.step(120);
    CHECK(scene->children().size() == rest);
}

TEST_CASE("power-ups wait for an open level, a shot left and an idle finger") {
    PowerupMatch match(aVictim);
    GameView* view = match.view;
    // The view answers with the level when a power-up may be used, so the comparison also catches
    // a wrong level.
    const auto canUse = [&] { return view->powerUpAllButtonViewCanBeUsed(nullptr) == match.level; };
    CHECK(canUse());
    Input::press(0, match.at(0, -200));
    match.stage.step();
    CHECK_FALSE(canUse());
    Input::lift(0, match.at(0, -200));
    match.stage.step();
    CHECK(canUse());
    // Takes away the shots left. The next line lifts the limit, and then an empty row no longer
    // matters.
    view->lifePolygons.clear();
    CHECK_FALSE(canUse());
    view->shotsAvailable = 0;  // no limit
    CHECK(canUse());
    view->outcomeReported = true;
    CHECK_FALSE(canUse());
}

TEST_CASE("a skip wins the level when the store closes") {
    PowerupMatch match(aVictim);
    GameView* view = match.view;
    // The round without a skip comes first, because the skip ends the level.
    for (const bool skips : {false, true}) {
        view->skipViewDidShowStore(nullptr);
        const float frames = view->frameCounter;
        if (skips) view->skipViewDidSkip(nullptr);
        match.wait("", 10);
        // The level stands still behind the store, even once the skip is bought. It is reported
        // only when the store closes, at once and without a step.
        CHECK(view->frameCounter == frames);
        view->skipViewDidHideStore(nullptr);
        CHECK(told() == (skips ? "won" : ""));
        match.wait("", 10);
        CHECK(view->frameCounter == frames + 10);
    }
}

TEST_CASE("a tutorial only reloads over the reset bar, and leaves weapons to the player's own tap") {
    PowerupMatch match(aVictim);
    GameView* view = match.view;
    // Uses up the three shots, so the bar comes and a reload has all three to give back.
    for (int shot = 0; shot < 3; ++shot) match.shoot(-200, -200);
    match.wait("bar, lost");
    // The two calls differ in their last argument alone. The checks come after both, when the bar
    // must be gone and the shots back at 3.
    view->powerUpAllButtonViewUse(nullptr, PowerUpTypeReload, true, false);
    match.wait("", 20);
    view->powerUpAllButtonViewUse(nullptr, PowerUpTypeReload, true, true);
    match.wait("", 20);
    CHECK_FALSE(view->resetBarShown);
    CHECK(view->livesLeft() == 3);

    view->powerUpAllButtonViewUse(nullptr, PowerUpTypeRocketLauncher, true, false);
    // The same kind of call with a launcher must leave the shooter's hands empty.
    CHECK(view->killer->weapon->type == PowerUpTypeNone);
}
