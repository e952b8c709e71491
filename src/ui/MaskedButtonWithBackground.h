#pragma once

#include "engine/Color.h"
#include "ui/FramedButton.h"
#include "ui/MaskedView.h"

// A solid button: a masked background with content on it, both recoloured while it is pressed.
// Configure the content, then call setFrame; borders come after that.
class MaskedButtonWithBackground : public FramedButton {
public:
    static MaskedButtonWithBackground* create() { return make<MaskedButtonWithBackground>(); }
    bool init() override;
    void setFrame(Rect frame) override;
    void setNormalState() override;
    void setSelectedState() override;

    void setBackgroundColors(Color color) { setBackgroundColors(color, color); }
    void setBackgroundColors(Color normal, Color pressed);
    void setColors(Color color) { setColors(color, color); }  // of the content
    void setColors(Color normal, Color pressed);
    void updateBackgroundColor();
    void addBorder(float width, Color color);

    float cornerRadius = 0;
    unsigned cornerFlags = CornersAll;

protected:
    void updateState() override { updateBackgroundColor(); }
    Node* content() const { return mask ? mask->getMaskedNode() : nullptr; }  // null before the first frame
    void centerInContent(Node* node);                                         // adds it if it has no parent

    Color normalBackground, pressedBackground, normalColor, pressedColor;

private:
    UnownedPtr<MaskedView> mask = nullptr;
};
