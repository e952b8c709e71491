/*
 * Checks how values from a remote configuration end up in the settings. Each round resets the
 * shared settings, hands VorlanManager a map of texts, and runs the code that reads it, which is
 * either checkABTests or the opening of the hub. Settings are named by member pointers, so one
 * table can list the key, the text and the number expected from it. The recorded Java calls show
 * what the values set off besides.
 */
#include "ads/VorlanManager.h"
#include "services/SettingsManager.h"
#include "tests/shell/HubStage.h"
#include "world/ContentLockedDescriptor.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"

#include <doctest/doctest.h>

namespace {

using Setting = int SettingsManager::*;

// Resets by assigning to the shared object, so the reference stays valid. The destructor does the
// same with an empty map while the HubStage below it still exists, so no remote value is left for
// the next test.
struct RemoteStage : HubStage {
    ~RemoteStage() { configure({}); }
    void configure(std::map<std::string, std::string> values) {
        settings = SettingsManager();
        VorlanManager::sharedInstance().remoteConfiguration = std::move(values);
    }
    SettingsManager& settings = SettingsManager::sharedInstance();
};

}  // namespace

TEST_CASE_FIXTURE(RemoteStage, "a remote value changes its own setting only") {
    // Rows with the same key show how odd texts are read. For secret_base_test, 7 ends up as 2 and
    // "no" as 1. The defibrillator takes a list with commas, in which an empty entry is skipped:
    // "1,,7" sets defibrillatorEveryFails to 7, just as "1,3" sets it to 3.
    const struct {
        const char *key, *value;
        Setting setting;
        int expected;
    } cases[] = {
        {"ftue_level1", "0", &SettingsManager::ftueLevel1, 0},
        {"equip_now_character", "1", &SettingsManager::equipNowCharacter, 1},
        {"play_now_mode", "2", &SettingsManager::playNowMode, 2},
        {"swap_grenades_hostages", "1", &SettingsManager::swapGrenadesHostages, 1},
        {"powerups_tutorial", "1", &SettingsManager::powerupsTutorial, 1},
        {"single_play_mode_test", "1", &SettingsManager::singlePlayModeTest, 1},
        {"secret_base_test", "7", &SettingsManager::mainScreenLayout, 2},
        {"secret_base_test", "no", &SettingsManager::mainScreenLayout, 1},
        {"first_banner_level", "4", &SettingsManager::firstBannerLevel, 4},
        {"first_banner_time", "60", &SettingsManager::firstBannerTime, 60},
        {"new_powerup_defibrillator", "1", &SettingsManager::defibrillatorEnabled, 1},
        {"new_powerup_defibrillator", "1,3", &SettingsManager::defibrillatorEveryFails, 3},
        {"new_powerup_defibrillator", "1,,7", &SettingsManager::defibrillatorEveryFails, 7},
        {"new_powerup_defibrillator", "1,3,2", &SettingsManager::defibrillatorPopupsLeftToday, 2},
    };
    const SettingsManager usual;
    for (const auto& c : cases) {
        CAPTURE(c.key);
        CAPTURE(c.value);
        Store::open("");
        configure({{c.key, c.value}});
        MainScreenScene::checkABTests();
        CHECK(settings.*c.setting == c.expected);
        // Rows that share the key are left out, because one text may set several of them at once.
        for (const auto& other : cases)
            if (std::string(other.key) != c.key) CHECK(settings.*other.setting == usual.*other.setting);
    }
    CHECK(player.world->grenadesLock->required == 10000);
}

TEST_CASE_FIXTURE(RemoteStage, "the first banner waits for a new player only") {
    // An unlocked second level is enough to make the player no longer new. The 60 from the remote
    // side then has to end up as 0, and the ad is opened at once.
    player.world->worlds[0]->levels[1]->locked = false;
    configure({{"first_banner_time", "60"}});
    calls.clear();
    MainScreenScene::checkABTests();
    CHECK(settings.firstBannerTime == 0);
    CHECK(std::ranges::count(calls, "openAd", &Java::Call::method) == 1);
}

TEST_CASE_FIXTURE(RemoteStage, "one value for the VIP offer's pacing replaces all of it") {
    // The order here is the order of the numbers in the table below.
    const Setting pacing[] = {&SettingsManager::vipLevelRequirement, &SettingsManager::vipLevelFrequency,
                              &SettingsManager::vipLaunchFrequency,  &SettingsManager::vipMainScreenFrequency,
                              &SettingsManager::vipMaxPerRun,        &SettingsManager::vipMaxTotal};
    // A single remote value sets all the others to 0 instead of leaving them as usual. Numbers are
    // read leniently: " 20x" gives 20 and "x" gives 0. The events count the TJCustomEvent calls,
    // none without a remote value and otherwise as many as there are pacing settings.
    const struct {
        std::map<std::string, std::string> values;
        std::vector<int> pacing;
        int events;
    } cases[] = {
        {{}, {15, 0, 10, 10, 2, 3}, 0},
        {{{"subscription_level_requirement", " 20x"}}, {20, 0, 0, 0, 0, 0}, 6},
        {{{"subscription_interstitial_freq_max_total", "x"}}, {0, 0, 0, 0, 0, 0}, 6},
    };
    for (const auto& c : cases) {
        configure(c.values);
        calls.clear();
        open(MainScreenScene::createQuiet());
        std::vector<int> found;
        for (const Setting setting : pacing) found.push_back(settings.*setting);
        CHECK(found == c.pacing);
        CHECK(std::ranges::count(calls, "TJCustomEvent", &Java::Call::method) == c.events);
        CHECK(settings.didReceiveVIPRemoteConfig);
    }
}
