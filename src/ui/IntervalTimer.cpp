/*
 * Shows the time left in two labels and a tick once the period is over. After start, update lets
 * updateTimer look at the date on one frame in twenty; it picks the phase from the two dates,
 * refreshes the display and hands the phase to updateState, which calls stateChanged if it
 * differs. The labels are made by setFrame, and until then a look does nothing.
 */
#include "ui/IntervalTimer.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/IconSprite.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

// At 60 frames a second this is three looks a second, so a shown second lags by about a third at
// most.
constexpr int framesPerLook = 20;
constexpr float stateTextPart = 0.62f;  // of the time's size
constexpr float iconPart = 0.65f;       // of the smaller side

constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;

}  // namespace

void IntervalTimer::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    const auto addLabel = [&](float size) {
        // The blank gives each label the height of a line, which is measured below before any time
        // is known.
        Label* label = ApplicationUtils::createLabel(" ", fontName, size, {bounds.width, 0}, HorizontalAlign::Center);
        label->setTextColor(byteColor(textColor));
        label->setAnchor(0.5f, 0);
        addChild(label);
        return label;
    };
    timeLabel = addLabel(fontSize);
    stateLabel = addLabel(stateTextPart * fontSize);
    // Centres the two labels as one block: in a height of 100, labels of 40 and 25 leave 17.5
    // below the time, and the state starts at 57.5.
    const float bottom = (bounds.height - timeLabel->height() - stateLabel->height()) / 2;
    timeLabel->setPosition(bounds.width / 2, bottom);
    stateLabel->setPosition(bounds.width / 2, bottom + timeLabel->height());
}

void IntervalTimer::start() {
    isFirstState = true;
    startUpdate();
}

void IntervalTimer::stop() {
    stopUpdate();
}

void IntervalTimer::update(float) {
    // The count starts at 0, so a new timer looks on its first update and not 20 frames later.
    if (frames == 0) updateTimer();
    frames = (frames + 1) % framesPerLook;
}

void IntervalTimer::updateTimer() {
    const auto now = WorldManager::sharedInstance().currentDateBasedOnServerDate();
    // Leaving here also keeps isFirstState set, so the first phase found with a real date is still
    // the one that isn't reported.
    if (now < 1 || !timeLabel) return;  // the server hasn't answered yet
    // Each date belongs to the phase that it opens: with 100 and 200, the time 100 is in progress
    // and 200 is finished.
    if (now < startDate) {
        showTime("timer.future", static_cast<double>(startDate - now));
        // Follows showTime, so that stateChanged finds the labels up to date.
        updateState(NotStarted);
    } else if (now < endDate) {
        showTime("timer.progress", static_cast<double>(endDate - now));
        updateState(InProgress);
    } else {
        showFinished();
        updateState(Finished);
    }
}

void IntervalTimer::showTime(const char* titleKey, double seconds) {
    stateLabel->setText(capitals(titleKey));
    timeLabel->setText(timeString(seconds));
}

void IntervalTimer::showFinished() {
    stateLabel->setVisible(false);
    timeLabel->setVisible(false);
    // Every look after the end comes through here, but the tick is made only once.
    if (finishedIcon) return;
    finishedIcon = IconSprite::iconWithType(IconSprite::IconViewTypeTick);
    IconSprite::updateSpriteColor(textColor, finishedIcon);
    const float side = iconPart * std::min(bounds.width, bounds.height);
    finishedIcon->setContentSize({side, side});
    finishedIcon->setPosition(bounds.center());
    addChild(finishedIcon);
}

void IntervalTimer::updateState(State newState) {
    // Must be worked out before the next two lines overwrite what it compares.
    const bool changes = newState != state && !isFirstState;
    isFirstState = false;
    state = newState;
    // Called last, so a listener that reads the state gets the new one.
    if (changes && stateChanged) stateChanged(this);
}

// Seconds show in the last hour only. With days, an hour that has not begun is a 0, and the minutes
// after it have one digit.
std::string IntervalTimer::timeString(double seconds) {
    const int total = static_cast<int>(seconds);
    const int days = total / day, rest = total % day, hours = rest / hour, minutes = rest % hour / minute;
    // 125 seconds give "2:05", and 3599 give "59:59".
    if (days == 0 && hours == 0) return format("%i:%02i", minutes, total % minute);
    const std::string dayPart = days > 0 ? format("%i", days) + localized("timer.day") : "";
    // 7500 seconds are 2 hours and 05 minutes, padded because there are hours. 86700 are 1 day, 0
    // hours and 5 minutes, with a plain 5.
    return dayPart + format("%i", hours) + localized("timer.hour") + format(hours > 0 ? "%02i" : "%i", minutes);
}
