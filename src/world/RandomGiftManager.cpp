#include "world/RandomGiftManager.h"

#include "engine/Random.h"
#include "world/RandomGiftDescriptor.h"

// The sum itself can be drawn, too, and gives the first one.
RandomGiftDescriptor* RandomGiftManager::randomGift(const std::vector<RandomGiftDescriptor*>& gifts) {
    int sum = 0;
    for (const RandomGiftDescriptor* gift : gifts) sum += gift->weight;
    int drawn = engine::Random::inRange(0, sum);
    for (RandomGiftDescriptor* gift : gifts) {
        drawn -= gift->weight;
        if (drawn < 0) return gift;
    }
    return gifts.empty() ? nullptr : gifts.front();
}
