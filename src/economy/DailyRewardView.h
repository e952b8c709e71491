#pragma once

#include "engine/Color.h"
#include "ui/HeaderPopupView.h"

#include <functional>
#include <string>
#include <vector>

class DailyRewardDescriptor;
class DailyRewardViewItem;

// The calendar of rewards. The player claims the day that is due, twice as much for a video, and
// then perhaps the next day for another one. Nothing else closes it.
class DailyRewardView : public HeaderPopupView {
public:
    static DailyRewardView* create() { return make<DailyRewardView>(); }
    bool init() override;
    void setTheme(Theme* theme) override;
    void layoutFullScreen(Size screen) override;
    void update(float) override;
    void willHide() override { eventSign(); }

    void claimAction() { claimDailyReward(1); }
    void doubleClaimAction();  // plays a video; after the first claim for the next day
    void claimDailyReward(int multiplier);
    void eventSign();

protected:
    void fillBar(TitleBarView* bar) override;

private:
    void createItems();
    float layoutItems();  // tells where they end
    void createButtons(float top);
    Node* addRockingButton(const std::string& text, Color color, float middleY);
    Node* addPlainButton(const char* textKey, float textSize, float top, std::function<void()> action);
    void didWatchVideo(const DailyRewardDescriptor* reward);

    std::vector<DailyRewardViewItem*> items;
    UnownedPtr<Node> claimButton = nullptr, declineButton = nullptr;
    UnownedPtr<Node> doubleButton = nullptr, nextDayButton = nullptr;  // they rock, and cost a video

    int shownDay = 0;
    int framesToClaim = 0, rockingFrames = 0;
    float rockingStep = 0;                                          // degrees a frame
    bool isClaimed = false, isDoubled = false, hasNextDay = false;  // in this popup
};
