#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

// A speech bubble in which somebody on the play field asks not to be hit.
class TutorialBubbleWidget : public Widget {
public:
    static TutorialBubbleWidget* create() { return make<TutorialBubbleWidget>(); }

    // Over a figure of that size, centred at the point; in the running scene, until it leaves by itself.
    void show(Point point, Size size);
    void hide() { removeFromParent(); }
};
