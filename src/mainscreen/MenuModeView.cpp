/*
 * Turns a whole card into one button that runs action, with an optional title, which when centred
 * is hidden by a lock.
 */
#include "mainscreen/MenuModeView.h"

#include "engine/Label.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"

namespace {

constexpr float smallTitle = 14, usualTitle = 16;
constexpr int titleZ = 2;

}  // namespace

bool MenuModeView::init() {
    if (!ModeView::init()) return false;
    onClick = unlessIgnoring([this](Object* sender) { OnButtonClicked(sender); });
    return true;
}

void MenuModeView::OnButtonClicked(Object* sender) {
    // Without an action the tap isn't even noted.
    if (!action) return;
    noteTap();
    action(sender);
}

void MenuModeView::createElements() {
    // A size set before this call is kept.
    if (titleSize <= 0) titleSize = pt(smallTitle, usualTitle);
    if (title.empty()) return;
    Label* label = addTitle(titleSize, titleZ);
    if (!titleIsCentered) return;
    label->setPosition(bounds.center());
    hiddenByLock.push_back(label);
}
