#pragma once

#include "ui/HeaderPopupView.h"

class ShopViewItem;
class VIPShopItem;

// What the player gets for videos: a VIP week, packs, tickets and coins.
class ShopView : public HeaderPopupView {
public:
    static ShopView* create() { return make<ShopView>(); }
    bool init() override;
    void layoutFullScreen(Size screen) override;
    void updateVIP();  // a VIP needs no offer

protected:
    void fillBar(TitleBarView* bar) override;

private:
    void createGoods();
    void createPacks();
    void addRow(float top, const std::vector<ShopViewItem*>& items, float itemWidth);

    UnownedPtr<Node> rows = nullptr;
    UnownedPtr<VIPShopItem> vipItem = nullptr;  // none for a VIP
    float itemHeight = 0;
};
