#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"
#include "foundation/FrameCompatible.h"

#include <vector>

class LevelsView;
class ScrollViewContainerWithBottomPadding;
class WorldDescriptor;

// All levels of a world: a grid for each chapter, or a card for each mission. What is out of sight
// isn't drawn.
class WorldLevelListViewV2 : public Node, public FrameCompatible {
public:
    static WorldLevelListViewV2* create() { return make<WorldLevelListViewV2>(); }
    bool init() override;
    void initialize(WorldDescriptor* world, bool framed);  // framed: chapters with margins and round corners
    void initializeMissions(WorldDescriptor* world);
    void addComingSoon();  // below the chapters
    void updateTopPadding(float padding);
    void updateBottomPadding(float padding);
    void setFrame(Rect frame) override;  // once, with its paddings; it opens at the newest open level

    using Node::update;
    void update(bool all);  // draws anew what has changed, or everything

private:
    void add(LevelsView* view, int firstLevel, int count);
    Label* addAnnouncement();
    void scrollToNewestLevel();
    void followScrolling();
    float distanceFromSight(const LevelsView* view) const;  // negative in sight

    bool isMissions = false, isFramed = true, announcesMore = false;
    UnownedPtr<WorldDescriptor> world = nullptr;
    std::vector<LevelsView*> views;
    UnownedPtr<ScrollViewContainerWithBottomPadding> container = nullptr;
};
