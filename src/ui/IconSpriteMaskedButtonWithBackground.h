#pragma once

#include "foundation/IconSprite.h"
#include "ui/MaskedButtonWithBackground.h"

class IconSpriteMaskedButtonWithBackground : public MaskedButtonWithBackground {
public:
    static IconSpriteMaskedButtonWithBackground* create() { return make<IconSpriteMaskedButtonWithBackground>(); }
    void setFrame(Rect frame) override;
    void setNormalState() override;
    void setSelectedState() override;

    // The scale is the icon's part of the button's smaller side.
    void setType(IconSprite::IconViewType type, float scale);  // for the next frame
    void updateType(IconSprite::IconViewType type, float scale);
    void updateSprite();

private:
    UnownedPtr<Sprite> icon = nullptr;
    IconSprite::IconViewType iconType = IconSprite::IconViewTypeGrid;
    float iconScale = 0.6f;
};
