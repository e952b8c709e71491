/*
 * Makes characters on the heap from a theme, a name and a lock, and describes one as pairs of keys
 * and texts.
 */
#include "world/CharacterDescriptor.h"

#include "engine/Text.h"

CharacterDescriptor* CharacterDescriptor::create(CharacterTheme* theme, const std::string& name,
                                                 ContentLockedDescriptor* lock, int referenceId) {
    return new CharacterDescriptor{.theme = theme, .name = name, .referenceId = referenceId, .lock = lock};
}

ValueMap CharacterDescriptor::eventDictionary() const {
    return {{"name", name}};
}

// A referenceId of 1013 with 2 videos gives "id_1013" and "num_2".
ValueMap CharacterDescriptor::skinEventDictionary(int videos) const {
    return {{"skins", format("id_%d", referenceId)}, {"name", name}, {"video", format("num_%d", videos)}};
}
