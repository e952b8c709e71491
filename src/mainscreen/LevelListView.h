#pragma once

#include "mainscreen/LevelsView.h"

// The levels of one chapter, four in a row.
class LevelListView : public LevelsView {
public:
    static LevelListView* create() { return make<LevelListView>(); }
    void addLevels(const std::vector<LevelDescriptor*>& added);  // after the theme
    float layout(float listWidth);                               // tells the height it needs
    void update() override;

protected:
    LevelDescriptor* levelAt(Point place) const override;

private:
    void drawLevel(const LevelDescriptor* level);

    float cellSize = 0, cellSpacing = 0;
};
