/*
 * Plays whole levels on a ShootingRange, both to test the levels and to test the tools that judge
 * them. The first two cases take levels from files: one plays their stored shots, the other
 * watches that nothing happens by itself. The others write small levels with one known trait and
 * expect the tools to name it in words. A range needs its screen before a level is loaded, and a
 * loaded level before it can play, watch or search.
 */
#include "desktop/LevelFile.h"
#include "desktop/LevelJudge.h"
#include "desktop/LevelWatch.h"
#include "desktop/ShotSearch.h"
#include "engine/Files.h"
#include "tests/engine/Screen.h"

#include <doctest/doctest.h>
#include <filesystem>

TEST_CASE("every level is won with three stars by the shots stored with it, on phones and on tablets") {
    const Stage stage;
    ShootingRange range;
    // One level file that is known to exist leads to the folder in which all the others lie.
    const std::filesystem::path first = engine::Files::find("Levels/world0-0.json");
    for (const auto& file : std::filesystem::directory_iterator(first.parent_path())) {
        const std::string name = file.path().stem().string();
        if (name.starts_with("duel")) continue;  // their shots are turns
        std::string error;
        const rapidjson::Document levels = readLevels(file.path().string(), error);
        // Without a readable file there are no entries to rely on, so the whole case ends here and
        // tells the reason.
        REQUIRE_MESSAGE(error.empty(), error);
        // The skip button takes a row of the screen from the field, so the range has to know about
        // it before it is given the screen.
        range.withSkipButton = hasSkipButton(file.path());
        const bool isSinglePlay = name.starts_with("world9-");  // the other worlds' levels again
        for (const engine::Size screen : {usualScreen, wideScreen}) {
            if (isSinglePlay && screen.width == wideScreen.width) continue;
            range.useScreen(screen);
            for (rapidjson::SizeType entry = 0; entry < levels.Size(); ++entry) {
                CAPTURE(name);
                CAPTURE(entry);
                CAPTURE(screen.width);
                // Each entry is loaded anew for each screen, so no game starts from what the last
                // one left.
                range.load(levels[entry]);
                CHECK(range.play(storedShots(levels[entry])).stars == 3);
            }
        }
    }
}

TEST_CASE("the first levels wait for the player") {
    const Stage stage;
    ShootingRange range;
    range.useScreen(usualScreen);
    std::string error;
    const rapidjson::Document levels = readLevels("Levels/world0-0.json", error);
    for (rapidjson::SizeType entry = 0; entry < levels.Size(); ++entry) {
        CAPTURE(entry);
        range.load(levels[entry]);
        // Nobody shoots here, so a level that moves, or is won or lost by itself, shows up as a
        // fault.
        CHECK(watchLevel(range).faults.empty());
    }
}

TEST_CASE("what moves or stands as nobody meant it is told from lifts, blades and pendulums") {
    const Stage stage;
    ShootingRange range;
    range.useScreen(usualScreen);
    // This text lacks its opening brace: a case begins the element with its own index and flags
    // and lets this end it. The blade below is a complete element.
    const std::string box = R"("ce":[100,0],"p":[[-20,-20,-20,20,20,20,20,-20]]})";
    const std::string blade = R"({"i":4,"ce":[100,0],"p":[[-6,-60,-6,60,6,60,6,-60]]})";
    const std::string motor = R"({"t":2,"m":true,"ms":2,"mt":1000,"ce":[100,0],"v":[1,0,0,0],"pia":-1,"pib":4})";
    // fault is the first message expected, word for word, or empty if there should be none. The
    // crate's lower edge is at 244 + 20 = 264, just on the floor, while the sunk bomb's is at 274,
    // 10 inside it. The slope rises by 3 over a length of 160, which is enough to set a ball
    // rolling. The blade covers 94 to 106 and the posts leave off at 90 and begin at 110, so it
    // has 4 points on each side and can't get round. The stone hangs right above the victim.
    const struct {
        const char* name;
        std::string pieces, joint;
        bool movesByDesign;
        std::string fault;
    } cases[] = {
        {"crate", R"({"i":4,"br":true,"ce":[100,244],"p":[[-20,-20,-20,20,20,20,20,-20]]})", "", false, ""},
        {"lift", R"({"i":4,"f":true,)" + box, R"({"t":5,"v":[2,0,0,0,0,80],"pia":4,"pib":-1,"as":40})", true, ""},
        {"pendulum", R"({"i":4,)" + box,
         R"({"t":3,"ce":[0,0],"v":[1,0,0,0],"pia":-1,"pib":4,"la":[20,-100],"lb":[100,0]})", true, ""},
        {"blade", blade, motor, true, ""},
        {"blade between posts",
         blade + R"(,{"i":5,"f":true,"ce":[110,0],"p":[[0,20,0,60,8,60,8,20]]})"
                 R"(,{"i":6,"f":true,"ce":[82,0],"p":[[0,20,0,60,8,60,8,20]]})",
         motor, false, "a blade at 100,0 can't turn"},
        {"sunk bomb", R"({"i":4,"f":true,"bo":true,"ce":[100,254],"p":[[-20,-20,-20,20,20,20,20,-20]]})", "", false,
         "a bomb at 100,254 stands inside a wall"},
        {"ball on a slope",
         R"({"i":4,"f":true,"ce":[0,264],"p":[[0,0,160,0,160,-3]]},{"i":5,"b":true,"ce":[120,241],"p":[[0,0,20,0]]})",
         "", false, "a ball at 120,241 moves while nobody shoots"},
        {"stone above him", R"({"i":4,"hv":true,"ce":[-60,0],"p":[[-20,-20,-20,20,20,20,20,-20]]})", "", false,
         "is won without a shot"},
    };
    for (const auto& c : cases) {
        CAPTURE(std::string(c.name));
        // The floor, the shooter and the victim take the indexes 1 to 3, so a case's pieces start
        // at 4, which is what the joints refer to. The pieces follow a comma and can't be empty;
        // an empty joint just gives an empty list of pins.
        const std::string text =
            R"({"tr":1,"j":{"poly":[{"i":1,"f":true,"ce":[0,264],"p":[[-320,0,-320,250,320,250,320,0]]},)"
            R"({"i":2,"ki":true,"ce":[-160,220],"p":[[0,-44,0,44]]},{"i":3,"vi":true,"ce":[-60,220],"p":[[0,-44,0,44]]},)" +
            c.pieces + R"(],"pins":[)" + c.joint + "]}}";
        rapidjson::Document level;
        level.Parse(text.c_str());
        range.load(level);
        const LevelWatch watch = watchLevel(range);
        CHECK(watch.movesByDesign == c.movesByDesign);
        CHECK((watch.faults.empty() ? "" : watch.faults.front()) == c.fault);
    }
}

TEST_CASE("shots are tried after several waits, and what they lack is named") {
    const Stage stage;
    ShootingRange range;
    range.useScreen(usualScreen);
    // The plate travels 100 points up at 50 a second and comes back, which makes 2 s each way.
    rapidjson::Document level;  // a plate goes up and down in the line, in 4 s
    level.Parse(R"({"tr":1,"j":{"poly":[{"i":1,"f":true,"ce":[0,264],"p":[[-320,0,-320,250,320,250,320,0]]},
        {"i":2,"f":true,"ce":[-20,204],"p":[[-8,-30,-8,30,8,30,8,-30]]}, {"i":3,"ki":true,"ce":[-160,220],"p":[[0,-44,0,44]]},
        {"i":4,"vi":true,"ce":[100,220],"p":[[0,-44,0,44]]}],"pins":[{"t":5,"v":[2,0,0,0,0,-100],"pia":2,"as":50}]}})");
    range.load(level);
    // The first shot can reach the villain when the plate is out of the way, the second never
    // does.
    const engine::Point hit = range.aim(0), miss = range.aim(180);
    // These are the waits after which the shot fails. After half a second the plate has risen only
    // 25 points and still blocks the line, and after 4 and 8 s it is back where it started.
    CHECK(range.lostAfter(Shots{hit}) == std::vector<float>{1 / 6.f, 1 / 3.f, 0.5f, 4, 8});
    // After 2 s the plate is at its top and the shot passes, so nothing is lacking; after 4 s it
    // is in the way again.
    CHECK(range.play(Shots{hit}, 2).missing() == "");
    CHECK(range.play(Shots{hit}, 4).missing() == "a villain lives");
    // The villain dies, but by the second shot, where one is enough.
    CHECK(range.play(Shots{miss, hit}, 3).missing() == "it takes an extra shot");
}

TEST_CASE("a level in which nothing has to be found out is told from a good one") {
    const Stage stage;
    ShootingRange range;
    range.useScreen(usualScreen);
    // The wall's top is at 224 and the man reaches from 176 to 264, so it covers only his lower 40
    // points and a straight shot passes above it.
    rapidjson::Document level;  // a man behind a low wall, and a loose box that does nothing
    level.Parse(R"({"tr":1,"j":{"poly":[{"i":1,"f":true,"ce":[0,264],"p":[[-320,0,-320,250,320,250,320,0]]},
        {"i":2,"f":true,"ce":[0,224],"p":[[-10,0,-10,40,10,40,10,0]]}, {"i":3,"ce":[160,224],"p":[[-20,0,-20,40,20,40,20,0]]},
        {"i":4,"ki":true,"ce":[-160,220],"p":[[0,-44,0,44]]}, {"i":5,"vi":true,"ce":[100,220],"p":[[0,-44,0,44]]}]}})");
    range.load(level);
    ShotSearch search(range);
    const Shots shots = search.find();
    // The first shot is read below, so an empty result has to end the test here.
    REQUIRE(shots.size() == 1);
    CHECK(range.play(shots).stars == 3);

    // The shots are stored in the level as a list of pairs of x and y. PushBack and AddMember move
    // the values into the document, so they have to be made with its own allocator, and point and
    // stored are empty afterwards.
    rapidjson::Value stored(rapidjson::kArrayType), point(rapidjson::kArrayType);
    point.PushBack(shots[0].x, level.GetAllocator()).PushBack(shots[0].y, level.GetAllocator());
    level.AddMember("shots", stored.PushBack(point, level.GetAllocator()), level.GetAllocator());
    const LevelVerdict verdict = judgeLevel(range, level, search, false);
    CHECK(verdict.lostOn.empty());
    // The whole list is compared, so one more fault, one fewer or another order fails.
    CHECK(verdict.faults({"world0-5", 3}) == std::vector<std::string>{"is won by aiming straight at a villain",
                                                                      "is won without its trick",
                                                                      "is easier without its trick"});
}
