/*
 * Makes prizes and pays them out. claim() goes by the type of the gift: coins, skips and tickets
 * are added to the user and reported, power-ups go to WorldManager, and a character is looked up
 * by givenCharacter(), then shown, reported and unlocked.
 */
#include "world/RandomGiftDescriptor.h"

#include "ads/VorlanManager.h"
#include "services/Doors.h"
#include "services/SoundManager.h"
#include "themes/CharacterTheme.h"
#include "world/CharacterDescriptor.h"
#include "world/UserDescriptor.h"
#include "world/WorldManager.h"

namespace {

// Null is what givenCharacter() returns for an unknown name; nothing is shown or reported then.
void unlock(CharacterDescriptor* character) {
    if (!character) return;
    Doors::showNewCharacter(character);
    VorlanManager::sharedInstance().trackEvent("UNLOCK_CHARACTER", character->eventDictionary());
    WorldManager::sharedInstance().unlockCharacter(character);
}

}  // namespace

RandomGiftDescriptor* RandomGiftDescriptor::gift(GiftType type, PowerUpType powerUp, int amount, int weight,
                                                 const std::string& character) {
    return new RandomGiftDescriptor{type, powerUp, amount, weight, character};
}

CharacterDescriptor* RandomGiftDescriptor::givenCharacter() const {
    if (type != GiftTypeCharacter) return nullptr;
    CharacterDescriptor* found = WorldManager::sharedInstance().characterForType(character);
    // The lookup can come back with another character than the one asked for. Without comparing
    // the type, an unknown name would give that one away.
    return found->theme->type == character ? found : nullptr;
}

void RandomGiftDescriptor::claim() {
    UserDescriptor* user = WorldManager::sharedInstance().user;
    // The pointer to a member lets three currencies share one path. Adding comes first, because
    // the event reads the balances from the user.
    const auto earn = [this, user](void (UserDescriptor::*add)(int), const char* item) {
        (user->*add)(amount);
        VorlanManager::sharedInstance().trackGameEconomyEvent("random_gift", "earned", item, amount);
    };
    switch (type) {
        case GiftTypeCoins:
            earn(&UserDescriptor::addCoins, "cash");
            break;
        case GiftTypeSkips:
            earn(&UserDescriptor::addSkips, "skips");
            break;
        case GiftTypeTickets:
            earn(&UserDescriptor::addTickets, "tickets");
            break;
        case GiftTypePowerUp:
            WorldManager::sharedInstance().addPowerUps(powerUp, amount);
            break;
        case GiftTypeCharacter:
            unlock(givenCharacter());
            break;
        // Pays nothing under this type: SeasonGiftDescriptor::contents() turns it into
        // GiftTypeCharacter before a claim.
        case GiftTypeChosenCharacter:
            break;
    }
    // Adding to the wallet doesn't store it, so that is done here. A character goes through
    // WorldManager::unlockCharacter() instead.
    if (type != GiftTypeCharacter) WorldManager::sharedInstance().persistUserDescriptor(user);
    SoundManager::sharedInstance().playIAP();
}
