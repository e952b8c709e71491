#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

class CharacterTheme;
class Theme;
namespace Utils {
class UCGContext;
}

// Characters standing before a theme's background. Give it scale, bottom offset and size first.
class ThemeView : public Widget {
public:
    static ThemeView* create() { return make<ThemeView>(); }

    void updateForTheme(Theme* theme);

    // Centred on x, with both feet on the ground. The view keeps the node until the caller removes it.
    Utils::UCGContext* addCharacter(CharacterTheme* character, float x, bool mirrored);

    float groundHeight() const { return height() - groundLine; }

    float scale = 1;
    float bottomOffset = 0;  // height of the ground; snaps to the ground's grid

private:
    float groundLine = 0, characterHeight = 0;  // the line from the top edge
    Sprite* preview = nullptr;
};
