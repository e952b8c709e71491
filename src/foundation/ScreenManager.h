#pragma once

#include "engine/Geometry.h"
#include "foundation/Engine.h"

#include <cstdint>

enum ScreenClass : std::int32_t { ScreenClassRegular, ScreenClassSmall, ScreenClassTall };

// Turns design points, made for a screen 320 wide, into screen units. Small screens are short
// ones, where most lengths shrink.
class ScreenManager {
public:
    static ScreenManager& sharedInstance();
    void initialize();  // measures the screen

    float convertFloatWithSmallScreenFactor(float value) const { return convertFloat(value, smallScreenFactor); }
    float convertFloat(float value, float smallFactor) const {
        return scale * (isSmall() ? value * smallFactor : value);
    }
    float convertFloatWithSmallScreenRatio(float small, float other) const { return scale * selectFloat(small, other); }
    float convertFloatWithAllScreenRatios(float small, float regular, float tall) const {
        return scale * (isSmall() ? small : screenClass == ScreenClassTall ? tall : regular);
    }
    float selectFloat(float small, float other) const { return isSmall() ? small : other; }  // not scaled
    bool isSmall() const { return screenClass == ScreenClassSmall; }

    ScreenClass screenClass = ScreenClassRegular;
    float scale = 1;
    float smallScreenFactor = 0.84f;
    Size frameSize;
};

// Short forms for layouts.
inline float pt(float value) {
    return ScreenManager::sharedInstance().convertFloatWithSmallScreenFactor(value);
}
inline float pt(float small, float other) {
    return ScreenManager::sharedInstance().convertFloatWithSmallScreenRatio(small, other);
}
inline float pt(float small, float regular, float tall) {
    return ScreenManager::sharedInstance().convertFloatWithAllScreenRatios(small, regular, tall);
}
inline float plainPt(float value) {  // the same on small screens
    return ScreenManager::sharedInstance().convertFloat(value, 1);
}
