#pragma once

#include "ui/PopupView.h"

#include <cstdint>
#include <vector>

class GDPRManagerPopupDelegate;
class GDPRManagerPopupPage;

enum GDPRManagerPopupPageType : std::int32_t {
    GDPRManagerPopupPageTypeMain,
    GDPRManagerPopupPageTypeExplanation,
    GDPRManagerPopupPageTypeWarning,
    GDPRManagerPopupPageTypeSettings,
};

// Asks for the player's consents on a stack of pages, above everything else. Only their buttons close it.
class GDPRManagerPopup : public PopupView {
public:
    static GDPRManagerPopup* create() { return make<GDPRManagerPopup>(); }
    bool init() override;
    void show();
    void layoutFullScreen(Size screen) override;
    void updateForBanners() override {}  // it covers them
    void didHide() override;

    void pushPage(GDPRManagerPopupPageType type);
    void popPage();
    void notifyAndHide();

    UnownedPtr<GDPRManagerPopupDelegate> consentDelegate = nullptr;
    bool settingsMode = false;  // begins with the switches

private:
    void updateVisibility();

    std::vector<UnownedPtr<GDPRManagerPopupPage>> pages;  // the last one shows
};
