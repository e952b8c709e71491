#pragma once

#include "ui/PopupView.h"
#include "ui/TitleBarViewDelegate.h"

class HeaderBarView;
class ScrollViewContainerWithBottomPadding;

// A full screen under a header with the player's coins, whose cross closes it. Set the header's
// title; the screen may have a list.
class HeaderPopupView : public PopupView, public TitleBarViewDelegate {
public:
    bool init() override;
    void setTheme(Theme* theme) override;
    void layoutFullScreen(Size screen) override;  // places the header: call it first
    void updateForBanners() override;
    void titleBarViewRightButtonAction(TitleBarView*) override { hide(); }

protected:
    virtual void fillBar(TitleBarView* bar);  // a screen may want other amounts, or no cross
    static void addCross(TitleBarView* bar);
    void createList(float width);  // in the middle, from the header down

    UnownedPtr<HeaderBarView> header = nullptr;
    UnownedPtr<ScrollViewContainerWithBottomPadding> list = nullptr;
};
