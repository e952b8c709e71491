#pragma once

#include "mainscreen/ModeView.h"

#include <functional>

// A card that does one thing, wherever it is tapped.
class MenuModeView : public ModeView {
public:
    static MenuModeView* create() { return make<MenuModeView>(); }
    bool init() override;
    void createElements() override;
    void OnButtonClicked(Object* sender);
    void forcedButtonClick() { OnButtonClicked(nullptr); }

    bool titleIsCentered = false;
    float titleSize = 0;  // 0: the usual one
    std::function<void(Object* sender)> action;
};
