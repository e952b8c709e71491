#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

#include <memory>

namespace engine {
class ColorLayer;
}

class CharacterTheme;
class InteractionLock;
class LevelDescriptor;
class Theme;
class WorldIntroductionCinematicViewDelegate;

// Opens a chapter over the whole screen: its picture, number and name, and the player's hit man
// facing the chapter's victim. It goes by itself; nothing takes touches meanwhile.
class WorldIntroductionCinematicView : public Widget {
public:
    static WorldIntroductionCinematicView* create() { return make<WorldIntroductionCinematicView>(); }
    WorldIntroductionCinematicView();
    ~WorldIntroductionCinematicView() override;
    bool init() override;

    void showNotModal(LevelDescriptor* level);  // at once
    void show(LevelDescriptor* level);          // fades in

    UnownedPtr<WorldIntroductionCinematicViewDelegate> delegate = nullptr;

private:
    void createElements(LevelDescriptor* level);
    float addPicture(const Theme* theme, float textHeight);  // tells its upper edge
    Node* addCharacter(CharacterTheme* character, bool fromRight);
    void animate();
    void end();
    Sprite* snapshot();

    std::unique_ptr<InteractionLock> lock;
    UnownedPtr<ColorLayer> blackLayer = nullptr;  // holds everything
    UnownedPtr<Node> killerNode = nullptr, victimNode = nullptr;
};
