/*
 * Builds the characters from their table, joins each to its theme and lock, and finds them again
 * by type, lock or bundle. A character and contentLocks point to the same lock, so opening it in
 * one place opens it in both. The characters must be created before applyRows(), which looks for
 * stored locks in contentLocks.
 */
#include "services/LocalizationManager.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"
#include "world/BundleManager.h"
#include "world/CharacterDescriptor.h"
#include "world/CharacterTable.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

// Gives the first match in the order in which the characters were added, or null.
template <class Condition>
CharacterDescriptor* firstOf(const std::vector<CharacterDescriptor*>& characters, Condition condition) {
    const auto found = std::ranges::find_if(characters, condition);
    return found == characters.end() ? nullptr : *found;
}

}  // namespace

void WorldManager::createCharacters() {
    for (const CharacterRow& row : characterRows) {
        const bool isOpen = row.unlockType == ContentLockedUnlockTypeNone;
        addCharacter(CharacterDescriptor::create(
            ThemeManager::sharedInstance().characterForType(row.type),
            localized(std::string("chara.") + row.name, "game"),
            isOpen ? nullptr : ContentLockedDescriptor::create(row.unlockType, row.required, row.lockId),
            row.referenceId));
    }
}

void WorldManager::addCharacter(CharacterDescriptor* character) {
    characters.push_back(character);
    ContentLockedDescriptor* lock = character->lock;
    if (!lock) return;
    contentLocks.push_back(lock);
    if (lock->unlockType != ContentLockedUnlockTypeBundle) return;
    // The bundle is found by theme type, so the theme must be set by now. When none is found, the
    // lock stays as it was created.
    BundleDescriptor* bundle = BundleManager::sharedInstance().bundleForCharacterType(character->theme->type);
    if (bundle) lock->setBundle(bundle);
}

// Compares themes instead of strings: for an unknown type, the theme that ThemeManager answers
// with decides which character is found.
CharacterDescriptor* WorldManager::characterForType(const std::string& type) const {
    const CharacterTheme* theme = ThemeManager::sharedInstance().characterForType(type);
    return firstOf(characters, [theme](const CharacterDescriptor* character) { return character->theme == theme; });
}

CharacterDescriptor* WorldManager::characterForBundle(const BundleDescriptor* bundle) const {
    return firstOf(characters, [bundle](const CharacterDescriptor* character) {
        return character->lock && character->lock->bundle == bundle;
    });
}

CharacterDescriptor* WorldManager::characterForContentLocked(const ContentLockedDescriptor* lock) const {
    return firstOf(characters, [lock](const CharacterDescriptor* character) { return character->lock == lock; });
}

// Characters without a lock are left out even when onlyLocked is false; that flag only adds the
// gashapon characters already won.
std::vector<CharacterDescriptor*> WorldManager::gashaponCharacters(bool onlyLocked) const {
    std::vector<CharacterDescriptor*> found;
    for (CharacterDescriptor* character : characters) {
        ContentLockedDescriptor* lock = character->lock;
        if (!lock || lock->unlockType != ContentLockedUnlockTypeGashapon) continue;
        if (!onlyLocked || lock->locked()) found.push_back(character);
    }
    return found;
}

// A character that is open already returns early and isn't stored again. Persisting takes
// storeMutex, so the caller must not hold it.
void WorldManager::unlockCharacter(CharacterDescriptor* character) {
    ContentLockedDescriptor* lock = character->lock;
    if (!lock || lock->unLocked()) return;
    persistContentLockedDescriptor(lock);
    lock->forceUnlocked();
}
