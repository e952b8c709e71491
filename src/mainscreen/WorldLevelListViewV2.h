#pragma once

#include "engine/Node.h"
#include "foundation/Engine.h"
#include "foundation/FrameCompatible.h"

#include <vector>

class LevelCardView;
class LevelListView;
class ScrollViewContainerWithBottomPadding;
class WorldDescriptor;

// All levels of a world: a grid for each chapter, or a card for each mission.
class WorldLevelListViewV2 : public Node, public FrameCompatible {
public:
    static WorldLevelListViewV2* create() { return make<WorldLevelListViewV2>(); }
    void initialize(WorldDescriptor* world, bool framed);  // framed: chapters with margins and round corners
    void initializeMissions(WorldDescriptor* world);
    void addComingSoon() { announcesMore = true; }  // below the chapters
    void setFrame(Rect frame) override;             // once

    using Node::update;
    void update(bool all);  // draws what has changed, or everything
    void updateTopPadding(float padding);
    void updateBottomPadding(float padding);

private:
    void addContainer();
    void layoutCards();
    void layoutGrids();
    Label* addAnnouncement();

    bool isFramed = false, announcesMore = false;
    std::vector<LevelListView*> grids;
    std::vector<LevelCardView*> cards;
    UnownedPtr<ScrollViewContainerWithBottomPadding> container = nullptr;
};
