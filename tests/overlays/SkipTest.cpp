/*
 * Plays a skip store through six rows of stock, taps and expected balances. The fixture is the
 * view's own delegate, so opening, skipping and closing are noted in order and compared as one
 * string. One view serves all rows, so each row has to end with the store closed and its notes
 * read, or the next one starts wrong.
 */
#include "overlays/SkipView.h"
#include "overlays/SkipViewDelegate.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "themes/ThemeManager.h"
#include "ui/CountMaskedButtonWithBackground.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/PopupView.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "world/Economy.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>

namespace {

struct SkipStage : PopupStage, SkipViewDelegate {
    void skipViewDidShowStore(SkipView*) override { note("opens"); }
    void skipViewDidSkip(SkipView*) override { note("skips"); }
    void skipViewDidHideStore(SkipView*) override { note("closes"); }

    Progress player;
};

}  // namespace

TEST_CASE_FIXTURE(SkipStage, "a skip comes from the stock, for a ticket or from a pack") {
    constexpr int tickets = Economy::skipTickets, coins = Economy::skipPackCoins, pack = Economy::skipPack;
    const struct {
        int skips, tickets, coins;
        const char *taps, *story;  // u uses a skip, t pays a ticket, p a pack, x closes
        // With no skips and the exact price, "pu" buys a pack and uses one of it, so pack - 1
        // stay. In "ptx" one coin is missing and there are no tickets: both offers must leave the
        // store open and the balances alone.
        int skipsLeft, ticketsLeft, coinsLeft;
    } cases[] = {
        {2, tickets, coins, "u", "opens, skips, closes", 1, tickets, coins},
        {1, 0, 0, "x", "opens, closes", 1, 0, 0},
        {0, tickets, 0, "t", "opens, skips, closes", 0, 0, 0},
        {0, 0, coins, "pu", "opens, skips, closes", pack - 1, 0, 0},
        {0, 0, coins, "px", "opens, closes", pack, 0, 0},
        {0, 0, coins - 1, "ptx", "opens, closes", 0, 0, coins - 1},
    };
    SkipView* view = SkipView::create();
    view->delegate = this;
    view->theme = ThemeManager::sharedInstance().themeForType(ThemeTypeCity);
    view->setFrame({0, 100, 720, 60});
    stage.scene->addChild(view);
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        UserDescriptor* user = player.world->user;
        user->skips = c.skips;
        user->tickets = c.tickets;
        user->coins = c.coins;
        player.world->persistUserDescriptor(user);
        tap(stage, part<TextMaskedButtonWithBackground>(view));
        stepSlide();
        // The store is searched again for each move, so a move that closes it too early fails at
        // the REQUIRE.
        for (const char* move = c.taps; *move; ++move) {
            const auto* store = part<PopupView>(stage.scene);
            REQUIRE(store);
            const auto offers = parts<CountMaskedButtonWithBackground>(store);
            ForwardRefPtr<Node> button = store->closeButton;
            if (*move == 'u') button = part<MaskedButtonWithBackground>(store);
            if (*move == 'p') button = offers.front();
            if (*move == 't') button = offers.back();
            // In the first row a second use would leave 0 skips instead of 1.
            for (int i = 0; i < 2; ++i) tap(stage, button);  // in haste
            stage.step(40);
        }
        CHECK(told() == c.story);
        CHECK_FALSE(part<PopupView>(stage.scene));

        // The user is fetched anew after the restart, so the balances compared are those the
        // restarted player has.
        player.restart();
        user = player.world->user;
        CHECK(user->skips == c.skipsLeft);
        CHECK(user->tickets == c.ticketsLeft);
        CHECK(user->coins == c.coinsLeft);
    }
}
