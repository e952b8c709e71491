#pragma once

#include "foundation/Engine.h"

#include <string>

class RandomGiftDescriptor;

std::string giftCaption(const RandomGiftDescriptor& gift);                // how many it holds
Sprite* createGiftPicture(const RandomGiftDescriptor& gift, float side);  // square
