#pragma once

#include <string>

// Things that happen once for each player, over the key-value store.
namespace OneTimeBoolean {

bool neverDoneBeforeForKey(const std::string& key);  // true the first time only
bool boolForKey(const std::string& key);             // was it done?

}  // namespace OneTimeBoolean
