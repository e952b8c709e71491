#pragma once

#include "engine/Color.h"
#include "ui/PopupView.h"

class MaskedButtonWithBackground;
class ResetRefillViewDelegate;

// Offers more restarts of an operation's level for a video. Its delegate hears once how many came.
class ResetRefillView : public PopupView {
public:
    static ResetRefillView* create() { return make<ResetRefillView>(); }
    bool init() override;
    float layoutContent(float width) override;
    void didShow() override;
    void quitAction() override;

    UnownedPtr<ResetRefillViewDelegate> refillDelegate = nullptr;
    int videoRefill = 0;  // restarts for a video; without any the popup closes by itself

private:
    void OnRewardVideoButtonClicked();
    MaskedButtonWithBackground* addRoundedCornerContainer(Rect buttonFrame, Node* parent, Color color, int count);

    int restartsToAdd = 0;
};
