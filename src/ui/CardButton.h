#pragma once

#include "foundation/Engine.h"

#include <functional>
#include <string>

// The wide black button at the bottom of a card. The margin lies on both sides of it, and above and
// below its text.
Node* createCardButton(const std::string& textKey, float cardWidth, float margin, std::function<void()> action);
