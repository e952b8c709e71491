/*
 * Makes the gifts of a season, and turns one into a RandomGiftDescriptor so that it can be claimed
 * like other prizes.
 */
#include "world/SeasonGiftDescriptor.h"

#include "world/RandomGiftDescriptor.h"

SeasonGiftDescriptor* SeasonGiftDescriptor::gift(GiftType type, PowerUpType powerUp, const std::string& character,
                                                 int amount, int starsNeeded) {
    return new SeasonGiftDescriptor{
        .starsNeeded = starsNeeded, .amount = amount, .type = type, .powerUp = powerUp, .character = character};
}

RandomGiftDescriptor SeasonGiftDescriptor::contents() const {
    // RandomGiftDescriptor::claim() pays nothing for a chosen character, so it is passed on as a
    // plain one.
    return {.type = type == GiftTypeChosenCharacter ? GiftTypeCharacter : type,
            .powerUp = powerUp,
            .amount = amount,
            .character = character};
}
