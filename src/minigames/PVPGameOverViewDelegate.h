#pragma once

class PVPGameOverView;

// What the player chooses after a duel.
class PVPGameOverViewDelegate {
public:
    virtual void pVPGameOverViewQuit(PVPGameOverView* view) = 0;

    // False: the player can't pay.
    virtual bool pVPGameOverViewReplay(PVPGameOverView* view) = 0;   // against somebody else
    virtual bool pVPGameOverViewRematch(PVPGameOverView* view) = 0;  // against the same opponent

    // True: the owner shows something first. The choice waits for the review prompt's end.
    virtual bool pVPGameOverViewShouldDelayAction(PVPGameOverView* view, bool isRematch) = 0;

protected:
    ~PVPGameOverViewDelegate() = default;
};
