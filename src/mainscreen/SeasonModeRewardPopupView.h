#pragma once

#include "ui/PopupView.h"

#include <span>

class SeasonDescriptor;
class SeasonGiftDescriptor;

// What the stars of a season bring, and what the player has got of it. Set the season before it opens.
class SeasonModeRewardPopupView : public PopupView {
public:
    static SeasonModeRewardPopupView* create() { return make<SeasonModeRewardPopupView>(); }
    bool init() override;
    float layoutContent(float width) override;

    UnownedPtr<const SeasonDescriptor> season = nullptr;

private:
    using Gifts = std::span<SeasonGiftDescriptor* const>;
    static Node* createGroup(Gifts gifts, float width);  // which need the same number of stars
};
