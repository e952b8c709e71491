#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "ui/LabelConfiguration.h"

class BackgroundColorView;
class ContentLockedDescriptor;
class CountMaskedButtonWithBackground;
class ElementCountView;
class LockedContentLayerDelegate;

// Darkens an item that is locked and takes its touches. It shows what opens the lock; for coins or
// videos the player opens it here. Bind one lock, set the styles, then the frame, also again.
class LockedContentLayer : public Widget, public FrameCompatible {
public:
    static LockedContentLayer* create() { return make<LockedContentLayer>(); }
    bool init() override;
    void setContentLocked(ContentLockedDescriptor* newLock);
    void setFrame(Rect frame) override;
    using Node::update;
    void update();                        // after the player's progress may have changed
    void OnUnlockButtonClicked(Object*);  // pays, or plays a video

    UnownedPtr<LockedContentLayerDelegate> delegate = nullptr;
    float cornerRadius = 0;
    LabelConfiguration textStyle;    // its colour and size are those of all that is shown
    LabelConfiguration numberStyle;  // the font of counts and prices; nothing else of it is used

private:
    void layoutPrice();
    void layoutRequirement();
    void addStarHint();
    void payCoins();
    void playVideo();
    void didWatchVideo();

    UnownedPtr<ContentLockedDescriptor> lock = nullptr;
    UnownedPtr<BackgroundColorView> background = nullptr;
    UnownedPtr<Sprite> padlock = nullptr;

    // What the kind of lock needs
    UnownedPtr<CountMaskedButtonWithBackground> priceButton = nullptr;
    UnownedPtr<ElementCountView> countView = nullptr;
    UnownedPtr<Label> reason = nullptr, starHint = nullptr;
};
