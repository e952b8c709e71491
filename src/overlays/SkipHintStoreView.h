#pragma once

#include "ui/PopupView.h"

class MaskedButtonWithBackground;
class SkipHintStoreViewDelegate;
class TitleBarView;

// Skips the level for a skip that the player has, or sells one for a ticket and more for coins.
class SkipHintStoreView : public PopupView {
public:
    static SkipHintStoreView* create() { return make<SkipHintStoreView>(); }
    bool init() override;
    float layoutContent(float width) override;
    void didHide() override;

    void skipAction();
    void skipTicketAction();
    void skipPackAction();

    UnownedPtr<SkipHintStoreViewDelegate> storeDelegate = nullptr;

private:
    // Each lies on `bottom` and tells its top.
    float addSkipButton(float bottom, float width, int stock);
    float addOffers(float bottom, float width);
    float addIcon(float bottom, float width);
    float addExplanation(float bottom, float width);

    void skipLevel();

    UnownedPtr<TitleBarView> titleBar = nullptr;
};
