#pragma once

#include "world/Achievable.h"
#include "world/OpponentDescriptor.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class LevelDescriptor;
class Theme;

enum OperationType : std::int32_t { OperationTypeLevels, OperationTypeMiniGame };

enum OperationCostType : std::int32_t {
    OperationCostTypeFree = 0,
    OperationCostTypeCash = 2,
    OperationCostTypeTicket = 3,
};

enum OperationResultType : std::int32_t {
    OperationResultTypePass,
    OperationResultTypeFail,
    OperationResultTypeExpires,
};

// A live event: a chain of levels, which the player enters for a fee and plays in runs. The best
// run counts on the leaderboard, whose first places win something when the event is over.
class OperationDescriptor : public Achievable {
public:
    // OperationDescriptor.cpp: what the event asks for, and how the present run stands
    OperationDescriptor();
    ~OperationDescriptor() override;
    bool loadJSONIfNeeded() override;
    std::string resourcePrefix() const override { return "em-op"; }

    OperationType type() { return loaded(operationType); }
    int modeType() { return loaded(modeCode); }
    int theme() { return loaded(themeType); }
    Theme* getTheme();
    int endCount() { return loaded(progressionGoal); }

    OperationCostType costType() { return loaded(entryCostType); }
    int costAmount() { return loaded(entryCostAmount); }
    int costRestartIncrement() { return loaded(entryCostIncrement); }
    int increasedCostAmount();  // of the next run
    std::string costTypeToString();

    bool hasLimitedRestarts() { return restartLimitFail() > 0; }
    int restartLimitFail() { return loaded(restartLimitOnFail); }
    int restartsLeft();
    int restartLimitVictory() { return loaded(restartLimitOnVictory); }
    int replaysLeft() { return restartLimitVictory() - completes; }  // below 0 when there were more runs
    bool isReplayable() { return restartLimitVictory() < 1 || replaysLeft() > 0; }
    bool waitingForReplay();
    bool isRewardVideoPlayButtonAvailable();
    std::string callToAction();  // in the player's language

    bool progressionIsComplete() { return progression >= endCount(); }
    bool isComplete();  // is the run over?
    OperationResultType resultType();
    void reset();    // for the next run
    void persist();  // what the player has reached

    int databaseId = -1;  // its row; -1: not stored yet
    std::string leaderboardId;
    OperationType operationType = OperationTypeLevels;
    int modeCode = 0, themeType = 0;
    int progressionGoal = 0;                                // levels of a run
    int restartLimitOnFail = 0, restartLimitOnVictory = 0;  // of levels in a run, and of runs; below 1: no limit
    OperationCostType entryCostType = OperationCostTypeFree;
    int entryCostAmount = 0, entryCostIncrement = 0;  // the increment for each run before
    int resetsByVideo = 0, secondRefillCount = 0;     // restarts that a refill brings

    // The present run, and the best one
    int restarts = 0, progression = 0, stars = 0, score = 0;
    int bestProgression = 0, bestStars = 0, bestScore = 0;
    int completes = 0;                                   // runs entered
    bool playing = false, inProgress = false;            // ever entered, and in a run
    bool bonus = false, claimed = false, popup = false;  // popup: it was shown once

private:
    bool usedUpRestarts() { return hasLimitedRestarts() && restarts >= restartLimitOnFail; }

public:
    // OperationDescriptor_content.cpp: levels and pictures
    LevelDescriptor* levelAtIndex(int index);  // after the last one the first again; null without levels
    bool isPlayable() { return type() == OperationTypeLevels && levelAtIndex(0); }
    void loadLevels();
    void readLevels(const rapidjson::Value& file);
    std::string contentURL() { return loaded(contentAddress); }
    bool isContentDownloaded() { return isStored(loaded(contentKey)); }
    bool isContentDownloading() { return isUnderWay(loaded(contentKey)); }
    void downloadContentIntoResources(const DownloadCompletion& completion);
    std::string getContentResourcePath() { return pathOf(loaded(contentKey)); }
    std::string getPictureResourcePath() override;  // a built-in one without a file of its own
    std::string getBannerResourcePath() override;
    bool hasStandardThemePicture() { return Achievable::getPictureResourcePath().empty(); }
    bool isReady();        // are all files there that it names?
    void notifyIfReady();  // posts "event_manager_new_operation_notification"

    std::vector<std::unique_ptr<LevelDescriptor>> levels;
    std::string contentAddress, contentKey;

    // OperationDescriptor_leaderboard.cpp: the player among the others
    static constexpr int noRank = 1000000;
    int getLeaderboardScore();
    int getLeaderboardRank();                // from 1, in the present order
    void updateSortedOpponents(bool track);  // sorts by score once the player takes part
    void trackChangeRank();
    int getCapacity() { return loaded(leaderboardCapacity); }
    void addOpponent(std::unique_ptr<OpponentDescriptor> opponent);
    OpponentDescriptor* opponentForUserID(const std::string& userId) const;

    // No service keeps the scores.
    void postScore() {}
    void updateLeaderboard() {}
    void findOpponents(const std::function<void(bool, int, bool)>&) {}

    OpponentDescriptor playerEntry;
    std::vector<std::unique_ptr<OpponentDescriptor>> opponents;
    std::vector<OpponentDescriptor*> sortedOpponents;  // with the player
    int leaderboardCapacity = 0;                       // places that count
    int lastRank = -1;

    // OperationDescriptor_rewards.cpp
    bool achievementIsAchieved(const AchievementDescriptor* achievement) override;
    bool isGranted(const AchievementDescriptor* achievement);  // achieved, and not for others
    bool rewardsPending();                                     // for the final place
    bool progressionRewardsPending();
    std::vector<const AchievementDescriptor*> claimRewards(
        AchievementDescriptorType type) override;  // each time; stores it

private:
    bool hasGranted(AchievementDescriptorType type);

public:
    // OperationDescriptor_reports.cpp: parameters of events
    ValueMap dnaEventDictionary() const override;
    ValueMap dnaEventDictionaryWithProgression() const;
    ValueMap dnaEventOperationEntry(bool repeat);
    ValueMap dnaEventOperationSummary(bool repeat, bool watchedVideo, bool bonusReward, int points,
                                      OperationResultType result, int failLevel);
    ValueMap dnaEventOperationLeaderboard(int points, int rank) const;
};

bool compareOpponents(const OpponentDescriptor* a, const OpponentDescriptor* b);
