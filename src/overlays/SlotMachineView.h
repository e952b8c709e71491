#pragma once

#include "ui/PopupView.h"
#include "ui/TitleBarViewDelegate.h"
#include "world/RandomGiftDescriptor.h"

#include <array>

class MaskedButtonWithBackground;
class SlotMachineViewColumn;
class TitleBarView;

// Three reels, which the player stops one by one. The first spin is free, each further one costs a
// video. A prize is claimed before the machine can be left.
class SlotMachineView : public PopupView, public TitleBarViewDelegate {
public:
    static SlotMachineView* create() { return make<SlotMachineView>(); }
    bool init() override;
    void layoutFullScreen(Size screen) override;
    void update(float seconds) override;
    void titleBarViewRightButtonAction(TitleBarView*) override { hide(); }

    void play();
    void claim();
    void replay();

private:
    // SlotMachineView_layout.cpp
    void createCabinet(Point top, float signHeight);
    Node* createLever() const;
    void createReels(Point top);
    void createButtons(Point top);
    void createClaimButton();

    void stopNextColumn();
    void resetColumns();
    void setSpeed(float newSpeed);
    void completePlaying();

    std::array<SlotMachineViewColumn*, 3> columns{};  // in the order in which they stop
    float tileSize = 0, speed = 0;                    // points, and points a frame
    bool isPlaying = false;
    int stops = 0, framesSinceClick = 0;
    RandomGiftDescriptor prize;  // while it can be claimed

    UnownedPtr<TitleBarView> titleBar = nullptr;
    UnownedPtr<Node> lever = nullptr;
    UnownedPtr<Label> tutorialLabel = nullptr;
    UnownedPtr<MaskedButtonWithBackground> playButton = nullptr, replayButton = nullptr, claimButton = nullptr;
};
