#pragma once

#include "foundation/IconSprite.h"
#include "ui/MaskedButtonWithBackground.h"

// An icon or picture under a title, or to its left.
class TitleIconSpriteMaskedButtonWithBackground : public MaskedButtonWithBackground {
public:
    static TitleIconSpriteMaskedButtonWithBackground* create() {
        return make<TitleIconSpriteMaskedButtonWithBackground>();
    }
    void setFrame(Rect frame) override;
    void setNormalState() override;
    void setSelectedState() override;

    void setType(IconSprite::IconViewType type, float scale);     // for the next frame
    void setSprite(const std::string& pictureFile, float scale);  // shown instead of the icon
    void updateType(IconSprite::IconViewType type, float scale);
    void setText(const std::string& text, const std::string& font, float size, float maxWidth);
    void setString(const std::string& text, const std::string& font, float size);  // an existing title keeps its font
    Size requiredTextSize() const;                                                 // once there is a text
    void updateSprite();

    bool horizontalLayout = false;  // for the next frame

private:
    void addLabel();
    void arrangeInColumn();
    void arrangeInRow();
    void colorContent(Color color);

    UnownedPtr<Sprite> icon = nullptr;
    std::string pictureFile;
    IconSprite::IconViewType iconType = IconSprite::IconViewTypeGrid;
    float iconScale = 0.3f;
    float titleSize = 0;
    ForwardRefPtr<Label> title;
};
