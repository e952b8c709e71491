/*
 * Stops the reels of a slot machine after counted frames and checks what is won and when the
 * machine may close. spin() starts the reels and taps once after each count; the balances change
 * only when the test then claims the prize. The second test lets the ad's answer arrive after the
 * machine is hidden.
 */
#include "overlays/SlotMachineView.h"

#include "ads/PexoraSdk.h"
#include "overlays/SlotMachineViewColumn.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "world/Economy.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>

namespace {

struct SlotMachineStage : PopupStage {
    void tap(Point place) {
        Input::press(0, place);
        Input::lift(0, place);
    }
    // Counts run from the last stop, not from the start: {30, 9, 15} stops the reels after 30, 39
    // and 54 frames.
    void spin(SlotMachineView* machine, std::initializer_list<int> frames) {
        machine->play();
        for (const int count : frames) {
            stage.step(count);
            tap(cross);
        }
        stage.step(30);  // the reels stand
    }

    const Point cross{690, 1230};
    Progress player;
};

}  // namespace

TEST_CASE_FIXTURE(SlotMachineStage, "three equal tiles on the line win, and the prize is claimed before the way out") {
    // A tile takes 10 frames, then 8.7, then 7.6.
    const struct {
        // The last row lets the third reel run 39 frames instead of the 34 of {10, 9, 15}. At 7.6
        // frames a tile, 5 more frames are over half a tile, enough to miss the match, so only the
        // consolation is paid.
        std::initializer_list<int> frames;  // from stop to stop
        Economy::Prize prize;
    } spins[] = {
        {{30, 9, 15}, Economy::slotPrizes[SlotMachineViewTileTypePortrait]},
        {{0, 9, 15}, Economy::slotPrizes[SlotMachineViewTileTypeCoins]},
        {{20, 9, 15}, Economy::slotPrizes[SlotMachineViewTileTypeTickets]},
        {{10, 9, 15}, Economy::slotPrizes[SlotMachineViewTileTypeStar]},
        {{5, 9, 15}, Economy::slotPrizes[SlotMachineViewTileTypeStar]},   // the boundary on the line
        {{4, 9, 15}, Economy::slotPrizes[SlotMachineViewTileTypeCoins]},  // before it
        {{10, 9, 20}, Economy::slotConsolation},
    };
    const UserDescriptor& user = *player.world->user;
    SlotMachineView* machine = SlotMachineView::create();
    machine->open();
    stepSlide();
    CHECK(parts<SlotMachineViewColumn>(machine).size() == 3);
    tap(cross);
    stage.step();
    for (const auto& spin : spins) {
        CAPTURE(&spin - spins);
        const int coins = user.coins, tickets = user.tickets;
        this->spin(machine, spin.frames);
        tap(cross);
        stage.step();
        // The tap on the cross came before claim(), so the machine must still be shown and the
        // coins unchanged.
        REQUIRE(machine->isShown());
        CHECK(user.coins == coins);
        machine->claim();
        // Gives the amount for the prize's own type and 0 for the other, so a ticket prize must
        // leave the coins as they were.
        const auto won = [&](GiftType type) { return spin.prize.type == type ? spin.prize.amount : 0; };
        CHECK(user.coins == coins + won(GiftTypeCoins));
        CHECK(user.tickets == tickets + won(GiftTypeTickets));
    }
    stage.step(30);
    tap(cross);
    stage.step();
    CHECK_FALSE(machine->isShown());
}

TEST_CASE_FIXTURE(SlotMachineStage, "a spin that is paid late can be played, too") {
    // The ad gives no answer by itself, so the replay is still unpaid when the machine is hidden;
    // the result reported further down completes it.
    Partner::settings().videoEnd = Partner::VideoEnd::Unanswered;
    SlotMachineView* machine = SlotMachineView::create();
    machine->open();
    stepSlide();
    spin(machine, {1, 1, 1});
    machine->claim();
    machine->replay();
    machine->hide();
    stepSlide();
    PexoraSdk::Jni_AdVideoResult("box_zudo#1");
    stage.step(30);
    // Searched in the running scene, because the machine created above has been hidden by then.
    const auto* another = part<SlotMachineView>(Scenes::running());
    REQUIRE(another);
    CHECK(another->isShown());
}
