#pragma once

#include "ui/SettingsItem.h"

// A row with a tick while it is on.
class SettingsONOFFItem : public SettingsItem {
public:
    static SettingsONOFFItem* create() { return make<SettingsONOFFItem>(); }
    bool init() override;
    void setOn(bool on);
    bool isOn() const { return on; }

private:
    bool on = false;
};
