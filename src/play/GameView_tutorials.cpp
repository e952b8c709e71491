/*
 * Shows the hints that teach friendly fire and power-ups. The first two wait for a delay and then
 * open a bubble or popup, if the level calls for it. The power-up lesson can go on in a second
 * step: powerupTutorialTrigger opens an overlay and sets powerupTutorialTriggered, and
 * showPowerupTutorialMark uses that flag up to mark a spot in the level.
 */
#include "engine/Actions.h"
#include "foundation/OneTimeBoolean.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "foundation/VertexArray.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/PowerupTutorialTrigger.h"
#include "play/CutElement.h"
#include "play/GameView.h"
#include "play/Killer.h"
#include "ui/TutorialBubbleWidget.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldPosition.h"

namespace {

// The eighth level of the first world and of the world that mixes all modes.
bool teachesPowerups(const LevelDescriptor* level) {
    return level && level->position == 7 && level->world &&
           (level->world->position == WorldPositionClassic || level->world->position == WorldPositionSinglePlay);
}

}  // namespace

void GameView::showFriendlyFireTutorial(float delay) {
    if (!ownBody) return;
    // The body's place is read when the delay is over, so the bubble points to where the shooter
    // stands then.
    run(Actions::sequence({Actions::delay(delay), Actions::call([this] {
                               const OpenGLPolygonTexture* body = killer->bodyTexture;
                               TutorialBubbleWidget::create()->show(body->polygon->position, body->size);
                           })}));
}

void GameView::showPowerupTutorial(float delay, bool fromResetBar) {
    if (!teachesPowerups(level)) return;
    // Asked only after the level has been checked, so other levels don't touch this key.
    if (!OneTimeBoolean::neverDoneBeforeForKey("tutorial_powerup_rocketlauncher")) return;
    run(Actions::sequence({Actions::delay(delay), Actions::call([this, fromResetBar] {
                               showPowerupTutorial(PowerUpTypeRocketLauncher, fromResetBar);
                           })}));
}

void GameView::showPowerupTutorial(PowerUpType type, bool fromResetBar) {
    if (type != PowerUpTypeNone) powerUpAllView->showTutorialPopup(type, level, fromResetBar);
}

void GameView::powerupTutorialTrigger(PowerUpType type) {
    PowerupTutorialTrigger* overlay = PowerupTutorialTrigger::create();
    overlay->powerUpType = type;
    overlay->powerUpBar = powerUpAllView;
    overlay->levelDescriptor = level;
    overlay->show();
    powerupTutorialTriggered = true;
}

void GameView::showPowerupTutorialMark() {
    if (!powerupTutorialTriggered) return;
    // Cleared before the checks below, so a level with too few elements or corners uses up the
    // mark as well.
    powerupTutorialTriggered = false;
    if (elements.size() < 4) return;
    const CutElement* target = elements[3];
    if (target->vertices->vertices.size() < 4) return;
    // The corner is relative to the element's centre; the sum is then scaled and moved into the
    // view.
    const Point place = target->center + target->vertices->getVertex(3);
    powerUpAllView->showTutorialMarkWidget(playFieldCenter + finalScaledPoint(place));
}
