#pragma once

#include "scenes/OperationSceneDelegate.h"
#include "ui/PopupView.h"
#include "ui/PopupViewDelegate.h"
#include "ui/TitleBarViewDelegate.h"

#include <cstdint>
#include <functional>
#include <string>

class ActivityIndicatorNode;
class LoadingLayerView;
class MaskedButtonWithBackground;
class OperationDescriptor;

// An operation's screen: what it is about, the way into it, and its leaderboard. Without an
// operation it takes the one that the hub would show.
class OperationView : public PopupView,
                      public TitleBarViewDelegate,
                      public PopupViewDelegate,
                      public OperationSceneDelegate {
public:
    // OperationView.cpp: the screen, whose upper part stays
    static OperationView* create() { return make<OperationView>(); }
    OperationView();
    ~OperationView() override;
    bool init() override;
    void layoutFullScreen(Size screen) override;
    void didShow() override;
    void titleBarViewRightButtonAction(TitleBarView* bar) override;
    void titleBarViewLeftButtonAction(TitleBarView* bar) override;
    void popupViewWillHide(PopupView* popup) override;
    static void fitSpriteSize(Sprite* sprite, Size box);  // covers the box, undistorted

    UnownedPtr<OperationDescriptor> operation = nullptr;

private:
    void showOperation();
    void createElements(Size size);
    float createTexts(float y);
    float createCountdown(float y);
    void createPicture(float bottom);
    void updateListBadge();
    void handleTimerStateChange();

    UnownedPtr<TitleBarView> titleBar = nullptr;
    Size viewSize;
    std::int64_t lastTimerRefresh = 0;  // 0: never

public:
    // OperationView_entry.cpp: into a run, and back
    void buttonAction();
    void rewardVideoButtonAction();
    void willCloseGameScene() override;
    void createLoadingLayer();  // until the leaderboard is told to be new

private:
    void signInToNakama(std::function<void(bool signedIn)> completion);
    bool payEntry();
    void enterRun();
    void playOperation();
    bool isInFront() const;  // may it open something?

    ForwardRefPtr<LoadingLayerView> loadingLayer;

public:
    // OperationView_lowerArea.cpp: buttons, progression and leaderboard
    void refreshOperation();
    void createOperationLeaderboard();
    static void checkPendingRewards(OperationDescriptor* operation);  // pays them once and shows them

private:
    void finishRun();
    void createButtons();
    MaskedButtonWithBackground* createTextButton(const std::string& text, float x, float width);
    MaskedButtonWithBackground* createPriceButton(const std::string& text, float x, float width);
    void createVideoButton(const std::string& text, Rect buttonFrame);
    void addButton(MaskedButtonWithBackground* button, Rect buttonFrame);
    void addProgression();
    void waitForLeaderboard();
    void timeoutUpdateLeaderboard(float seconds);
    void didUpdateLeaderboard();

    bool waitingForLeaderboard = false;
    UnownedPtr<Node> lowerArea = nullptr;
    UnownedPtr<ActivityIndicatorNode> leaderboardSpinner = nullptr;
    float lowerAreaHeight = 0;
    float cursorY = 0;  // the next free height in the lower area
};
