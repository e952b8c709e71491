#pragma once

#include "ui/MaskedView.h"

// A pill that says that something is new.
class ModeViewNewBadge : public MaskedView {
public:
    static ModeViewNewBadge* create() { return make<ModeViewNewBadge>(); }
    void prepareForFontSize(float size);  // once
};
