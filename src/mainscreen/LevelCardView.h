/*
 * Declares a card that holds one level and sizes itself to a third of the list, less the margins.
 */
#pragma once

#include "foundation/IconSprite.h"
#include "mainscreen/LevelsView.h"

// A mission, three in a row.
class LevelCardView : public LevelsView {
public:
    static LevelCardView* create() { return make<LevelCardView>(); }
    static constexpr int columns = 3;
    void layout(float listWidth, float margin) override;

protected:
    // The whole card stands for its one level, so the place does not matter.
    LevelDescriptor* levelAt(Point) const override { return levels.front(); }
    void drawLevels() override;
    float veil() const override;

private:
    void drawBorder();
    void addIcon(IconSprite::IconViewType type, float side, Point place);
};
