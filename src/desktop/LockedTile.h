#pragma once

#include "foundation/Engine.h"

class CharacterDescriptor;
class ContentLockedDescriptor;

// A tile in the middle of the running scene, under its lock until that opens.
void showLockedMode(ContentLockedDescriptor* lock, const char* picture);
void showLockedCharacter(CharacterDescriptor* character);
