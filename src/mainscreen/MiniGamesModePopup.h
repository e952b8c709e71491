#pragma once

#include "mainscreen/CardListPopup.h"

// The mini games with the player's records.
class MiniGamesModePopup : public CardListPopup {
public:
    static MiniGamesModePopup* create() { return make<MiniGamesModePopup>(); }
    bool init() override;

private:
    void createCards() override;
};
