#pragma once

#include "ui/ButtonWithHighlightedAlpha.h"

class TextButtonWithHighlightedAlpha : public ButtonWithHighlightedAlpha {
public:
    static TextButtonWithHighlightedAlpha* create() { return make<TextButtonWithHighlightedAlpha>(); }
    void setFrame(Rect frame) override;
    void setColor(Color color) override;

    // A maximum width of 0 gives one line, any other wraps the text.
    void setText(const std::string& text, const std::string& font, float size, float maxWidth);
    Size requiredTextSize() const;  // once there is a text

private:
    void addLabel();

    UnownedPtr<Label> label = nullptr;
};
