/*
 * Fills a popup with scrolling rows of things to be had for videos, below an offer for those who
 * aren't VIP yet. layoutFullScreen() settles itemHeight first, since the offer and both rows take
 * their sizes from it. The rows hang on a common node, so moving this node moves them together.
 * That is how they rise when the VIP state changes while the popup is open. The items do the
 * counting and paying themselves; the code here sets their fields before their frame, because
 * setFrame() builds an item from them.
 */
#include "economy/ShopView.h"

#include "economy/ShopViewItem.h"
#include "economy/VIPShopItem.h"
#include "engine/Events.h"
#include "engine/ScrollView.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "ui/HeaderBarView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"
#include "ui/ViewUtils.h"
#include "world/BundleDescriptor.h"
#include "world/BundleManager.h"
#include "world/Economy.h"
#include "world/VIPDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr float gap = 10, highestItem = 128;
constexpr float itemsInHeight = 3.5f;

// Of an item's height
constexpr float cornerPart = 0.15f, vipPart = 0.7f, goodsWidth = 1.1f, packWidth = 1.6f * goodsWidth;

// Each entry gives coins or tickets, and the amount left at 0 gets no counter in the item. The key
// names the stored count of watched videos, so a changed key starts that count anew.
constexpr struct {
    const char *picture, *counterKey;
    int coins, tickets;
} goods[] = {
    {"Shop/shop_ticket.png", "shop_ticket", 0, Economy::shopTickets},
    {"Shop/shop_coin_pile.png", "fistful", Economy::shopCoins, 0},
};

constexpr const char* packColors[] = {"1bc7f7", "2ad832", "eed60a", "f7ac1b"};  // in turn

}  // namespace

bool ShopView::init() {
    if (!HeaderPopupView::init()) return false;
    isOnTop = true;
    header->title = localized("shop.title");
    Events::listen(this, Notifications::didUpdateVIPEnabled, [this](void*) { updateVIP(); });
    return true;
}

void ShopView::fillBar(TitleBarView* bar) {
    bar->addCoins();
    bar->addTickets();
    addCross(bar);
}

void ShopView::layoutFullScreen(Size screen) {
    HeaderPopupView::layoutFullScreen(screen);
    const float top = screen.height - header->height(), margin = plainPt(gap);
    // The offer and two rows take 0.7 + 1 + 1 = 2.7 item heights, and the rest of the 3.5 is left
    // for gaps. With 420 units free, an item is 120 high unless the cap is lower.
    itemHeight = std::min(pt(highestItem), (top - ViewUtils::completeBottomPadding()) / itemsInHeight);

    contentRoot->addChild(rows = Node::create());
    rows->setPosition(0, top);
    if (!WorldManager::sharedInstance().vip->enabled) {
        const float height = vipPart * itemHeight;
        contentRoot->addChild(vipItem = VIPShopItem::create());
        vipItem->cornerRadius = cornerPart * itemHeight;
        vipItem->setFrame({margin, top, screen.width - 2 * margin, height});
        rows->setPosition(0, top - height - margin);
    }
    createPacks();
    createGoods();
}

// The others take its place.
void ShopView::updateVIP() {
    // Without an offer there is nothing to move, and a VIP state that has ended doesn't bring the
    // offer back.
    if (!vipItem || !WorldManager::sharedInstance().vip->enabled) return;
    // The frame's y is the offer's top edge, where the rows stand for a VIP. It has to be read
    // before the offer is removed.
    rows->setPosition(0, vipItem->getFrame().y);
    vipItem->removeFromParent();
    vipItem = nullptr;
}

void ShopView::addRow(float top, const std::vector<ShopViewItem*>& items, float itemWidth) {
    ScrollView* row = ScrollView::create();
    row->setDirection(ScrollView::Direction::Horizontal);
    row->setContentSize({contentRoot->width(), itemHeight});
    row->setAnchor(0, 1);
    row->setPosition(0, top);
    rows->addChild(row);

    const float margin = plainPt(gap);
    float x = margin;
    for (ShopViewItem* item : items) {
        item->cornerRadius = cornerPart * itemHeight;
        item->setFrame({x, itemHeight, itemWidth, itemHeight});
        row->addChild(item);
        x += itemWidth + margin / 2;
    }
    // x already holds half a margin behind the last item; the other half makes the right edge as
    // wide as the left. With margin 10 and two items of 100, x ends at 220 and the row is 225
    // wide.
    row->setInnerSize({x + margin / 2, itemHeight});
}

void ShopView::createPacks() {
    std::vector<ShopViewItem*> items;
    for (const auto& bundle : BundleManager::sharedInstance().bundles) {
        if (bundle->hidden) continue;
        ShopViewItem* item = ShopViewItem::create();
        item->bundle = bundle.get();
        // The size counts only the packs shown so far, so a hidden one uses up no colour. The
        // fifth takes the first colour again: 4 % 4 = 0.
        item->backgroundColor = Utils::ColorManager::colorForHex(packColors[items.size() % std::size(packColors)]);
        item->coins = bundle->coins;
        item->tickets = bundle->tickets;
        item->counterKey = bundle->key;
        item->requiredVideos = bundle->videos;
        item->placement = "fast_zudo";
        items.push_back(item);
    }
    addRow(0, items, packWidth * itemHeight);
}

void ShopView::createGoods() {
    std::vector<ShopViewItem*> items;
    for (const auto& good : goods) {
        ShopViewItem* item = ShopViewItem::create();
        item->picture = good.picture;
        item->coins = good.coins;
        item->tickets = good.tickets;
        item->counterKey = good.counterKey;
        item->placement = "level_up_zudo";
        items.push_back(item);
    }
    // Measured from the top of the rows' node, hence negative: one row of packs and a gap further
    // down.
    addRow(-itemHeight - plainPt(gap), items, goodsWidth * itemHeight);
}

PopupView* Doors::openShop(Node* covered, PopupViewDelegate* delegate) {
    ShopView* shop = ShopView::create();
    shop->open(covered, delegate);
    return shop;
}
