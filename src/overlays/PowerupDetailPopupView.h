#pragma once

#include "ui/PopupView.h"
#include "world/Economy.h"
#include "world/PowerUpType.h"

class LevelDescriptor;
class PowerupDetailViewDelegate;

// Shows what a power-up does and offers it: one for a video, to be used at once, or, as a
// tutorial that can't be declined, some for free.
class PowerupDetailPopupView : public PopupView {
public:
    static PowerupDetailPopupView* create() { return make<PowerupDetailPopupView>(); }
    bool init() override;
    float layoutContent(float width) override;

    void FreeClaim();
    void Claim();

    UnownedPtr<PowerupDetailViewDelegate> detailDelegate = nullptr;
    UnownedPtr<LevelDescriptor> level = nullptr;
    PowerUpType type = PowerUpTypeNone;
    bool isTutorial = false;
    bool fromResetBar = false;  // where a tutorial was opened
    bool friendlyFire = false;  // the ambulance is for the shooter
    bool availed = false;       // the last video was paid
    int freeQuantity = Economy::taughtPowerUps;

private:
    void addPicture(const char* file, Rect frame);
    void addTitle(Point pictureTop, float width);
    Node* createButton(float width);
    void receivePaid();
};
