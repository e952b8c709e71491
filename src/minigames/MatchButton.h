#pragma once

#include "foundation/Engine.h"

class MaskedButtonWithBackground;
class Theme;

// How a button is to look that starts a match: a text, and below it the price if there is one.
struct MatchButtonLook {
    const char* textKey;
    int price;  // coins
    float textSize, priceSize;
    float width = 0;        // where a text above a price breaks; 0: never
    float priceGap = 0.1f;  // of the text's size
};

// Without a frame yet. Tells how high its content is.
MaskedButtonWithBackground* createMatchButton(const MatchButtonLook& look, const Theme* theme, float& contentHeight);
