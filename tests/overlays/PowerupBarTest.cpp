/*
 * Checks the bar of power-ups: what a tap does with and without stock, which buttons are shown and
 * which is green, and how the tutorial gives its present. BarStage is the bar's delegate and notes
 * each call as a word, so a test compares the whole course as one story such as "pauses, uses,
 * goes on". Using and spending are separate steps: usePowerup() only reports the use, and apply()
 * takes one from the stock. The last test goes through the table of power-ups and looks for
 * missing texts and pictures.
 */
#include "overlays/PowerupAllButtonView.h"

#include "ads/PexoraSdk.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/OneTimeBoolean.h"
#include "overlays/PowerupAllButtonViewDelegate.h"
#include "overlays/PowerupDetailPopupView.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "themes/ThemeManager.h"
#include "ui/SpriteMaskedButtonWithBackground.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/Economy.h"
#include "world/LevelDescriptor.h"
#include "world/PowerUpDescriptor.h"
#include "world/PowerUpTable.h"
#include "world/WorldDescriptor.h"
#include "world/WorldPosition.h"

#include <doctest/doctest.h>
#include <algorithm>
#include <utility>

namespace {

struct BarStage : PopupStage, PowerupAllButtonViewDelegate {
    BarStage() {
        bar->delegate = this;
        bar->theme = ThemeManager::sharedInstance().themeForType(ThemeTypeCity);
        bar->spacing = 10;
        stage.scene->addChild(bar);
        bar->setFrame({0, 100, 720, 60});
        settings.setupDefibrillatorPowerup(1, 1, 100);
    }
    // The settings are shared by the whole program and outlive this fixture, so they are put back
    // for the tests that follow.
    ~BarStage() { settings.defibrillatorEnabled = settings.powerupsTutorial = settings.abTestsApplied = 0; }

    void powerUpAllButtonViewUse(PowerupAllButtonView*, PowerUpType, bool fromTutorial, bool) override {
        note(fromTutorial ? "teaches" : "uses");
    }
    void powerUpAllButtonViewDidShowPopup(PowerupAllButtonView*) override { note("pauses"); }
    void powerUpAllButtonViewDidHidePopup(PowerupAllButtonView*) override { note("goes on"); }

    LevelDescriptor* level(int world, int position) const {
        // The position isn't checked, so it has to lie within the levels of that world.
        return player.world->worldAtIndex(world)->levels[position];
    }

    Progress player;
    SettingsManager& settings = SettingsManager::sharedInstance();
    const ForwardRefPtr<PowerupAllButtonView> bar = PowerupAllButtonView::create();
};

}  // namespace

TEST_CASE_FIXTURE(BarStage, "a power-up is used at once, or offered for a video, and leaves the stock when applied") {
    // With stock the use is reported at once and the count stays, as 3 does in the first case.
    // Without stock a popup opens and each letter of answers is one step: in "u-p" an unpaid video
    // leaves it open, the next tap gets no answer, and the last is paid. In "cp" the reward still
    // arrives after closing, but nothing is used. Outside a level nothing happens, and a golden
    // gun out of stock isn't offered for a video.
    const struct {
        PowerUpType type;
        int stock;
        const char *answers, *story;  // p paid, u unpaid, - none; c closes the popup before
        int left;                     // when it wasn't applied
        bool isPlaying = true;
    } cases[] = {
        {PowerUpTypeRocketLauncher, 3, "", "uses", 3},
        {PowerUpTypeRocketLauncher, 3, "", "", 3, false},
        {PowerUpTypeRocketLauncher, 0, "p", "pauses, uses, goes on", Economy::powerUpsPerVideo},
        {PowerUpTypeGrenade, 0, "u-p", "pauses, uses, goes on", Economy::powerUpsPerVideo},
        {PowerUpTypeReload, 0, "c", "pauses, goes on", 0},
        {PowerUpTypeReload, 0, "cp", "pauses, goes on", Economy::powerUpsPerVideo},  // nobody waits for it any more
        {PowerUpTypeReload, 0, "", "", 0, false},
        {PowerUpTypeDefibrillator, 1, "", "uses", 1},
        {PowerUpTypeDefibrillator, 0, "p", "pauses, uses, goes on", Economy::powerUpsPerVideo},
        {PowerUpTypeGoldenGun, 1, "", "uses", 1},
        {PowerUpTypeGoldenGun, 0, "", "", 0},
    };
    // Keeps the video from answering by itself; the letters decide when and how it does.
    Partner::settings().videoEnd = Partner::VideoEnd::Unanswered;
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        PowerUpDescriptor* powerUp = player.world->powerUpForType(c.type);
        powerUp->setCount(c.stock);
        // A null level stands for a bar that is shown while nobody plays.
        bar->usePowerup(c.type, c.isPlaying ? level(WorldPositionClassic, 2) : nullptr, false);
        stepSlide();
        // Held by a counted pointer, because isShown() is still asked after the popup has closed.
        const ForwardRefPtr<PowerupDetailPopupView> popup = part<PowerupDetailPopupView>(stage.scene);
        CHECK(static_cast<bool>(popup) == (*c.answers != 0));
        for (const char* answer = c.answers; *answer; ++answer) {
            if (*answer == 'c') {
                // The claim comes before hiding, so a later answer belongs to a popup that is gone
                // but had asked for its video.
                popup->Claim();
                popup->hide();
                stepSlide();
                continue;
            }
            // After closing there is no button left to tap, and only the answer is sent.
            if (popup->isShown()) tap(stage, part<TitleIconSpriteMaskedButtonWithBackground>(popup));
            // The answer names the place the video was asked for; 1 after the sign means paid, 0
            // unpaid.
            const std::string place = PowerUpDescriptor::typeToVideoPlace(c.type);
            if (*answer != '-') PexoraSdk::Jni_AdVideoResult(place + (*answer == 'p' ? "#1" : "#0"));
            stepSlide();
        }
        CHECK(told() == c.story);
        CHECK(powerUp->count == c.left);
        bar->apply(c.type);
        // One is taken, but an empty stock stays at 0: 3 becomes 2, and 0 doesn't become -1.
        CHECK(powerUp->count == std::max(c.left - 1, 0));
    }
}

TEST_CASE_FIXTURE(BarStage, "only the armed weapon is green, until it is fired") {
    constexpr PowerUpType rocket = PowerUpTypeRocketLauncher, grenade = PowerUpTypeGrenade, reload = PowerUpTypeReload;
    for (const PowerUpType type : {rocket, grenade, reload}) player.world->powerUpForType(type)->setCount(2);
    // The tint has no blue part when the button is green.
    const auto isGreen = [&](PowerUpType type) { return part<Sprite>(bar->buttonForType(type))->tint().b == 0; };
    const struct {
        PowerUpType type;
        bool isApplied;
        // Arming the grenade takes the green from the rocket launcher. A reload works at once and
        // leaves the grenade armed, and only firing the grenade ends its green.
        PowerUpType green;
    } cases[] = {{rocket, false, rocket}, {grenade, false, grenade}, {reload, true, grenade}, {grenade, true, {}}};
    for (const auto& c : cases) {
        CAPTURE(c.type);
        bar->usePowerup(c.type, level(WorldPositionClassic, 2), false);
        if (c.isApplied) bar->apply(c.type);
        for (const PowerUpType type : {rocket, grenade, reload}) CHECK(isGreen(type) == (type == c.green));
    }
    CHECK(told() == "uses, uses, uses, uses");
}

TEST_CASE_FIXTURE(BarStage, "the first levels hide what the player neither has nor was taught") {
    constexpr int classic = WorldPositionClassic, mixed = WorldPositionSinglePlay;
    // Hiding needs the tutorial switched on, applied settings and an early level: position 7 still
    // hides, 8 doesn't. A stock of 2 grenades or a finished rocket lesson brings back just that
    // button. A player who has opened level 9 sees all three even when he returns to the first,
    // and so does one in the world of grenades.
    const struct {
        int tutorial, world, position, grenades, lastOpen;
        const char* shown;
        bool isTaught = false, isConfigured = true;
    } cases[] = {
        {0, classic, 0, 0, 0, "rocket grenade reload"},
        {1, classic, 0, 0, 0, ""},
        {1, classic, 7, 2, 7, "grenade"},
        {1, mixed, 7, 0, 7, "rocket", true},
        {1, classic, 8, 0, 8, "rocket grenade reload"},
        {1, classic, 0, 0, 9, "rocket grenade reload"},
        {1, WorldPositionGrenades, 0, 0, 0, "rocket grenade reload"},
        {1, classic, 0, 0, 0, "rocket grenade reload", false, false},
    };
    const std::pair<PowerUpType, const char*> names[] = {{PowerUpTypeGoldenGun, "golden gun"},
                                                         {PowerUpTypeRocketLauncher, "rocket"},
                                                         {PowerUpTypeGrenade, "grenade"},
                                                         {PowerUpTypeReload, "reload"}};
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        Store::open("");
        // The answer is ignored: asking once marks the lesson as done, which is what this case
        // needs.
        if (c.isTaught) OneTimeBoolean::neverDoneBeforeForKey("tutorial_powerup_rocketlauncher");
        settings.powerupsTutorial = c.tutorial;
        settings.abTestsApplied = c.isConfigured;
        // Positions up to lastOpen are open and the rest locked, which also undoes the case
        // before.
        for (int i = 0; i < 20; ++i) level(classic, i)->locked = i > c.lastOpen;
        player.world->powerUpForType(PowerUpTypeGrenade)->setCount(c.grenades);
        bar->level = level(c.world, c.position);
        bar->refresh();

        std::string shown;
        // A hidden button takes no room. With a spacing of 10 and buttons of 50 the visible ones
        // would stand at 10, 70 and 130.
        float x = bar->spacing;  // they leave no gaps
        for (const auto& [type, name] : names) {
            const Node* button = bar->buttonForType(type);
            if (!button->isVisible()) continue;
            shown += (shown.empty() ? "" : " ") + std::string(name);
            CHECK(button->position().x == x);
            x += bar->buttonSize() + bar->spacing;
        }
        CHECK(shown == c.shown);
    }
    for (const PowerUpRow& row : powerUpRows)  // the ambulance comes by itself
        CHECK((bar->buttonForType(row.type) || row.type == PowerUpTypeDefibrillator));
}

TEST_CASE_FIXTURE(BarStage, "the tutorial's gift can't be declined, and is used by the player's own tap") {
    const PowerUpDescriptor* rockets = player.world->powerUpForType(PowerUpTypeRocketLauncher);
    bar->showTutorialPopup(PowerUpTypeRocketLauncher, level(WorldPositionClassic, 7), false);
    stepSlide();
    auto* popup = part<PowerupDetailPopupView>(stage.scene);
    REQUIRE(popup);
    // Kept alive by a counted pointer, since the first tap may close the popup and the second
    // still needs the node.
    const ForwardRefPtr<Node> free = part<TextMaskedButtonWithBackground>(popup);
    CHECK(textsOf(free) == engine::format("+%d FREE", Economy::taughtPowerUps));
    for (int i = 0; i < 2; ++i) tap(stage, free);  // in haste
    stepSlide();
    CHECK(told() == "teaches, goes on");
    // The second tap must not give the present again, and the use has not yet taken anything from
    // the stock.
    CHECK(rockets->count == Economy::taughtPowerUps);
}

TEST_CASE("each power-up has its texts and pictures") {
    for (const PowerUpRow& row : powerUpRows) {
        CAPTURE(row.shortName);
        const PowerUpLesson& lesson = row.lesson;
        // A text without a translation comes back unchanged, so equality reveals a missing entry.
        // Null means that the power-up has no such text.
        for (const char* text : {row.title, row.active, lesson.headline, lesson.use, lesson.tutorialHeadline})
            if (text) CHECK(localized(text) != text);
        for (const char* picture : {row.picture, row.buttonPicture, lesson.picture})
            if (picture) CHECK(Files::exists(picture));
    }
}
