#pragma once

#include "engine/Color.h"
#include "engine/Node.h"
#include "foundation/FrameCompatible.h"

#include <string>

class AchievementDescriptor;
class OperationDescriptor;

// A reward's picture over its amount. Set what it shows, then the frame, once.
class OperationRewardView : public Node, public FrameCompatible {
public:
    static OperationRewardView* create() { return make<OperationRewardView>(); }
    void setFrame(Rect newFrame) override;

    UnownedPtr<const AchievementDescriptor> achievement = nullptr;
    UnownedPtr<OperationDescriptor> rewardOperation = nullptr;  // whose player must have earned it, else it is faint
    ByteColor textColor{0, 0, 0};
    bool bonusHeader = false, freeHeader = false;  // the name of a category instead of a reward

private:
    Sprite* createPicture(float side) const;
    bool isFaint() const;
    std::string caption() const;
};
