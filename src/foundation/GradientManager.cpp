/*
 * Turns a step number into a colour, either along an even blend of two colours or from a repeating
 * list. The init methods choose the mode and prepare what colorStructForStep reads.
 */
#include "foundation/GradientManager.h"

#include <algorithm>

namespace Utils {

void GradientManager::initWithStartColorStruct(const ColorManagerColor& start, const ColorManagerColor& end,
                                               int count) {
    startColor = start;
    endColor = end;
    // At least 1, as it divides below. For a count of 5 it is 4, so step 4 adds four deltas and
    // reaches the end colour.
    stepCount = std::max(count - 1, 1);
    deltaRed = (end.red - start.red) / stepCount;
    deltaGreen = (end.green - start.green) / stepCount;
    deltaBlue = (end.blue - start.blue) / stepCount;
}

void GradientManager::initWithColorStructs(const ColorManagerColor* list, int count) {
    usesColorList = true;
    stepCount = count;
    colors.assign(list, list + count);
}

ColorManagerColor GradientManager::colorStructForStep(int step) const {
    step = std::max(step, 0);
    // The list wraps: with 3 colours, step 4 gives colors[1].
    if (usesColorList) return colors[step % stepCount];
    const int steps = std::min(step, stepCount);
    return {startColor.red + steps * deltaRed, startColor.green + steps * deltaGreen,
            startColor.blue + steps * deltaBlue, 1};
}

}  // namespace Utils
