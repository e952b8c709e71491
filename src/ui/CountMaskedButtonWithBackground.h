#pragma once

#include "ui/ElementViewType.h"
#include "ui/MaskedButtonWithBackground.h"

class ElementCountView;

// A price under an optional title. Set price, title and colours, call prepareForWidth, then
// setFrame with a height that it asked for.
class CountMaskedButtonWithBackground : public MaskedButtonWithBackground {
public:
    static CountMaskedButtonWithBackground* create() { return make<CountMaskedButtonWithBackground>(); }
    CountMaskedButtonWithBackground();
    ~CountMaskedButtonWithBackground() override;
    void setFrame(Rect frame) override;

    void setPrice(ElementViewType type, int amount, const std::string& font, float size);
    void setTitle(const std::string& text, const std::string& font, float size);
    float prepareForWidth(float width);  // the height that it needs; 0 keeps the title on one line
    float requiredWidth() const;
    float requiredHeight() const;

    float titleGapFactor = 0.1f;  // of the title's size

private:
    void arrangeInColumn();

    bool hasTitle = false;
    std::string titleFont, priceFont, titleText;
    float titleSize = 0, priceSize = 0;
    ElementViewType priceType = ElementViewTypeStar;
    int priceAmount = 0;
    ForwardRefPtr<Label> title;
    ForwardRefPtr<ElementCountView> price;
};
