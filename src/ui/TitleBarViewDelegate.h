/*
 * Passes taps on a title bar's two end buttons on; only the right one must be handled.
 */
#pragma once

class TitleBarView;

class TitleBarViewDelegate {
public:
    virtual void titleBarViewRightButtonAction(TitleBarView* bar) = 0;
    virtual void titleBarViewLeftButtonAction(TitleBarView*) {}

protected:
    ~TitleBarViewDelegate() = default;
};
