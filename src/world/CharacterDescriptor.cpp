#include "world/CharacterDescriptor.h"

CharacterDescriptor* CharacterDescriptor::create(CharacterTheme* theme, const std::string& name,
                                                 ContentLockedDescriptor* lock, int referenceId) {
    CharacterDescriptor* character = new CharacterDescriptor;
    character->theme = theme;
    character->name = name;
    character->lock = lock;
    character->referenceId = referenceId;
    return character;
}

ValueMap CharacterDescriptor::eventDictionary() const {
    return {{"name", name}};
}
