/*
 * Paints a grid of bullets into a texture and adds that to the node as a single child. The grid is
 * sized from the node's height, and its columns are centred and reach at least to both side edges.
 * The drawing context gets no parent and serves only as the source for the texture.
 */
#include "mainscreen/BulletPatternBackground.h"

#include "engine/RenderTexture.h"
#include "foundation/ColorManager.h"
#include "foundation/UCGContext.h"
#include "themes/ThemeManager.h"

#include <cmath>
#include <numbers>

using namespace Utils;

namespace {

constexpr int rows = 17;
constexpr float slant = std::numbers::pi_v<float> / 4;

constexpr float vipShade = 0.05f, vipLight = 0.35f;  // from the fill to a bullet's black and its edge's white

}  // namespace

void createBulletPatternBackground(Node* node, Color fill, Color bullet, Color stroke) {
    const Size size = node->contentSize();
    const float step = size.height / (rows - 1);  // and a bullet's length
    // Rounded up to an even number, so one column stands in the middle. At 500 by 320 the step is
    // 20 and there are 26 columns, 520 wide, starting at -10.
    const int columns = 2 * static_cast<int>(std::ceil(size.width / (2 * step)));
    const float left = (size.width - step * static_cast<float>(columns)) / 2;

    UCGContext* context = make<UCGContext>();
    context->setSize(size);
    // Must be set before the bullets are drawn, as images take the rotation at that moment.
    UCGContextRotateCTM(context, slant);
    for (int row = rows - 1; row >= 0; --row) {  // from the bottom up: upper ones cover lower ones
        for (int column = 0; column <= columns; ++column) {
            const Point place{left + static_cast<float>(column) * step, static_cast<float>(row) * step};
            ThemeManager::drawBulletInContext(context, step, {place.x, place.y, 0, 0}, bullet, stroke);
        }
    }
    RenderTexture* pattern = RenderTexture::create(static_cast<int>(size.width), static_cast<int>(size.height));
    pattern->drawNow(context, {fill.r, fill.g, fill.b, 1});
    pattern->setPosition(size.width / 2, size.height / 2);
    node->addChild(pattern);
}

void createVIPBackground(Node* node) {
    using ColorManager::addUIColorToUIColorWithAlpha;
    const Color fill = ColorManager::colorForHex("e6ae03");
    createBulletPatternBackground(node, fill, addUIColorToUIColorWithAlpha({0, 0, 0, 1}, fill, vipShade),
                                  addUIColorToUIColorWithAlpha({1, 1, 1, 1}, fill, vipLight));
}
