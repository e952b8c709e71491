#pragma once

#include "engine/Geometry.h"
#include "foundation/Engine.h"

#include <string>

// A text in the middle of a screen that has nothing else to show. Without one it tells that the
// server didn't answer.
Label* createScreenMessage(Size screen, const std::string& text = "");
