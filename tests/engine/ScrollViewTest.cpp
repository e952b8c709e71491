/*
 * Checks how lists and pages move under fingers: dragging, gliding, coming back from past an end,
 * snapping, and when a touch belongs to a row and when to the list. Tests build a view on a Stage,
 * move fingers through Input, step the frames, then compare the offset and the notes. Offsets are
 * zero or negative inside the range: with the list below, y = -150 shows the top and 0 the bottom.
 * How fast a list glides depends on the frames between the last move and the lift.
 */
#include "engine/ScrollView.h"
#include "tests/engine/Story.h"

#include <doctest/doctest.h>

using namespace engine;

namespace {

// A list half as high as the screen, over four times its height of content.
ScrollView* list(Stage& stage) {
    ScrollView* view = ScrollView::create();
    // Centred on the stage of 100, it covers the heights from 25 to 75. The content is 200 high,
    // so the top is at 50 - 200 = -150.
    view->setContentSize({100, 50});
    view->setPosition(50, 50);
    view->setInnerSize({100, 200});
    // Tells a stop after a finger from the end of a movement that the list made by itself.
    view->onScroll = [](ScrollView*, ScrollView::EventType type) {
        if (type == ScrollView::EventType::ScrollEnded) note("stands");
        if (type == ScrollView::EventType::AutoScrollEnded) note("stands by itself");
    };
    stage.scene->addChild(view);
    return view;
}

// One move a frame, then some frames without one.
void drag(Stage& stage, std::initializer_list<Point> way, int rest = 0) {
    // The first point is both pressed and moved to, so the first move covers no distance.
    Input::press(1, *way.begin());
    stage.step();
    for (const Point point : way) {
        Input::move(1, point);
        stage.step();
    }
    // With a rest the finger stands still before it leaves and the list stays put; with none the
    // list is thrown.
    stage.step(rest);
    Input::lift(1, *(way.end() - 1));
    stage.step();
}

}  // namespace

TEST_CASE("a list opens at its top and keeps its distance from there") {
    Stage stage;
    ScrollView* view = list(stage);
    CHECK(view->offset().y == -150);
    view->setOffset({0, -100});
    view->setInnerSize({100, 300});
    // The list was 50 below its top, at -150 + 50. The new top is 50 - 300 = -250, so it goes to
    // -200; with a height of 80 the top is -220 and the offset -170.
    CHECK(view->offset().y == -200);
    view->setContentSize({100, 80});
    CHECK(view->offset().y == -170);
    view->setInnerSize({10, 10});
    // The content can't be smaller than the view, and then there is nothing left to scroll.
    CHECK(view->innerSize() == Size{100, 80});
    CHECK(view->offset().y == 0);
}

TEST_CASE("rows come, are found and go as any node's children") {
    Stage stage;
    Node* view = list(stage);
    const ForwardRefPtr<Widget> row = button({0, 0, 100, 200}, "row");
    view->addChild(row, 0, "first");
    CHECK(row->screenTransform() * Point{0, 200} == Point{0, 75});  // the top of the list, which clips it
    CHECK(view->childNamed("first") == row);
    view->removeChild(row);
    CHECK_FALSE(row->parent());
    view->addChild(row);
    // The row keeps its name when it is taken out and added again without one.
    view->removeChildNamed("first");
    CHECK_FALSE(row->parent());
}

TEST_CASE("a drag that starts on a row scrolls the list") {
    Stage stage;
    ScrollView* view = list(stage);
    Widget* row = button({0, 0, 100, 200}, "row");
    view->addChild(row);
    told();
    tap(stage, {50, 50}, {50, 50});
    CHECK(told() == "row began, row ended, row clicked");
    tap(stage, {50, 90}, {50, 90});  // scrolled out of sight there
    CHECK(told() == "");

    drag(stage, {{50, 40}, {51, 42}, {50, 50}, {50, 60}}, 60);
    // The row follows the finger until the list takes the touch over, which cancels the row, so
    // there is no click.
    CHECK(told() == "row began, row moved, row moved, row cancelled, stands");
    // Counted from the second point: 60 - 42 = 18, and -150 + 18 = -132.
    CHECK(view->offset().y == -132);  // without the first two points, which might have been a tap

    // A disabled row notes nothing, yet the list under it must still scroll, by the full 10 from
    // 40 to 50.
    row->setEnabled(false);
    drag(stage, {{50, 40}, {50, 50}}, 60);
    CHECK(told() == "stands");
    CHECK(view->offset().y == -122);
}

TEST_CASE("a list glides on, stands still under a finger and comes back from past its end") {
    Stage stage;
    ScrollView* view = list(stage);
    told();
    drag(stage, {{50, 30}, {50, 34}, {50, 38}, {50, 42}});
    const float lifted = view->offset().y;
    CHECK(view->isMoving());
    stage.step(5);
    CHECK(view->offset().y > lifted);
    CHECK(told() == "");
    // A finger stops the gliding list without moving; "stands" comes only once it is lifted.
    Input::press(1, {50, 50});
    stage.step();
    const float held = view->offset().y;
    stage.step(10);
    CHECK(view->offset().y == held);
    Input::lift(1, {50, 50});
    stage.step();
    CHECK(told() == "stands");

    drag(stage, {{50, 70}, {50, 30}, {50, 70}, {50, 30}}, 60);
    // Puts the list back at its top, so that the next drag is measured from there.
    view->setOffset({0, -150});
    drag(stage, {{50, 70}, {50, 30}}, 60);
    // The finger goes 40 past the end, the list 20.
    CHECK(view->offset().y == -170);  // less than the finger: most of the list stays in sight
    view->addChild(button({0, 0, 100, 200}, "row"));
    tap(stage, {50, 40}, {50, 40});  // holds it on its way back
    // Drops the notes of the tap, which stopped the way back only for as long as it lasted.
    told();
    stage.step(60);
    CHECK(view->offset().y == -150);
    // Nobody touches the list when it arrives, so the end is reported as its own.
    CHECK(told() == "stands by itself");
}

TEST_CASE("a tap stops what rushes by, and presses what has nearly stopped") {
    Stage stage(HeadlessScreen::Kind::None, {400, 100});
    ScrollView *view = list(stage), *row = ScrollView::create();  // which lies in the list
    row->setDirection(ScrollView::Direction::Horizontal);
    for (ScrollView* each : {view, row}) each->setInnerSize({1000, 1000});
    row->setContentSize({100, 1000});
    row->setPosition(50, 500);
    row->addChild(button({0, 0, 1000, 1000}, "card"));
    view->addChild(row);
    // Leaves only the card's notes in the stories.
    view->onScroll = {};
    const std::initializer_list<Point> up = {{50, 30}, {50, 45}, {50, 60}, {50, 75}},
                                       left = {{75, 50}, {60, 50}, {45, 50}, {30, 50}};
    const struct {
        // The way of the throw, the frames until the tap, and what the card notes. After 20 frames
        // the list is still fast and the tap only stops it; after 60 it creeps and the tap also
        // reaches the card.
        std::initializer_list<Point> way;
        int frames;
        std::string story;
    } cases[] = {
        {up, 20, ""},
        {up, 60, "card began, card ended, card clicked"},
        {left, 20, ""},
        {left, 60, "card began, card ended, card clicked"},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        for (ScrollView* each : {view, row}) each->setOffset({-500, -500});
        drag(stage, c.way);
        stage.step(c.frames);
        // The extra parentheses make this one value, as doctest can't take an || apart.
        CHECK((view->isMoving() || row->isMoving()));
        told();
        // Taken before the tap. The sum covers whichever of the two was thrown, and it must not
        // change from the press on.
        const Point before = view->offset() + row->offset();
        tap(stage, {50, 50}, {50, 50});
        CHECK(told() == c.story);
        stage.step(5);
        CHECK(view->offset() + row->offset() == before);
    }
    // The bottom end, from which the drag upwards leads out of the range.
    view->setOffset({});
    drag(stage, up);
    // At the turn the list hardly moves, so its speed alone would let the tap through to the card.
    stage.step(4);  // it turns, past its end
    told();
    tap(stage, {50, 70}, {50, 70});
    CHECK(told() == "");
}

TEST_CASE("a finger that rests on a list doesn't keep it from another one, nor tap what that one scrolls") {
    Stage stage;
    ScrollView* view = list(stage);
    view->addChild(button({0, 0, 100, 200}, "row"));
    told();
    Input::press(2, {20, 50});  // a thumb that holds the phone
    stage.step();
    drag(stage, {{50, 40}, {50, 50}, {50, 60}}, 60);
    // The drag counts in full, -150 + 20, although the thumb was there first.
    CHECK(view->offset().y == -130);
    tap(stage, {50, 50}, {50, 50});
    CHECK(told() == "row began, row began, row moved, row cancelled, stands, row began, row ended, row clicked");
    Input::lift(2, {20, 50});
    stage.step();
    // The thumb never moved, but the row was scrolled under it, so lifting it is no click.
    CHECK(told() == "row cancelled");

    Input::press(2, {20, 70});
    view->setOffset({});
    drag(stage, {{50, 30}, {50, 50}}, 5);  // past the end, from where it comes back
    // Now the second finger drags the list down, out of its way back, and pauses for 10 frames
    // after each move.
    for (const float y : {30.f, 0.f}) {
        Input::move(2, {20, y});
        stage.step(10);
    }
    const float left = view->offset().y;
    CHECK(left < -20);
    Input::lift(2, {20, 0});
    stage.step(60);
    // The finger had rested, so the list doesn't glide on, and the way back to the end must not
    // start again.
    CHECK(view->offset().y == left);
}

TEST_CASE("a list goes on as fast as the finger that leaves it, unless that has rested") {
    Stage stage;
    ScrollView* view = list(stage);
    view->setInnerSize({100, 1000});
    const struct {
        // The finger has gone 8 a frame until then. A shorter last move or a single frame without
        // one doesn't slow the list; three still frames stop it.
        int still;            // frames without a move
        float pulled, moved;  // in the frame in which the finger leaves
    } cases[] = {{0, 8, 8}, {0, 2, 8}, {0, 0, 8}, {1, 0, 8}, {3, 0, 0}};
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        view->setOffset({0, -500});
        Point finger{50, 26};
        Input::press(1, finger);
        for (int i = 0; i < 7; ++i) {
            Input::move(1, finger = finger + Point{0, 8});
            stage.step();
        }
        stage.step(c.still);
        // Move and lift come in the same frame, with no step between them.
        Input::move(1, finger = finger + Point{0, c.pulled});
        Input::lift(1, finger);
        for (int i = 0; i < 2; ++i) {
            const float before = view->offset().y;
            stage.step();
            // Approx allows a tenth of the larger value plus 1: about 0.9 around 8, which leaves
            // room for the slowing down, but 0.1 around 0.
            CHECK(view->offset().y - before == doctest::Approx(c.moved).epsilon(0.1));
        }
    }
}

TEST_CASE("a list goes on as fast as the finger also on a display of 90 Hz, whose steps take turns to be long") {
    Stage stage;
    ScrollView* view = list(stage);
    view->setInnerSize({100, 1000});
    view->setOffset({0, -500});
    Point finger{50, 26};
    Input::press(1, finger);
    for (int i = 0; i < 12; ++i) {
        Input::move(1, finger = finger + Point{0, 5});
        Frame::stepMeasured(1 / 90.f);
    }
    Input::lift(1, finger);
    const float before = view->offset().y;
    // Three steps of 1/90 s make two whole frames of 1/60 s, so long and short steps even out: 3 *
    // 5 = 15.
    for (int i = 0; i < 3; ++i) Frame::stepMeasured(1 / 90.f);
    CHECK(view->offset().y - before == doctest::Approx(15).epsilon(0.1));
}

TEST_CASE("pages snap to the centre") {
    Stage stage;
    PageView* pages = PageView::create();
    pages->setPosition(50, 50);
    for (int i = 0; i < 3; ++i) pages->addPage(button({0, 0, 60, 40}, "page"));
    pages->setPageSpacing(10);
    // Set after the pages and the spacing, so the places of the pages have to follow the new size.
    pages->setContentSize({60, 40});
    stage.scene->addChild(pages);
    pages->setCurrentPage(1);
    // A page of 60 and a gap of 10 make 70 a page.
    CHECK(pages->offset().x == -70);
    const struct {
        std::string name;
        std::initializer_list<Point> way;
        // The cases build on each other, so their order matters: the first starts on page 1, the
        // throw leads to page 2, the same throw stays there because it is the last, and 70 to the
        // right lead back to page 1.
        int rest, page;
    } cases[] = {
        {"a little", {{50, 50}, {40, 50}}, 60, 1},
        {"thrown", {{50, 50}, {40, 50}, {30, 50}}, 0, 2},
        {"past the end", {{50, 50}, {40, 50}, {30, 50}}, 0, 2},
        {"far", {{20, 50}, {60, 50}, {90, 50}}, 60, 1},
    };
    for (const auto& c : cases) {
        CAPTURE(c.name);
        drag(stage, c.way, c.rest);
        stage.step(60);
        CHECK(pages->currentPage() == c.page);
        CHECK(pages->offset().x == static_cast<float>(-70 * c.page));
    }
    // 4 frames after the start the pages are fast and a tap presses nothing; after 18 they have
    // nearly arrived and it does.
    for (const auto& [frames, story] : {std::pair(4, ""), std::pair(18, "page began, page ended, page clicked")}) {
        CAPTURE(frames);
        pages->setCurrentPage(0);
        pages->scrollToPage(1);
        stage.step(frames);
        CHECK(pages->isMoving());
        told();
        tap(stage, {50, 50}, {50, 50});
        CHECK(told() == story);
        stage.step(60);
        // Either way the tap must not leave the view between two pages.
        CHECK(pages->offset().x == -70);
    }
}
