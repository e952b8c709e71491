/*
 * Shows in a label how much of Economy::vipTimer is left since the VIP's last date.
 * startTimerIfNecessary decides whether there is a label; update then refreshes its text every
 * twentieth frame, and at the end the label goes and the delegate is told. Without a label the
 * updates change nothing.
 */
#include "economy/VIPNextLevelTimer.h"

#include "economy/VIPNextLevelTimerDelegate.h"
#include "engine/Label.h"
#include "engine/Store.h"
#include "foundation/TextUtils.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "world/Economy.h"
#include "world/LevelDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"

namespace {

constexpr int framesPerLook = 20;

}  // namespace

VIPNextLevelTimer::VIPNextLevelTimer() : fontName(SettingsManager::sharedInstance().blackFontName) {}

bool VIPNextLevelTimer::init() {
    startUpdate();
    return Node::init();
}

void VIPNextLevelTimer::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
}

void VIPNextLevelTimer::startTimerIfNecessary() {
    clearLabel();
    const WorldManager& world = WorldManager::sharedInstance();
    if (!world.vip->enabled) return;
    const LevelDescriptor* newest = world.worldAtIndex(WorldPositionVIP)->lastUnlockedLevel();
    // The default of -1 keeps a player with nothing stored from matching a level at position 0.
    if (!newest || newest->position != Store::getInt("VIP_LAST_LEVEL_PLAYED_KEY", -1)) return;
    createLabel();
    // Lets the very next update write the time; otherwise the blank label could stand for up to 19
    // frames.
    frames = 0;
}

void VIPNextLevelTimer::createLabel() {
    label = ApplicationUtils::createLabel(" ", fontName, fontSize, {bounds.width, 0}, HorizontalAlign::Center);
    label->setTextColor(byteColor(textColor));
    label->setPosition(bounds.center());
    addChild(label);
}

void VIPNextLevelTimer::clearLabel() {
    if (label) label->removeFromParent();
    label = nullptr;
}

void VIPNextLevelTimer::update(float) {
    const bool isTime = frames == 0;
    frames = (frames + 1) % framesPerLook;
    if (isTime) updateNextLevelTimer();
}

void VIPNextLevelTimer::updateNextLevelTimer() {
    const WorldManager& world = WorldManager::sharedInstance();
    const auto now = world.currentDateBasedOnServerDate();
    if (!isActive || !label || now < 1) return;  // the server hasn't answered yet
    // Worked out anew from the dates each time, so a pause through isActive doesn't prolong the
    // wait.
    const double remaining = Economy::vipTimer - ApplicationUtils::timeIntervalBetweenOldDateAtBeginOfDayAndRecentDate(
                                                     world.vip->lastDate, now);
    if (remaining > 0) {
        const std::string text = capitals("energy.refill.next");
        return label->setText(text + " " + Utils::timeString(remaining));
    }
    // Goes first, so that the delegate may start the timer again from its call without losing the
    // new label.
    clearLabel();
    if (delegate) delegate->VIPNextLevelTimerIsDone(this);
}
