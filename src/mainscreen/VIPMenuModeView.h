#pragma once

#include "mainscreen/MenuModeView.h"

class VIPNextLevelTimer;

// The way to the VIP levels, with the time until the next one.
class VIPMenuModeView : public MenuModeView {
public:
    static VIPMenuModeView* create() { return make<VIPMenuModeView>(); }
    void setVisible(bool visible) override;  // stops and goes on with the countdown
    void startVIPTimer();                    // after the frame is set, and when progress may have changed

private:
    UnownedPtr<VIPNextLevelTimer> timer = nullptr;
};
