/*
 * Opens the lobby of the duels over a player's progress and checks which rooms can be played.
 * Coins decide whether a room's button starts the search for an opponent, and victories decide
 * which rooms are locked. The tests change the progress directly, then press a room's button or
 * call updateProgression(), and read the result from the views in the scene.
 */
#include "engine/Text.h"
#include "minigames/OnlinePopup.h"
#include "minigames/OnlinePopupRoom.h"
#include "services/Doors.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "ui/GameModePopupView.h"
#include "ui/HeaderBarView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/LoadingLayerView.h"
#include "ui/LockedContentLayer.h"
#include "world/Economy.h"
#include "world/OnlineMiniGameDescriptor.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>
#include <algorithm>

namespace {

struct Lobby : PopupStage {
    Lobby() {
        popup = static_cast<OnlinePopup*>(Doors::openDuels(nullptr, nullptr));
        stepSlide();
        // Forgets what opening the lobby recorded, so that events() holds only what the test sets
        // off.
        calls.clear();
    }
    Node* search() const { return part<LoadingLayerView>(stage.scene); }
    std::string locked() const {
        std::string indices;
        // The indices are strung together without separators: rooms 2 and 3 locked give "23".
        for (const OnlinePopupRoom* room : popup->rooms)
            if (part<LockedContentLayer>(room)) indices += std::to_string(room->index);
        return indices;
    }

    // Built before the constructor's body runs, so the progress exists when the lobby opens.
    Progress progress;
    OnlinePopup* popup = nullptr;
};

}  // namespace

TEST_CASE_FIXTURE(Lobby, "who can pay for a room looks for an opponent, until he has had enough") {
    constexpr int fee = Economy::duelRooms[1].fee;
    const struct {
        int coins, room;
        // Room 0 is free, and in room 1 exactly the fee is enough, one coin less is not.
        bool searches;
    } cases[] = {{0, 0, true}, {fee - 1, 1, false}, {fee, 1, true}};
    for (const auto& c : cases) {
        CAPTURE(c.room);
        progress.world->user->coins = c.coins;
        popup->rooms[c.room]->playAction();
        REQUIRE((search() != nullptr) == c.searches);
        if (!c.searches) continue;
        tap(stage, part<IconSpriteButtonWithHighlightedAlpha>(search()));
        CHECK(!search());
        CHECK(events() == "QUEUE_DUEL=0");
        // Cancelling the search leaves the coins as they were.
        CHECK(progress.world->user->coins == c.coins);
    }
    // The value names the upper bound of a span that includes it: 5 seconds are still "5Sec", 5.5
    // already "10Sec".
    for (const auto& [seconds, told] :
         {std::pair(5., "5SecCancel"), {5.5, "10SecCancel"}, {30., "30SecCancel"}, {31., "60SecCancel"}})
        CHECK(OnlinePopup::cancelQueueEventValue(seconds) == told);
}

TEST_CASE_FIXTURE(Lobby, "victories in any room open others, which the lobby announces") {
    const int victories = Economy::duelRooms[6].victories;
    const auto lockedWith = [](int wins) {
        std::string indices;
        // As many victories as a room asks for open it; it is locked only while it asks for more.
        for (std::size_t i = 0; i < std::size(Economy::duelRooms); ++i)
            if (Economy::duelRooms[i].victories > wins) indices += std::to_string(i);
        return indices;
    };
    CHECK(locked() == lockedWith(0));
    popup->internal_play(popup->rooms[1]);
    search()->removeFromParent();
    Scene* match = Scene::create();
    // The match covers the lobby while the victories come in. The rooms open at once, but the
    // announcement must not appear over the match.
    Scenes::push(match);
    stage.step();

    popup->duel->rooms[1]->setWins(victories);
    progress.world->persistOnlineMiniGameDescriptor(popup->duel->rooms[1]);
    popup->updateProgression();
    CHECK(locked() == lockedWith(victories));
    const int fee = Economy::duelRooms[1].fee;
    // The reward is twice the fee: a fee of 50 would show "x50" and "+100".
    CHECK(textsOf(popup->rooms[1]) == engine::format("x%d, PLAY, %d, CLASSIC, REWARD, +%d", fee, victories, 2 * fee));
    CHECK(!part<GameModePopupView>(match));
    Scenes::pop();
    popup->announceRooms();
    CHECK(textsOf(parts<GameModePopupView>(stage.scene).back()) == "THIS ROOM IS OPEN NOW, BRONZE\nGRENADES");
}
