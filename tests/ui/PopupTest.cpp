/*
 * Runs popups through opening, closing and covering each other, and checks what their hooks and
 * delegates hear, what can be touched and where ads may lie. The popups' slides take frames, so
 * tests step the stage: 5 frames end inside a slide, 20 go past its end. During a slide a shared
 * interaction lock is held, and it has to be free again afterwards. Hooks and delegates write to
 * one story, which told() returns and empties.
 */
#include "ui/PopupView.h"

#include "ads/PexoraSdk.h"
#include "engine/Audio.h"
#include "engine/ColorLayer.h"
#include "foundation/InteractionsManager.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "ui/MaskedView.h"
#include "ui/PopupViewDelegate.h"

#include <doctest/doctest.h>
#include <cctype>
#include <map>
#include <utility>

namespace {

constexpr const char *opening = "Poum-3.ogg", *closing = "Poum-2.ogg";

// The hooks use other words than Opener does, so a story shows who heard first: the popup before
// its delegate, except that the delegate hears "hidden" before the popup's didHide.
struct ToldPopup : PopupView {
    static ToldPopup* create() { return make<ToldPopup>(); }
    // Ignores the width and gives a fixed height, so a test can choose the card's size before
    // show().
    float layoutContent(float) override { return cardHeight; }
    void willHide() override { note("willHide"); }
    void didHide() override { note("didHide"); }
    void didShow() override { note("didShow"); }

    float cardHeight = 100;
};

struct Opener : PopupViewDelegate {
    void popupViewWillShow(PopupView*) override { note("will show"); }
    void popupViewDidShow(PopupView*) override { note("shown"); }
    void popupViewWillHide(PopupView*) override { note("will hide"); }
    void popupViewDidHide(PopupView*) override { note("hidden"); }
};

}  // namespace

// Calls that don't fit the state do nothing: hiding before the first show, showing twice, hiding
// again while closing or afterwards. A popup closed during its opening slide tells of hiding
// without ever having told that it was shown. hideStatic() plays no closing sound and also ends a
// closing slide that is under way.
TEST_CASE_FIXTURE(PopupStage, "popups tell their opener and give the interaction lock back, however they close") {
    // s shows, h hides, x hides at once, a dot waits for a part of a slide and a dash for more than a whole one.
    const struct {
        const char *steps, *story;
        std::vector<std::string> sounds;
    } cases[] = {
        {"s-h-", "will show, didShow, shown, open, willHide, will hide, hidden, didHide, away", {opening, closing}},
        {"s-x.", "will show, didShow, shown, open, willHide, will hide, hidden, didHide, away", {opening}},
        {"s.h-", "will show, slides, willHide, will hide, hidden, didHide, away", {opening, closing}},
        {"s.x-", "will show, slides, willHide, will hide, hidden, didHide, away", {opening}},
        {"s-h.hh-h",
         "will show, didShow, shown, open, willHide, will hide, slides, hidden, didHide, away",
         {opening, closing}},
        {"s-h.x-",
         "will show, didShow, shown, open, willHide, will hide, slides, hidden, didHide, away",
         {opening, closing}},
        {"hxs.s-x", "will show, slides, didShow, shown, open, willHide, will hide, hidden, didHide", {opening}},
    };
    for (const auto& c : cases) {
        CAPTURE(c.steps);
        Opener opener;
        Node* below = Node::create();
        stage.scene->addChild(below);
        // Keeps the popup alive after it has left the scene, for the later steps and checks.
        const ForwardRefPtr<PopupView> popup = ToldPopup::create();
        popup->covered = below;
        popup->delegate = &opener;
        // Each case compares only its own sounds, so the recording has to start anew.
        Audio::useRecorder();
        for (const char step : std::string(c.steps)) {
            if (step == 's') popup->show();
            if (step == 'h') popup->hide();
            if (step == 'x') popup->hideStatic();
            if (step != '.' && step != '-') continue;
            stage.step(step == '.' ? 5 : 20);
            const bool locked = InteractionsManager::sharedInstance().isIgnoring();
            // The lock is asked first, as a slide counts whatever the covered node does. A
            // standing popup hides that node, so a visible one means that the popup is away.
            note(locked ? "slides" : below->isVisible() ? "away" : "open");
        }
        CHECK(told() == c.story);
        std::vector<std::string> heard;
        for (const Audio::Played& sound : Audio::played()) heard.push_back(sound.name);
        CHECK(heard == c.sounds);
        CHECK(!popup->parent());
        CHECK(below->isVisible());
        // The count and not just the flag, since every lock taken has to be given back exactly
        // once.
        CHECK(InteractionsManager::sharedInstance().ignoreCount == 0);
    }
}

// After each dash, seen gets the letters of the visible cards, and a space if a popup is left. In
// "A-B-a-b-" closing the covered A changes nothing, so B is seen twice and then nothing. In
// "AB-b-a-" A first appears when B has gone.
TEST_CASE_FIXTURE(PopupStage, "of cards that lie on each other one is seen, and none comes or goes without a slide") {
    // A capital opens a card, a small letter closes it, and a dash waits for a slide.
    const struct {
        const char *steps, *seen;
    } cases[] = {
        {"A-B-b-a-", "A B A "},         {"AB-b-a-", "B A "},      {"AB-a-b-", "B B "}, {"A-B-a-b-", "A B B "},
        {"A-B-C-b-c-a-", "A B C C A "}, {"ABC-c-b-a-", "C B A "},
    };
    for (const auto& c : cases) {
        CAPTURE(c.steps);
        std::map<char, ForwardRefPtr<PopupView>> cards;
        std::map<char, bool> isSeen;
        // Runs after each step and each frame. A card may appear or vanish only while its position
        // is below the screen's lower edge, so a change in plain sight fails.
        const auto look = [&] {
            for (const auto& [name, card] : cards) {
                const bool isDrawn = card->parent() && card->contentMask->isVisible();
                if (std::exchange(isSeen[name], isDrawn) != isDrawn) CHECK(card->contentMask->position().y < 0);
            }
        };
        std::string seen;
        for (const char step : std::string(c.steps)) {
            if (std::isupper(step)) (cards[step] = ToldPopup::create())->show();
            // The cards are kept under their capitals.
            if (std::islower(step)) cards[static_cast<char>(std::toupper(step))]->hide();
            look();
            if (step != '-') continue;
            for (int frame = 0; frame < 20; ++frame) {
                stage.step();
                look();
            }
            int darkened = 0;
            for (const auto& [name, card] : cards) {
                if (!card->isShown()) continue;
                if (card->contentMask->isVisible()) seen += name;
                darkened += card->dimLayer->isVisible();
            }
            // Several dim layers would add up to a darker scene, so exactly one is visible while a
            // popup is there.
            CHECK(darkened == (part<PopupView>(stage.scene) ? 1 : 0));
            seen += part<PopupView>(stage.scene) ? " " : "";
        }
        CHECK(seen == c.seen);
    }
    // Empties the story that the cards' hooks wrote, which isn't compared here.
    told();
}

// The press begins before the popup opens, so opening has to cancel it; the lift then does
// nothing. The second tap falls into the closing slide and mustn't reach the button either.
TEST_CASE_FIXTURE(PopupStage, "no popup lets a tap through as it opens, nor as it closes in the hub") {
    stage.scene->name = hubSceneName;
    stage.scene->addChild(button({0, 0, 100, 100}, "button"));
    Input::press(0, {50, 50});
    stage.step();
    ToldPopup* popup = ToldPopup::create();
    popup->show();
    stepSlide();
    Input::lift(0, {50, 50});
    stage.step();
    popup->hide();
    tap(stage, {50, 50}, {50, 50});
    popup->hideStatic();
    CHECK(told() == "button began, button cancelled, didShow, willHide, didHide");
}

// The lock is shared by all scenes, so a popup whose scene is covered has to let go of it. Its
// slide stands still meanwhile: 30 frames bring no didShow, which comes only after the pop.
TEST_CASE_FIXTURE(PopupStage, "a scene that comes over a sliding popup has working buttons") {
    const ForwardRefPtr<PopupView> popup = ToldPopup::create();
    popup->show();
    stage.step(5);
    Scenes::push(Scene::create());
    stage.step(30);
    CHECK(!InteractionsManager::sharedInstance().isIgnoring());
    CHECK(told() == "");
    Scenes::pop();
    stepSlide();
    CHECK(told() == "didShow");
    popup->hideStatic();
    CHECK(told() == "willHide, didHide");
}

TEST_CASE_FIXTURE(PopupStage, "no ad lies over a popup that slides in") {
    ToldPopup* cards[3];
    for (ToldPopup*& card : cards) {
        card = ToldPopup::create();
        card->createOriginAd();
    }
    cards[0]->show();
    stepSlide();
    CHECK(isAdShown());
    cards[1]->show();
    CHECK(!isAdShown());
    stage.step(10);
    cards[2]->show();
    // The second card has had 25 frames but the third only 15, so one slide is still under way and
    // the ad has to wait.
    stage.step(15);  // the second one stands
    CHECK(!isAdShown());
    stage.step(5);
    CHECK(isAdShown());
    for (ToldPopup* card : cards) card->hideStatic();
    told();
}

// With height 300 the card's lower edge is at about 867, so the ad reaches from 100 to 817, which
// is 717 high. Its last number counts down from the screen's top: 1280 - 817, about 462. Height
// 800 leaves only 217, and the ad gets narrower too. Height 900 would leave about 117, so there is
// no ad and the card is centred above the banner.
TEST_CASE_FIXTURE(PopupStage, "an ad fills the room under a card, if that is wide enough") {
    const struct {
        float cardHeight, middle;
        std::vector<Java::Argument> ad;
    } cases[] = {
        {300, 1017, {"load_msg", 720, 717, 0, 462}},  // from 100 above the lower edge to 50 below the card
        {800, 767, {"load_msg", 344, 217, 187, 962}},
        {900, 640 + PexoraSdk::getBannerHeight() / 2, {}},
    };
    for (const auto& c : cases) {
        CAPTURE(c.cardHeight);
        ToldPopup* popup = ToldPopup::create();
        popup->cardHeight = c.cardHeight;
        popup->isOnTop = true;
        popup->createOriginAd();
        popup->show();
        stepSlide();
        CHECK(popup->contentMask->position().y == doctest::Approx(c.middle).epsilon(0.001));
        // Without an ad the last call is another one, which counts as an empty list.
        CHECK((calls.back().method == "openYsAd" ? calls.back().arguments : std::vector<Java::Argument>()) == c.ad);
        popup->hideStatic();
    }
    told();
}
