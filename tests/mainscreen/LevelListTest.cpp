/*
 * Drives the lists of levels, seasons and missions by touch and checks what they show before and
 * after a level is played. The fixture opens a list, taps at places given in a node's own
 * coordinates, and notes the game scene that results, if there is one. Stars are set directly on
 * the level descriptors to unlock what follows them. Several checks rely on the same list staying
 * alive while a game runs over it.
 */
#include "engine/Text.h"
#include "foundation/ColorManager.h"
#include "mainscreen/LevelBasedModePopup.h"
#include "mainscreen/LevelCardView.h"
#include "mainscreen/LevelListView.h"
#include "tests/scenes/LevelStage.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/HeaderBarView.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "world/Economy.h"
#include "world/SeasonDescriptor.h"
#include "world/WorldPosition.h"

#include <doctest/doctest.h>

namespace {

struct ListStage : LevelStage {
    // A season has to be set before initWithType(), which builds the list for the given type; the
    // other types work without one. The forty frames let the opening animation finish.
    void openList(LevelBasedModeType type, SeasonDescriptor* season = nullptr) {
        list = LevelBasedModePopup::create();
        list->season = season;
        list->initWithType(type);
        list->open();
        stage.step(40);
    }

    // The n-th of a kind in the list, from 0.
    template <class View>
    View* view(int number) {
        // The number isn't checked, so it must be below the count of such views in the list.
        return parts<View>(list)[number];
    }

    void tapAt(const Node* node, Point place) {
        Input::press(0, node->toScreen(place));
        Input::lift(0, node->toScreen(place));
        stage.step(20);
        // Becomes null when no level was opened, which is how the tests tell that a tap had no
        // effect.
        scene = dynamic_cast<GameScene*>(Scenes::running());
    }

    // Needs a scene, so a test has to make sure first that its tap opened a level.
    void leave() {
        scene->quitInternal();
        stage.step(40);
    }

    LevelBasedModePopup* list = nullptr;
};

}  // namespace

TEST_CASE_FIXTURE(ListStage, "a win shows in the chapters' grids, where it opens the next level") {
    // Levels 0 to 13 are won, which opens level 14 but leaves level 15 locked.
    for (int i = 0; i < 14; ++i) level(WorldPositionClassic, i)->setStars(2);
    openList(LevelBasedModeTypeNormal);
    LevelListView *first = view<LevelListView>(0), *second = view<LevelListView>(1);
    const Theme* japan = ThemeManager::sharedInstance().themeForType(ThemeTypeJapan);
    const auto numberColor = [&] { return part<Label>(second)->textColor(); };
    CHECK(numberColor() == byteColor(Utils::ColorManager::colorForColorStruct(japan->backgroundColor)));

    const Point place = level(WorldPositionClassic, 15)->frame.center();
    tapAt(first, place);
    CHECK(!scene);  // it is locked
    // Levels 13 and 12 are both open, so only the way between press and lift can keep a level from
    // starting.
    Input::press(0, first->toScreen(level(WorldPositionClassic, 13)->frame.center()));
    Input::lift(0, first->toScreen(level(WorldPositionClassic, 12)->frame.center()));
    stage.step(20);
    CHECK(Scenes::running() == stage.scene);  // it was a swipe
    level(WorldPositionClassic, 14)->setStars(2);
    progress.world->persistLevelDescriptor(level(WorldPositionClassic, 14));
    tapAt(first, place);
    REQUIRE(scene);
    CHECK(scene->level == level(WorldPositionClassic, 15));
    win(1);
    leave();
    // Sixteen levels are won now: 14 with two stars, level 14 with two and level 15 with three, so
    // 28 + 2 + 3 = 33. Only the three stars of the game that was played brought coins, not those
    // set by hand.
    CHECK(textsOf(part<HeaderBarView>(list)) ==
          engine::format("%d, 16/%d, 33, CLASSIC", Economy::firstCoins + 3 * Economy::coinsPerStar,
                         level(WorldPositionClassic, 0)->world->numberOfLevels()));
    CHECK(numberColor() == byteColor(japan->foregroundColor));
}

TEST_CASE_FIXTURE(ListStage, "a list opens at the newest open level, and keeps its place after a game") {
    SeasonDescriptor* season = progress.world->seasons.front();
    // The table below reads the season's levels, so it is loaded before.
    progress.world->loadSeason(season);
    const WorldDescriptor* classic = progress.world->worldAtIndex(WorldPositionClassic);
    const struct {
        LevelBasedModeType type;
        const WorldDescriptor* world;
        std::size_t newest;
    } cases[] = {
        {LevelBasedModeTypeNormal, classic, 100},
        {LevelBasedModeTypeNormal, classic, classic->levels.size() - 1},
        {LevelBasedModeTypeSeason, season, season->levels.size() - 1},
        {LevelBasedModeTypeMissions, progress.world->worldAtIndex(WorldPositionMissions), 14},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        // One star on each level before the newest is enough to open it: for 100, levels 0 to 99
        // get one. The second case goes on in the same world.
        for (std::size_t i = 0; i < c.newest; ++i) c.world->levels[i]->setStars(1);
        openList(c.type, season);
        const LevelDescriptor* newest = c.world->levels[c.newest];
        const bool isMission = c.world->hasMissions();
        // Each mission has a view of its own, while other levels share one per chapter. With 16
        // levels to a chapter, for example, position 100 would lie in chapter 100 / 16 = 6.
        const auto* chapter = view<LevelsView>(newest->position / (isMission ? 1 : c.world->levelsPerFile));
        // The place on the screen is noted before the game, so that any scrolling of the list
        // during it would show below.
        const Point place = isMission ? Point{40, 40} : newest->frame.center(), onScreen = chapter->toScreen(place);
        tapAt(chapter, place);
        REQUIRE(scene);
        CHECK(scene->level == newest);
        leave();
        CHECK(chapter->toScreen(place) == onScreen);
        list->hideStatic();
    }
}

TEST_CASE_FIXTURE(ListStage, "missions lie side by side, and open one after another") {
    // The header sums up the missions of all modes: this one win of a hostage mission counts
    // there, though the list opens at the classic ones.
    level(WorldPositionHostageMissions, 0)->setStars(2);
    openList(LevelBasedModeTypeMissions);
    LevelDescriptor* first = level(WorldPositionMissions, 0);
    CHECK(textsOf(part<HeaderBarView>(list)) ==
          engine::format("%d, 1/%d, 2, MISSIONS", Economy::firstCoins, first->world->numberOfLevels()));
    CHECK(textsOf(view<LevelCardView>(0)) == "01");
    // A locked mission shows no number; the win of the one before it brings the number into the
    // open list.
    CHECK(textsOf(view<LevelCardView>(1)) == "");
    first->setStars(3);
    progress.world->persistLevelDescriptor(first);
    stage.step();
    CHECK(textsOf(view<LevelCardView>(1)) == "02");

    CHECK(textsOf(view<TextMaskedButtonWithBackground>(0)) == "CLASSIC");
    CHECK(textsOf(view<TextMaskedButtonWithBackground>(1)) == "GRENADES");
    tap(view<TextMaskedButtonWithBackground>(1));
    CHECK(isLocked());
    // The twenty frames that tapAt() waits also let the slide finish, so the lock is gone
    // afterwards.
    tapAt(view<LevelCardView>(0), {40, 40});
    CHECK(!scene);  // it was sliding away
    CHECK(!isLocked());
    // The cards are numbered across the modes, so the first grenade mission comes right after the
    // last classic one: with 20 classic missions, 0 to 19, it would be card 20.
    const int missions = static_cast<int>(first->world->levels.size());
    tapAt(view<LevelCardView>(missions), {40, 40});
    REQUIRE(scene);
    CHECK(scene->level == level(WorldPositionGrenadeMissions, 0));
    CHECK(!isLocked());
}
