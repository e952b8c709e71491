#include "world/SeasonGiftDescriptor.h"

SeasonGiftDescriptor* SeasonGiftDescriptor::gift(GiftType type, PowerUpType powerUp, const std::string& character,
                                                 int amount, int starsNeeded) {
    return new SeasonGiftDescriptor{
        .starsNeeded = starsNeeded, .amount = amount, .type = type, .powerUp = powerUp, .character = character};
}
