#pragma once

#include "world/PowerUpType.h"

class LevelDescriptor;
class PowerupAllButtonView;

class PowerupAllButtonViewDelegate {
public:
    // A use from a popup that was opened as a tutorial hands on that popup's own flag.
    virtual void powerUpAllButtonViewUse(PowerupAllButtonView*, PowerUpType, bool /*fromTutorial*/,
                                         bool /*tutorialFlag*/) {}
    virtual void powerUpAllButtonViewDidShowPopup(PowerupAllButtonView*) {}
    virtual void powerUpAllButtonViewDidHidePopup(PowerupAllButtonView*) {}
    virtual LevelDescriptor* powerUpAllButtonViewCanBeUsed(PowerupAllButtonView*) { return nullptr; }  // null: no

protected:
    ~PowerupAllButtonViewDelegate() = default;
};
