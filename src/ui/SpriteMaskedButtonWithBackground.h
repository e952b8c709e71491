/*
 * A masked button with a picture, which has to be set before the frame that should show it.
 */
#pragma once

#include "ui/MaskedButtonWithBackground.h"

class SpriteMaskedButtonWithBackground : public MaskedButtonWithBackground {
public:
    static SpriteMaskedButtonWithBackground* create() { return make<SpriteMaskedButtonWithBackground>(); }
    void setFrame(Rect frame) override;
    void setNormalState() override;
    void setSelectedState() override;

    void setSprite(const std::string& pictureFile, float scale);  // for the next frame
    void updateSprite();
    void tintSpriteColor(Color color);  // until the next frame

    bool tintsPicture = false;  // in the content's colours

private:
    // Replaced by each updateSprite, so do not keep it across a new frame.
    UnownedPtr<Sprite> picture = nullptr;
    std::string pictureFile;
    // The picture's height, as a part of the button's shorter side.
    float pictureScale = 0.6f;
};
