#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "ui/GDPRManagerPopup.h"
#include "ui/GDPRManagerPopupSwitchDelegate.h"

#include <string>

struct ConsentTextStyle;

// One page of the consent popup: texts that scroll, above two buttons. Set type and popup, then the frame.
class GDPRManagerPopupPage : public Widget, public FrameCompatible, public GDPRManagerPopupSwitchDelegate {
public:
    static GDPRManagerPopupPage* create() { return make<GDPRManagerPopupPage>(); }
    bool init() override;
    void setFrame(Rect frame) override;
    void mainAction();       // of the upper button
    void secondaryAction();  // of the lower one
    void OnLinkClicked(Object* link);
    void GDPRManagerPopupSwitchDidUpdateSwitch(GDPRManagerPopupSwitch*) override;

    GDPRManagerPopupPageType pageType = GDPRManagerPopupPageTypeMain;
    UnownedPtr<GDPRManagerPopup> popup = nullptr;

private:
    // GDPRManagerPopupPage_content.cpp: all of it stands from the lower edge up, and each part tells its top
    struct ButtonColors {
        const char *text, *background;
    };
    float addButton(const char* answer, ButtonColors colors, void (GDPRManagerPopupPage::*action)(), float y);
    float addContent();
    float addQuestion();
    float addExplanation();
    float addWarning();
    float addSettings();
    float addLinks();
    const Label* addPurpose(const char* titleKey, const std::vector<std::string>& partners, float y);
    GDPRManagerPopupSwitch* addSwitch(bool on, const Label* purpose);
    Label* addText(const std::string& text, const ConsentTextStyle& style, Point place, float indent = 0);

    UnownedPtr<Node> content = nullptr;
    UnownedPtr<GDPRManagerPopupSwitch> analyticsSwitch = nullptr, advertisingSwitch = nullptr;  // of the settings
};
