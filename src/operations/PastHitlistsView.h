#pragma once

#include "ui/PopupView.h"
#include "ui/TitleBarViewDelegate.h"

class HeaderBarView;
class OperationDescriptor;
class ScrollViewContainerWithBottomPadding;

// The operations that are over and had the player in them, the oldest first. What they won waits here.
class PastHitlistsView : public PopupView, public TitleBarViewDelegate {
public:
    static PastHitlistsView* create() { return make<PastHitlistsView>(); }
    bool init() override;
    void layoutFullScreen(Size screen) override;
    void updateForBanners() override;
    void titleBarViewRightButtonAction(TitleBarView*) override { hide(); }

    UnownedPtr<OperationDescriptor> currentOperation = nullptr;  // left out

private:
    Node* createCard(OperationDescriptor* operation, float width);
    Node* createClaimButton(OperationDescriptor* operation, Rect buttonFrame);

    UnownedPtr<HeaderBarView> headerBar = nullptr;
    UnownedPtr<ScrollViewContainerWithBottomPadding> listContainer = nullptr;  // none while nothing is listed
};
