#pragma once

#include "engine/Value.h"
#include "foundation/Engine.h"

#include <string>

class CharacterTheme;
class ContentLockedDescriptor;

// Someone whom the player can be.
class CharacterDescriptor {
public:
    static CharacterDescriptor* create(CharacterTheme* theme, const std::string& name, ContentLockedDescriptor* lock,
                                       int referenceId);
    ValueMap eventDictionary() const;
    ValueMap skinEventDictionary(int videos) const;  // with the number of videos that paid for it

    CharacterTheme* theme = nullptr;
    std::string name;  // in the player's language
    int referenceId = 0;
    ContentLockedDescriptor* lock = nullptr;  // null: always open
};
