/*
 * A two-state switch widget that keeps its own state and reports taps, but not calls of setOn, to
 * an optional delegate.
 */
#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"

class GDPRManagerPopupSwitchDelegate;

class GDPRManagerPopupSwitch : public Widget, public FrameCompatible {
public:
    static GDPRManagerPopupSwitch* create() { return make<GDPRManagerPopupSwitch>(); }
    bool init() override;
    void setFrame(Rect frame) override;
    void setOn(bool newOn);  // in silence
    bool isOn() const { return on; }
    void OnButtonClicked(Object*);

    // May stay null: taps then still flip the switch, and nobody is told.
    UnownedPtr<GDPRManagerPopupSwitchDelegate> delegate = nullptr;

private:
    bool on = false;
    UnownedPtr<Sprite> onSprite = nullptr, offSprite = nullptr;
};
