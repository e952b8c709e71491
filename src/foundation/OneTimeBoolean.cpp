/*
 * Keeps a flag for each key in the store.
 */
#include "foundation/OneTimeBoolean.h"

#include "engine/Store.h"

bool OneTimeBoolean::neverDoneBeforeForKey(const std::string& key) {
    // Read before the write, which would make the answer false.
    const bool done = boolForKey(key);
    engine::Store::setBool(key, true);
    return !done;
}

bool OneTimeBoolean::boolForKey(const std::string& key) {
    return engine::Store::getBool(key);
}
