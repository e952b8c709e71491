/*
 * Plays whole online duels without a network, through a fixture that is both the player's hands
 * and the connection. What the game sends is written down with note() and read, then forgotten,
 * with told(); what the other side does goes in through the connection's delegate. A match runs
 * from the lobby through begin(), play() and answer() to waitForResult() and leaveResult(), and
 * the order of play() and answer() decides whose turn arrives first. The tests follow coins,
 * records and the duel view's state, above all when messages come late, twice or damaged.
 */
#include "scenes/DuelScene.h"

#include "desktop/DuelRival.h"
#include "engine/Scene.h"
#include "engine/Text.h"
#include "foundation/InteractionsManager.h"
#include "minigames/DuelGameView.h"
#include "minigames/DuelRoomTable.h"
#include "minigames/EmojiBubble.h"
#include "minigames/OnlinePopup.h"
#include "minigames/OnlinePopupRoom.h"
#include "minigames/PVPGameOverView.h"
#include "play/Victim.h"
#include "services/Doors.h"
#include "services/Json.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "ui/HeaderBarView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/LoadingLayerView.h"
#include "ui/MaskedButtonWithBackground.h"
#include "world/Economy.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <set>

namespace {

// Ten fees keep the player solvent through the lost matches and rematches of a test. The test
// about paying for the next search lowers the coins itself.
constexpr int fee = Economy::duelRooms[1].fee, purse = 10 * fee;

enum class Shot { None, Wins };

// The player, and the other end of the line.
struct Duel : PopupStage, DuelConnection {
    // The connection is registered before the lobby opens, so that the lobby already works with
    // the fixture. Thirty frames let it settle, and told() drops what was noted meanwhile, since
    // the tests compare the notes word for word.
    Duel() {
        DuelConnection::use(this);
        progress.world->user->coins = purse;
        lobby = static_cast<OnlinePopup*>(Doors::openDuels(nullptr, nullptr));
        stage.step(30);
        told();
    }
    // The registration is global, so it has to end before the fixture dies, or a destroyed object
    // would stay registered.
    ~Duel() { DuelConnection::use(nullptr); }
    void search(int room) override { note("search " + std::to_string(room)); }
    void sendTurn(const ValueMap&) override { note("turn"); }
    void sendSteps(const ValueMap&) override { note("steps"); }
    void sendEmoji(int index) override { note("emoji " + std::to_string(index)); }
    void askRematch() override { note("rematch"); }
    void cancel() override { note("cancel"); }
    void leave() override { note("leave"); }

    // Takes the way of a real match: the lobby asks for a room, then the delegate reports the
    // opponent and the player's place, 1 or 2. The note of the search is dropped, and turns count
    // from 0 again.
    void begin(int place = 1, int room = 1, const std::string& name = "Kim") {
        const ObjectPool pool;
        lobby->internal_play(lobby->rooms[room]);
        delegate->duelConnectionDidFindOpponent({name, "killer_duel", place});
        scene = dynamic_cast<DuelScene*>(Scenes::running());
        stage.step(30);
        told();
        turnNumber = 0;
    }

    // What either player decides
    const rapidjson::Value& turn(Shot shot, int place) const {
        static const rapidjson::Document none = ApplicationUtils::documentFromJsonString(R"({"dn": true})");
        const rapidjson::Value& shots = Json::member(scene->room->levelWithID(1), "shots");
        return shot == Shot::None ? none : Json::element(shots, static_cast<std::size_t>(place - 1));
    }
    // Ends the player's turn without any aiming. tellSteps() comes last, so that the view knows
    // his turn before it gets the steps.
    void play(Shot shot) {
        DuelTurnDescriptor own;
        own.loadDictionary(turn(shot, scene->duelView->playerIndex));
        scene->duelView->completePlaying(own);
        ownShot = shot;
        tellSteps();
    }
    // The opponent sits at 3 minus the player's place: 3 - 1 = 2 and 3 - 2 = 1.
    void answer(Shot shot) {
        delegate->duelConnectionDidReceiveTurn(numbered(turn(shot, 3 - scene->duelView->playerIndex)));
        otherShot = shot;
        tellSteps();
    }

    // The other phone decides as player 1's.
    void tellSteps() {
        if (!ownShot || !otherShot) return;
        const auto record = [](Shot shot, const DuelPlayer& enemy) {
            return shot == Shot::None ? "[]" : engine::format(R"([{"t":4,"s":9,"ei":%i}])", enemy.body->elementIndex);
        };
        // As player 1 the game works out the steps and sends them itself; only as player 2 does it
        // need them from here. p1 holds what player 1's shot hit, so otherShot goes with player2's
        // body. If the opponent wins and the player passes, p1 has one entry and p2 is [].
        const DuelGameView& view = *scene->duelView;
        if (view.playerIndex == 2)
            tell(engine::format(R"({"p1":%s,"p2":%s})", record(*otherShot, view.player2).c_str(),
                                record(*ownShot, view.player1).c_str()));
        // Cleared and counted up only after tell(), so that the steps carry the same n as the
        // turns they settle.
        ownShot.reset();
        otherShot.reset();
        ++turnNumber;
    }
    void tell(const std::string& steps) {
        delegate->duelConnectionDidReceiveSteps(numbered(ApplicationUtils::documentFromJsonString(steps)));
    }
    // Stamps a message with the number of its turn. It works on a copy because the sources are
    // shared, and a second stamp would leave two n in them. With turnNumber 1, turnsAgo 1 gives n
    // = 0, a message from the past.
    rapidjson::Document numbered(const rapidjson::Value& message, int turnsAgo = 0) const {
        rapidjson::Document copy;
        copy.CopyFrom(message, copy.GetAllocator());
        copy.AddMember("n", turnNumber - turnsAgo, copy.GetAllocator());
        return copy;
    }
    // Gives up after 2000 frames with an empty string, in which no expected text is found. If a
    // result is already up, it only waits the 30 frames and reads that one.
    std::string waitForResult() {
        for (int frame = 0; frame < 2000 && !scene->resultPopup; ++frame) stage.step();
        stage.step(30);
        return scene->resultPopup ? textsOf(scene->resultPopup) : "";
    }
    // Leaves the result open, the player one fee poorer, turnNumber at 1 and the notes empty.
    void lose() {
        begin();
        answer(Shot::Wins);
        play(Shot::None);
        waitForResult();
        told();
    }
    // The scene leaves during these frames, so the scene pointer must not be used again before the
    // next begin().
    void leaveResult() {
        tap(stage, scene->resultPopup->closeButton);
        stage.step(30);
    }

    void tapCross() {  // while he waits
        const auto* layer = part<LoadingLayerView>(Scenes::running());
        if (const auto* cross = part<IconSpriteButtonWithHighlightedAlpha>(layer)) tap(stage, cross);
    }

    int coins() const { return progress.world->user->coins; }
    bool isLocked() const { return InteractionsManager::sharedInstance().isIgnoring(); }

    Progress progress;
    OnlinePopup* lobby = nullptr;
    DuelScene* scene = nullptr;
    // Each is empty until its side has decided in the current turn; tellSteps() clears both
    // together.
    std::optional<Shot> ownShot, otherShot;
    // Sent as n. begin() sets it to 0, but a rematch counts on: after lose() its first turn has
    // number 1.
    int turnNumber = 0;
};

}  // namespace

// The fee is taken when the match begins, so purse - fee is seen first. A win then pays two fees,
// a draw one and a loss none, which makes the net column fee, 0 or -fee.
TEST_CASE_FIXTURE(Duel, "each end of a duel pays its coins and counts once, also for the second player") {
    const struct {
        const char* text;
        int coins, wins, draws, loses;
        void (*end)(Duel& duel);
    } cases[] = {
        {"YOU BEAT KIM!", fee, 1, 0, 0, [](Duel& duel) { duel.play(Shot::Wins), duel.answer(Shot::None); }},
        {"KIM BEAT YOU", -fee, 0, 0, 1, [](Duel& duel) { duel.answer(Shot::Wins), duel.play(Shot::None); }},
        {"A DRAW", 0, 0, 1, 0, [](Duel& duel) { duel.play(Shot::Wins), duel.answer(Shot::Wins); }},
        {"KIM GAVE UP", fee, 1, 0, 0, [](Duel& duel) { duel.delegate->duelConnectionDidLeave(); }},
        {"THE MATCH BROKE OFF", -fee, 0, 0, 1, [](Duel& duel) { duel.delegate->duelConnectionDidFail(); }},
        {"", -fee, 0, 0, 1, [](Duel& duel) { tap(duel.stage, duel.scene->duelView->quitButton); }},
    };
    for (const int place : {1, 2}) {
        for (const auto& c : cases) {
            CAPTURE(place);
            CAPTURE(c.text);
            progress.world->user->coins = purse;
            const OnlineMiniGameDescriptor* record = lobby->rooms[1]->descriptor;
            const int wins = record->wins(), draws = record->draws(), loses = record->loses();
            begin(place);
            CHECK(coins() == purse - fee);
            c.end(*this);
            // The empty text stands for the player's own quitting, which shows no result.
            // Searching for it would succeed in any text, so the case is left out here.
            if (*c.text) {
                CHECK(waitForResult().find(c.text) != std::string::npos);
                leaveResult();
            }
            stage.step(30);
            CHECK(Scenes::running() == stage.scene);
            CHECK(!isLocked());
            CHECK(coins() == purse + c.coins);
            CHECK(record->wins() == wins + c.wins);
            CHECK(record->draws() == draws + c.draws);
            CHECK(record->loses() == loses + c.loses);
        }
    }
    // Now the stored values count. The last round ended by quitting, hence purse - fee. Each place
    // brought 2 wins, 1 draw and 3 losses, so two places make 4, 2 and 6. The record is looked up
    // again instead of keeping a pointer from before the restart.
    progress.restart();
    CHECK(coins() == purse - fee);
    const OnlineMiniGameDescriptor* record = progress.world->onlineMiniGameForType(OnlineMiniGameTypeDuel)->rooms[1];
    CHECK(record->wins() == 4);
    CHECK(record->draws() == 2);
    CHECK(record->loses() == 6);
}

TEST_CASE_FIXTURE(Duel, "player 1's phone tells what becomes of a turn, and player 2's shows that once") {
    using enum DuelStepSimulationState;
    begin(1);
    play(Shot::None);
    CHECK(told() == "turn");
    answer(Shot::None);
    CHECK(told() == "steps");
    scene->quitGame(false);
    stage.step(30);

    // answer() isn't called in this half, so turnNumber stays 0 and all three messages carry the
    // same n. The first comes too early and is ignored, the second is replayed, and the third
    // belongs to a turn already shown, so the view goes on waiting.
    begin(2);
    const std::string nothing = R"({"p1":[],"p2":[]})";
    tell(nothing);
    CHECK(scene->duelView->state == Aiming);  // he hasn't played yet
    play(Shot::Wins);
    CHECK(scene->duelView->state == WaitingAsPlayer2);
    tell(nothing);
    CHECK(scene->duelView->state == Replaying);
    // With no steps to show, two frames are enough to end the replay and let him play again.
    stage.step(2);
    play(Shot::Wins);
    tell(nothing);  // the same once more
    CHECK(scene->duelView->state == WaitingAsPlayer2);
    CHECK(told() == "turn, turn");
}

TEST_CASE_FIXTURE(Duel, "damaged steps decide nothing: the second phone plays the turn itself") {
    // Lists are missing, s is huge or negative, numbers are too large to reckon with, or s runs
    // back from 9 to 0. 1e300 doesn't fit a float at all; 1e38 does, but its square doesn't.
    for (const char* steps : {
             "{}",
             R"({"p1":[]})",
             R"({"p1":[],"p2":[{"t":0,"s":2000000000}]})",
             R"({"p1":[],"p2":[{"t":0,"s":-1}]})",
             R"({"p1":[{"t":6,"s":0,"c.x":1e38}],"p2":[]})",
             R"({"p1":[{"t":4,"s":0,"ei":1,"in.y":1e300}],"p2":[]})",
             R"({"p1":[{"t":4,"s":9,"ei":1},{"t":0,"s":0}],"p2":[]})",
         }) {
        CAPTURE(steps);
        begin(2);
        // Without answer() the fixture sends no steps of its own, so the damaged ones are all that
        // arrives, and the player's winning shot must still decide the match.
        play(Shot::Wins);
        tell(steps);
        CHECK(waitForResult().find("YOU BEAT KIM!") != std::string::npos);
        leaveResult();
    }
}

TEST_CASE_FIXTURE(Duel, "a turn whose aim isn't a number is no shot") {
    // The room is found by its mode; its distance from the beginning is the index that begin()
    // takes.
    const auto grenades = std::ranges::find(lobby->rooms, DuelRoomModeGrenades, &OnlinePopupRoom::mode);
    for (const char* damaged : {R"({"a":0,"p":NaN})", R"({"a":Infinity,"p":1})"}) {
        begin(1, static_cast<int>(grenades - lobby->rooms.begin()));
        play(Shot::Wins);
        // NaN and Infinity aren't valid JSON, so the parser needs a flag to accept them. The turn
        // goes straight to the delegate, as answer() knows only intact ones.
        rapidjson::Document json;
        delegate->duelConnectionDidReceiveTurn(numbered(json.Parse<rapidjson::kParseNanAndInfFlag>(damaged)));
        CHECK(waitForResult().find("YOU BEAT KIM!") != std::string::npos);
        leaveResult();
    }
}

TEST_CASE_FIXTURE(Duel, "a rematch costs its fee only when both want it") {
    // Fees missing from the purse, step by step: 1 after the loss, 2 while the wish stands, 1 once
    // it is cancelled, 2 in the rematch, 0 after winning it, 1 with a new wish, and 0 again when
    // the opponent leaves.
    lose();

    tap(stage, scene->resultPopup->rematchButton);
    CHECK(coins() == purse - 2 * fee);
    // The cross only asks for a cancel. The fee stays taken until the connection confirms, because
    // the rematch may already be on its way.
    tapCross();
    CHECK(told() == "rematch, cancel");
    CHECK(coins() == purse - 2 * fee);
    delegate->duelConnectionDidCancel();
    CHECK(coins() == purse - fee);

    delegate->duelConnectionDidAskRematch();
    tap(stage, scene->resultPopup->rematchButton);
    delegate->duelConnectionDidBeginRematch();
    stage.step(60);
    CHECK(told() == "rematch");
    CHECK(Scenes::running() == scene);
    CHECK(scene->duelView->state == DuelStepSimulationState::Aiming);
    CHECK(!isLocked());
    play(Shot::Wins);
    answer(Shot::None);
    waitForResult();
    CHECK(coins() == purse);

    tap(stage, scene->resultPopup->rematchButton);
    delegate->duelConnectionDidLeave();
    CHECK(waitForResult().find("NO REMATCH THIS TIME") != std::string::npos);
    CHECK(!scene->resultPopup->rematchButton->isEnabled());
    leaveResult();
    progress.restart();
    CHECK(coins() == purse);
}

TEST_CASE_FIXTURE(Duel, "of several fingers on a result one counts, and who leaves while he waits has his fee back") {
    lose();
    const PVPGameOverView* result = scene->resultPopup;
    const Node* const buttons[] = {result->rematchButton, result->rematchButton, result->closeButton};
    // All fingers press in one frame and lift in the next. If more than one counted, there would
    // be a second rematch note, a leave or another fee gone.
    for (const auto report : {Input::press, Input::lift}) {
        for (int finger = 0; finger < 3; ++finger)
            report(finger, buttons[finger]->toScreen({buttons[finger]->width() / 2, buttons[finger]->height() / 2}));
        stage.step();
    }
    stage.step(30);
    CHECK(told() == "rematch");
    CHECK(coins() == purse - 2 * fee);
    // Stops the test if the scene was left after all, since the next lines reach into it.
    REQUIRE(Scenes::running() == scene);
    // Quitting has no effect while the wish is open. The way out is the cross, then the confirmed
    // cancel, then the close button.
    scene->resultPopup->quitAction();
    CHECK(told() == "");
    tapCross();
    delegate->duelConnectionDidCancel();
    leaveResult();
    CHECK(told() == "cancel, leave");
    CHECK(coins() == purse - fee);
}

TEST_CASE_FIXTURE(Duel, "a rematch begins for both or for none, however wishes and their ends cross") {
    lose();
    const Node* button = scene->resultPopup->rematchButton;
    delegate->duelConnectionDidAskRematch();
    stage.step(3);
    // The button sways as long as the opponent's wish stands, and must come back to exactly 0 when
    // he withdraws it.
    CHECK(button->rotation() != 0);
    delegate->duelConnectionDidTakeBackRematch();
    stage.step(3);
    CHECK(button->rotation() == 0);

    tap(stage, button);
    tapCross();
    tapCross();
    CHECK(told() == "rematch, cancel");
    delegate->duelConnectionDidBeginRematch();  // he was too late
    stage.step(60);
    CHECK(scene->duelView->state == DuelStepSimulationState::Aiming);
    CHECK(coins() == purse - 2 * fee);
    // Both messages now arrive after the rematch has begun. Obeying the cancel would give back the
    // fee of a running match, and a second beginning would start it over.
    for (const auto late :
         {&DuelConnectionDelegate::duelConnectionDidCancel, &DuelConnectionDelegate::duelConnectionDidBeginRematch})
        (delegate->*late)();
    stage.step(60);
    CHECK(scene->duelView->state == DuelStepSimulationState::Aiming);
    CHECK(coins() == purse - 2 * fee);
}

TEST_CASE_FIXTURE(Duel, "a rematch knows no old turn, and can be left from its first moment on") {
    for (const int frames : {0, 5, 20, 60, 120}) {
        CAPTURE(frames);
        lose();
        // lose() finished turn 0, so this winning shot carries n = 0 while the rematch is at 1. If
        // it were accepted, the player's first turn would be answered at once and the view
        // wouldn't be waiting below.
        delegate->duelConnectionDidReceiveTurn(numbered(turn(Shot::Wins, 2), 1));  // once more
        tap(stage, scene->resultPopup->rematchButton);
        delegate->duelConnectionDidBeginRematch();
        stage.step(frames);
        // After few frames he may not be able to aim yet; then the opponent leaves in the middle
        // of the opening.
        if (scene->duelView->state == DuelStepSimulationState::Aiming) {
            play(Shot::None);
            CHECK(scene->duelView->state == DuelStepSimulationState::WaitingAsPlayer1);
        }
        delegate->duelConnectionDidLeave();
        CHECK(waitForResult().find("KIM GAVE UP") != std::string::npos);
        leaveResult();
    }
}

TEST_CASE_FIXTURE(Duel, "who ends a search too late is in the match, as the other one is") {
    const struct {
        const char* what;
        void (*answer)(DuelConnectionDelegate& delegate);
        bool begins;
    } cases[] = {
        {"in time", [](DuelConnectionDelegate& lobby) { lobby.duelConnectionDidCancel(); }, false},
        {"without a line", [](DuelConnectionDelegate& lobby) { lobby.duelConnectionDidFail(); }, false},
        {"too late", [](DuelConnectionDelegate& lobby) { lobby.duelConnectionDidFindOpponent({"Kim"}); }, true},
    };
    // The case that begins a match comes last, because nothing here leaves its scene.
    for (const auto& c : cases) {
        CAPTURE(c.what);
        progress.world->user->coins = purse;
        lobby->internal_play(lobby->rooms[1]);
        tapCross();
        CHECK(told() == "search 1, cancel");
        // The layer stays after the cross until the connection has answered. The fee is taken only
        // once an opponent is found, so a search ended in time costs nothing.
        REQUIRE(part<LoadingLayerView>(stage.scene));
        c.answer(*delegate);
        CHECK(!part<LoadingLayerView>(stage.scene));
        CHECK((Scenes::running() != stage.scene) == c.begins);
        CHECK(coins() == (c.begins ? purse - fee : purse));
        stage.step(30);
    }
}

TEST_CASE_FIXTURE(Duel, "who can pay looks for the next opponent from the result on") {
    begin();
    delegate->duelConnectionDidLeave();
    waitForResult();
    told();
    // With fee - 1 the tap does nothing and the result stays for the second tap. With exactly one
    // fee the match is left and the same room searched; searching doesn't cost anything yet, so
    // the coins stay.
    for (const int coins : {fee - 1, fee}) {
        progress.world->user->coins = coins;
        tap(stage, scene->resultPopup->replayButton);
        stage.step(40);
    }
    CHECK(told() == "leave, search 1");
    CHECK(Scenes::running() == stage.scene);
    CHECK(coins() == fee);
}

TEST_CASE_FIXTURE(Duel, "a room's level tells how many shots both have, if a screen has room for them") {
    OnlinePopupRoom* room = lobby->rooms[0];
    room->loadLevels();
    // 5 is used as written; zero, a negative number and one far too large all fall back to 3.
    const struct { int written, shots; } cases[] = {{5, 5}, {0, 3}, {-1, 3}, {2'000'000'000, 3}};
    for (const auto& c : cases) {
        room->levels[0]["tr"] = c.written;
        begin(1, 0);
        CHECK(scene->duelView->livesLeft() == c.shots);
        scene->quitGame(false);
        stage.step(30);
    }
}

TEST_CASE_FIXTURE(Duel, "an opponent's name fits on the screen") {
    const std::string letters = "一二三四五六七八九十一二三四五六七八九十";
    // Twenty characters fit, the twenty-first is replaced by the ellipsis. Stray continuation
    // bytes begin no character, so a limit of 80 bytes, 20 times UTF-8's longest character, stops
    // them. Line breaks become spaces, and a name with nothing to see becomes a question mark.
    const std::pair<std::string, std::string> cases[] = {{letters, letters},
                                                         {letters + "x", letters + "…"},
                                                         {std::string(999, '\x80'), std::string(80, '\x80') + "…"},
                                                         {"one\ntwo", "one two"},
                                                         {"", "?"},
                                                         {" \n", "?"}};
    for (const auto& [name, shown] : cases) {
        begin(1, 0, name);
        CHECK(scene->duelView->player2.name == shown);
        scene->quitGame(false);
        stage.step(30);
    }
}

TEST_CASE_FIXTURE(Duel, "emojis reach the other one, and his are seen") {
    begin(2);
    stage.step(90);
    // One emoji goes out and one comes in. Each player shows exactly one, and the received one
    // isn't sent back.
    scene->duelView->emojiBarSendEmoji(nullptr, 3);
    delegate->duelConnectionDidReceiveEmoji(5);
    CHECK(told() == "emoji 3");
    for (const DuelPlayer* player : scene->duelView->players()) CHECK(player->emojiBubble->emojis.size() == 1);
}

TEST_CASE_FIXTURE(Duel, "the desktop's rival plays matches to their end, and again, from both sides") {
    DuelConnection::use(&DuelRival::instance());
    // Passes whenever the player may aim, so it is up to the rival to bring the match on. The
    // fixture's tellSteps() stays silent, as otherShot is never set.
    const auto waitFor = [&](auto isSo) {
        for (int frame = 0; frame < 5000 && !isSo(); ++frame) {
            if (scene && scene->duelView->state == DuelStepSimulationState::Aiming) play(Shot::None);
            stage.step();
        }
        REQUIRE(isSo());
    };
    // Repeats until the player has had both places, however often the rival hands out the same
    // one.
    for (std::set<int> places; places.size() < 2;) {
        lobby->internal_play(lobby->rooms[0]);
        waitFor([&] { return (scene = dynamic_cast<DuelScene*>(Scenes::running())); });
        places.insert(scene->duelView->playerIndex);
        waitFor([&] { return scene->resultPopup; });
        stage.step(30);
        tap(stage, scene->resultPopup->rematchButton);
        waitFor([&] { return scene->duelView->state == DuelStepSimulationState::Replaying; });
        // The pointer is cleared because waitFor() looks into scene on each frame, and this one is
        // about to go.
        std::exchange(scene, nullptr)->quitGame(false);
        stage.step(30);
    }
}

TEST_CASE_FIXTURE(Duel, "an opponent who goes while a match begins has given up") {
    // Opened by hand, since begin() would let 30 frames pass and here the opponent leaves after 5.
    const ObjectPool pool;
    lobby->internal_play(lobby->rooms[0]);
    delegate->duelConnectionDidFindOpponent({"Kim", "killer_duel", 1});
    scene = dynamic_cast<DuelScene*>(Scenes::running());
    stage.step(5);
    delegate->duelConnectionDidLeave();
    CHECK(waitForResult().find("KIM GAVE UP") != std::string::npos);
    leaveResult();

    begin();
    play(Shot::None);
    delegate->duelConnectionDidLeave();
    // The match is already won by his leaving, and this winning shot must not turn it into a loss.
    answer(Shot::Wins);  // was still on its way
    CHECK(waitForResult().find("KIM GAVE UP") != std::string::npos);
    CHECK(scene->duelView->state == DuelStepSimulationState::Over);
}
