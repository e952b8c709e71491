#pragma once

#include "foundation/FrameCompatible.h"
#include "mainscreen/LevelsView.h"

// A mission.
class LevelCardView : public LevelsView, public FrameCompatible {
public:
    static LevelCardView* create() { return make<LevelCardView>(); }
    void setLevel(LevelDescriptor* level) { levels = {level}; }
    void setFrame(Rect frame) override;  // after the theme, the level and the corner
    void update() override;

protected:
    LevelDescriptor* levelAt(Point) const override { return levels.front(); }

private:
    void drawBorder();

    UnownedPtr<Sprite> tick = nullptr, padlock = nullptr;
};
