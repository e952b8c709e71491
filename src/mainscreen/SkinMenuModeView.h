#pragma once

#include "mainscreen/MenuModeView.h"

// The way to the skins, with a portrait of the player's own.
class SkinMenuModeView : public MenuModeView {
public:
    static SkinMenuModeView* create() { return make<SkinMenuModeView>(); }
    void updateKiller();  // after the frame is set, and when the player has changed

private:
    UnownedPtr<Sprite> portrait = nullptr;
};
