/*
 * Runs a bare PlayNode subclass that scores in its draw call, to check the restart without any
 * level. The game gets a score label and a theme, and then a restart into another theme. Checks
 * before and after the mask closes show when the old state gives way to the new.
 */
#include "play/PlayNode.h"

#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "foundation/InteractionsManager.h"
#include "tests/play/PlayedLevel.h"
#include "themes/Theme.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"

#include <doctest/doctest.h>

namespace {

// A point a frame.
struct Counting : PlayNode {
    static Counting* create() { return make<Counting>(); }
    void drawOpenGL() override {
        // Without this the score would go on rising under the closing mask, and the 5 expected
        // below wouldn't hold.
        if (resetting) return;
        ++score;
        updateScore();
    }
    void ButtonActionQuit() override { hasQuit = true; }

    bool hasQuit = false;
};

}  // namespace

TEST_CASE("a game without a level is restarted behind the mask, in a new theme") {
    Stage stage(HeadlessScreen::Kind::None, {440, 900});
    DeviceInfo::getInstance().init({440, 900});
    ScreenManager::sharedInstance().initialize();
    const ThemeManager& themes = ThemeManager::sharedInstance();
    Counting* game = Counting::create();
    stage.scene->addChild(game);
    game->layout();
    game->createScore(true);
    game->setCurrentTheme(themes.themeForType(ThemeTypeCity));
    stage.step(5);
    CHECK(game->scoreLabel->text() == "5");

    game->outcomeReported = true;
    game->coins = 3;
    game->resetAnimated(themes.themeForType(ThemeTypeSea));
    // After 8 frames the mask hasn't closed yet, so the old score and theme must still be in
    // place.
    stage.step(8);
    CHECK(game->score == 5);
    CHECK(game->theme->type == ThemeTypeCity);
    stage.step(30);
    CHECK(game->theme->type == ThemeTypeSea);
    // The steps add up to 43, so this score shows that counting paused and began anew.
    CHECK(game->score < 30);
    CHECK(game->coins == 0);
    CHECK_FALSE(game->outcomeReported);
    CHECK_FALSE(game->maskLayer->isVisible());
    CHECK_FALSE(InteractionsManager::sharedInstance().isIgnoring());

    game->quitButton->clickCallback(nullptr);
    CHECK(game->hasQuit);
}
