#pragma once

#include "mainscreen/MenuModeView.h"

// The way to the VIP levels, with the time until the next one.
class VIPMenuModeView : public MenuModeView {
public:
    static VIPMenuModeView* create() { return make<VIPMenuModeView>(); }
    void startVIPTimer();  // after the frame is set, and when progress may have changed
};
