#pragma once

#include "ui/CinematicView.h"

#include <string>

class CharacterTheme;
class CinematicViewPortrait;
class Theme;

// Introduces a duel: the cards of both players come together, and a "VS" rises between them. Set
// the fields, add the view to its scene, prepare it and let it play.
class PVPCinematicView : public CinematicView {
public:
    struct Player {
        UnownedPtr<CharacterTheme> character = nullptr;
        std::string name;
        int count = 0;  // victories
    };

    static PVPCinematicView* create() { return make<PVPCinematicView>(); }
    void prepare();
    void animate();

    UnownedPtr<Theme> theme = nullptr;  // behind both portraits
    Player left, right;
    std::function<void()> completion;

private:
    CinematicViewPortrait* addCard(const Player& player, bool mirrored);

    UnownedPtr<CinematicViewPortrait> leftCard = nullptr, rightCard = nullptr;
    UnownedPtr<Label> versus = nullptr;
    Point leftTarget, rightTarget, versusTarget;
};
