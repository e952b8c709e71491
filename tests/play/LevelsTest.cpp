#include "desktop/LevelFile.h"
#include "desktop/LevelJudge.h"
#include "engine/Files.h"
#include "tests/engine/Screen.h"

#include <doctest/doctest.h>
#include <filesystem>

TEST_CASE("every level is won with three stars by the shots stored with it") {
    const Stage stage;
    ShootingRange range;
    const std::filesystem::path first = engine::Files::find("Levels/world0-0.json");
    for (const auto& file : std::filesystem::directory_iterator(first.parent_path())) {
        if (file.path().stem().string().starts_with("world9-")) continue;  // the levels of other worlds again
        std::string error;
        const rapidjson::Document levels = readLevels(file.path().string(), error);
        REQUIRE_MESSAGE(error.empty(), error);
        range.useScreen({540, 960}, hasSkipButton(file.path()));
        for (rapidjson::SizeType entry = 0; entry < levels.Size(); ++entry) {
            CAPTURE(file.path().stem().string());
            CAPTURE(entry);
            range.load(levels[entry]);
            CHECK(range.play(storedShots(levels[entry])).stars == 3);
        }
    }
}

TEST_CASE("the first levels wait for the player, and are won on wide screens too") {
    const Stage stage;
    ShootingRange range;
    std::string error;
    const rapidjson::Document levels = readLevels("Levels/world0-0.json", error);
    for (const engine::Size screen : {engine::Size{540, 960}, engine::Size{768, 1024}}) {
        range.useScreen(screen);
        for (rapidjson::SizeType entry = 0; entry < levels.Size(); ++entry) {
            CAPTURE(entry);
            CAPTURE(screen.width);
            range.load(levels[entry]);
            CHECK(range.staysAsItIs(20 * 60));
            CHECK(range.play(storedShots(levels[entry])).stars == 3);
        }
    }
}
