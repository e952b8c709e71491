#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "world/PowerUpType.h"

class PowerUpViewDelegate;
class Theme;

// The round button that opens the store of power-ups.
class PowerUpView : public Widget, public FrameCompatible {
public:
    virtual void apply(PowerUpType type) = 0;  // takes one from the stock

    UnownedPtr<PowerUpViewDelegate> delegate = nullptr;
    UnownedPtr<Theme> theme = nullptr;
};
