/*
 * Lets the owner of the power-up bar carry out a use and follow its popups.
 */
#pragma once

#include "world/PowerUpType.h"

class LevelDescriptor;
class PowerupAllButtonView;

class PowerupAllButtonViewDelegate {
public:
    virtual void powerUpAllButtonViewUse(PowerupAllButtonView*, PowerUpType, bool /*fromTutorial*/,
                                         bool /*fromResetBar*/) {}
    virtual void powerUpAllButtonViewDidShowPopup(PowerupAllButtonView*) {}
    virtual void powerUpAllButtonViewDidHidePopup(PowerupAllButtonView*) {}
    // The level returned is the one the use is reported for; by default each tap is refused.
    virtual LevelDescriptor* powerUpAllButtonViewCanBeUsed(PowerupAllButtonView*) { return nullptr; }  // null: no

protected:
    ~PowerupAllButtonViewDelegate() = default;
};
