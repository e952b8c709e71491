#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "world/PowerUpType.h"

class LevelDescriptor;
class PowerupAllButtonViewDelegate;
class Theme;

// The row of a level's power-ups.
class PowerupAllButtonView : public Widget, public FrameCompatible {
public:
    virtual void refresh() = 0;
    virtual void apply(PowerUpType type) = 0;  // takes one from the stock

    // True when it was handed on for use at once; else a popup may have opened.
    virtual bool usePowerup(PowerUpType type, LevelDescriptor* level, bool friendlyFire) = 0;
    virtual void showTutorialPopup(PowerUpType type, LevelDescriptor* level, bool fromResetBar) = 0;
    virtual void showTutorialMarkWidget(Point point) = 0;

    UnownedPtr<PowerupAllButtonViewDelegate> delegate = nullptr;
    UnownedPtr<Theme> theme = nullptr;
    UnownedPtr<LevelDescriptor> level = nullptr;
    float spacing = 0;
};
