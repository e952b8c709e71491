/*
 * Checks that a character just won can be worn straight from its popup.
 */
#include "economy/CharacterPopupView.h"

#include "services/Doors.h"
#include "services/SettingsManager.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "ui/TextMaskedButtonWithBackground.h"

#include <doctest/doctest.h>

TEST_CASE_FIXTURE(PopupStage, "who was won is worn at once where that is offered") {
    Progress player;
    SettingsManager::sharedInstance().equipNowCharacter = 1;
    CharacterDescriptor* won = player.world->gashaponCharacters(true).front();
    player.world->unlockCharacter(won);
    Doors::showNewCharacter(won);
    // Turned off before the popup is tapped: the offer depends on the switch as it was when the
    // popup was opened, so the button must still be there and work.
    SettingsManager::sharedInstance().equipNowCharacter = 0;
    stepSlide();
    const auto* popup = part<CharacterPopupView>(Scenes::running());
    tap(stage, part<TextMaskedButtonWithBackground>(popup));
    CHECK(player.world->currentCharacter == won);
    CHECK_FALSE(popup->isShown());
}
