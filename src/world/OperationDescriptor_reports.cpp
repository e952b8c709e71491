/*
 * Builds the parameters of the event's reports by merging additions into smaller maps, so that the
 * summary contains all that the entry report has. Costs and progression are read at the moment of
 * the call, which makes it matter whether the run has already been counted or reset.
 */
#include "services/ApplicationUtils.h"
#include "world/OperationDescriptor.h"

ValueMap OperationDescriptor::dnaEventDictionary() const {
    return {{"game_mode", "operations"}, {"operation_id", referenceId}};
}

ValueMap OperationDescriptor::dnaEventDictionaryWithProgression() const {
    // Progression starts at 0 and the reported levels at 1, so a run that has just begun reports
    // level 1.
    return ApplicationUtils::mergeValueMaps(dnaEventDictionary(), {{"level_id", progression + 1}});
}

// The cost follows from the number of runs entered so far. Once completes has gone up, the same
// call reports the higher price of the run after.
ValueMap OperationDescriptor::dnaEventOperationEntry(bool repeat) {
    return ApplicationUtils::mergeValueMaps(dnaEventDictionaryWithDates(),
                                            {{"operation_entry_cost_type", costTypeToString()},
                                             {"operation_entry_cost", increasedCostAmount()},
                                             {"operation_repeat_flag", repeat}});
}

ValueMap OperationDescriptor::dnaEventOperationSummary(bool repeat, bool watchedVideo, bool bonusReward, int points,
                                                       OperationResultType result, int failLevel) {
    // The names stand in the order of OperationResultType, whose value is the index. A new result
    // needs its name at the same place here.
    constexpr const char* results[] = {"pass", "fail", "expires"};
    ValueMap parameters = ApplicationUtils::mergeValueMaps(dnaEventOperationEntry(repeat),
                                                           {{"operation_result", results[result]},
                                                            {"operation_leaderboard_points", points},
                                                            {"operation_watch_video_flag", watchedVideo},
                                                            {"operation_bonus_reward_flag", bonusReward}});
    // The level is added for failed runs only. Level 0 is reported, while a negative number such
    // as -1 leaves the parameter out.
    if (result == OperationResultTypeFail && failLevel >= 0) parameters["operation_fail_level"] = failLevel;
    return parameters;
}

ValueMap OperationDescriptor::dnaEventOperationLeaderboard(int points, int rank) const {
    return ApplicationUtils::mergeValueMaps(dnaEventDictionaryWithDates(),
                                            {{"leaderboard_player_rank", rank}, {"leaderboard_points", points}});
}
