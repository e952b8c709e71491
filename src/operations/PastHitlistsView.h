#pragma once

#include "ui/HeaderPopupView.h"

class OperationDescriptor;

// The operations that are over and had the player in them, the oldest first. What they won waits here.
class PastHitlistsView : public HeaderPopupView {
public:
    static PastHitlistsView* create() { return make<PastHitlistsView>(); }
    bool init() override;
    void layoutFullScreen(Size screen) override;

    UnownedPtr<OperationDescriptor> currentOperation = nullptr;  // left out

private:
    Node* createCard(OperationDescriptor* operation, float width);
    Node* createClaimButton(OperationDescriptor* operation, Rect buttonFrame);
};
