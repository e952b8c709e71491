/*
 * Optional hooks for the owner of a power-up button; without an override nothing happens and use
 * is refused.
 */
#pragma once

#include "world/PowerUpType.h"

class PowerUpView;

class PowerUpViewDelegate {
public:
    virtual void powerUpViewUse(PowerUpView*, PowerUpType) {}
    virtual void powerUpViewDidShowPopup(PowerUpView*) {}
    virtual void powerUpViewDidHidePopup(PowerUpView*) {}
    virtual bool powerUpViewCanBeUsed(PowerUpView*) { return false; }

protected:
    ~PowerUpViewDelegate() = default;
};
