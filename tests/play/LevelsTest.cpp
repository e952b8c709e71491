#include "desktop/LevelFile.h"
#include "desktop/LevelJudge.h"
#include "engine/Files.h"
#include "tests/engine/Screen.h"

#include <doctest/doctest.h>
#include <filesystem>

TEST_CASE("every level waits for the player, and the shots stored with it win three stars") {
    const Stage stage;
    const std::filesystem::path first = engine::Files::find("Levels/world0-0.json");
    for (const auto& file : std::filesystem::directory_iterator(first.parent_path())) {
        if (file.path().stem().string().starts_with("world9-")) continue;  // the levels of other worlds again
        std::string error;
        const rapidjson::Document levels = readLevels(file.path().string(), error);
        REQUIRE_MESSAGE(error.empty(), error);
        ShootingRange range;
        for (const engine::Size screen : {engine::Size{540, 960}, engine::Size{768, 1024}}) {
            range.useScreen(screen, hasSkipButton(file.path()));
            for (rapidjson::SizeType entry = 0; entry < levels.Size(); ++entry) {
                CAPTURE(file.path().stem().string());
                CAPTURE(entry);
                CAPTURE(screen.width);
                range.load(levels[entry]);
                CHECK(range.staysAsItIs(20 * 60));
                CHECK(range.play(storedShots(levels[entry])).stars == 3);
            }
        }
    }
}
