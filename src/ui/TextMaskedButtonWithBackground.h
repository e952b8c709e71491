#pragma once

#include "ui/MaskedButtonWithBackground.h"

class TextMaskedButtonWithBackground : public MaskedButtonWithBackground {
public:
    static TextMaskedButtonWithBackground* create() { return make<TextMaskedButtonWithBackground>(); }
    void setFrame(Rect frame) override;
    void setNormalState() override;
    void setSelectedState() override;

    // A maximum width of 0 gives one line, any other wraps the text.
    void setText(const std::string& text, const std::string& font, float size, float maxWidth);
    Size requiredTextSize() const;  // once there is a text

private:
    void addLabel();

    ForwardRefPtr<Label> label;
};
