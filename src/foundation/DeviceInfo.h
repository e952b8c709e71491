#pragma once

#include "engine/Geometry.h"
#include "foundation/Engine.h"

// The screen's measures, taken once at start-up.
class DeviceInfo {
public:
    static DeviceInfo& getInstance();
    void init(Size frameSize);

    Size visibleSize, frameSize;
    Point center;
    float scale = 0;  // visible width / frame width
    float unit = 0;   // a 64th of the visible width
};
