#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "foundation/FrameCompatible.h"

class BackgroundColorView;
class CharacterDescriptor;

// A character in the list of skins. It stays empty until it is drawn.
class SkinViewCharacterItem : public Widget, public FrameCompatible {
public:
    static SkinViewCharacterItem* create() { return make<SkinViewCharacterItem>(); }
    void setFrame(Rect frame) override;
    void prepareSprite() const;  // a frame ahead
    void loadSprite();
    void setSelected(bool selected);
    using Node::update;
    void update();  // after the character's lock may have opened

    UnownedPtr<CharacterDescriptor> character = nullptr;
    bool selected = false;  // is the player
    int index = 0;          // in the list

private:
    UnownedPtr<BackgroundColorView> selection = nullptr;
    UnownedPtr<Sprite> portrait = nullptr;
};
