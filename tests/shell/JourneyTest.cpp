#include "desktop/LevelFile.h"
#include "desktop/ShootingRange.h"
#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Text.h"
#include "play/GameView.h"
#include "tests/TemporaryFolder.h"
#include "world/Database.h"
#include "world/Economy.h"

#include <doctest/doctest.h>
#include <cstdlib>
#include <filesystem>
#include <fstream>

namespace {

constexpr Size screen{540, 960};

// Where a player taps, from the screen's lower left corner
constexpr Point tutorialButton{270, 237}, nextButton{415, 568}, leaveButton{123, 568}, listButton{270, 672},
    thirdLevel{330, 585}, plainButton{270, 206};

// What a player does in a run of the game, written down for it ahead.
class Player {
public:
    void wait(float seconds) { frame += static_cast<int>(seconds / Frame::interval); }

    void drag(Point from, Point to) {
        touches += format("%i press %f %f\n%i move %f %f\n%i lift %f %f\n", frame, from.x, from.y, frame + 2, to.x,
                          to.y, frame + 4, to.x, to.y);
        wait(1);
    }
    void tap(Point place) { drag(place, place); }

    // As the level's file says that it is won.
    void win(int level) {
        const HeadlessScreen surface(screen, HeadlessScreen::Kind::None);
        ShootingRange range;
        range.useScreen(screen);
        const GameView* view = range.view();
        std::string error;
        const rapidjson::Document levels = readLevels("Levels/world0-0.json", error);
        for (const auto& shot : levels[level]["shots"].GetArray()) {
            const Point target = view->finalScaledPoint({shot[0].GetFloat(), -shot[1].GetFloat()});
            drag(view->playFieldCenter, view->playFieldCenter + target);
            wait(4);
        }
    }

    // The real program, which ends with the last touch.
    bool plays(const std::string& folder) const {
        std::ofstream(folder + "touches.txt") << touches;
        const auto program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("play");
        const std::string run = format(
            R"("%s" --picture none --size %.0fx%.0f --data "%s" --touches "%stouches.txt" --frames %i 2>/dev/null)",
            program.c_str(), screen.width, screen.height, folder.c_str(), folder.c_str(), frame);
        return std::system(run.c_str()) == 0;
    }

private:
    int frame = 0;
    std::string touches;
};

}  // namespace

TEST_CASE("a new player is led through the first levels, and goes on with the third after a restart") {
    const TemporaryFolder folder;
    Player first;
    first.wait(6);  // splash, hub and the chapter's introduction
    first.tap(tutorialButton);
    first.win(0);
    first.tap(nextButton);
    first.win(1);
    first.tap(leaveButton);
    REQUIRE(first.plays(folder.path));

    Player again;
    again.wait(5);  // the hub starts no level by itself, but may have a reward for six stars
    constexpr int reward = Economy::starsForFirstReward <= 6 ? Economy::dailyRewards[0].amount : 0;
    if (reward) {
        again.tap(plainButton);
        again.tap(plainButton);  // no video for the next one
    }
    again.tap(listButton);
    again.tap(thirdLevel);
    again.wait(1);
    again.win(2);
    REQUIRE(again.plays(folder.path));

    const ObjectPool pool;
    Database* progress = Database::create(folder.path + "database.sqlite");
    REQUIRE(progress->open());
    CHECK(progress->stringForQuery("SELECT group_concat(position || ':' || stars) FROM Levels") == "0:3,1:3,2:3");
    CHECK(progress->intForQuery("SELECT coins FROM Users") ==
          Economy::firstCoins + reward + 3 * 3 * Economy::coinsPerStar);
    progress->close();
}
