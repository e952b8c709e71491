#pragma once

#include "ui/CinematicView.h"

class CharacterTheme;
class LevelDescriptor;
class Theme;
class WorldIntroductionCinematicViewDelegate;

// Opens a chapter over the whole screen: its picture, number and name, and the player's hit man
// facing the chapter's victim.
class WorldIntroductionCinematicView : public CinematicView {
public:
    static WorldIntroductionCinematicView* create() { return make<WorldIntroductionCinematicView>(); }

    void showNotModal(LevelDescriptor* level);  // at once
    void show(LevelDescriptor* level);          // fades in

    UnownedPtr<WorldIntroductionCinematicViewDelegate> delegate = nullptr;

private:
    void createElements(LevelDescriptor* level);
    float addPicture(const Theme* theme, float textHeight);  // tells its upper edge
    Node* addCharacter(CharacterTheme* character, bool fromRight);
    void animate();

    UnownedPtr<Node> killerNode = nullptr, victimNode = nullptr;
};
