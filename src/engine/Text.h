#pragma once

#include <string>

namespace engine {

// As printf, into a text. The format is always the program's own, never a text from outside.
[[gnu::format(printf, 1, 2)]] std::string format(const char* format, ...);

}  // namespace engine
