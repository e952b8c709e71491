#pragma once

#include "engine/Label.h"
#include "foundation/Engine.h"

#include <string>

// White capitals with a shadow, which stay readable on a picture. A maximum width of 0 gives one line.
Label* createPictureText(const std::string& text, float size, float maxWidth = 0,
                         HorizontalAlign align = HorizontalAlign::Center);

// For pictures with much going on behind the text.
constexpr Tint tintUnderText{180, 180, 180};
