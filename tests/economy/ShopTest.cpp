#include "economy/ShopViewItem.h"
#include "economy/VIPShopItem.h"
#include "engine/ScrollView.h"
#include "services/Doors.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "ui/PopupView.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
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
    enum { Starter, Assassin = 3, Ticket, Coins };
    const struct {
        int item;
        Partner::VideoEnd end;
        const char *before, *after;
        int coins, tickets;
        bool closesFirst = false;  // before the video has ended
    } cases[] = {
        {Ticket, End::Paid, "FREE", "FREE", 500, 1},
        {Coins, End::Unpaid, "FREE", "FREE", 500, 1},
        {Coins, End::NotReady, "FREE", "FREE", 500, 1},
        {Coins, End::Paid, "FREE", "FREE", 1500, 1},
        {Assassin, End::Paid, "CLAIM 0/5", "CLAIM 1/5", 1500, 1},
        {Assassin, End::Paid, "CLAIM 1/5", "CLAIM 2/5", 1500, 1},
        {Assassin, End::Unpaid, "CLAIM 2/5", "CLAIM 2/5", 1500, 1},
        {Assassin, End::Paid, "CLAIM 2/5", "CLAIM 3/5", 1500, 1},
        {Assassin, End::Paid, "CLAIM 3/5", "CLAIM 4/5", 1500, 1},
        {Starter, End::Paid, "CLAIM", "", 1700, 2},
        {Assassin, End::Paid, "CLAIM 4/5", "", 3700, 7, true},
    };
    Partner::settings().videoSeconds = 1;
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        Partner::settings().videoEnd = c.end;
        PopupView* shop = open();
        const auto button = [&] { return parts<TitleIconSpriteMaskedButtonWithBackground>(shop)[c.item]; };
        const auto offer = [&] { return button()->isVisible() ? textsOf(button()) : ""; };
        CHECK(offer() == c.before);
        if (c.item == Assassin) part<ScrollView>(shop)->setOffset({-5000, 0});  // to the row's end
        tap(stage, button());
        if (c.closesFirst) shop->hideStatic();
        Partner::playVideo(2);
        stage.step(5);
        if (c.closesFirst) shop = open();
        CHECK(offer() == c.after);
        shop->hideStatic();

        player.restart();
        CHECK(player.world->user->coins == c.coins);
        CHECK(player.world->user->tickets == c.tickets);
    }
    CHECK(player.world->characterForType("killer_red")->lock->unLocked());
    CHECK(player.world->characterForType("killer_hitman")->lock->unLocked());
}

TEST_CASE_FIXTURE(ShopStage, "a VIP's shop has other things in place of the offer, from the first moment on") {
    PopupView* shop = open();
    const auto top = [&] { return part<ShopViewItem>(shop)->toScreen({}).y; };
    const float below = top();
    player.world->didPurchaseVIP();
    const float above = top();
    CHECK(above > below);
    CHECK(!part<VIPShopItem>(shop));
    shop->hideStatic();
    shop = open();
    CHECK(top() == above);
}
