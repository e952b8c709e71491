/*
 * Declares a popup that builds its two buttons while it is laid out, and handles a click on each
 * with its own method.
 */
#pragma once

#include "ui/PopupView.h"

class TextMaskedButtonWithBackground;

// Asks whether to leave the game.
class ExitView : public PopupView {
public:
    static ExitView* create() { return make<ExitView>(); }
    bool init() override;
    float layoutContent(float width) override;
    void onClickExit(Object*);
    void onClickClose(Object*) { hide(); }

private:
    TextMaskedButtonWithBackground* addButton(const char* textKey, Color color, float size);
};
