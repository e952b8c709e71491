/*
 * Two notices about a popup's closing, each doing nothing unless overridden.
 */
#pragma once

class GDPRManagerPopup;

class GDPRManagerPopupDelegate {
public:
    virtual void vorlanGDPRManagerPopupDidFinish(GDPRManagerPopup*) {}  // starts to close
    virtual void vorlanGDPRManagerPopupDidHide(GDPRManagerPopup*) {}    // is closed

protected:
    // Protected because it is not virtual: nobody can delete a listener through this type.
    ~GDPRManagerPopupDelegate() = default;
};
