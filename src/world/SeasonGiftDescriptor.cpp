#include "world/SeasonGiftDescriptor.h"

SeasonGiftDescriptor* SeasonGiftDescriptor::gift(GiftType type, PowerUpType powerUp, const std::string& character,
                                                 int amount, int starsNeeded) {
    SeasonGiftDescriptor* gift = new SeasonGiftDescriptor;
    gift->type = type;
    gift->powerUp = powerUp;
    gift->character = character;
    gift->amount = amount;
    gift->starsNeeded = starsNeeded;
    return gift;
}
