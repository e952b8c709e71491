/*
 * Sets up a single GameView on a level kept here as JSON, themes and lays it out before loading
 * that level, and leaves a tutorial and two power-ups to the view's own timers.
 */
#include "play/GameView.h"
#include "services/ApplicationUtils.h"
#include "themes/ThemeManager.h"
#include "world/PowerUpType.h"

#include <rapidjson/document.h>

namespace {

// A raw string, so the JSON quotes need no escapes. Points are flat x, y pairs: the first
// polygon's eight numbers are four corners.
constexpr const char* level = R"({"poly": [
    {"t": 0, "i": 1, "f": true, "ce": [0, 240], "p": [[-220, -20, -220, 44, 220, 44, 220, -20]],
     "tp": {"p": [-220, -20, -220, 44, 220, 44, 220, -20]}},
    {"t": 0, "i": 2, "hki": true, "ce": [-160, 180], "p": [[0, -40, 0, 40]]},
    {"t": 0, "i": 3, "hs": true, "rh": true, "ce": [-20, 180], "p": [[0, -40, 0, 40]]},
    {"t": 0, "i": 4, "hs": true, "rh": true, "ce": [60, 180], "p": [[0, -40, 0, 40]]},
    {"t": 0, "i": 5, "vi": true, "rh": true, "ce": [170, 180], "p": [[0, -40, 0, 40]]},
    {"t": 0, "i": 6, "by": true, "ce": [0, 220], "p": [[0, 0, 0, 0]]}]})";

}  // namespace

// A level with its hints and banners; the ambulance comes after three seconds.
Node* overlaysGallery() {
    GameView* view = GameView::create();
    view->perfectShots = 1;
    view->updateButtonVisibility();
    view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    view->layout();
    view->loadLevel(ApplicationUtils::documentFromJsonString(level));
    view->showFriendlyFireTutorial(0.5f);
    // The timers hold the bare view pointer, so the view must be alive when they fire.
    view->callLater(0.5f, [view] { view->activatePowerup(PowerUpTypeRocketLauncher); });
    view->callLater(3, [view] { view->activatePowerup(PowerUpTypeDefibrillator); });
    return view;
}
