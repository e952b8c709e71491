#include "mainscreen/VIPMenuModeView.h"

namespace {

constexpr float stripPart = 0.28f;  // of the card's height, at its lower edge

}  // namespace

void VIPMenuModeView::startVIPTimer() {
    const float strip = stripPart * height();
    ModeView::startVIPTimer({0, strip, width(), strip});
}
