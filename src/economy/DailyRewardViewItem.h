#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"
#include "foundation/FrameCompatible.h"

class BackgroundColorView;
class DailyRewardDescriptor;
class MaskedView;
class Theme;

// A day of the calendar. Set the fields, then the frame; after a change call update().
class DailyRewardViewItem : public Node, public FrameCompatible {
public:
    static DailyRewardViewItem* create() { return make<DailyRewardViewItem>(); }
    void readAhead(float side) const;  // of the frame that it will get
    void setFrame(Rect frame) override;
    using Node::update;
    void update();

    UnownedPtr<const DailyRewardDescriptor> reward = nullptr;
    UnownedPtr<const Theme> theme = nullptr;
    bool isToday = false;
    bool isClaimed = false;

private:
    Sprite* createPicture(float side) const;

    UnownedPtr<MaskedView> mask = nullptr;
    UnownedPtr<BackgroundColorView> background = nullptr, veil = nullptr;
    UnownedPtr<Label> dayLabel = nullptr, rewardLabel = nullptr;
};
