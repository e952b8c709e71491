#pragma once

#include "ui/PopupView.h"
#include "world/RandomGiftDescriptor.h"

// Shows a gift: one that the player has got already, or an offer to get it for a video. Set the
// fields before it opens.
class RewardPopupView : public PopupView {
public:
    static RewardPopupView* create() { return make<RewardPopupView>(); }
    bool init() override;
    float layoutContent(float width) override;
    void claim();
    static void give(RandomGiftDescriptor gift);  // claims and shows it

    RandomGiftDescriptor gift;
    bool isOffer = false;

private:
    Node* createClaimButton(float width);
    Label* createLine(float width) const;
    void receive();
    void eventUnlock();
};
