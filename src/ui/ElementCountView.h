#pragma once

#include "engine/Color.h"
#include "engine/Label.h"
#include "foundation/FrameCompatible.h"
#include "ui/ElementViewType.h"

class BackgroundColorView;
class Theme;

// An icon and an amount, centred side by side. Nothing new shows before update(); after it
// the owner sets the frame again, or calls layout().
class ElementCountView : public Node, public FrameCompatible {
public:
    static ElementCountView* create() { return make<ElementCountView>(); }

    static constexpr const char* digitFont = "fonts/HelveticaNeueCondensedBlack.ttf";  // in all languages

    void setType(ElementViewType newType) { type = newType; }
    void setFont(const std::string& name, float size);
    void setTextColor(Color color) { textColor = color; }
    void setTheme(Theme* theme);                                                    // takes its text colour
    void setTextAligment(HorizontalAlign alignment) { textAlignment = alignment; }  // only the centre is laid out
    void setCount(int count);                                                       // "x3"
    void setCountSimple(int count);                                                 // "3"
    void setCountReward(int count);                                                 // "+3"
    void setCountTotal(int count, int total);                                       // "2/10"
    using Node::update;
    void update();

    Size minimumSize() const;
    float requiredWidth(float /*available*/) const { return 0; }  // makes no demand of its own
    void setFrame();                                              // of the minimum size, at the origin
    void setFrame(Rect frame) override;
    void setFrameWithBackground();  // a little larger, with round corners
    void layout();
    void drawIcon() {}
    BackgroundColorView* addBackground();  // made by the first call
    BackgroundColorView* getBackground() const { return background; }

    std::string text = "0";

private:
    void updateLabel();
    void updateIcon();
    Sprite* createIcon(float side) const;
    Sprite* createStar(float side) const;

    float spacing = 0;
    UnownedPtr<Theme> theme = nullptr;
    ElementViewType type = ElementViewTypeStar;
    std::string font;
    float fontSize = 0;
    Color textColor;
    UnownedPtr<Sprite> icon = nullptr;
    UnownedPtr<Label> label = nullptr;
    HorizontalAlign textAlignment = HorizontalAlign::Center;
    UnownedPtr<BackgroundColorView> background = nullptr;
};
