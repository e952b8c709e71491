/*
 * Stacks title bars, headers and a row of countdowns with a spinner on a coloured sheet, from the
 * top down. The helpers for bars and headers take the y of their top edge and return the y where
 * the next piece begins, so the order of the calls in barsGallery is the order on the screen. The
 * last row is split into four columns, three for timers and one for the spinner.
 */
#include "engine/Clock.h"
#include "engine/ColorLayer.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "ui/ActivityIndicatorNode.h"
#include "ui/HeaderBarView.h"
#include "ui/IntervalTimer.h"
#include "ui/TitleBarView.h"
#include "world/WorldManager.h"

namespace {

constexpr float gap = 14, timerHeight = 70, timerText = 16, spinnerSize = 50;
constexpr Color white{1, 1, 1, 1};
constexpr int hour = 3600, day = 24 * hour;

// As on the main screen, and as over a popup
float addTitleBars(Node* sheet, float y) {
    const float height = TitleBarView::barHeight();
    for (const bool onMainScreen : {true, false}) {
        TitleBarView* bar = TitleBarView::create();
        if (onMainScreen) {
            bar->addShopButton();
            bar->addShopButton2();
        } else {
            bar->setLeftButtonIcon(IconSprite::IconViewTypeList, 0.5f);
            bar->setRightButtonIcon(IconSprite::IconViewTypeThinCross, 0.5f);
        }
        bar->addCoins();
        bar->addTickets();
        sheet->addChild(bar);
        // The first bar takes only 60% of the width, the second the whole. The frame's y is its
        // top edge, which is why y can start at the sheet's height.
        bar->setFrame({0, y, onMainScreen ? 0.6f * sheet->width() : sheet->width(), height});
        bar->setLeftButtonBadge(true);
        y -= height + pt(gap);
    }
    return y;
}

// Returns the y below the header and a gap. Without infos the progression, stars and victories are
// never set, which shows the header in its plain form.
float addHeader(Node* sheet, float y, const char* title, bool withInfos) {
    HeaderBarView* header = HeaderBarView::create();
    header->title = title;
    header->titleBar->addShopButton();
    header->titleBar->addCoins();
    header->titleBar->setRightButtonIcon(IconSprite::IconViewTypeThinCross, 0.5f);
    header->setTextColor(white);
    if (withInfos) {
        header->setProgression(12, 30);
        header->setStarCount(25);
        header->setVictoryCount(3);
    }
    sheet->addChild(header);
    // The header is laid out for the sheet's width before its height is read for the return value.
    header->layout(sheet->width());
    // Anchored at its top left corner, so that y means the top edge here as it does for the bars.
    header->setAnchor(0, 1);
    header->setPosition(0, y);
    return y - header->height() - pt(gap);
}

// Before, within and after a period
void addTimers(Node* sheet, float y, float width) {
    WorldManager::sharedInstance().updateLastServerDate([](bool) {});
    const auto now = static_cast<std::int32_t>(Clock::now());
    // Offsets in seconds from now. The first period starts in 29 hours and ends in 48, the second
    // began a day ago and has an hour left, the third ended an hour ago.
    const struct { int start, end; } periods[] = {{day + 5 * hour, 2 * day}, {-day, hour}, {-day, -hour}};
    float x = 0;
    for (const auto& period : periods) {
        IntervalTimer* timer = IntervalTimer::create();
        timer->textColor = white;
        timer->fontSize = pt(timerText);
        // The dates, like the colour and font size, are set before start() is called.
        timer->startDate = now + period.start;
        timer->endDate = now + period.end;
        sheet->addChild(timer);
        timer->setFrame({x, y, width, pt(timerHeight)});
        timer->start();
        x += width;
    }
}

}  // namespace

// Title bars, headers, countdowns and a spinner.
Node* barsGallery() {
    Node* sheet = ColorLayer::create(byteColor(Utils::ColorManager::colorForHex("5b7fa8")));
    float y = addTitleBars(sheet, sheet->height());
    y = addHeader(sheet, y, "Missions", true);
    y = addHeader(sheet, y, "Shop", false);
    const float column = sheet->width() / 4;
    addTimers(sheet, y, column);

    ActivityIndicatorNode* spinner = ActivityIndicatorNode::create();
    spinner->update(white, pt(spinnerSize));
    // The middle of the fourth column, and half a timer's height down, level with the middle of
    // the timers.
    spinner->setPosition(3.5f * column, y - pt(timerHeight) / 2);
    sheet->addChild(spinner);
    spinner->startAnimating();
    return sheet;
}
