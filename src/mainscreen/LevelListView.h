/*
 * Declares a grid that keeps its cell measures between layout and drawing.
 */
#pragma once

#include "mainscreen/LevelsView.h"

// The levels of one chapter, four in a row.
class LevelListView : public LevelsView {
public:
    static LevelListView* create() { return make<LevelListView>(); }
    void layout(float listWidth, float margin) override;

protected:
    // Relies on the frames that drawLevels stores in the levels; null between the cells.
    LevelDescriptor* levelAt(Point place) const override;
    void drawLevels() override;
    float veil() const override { return 0.6f; }

private:
    void drawLevel(const LevelDescriptor* level);

    float cellSize = 0, cellSpacing = 0;
};
