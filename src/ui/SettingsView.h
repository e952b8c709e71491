#pragma once

#include "ui/RowsPopupView.h"

#include <array>
#include <string>

class SettingsItem;
class SettingsONOFFItem;

// What the player can switch off, and the partner's legal pages.
class SettingsView : public RowsPopupView {
public:
    static SettingsView* create() { return make<SettingsView>(); }
    bool init() override;
    void setTheme(Theme* theme) override;
    float layoutContent(float width) override;

    void buttonAction(Object* button);
    void trackOption(const std::string& name, bool disabled);
    void updateButtons();
    void onClickUserPrivacy(Object*);
    void onClickUserAgreement(Object*);
    void showSDKs();  // for the makers, by every fifth call

private:
    SettingsONOFFItem* addONOFFItem(const std::string& title);
    SettingsItem* addItem(const std::string& title);
    void addConnectItem();

    std::array<UnownedPtr<SettingsONOFFItem>, 3> switches{};
    UnownedPtr<SettingsItem> connectItem = nullptr;  // on some channels only
    UnownedPtr<SettingsItem> privacyItem = nullptr, agreementItem = nullptr;
    int taps = 0;
};
