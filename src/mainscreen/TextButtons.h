#pragma once

#include "foundation/Engine.h"

#include <functional>

class MaskedButtonWithBackground;
class TextMaskedButtonWithBackground;

// A word in white capitals on black, the other way round while it is pressed. The margin is left
// and right of it.
TextMaskedButtonWithBackground* createTextButton(const char* textKey, float textSize, float height, float margin);

// In the first theme's colours, with a border.
void paintInThemeColors(MaskedButtonWithBackground* button);
