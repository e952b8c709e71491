#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"

#include <string>
#include <vector>

class BackgroundColorView;
class EmojiBarDelegate;
class SpriteMaskedButtonWithBackground;

// Where a player picks an emoji. Closed, it is only the round button at its right end; open, a row
// of emojis and a cross, all as wide as the bar is high.
class EmojiBar : public Widget, public FrameCompatible {
public:
    static EmojiBar* create() { return make<EmojiBar>(); }
    bool init() override;
    void setFrame(Rect frame) override;
    void addEmoji(const std::string& picture);  // before the frame

    void openBar() { setOpen(true); }
    void updateForMenuOpen();  // as the player left the last bar
    void onTouchEnded(Touch* touch, Event* event) override;
    void tap(Object* sender);

    UnownedPtr<EmojiBarDelegate> delegate = nullptr;
    UnownedPtr<BackgroundColorView> panel = nullptr;
    UnownedPtr<SpriteMaskedButtonWithBackground> openButton = nullptr;
    std::vector<Sprite*> emojis;

private:
    void setOpen(bool open);
    int cellAt(Point screenPosition) const;

    UnownedPtr<Sprite> closeIcon = nullptr;
};
