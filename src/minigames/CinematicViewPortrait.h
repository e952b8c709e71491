#pragma once

#include "engine/Color.h"
#include "engine/Node.h"
#include "foundation/Engine.h"

#include <string>

class CharacterTheme;
class Theme;

// A player's card: the bust in a square, the name below it and, for who has any, the victories.
// Set the fields, then lay it out once.
class CinematicViewPortrait : public Node {
public:
    static CinematicViewPortrait* create() { return make<CinematicViewPortrait>(); }
    static void readAhead(CharacterTheme* character, float side);  // for who lays out several
    void layout(float side);                                       // takes the height that it needs

    UnownedPtr<Theme> theme = nullptr;  // its background colour lies behind the bust
    UnownedPtr<CharacterTheme> character = nullptr;
    bool mirrored = false;
    std::string name;
    int count = 0;  // victories
    Color textColor{1, 1, 1, 1};
    bool tinted = false;  // the loser's
    Color tintColor{1, 1, 1, 1};

private:
    Node* createSquare(float side) const;
};
