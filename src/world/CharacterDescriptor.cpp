#include "world/CharacterDescriptor.h"

CharacterDescriptor* CharacterDescriptor::create(CharacterTheme* theme, const std::string& name,
                                                 ContentLockedDescriptor* lock, int referenceId) {
    return new CharacterDescriptor{.theme = theme, .name = name, .referenceId = referenceId, .lock = lock};
}

ValueMap CharacterDescriptor::eventDictionary() const {
    return {{"name", name}};
}
