/*
 * Presses the button of a success alert before and after a review prompt ends, then shows the same
 * alert again with another action. Each row has its own owner and view: the owner decides whether
 * the first press waits, and its notes tell when the press was passed on. The view must leave the
 * scene before the row ends, as its delegate is a local of that row.
 */
#include "overlays/SuccessAlertView.h"

#include "engine/Events.h"
#include "engine/Sprite.h"
#include "overlays/SuccessAlertViewDelegate.h"
#include "services/Notifications.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "themes/ThemeManager.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"

#include <doctest/doctest.h>

namespace {

struct Owner : SuccessAlertViewDelegate {
    bool successAlertViewShouldDelayIndex(SuccessAlertView*) override { return delays; }
    void successAlertViewQuit(SuccessAlertView*) override { note("quit"); }
    void successAlertViewNext(SuccessAlertView*) override { note("next"); }
    void successAlertViewRestart(SuccessAlertView*) override { note("restart"); }
    bool successAlertViewDidPlayNowOnModeUnlock(SuccessAlertView*, ContentLockedDescriptor*) override { return true; }

    bool delays = false;
};

}  // namespace

TEST_CASE_FIXTURE(PopupStage, "the first press waits for the end of the review prompt where the owner wants it") {
    const struct {
        bool delays;
        // Null posts no event at all, so with delays set the press stays unanswered.
        const char* prompt;  // how it ended
        std::string story;
    } cases[] = {
        {false, nullptr, "next"},
        {true, nullptr, ""},
        {true, Notifications::reviewDidFinish, "next"},
        {true, Notifications::reviewDidFinishAndWillCloseApp, ""},
    };
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        Owner owner;
        owner.delays = c.delays;
        const ForwardRefPtr<SuccessAlertView> view = SuccessAlertView::create();
        view->delegate = &owner;
        view->setFrame({0, 1280, 720, 1280});
        stage.scene->addChild(view);
        view->setTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
        view->setStars(0);
        view->setActions(SuccessAlertViewActionTypeNext);
        view->show(0);
        stage.step(60);
        auto* next = part<IconSpriteMaskedButtonWithBackground>(view);
        next->onClick(next);
        // The event is posted twice, yet the story has a single "next": the first one must use up
        // the waiting press.
        for (int i = 0; c.prompt && i < 2; ++i) Events::post(c.prompt);
        CHECK(told() == c.story);
        CHECK(view->isVisible());  // until a mask covers the game below
        stage.step(10);
        // An empty story means the press is still waiting, so the view stays. After a "next" it is
        // gone within these 10 frames.
        CHECK(view->isVisible() == c.story.empty());
        next->onClick(next);  // from now on a press acts at once
        CHECK(told() == "next");

        // The button object is the same for both actions. Only its picture may tell them apart, so
        // the texture is remembered before the change.
        const Texture* picture = part<Sprite>(next)->texture();
        view->setActions(SuccessAlertViewActionTypeRestart);
        view->show(0);
        stage.step(60);
        CHECK(part<Sprite>(next)->texture() != picture);
        CHECK(view->isTouchEnabled());  // again: no tap reaches the game below
        view->removeFromParent();
    }
}
