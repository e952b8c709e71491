#pragma once

#include "foundation/IconSprite.h"
#include "ui/ButtonWithHighlightedAlpha.h"

class IconSpriteButtonWithHighlightedAlpha : public ButtonWithHighlightedAlpha {
public:
    static IconSpriteButtonWithHighlightedAlpha* create() { return make<IconSpriteButtonWithHighlightedAlpha>(); }
    void setFrame(Rect frame) override;
    void setColor(Color color) override;

    // For the next frame. The scale is the icon's part of the button's smaller side.
    void setType(IconSprite::IconViewType type, float scale);
    void setSprite(const std::string& pictureFile, float scale);  // shown instead of the icon

private:
    UnownedPtr<Sprite> icon = nullptr;
    IconSprite::IconViewType iconType = IconSprite::IconViewTypeGrid;
    float iconScale = 0.6f;
    std::string pictureFile;
};
