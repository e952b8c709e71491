#pragma once

#include "engine/Color.h"
#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "ui/ElementViewType.h"
#include "ui/LockedContentLayerDelegate.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {
class Action;
}

class ContentLockedDescriptor;
class ElementCountView;
class MaskedView;
class ModeViewNewBadge;
class PopupViewDelegate;
class TextMaskedButtonWithBackground;
class VIPNextLevelTimer;

// A card that leads to something to play. Set the fields, the count, the badge's key and then the
// lock, then the frame, then the border. A card can't be hidden: its countdown stops instead.
class ModeView : public Widget, public FrameCompatible, public LockedContentLayerDelegate {
public:
    ModeView();
    ~ModeView() override;
    bool init() override;
    void setVisible(bool visible) override;
    void setFrame(Rect frame) override;  // once
    virtual void createElements() {}     // what stands on the card
    void addBorder(float width, Color color);

    UnownedPtr<Node> covered = nullptr;  // by the popups that the card opens, which tell the delegate
    UnownedPtr<PopupViewDelegate> popupDelegate = nullptr;
    std::string picture, title;
    Tint pictureTint;       // darker where the title stands on it
    std::string eventName;  // reported for a tap

    // What the player has won there
    void addCount(ElementViewType type);
    void updateCount();
    virtual float getCount() { return 0; }
    virtual void layoutCount() {}

    // What has to be done before
    void setContentLocked(ContentLockedDescriptor* newLock);
    void updateContentLock();
    void lockedContentLayerIsUnlockedFromOutside(LockedContentLayer*) override { updateContentLock(); }

    // The player hasn't seen this yet. Keys are remembered as seen.
    void showNewBadge(const std::string& key);
    void setNewBadgeVisibility(bool visible);
    void markBadgeAsViewed();
    void playShakeAnimation();
    void stopShakeAnimation();
    std::string unlockBadgeKey;  // shown once the lock is open
    bool pulses = false;         // while the badge shows

    void trackEvent();

protected:
    void noteTap();  // before what the card does
    Label* addTitle(float size, int z = 0);
    TextMaskedButtonWithBackground* addPlayButton(float textSize, std::function<void()> action);

    virtual void layoutBadge();
    void placeBadge(float textSize, float x, float top);  // in parts of the badge, from the upper left corner
    void startVIPTimer(Rect strip);                       // until the next VIP level; also to look again

    UnownedPtr<MaskedView> mask = nullptr;
    UnownedPtr<ElementCountView> countView = nullptr;
    std::vector<Node*> hiddenByLock;  // what stands in the middle, where the lock tells what is missing
    float lockTextSize = 0;           // 0: as large as the card allows

private:
    void createLockLayer();
    void removeLockLayer();

    UnownedPtr<ContentLockedDescriptor> lock = nullptr;
    UnownedPtr<LockedContentLayer> lockLayer = nullptr;
    UnownedPtr<ModeViewNewBadge> newBadge = nullptr;
    UnownedPtr<VIPNextLevelTimer> vipTimer = nullptr;
    std::string shownBadgeKey;
    ForwardRefPtr<Action> pulse;
};
