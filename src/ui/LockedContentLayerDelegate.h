#pragma once

class LockedContentLayer;

class LockedContentLayerDelegate {
public:
    virtual void lockedContentLayerIsUnlockedFromOutside(LockedContentLayer*) {}  // may remove the layer
    virtual void lockedContentLayerNoCoins(LockedContentLayer*) {}                // the player can't pay

protected:
    ~LockedContentLayerDelegate() = default;
};
