/*
 * Plays the game of bullets and numbered blocks by touch: a tap fires a burst, and once its
 * bullets are gone a new line slides in from the ceiling and the score goes up by one. Input is
 * ignored during the slide, which the tests use to tell that it runs. Shots at the floor end
 * quickly and so bring in lines without touching the blocks. Much of the rest is about taps,
 * restarts and the game's end falling into the middle of a shot or a slide.
 */
#include "minigames/BBulletGameView.h"

#include "foundation/InteractionsManager.h"
#include "play/Killer.h"
#include "tests/minigames/GameOnStage.h"
#include "world/Economy.h"

#include <doctest/doctest.h>

namespace {

struct Wall : GameOnStage<BBulletGameView> {
    void shootUp() { shoot({0, 300}); }
    void shootAtFloor() { shoot({10, -50}); }
    // The aim is relative to the shooter's shoulder, as the shooter can move between shots.
    void shoot(Point aim) { tap(stage, view->killer->shoulder + aim, view->killer->shoulder + aim); }

    static bool isSliding() { return InteractionsManager::sharedInstance().isIgnoring(); }
    // Waits for the slide to begin, not to end.
    void waitForSlide() { wait(isSliding); }

    // How many blocks and pickups each line has, from the ceiling.
    std::vector<int> lines() const {
        std::vector<int> counts;
        for (const Block* block : view->blocks) {
            counts.resize(std::max<std::size_t>(counts.size(), block->line + 1));
            ++counts[block->line];
        }
        return counts;
    }
};

}  // namespace

TEST_CASE_FIXTURE(Wall, "each bullet of a burst takes one off a block, then the next line slides in") {
    // Held by a counted pointer, so that its number can still be read after the view has dropped
    // it.
    const ForwardRefPtr<Block> block = view->createSquareBlockAtCenter({view->killer->shoulder.x, 500}, 3);
    block->line = 3;
    view->createSensorAtCenter({view->killer->shoulder.x, 400}, SensorTypeCoins);
    const auto isInWall = [&] { return std::ranges::count(view->blocks, block) == 1; };
    view->bulletCount = 3;
    shootUp();
    wait([this] { return view->bulletsToShoot == 1; });
    // Ten frames lie between two bullets of a burst.
    CHECK(wait([this] { return view->bulletsToShoot == 0; }) == 10);
    wait([&] { return block->count == 1; });
    // Two of three bullets have hit, 3 - 2 = 1, so the block still stands; the third takes it
    // away. All three fly past the coin, which counts once.
    CHECK(isInWall());
    wait([&] { return block->count == 0; });
    CHECK(!isInWall());
    CHECK(view->coins == Economy::bulletzCoin);

    const int first = lines()[0];
    waitForSlide();
    CHECK(view->score == 2);
    CHECK(wait([] { return !isSliding(); }) == 13);
    CHECK(lines().size() == 2);
    // The old first line has moved down by one with all that was in it.
    CHECK(lines()[1] == first);
}

TEST_CASE("a block has the colour of its number") {
    GameOnStage<BBulletGameView> game({540, 960}, withPictures);
    // Three tenths of a block to the right and down miss the number in the middle but stay inside
    // the shape, also in the triangle.
    const float beside = 0.3f * game.view->blockSize;  // the number
    for (Block* block :
         {game.view->createSquareBlockAtCenter({200, 500}, 3), game.view->createTriangleBlockAtCenter({340, 500}, 9)}) {
        game.stage.step();
        const Color color = Utils::ColorManager::colorForColorStruct(block->color);
        CHECK(game.stage.pixel(block->position.x + beside, block->position.y - beside) == byteColor(color));
    }
}

TEST_CASE_FIXTURE(Wall, "a quick shot at the floor waits until the line has come in") {
    shootAtFloor();
    waitForSlide();
    shootAtFloor();
    // The second shot has not counted yet; it is held back until the slide is over, and then
    // brings the third line.
    CHECK(view->score == 2);
    stage.step(60);
    CHECK(view->score == 3);
    CHECK(lines().size() == 3);
    for (const int count : lines()) CHECK(count <= view->columns);
    CHECK(!isSliding());
}

TEST_CASE_FIXTURE(Wall, "a finger that lands while bullets fly aims once they are gone, also while the line comes in") {
    shootUp();
    stage.step(5);
    const Point place = view->killer->shoulder + Point{10, -50};
    Input::press(1, place);
    Input::move(1, place + Point{50, 0});
    // The finger came down during the burst, so it must turn from waiting to aiming without a new
    // press, and keep its aim through the slide.
    wait([this] { return view->touchState != view->firing; });
    stage.step();
    CHECK(view->touchState == view->aiming);
    wait([] { return !isSliding(); });
    CHECK(view->touchState == view->aiming);
    // Lifting fires the second shot, at the floor, which takes the score from 2 to 3.
    Input::lift(1, place);
    stage.step(60);
    CHECK(view->score == 3);
}

TEST_CASE_FIXTURE(Wall, "a double tap that restarts doesn't shoot") {
    // The taps go on until the reset has ended, and none of them may be left over as a shot.
    view->resetAnimated(nullptr);
    while (view->resetting) shootUp();
    CHECK(view->touchState == view->idle);
}

TEST_CASE_FIXTURE(Wall, "a restart leaves nothing of the game before") {
    // Restarts once with bullets in the air and once during the slide, which lasts 13 frames, so
    // three frames in are well inside it.
    for (const bool inSlide : {false, true}) {
        view->bulletCount = 5;
        shoot({-200, 300});
        inSlide ? waitForSlide() : stage.step(30);
        stage.step(3);
        view->newGame();
        CHECK(!isSliding());
        CHECK(lines().size() == 1);
        CHECK(view->bulletCount == 1);
        // A bullet or movement left from the old game would shift the shooter in the next thirty
        // frames.
        const float x = view->killer->shoulder.x;
        stage.step(30);
        CHECK(view->killer->shoulder.x == x);
        CHECK(lines().size() == 1);
        shootAtFloor();
        waitForSlide();
        stage.step(20);
        CHECK(std::abs(view->killer->shoulder.x - x) < view->blockSize);
    }
}

TEST_CASE_FIXTURE(Wall, "the game ends when a block reaches the shooter, and no shot follows") {
    const auto put = [](Block* block, int line) { block->line = line; };
    // A pickup may reach the shooter's line without ending the game, unlike the block put there
    // next.
    put(view->createSensorAtCenter({100, 300}, SensorTypeCoins), 6);
    shootAtFloor();
    stage.step(60);
    CHECK(told() == "");

    put(view->createSquareBlockAtCenter({440, 300}, 9), 6);
    shootAtFloor();
    waitForSlide();
    shootUp();  // too late
    stage.step(60);
    CHECK(told() == "over");
    shootUp();
    stage.step(60);
    CHECK(view->bullets.empty());
    // Only the two shots at the floor counted, 1 + 2 = 3; the taps after the end added nothing,
    // and the end is told just once.
    CHECK(view->score == 3);
    CHECK(told() == "");
}
