#pragma once

#include "foundation/Engine.h"

#include <cstdint>

namespace NodeUtils {

void setOpacity(Node* node, std::uint8_t opacity);  // of the whole subtree

}  // namespace NodeUtils
