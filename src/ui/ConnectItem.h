#pragma once

#include "ui/SettingsItem.h"

// A row that leads to one of the publisher's pages, with its sign before the title.
class ConnectItem : public SettingsItem {
public:
    static ConnectItem* create() { return make<ConnectItem>(); }
    bool init() override;
    float layoutWithWidth(float width) override;
    void createIcon(const std::string& picture);

    std::string link;

private:
    UnownedPtr<Sprite> sign = nullptr;  // in its own colours
};
