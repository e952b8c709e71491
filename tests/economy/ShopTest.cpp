/*
 * Buys in the shop with videos and checks what each button says before and after, and what the
 * player owns after a restart. The cases of the first test build on each other, since the videos
 * watched for a pack are remembered from one opening of the shop to the next. The second test
 * follows the layout when the player becomes a VIP while the shop is open.
 */
#include "economy/ShopViewItem.h"
#include "economy/VIPShopItem.h"
#include "engine/ScrollView.h"
#include "engine/Store.h"
#include "engine/Text.h"
#include "services/Doors.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/PopupView.h"
#include "ui/TitleBarView.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/BundleDescriptor.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>

namespace {

struct ShopStage : PopupStage {
    PopupView* open() {
        const ObjectPool pool;
        PopupView* shop = Doors::openShop(nullptr, nullptr);
        stepSlide();
        return shop;
    }

    Progress player;
};

}  // namespace

TEST_CASE_FIXTURE(ShopStage, "the shop pays with the last video that a thing costs, and remembers the others") {
    using End = Partner::VideoEnd;
    // Places among the shop's video buttons: first the packs in the order of their table, then the
    // tickets and the coins.
    enum { Starter, Last = std::size(Economy::packs) - 1, Ticket, Coins };
    const auto &starter = Economy::packs[Starter], &last = Economy::packs[Last];
    // A pack of 3 videos with 2 left reads "CLAIM 1/3"; one that costs a single video shows no
    // count.
    const auto claim = [](const auto& pack, int videosLeft) {
        return pack.videos == 1 ? "CLAIM" : engine::format("CLAIM %d/%d", pack.videos - videosLeft, pack.videos);
    };
    // The order matters: the last pack goes from two videos left to one, stays there when a video
    // doesn't pay, and is won in the final case.
    const struct {
        int item;
        Partner::VideoEnd end;
        std::string before, after;
        int coins = 0, tickets = 0;
        bool closesFirst = false;  // before the video has ended
    } cases[] = {
        {Ticket, End::Paid, "FREE", "FREE", 0, Economy::shopTickets},
        {Coins, End::Unpaid, "FREE", "FREE"},
        {Coins, End::NotReady, "FREE", "FREE"},
        {Coins, End::Paid, "FREE", "FREE", Economy::shopCoins},
        {Last, End::Paid, claim(last, 2), claim(last, 1)},
        {Last, End::Unpaid, claim(last, 1), claim(last, 1)},
        {Starter, End::Paid, claim(starter, 1), "", starter.coins, starter.tickets},
        {Last, End::Paid, claim(last, 1), "", last.coins, last.tickets, true},
    };
    Partner::settings().videoSeconds = 1;
    // The store holds the videos already watched, which leaves one for the starter pack and two
    // for the last one.
    Store::setInt(starter.key, starter.videos - 1);
    Store::setInt(last.key, last.videos - 2);
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        Partner::settings().videoEnd = c.end;
        const UserDescriptor before = *player.world->user;
        PopupView* shop = open();
        // Looked up anew at each use, because the shop may have been closed and opened again. A
        // pack that was won only hides its button, so the places of the others hold.
        const auto button = [&] { return parts<TitleIconSpriteMaskedButtonWithBackground>(shop)[c.item]; };
        const auto offer = [&] { return button()->isVisible() ? textsOf(button()) : ""; };
        CHECK(offer() == c.before);
        if (c.item == Last) part<ScrollView>(shop)->setOffset({-5000, 0});  // to the row's end
        tap(stage, button());
        // The reward must arrive although the view that asked for the video is gone.
        if (c.closesFirst) shop->hideStatic();
        Partner::playVideo(2);
        stage.step(5);
        if (c.closesFirst) shop = open();
        CHECK(offer() == c.after);
        shop->hideStatic();

        player.restart();
        CHECK(player.world->user->coins - before.coins == c.coins);
        CHECK(player.world->user->tickets - before.tickets == c.tickets);
    }
    CHECK(player.world->characterForType(starter.character)->lock->unLocked());
    CHECK(player.world->characterForType(last.character)->lock->unLocked());
}

TEST_CASE_FIXTURE(ShopStage, "a VIP's shop has other things in place of the offer, from the first moment on") {
    PopupView* shop = open();
    const auto* pack = part<ShopViewItem>(shop);
    CHECK(textsOf(pack).find(pack->bundle->name) != std::string::npos);
    // Finds the first pack afresh each time, since a purchase may change the items.
    const auto top = [&] { return part<ShopViewItem>(shop)->toScreen({}).y; };
    const float below = top();
    player.world->didPurchaseVIP();
    const float above = top();
    CHECK(above > below);
    CHECK(!part<VIPShopItem>(shop));
    tap(stage, parts<IconSpriteButtonWithHighlightedAlpha>(part<TitleBarView>(shop)).back());  // the cross
    stepSlide();
    CHECK(!part<PopupView>(stage.scene));
    shop = open();
    // The layout changed in the open shop must equal the one that a new shop is built with.
    CHECK(top() == above);
}
