/*
 * Shows a block of the wall as a sprite with a number, and colours it by that number. prepare has
 * to run before setCount and drawWithOffset, which use its nodes. During a slide just the node is
 * moved; position stays as it is.
 */
#include "minigames/Block.h"

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/UCGContext.h"
#include "play/PlayNode.h"
#include "services/ApplicationUtils.h"

namespace {

// The colours of the numbers go round once in 72.
constexpr int hueStep = 5, hues = 360;
constexpr float saturation = 0.75f, lightness = 0.5f;

}  // namespace

Block::Block() {
    drawnByOwner = true;
}

Block::~Block() = default;

Node* Block::prepare(const OpenGL2TextureImage* picture, float fontSize) {
    node.reset(Node::create());
    sprite = MiniGamePictures::show(picture, node.get(), {});
    // A negative size leaves countLabel null, and setCount would then fail.
    if (fontSize >= 0) {
        countLabel = ApplicationUtils::createLabel("?", PlayNode::gameFont, fontSize);
        node->addChild(countLabel);
    }
    return node.get();
}

void Block::setCount(int newCount) {
    count = newCount;
    countLabel->setText(std::to_string(count));
    // A count of 24 gives 120 / 360, a third of the circle, which is green: (0.125, 0.875, 0.125).
    color = HSLtoColor(static_cast<float>(count * hueStep % hues) / hues, saturation, lightness);
    sprite->setTint(tint(Utils::ColorManager::colorForColorStruct(color)));
}

void Block::drawWithOffset(float dy) {
    node->setPosition(position.x, position.y + slideFactor * dy);
    if (countLabel) countLabel->setScale(labelScale);
}

Utils::ColorManagerColor Block::HSLtoColor(float h, float s, float l) {
    if (s == 0) return {l, l, l, 1};
    const float q = l < 0.5f ? l * (1 + s) : l + s - l * s;
    const float p = 2 * l - q;
    return {hueToRGB(p, q, h + 1 / 3.f), hueToRGB(p, q, h), hueToRGB(p, q, h - 1 / 3.f), 1};
}

float Block::hueToRGB(float p, float q, float t) {
    // The thirds added or taken away for red and blue can leave 0 to 1; the hue is a circle, so
    // they wrap.
    if (t < 0) t += 1;
    if (t > 1) t -= 1;
    if (t < 1 / 6.f) return p + (q - p) * 6 * t;
    if (t < 1 / 2.f) return q;
    return t < 2 / 3.f ? p + (q - p) * (2 / 3.f - t) * 6 : p;
}
