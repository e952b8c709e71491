/*
 * Checks the base's furniture: the bubbles that offer an upgrade for a video or for coins, what a
 * tap on them costs and changes, and the light of each lamp. The view is opened by hand in a given
 * scene. Offers appear as time passes, so the tests step the stage before they look for one. A tap
 * on an offer raises the level of the decoration whose type the bubble carries.
 */
#include "foundation/ColorManager.h"
#include "mainscreen/DecorationUpgradeBubble.h"
#include "mainscreen/DecorationWidget.h"
#include "mainscreen/MainScreenViewSB.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "world/Economy.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>

namespace {

MainScreenViewSB* openBase(Scene* scene) {
    MainScreenViewSB* view = MainScreenViewSB::create();
    view->hubScene = scene;
    // Set before initializeView(), like the scene, so that the test alone decides when the view
    // comes in.
    view->opensByItself = false;
    view->initializeView();
    scene->addChild(view);
    return view;
}

struct BaseStage : PopupStage {
    // The offer for a video or for coins that shows, or null.
    DecorationUpgradeBubble* offer(bool forVideo) const {
        for (auto* bubble : parts<DecorationUpgradeBubble>(view))
            if (bubble->isEnabled() && bubble->isPaidByVideo == forVideo) return bubble;
        return nullptr;
    }

    Progress player;
    // Has to stay below player: members are initialized in this order, and the view needs the
    // player's world.
    UnownedPtr<MainScreenViewSB> view = openBase(stage.scene);
};

constexpr int seconds = 60;  // in frames

}  // namespace

TEST_CASE_FIXTURE(BaseStage, "offers for videos and coins bring all furniture to its highest level") {
    // Enough for all the offers, so that coins never hold up an upgrade.
    player.world->user->addCoins(100000);
    std::string videos, coins;
    for (int i = 0; i < 30; ++i) {
        stage.step(5 * seconds);
        auto* bubble = offer(true) ? offer(true) : offer(false);
        REQUIRE(bubble);
        (bubble->isPaidByVideo ? videos : coins) += " " + std::to_string(bubble->type);
        if (!bubble->isPaidByVideo)
            CHECK(bubble->cost == Economy::decorationCoins[view->decorationOfType(bubble->type)->level]);
        tap(stage, bubble);
    }
    // Thirty upgrades bring six types to level 5. Types 1 to 5 each appear twice here and three
    // times among the coins, while type 6 appears five times here and never there.
    CHECK(videos == " 2 1 6 5 4 6 3 2 6 1 5 6 4 3 6");
    CHECK(coins == " 3 4 5 1 2 3 4 5 1 2 3 4 5 1 2");
    for (const auto* decoration : parts<DecorationWidget>(view))
        CHECK(decoration->level == (decoration->type == DecorationViewTypeLamp ? 1 : 5));
}

TEST_CASE_FIXTURE(BaseStage, "coins pay once for an offer, and only when there are enough") {
    stage.step(3 * seconds);
    auto* bubble = offer(false);
    REQUIRE(bubble);
    const DecorationWidget* shop = view->decorationOfType(bubble->type);
    UserDescriptor* user = player.world->user;
    // Leaves one coin too few: with 500 coins and a price of 300, 201 are spent and 299 remain.
    user->spendCoins(user->coins - Economy::decorationCoins[0] + 1);
    tap(stage, bubble);
    CHECK(shop->level == 0);
    // One coin makes up the price and 200 are left over, which the last check expects even after a
    // further tap on the paid offer.
    user->addCoins(201);
    // Called to drop what was told so far, so that the next check starts with the purchase.
    events();
    tap(stage, bubble);
    CHECK(events().starts_with("game_economy"));
    tap(stage, bubble);
    CHECK(shop->level == 1);
    CHECK(user->coins == 200);
}

TEST_CASE("each lamp gives the room another light, and the first follows the fourth") {
    Stage stage(withPictures, {540, 960});
    measureScreen({540, 960});
    const Progress player;
    MainScreenViewSB* view = openBase(stage.scene);
    // The colour is checked before each upgrade, so the first is that of the room as it opens. The
    // fifth equals the first because the lamps go round after four.
    for (const char* floor : {"7653ae", "7a7d8b", "676392", "c0b73a", "7653ae"}) {
        stage.step();
        CHECK(stage.pixel(10, 10) == byteColor(Utils::ColorManager::colorForHex(floor)));
        view->upgradeDecoration(DecorationViewTypeLamp);
    }
}
