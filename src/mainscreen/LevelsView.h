#pragma once

#include "engine/Color.h"
#include "engine/Widget.h"
#include "foundation/Engine.h"

#include <string>
#include <vector>

class LevelDescriptor;
class Theme;
namespace Utils {
class UCGContext;
}

// Levels shown as numbered discs over a theme's picture; a tap on an open one starts it. It notices
// when their progress changes, and its owner then has it drawn anew.
class LevelsView : public Widget {
public:
    bool init() override;
    using Node::update;
    virtual void update() = 0;  // draws the progress
    bool needsUpdate = false;

    UnownedPtr<Theme> theme = nullptr;
    float cornerRadius = 0;

protected:
    bool shows(const LevelDescriptor* level) const;
    virtual LevelDescriptor* levelAt(Point place) const = 0;  // or null
    static bool isDone(const LevelDescriptor* level);

    void addBackground(float veil);  // fills the view once, under a veil of the theme's colour
    void startDrawing();             // what follows takes the place of what was drawn
    void drawDisc(const LevelDescriptor* level, Rect disc);
    void drawRing(Rect disc, float line, Color color);
    void drawNumber(const std::string& number, Point center, float size, Color color);
    void drawStar(Point center, float radius);
    Color blockColor(int index) const;  // of the theme's loose bodies

    std::vector<LevelDescriptor*> levels;
    UnownedPtr<Utils::UCGContext> context = nullptr;

private:
    UnownedPtr<Sprite> background = nullptr;
};
