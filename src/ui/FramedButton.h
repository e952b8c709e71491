#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"

#include <string>

// What all buttons share: the click that the interaction lock can drop, and a look that
// follows the state. Buttons play no sound.
class FramedButton : public Widget, public FrameCompatible {
public:
    bool init() override;
    void setEnabled(bool enabled) override;
    void setHighlighted(bool highlighted) override;

    virtual void setNormalState() = 0;
    virtual void setSelectedState() = 0;

    void OnButtonClicked(Object* sender);
    void OnButtonTouched(Object* sender, Phase phase);

    std::function<void(Object* sender)> clickCallback;  // may destroy the button

protected:
    virtual void updateState() = 0;  // shows the state that fits

    // One line, or centred lines within a width above 0.
    static Label* createLabel(const std::string& text, const std::string& font, float size, float maxWidth);
};
