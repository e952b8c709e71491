/*
 * Lays out a season's gifts from the bottom up: the scrolling list, the title and the wallet bar.
 * layoutContent splits the gifts into runs that need the same number of stars, createGroup turns
 * each run into a block, and createReward draws a single gift. A block is measured in units of the
 * width divided by 3.5, so it grows with the popup. The season has to be set before the layout,
 * which reads its gifts.
 */
#include "mainscreen/SeasonModeRewardPopupView.h"

#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/IconSprite.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/GiftPicture.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TitleBarView.h"
#include "world/RandomGiftDescriptor.h"
#include "world/SeasonDescriptor.h"
#include "world/SeasonGiftDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

constexpr Color black{0, 0, 0, 1};
constexpr float smallTitle = 18, usualTitle = 22;
constexpr float marginPart = 0.3f, barPart = 1.15f;  // of the close button's size

constexpr float unitsInWidth = 3.5f;  // also the highest list

// In units
constexpr float groupMargin = 0.1f;  // above and below its rows, which are one high
constexpr float starText = 0.4f;
constexpr float tickSide = 0.35f, tickEdge = 0.175f;
constexpr float itemWidth = 0.7f, itemGap = 0.07f;

constexpr int columns = 3, columnsBesideTick = 2;

constexpr float captionPart = 0.7f;  // of the strip below a gift's picture

Node* createReward(const RandomGiftDescriptor& gift, Size size) {
    // A size of 70 by 100 leaves a strip of 30 below the square picture, and a caption of 21.
    const float strip = size.height - size.width;
    Node* reward = Node::create();
    reward->setContentSize(size);
    Sprite* picture = createGiftPicture(gift, size.width);
    picture->setAnchor(0, 0);
    picture->setPosition(0, strip);
    reward->addChild(picture);
    Label* caption = ApplicationUtils::createLabel(giftCaption(gift), SettingsManager::sharedInstance().blackFontName,
                                                   captionPart * strip);
    caption->setTextColor(byteColor(black));
    caption->setPosition(size.width / 2, strip / 2);
    reward->addChild(caption);
    return reward;
}

}  // namespace

bool SeasonModeRewardPopupView::init() {
    if (!PopupView::init()) return false;
    isOnTop = true;
    createQuit();
    return true;
}

float SeasonModeRewardPopupView::layoutContent(float width) {
    ScrollView* list = ScrollView::create();
    list->setTouchEnabled(true);
    float listHeight = 0;
    const Gifts gifts = season->gifts;
    for (std::size_t first = 0, number = 0; first < gifts.size(); ++number) {
        // Gifts for 5, 5 and 10 stars make two groups, of two and of one. Only neighbours are
        // joined, so equal numbers have to stand side by side. The first gift matches itself, so a
        // group is never empty and the outer loop moves on.
        std::size_t end = first;
        while (end < gifts.size() && gifts[end]->starsNeeded == gifts[first]->starsNeeded) ++end;
        Node* group = createGroup(gifts.subspan(first, end - first), width);
        if (number % 2 == 0) {
            BackgroundColorView* band = BackgroundColorView::create();
            band->color = Utils::ColorManager::colorForHex("eeeeee");
            // The frame's y is its upper edge, so the band reaches from the group's top down to 0;
            // -1 puts it behind the rest.
            band->setFrame({0, group->height(), width, group->height()});
            group->addChild(band, -1);
        }
        // The first group lies at the bottom, and each further one on top of it.
        group->setPosition(0, listHeight);
        list->addChild(group);
        listHeight += group->height();
        first = end;
    }

    // At a width of 350, three groups of one row are 3 * 120 = 360 high; 350 is shown and the rest
    // is reached by scrolling.
    const float margin = marginPart * quitSize(), shown = std::min(listHeight, width);
    list->setContentSize({width, shown});
    list->setInnerSize({width, listHeight});
    list->setAnchor(0, 0);
    list->setPosition(0, margin);
    contentRoot->addChild(list);

    Label* title =
        ApplicationUtils::createLabel(capitals("operation.reward.title"),
                                      SettingsManager::sharedInstance().blackFontName, pt(smallTitle, usualTitle));
    title->setTextColor(byteColor(black));
    title->setAnchor(0.5f, 0);
    title->setPosition(width / 2, 2 * margin + shown);
    contentRoot->addChild(title);

    // The upper edge of the wallet, which takes up the bar's height below it, and so also the
    // content's height that is returned.
    const float bar = barPart * quitSize(), top = title->position().y + title->height() + bar;
    TitleBarView* wallet = TitleBarView::create();
    wallet->addCoins();
    wallet->addTickets();
    wallet->setFrame({0, top, width, bar});
    contentRoot->addChild(wallet);
    return top;
}

// The stars on the left, the gifts in rows beside them, and a tick when they are the player's
Node* SeasonModeRewardPopupView::createGroup(Gifts gifts, float width) {
    const float unit = width / unitsInWidth;
    // One gift speaks for the group, since claimRewards gives those for the same number of stars
    // in the same pass.
    const bool isClaimed = gifts.front()->claimed;
    const int count = static_cast<int>(gifts.size());
    // Rounded up: five gifts take (5 + 2) / 3 = 2 rows, or (5 + 1) / 2 = 3 beside a tick. An empty
    // group would divide by zero.
    const int inRow = std::min(count, isClaimed ? columnsBesideTick : columns), rows = (count + inRow - 1) / inRow;
    Node* group = Node::create();
    group->setContentSize({width, (2 * groupMargin + static_cast<float>(rows)) * unit});
    const float top = group->height() - groupMargin * unit;

    ElementCountView* stars = ElementCountView::create();
    stars->setTextColor(black);
    stars->setFont(SettingsManager::sharedInstance().blackFontName, starText * unit);
    stars->setCountSimple(gifts.front()->starsNeeded);
    stars->update();
    stars->setFrame();
    stars->setAnchor(0.5f, 1);
    stars->setPosition(unit / 2, top);
    group->addChild(stars);

    float right = width;  // of the room for the gifts
    if (isClaimed) {
        Sprite* tick = IconSprite::iconWithType(IconSprite::IconViewTypeTick);
        IconSprite::updateSpriteColor(black, tick);
        tick->setContentSize({tickSide * unit, tickSide * unit});
        tick->setAnchor(1, 0.5f);
        tick->setPosition(width - tickEdge * unit, top - stars->height() / 2);
        group->addChild(tick);
        right -= tickSide * unit;
    }

    // The last gift of a row has no gap after it: with a unit of 100, three gifts make a step of
    // 77 and a row of 231 - 7 = 224.
    const float step = (itemWidth + itemGap) * unit, row = static_cast<float>(inRow) * step - itemGap * unit;
    // Centred between the stars' column, one unit wide, and the right limit: at a width of 350
    // without a tick, (100 + 350 - 224) / 2 = 113.
    const float left = (unit + right - row) / 2;
    for (int i = 0; i < count; ++i) {
        // With three in a row, the gift with index 3 goes back to the left edge, one unit lower. A
        // short last row is not centred.
        const float x = left + static_cast<float>(i % inRow) * step, y = top - static_cast<float>(i / inRow) * unit;
        Node* reward = createReward(gifts[static_cast<std::size_t>(i)]->contents(), {itemWidth * unit, unit});
        reward->setAnchor(0, 1);
        reward->setPosition(x, y);
        group->addChild(reward);
    }
    return group;
}

void Doors::showSeasonGifts(SeasonDescriptor* season) {
    // Loaded before the popup opens, because the layout goes through the season's gifts.
    WorldManager::sharedInstance().loadSeason(season);
    auto* popup = SeasonModeRewardPopupView::create();
    popup->season = season;
    popup->open(nullptr, nullptr, PopupView::Listener::Delegate);
}
