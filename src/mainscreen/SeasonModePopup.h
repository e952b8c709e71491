#pragma once

#include "mainscreen/CardListPopup.h"

class SeasonDescriptor;

// The seasons. While it is there, also under a level, their gifts come with the stars.
class SeasonModePopup : public CardListPopup {
public:
    static SeasonModePopup* create() { return make<SeasonModePopup>(); }
    bool init() override;
    static void claimRewards(SeasonDescriptor* season);  // those that the player has the stars for, each once

private:
    void createCards() override;
    void didShow() override;
};
