/*
 * The callback through which a switch reports that a tap has flipped it.
 */
#pragma once

class GDPRManagerPopupSwitch;

class GDPRManagerPopupSwitchDelegate {
public:
    virtual void GDPRManagerPopupSwitchDidUpdateSwitch(GDPRManagerPopupSwitch*) {}

protected:
    /* Not virtual, hence protected: nobody can delete an object through this type. */
    ~GDPRManagerPopupSwitchDelegate() = default;
};
