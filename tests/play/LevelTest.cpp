/*
 * Checks the game's view one concern at a time: its layout on several screens, stars, shot
 * markers, damaged levels, restarts, the collision table, the end of a shot and the mask. Several
 * cases are tables whose rows run through one view, so a row also meets whatever the row before it
 * left there. The stage comes before the view in each case, and time passes by stepping that
 * stage.
 */
#include "engine/ColorLayer.h"
#include "engine/Files.h"
#include "engine/Text.h"
#include "foundation/Box2DCollisionMatrix.h"
#include "foundation/Box2DJoint.h"
#include "foundation/FireAnimation.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "play/Bullet.h"
#include "play/Contacts.h"
#include "play/CutElement.h"
#include "play/Grenade.h"
#include "play/LifePolygon.h"
#include "tests/SourceFolder.h"
#include "tests/play/PlayedLevel.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <functional>

namespace {

// The screen's size goes in before the view is created, so that each test can choose its own
// screen.
GameView* createView(Size screen) {
    DeviceInfo::getInstance().init(screen);
    ScreenManager::sharedInstance().initialize();
    GameView* view = GameView::create();
    view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    return view;
}

// The document is a temporary that ends with this statement, so the view must not hold on to any
// part of it after loadLevel returns.
void load(GameView* view, const char* body) {
    view->loadLevel(ApplicationUtils::documentFromJsonString(body));
}

// The points come in the order of the world's list. Two results are equal only if the number and
// the order of the shapes agree as well as their places.
std::vector<Point> places(const GameView* view) {
    std::vector<Point> result;
    for (const Shapes::Shape* shape : view->world->shapes) result.push_back(shape->position);
    return result;
}

}  // namespace

TEST_CASE("the field is as large as the screen lets it be") {
    // buttonRow is the height expected to be kept free at the bottom for the buttons. Power-ups
    // alone take a row on the short 640 by 800 screen but none on the 640 by 1280 one, where there
    // is room beside the field's height.
    const struct {
        Size screen;
        bool hideSkip, showPowerUps;
        float buttonRow;
    } cases[] = {{{1080, 1920}, true, false, 0},
                 {{440, 2000}, true, false, 0},
                 {{2000, 400}, true, false, 0},
                 {{640, 800}, false, false, 48},
                 {{640, 1280}, false, false, 64},
                 {{640, 800}, true, true, 48},  // without room, the power-ups would cover people
                 {{640, 1280}, true, true, 0}};
    for (const auto& [screen, hideSkip, showPowerUps, buttonRow] : cases) {
        CAPTURE(screen.width);
        const Stage stage(HeadlessScreen::Kind::None, screen);
        GameView* view = createView(screen);
        view->hideSkip = hideSkip;
        view->showPowerUps = showPowerUps;
        view->updateButtonVisibility();
        view->layout();
        const float scale = GameView::finalScale;
        // At scale 1 the field reaches 220 points to each side of its centre and 284 up and down.
        // These are the gaps left around it, after the paddings and the button row.
        const float top = screen.height - view->topPadding - view->playFieldCenter.y - 284 * scale;
        const float bottom = view->playFieldCenter.y - 284 * scale - view->bottomPadding - buttonRow;
        const float side = view->playFieldCenter.x - 220 * scale;
        // Equal gaps mean that the field is centred in the height left to it.
        CHECK(top == doctest::Approx(bottom).epsilon(0.001));
        // One gap has to be zero, or the field could still grow. On the 440 by 2000 screen, with
        // the centre at 220, the sides are reached at scale 1, while the field is only 568 high.
        CHECK(std::min(top, side) == doctest::Approx(0).epsilon(0.001));
        load(view, "{}");
        // The world's ratio follows the field's scale: 60 at scale 1, 90 at scale 1.5.
        CHECK(view->world->ratio == doctest::Approx(60 * scale));

        // A size this small would give quite another scale if the layout were worked out anew.
        view->viewSize = {10, 10};
        view->layout();  // the second time changes nothing
        CHECK(GameView::finalScale == scale);
    }
}

TEST_CASE("every shot beyond the perfect ones costs stars") {
    // The stars are spread over the extra shots. With 3 extra shots, each shot beyond the perfect
    // 5 costs one star: 6 used leave 2, 7 leave 1 and 8 leave none. With 4 or 5 extra shots the
    // second one still leaves two stars, and with 6 the third one does. Once all extra shots are
    // used, as with 8 of 5 + 3 or 11 of 5 + 6, nothing is left.
    const struct {
        int perfect, extra, used, stars;
    } cases[] = {
        {5, 3, 5, 3}, {5, 3, 6, 2}, {5, 3, 7, 1}, {5, 3, 8, 0}, {5, 4, 7, 2},  {5, 4, 8, 1},
        {5, 5, 7, 2}, {5, 5, 8, 1}, {5, 6, 8, 2}, {5, 6, 9, 1}, {5, 6, 11, 0},
    };
    const Stage stage;
    GameView* view = createView({440, 900});
    // The stars follow from these three numbers alone, so one view without a level serves all the
    // rows.
    for (const auto& c : cases) {
        view->perfectShots = c.perfect;
        view->extraShots = c.extra;
        view->shotsUsed = c.used;
        CAPTURE(c.extra);
        CAPTURE(c.used);
        CHECK(view->starCount() == c.stars);
    }
}

TEST_CASE("a level shows its shots: the perfect ones go first, and too many become a number") {
    // Three extra markers are added to the perfect ones, so 3 perfect shots give 6. With fixed
    // shots there are no extra ones and none is marked as perfect, and with no perfect shots there
    // are no markers at all. The number appears at 13 markers but not at 12; with the element of
    // the last row it appears at 9 already, while the row before does without it at 8.
    const struct {
        int perfect;
        bool fixedShots;
        const char* element;
        int markers, perfectMarkers;
        bool isCounted;
    } cases[] = {
        {3, false, "{}", 6, 3, false},
        {3, true, "{}", 3, 0, false},
        {0, false, "{}", 0, 0, false},
        {9, false, "{}", 12, 9, false},
        {10, false, "{}", 13, 10, true},
        {5, false, R"({"gki":true,"p":[[0,-40,0,40]]})", 8, 5, false},
        {6, false, R"({"hgki":true,"p":[[0,-40,0,40]]})", 9, 6, true},
    };
    for (const auto& c : cases) {
        CAPTURE(c.perfect);
        CAPTURE(c.element);
        PlayedLevel level("{}");
        GameView* view = level.view;
        // Both are set before the load, which lays out the markers from them.
        view->perfectShots = c.perfect;
        view->fixedShots = c.fixedShots;
        load(view, format(R"({"poly":[%s]})", c.element).c_str());
        CHECK(view->livesLeft() == c.markers);
        // A perfect marker differs from an extra one by its texture.
        const auto isPerfect = [&](const LifePolygon* life) { return life->markerTexture == view->perfectLifeImage; };
        CHECK(std::ranges::count_if(view->lifePolygons, isPerfect) == c.perfectMarkers);
        // In the list all the extra markers have to stand before the perfect ones. For 3 perfect
        // shots that is three extra, then three perfect; a mixed order fails.
        CHECK(std::ranges::is_partitioned(view->lifePolygons, std::not_fn(isPerfect)));
        CHECK(view->lifeCountLabel->isVisible() == c.isCounted);
        if (c.isCounted) CHECK(view->lifeCountLabel->text() == format("x%i", c.markers));
    }
}

TEST_CASE("a mission adds up the shots of its levels") {
    PlayedLevel level("{}");
    GameView* view = level.view;
    // The first round ends with 2 shots used, so the 0 expected after the first load of the second
    // round also shows that the reset leaves nothing of a mission.
    for (const bool isMission : {true, false}) {
        view->missionMode = isMission;
        view->resetFixedNumberOfShots();
        load(view, "{}");
        CHECK(view->shotsUsed == 0);
        view->shotsUsed = 2;
        load(view, "{}");
        CHECK(view->shotsUsed == (isMission ? 2 : 0));
    }
}

TEST_CASE("a damaged level plays as far as it goes") {
    PlayedLevel level("{}");
    // The rows go from a body that is no object, through lists of the wrong type, to a list with a
    // null in it. The last row names the pins first, yet the elements have to come out as
    // switches, polygons, pins. The null becomes an element with index 0, hence 1, 2, 0, 3.
    const struct {
        const char* body;
        std::vector<int> elements;  // their indexes, in order
    } cases[] = {
        {"null", {}},
        {"[1]", {}},
        {R"({"poly":{"i":1},"pins":7})", {}},
        {R"({"pins":[{"i":3}],"poly":[{"i":2},null],"switches":[{"i":1}]})", {1, 2, 0, 3}},
    };
    for (const auto& c : cases) {
        CAPTURE(c.body);
        load(level.view, c.body);
        std::vector<int> indexes;
        for (const CutElement* element : level.view->elements) indexes.push_back(element->index);
        CHECK(indexes == c.elements);
        // Drawing has no check of its own; it only has to get through with whatever was loaded.
        level.view->drawGame();
    }
}

TEST_CASE("a restart plays out the same again and leaves nothing of the last game") {
    PlayedLevel level("{}");
    GameView* view = level.view;
    // The path starts at the source folder, so the test doesn't depend on the directory it is run
    // from.
    const rapidjson::Document file = ApplicationUtils::documentFromJsonString(
        Files::read(std::string(sourceFolder) + "/tests/play/every-element.json"));
    view->loadLevel(file["cs"][0]["j"]);
    // Counted right after the load, before anything can break or leave, so that the same moment
    // after the restart can be compared with it.
    const int shapes = Object::liveCount<Shapes::Shape>(), joints = Object::liveCount<Box2DJoint>();
    level.stage.step(600);
    const std::vector<Point> end = places(view);
    view->doreset();
    // More than before would be leftovers of the last game, fewer would be pieces that were not
    // made again.
    CHECK(Object::liveCount<Shapes::Shape>() == shapes);
    CHECK(Object::liveCount<Box2DJoint>() == joints);
    level.stage.step(600);
    // Equal places after another 600 frames need an equal start: a speed, a timer or an order of
    // shapes carried over would lead the pieces elsewhere.
    CHECK(places(view) == end);
}

TEST_CASE("who touches whom") {
    PlayedLevel level("{}");
    // Bullets pass through bullets and victims through victims, but grenades meet each other.
    // Group 0 touches nothing, itself included, whichever side it is on.
    constexpr int F = CollisionGroupFixed, D = CollisionGroupDynamic, V = CollisionGroupVictim,
                  B = CollisionGroupBullet, G = CollisionGroupGrenade, S = CollisionGroupSwitch;
    const struct {
        int a, b;
        bool touch;
    } cases[] = {{B, B, false}, {V, V, false}, {B, G, true}, {G, G, true},  {V, D, true},  {V, F, true},
                 {V, B, true},  {S, B, true},  {D, D, true}, {0, D, false}, {B, 0, false}, {0, 0, false}};
    for (const auto& c : cases) {
        CAPTURE(c.a);
        CAPTURE(c.b);
        // The result is compared with a bool, so it has to be exactly 1 or 0.
        CHECK(level.view->collisionMatrix->groupIndex(c.a, c.b) == c.touch);
    }
}

TEST_CASE("a shot that meets nothing ends by itself") {
    PlayedLevel level("{}");
    GameView* view = level.view;
    {
        const ObjectPool pool;
        // hitsLeft also runs down by one in each frame without any hit. Set to 60, both shots are
        // still there after 59 frames and gone after the next.
        view->createBulletAtCenter(view->pointInView({0, 100}), false)->hitsLeft = 60;
        view->createRocketAtCenter(view->pointInView({0, -100}), false)->hitsLeft = 60;
    }
    level.stage.step(59);
    CHECK(view->bullets.size() == 1);
    CHECK(view->grenades.size() == 1);
    CHECK(view->fireManager->animations.empty());
    level.stage.step();
    CHECK(view->bullets.empty());
    CHECK(view->grenades.empty());
    // The rocket, which is kept among the grenades, ends in an explosion; the bullet just
    // disappears.
    CHECK(view->fireManager->animations.size() == 1);
}

TEST_CASE("the mask hides the view while its work is done") {
    PlayedLevel level("{}");
    GameView* view = level.view;
    int works = 0;
    // The first work runs once the mask has come up, here in frame 9 or 10, and itself asks for
    // the mask to go. The second runs after that, by frame 24. Both are called from later steps,
    // so what they capture by reference has to outlive those steps.
    view->showMask([&] {
        ++works;
        view->hideMask([&] { ++works; });
    });
    level.stage.step(8);
    CHECK(works == 0);
    CHECK(view->maskLayer->isVisible());
    level.stage.step(2);
    CHECK(works == 1);
    level.stage.step(14);
    CHECK(works == 2);
    CHECK_FALSE(view->maskLayer->isVisible());
}
