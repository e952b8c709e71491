#pragma once

#include "foundation/Engine.h"

class RandomGiftDescriptor;

Sprite* createGiftPicture(const RandomGiftDescriptor& gift, float side);  // square
