/*
 * Gives each event one named constant, so that sender and listener share a spelling: a mistyped
 * constant doesn't compile, while a mistyped text would just never match. Each text has to differ
 * from the others, or two events would become one. The pointers carry no type, so the type noted
 * behind a name is an agreement that both sides must keep; whoever changes it has to change
 * senders and listeners together.
 */
#pragma once

// What parts of the game tell each other without knowing who listens (engine/Events.h). After
// each name stands what travels as its user data; without a word, nothing does.
namespace Notifications {

// The application
constexpr const char* applicationDidBecomeActive = "application_did_become_active";
constexpr const char* applicationDidEnterBackground = "application_did_enter_background";
constexpr const char* applicationWillEnterForeground = "application_will_enter_foreground";
constexpr const char* didUpdateLaunchCount = "VorlanManager_did_update_launch_count";

// Scenes
constexpr const char* gameSceneWillBeShown = "game_scene_will_be_shown_notification";    // GameScene
constexpr const char* gameSceneWillBeHidden = "game_scene_will_be_hidden_notification";  // GameScene
// Carries the locked content, not the scene as gameSceneWillBeHidden does, so a handler for both
// has to look at the name before it reads the data.
constexpr const char* gameSceneWillHideForMode = "game_scene_will_hide_mode_playnow";    // ContentLockedDescriptor
// Apart from gameSceneWillBeHidden in name and in type: a listener for one doesn't hear the other.
constexpr const char* miniGameSceneWillBeHidden = "minigame_scene_will_be_hidden_notification";  // MiniGameScene
constexpr const char* didPlayNowOnModeUnlock = "did_playnow_on_mode_unlock_notification";  // ContentLockedDescriptor

// The player's progress
constexpr const char* didUpdateLevel = "did_update_level_notification";                         // LevelDescriptor
// Has the same user data as didUpdateLevel, so only the name tells the two apart.
constexpr const char* didUpdateLastLevel = "did_update_last_level_notification";                // LevelDescriptor
constexpr const char* didUpdateCurrentCharacter = "did_update_current_character_notification";  // CharacterDescriptor
constexpr const char* didUnlockContentLocked = "did_unlock_content_locked_notification";  // ContentLockedDescriptor
constexpr const char* didGetDailyReward = "did_get_daily_reward_notification";            // DailyRewardDescriptor
// From here to didUpdateLastServerDate nothing travels along: a listener learns that something
// changed and has to fetch the new value itself.
constexpr const char* didUpdateCoinCount = "did_update_coin_count_notification";
constexpr const char* didUpdateTicketCount = "did_update_ticket_count_notification";
constexpr const char* didUpdateLifeCount = "did_update_life_count_notification";
constexpr const char* didUpdatePowerUpCount = "did_update_power_up_count_notification";
constexpr const char* didAddSkips = "did_add_skips_notification";
constexpr const char* didUpdateVIPEnabled = "did_update_vip_enabled_notification";
constexpr const char* didGiveVIPContent = "did_give_vip_content_notification";
constexpr const char* didUpdateVIPContent = "did_update_vip_content_notification";
constexpr const char* didUpdateLastServerDate = "did_update_last_server_date_notification";

// Live events
constexpr const char* newOperation = "event_manager_new_operation_notification";  // OperationDescriptor
// Unlike newOperation it doesn't say which operation is meant.
constexpr const char* didUpdateLeaderboard = "event_manager_did_update_leaderboard_notification";

// Settings, consent and the review prompt
constexpr const char* didUpdateDuelDisabled = "did_update_duel_disabled_notification";
constexpr const char* didUpdateRemoveAds = "did_update_remove_ads_notification";
constexpr const char* didUpdateConsent = "vorlan_GDPR_did_update_settings_notifcation";  // sic
constexpr const char* reviewDidFinish = "store_review_manager_did_finish_notification";
// Begins like the text of reviewDidFinish, so names have to be compared whole.
constexpr const char* reviewDidFinishAndWillCloseApp =
    "store_review_manager_did_finish_and_will_close_app_notification";

}  // namespace Notifications
