#pragma once

#include "engine/Color.h"
#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "ui/ElementViewType.h"

#include <string>

class ElementCountView;
class TitleBarView;

// The head of a full screen: a title bar, the title under it, and perhaps a row of amounts. Set
// title, bar, colour and amounts, then lay it out once: it takes the height that it needs.
class HeaderBarView : public Widget {
public:
    static HeaderBarView* create() { return make<HeaderBarView>(); }
    bool init() override;
    void layout(float width);
    void layoutInfos();

    void setTextColor(Color color);  // of what is made afterwards, and of the bar's buttons
    void updateTitle(const std::string& title);
    void setProgression(int done, int total);
    void setStarCount(int count);
    void setVictoryCount(int count);

    std::string title;  // shown in capitals
    UnownedPtr<TitleBarView> titleBar = nullptr;

private:
    void setCount(ElementCountView*& counter, ElementViewType type, int count);

    Color textColor{0, 0, 0, 1};
    float infoRowHeight = 0;
    UnownedPtr<Label> titleLabel = nullptr, progressionLabel = nullptr;
    UnownedPtr<ElementCountView> starCounter = nullptr, victoryCounter = nullptr;
};
