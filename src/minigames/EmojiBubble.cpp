/*
 * Shows the latest emojis of a player in a row on a rounded background. Each new one is added at
 * the right, the oldest is dropped once there are too many, and the row is measured and placed
 * anew. The sizes and the node's position should be set before the first emoji, as the layout
 * reads them.
 */
#include "minigames/EmojiBubble.h"

#include "engine/Sprite.h"
#include "engine/Text.h"
#include "ui/BackgroundColorView.h"

#include <algorithm>

namespace {

constexpr float corner = 0.49f;  // of the height

}  // namespace

std::string emojiPicture(int index) {
    // Indices count from 0 and picture files from 1, so index 0 is "PVP/emoji1.png".
    return format("PVP/emoji%i.png", index + 1);
}

bool EmojiBubble::init() {
    setAnchor(0.5f, 0);
    return Node::init();
}

void EmojiBubble::addEmoji(int index) {
    if (index < 0 || index >= emojiCount) return;
    if (!background) {
        background = BackgroundColorView::create();
        background->color = {1, 1, 1, 1};
        addChild(background);
    }
    emojis.push_back(Sprite::create(emojiPicture(index)));
    background->addChild(emojis.back());
    if (emojis.size() > maxEmojis) {
        emojis.front()->removeFromParent();
        emojis.erase(emojis.begin());
    }
    layout();
}

void EmojiBubble::layout() {
    const float height = emojiSize + 2 * emojiSpacing;
    float x = emojiSpacing;
    for (Sprite* emoji : emojis) {
        emoji->setContentSize({emojiSize, emojiSize});
        emoji->setPosition(x + emojiSize / 2, height / 2);
        x += emojiSize + emojiSpacing;
    }
    // With emojis of 40 and a spacing of 10, two of them give a width of 110 and a height of 60.
    // The size must be set before stayInside(), which divides by the width.
    setContentSize({x, height});
    stayInside();
    background->cornerRadius = corner * height;
    background->setFrame({0, height, x, height});
}

// Near an edge the bubble grows to the other side.
void EmojiBubble::stayInside() {
    if (!parent()) return;
    const float toLeft = position().x - emojiSpacing, toRight = parent()->width() - position().x - emojiSpacing;
    // In a parent 400 wide, a bubble 120 wide at x 350 with a spacing of 10 has 40 to its right.
    // The anchor becomes 2/3, and the right edge ends at 390. If both sides are too narrow, the
    // left limit wins.
    setAnchor(std::min(std::max(0.5f, 1 - toRight / width()), toLeft / width()), 0);
}

void EmojiBubble::clear() {
    if (background) background->removeFromParent();
    // The emojis hang on the background and leave with it, so both pointers and list are dropped;
    // the next emoji creates a new background.
    background = nullptr;
    emojis.clear();
}
