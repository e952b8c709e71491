/*
 * Shows a short plea in a white bubble with a tail, which grows, stays for reading and shrinks
 * again. The label is measured first, since bubble, margins and tail take their sizes from it.
 * Bubble and tail run equally long sequences, and the end of the bubble's sequence removes the
 * whole widget.
 */
#include "ui/TutorialBubbleWidget.h"

#include "engine/Actions.h"
#include "engine/Label.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/MaskedView.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float growTime = 0.2f, readingTime = 2;  // in seconds
constexpr float smallest = 0.1f;
constexpr float tailShare = 0.3f;  // of the bubble's height

// Takes 0.2 + 2 + 0.2 = 2.4 seconds before atEnd runs. The nodes must already be at the smallest
// scale, as the sequence doesn't set it.
Action* popUp(float scale, Action* atEnd) {
    return Actions::sequence(
        {Actions::scaleTo(growTime, scale), Actions::delay(readingTime), Actions::scaleTo(growTime, smallest), atEnd});
}

}  // namespace

void TutorialBubbleWidget::show(Point point, Size size) {
    Scenes::running()->addChild(this, 10000);
    Label* label = ApplicationUtils::createLabel(capitals("games.tutorial.dontkill"),
                                                 SettingsManager::sharedInstance().boldFontName, pt(16));
    label->setTextColor(byteColor({0, 0, 0, 1}));

    const float margin = 0.8f * label->height();
    const Rect shape{0, 0, std::floor(label->width() + margin), std::floor(label->height() + margin)};
    const float half = shape.width / 2, screen = DeviceInfo::getInstance().frameSize.width;
    // Keeps the bubble on the screen: with a screen of 320 and a half width of 58, a point at 10
    // moves to 58. The outer max lets the left edge win if the bubble is wider than the screen.
    // The tail keeps the unclamped x and so still points at the figure.
    const float x = std::max(std::min(point.x, screen - half), half), y = point.y + size.height / 2;

    MaskedView* bubble = MaskedView::create();
    bubble->round(shape, 0.6f * margin);
    bubble->setAnchor(0.5f, 0);
    bubble->setPosition(x, y);
    BackgroundColorView* paper = BackgroundColorView::create();
    paper->color = {1, 1, 1, 1};
    paper->setFrame(bubble->getInvertedBounds());
    label->setPosition(shape.center());
    bubble->getMaskedNode()->addChild(paper);
    bubble->getMaskedNode()->addChild(label);
    addChild(bubble);

    Sprite* tail = Sprite::create("Misc/SpeechBubbleSource.png");
    tail->setAnchor(0.5f, 1);
    tail->setPosition(point.x, y);
    addChild(tail);

    bubble->setScale(smallest);
    tail->setScale(smallest);
    bubble->run(popUp(1, Actions::call([this] { hide(); })));
    // The tail's scale follows the bubble's height: for a bubble of 36 and a picture of 54 it is
    // 0.3 * 36 / 54 = 0.2.
    tail->run(popUp(tailShare * shape.height / tail->height(), Actions::hide()));
}
