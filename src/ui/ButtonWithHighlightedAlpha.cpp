/*
 * Switches the opacity of the button and its content between full and highlightedAlpha. Frame and
 * state changes both go through updateAlpha, which treats disabled like pressed.
 */
#include "ui/ButtonWithHighlightedAlpha.h"

#include "ui/BackgroundColorView.h"
#include "ui/NodeUtils.h"

bool ButtonWithHighlightedAlpha::init() {
    if (!FramedButton::init()) return false;
    setCascadeOpacity(true);
    setColor({0, 0, 0, 1});
    return true;
}

void ButtonWithHighlightedAlpha::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    // Nothing is made here; getBackground gives a new background the current bounds, so it may be
    // called before or after setFrame.
    if (background) background->setFrame(invertedBounds);
    updateAlpha();
}

BackgroundColorView* ButtonWithHighlightedAlpha::getBackground() {
    if (!background) {
        addChild(background = BackgroundColorView::create());
        background->setFrame(invertedBounds);
    }
    return background;
}

void ButtonWithHighlightedAlpha::updateAlpha() {
    if (isEnabled() && !isHighlighted()) {
        setNormalState();
    } else {
        setSelectedState();
    }
}

void ButtonWithHighlightedAlpha::setNormalState() {
    NodeUtils::setOpacity(this, 255);
}

void ButtonWithHighlightedAlpha::setSelectedState() {
    NodeUtils::setOpacity(this, byteFromFloat(highlightedAlpha));
}
