/*
 * Draws views on a small screen and compares single pixels, for what boxes can't show: masks,
 * borders, the direction of an icon and button colours. A view has to be in the scene and a step
 * has to pass before its pixels can be read.
 */
#include "engine/ColorLayer.h"
#include "tests/engine/Screen.h"
#include "ui/ElementCountView.h"
#include "ui/TextMaskedButtonWithBackground.h"

#include <doctest/doctest.h>

namespace {

constexpr ByteColor nothing{0, 0, 0}, white{255, 255, 255}, red{255, 0, 0}, blue{0, 0, 255};

}  // namespace

// The corner's centre is (30, 30). (4, 4) lies about 37 away, outside radius 30, while (11, 11)
// lies about 27 away, in the border's ring from 24 to 30. (50, 9) is white only because the 20
// wide border is gone.
TEST_CASE("a rounded mask hides the corners and holds its border") {
    Stage stage(withPictures);
    MaskedView* view = MaskedView::create();
    view->round({0, 100, 100, 100}, 30);
    view->getMaskedNode()->addChild(ColorLayer::create(white, {200, 200}));
    view->addBorder(20, {0, 0, 1, 1});
    view->addBorder(6, {1, 0, 0, 1});  // replaces the first
    stage.scene->addChild(view);
    stage.step();
    const struct {
        float x, y;
        ByteColor color;
    } probes[] = {{4, 4, nothing}, {95, 95, nothing}, {50, 3, red},   {97, 50, red},
                  {11, 11, red},   {50, 9, white},    {50, 50, white}};
    for (const auto& probe : probes) {
        CAPTURE(&probe - probes);
        CHECK(stage.pixel(probe.x, probe.y) == probe.color);
    }
}

TEST_CASE("a star's tip points up") {
    Stage stage(withPictures);
    ElementCountView* view = ElementCountView::create();
    view->setFont("sans-serif-medium", 100);
    view->setTextColor({1, 1, 1, 1});
    view->text = "";
    view->update();
    // The icon is 85 wide and followed by a gap of 21.25. Widening the frame by that gap brings
    // the icon back to the middle.
    view->setFrame({0, 100, 100 + 85 * 0.25f, 100});  // the icon's middle is the screen's
    stage.scene->addChild(view);
    stage.step();
    CHECK(stage.pixel(50, 80) == white);
    CHECK(stage.pixel(50, 20) == nothing);
}

TEST_CASE("a press recolours the button") {
    Stage stage(withPictures);
    auto* button = TextMaskedButtonWithBackground::create();
    button->setText("A", "sans-serif-medium", 20, 0);
    button->setFrame({0, 100, 100, 100});
    button->setBackgroundColors({1, 0, 0, 0}, {0, 0, 1, 0});  // alpha doesn't count
    stage.scene->addChild(button);
    stage.step();
    CHECK(stage.pixel(5, 5) == red);
    button->setHighlighted(true);
    stage.step();
    CHECK(stage.pixel(5, 5) == blue);
    // The button is still highlighted, but being disabled wins: a third of the normal red, 255 / 3
    // = 85.
    button->setEnabled(false);
    stage.step();
    CHECK(stage.pixel(5, 5) == ByteColor{85, 0, 0});
}
