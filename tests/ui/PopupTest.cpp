#include "ui/PopupView.h"

#include "desktop/Partner.h"
#include "desktop/StartUp.h"
#include "engine/Audio.h"
#include "engine/Texture.h"
#include "foundation/InteractionsManager.h"
#include "tests/engine/Story.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PopupViewDelegate.h"

#include <doctest/doctest.h>

namespace {

constexpr Size phone{320, 568};
constexpr const char *opening = "Poum-3.ogg", *closing = "Poum-2.ogg";

struct ToldPopup : PopupView {
    static ToldPopup* create() { return make<ToldPopup>(); }
    float layoutContent(float) override { return 100; }
    void willHide() override { note("willHide"); }
    void didHide() override { note("didHide"); }
    void didShow() override { note("didShow"); }
};

struct Opener : PopupViewDelegate {
    void popupViewWillShow(PopupView*) override { note("will show"); }
    void popupViewDidShow(PopupView*) override { note("shown"); }
    void popupViewWillHide(PopupView*) override { note("will hide"); }
    void popupViewDidHide(PopupView*) override { note("hidden"); }
};

struct PopupStage : Stage {
    PopupStage() : Stage(engine::HeadlessScreen::Kind::None, phone) {
        measureScreen(phone);
        Partner::registerHandlers();
    }
};

}  // namespace

TEST_CASE("popups tell their opener and give the interaction lock back, however they close") {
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
        PopupStage stage;
        Opener opener;
        Node* below = Node::create();
        stage.scene->addChild(below);
        const ForwardRefPtr<PopupView> popup = ToldPopup::create();
        popup->covered = below;
        popup->delegate = &opener;
        Audio::useRecorder();
        for (const char step : std::string(c.steps)) {
            if (step == 's') popup->show();
            if (step == 'h') popup->hide();
            if (step == 'x') popup->hideStatic();
            if (step != '.' && step != '-') continue;
            stage.step(step == '.' ? 5 : 20);
            const bool locked = InteractionsManager::sharedInstance().isIgnoring();
            note(locked ? "slides" : below->isVisible() ? "away" : "open");
        }
        CHECK(told() == c.story);
        std::vector<std::string> heard;
        for (const Audio::Played& sound : Audio::played()) heard.push_back(sound.name);
        CHECK(heard == c.sounds);
        CHECK(!popup->parent());
        CHECK(below->isVisible());
        CHECK(InteractionsManager::sharedInstance().ignoreCount == 0);
    }
}
