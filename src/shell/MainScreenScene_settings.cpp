/*
 * Carries remote configuration values into SettingsManager. Both entry points read text through
 * remoteValue, where an empty string counts as no value, and turn it into numbers. checkABTests
 * treats its keys one by one, then the ones with a format of their own; checkVorlanConfiguration
 * treats the VIP numbers as one group.
 */
#include "ads/VorlanManager.h"
#include "foundation/TextUtils.h"
#include "mainscreen/MainScreenViewBase.h"
#include "services/MainScreenLayout.h"
#include "services/SettingsManager.h"
#include "shell/MainScreenScene.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

#include <algorithm>
#include <cstdlib>

namespace {

// Ties a remote key to the member it fills, so that another plain number needs only a row in a
// table.
struct NumberSetting {
    const char* key;
    int SettingsManager::*setting;
};

constexpr NumberSetting tests[] = {
    {"ftue_level1", &SettingsManager::ftueLevel1},
    {"equip_now_character", &SettingsManager::equipNowCharacter},
    {"play_now_mode", &SettingsManager::playNowMode},
    {"swap_grenades_hostages", &SettingsManager::swapGrenadesHostages},
    {"powerups_tutorial", &SettingsManager::powerupsTutorial},
    {"single_play_mode_test", &SettingsManager::singlePlayModeTest},
    {"first_banner_level", &SettingsManager::firstBannerLevel},
};

constexpr NumberSetting vipPacing[] = {
    {"subscription_level_requirement", &SettingsManager::vipLevelRequirement},
    {"subscription_interstitial_levels_played_freq", &SettingsManager::vipLevelFrequency},
    {"subscription_interstitial_launch_freq", &SettingsManager::vipLaunchFrequency},
    {"subscription_interstitial_homescreen_freq", &SettingsManager::vipMainScreenFrequency},
    {"subscription_interstitial_freq_max_session", &SettingsManager::vipMaxPerRun},
    {"subscription_interstitial_freq_max_total", &SettingsManager::vipMaxTotal},
};

std::string remoteValue(const char* key) {
    return VorlanManager::sharedInstance().configurationVariableForKey(key);
}

// Text that doesn't begin with a number gives 0, and so does empty text.
int number(const std::string& text) {
    return std::atoi(text.c_str());
}

// "enabled,every how many fails,popups a day"; what is missing keeps its default.
void setUpDefibrillator(const std::string& text) {
    // "1,3" gives 1, 3 and 10. Fields after the third are ignored.
    int numbers[] = {0, 5, 10};
    int* next = numbers;
    for (const std::string& field : Utils::splitString(text, ","))
        if (!field.empty() && next != std::end(numbers)) *next++ = number(field);
    SettingsManager::sharedInstance().setupDefibrillatorPowerup(numbers[0], numbers[1], numbers[2]);
}

// The banner needn't wait for a player who is past the first level.
void setUpFirstBannerTime(const std::string& text) {
    SettingsManager& settings = SettingsManager::sharedInstance();
    const LevelDescriptor* newest =
        WorldManager::sharedInstance().worldAtIndex(WorldPositionClassic)->lastUnlockedLevel();
    // Without any unlocked level the remote time applies, as it does on the first level at
    // position 0.
    settings.firstBannerTime = newest && newest->position >= 1 ? 0 : number(text);
    settings.firstBannerReferenceDate = ApplicationUtils::getCurrentTime();
}

}  // namespace

// A key without a value leaves its setting alone.
void MainScreenScene::checkABTests() {
    SettingsManager& settings = SettingsManager::sharedInstance();
    if (const std::string cohort = remoteValue("ab_experiment_name"); !cohort.empty())
        VorlanManager::sharedInstance().trackEvent("ab_cohort", ValueMap{{"cohort_name", cohort}});
    for (const NumberSetting& test : tests)
        if (const std::string value = remoteValue(test.key); !value.empty()) settings.*test.setting = number(value);
    // Follows the loop, so the new test values are already in the settings.
    WorldManager::sharedInstance().changeModeContentLockRequirements();

    // Called even without a value; the defibrillator is then set up with 0, 5 and 10.
    setUpDefibrillator(remoteValue("new_powerup_defibrillator"));
    settings.abTestsApplied = true;
    if (const std::string value = remoteValue("secret_base_test"); !value.empty())
        settings.mainScreenLayout = number(value) < 1 ? MainScreenLayoutColumn : MainScreenLayoutSecretBase;
    if (const std::string value = remoteValue("first_banner_time"); !value.empty()) setUpFirstBannerTime(value);
    // Comes last, when the banner's first level and time have been taken over.
    settings.CreateBannerIfPossible();
}

// One value is enough to replace all of them; the missing ones are 0 then.
void MainScreenScene::checkVorlanConfiguration() {
    SettingsManager& settings = SettingsManager::sharedInstance();
    const auto hasValue = [](const NumberSetting& row) { return !remoteValue(row.key).empty(); };
    // If only the launch frequency arrives, as "3", it becomes 3 and the other five become 0. With
    // no value at all the loop is skipped and every number stays.
    if (std::ranges::any_of(vipPacing, hasValue)) {
        for (const NumberSetting& row : vipPacing) {
            const std::string value = remoteValue(row.key);
            VorlanManager::sharedInstance().trackEvent(row.key, ValueMap{{"value", value}});
            settings.*row.setting = number(value);
        }
    }
    // Set in either case, whether or not a value came.
    settings.setDidReceiveVIPRemoteConfig();
}
