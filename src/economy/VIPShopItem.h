#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "foundation/FrameCompatible.h"

// The shop's way to the VIP offer.
class VIPShopItem : public Widget, public FrameCompatible {
public:
    static VIPShopItem* create() { return make<VIPShopItem>(); }
    bool init() override;
    void setFrame(Rect frame) override;
    void tap();

    float cornerRadius = 0;
};
