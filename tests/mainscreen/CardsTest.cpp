/*
 * Puts mode cards on a test stage and checks what they show and where they lead. Game cards go
 * through CardStage::play, which finishes some levels, presses play, names the scene or list that
 * opened and closes it again, so that the next card starts from the same scene. Menu cards are
 * tapped, and the notes and events this leaves are compared. Progress belongs to the fixture and
 * carries over from card to card within a case.
 */
#include "engine/Text.h"
#include "mainscreen/GameModeView.h"
#include "mainscreen/LevelBasedModePopup.h"
#include "mainscreen/MenuModeView.h"
#include "mainscreen/ModeViewNewBadge.h"
#include "tests/engine/Story.h"
#include "tests/scenes/LevelStage.h"
#include "ui/HeaderBarView.h"
#include "ui/LockedContentLayer.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/SeasonDescriptor.h"
#include "world/WorldPosition.h"

#include <doctest/doctest.h>
#include <set>

namespace {

struct CardStage : LevelStage {
    void put(ModeView* card) {
        card->setFrame({60, 1000, 600, 300});
        stage.scene->addChild(card);
    }

    // What the card's play button leads to: a level's number, or the head of a list.
    std::string play(GameModeView* card, int finished) {
        // A season's card has no world, so its levels come from the season.
        WorldDescriptor* world = card->world ? card->world : card->season;
        // One star marks a level as finished. Stars are never taken back here, so later calls on
        // the same world can only add to them.
        for (int i = 0; i < finished; ++i) world->levels[i]->setStars(1);
        card->playLastLevel();
        stage.step(20);
        // Stays empty when neither a level nor a list opened, which matches no expected text.
        std::string opened;
        if (const auto* level = dynamic_cast<GameScene*>(Scenes::running())) {
            // Positions count from 0, the names in the table from 1.
            opened = "level " + std::to_string(level->level->position + 1);
            Scenes::pop();
            stage.step();
        } else if (auto* list = part<LevelBasedModePopup>(stage.scene)) {
            opened = textsOf(part<HeaderBarView>(list));
            list->hideStatic();
        }
        return opened;
    }
};

}  // namespace

TEST_CASE_FIXTURE(CardStage, "a mode's card plays the newest open level, or any one when all are finished") {
    constexpr int season = -1;
    const auto count = [this](int world) { return progress.world->worldAtIndex(world)->numberOfLevels(); };
    const int classic = count(WorldPositionClassic), single = count(WorldPositionSinglePlay);
    const std::string coins = std::to_string(Economy::firstCoins);
    // Rows for the same world must go up in finished levels, because the stars of earlier rows
    // remain: after 5 finished levels the next is level 6. With all finished, single play opens
    // its last level.
    const struct {
        int world, finished;
        std::string opens;
    } cases[] = {
        {WorldPositionClassic, 0, "level 1"},
        {WorldPositionClassic, 5, "level 6"},
        {WorldPositionClassic, classic - 1, "level " + std::to_string(classic)},
        {WorldPositionSinglePlay, single, "level " + std::to_string(single)},
        {WorldPositionMissions, 2,
         engine::format("%s, 2/%d, 2, MISSIONS", coins.c_str(), count(WorldPositionMissions))},
        {season, 2, "level 3"},
    };
    const auto createCard = [this](int world) {
        GameModeView* card = GameModeView::create();
        card->world = progress.world->worldAtIndex(world);
        // Index -1 finds no world, so the card gets the first season. It is loaded at once because
        // play needs its levels.
        if (!card->world) progress.world->loadSeason(card->season = progress.world->seasons.front());
        card->isMissions = world == WorldPositionMissions;
        put(card);
        return card;
    };
    for (const auto& c : cases) {
        CAPTURE(c.opens);
        CHECK(play(createCard(c.world), c.finished) == c.opens);
    }

    GameModeView* finished = createCard(WorldPositionGrenades);
    std::set<std::string> levels;
    // One result could not show that the choice varies, so the finished world is played five times
    // and must open at least two different levels.
    for (int i = 0; i < 5; ++i) levels.insert(play(finished, count(WorldPositionGrenades)));
    CHECK(levels.size() > 1);

    GameModeView* closed = createCard(WorldPositionHostages);
    // With its first level locked the world has nothing open to play, so the card falls back to
    // the list.
    closed->world->levels[0]->locked = true;
    CHECK(play(closed, 0) == engine::format("%s, 0/%d, 0, HOSTAGES", coins.c_str(), count(WorldPositionHostages)));
}

TEST_CASE_FIXTURE(CardStage, "a card opens with its lock and is new until the first tap") {
    ContentLockedDescriptor* lock = progress.world->seasonsLock;
    // Both cards made here share the lock and the badge key, so the second one meets what the
    // first has stored.
    const auto createCard = [&] {
        MenuModeView* card = MenuModeView::create();
        card->title = "Seasons";
        card->titleIsCentered = true;
        card->eventName = "open_seasons";
        card->action = [](Object*) { note("opened"); };
        card->unlockBadgeKey = "SEASON_MODE_BADGE_8";
        card->setContentLocked(lock);
        put(card);
        return card;
    };
    calls.clear();
    MenuModeView* card = createCard();
    // Looked up while the card is still locked. The pointer is used only until the card is
    // removed.
    const Node* badge = part<ModeViewNewBadge>(card);
    CHECK(textsOf(card) == engine::format("0/%d, COLLECT STARS", Economy::starsForSeasons));
    level(WorldPositionClassic, 0)->setStars(3);
    card->updateCount();
    CHECK(textsOf(card) == engine::format("3/%d, COLLECT STARS", Economy::starsForSeasons));
    // A tap on a locked card must neither run the action nor record the event.
    tap(card);
    CHECK(told() == "");
    CHECK(events() == "");

    // Nothing is called on the card between this and the check, so the change has to reach it
    // through the lock.
    lock->forceUnlocked();
    CHECK(textsOf(card) == "SEASONS, NEW");
    tap(card);
    CHECK(told() == "opened");
    CHECK(events() == "open_seasons=1");
    CHECK(!badge->isVisible());
    // Updating the lock again must not bring the badge back after the tap.
    card->updateContentLock();
    CHECK(!badge->isVisible());
    card->removeFromParent();
    // A new card with the same key shows no NEW, so the tap is remembered outside the card that
    // received it.
    CHECK(textsOf(createCard()) == "SEASONS");
}
