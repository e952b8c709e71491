/*
 * Slides a banner for one power-up across the running scene and then removes itself. One chain of
 * actions drives it all, so no caller has to call hide().
 */
#include "overlays/PowerupUsedTextWidget.h"

#include "engine/Actions.h"
#include "engine/Label.h"
#include "engine/Scene.h"
#include "foundation/DeviceInfo.h"
#include "overlays/PowerupBanner.h"
#include "ui/BackgroundColorView.h"

namespace {

constexpr float slideTime = 0.3f, readingTime = 1.4f;  // in seconds

}  // namespace

bool PowerupUsedTextWidget::init() {
    if (!Widget::init()) return false;
    setAnchor(0, 0);
    setContentSize(DeviceInfo::getInstance().frameSize);
    return true;
}

// The banner comes in from the right, stays in the middle and leaves to the left.
void PowerupUsedTextWidget::show(PowerUpType type) {
    Scenes::running()->addChild(this, 10000);
    const PowerupBanner banner = PowerupBanner::create(type);
    const float textWidth = banner.label->width();
    banner.box->setPosition(width() + textWidth / 2, PowerupBanner::heightOnScreen * height());
    addChild(banner.box);

    // Two equal moves carry the banner across. With a width of 400 and a text of 100 it starts at
    // 450, rests at 200 after a move of -250, and ends at -50, beyond the left edge.
    const Point halfWay{-(width() + textWidth) / 2, 0};
    banner.box->run(Actions::sequence({Actions::moveBy(slideTime, halfWay), Actions::delay(readingTime),
                                       Actions::moveBy(slideTime, halfWay), Actions::call([this] { hide(); })}));
}
