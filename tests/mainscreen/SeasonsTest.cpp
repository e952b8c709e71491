#include "mainscreen/SeasonModePopup.h"
#include "services/Doors.h"
#include "tests/scenes/LevelStage.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/SeasonDescriptor.h"

#include <doctest/doctest.h>
#include <algorithm>

namespace {

struct SeasonStage : LevelStage {
    // With so many stars before the win of a level's three.
    void play(SeasonDescriptor* season, int starsBefore) {
        for (LevelDescriptor* level : season->levels)
            level->stars = std::clamp(starsBefore - 3 * level->position, 0, 3);
        open(season->levels[(starsBefore + 2) / 3]);
        win(0);
    }

    // What lies over the level, and is put away.
    std::string gifts() {
        std::string told;
        while (auto* popup = part<PopupView>(scene)) {
            told += (told.empty() ? "" : "; ") + textsOf(popup);
            popup->hideStatic();
        }
        return told;
    }
};

}  // namespace

TEST_CASE_FIXTURE(SeasonStage, "a season's gifts come over the level that earned them, each once") {
    const auto newest = [this] { return progress.world->seasons.front(); };
    const auto owned = [this](PowerUpType type) { return progress.world->powerUpForType(type)->count; };
    Doors::openSeasons(nullptr, nullptr);
    stage.step(30);
    const struct {
        int starsBefore;
        const char* gifts;
        int claimed;
    } wins[] = {
        {20, "", 0},
        {21, "+3, RELOAD", 1},
        {24, "", 1},
        {93, "+5, SUPER GRENADE; +5, ROCKET LAUNCHER; HANGS IN YOUR WARDROBE NOW, NEW, ORBIT APE", 4},
    };
    for (const auto& c : wins) {
        CAPTURE(c.starsBefore);
        play(newest(), c.starsBefore);
        CHECK(gifts() == c.gifts);
        CHECK(progress.count("SeasonGifts") == c.claimed);
        scene->quitInternal();
        stage.step(45);
    }
    CHECK(owned(PowerUpTypeReload) == 3);
    CHECK(owned(PowerUpTypeGrenade) == 5);
    CHECK(owned(PowerUpTypeRocketLauncher) == 5);
    CHECK(!progress.world->characterForType("killer_kong")->lock->locked());

    progress.restart();
    progress.world->loadSeason(newest());
    SeasonModePopup::claimRewards(newest());
    CHECK(progress.count("SeasonGifts") == 4);
}
