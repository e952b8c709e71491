/*
 * Plays short levels in Match and checks when they are reported won or lost, how the reset bar
 * behaves, and what a restart does. The cases share one pattern: build a level from JSON elements,
 * shoot at a place measured from the field's middle, then step frames until the awaited report
 * comes. The reports gather in a story outside of the view, and told() hands them over. A last
 * group calls the view's restart and refill callbacks directly, with the count of restarts set by
 * hand.
 */
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "foundation/InteractionsManager.h"
#include "play/Bullet.h"
#include "play/Victim.h"
#include "tests/play/Match.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"

namespace {

// Both people are 100 high and stand at the same height, so a level shot can pass through one and
// then the other.
const std::string aVictim = person(0, 0, R"("vi":true)"), aHostage = person(100, 0, R"("hs":true)");
// The joint finds its box by the number 7, which is the box's "i" and the joint's "pia". It holds
// the box at (-15, -165), near the corner (-20, -170) and away from its middle (0, -150), so the
// box swings by its own weight.
const std::string aPendulum = box(0, -150, R"("i":7)") + R"(,{"t":2,"v":[0,0,0,0],"ce":[-15,-165],"pia":7,"pib":-1})";

}  // namespace

TEST_CASE("a level is won with its last victim, though the bullet still flies") {
    // The second victim stands 60 points to the right at the same height. With a limit of one
    // shot, one bullet has to kill both.
    Match match(aVictim + "," + person(60, 0, R"("vi":true)"), 1);
    match.shoot(30, 0);
    CHECK(match.wait("won") < 20);
    CHECK(match.view->bullets.size() == 1);
    CHECK(match.view->kills == 2);
    // Nothing more may be reported while the bullet flies on, neither a second win nor a loss for
    // the spent shot.
    match.wait("", 400);
}

TEST_CASE("a level is lost when nothing can change any more") {
    // The pendulum delays the loss by about 240 frames, but with a hostage beside it the loss
    // comes at once. A bound of 1000 marks levels that mustn't be lost: one has a second shot
    // left, the other has no limit.
    const struct {
        std::string elements;
        int shots, from, to;  // frames after the only shot has left the field
    } cases[] = {
        {aVictim, 1, 0, 1},
        {aVictim + "," + aPendulum, 1, 238, 240},
        {aVictim + "," + aHostage + "," + aPendulum, 1, 0, 1},
        {aVictim, 2, 1000, 1000},
        {aVictim, 0, 1000, 1000},  // no limit
    };
    for (const auto& c : cases) {
        CAPTURE(c.elements);
        CAPTURE(c.shots);
        Match match(c.elements, c.shots);
        match.wait("", 10);
        // Up and to the left, far from the people in the middle, so the shot is spent without a
        // hit.
        match.shoot(-200, -200);
        while (!match.view->bullets.empty()) match.stage.step();
        // The loss may be reported in the same frame in which the last bullet leaves. Waiting for
        // it again would fail, so a story that already has text counts as 0 frames. Where no loss
        // is due, the wait must last its full 1000 frames.
        const int frames = story.empty() ? match.wait(c.from < 1000 ? "bar, lost" : "") : 0;
        told();
        CHECK(frames >= c.from);
        CHECK(frames <= c.to);
        CHECK(match.view->lossReported == (c.from < 1000));
        CHECK(match.view->resetBar->isVisible() == (c.from < 1000));
    }
}

TEST_CASE("a lost level can still be won, and the next one lost again") {
    Match match(aVictim, 1);
    GameView* view = match.view;
    match.shoot(-200, -200);
    match.wait("bar, lost");
    match.stage.step(20);
    // The only shot is spent, so a bullet is put straight onto the victim. This stands for a late
    // kill after the loss was reported.
    view->createBulletAtCenter(match.at(0, 0), false);
    match.wait("won");
    match.stage.step(10);
    CHECK_FALSE(view->resetBar->isVisible());

    // The level is both lost and won by now. Unless the reset clears both, the second loss
    // wouldn't be reported.
    view->doreset();
    match.shoot(-200, -200);
    match.wait("bar, lost");
}

TEST_CASE("a lost level's bar takes the touches on it, and beside its button nothing comes of them") {
    Match match(aVictim + "," + aHostage, 3);
    const GameView* view = match.view;
    match.shoot(0, 0);
    match.wait("bar, lost");
    match.stage.step(20);
    // The second place mirrors the first about the screen's middle: on a screen 440 wide, a word
    // at x 120 gives 320.
    const Point word = view->resetBarLabel->toScreen({}), besideButton = {view->viewSize.width - word.x, word.y};
    for (const Point place : {word, besideButton}) tap(match.stage, place, place);
    match.wait("", 60);
    // Two of the three shots are left, so a tap that got through the bar to the field could raise
    // this count.
    CHECK(view->shotsFired == 1);
}

TEST_CASE("hostages must outlive all that moves") {
    // Even with nothing moving, the win has to wait at least 20 frames. A pendulum holds it back
    // until about frame 240.
    const struct {
        std::string moving;
        int from, to;  // frames after the last shot has killed the victim
    } cases[] = {{"", 20, 200}, {"," + aPendulum, 238, 242}};
    for (const auto& c : cases) {
        CAPTURE(c.moving);
        Match match(person(-130, 0, R"("vi":true)") + "," + aHostage + c.moving, 1);
        match.shoot(-130, -40);  // over the hostage's head
        const int frames = match.wait("won");
        CHECK(frames >= c.from);
        CHECK(frames <= c.to);
        match.wait("", 300);
    }
    // Here the bullet goes through both people. The hostage's death must count for more than the
    // victim's, and more than the two shots left.
    Match match(aVictim + "," + aHostage, 3);
    match.shoot(0, 0);
    CHECK(match.wait("bar, lost") < 20);
    match.wait("", 400);
}

TEST_CASE("a restart builds the level again behind the mask, and nobody touches it meanwhile") {
    Match match(aVictim, 1);
    GameView* view = match.view;
    const InteractionsManager& lock = InteractionsManager::sharedInstance();
    // The second game shows that a restart leaves nothing behind that would stop the next loss or
    // the next restart.
    for (int game = 0; game < 2; ++game) {
        match.shoot(-200, -200);
        match.wait("bar, lost");
        view->resetBarButton->clickCallback(nullptr);
        CHECK(lock.isIgnoring());
        match.wait("restarted");
        // The level is already rebuilt at this report, but the mask still has to go. Touches stay
        // locked until then, and are free again within 30 frames.
        CHECK(lock.isIgnoring());
        CHECK(view->livesLeft() == 1);
        CHECK_FALSE(view->lossReported);
        match.wait("", 30);
        CHECK_FALSE(lock.isIgnoring());
        CHECK_FALSE(view->resetBar->isVisible());
    }
}

TEST_CASE("who leaves during a restart can touch the next scene") {
    {
        // The lock is a shared instance and outlives the match. If the view went away in the
        // middle of its restart without giving the lock back, touches would be dead everywhere.
        Match match(aVictim, 1);
        match.view->resetAnimated(nullptr);
        match.stage.step(5);
        CHECK(InteractionsManager::sharedInstance().isIgnoring());
    }
    CHECK_FALSE(InteractionsManager::sharedInstance().isIgnoring());
}

TEST_CASE("an operation's restarts run out, until more are granted") {
    Match match(aVictim, 1);
    GameView* view = match.view;
    view->restartsLeft = 1;
    const auto lose = [&] {
        match.shoot(-200, -200);
        match.wait("bar, lost");
        match.stage.step(20);
        view->resetBarButton->clickCallback(nullptr);
        match.stage.step(40);
        return told();
    };
    CHECK(lose() == "restarted");
    CHECK(view->restartsLeft == 0);
    // With no restart left, the same button on the bar leads out of the level.
    CHECK(lose() == "quit");
    view->resetAction();
    match.wait("", 40);

    // A refill view that closes with 0 granted must leave the level as it is. One that closes with
    // 2 restarts it at once and spends one of them, so 1 remains.
    view->resetRefillViewDidShow(nullptr);
    view->resetRefillViewDidHide(nullptr, 0);
    match.wait("", 40);
    view->resetRefillViewDidShow(nullptr);
    view->resetRefillViewDidHide(nullptr, 2);
    match.wait("restarted");
    match.stage.step(40);
    CHECK(view->restartsLeft == 1);

    view->restartThroughOwner = true;
    CHECK(lose() == "owner restarts");
}
