#pragma once

#include "ui/PopupView.h"
#include "ui/TitleBarViewDelegate.h"
#include "world/RandomGiftDescriptor.h"

#include <memory>
#include <vector>

class CharacterDescriptor;
class InteractionLock;
class TitleBarView;

// A machine that gives coins, tickets or characters for a ticket or a video.
class VendingMachineView : public PopupView, public TitleBarViewDelegate {
public:
    // VendingMachineView.cpp: from the tap to the gift
    static VendingMachineView* create() { return make<VendingMachineView>(); }
    VendingMachineView();
    ~VendingMachineView() override;
    bool init() override;
    void titleBarViewRightButtonAction(TitleBarView*) override { hide(); }

    void OnPlayButtonClicked(Object* sender);  // the free button's play costs no ticket
    void rvPlayButtonClicked();
    void animateNewBall();
    void getNewCharacter();  // or another gift

    using Characters = std::vector<CharacterDescriptor*>;
    static Characters unlockedCharacter(Characters characters);  // those of them
    static Characters lockedCharacter(Characters characters);

    UnownedPtr<CharacterDescriptor> lastCharacter = nullptr;  // whom it gave
    std::vector<RandomGiftDescriptor> gifts;                  // that it can give

private:
    void giveCharacter();

    std::unique_ptr<InteractionLock> playLock;  // until the gift is there

public:
    // VendingMachineView_layout.cpp
    void layoutFullScreen(Size screen) override;
    void addBall(float x, float y, float size);

private:
    void createMachine(Size size);
    void createGlass(Rect place);
    void createButtons(float top);

    UnownedPtr<TitleBarView> titleBar = nullptr;
    UnownedPtr<Node> panel = nullptr, freeButton = nullptr;
    UnownedPtr<Node> balls = nullptr;  // behind the glass
    UnownedPtr<Sprite> machine = nullptr, prizeBall = nullptr;
    float outletSize = 0;
};
