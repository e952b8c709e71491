#pragma once

#include "ui/RowsPopupView.h"

#include <array>

class ConnectItem;

// The publisher's pages; a tap opens one in the browser.
class ConnectView : public RowsPopupView {
public:
    static ConnectView* create() { return make<ConnectView>(); }
    bool init() override;
    void setTheme(Theme* theme) override;
    float layoutContent(float width) override;
    void buttonAction(Object* button);

private:
    ConnectItem* addItem(const std::string& title, const std::string& picture, const std::string& link);

    std::array<UnownedPtr<ConnectItem>, 5> items{};  // from top to bottom
};
