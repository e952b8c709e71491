#pragma once

#include "foundation/ColorManager.h"

#include <vector>

namespace Utils {

// The colours of an animation's steps: from one colour to another, or a list over and over.
class GradientManager {
public:
    // Steps 0 to count - 1 lead from start to end; later ones stay there.
    void initWithStartColorStruct(const ColorManagerColor& start, const ColorManagerColor& end, int count);
    void initWithColorStructs(const ColorManagerColor* list, int count);
    void doCopyFrom(const GradientManager& other) { *this = other; }

    ColorManagerColor colorStructForStep(int step) const;

    ColorManagerColor startColor, endColor;
    float deltaRed = 0, deltaGreen = 0, deltaBlue = 0;
    bool usesColorList = false;
    int stepCount = 1;  // index of the last step, or the number of colours in the list
    std::vector<ColorManagerColor> colors;
};

}  // namespace Utils
