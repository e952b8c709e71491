#pragma once

class PopupView;

class PopupViewDelegate {
public:
    virtual void popupViewWillHide(PopupView*) {}
    virtual void popupViewWillShow(PopupView*) {}
    virtual void popupViewDidShow(PopupView*) {}
    virtual void popupViewDidHide(PopupView*) {}
    virtual bool hearsInHub() const { return false; }  // else the hub listens in its place while it runs

protected:
    ~PopupViewDelegate() = default;
};
