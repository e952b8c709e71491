/*
 * Plays duels on a headless stage and checks what the players are told and shown. The fixture is
 * the view's delegate on both interfaces and notes callbacks in a shared story, which told() reads
 * and empties. A test loads a level, then play() sets both turns and starts the simulation. The
 * outcome is in the story as soon as play() returns, while deaths and broken walls show up during
 * the replay, so tests read the story first, then call watch() and look at the players. The last
 * two tests go through the level files, comparing two phones and trying the stored shots.
 */
#include "minigames/DuelGameView.h"

#include "desktop/LevelFile.h"
#include "desktop/StartUp.h"
#include "engine/Audio.h"
#include "engine/Files.h"
#include "engine/Random.h"
#include "foundation/Geometry.h"
#include "minigames/DuelGameViewDelegate.h"
#include "play/Bullet.h"
#include "play/GameViewDelegate.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/Victim.h"
#include "tests/engine/Story.h"
#include "tests/minigames/Seen.h"
#include "tests/play/PlayedLevel.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <numbers>
#include <random>

namespace {

constexpr float pi = std::numbers::pi_v<float>;
constexpr DuelTurnDescriptor noShot{.didNotShoot = true};

struct Duel : DuelGameViewDelegate, GameViewDelegate {
    explicit Duel(Size screen = {440, 900}) : stage(HeadlessScreen::Kind::None, screen) {
        measureScreen(screen);
        view = DuelGameView::create();
        view->duelDelegate = this;
        view->delegate = this;
        stage.scene->addChild(view);
        view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
        view->layout();
        // With 3 the third turn without a hit is a draw. The wall test raises this to 4, because
        // its third turn must still tell nothing.
        view->perfectShots = 3;
        // Empties the story of whatever the setup noted, so that a test's first told() holds its
        // own events.
        told();
    }

    // Two people 300 apart on a floor, 100 high, and what else there is.
    void load(const std::string& elements, const char* kind = "ki") {
        const auto player = [&](int index, const char* isTurned) {
            return format(R"("i":%i,"%s":true,"rh":%s)", index, kind, isTurned);
        };
        // The players are elements 1 and 2 and the floor is 3, so further elements count from 4.
        // They are pasted in right behind the floor and must therefore begin with their own comma;
        // an empty string adds nothing.
        view->loadLevel(ApplicationUtils::documentFromJsonString(
            R"({"poly":[)" + person(-150, 0, player(1, "false")) + "," + person(150, 0, player(2, "true")) +
            R"(,{"i":3,"f":true,"ce":[0,60],"p":[[-220,-10,-220,10,220,10,220,-10]]})" + elements + "]}"));
    }

    // On return the match is already decided and told, but the view is still replaying it.
    void play(const DuelTurnDescriptor& turn1, const DuelTurnDescriptor& turn2) {
        view->player1.turn = turn1;
        view->player2.turn = turn2;
        view->startSimulation();
    }

    void watch() {
        while (view->state == DuelStepSimulationState::Replaying) stage.step();
    }

    // Where they are in the level, frame by frame.
    std::vector<Point> followShots() {
        std::vector<Point> places;
        // Steps the view itself, not the stage, so that one place is taken per simulation step. A
        // player may have no steps, bullet or grenade at the moment and then adds nothing.
        while (view->state == DuelStepSimulationState::Replaying) {
            view->stepSimulation();
            for (const DuelPlayer* player : view->players()) {
                const DuelSteps* steps = player->steps.get();
                // Undoes the screen's offset and scale to make places from different screens
                // comparable: with origin (100, 50) and scale 2, the position (140, 50) becomes
                // (20, 0).
                if (steps && steps->bullet) places.push_back((steps->bullet->position - steps->origin) / steps->scale);
                if (steps && steps->grenade)
                    places.push_back((steps->grenade->position - steps->origin) / steps->scale);
            }
        }
        return places;
    }

    // Counts the frames until the condition holds: 0 if it already does, 2000 if it does not come
    // true, so that a failing test ends instead of hanging.
    int wait(auto isSo) {
        int frames = 0;
        for (; !isSo() && frames < 2000; ++frames) stage.step();
        return frames;
    }

    bool has(int element) const {
        // The cast's result is used unchecked, so what is in cuttables has to be
        // CuttableCompatible. The index is the "i" of the level's JSON.
        return std::ranges::any_of(view->cuttables, [&](Shapes::Shape* shape) {
            return dynamic_cast<CuttableCompatible*>(shape)->elementIndex == element;
        });
    }

    void duelGameViewDraw(DuelGameView*) override { note("draw"); }
    void duelGameViewVictory(DuelGameView*) override { note("victory"); }
    void duelGameViewDefeat(DuelGameView*) override { note("defeat"); }
    void duelGameViewForfait(DuelGameView*) override {}
    void duelGameViewRematchError(DuelGameView*) override {}
    void duelGameViewError(DuelGameView*) override {}
    void duelGameViewFinish(DuelGameView*) override { note("finish"); }
    void duelGameViewDidPlay(DuelGameView*, const DuelTurnDescriptor& turn) override {
        // Two decimals are enough for tests that read the angle back with std::stof, but leave an
        // error of up to 0.005.
        note(turn.didNotShoot ? "no shot" : format("%.2f", turn.angle));
    }
    void gameViewQuit(GameView*) override { note("quit"); }

    Stage stage;
    DuelGameView* view = nullptr;
};

int countLevels() {
    // Numbers must run from 0 without a gap: with duel0, duel1 and duel3 the count is 2.
    int count = 0;
    while (!Files::find(format("Levels/duel%i.json", count)).empty()) ++count;
    return count;
}

}  // namespace

TEST_CASE_FIXTURE(Duel, "a turn ends with who was hit, and the match with the first hit") {
    // Reaches from -220 to -200, behind the first player at -150. His shot to the left comes back
    // from it, passes him unharmed and hits the other one.
    const std::string wallBehind = R"(,{"i":4,"f":true,"ce":[-210,0],"p":[[-10,-50,-10,50,10,50,10,-50]]})";
    const std::string bomb = "," + box(0, -20, R"("i":4,"f":true,"bo":true)");
    // Reaches from -90 to 90, so its ends are 60 away from either player, and its explosion kills
    // both. The smaller bomb in the same place kills nobody.
    const std::string largeBomb = R"(,{"i":4,"f":true,"bo":true,"ce":[0,-20],"p":[[-90,-20,-90,20,90,20,90,-20]]})";
    const DuelTurnDescriptor right{.angle = 0}, left{.angle = pi}, up{.angle = pi / 2};
    const DuelTurnDescriptor drop{.angle = 0}, lob{.angle = 1.1f, .power = 0.38f};
    const struct {
        const char *what, *kind;
        std::string elements;
        DuelTurnDescriptor turn1, turn2;
        std::string outcome;
    } cases[] = {
        {"one hits", "ki", "", right, noShot, "victory"},
        {"the other one hits", "ki", "", up, left, "defeat"},
        {"both hit", "ki", "", right, left, "draw"},
        {"nobody hits", "ki", "", up, up, ""},
        {"nobody shoots", "ki", "", noShot, noShot, ""},
        {"through the own body", "ki", wallBehind, left, noShot, "victory"},
        {"a bomb between them", "ki", bomb, right, noShot, ""},
        {"a bomb that reaches both", "ki", largeBomb, right, noShot, "draw"},
        {"a grenade beside its thrower", "gki", "", drop, noShot, ""},
        {"a grenade beside the other one", "gki", "", lob, noShot, "victory"},
    };
    for (const auto& c : cases) {
        CAPTURE(c.what);
        load(c.elements, c.kind);
        play(c.turn1, c.turn2);
        CHECK(told() == c.outcome);
        watch();
        // A draw by hits kills both, a victory the second player, a defeat the first. No outcome
        // leaves both alive and the match open.
        CHECK(view->player1.isAlive() == (c.outcome == "victory" || c.outcome.empty()));
        CHECK(view->player2.isAlive() == (c.outcome == "defeat" || c.outcome.empty()));
        CHECK((view->state == DuelStepSimulationState::Over) == !c.outcome.empty());
    }
}

TEST_CASE_FIXTURE(Duel, "who plays at the right is red there, aims there and wins from there") {
    view->setPlayers(2, "Robin", "Kim");
    load("");
    CHECK(view->killer == view->player2.shooter);
    CHECK(view->colorOf(view->player2) == ThemeManager::sharedInstance().redColor);
    // The same shot to the left is a defeat in the test above, where the local player stands at
    // the left. Outcomes are told from the local player's side.
    play(noShot, {.angle = pi});
    CHECK(told() == "victory");
}

TEST_CASE_FIXTURE(Duel, "a missing level has no players, and its match is a draw") {
    load("");
    // Replaces the level just loaded by an empty one, so nothing of the earlier players may remain
    // in use.
    view->loadLevel({});
    view->startPVP();
    wait([] { return !story.empty(); });
    CHECK(told() == "no shot");
    for (const char* outcome : {"", "", "draw"}) {
        play({.angle = 1}, noShot);
        CHECK(told() == outcome);
        watch();
    }
}

TEST_CASE_FIXTURE(Duel, "in a level with one player he shoots alone, whoever plays here") {
    for (const char* kind : {"ki", "gki"}) {
        // The level has just player 1, so local player 2 has no figure of his own there.
        for (const int localPlayer : {1, 2}) {
            view->setPlayers(localPlayer, "", "");
            view->loadLevel(ApplicationUtils::documentFromJsonString(
                R"({"poly":[)" + person(0, 0, format(R"("i":1,"%s":true)", kind)) + "]}"));
            view->startPVP();
            wait([&] { return !view->infoMessage; });
            tap(stage, {100, 100}, {200, 200});
            play({.angle = 1}, {.angle = 1});
            watch();
            // After the replay the view is ready to aim again, although the second turn belonged
            // to nobody in the level.
            CHECK(view->state == DuelStepSimulationState::Aiming);
        }
    }
    told();
}

TEST_CASE_FIXTURE(Duel, "three turns without a hit are a draw, and a hit is watched for three seconds") {
    load("");
    for (const char* outcome : {"", "", "draw"}) {
        play({.angle = pi / 2}, noShot);
        CHECK(told() == outcome);
        // Quitting is told after the first two turns, but not after the third, whose draw is
        // already known.
        view->ButtonActionQuit();  // too late for who knows the result
        CHECK(told() == (*outcome ? "" : "quit"));
        watch();
    }

    load("");
    play({.angle = 0}, {.angle = pi / 2});
    CHECK(told() == "victory");
    wait([&] { return !view->player2.isAlive(); });
    // The time runs from the moment the victim is seen to die, not from the shot: 180 frames are
    // three seconds at sixty a second, with about 2% of tolerance.
    CHECK(wait([] { return !story.empty(); }) == doctest::Approx(180).epsilon(0.02));
    CHECK(told() == "finish");
}

TEST_CASE_FIXTURE(Duel, "a wall breaks when the players see its last hit, and not before") {
    view->perfectShots = 4;
    // The wall takes four hits. Both players shoot in the first turn and one in the second, which
    // makes three, so the single shot of the third turn is the last.
    load("," + box(0, -20, R"("i":4,"f":true,"br":true,"ct":4)"));
    for (const DuelTurnDescriptor& opponents : {DuelTurnDescriptor{.angle = pi}, noShot}) {
        play({.angle = 0}, opponents);
        CHECK(told() == "");
        watch();
        CHECK(has(4));
    }
    play({.angle = 0}, noShot);
    // The simulation has already counted the fourth hit, but the replay has not shown it yet, so
    // the wall must still stand.
    CHECK(has(4));
    watch();
    CHECK(!has(4));
    play({.angle = 0}, noShot);
    CHECK(told() == "victory");
}

TEST_CASE_FIXTURE(Duel, "who aims when the time is over shoots where the line points") {
    load("");
    view->startPVP();
    // Up and to the right at 45 degrees, about 0.79, which is why the angle is expected between
    // 0.6 and 0.9 below.
    const Point aim = view->killer->shoulder + Point{100, 100};
    tap(stage, aim, aim);  // too early
    wait([&] { return !view->infoMessage; });
    CHECK(told() == "");
    CHECK(view->timerValue == 1);
    Audio::played().clear();
    // Ten seconds at sixty frames a second, and one frame more.
    CHECK(wait([] { return !story.empty(); }) == 601);
    CHECK(told() == "no shot");

    view->startPVP();
    wait([&] { return !view->infoMessage; });
    Input::press(1, aim);
    stage.step();
    for (int i = 0; i < 20; ++i) view->emojiBarSendEmoji(view->emojiBar, 1);
    // Ten are left after these twenty tries. The twenty tries further down meet only those ten,
    // and the count stops at zero instead of going below it.
    CHECK(view->emojisLeft == 10);
    wait([] { return !story.empty(); });
    const float angle = std::stof(told()), arm = view->killer->armPolygon->rotation;
    CHECK(angle > 0.6f);
    CHECK(angle < 0.9f);
    // The shot went off with the finger still down, so lifting it must not send a second one.
    Input::lift(1, aim);
    stage.step();
    CHECK(told() == "");
    for (int i = 0; i < 20; ++i) view->emojiBarSendEmoji(view->emojiBar, 1);
    CHECK(view->emojisLeft == 0);

    play({.angle = angle}, noShot);
    // Playing the told angle must bring the arm back to where it was while aiming.
    CHECK(view->killer->armPolygon->rotation == doctest::Approx(arm).epsilon(0.01));
}

TEST_CASE_FIXTURE(Duel, "a finger that waits for a turn aims when it begins, and in no later one") {
    load("");
    view->startPVP();
    const Point aim = view->killer->shoulder + Point{100, 100};
    Input::press(1, aim);
    // The finger now points along (100, 150), an angle of about 0.98. The place where it was
    // pressed would give 0.79, so the check for more than 0.8 shows that the move counted.
    Input::move(1, aim + Point{0, 50});
    const auto aimsAfterAnnouncement = [&] {
        wait([&] { return !view->infoMessage; });
        // The waiting finger is taken up in the frame after the announcement has gone, not in the
        // same one.
        CHECK(view->touchState == GameView::idle);
        stage.step();
        return view->touchState == GameView::aiming;
    };
    CHECK(aimsAfterAnnouncement());
    wait([] { return !story.empty(); });
    CHECK(std::stof(told()) > 0.8f);
    view->startPVP();
    CHECK(!aimsAfterAnnouncement());
}

TEST_CASE_FIXTURE(Duel, "a rematch goes like the first match") {
    view->overlayBob.init(0, 0, 1);  // it goes on between them
    const auto match = [&](const char* kind, const DuelTurnDescriptor& turn) {
        // The same seed for each match, so that a difference between the frames must come from
        // something the view kept.
        Random::seed(1);
        load("," + box(0, -20, R"("i":4,"f":true,"br":true,"ct":2)"), kind);
        view->startPVP();
        std::vector<std::string> seen;
        // told() empties the story at the start of each round, so the condition sees just what
        // this frame noted. The limit of 2000 frames ends a match that does not finish.
        for (bool isOver = false; !isOver && seen.size() < 2000; isOver = story.ends_with("finish")) {
            told();
            if (view->state == DuelStepSimulationState::WaitingAsPlayer1) {
                play(turn, {.angle = pi / 2});
            } else if (view->state == DuelStepSimulationState::Aiming && view->timerValue < 0.9f) {
                view->emojiBarSendEmoji(view->emojiBar, 1);
                tapNow(view->killer->shoulder + Point{100, 0});
            }
            seen.push_back(seeNextFrame(stage, *view));
        }
        CHECK(!view->player2.isAlive());
        return seen;
    };
    const DuelTurnDescriptor shot{.angle = 0}, lob{.angle = 1.1f, .power = 0.5f};
    const auto first = match("ki", shot);
    // A match with grenades in between, to leave behind whatever could disturb the next one.
    match("gki", lob);
    // The inner parentheses keep doctest from taking the comparison apart and having to print the
    // vectors.
    CHECK((match("ki", shot) == first));
}

TEST_CASE("both phones of a match see the same, whatever their size") {
    struct Seen {
        std::vector<Point> shots;
        bool lives1, lives2;
    };
    for (int number = 0; number < countLevels(); ++number) {
        CAPTURE(number);
        std::string error;
        const rapidjson::Document levels = readLevels(format("Levels/duel%i.json", number), error);
        REQUIRE_MESSAGE(error.empty(), error);

        // Each phone for itself once saw another winner in the first two. The others just hit or miss.
        std::vector<std::array<DuelTurnDescriptor, 2>> turns{
            {{{1.09035194f, 0.38466683f}, {2.05743456f, 0.35697484f}}},
            {{{0.877665818f, 0.363834739f}, {2.23634648f, 0.418237925f}}},
        };
        // Made anew with its default seed for each level, so the levels draw from the same
        // sequence.
        std::minstd_rand random;
        std::uniform_real_distribution<float> angleError(-0.1f, 0.1f), powerError(-0.05f, 0.05f);
        while (turns.size() < 15) {
            auto& both = turns.emplace_back();
            for (int i = 0; i < 2; ++i) {
                both[i].loadDictionary(levels[0]["shots"][i]);
                both[i].angle += angleError(random);
                // A power of 0 stays 0, so a shot without power does not turn into one with it.
                if (both[i].power > 0) both[i].power += powerError(random);
            }
        }

        std::vector<std::string> messages;
        const auto watch = [&](int place, Size screen) {
            Duel duel(screen);
            DuelGameView* view = duel.view;
            view->setPlayers(place, "", "");
            std::vector<Seen> seen;
            for (std::size_t i = 0; i < turns.size(); ++i) {
                // The level stays as it is between the turns of a match, so damage adds up. It is
                // loaded afresh only when a match is over.
                if (i == 0 || view->matchOver) view->loadLevel(levels[0]["j"]);
                if (place == 1) {
                    duel.play(turns[i][0], turns[i][1]);
                    // One message per turn. The second phone reads them by the same index and
                    // replays them instead of simulating.
                    messages.push_back(ApplicationUtils::valueMapToJsonString(view->recordedSteps()));
                } else {
                    for (int player = 0; player < 2; ++player) view->players()[player]->turn = turns[i][player];
                    REQUIRE(view->playRecordedSteps(ApplicationUtils::documentFromJsonString(messages[i])));
                }
                const std::vector<Point> shots = duel.followShots();
                seen.push_back({shots, view->player1.isAlive(), view->player2.isAlive()});
            }
            return seen;
        };
        // The first phone has to go first, since it writes the messages that the second one reads.
        const auto seen1 = watch(1, {1080, 2340}), seen2 = watch(2, {540, 960});
        for (std::size_t i = 0; i < turns.size(); ++i) {
            CAPTURE(i);
            CHECK(seen1[i].lives1 == seen2[i].lives1);
            CHECK(seen1[i].lives2 == seen2[i].lives2);
            // Both the number of places and the places themselves must agree, to within 0.01 of a
            // level unit.
            CHECK(std::ranges::equal(seen1[i].shots, seen2[i].shots,
                                     [](Point a, Point b) { return (a - b).length() < 0.01f; }));
        }
    }
    told();
}

TEST_CASE("in the levels of duels each player can win, but not straight ahead, and not with a rough aim") {
    for (const Size screen : {Size{540, 960}, {768, 1024}, {1080, 2340}}) {
        Duel duel(screen);
        DuelGameView* view = duel.view;
        for (int number = 0; number < countLevels(); ++number) {
            CAPTURE(number);
            CAPTURE(screen.width);
            std::string error;
            const rapidjson::Document levels = readLevels(format("Levels/duel%i.json", number), error);
            REQUIRE_MESSAGE(error.empty(), error);
            const auto play = [&](const DuelTurnDescriptor& turn1, const DuelTurnDescriptor& turn2) {
                // Loaded anew for each try, so that no shot profits from what an earlier one
                // broke.
                view->loadLevel(levels[0]["j"]);
                duel.play(turn1, turn2);
                return told();
            };
            DuelTurnDescriptor turn1, turn2;
            turn1.loadDictionary(levels[0]["shots"][0]);
            turn2.loadDictionary(levels[0]["shots"][1]);
            CHECK(play(turn1, noShot) == "victory");
            CHECK(play(noShot, turn2) == "defeat");

            const Point aim = view->player2.body->position - view->player1.shooter->shoulder;
            const float angle = Utils::angleRadianBetweenPoints({}, aim);
            // The second player's shot is the first one's mirrored: 0.2 becomes about 2.94, just
            // as steep in the other direction.
            CHECK(play({.angle = angle, .power = 1}, {.angle = pi - angle, .power = 1}) == "");

            if (number == 4) continue;  // for beginners
            const float roughly = turn1.power > 0 ? 0.06f : 0.03f;
            // The miss goes into angle and power at once: with -0.06 an angle of 1.1 and a power
            // of 0.38 become 1.04 and 0.32.
            for (const float miss : {-roughly, roughly})
                CHECK(play({.angle = turn1.angle + miss, .power = turn1.power + miss}, noShot) == "");
        }
    }
}
