#pragma once

#include "ui/PopupView.h"

#include <string>

class SettingsItem;

// A card with a title above rows that can be tapped.
class RowsPopupView : public PopupView {
protected:
    void createTitle(const std::string& text);
    void stack(SettingsItem* row, float width, float& y);  // from the lowest on; y is where the next one stands
    float layoutTitle(float width, float y);               // above the last row; tells the card's height

private:
    UnownedPtr<Label> title = nullptr;
};
