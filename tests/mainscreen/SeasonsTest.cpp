/*
 * Plays a season's levels up to chosen numbers of stars and checks which gifts appear over the
 * level, how many count as claimed and what the player owns. Each win adds three stars, so a gift
 * is due in the game that starts three stars or less below its threshold. The cases build on each
 * other, as gifts claimed in one must not return in the next. At the end the game is restarted and
 * the rewards are claimed again, which must add nothing.
 */
#include "engine/Text.h"
#include "mainscreen/SeasonModePopup.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "tests/scenes/LevelStage.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/Economy.h"
#include "world/PowerUpDescriptor.h"
#include "world/SeasonDescriptor.h"
#include "world/SeasonGiftDescriptor.h"

#include <doctest/doctest.h>
#include <algorithm>

namespace {

struct SeasonStage : LevelStage {
    // With so many stars before the win of a level's three.
    void play(SeasonDescriptor* season, int starsBefore) {
        // Fills the levels in order, three stars each. With 7 stars before, levels 0 and 1 get 3,
        // level 2 gets 7 - 6 = 1 and the others 0.
        for (LevelDescriptor* level : season->levels)
            level->stars = std::clamp(starsBefore - 3 * level->position, 0, 3);
        // Rounds up to the first level without stars: (7 + 2) / 3 = 3. There must be one left, so
        // starsBefore can be at most three below all stars.
        open(season->levels[(starsBefore + 2) / 3]);
        win(0);
    }

    // What is seen over the level, and put away.
    std::string gifts() {
        std::string told;
        // Searched anew after each card that is put away, since the next gift may show only then.
        for (auto cards = parts<PopupView>(scene); !cards.empty(); cards = parts<PopupView>(scene)) {
            for (const PopupView* card : cards)
                if (const std::string texts = textsOf(card); !texts.empty()) told += (told.empty() ? "" : "; ") + texts;
            cards.back()->hideStatic();
        }
        return told;
    }
};

}  // namespace

TEST_CASE_FIXTURE(SeasonStage, "a season's gifts come over the level that earned them, each once") {
    // Looked up at each use, so that nothing holds on to a season from before the restart.
    const auto newest = [this] { return progress.world->seasons.front(); };
    const auto owned = [this](PowerUpType type) { return progress.world->powerUpForType(type)->count; };
    Doors::openSeasons(nullptr, nullptr);
    stage.step(30);
    const auto& [reload, grenade, launcher] = Economy::seasonGifts;
    const int allStars = 3 * static_cast<int>(newest()->levels.size());
    const CharacterDescriptor* character = progress.world->characterForType(newest()->gifts.back()->character);
    const struct {
        // Four below the threshold ends one star short of it, three below reaches it exactly. The
        // last win jumps past all remaining thresholds, so the claimed gifts go from 1 to 4 at
        // once.
        int starsBefore;
        std::string gifts;
        int claimed;
    } wins[] = {
        {reload.stars - 4, "", 0},
        {reload.stars - 3, engine::format("+%d, RELOAD", reload.amount), 1},
        {reload.stars, "", 1},
        {allStars - 3,
         engine::format("NOW IN YOUR WARDROBE, NEW, %s; +%d, ROCKET LAUNCHER; +%d, SUPER GRENADE",
                        ApplicationUtils::toUppercase(character->name).c_str(), launcher.amount, grenade.amount),
         4},
    };
    for (const auto& c : wins) {
        CAPTURE(c.starsBefore);
        play(newest(), c.starsBefore);
        CHECK(gifts() == c.gifts);
        CHECK(progress.count("SeasonGifts") == c.claimed);
        scene->quitInternal();
        stage.step(45);
    }
    CHECK(owned(PowerUpTypeReload) == reload.amount);
    CHECK(owned(PowerUpTypeGrenade) == grenade.amount);
    CHECK(owned(PowerUpTypeRocketLauncher) == launcher.amount);
    CHECK(!character->lock->locked());

    progress.restart();
    progress.world->loadSeason(newest());
    SeasonModePopup::claimRewards(newest());
    CHECK(progress.count("SeasonGifts") == 4);
}
