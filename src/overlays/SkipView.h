#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"

class SkipViewDelegate;
class Theme;

// The strip with the skip button at the lower edge of a level.
class SkipView : public Widget, public FrameCompatible {
public:
    virtual void setDisabled(bool disabled) = 0;
    virtual float buttonMinX() const = 0;

    UnownedPtr<SkipViewDelegate> delegate = nullptr;
    UnownedPtr<Theme> theme = nullptr;
    float inset = 0;
};
