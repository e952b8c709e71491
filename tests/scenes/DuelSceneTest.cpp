#include "scenes/DuelScene.h"

#include "engine/Scene.h"
#include "foundation/InteractionsManager.h"
#include "minigames/DuelGameView.h"
#include "minigames/EmojiBubble.h"
#include "minigames/OnlinePopup.h"
#include "minigames/OnlinePopupRoom.h"
#include "minigames/PVPGameOverView.h"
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

namespace {

constexpr int fee = Economy::duelRooms[1].fee;

enum class Shot { None, Wins };

// The player, and the other end of the line.
struct Duel : PopupStage, DuelConnection {
    Duel() {
        DuelConnection::use(this);
        lobby = static_cast<OnlinePopup*>(Doors::openDuels(nullptr, nullptr));
        stage.step(30);
    }
    ~Duel() { DuelConnection::use(nullptr); }
    void search(int room) override { note("search " + std::to_string(room)); }
    void sendTurn(const ValueMap&) override { note("turn"); }
    void sendEmoji(int index) override { note("emoji " + std::to_string(index)); }
    void askRematch() override { note("rematch"); }
    void cancel() override { note("cancel"); }
    void leave() override { note("leave"); }

    void begin(int place = 1, int room = 1, const std::string& name = "Kim") {
        const ObjectPool pool;
        lobby->internal_play(lobby->rooms[room]);
        delegate->duelConnectionDidFindOpponent({name, "killer_duel", place});
        scene = dynamic_cast<DuelScene*>(Scenes::running());
        stage.step(30);
        told();
    }

    // What either player decides
    const rapidjson::Value& turn(Shot shot, int place) const {
        static const rapidjson::Document none = ApplicationUtils::documentFromJsonString(R"({"dn": true})");
        const rapidjson::Value& shots = Json::member(scene->room->levelWithID(1), "shots");
        return shot == Shot::None ? none : Json::element(shots, static_cast<std::size_t>(place - 1));
    }
    void play(Shot shot) {
        DuelTurnDescriptor own;
        own.loadDictionary(turn(shot, scene->duelView->playerIndex));
        scene->duelView->completePlaying(own);
    }
    void answer(Shot shot) { delegate->duelConnectionDidReceiveTurn(turn(shot, 3 - scene->duelView->playerIndex)); }
    std::string waitForResult() {
        for (int frame = 0; frame < 2000 && !scene->resultPopup; ++frame) stage.step();
        stage.step(30);
        return scene->resultPopup ? textsOf(scene->resultPopup) : "";
    }
    void lose() {
        begin();
        answer(Shot::Wins);
        play(Shot::None);
        waitForResult();
        told();
    }
    void leaveResult() {
        tap(stage, scene->resultPopup->closeButton);
        stage.step(30);
    }

    int coins() const { return progress.world->user->coins; }
    bool isLocked() const { return InteractionsManager::sharedInstance().isIgnoring(); }

    Progress progress;
    OnlinePopup* lobby = nullptr;
    DuelScene* scene = nullptr;
};

}  // namespace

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
            progress.world->user->coins = 500;
            const OnlineMiniGameDescriptor* record = lobby->rooms[1]->descriptor;
            const int wins = record->wins(), draws = record->draws(), loses = record->loses();
            begin(place);
            CHECK(coins() == 500 - fee);
            c.end(*this);
            if (*c.text) {
                CHECK(waitForResult().find(c.text) != std::string::npos);
                leaveResult();
            }
            stage.step(30);
            CHECK(Scenes::running() == stage.scene);
            CHECK(!isLocked());
            CHECK(coins() == 500 + c.coins);
            CHECK(record->wins() == wins + c.wins);
            CHECK(record->draws() == draws + c.draws);
            CHECK(record->loses() == loses + c.loses);
        }
    }
    progress.restart();
    CHECK(coins() == 500 - fee);
    const OnlineMiniGameDescriptor* record = progress.world->onlineMiniGameForType(OnlineMiniGameTypeDuel)->rooms[1];
    CHECK(record->wins() == 4);
    CHECK(record->draws() == 2);
    CHECK(record->loses() == 6);
}

TEST_CASE_FIXTURE(Duel, "a rematch costs its fee only when both want it") {
    progress.world->user->coins = 500;
    lose();

    tap(stage, scene->resultPopup->rematchButton);
    CHECK(coins() == 500 - 2 * fee);
    tap(stage, part<IconSpriteButtonWithHighlightedAlpha>(part<LoadingLayerView>(scene)));
    CHECK(told() == "rematch, cancel");
    CHECK(coins() == 500 - fee);

    delegate->duelConnectionDidAskRematch();
    tap(stage, scene->resultPopup->rematchButton);
    stage.step(60);
    CHECK(told() == "rematch");
    CHECK(Scenes::running() == scene);
    CHECK(scene->duelView->state == DuelStepSimulationState::Aiming);
    CHECK(!isLocked());
    play(Shot::Wins);
    answer(Shot::None);
    waitForResult();
    CHECK(coins() == 500);

    tap(stage, scene->resultPopup->rematchButton);
    delegate->duelConnectionDidLeave();
    CHECK(waitForResult().find("NO REMATCH THIS TIME") != std::string::npos);
    CHECK(!scene->resultPopup->rematchButton->isEnabled());
    leaveResult();
    progress.restart();
    CHECK(coins() == 500);
}

TEST_CASE_FIXTURE(Duel, "of several fingers on a result one counts, and who leaves while he waits has his fee back") {
    progress.world->user->coins = 500;
    lose();
    const PVPGameOverView* result = scene->resultPopup;
    const Node* const buttons[] = {result->rematchButton, result->rematchButton, result->closeButton};
    for (const auto report : {Input::press, Input::lift}) {
        for (int finger = 0; finger < 3; ++finger)
            report(finger, buttons[finger]->toScreen({buttons[finger]->width() / 2, buttons[finger]->height() / 2}));
        stage.step();
    }
    stage.step(30);
    CHECK(told() == "rematch");
    CHECK(coins() == 500 - 2 * fee);
    REQUIRE(Scenes::running() == scene);
    scene->quitGame(false);
    CHECK(told() == "cancel, leave");
    CHECK(coins() == 500 - fee);
    stage.step(30);
}

TEST_CASE_FIXTURE(Duel, "a rematch knows no old turn, and can be left from its first moment on") {
    for (const int frames : {0, 5, 20, 60, 120}) {
        CAPTURE(frames);
        lose();
        answer(Shot::Wins);  // once more
        delegate->duelConnectionDidAskRematch();
        tap(stage, scene->resultPopup->rematchButton);
        stage.step(frames);
        if (scene->duelView->state == DuelStepSimulationState::Aiming) {
            play(Shot::None);
            CHECK(scene->duelView->state == DuelStepSimulationState::WaitingAsPlayer1);
        }
        delegate->duelConnectionDidLeave();
        CHECK(waitForResult().find("KIM GAVE UP") != std::string::npos);
        leaveResult();
    }
}

TEST_CASE_FIXTURE(Duel, "who can pay looks for the next opponent from the result on") {
    begin();
    delegate->duelConnectionDidLeave();
    waitForResult();
    told();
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
    const std::pair<std::string, std::string> cases[] = {
        {letters, letters}, {letters + "x", letters + "…"}, {std::string(999, '\x80'), std::string(80, '\x80') + "…"}};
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
    scene->duelView->emojiBarSendEmoji(nullptr, 3);
    delegate->duelConnectionDidReceiveEmoji(5);
    CHECK(told() == "emoji 3");
    for (const DuelPlayer* player : scene->duelView->players()) CHECK(player->emojiBubble->emojis.size() == 1);
}

TEST_CASE_FIXTURE(Duel, "an opponent who goes while a match begins has given up") {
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
    answer(Shot::Wins);  // was still on its way
    CHECK(waitForResult().find("KIM GAVE UP") != std::string::npos);
    CHECK(scene->duelView->state == DuelStepSimulationState::Over);
}
