/*
 * Plays the consent popup through like a player and checks which answers end up in the store. A
 * string of letters stands for the taps, and the popup's delegate notes when it finishes and when
 * it is hidden. The consents live in the shared GDPRManager, so the fixture sets them before a run
 * and restores both on destruction. The last case takes the way through the banner instead.
 */
#include "ads/GDPRManager.h"
#include "ads/GDPRManagerPopupDelegate.h"
#include "foundation/InteractionsManager.h"
#include "services/ApplicationUtils.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "ui/GDPRManagerBanner.h"
#include "ui/GDPRManagerPopup.h"
#include "ui/GDPRManagerPopupSwitch.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"

#include <doctest/doctest.h>

namespace {

// Writes down the order of the two calls; the popup has to report the finish before the hiding.
struct Owner : GDPRManagerPopupDelegate {
    void vorlanGDPRManagerPopupDidFinish(GDPRManagerPopup*) override { note("finished"); }
    void vorlanGDPRManagerPopupDidHide(GDPRManagerPopup*) override { note("hidden"); }
};

template <class T>
void collect(const Node* node, std::vector<T*>& found) {
    for (const auto& child : node->children()) {
        // Passes over the whole branch below a hidden node, so that an index counts what the
        // current page shows.
        if (!child->isVisible()) continue;
        if (T* wanted = dynamic_cast<T*>(child.get())) found.push_back(wanted);
        collect(child, found);
    }
}

struct Consents : PopupStage {
    GDPRManager& manager = GDPRManager::sharedInstance();
    // Both consents are granted again for the tests that follow, even if a failed REQUIRE ends
    // this one early.
    ~Consents() { set(true, true); }

    void set(bool analytics, bool advertising) {
        manager.setAnalyticsEnabled(analytics);
        manager.setAdvertisingEnabled(advertising);
        manager.synchronizeSettings();
    }

    // The nth of a kind that shows
    template <class T>
    void tapOn(int index) {
        std::vector<T*> found;
        collect<T>(stage.scene, found);
        REQUIRE(index < static_cast<int>(found.size()));
        const Point middle = found[index]->toScreen({found[index]->width() / 2, found[index]->height() / 2});
        tap(stage, middle, middle);
        // Lets a change of page finish, so that the next tap finds its target in place.
        stepSlide();
    }
};

}  // namespace

TEST_CASE_FIXTURE(Consents, "the pages of the consent popup store what the player answers") {
    // y and n tap the upper and the lower button, a and m the switches of advertising and measurement.
    const struct {
        bool settings;
        const char *taps, *story;
        bool analytics, advertising;
        // Off in the first row alone, where a single yes has to turn both consents on.
        bool before = true;  // both
    } cases[] = {
        {false, "y", "finished, hidden", true, true, false},
        {false, "ny", "finished, hidden", true, true},
        {false, "nnay", "", true, false},  // is warned
        {false, "nnayn", "finished, hidden", true, false},
        {true, "y", "finished, hidden", true, true},
        {true, "m", "", false, true},
        {true, "amyyay", "", false, true},
        {true, "amyyamy", "finished, hidden", true, true},
        {true, "mny", "finished, hidden", true, true},  // agrees to both after all
        {true, "mnnayn", "finished, hidden", false, false},
    };
    // An empty story means that the popup is still open after the last tap. In the row "m" the
    // measurement is nevertheless stored as off, so a switch takes effect without a closing
    // button.
    for (const auto& c : cases) {
        CAPTURE(c.taps);
        set(c.before, c.before);
        // Declared before the popup, which keeps a plain pointer to it, and so destroyed after it.
        Owner owner;
        // Holds on to the popup when it closes itself, since hideStatic() is still called on it
        // below.
        const ForwardRefPtr<GDPRManagerPopup> popup = GDPRManagerPopup::create();
        popup->consentDelegate = &owner;
        popup->settingsMode = c.settings;
        popup->show();
        stepSlide();
        for (const char step : std::string(c.taps)) {
            // The lower button comes first in the order of the nodes, hence index 0 for n and 1
            // for y.
            if (step == 'n') tapOn<TextMaskedButtonWithBackground>(0);
            if (step == 'y') tapOn<TextMaskedButtonWithBackground>(1);
            if (step == 'a') tapOn<GDPRManagerPopupSwitch>(0);
            if (step == 'm') tapOn<GDPRManagerPopupSwitch>(1);
        }
        CHECK(told() == c.story);
        // The default is true, so an expected false can't come from a missing entry.
        CHECK(Store::getBool("ANALYTICS_ENABLED_KEY", true) == c.analytics);
        CHECK(Store::getBool("ADVERTISING_ENABLED_KEY", true) == c.advertising);
        popup->hideStatic();
        // Discards what the hiding has noted, or it would turn up in the next row's story.
        told();
    }
}

TEST_CASE_FIXTURE(Consents, "a missing consent shows a banner until it is given") {
    set(true, false);
    manager.addNotGrantedBannerToScene(stage.scene);
    // The banner takes room at the top, which the complete padding includes until the banner is
    // gone.
    CHECK(ViewUtils::completeTopPadding() > ApplicationUtils::getTopPadding());
    tapOn<GDPRManagerBanner>(0);
    // Index 0 is the switch for advertising, the consent that is missing here.
    tapOn<GDPRManagerPopupSwitch>(0);
    tapOn<TextMaskedButtonWithBackground>(1);
    // The banner stays in the scene and is merely hidden, so it can still be looked up.
    CHECK(!part<GDPRManagerBanner>(stage.scene)->isVisible());
    CHECK(ViewUtils::completeTopPadding() == ApplicationUtils::getTopPadding());
    CHECK(Store::getBool("GDPR_SHOWN_ONCE"));
    // Closing the popup must also lift any lock on interactions, or the game below would stay dead
    // to touches.
    CHECK(!InteractionsManager::sharedInstance().isIgnoring());
}
