#pragma once

#include "world/PowerUpType.h"

class PowerupDetailPopupView;

class PowerupDetailViewDelegate {
public:
    // The player took the offer; the popup closes next.
    virtual void powerUpDetailViewUse(PowerupDetailPopupView*, PowerUpType) = 0;

protected:
    ~PowerupDetailViewDelegate() = default;
};
