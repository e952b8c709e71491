#pragma once

#include "engine/Color.h"
#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "foundation/FrameCompatible.h"

#include <functional>

class BackgroundColorView;
class IntervalTimer;
class MaskedView;
class OperationDescriptor;

// The hub's tile for the operation that runs or comes, with the player's place in it.
class OperationMenuButton : public Widget, public FrameCompatible {
public:
    static OperationMenuButton* create() { return make<OperationMenuButton>(); }
    bool init() override;
    void setFrame(Rect newFrame) override;
    void addBorder(float width, Color color);  // once it has a frame

    void setTimerVisible(bool visible);  // the countdown stands still while nobody sees it
    void updateLastHitlist();            // asks again which operation to show
    void updateRankBadge();

    // A number on a golden disc, with a "#" for a place.
    static BackgroundColorView* addBadgeToNode(Node* node, int number, Point position, float fontSize, bool hash);

    std::function<void(Object* sender)> clickCallback;

private:
    void OnButtonClicked(Object* sender);
    void addPicture(const std::string& file);
    void addCountdown();
    void addTitle();

    UnownedPtr<MaskedView> pictureView = nullptr;
    UnownedPtr<OperationDescriptor> operation = nullptr;
    UnownedPtr<Node> contentNode = nullptr;
    UnownedPtr<IntervalTimer> timer = nullptr;
    UnownedPtr<BackgroundColorView> rankBadge = nullptr;
    bool timerVisible = true;
};
