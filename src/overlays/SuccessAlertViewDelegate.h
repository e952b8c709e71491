#pragma once

class ContentLockedDescriptor;
class LevelDescriptor;
class SuccessAlertView;

// What the owner of a finished game hears of the panel that tells how it ended.
class SuccessAlertViewDelegate {
public:
    // A video has paid for three stars in the level that it was asked for, which may have been left since.
    virtual void successAlertViewDidGet3Stars(SuccessAlertView*, LevelDescriptor*) {}

    // At the first press after each show: true keeps the action until the review prompt has ended.
    virtual bool successAlertViewShouldDelayIndex(SuccessAlertView*) = 0;

    virtual void successAlertViewQuit(SuccessAlertView*) = 0;  // the panel stays
    virtual void successAlertViewNext(SuccessAlertView*) = 0;  // it hides
    virtual void successAlertViewRestart(SuccessAlertView*) = 0;
    virtual void successAlertViewStopGameView(SuccessAlertView*) {}  // a popup covers the panel
    virtual void successAlertViewStartGameView(SuccessAlertView*) {}
    virtual void successAlertViewDidShow(SuccessAlertView*) {}

    // The player wants to play a mode that has just opened: true hides the panel.
    virtual bool successAlertViewDidPlayNowOnModeUnlock(SuccessAlertView*, ContentLockedDescriptor*) = 0;

protected:
    ~SuccessAlertViewDelegate() = default;
};
