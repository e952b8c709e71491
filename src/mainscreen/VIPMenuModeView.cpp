#include "mainscreen/VIPMenuModeView.h"

#include "economy/VIPNextLevelTimer.h"

namespace {

constexpr float stripPart = 0.28f;  // of the card's height, at its lower edge
constexpr float textPart = 0.45f;   // of the strip's
constexpr Color white{1, 1, 1, 1};

}  // namespace

void VIPMenuModeView::startVIPTimer() {
    if (!timer) {
        const float strip = stripPart * height();
        addChild(timer = VIPNextLevelTimer::create());
        timer->textColor = white;
        timer->fontSize = textPart * strip;
        timer->setFrame({0, strip, width(), strip});
    }
    timer->startTimerIfNecessary();
}

void VIPMenuModeView::setVisible(bool visible) {
    if (timer) timer->isActive = visible;
}
