#pragma once

class PopupView;

class PopupViewDelegate {
public:
    virtual void popupViewWillHide(PopupView*) {}
    virtual void popupViewWillShow(PopupView*) {}
    virtual void popupViewDidShow(PopupView*) {}
    virtual void popupViewDidHide(PopupView*) {}

protected:
    ~PopupViewDelegate() = default;
};
