#pragma once

#include <vector>

class RandomGiftDescriptor;

// Draws prizes.
class RandomGiftManager {
public:
    static RandomGiftDescriptor* randomGift(const std::vector<RandomGiftDescriptor*>& gifts);  // null without any
};
