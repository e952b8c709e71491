/*
 * Ties the engine's touch events to a look and a click that subclasses share. init routes both
 * events to the handlers here, and each change of the enabled or highlighted state ends in the
 * subclass's updateState.
 */
#include "ui/FramedButton.h"

#include "engine/Label.h"
#include "foundation/InteractionsManager.h"
#include "services/ApplicationUtils.h"

bool FramedButton::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    onClick = [this](Object* sender) { OnButtonClicked(sender); };
    onTouch = [this](Object* sender, Phase phase) { OnButtonTouched(sender, phase); };
    return true;
}

void FramedButton::setEnabled(bool enabled) {
    // The base stores the new state first, because updateState chooses the look from it.
    Widget::setEnabled(enabled);
    updateState();
}

void FramedButton::setHighlighted(bool highlighted) {
    Widget::setHighlighted(highlighted);
    updateState();
}

void FramedButton::OnButtonClicked(Object* sender) {
    if (!isEnabled() || InteractionsManager::sharedInstance().isIgnoring()) return;
    // The callback may destroy the button and with it clickCallback, so a reference and a copy
    // keep both alive until the call returns.
    const ForwardRefPtr<FramedButton> kept = this;
    const auto callback = clickCallback;
    if (callback) callback(sender);
}

void FramedButton::OnButtonTouched(Object*, Phase phase) {
    if (phase == Phase::Began && !isEnabled()) return;
    if (phase != Phase::Moved) setHighlighted(phase == Phase::Began);  // also when it was disabled meanwhile
}

Label* FramedButton::createLabel(const std::string& text, const std::string& font, float size, float maxWidth) {
    const bool wraps = maxWidth > 0;
    Label* label =
        ApplicationUtils::createLabel(text, font, size, {wraps ? maxWidth : 0, 0},
                                      wraps ? HorizontalAlign::Center : HorizontalAlign::Left, VerticalAlign::Top);
    // Lets the label fade together with the button.
    label->setCascadeOpacity(true);
    return label;
}
