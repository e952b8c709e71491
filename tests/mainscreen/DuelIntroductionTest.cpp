/*
 * Plays the duel's introduction frame by frame and checks that it blocks input until its end, then
 * reports completion once and leaves the scene empty.
 */
#include "foundation/InteractionsManager.h"
#include "mainscreen/PVPCinematicView.h"
#include "tests/ui/PopupStage.h"
#include "themes/ThemeManager.h"

#include <doctest/doctest.h>

TEST_CASE_FIXTURE(PopupStage, "the duel's introduction takes two seconds, in which nothing can be tapped") {
    const ThemeManager& looks = ThemeManager::sharedInstance();
    PVPCinematicView* view = PVPCinematicView::create();
    view->theme = looks.themeForType(ThemeTypeCity);
    view->left = {looks.currentCharacter, "Ann", 3};
    view->right = {looks.currentCharacter, "Ben"};
    int ends = 0;
    view->completion = [&] { ++ends; };
    stage.scene->addChild(view);
    view->prepare();
    CHECK(textsOf(view) == "");
    view->animate();
    // At 60 frames a second, 118 frames end just before the two seconds and the next four cross
    // them, which leaves two frames of tolerance on either side.
    stage.step(118);
    CHECK(textsOf(stage.scene) == "");  // one picture fades away
    CHECK(ends == 0);
    CHECK(InteractionsManager::sharedInstance().isIgnoring());
    stage.step(4);
    CHECK(ends == 1);
    CHECK(!InteractionsManager::sharedInstance().isIgnoring());
    // The view has taken itself out of the scene, so its pointer must not be used from here on.
    CHECK(stage.scene->children().empty());
}
