#pragma once

#include "ui/HeaderPopupView.h"

#include <vector>

class ModeView;

// A full screen with a column of large cards.
class CardListPopup : public HeaderPopupView {
public:
    void layoutFullScreen(Size screen) override;

protected:
    virtual void createCards() = 0;
    void addCard(ModeView* card);  // below the others; gives it its frame
    void updateCounts();           // and the locks

    float cardRatio = 0.6f;  // height to width
    bool hasTopGap = false;  // above the first card
    std::vector<ModeView*> cards;

private:
    void arrangeCards();
};
