#pragma once

#include "engine/Color.h"
#include "foundation/Engine.h"

class CharacterTheme;

// A square picture of a character's bust, which stands on the lower edge in the middle. The part is
// the bust's, of the side.
Sprite* createPortrait(CharacterTheme* character, float side, float part, Color ground = {});

// Lets other threads read its pictures ahead, which takes most of the time.
void preparePortrait(CharacterTheme* character, float side, float part);
