#pragma once

#include "engine/Color.h"
#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "foundation/FrameCompatible.h"

#include <string>

class BackgroundColorView;
class BundleDescriptor;
class ElementCountView;
class TitleIconSpriteMaskedButtonWithBackground;

// Something that the shop gives for videos. It remembers how many the player has watched towards it.
// Set the fields, then the frame.
class ShopViewItem : public Widget, public FrameCompatible {
public:
    static ShopViewItem* create() { return make<ShopViewItem>(); }
    void setFrame(Rect frame) override;

    void videoPurchase();
    void applyReward();
    void eventUnlockCharacter();
    void updateVideos();  // how many have been watched
    void updatePrice();   // a pack is sold once

    UnownedPtr<BundleDescriptor> bundle = nullptr;  // of a pack; other things have a picture
    std::string picture;
    Color backgroundColor{1, 1, 1, 1};
    float cornerRadius = 0;
    int coins = 0, tickets = 0;
    int requiredVideos = 1;
    std::string counterKey, placement;

private:
    void didWatchVideo();
    void layoutPack(Node* content);
    void layoutGoods(Node* content);
    void createButton(Rect place);

    UnownedPtr<TitleIconSpriteMaskedButtonWithBackground> button = nullptr;
    UnownedPtr<BackgroundColorView> ownedMark = nullptr;  // in place of the button
};
