/*
 * A speech bubble that offers an upgrade for coins or for a video. `show` builds the box and its
 * tail around the measured price text and lets both grow; `hide` shrinks them again and then
 * removes the bubble. `show` has to come first and only once, as it makes the parts that `hide`
 * works on. Taps reach `tapCallback` only while the bubble is enabled.
 */
#include "mainscreen/DecorationUpgradeBubble.h"

#include "engine/Actions.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/ColorManager.h"
#include "foundation/IconSprite.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/MaskedView.h"
#include "ui/SpriteWithRatio.h"

#include <cmath>

namespace {

constexpr float margin = 2, textSize = 9;
constexpr float tailPart = 0.3f, cornerPart = 0.2f;  // of the box's height
constexpr float slideTime = 0.2f, smallest = 0.1f;

constexpr const char *ink = "333333", *videoColor = "6ad450", *coinColor = "ebd549";

}  // namespace

bool DecorationUpgradeBubble::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    setSwallowTouches(true);
    onClick = unlessIgnoring([this](Object* sender) { OnButtonClicked(sender); });
    return true;
}

void DecorationUpgradeBubble::OnButtonClicked(Object* sender) {
    if (isEnabled() && tapCallback) tapCallback(sender);
}

void DecorationUpgradeBubble::show(int coins, DecorationViewType decoration, bool isBelow) {
    type = decoration;
    cost = coins;
    // A cost of 0 or less means that a video pays.
    isPaidByVideo = cost < 1;
    Label* price = ApplicationUtils::createLabel(isPaidByVideo ? capitals("free") : format("x%i", cost),
                                                 SettingsManager::sharedInstance().boldFontName, pt(textSize));
    const float space = pt(margin), line = price->height();
    // Below, the price, a square icon and three margins side by side; upright, two lines and two
    // margins. A price 20 by 10 with margins of 2 gives 36 by 24.
    const Size size{std::floor(price->width() + line + 3 * space), std::floor(2 * (line + space))};
    const float tailHeight = tailPart * size.height;

    addChild(tail = Sprite::create("Misc/SpeechBubbleSource.png"));
    addChild(box = MaskedView::create());
    box->round({{}, size}, cornerPart * size.height);
    box->setAnchor(0.5f, isBelow ? 1 : 0);
    tail->setAnchor(0.5f, isBelow ? 0 : 1);
    tail->setFlippedY(isBelow);
    for (Node* part : std::initializer_list<Node*>{box, tail}) {
        // Box and tail meet at this height and are anchored there, so they grow away from the seam
        // and stay joined at any scale.
        part->setPosition(size.width / 2, isBelow ? size.height : tailHeight);
        part->setScale(smallest);
    }
    // Needs the box's final size and the tail, which it colours.
    fillBox(price);
    box->run(Actions::scaleTo(slideTime, 1));
    // Brings the tail to `tailHeight`, whatever the size of its picture.
    tail->run(Actions::scaleTo(slideTime, tailHeight / tail->height()));
    setContentSize({size.width, size.height + tailHeight});
    // Puts the anchor on the tail's tip, so whoever places the bubble gives the point it speaks
    // from.
    setAnchor(0.5f, isBelow ? 1 : 0);
}

// A hammer above, and below it what pays
void DecorationUpgradeBubble::fillBox(Label* price) {
    const Color dark = Utils::ColorManager::colorForHex(ink);
    BackgroundColorView* paper = BackgroundColorView::create();
    paper->color = Utils::ColorManager::colorForHex(isPaidByVideo ? videoColor : coinColor);
    paper->setFrame(box->getInvertedBounds());
    box->getMaskedNode()->addChild(paper);
    // The tail takes the paper's colour, so that both look like one piece.
    IconSprite::updateSpriteColor(paper->color, tail);
    price->setTextColor(byteColor(dark));

    const float space = pt(margin), line = price->height();
    Sprite *payment = Sprite::create(isPaidByVideo ? "Icons/IconViewTypeMovie.png" : "Misc/coins.png"),
           *hammer = Sprite::create("Misc/upgrade_hammer.png");
    // Only the video icon is tinted; the coins keep the colours of their picture.
    if (isPaidByVideo) IconSprite::updateSpriteColor(dark, payment);
    IconSprite::updateSpriteColor(dark, hammer);
    payment->setContentSize({line, line});
    SpriteWithRatio::fitSpriteHeight(hammer, line);

    const auto place = [this](Node* node, Point anchor, Point position) {
        node->setAnchor(anchor);
        node->setPosition(position);
        box->getMaskedNode()->addChild(node);
    };
    // The price goes to the lower right, the payment to the lower left and the hammer to the top
    // centre, each anchored at the edge it touches.
    place(price, {1, 0}, {box->width() - space, space});
    place(payment, {0, 0}, {space, space});
    place(hammer, {0.5f, 1}, {box->width() / 2, box->height() - space});
}

void DecorationUpgradeBubble::hide() {
    // Comes first, so that a tap during the shrinking no longer counts.
    setEnabled(false);
    // The growing may still be running, and would pull against the shrinking.
    box->stopAllActions();
    tail->stopAllActions();
    tail->run(Actions::scaleTo(slideTime, smallest));
    // The removal waits for the box to shrink; the tail takes just as long, so neither is cut off
    // midway.
    box->run(Actions::sequence({Actions::scaleTo(slideTime, smallest), Actions::call([this] { removeFromParent(); })}));
}
