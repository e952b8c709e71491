#pragma once

#include "engine/Color.h"
#include "ui/FramedButton.h"

class BackgroundColorView;

// A light button that dims with all that is in it while it is pressed or disabled.
class ButtonWithHighlightedAlpha : public FramedButton {
public:
    static ButtonWithHighlightedAlpha* create() { return make<ButtonWithHighlightedAlpha>(); }
    bool init() override;
    void setFrame(Rect frame) override;
    void setNormalState() override;
    void setSelectedState() override;
    virtual void setColor(Color newColor) { color = newColor; }  // of the content

    void updateAlpha();
    BackgroundColorView* getBackground();  // made by the first call

protected:
    void updateState() override { updateAlpha(); }

    float highlightedAlpha = 0.3f;
    Color color;

private:
    UnownedPtr<BackgroundColorView> background = nullptr;
};
