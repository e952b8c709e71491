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
// when their progress changes, and its list draws it while it is in sight.
class LevelsView : public Widget {
public:
    bool init() override;
    void onTouchEnded(Touch* touch, Event* event) override;
    void setLevels(std::vector<LevelDescriptor*> newLevels, Theme* newTheme);
    virtual void layout(float listWidth, float margin) = 0;  // takes its size in such a list
    using Node::update;
    void update();                                        // draws the progress
    void clear();                                         // until the next update
    void setNeedsUpdate(const LevelDescriptor* changed);  // if it shows that level
    bool needsUpdate = true;

    float cornerRadius = 0;

protected:
    virtual LevelDescriptor* levelAt(Point place) const = 0;  // or null
    virtual void drawLevels() = 0;
    virtual float veil() const = 0;  // how much of the theme's picture is hidden
    static bool isDone(const LevelDescriptor* level);
    static bool isLastPlayed(const LevelDescriptor* level);

    void drawDisc(const LevelDescriptor* level, Rect disc);
    void drawRing(Rect disc, float line, Color color);
    void drawNumber(const std::string& number, Point center, float size, Color color);
    void drawStar(Point center, float radius);
    Color blockColor(int index) const;  // of the theme's loose bodies

    std::vector<LevelDescriptor*> levels;
    UnownedPtr<Theme> theme = nullptr;
    UnownedPtr<Utils::UCGContext> context = nullptr;  // a new one for each drawing
};
