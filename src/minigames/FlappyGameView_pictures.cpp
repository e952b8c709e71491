/*
 * Paints what this game shows from the theme's colours: a skyline, a row of ground tiles and the
 * texture of a pipe. Those three are made anew whenever createThemeTextures runs, and the old
 * sprites leave their parents first. The coin and the two bullet sprites don't depend on the theme
 * and are made once. The skyline hangs in sceneryNode and stands on floorY, while ground and
 * bullets belong to worldLayer.
 */
#include "engine/Sprite.h"
#include "foundation/Geometry.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"
#include "minigames/FlappyGameView.h"
#include "themes/SolidBodyTheme.h"
#include "themes/Theme.h"
#include "ui/MaskedView.h"

#include <cmath>

using namespace Utils;
using ColorManager::colorForColorStruct;

namespace {

constexpr int bulletOrder = 2, groundOrder = 5;  // in the world; all else has 0

// Later ones stand darker before the others. Places are parts of the screen's width, heights parts
// of the skyline's.
struct Building {
    // The shade is the share of black in the theme's colour, from 0.10 at the back to 0.30 in
    // front.
    float shade, x, height;
    int rows = 6;
};
constexpr int windowColumns = 3;
constexpr float buildingWidth = 0.1f, skylineHeight = 0.5f;  // of the screen's width
// The order is that of painting, so a building must come after those it is to cover. Some stick
// out at the edges on purpose of their numbers: one begins at -0.025, and one at 0.93 ends at
// 1.03.
constexpr Building buildings[] = {
    {0.10f, 0.4f, 0.4f},  {0.10f, 0.83f, 0.5f},    {0.14f, 0.1f, 0.3f, 5}, {0.14f, 0.35f, 0.6f, 7},
    {0.14f, 0.6f, 0.5f},  {0.14f, 0.88f, 0.6f, 7}, {0.22f, 0.01f, 0.4f},   {0.22f, 0.225f, 0.5f},
    {0.22f, 0.55f, 0.6f}, {0.22f, 0.75f, 0.4f},    {0.30f, -0.025f, 0.5f}, {0.30f, 0.15f, 0.6f, 7},
    {0.30f, 0.3f, 0.4f},  {0.30f, 0.5f, 0.5f},     {0.30f, 0.7f, 0.6f, 7}, {0.30f, 0.93f, 0.5f},
};

constexpr int tileBricks = 5;  // in a row

void fillRect(UCGContext* context, Color color, Rect rect) {
    UCGContextSetFillColorWithColor(context, color);
    UCGContextFillRect(context, rect);
}

}  // namespace

void FlappyGameView::createThemeTextures() {
    createSkyline();
    createGround();
    createPipeTexture();
    if (!coinTexture) coinTexture = MiniGamePictures::coin(2 * coinRadius);
    // After the first call the bullets already hang in worldLayer and must not be added again.
    if (bulletSprite) return;
    bulletSprite = Sprite::create("Misc/flappy_bullet.png");
    bulletSprite2 = Sprite::create("Misc/flappy_bullet_2.png");
    for (Sprite* picture : {bulletSprite.get(), bulletSprite2.get()}) {
        picture->setContentSize(bulletSize);
        worldLayer->addChild(picture, bulletOrder);
    }
}

void FlappyGameView::createSkyline() {
    if (skylineSprite) skylineSprite->removeFromParent();
    const float width = viewSize.width, height = skylineHeight * width;
    const auto picture = MiniGamePictures::paint({width, height}, [&](UCGContext* context) {
        const Color color = colorForColorStruct(theme->dynamicBodyTheme->colors[0]);
        for (const Building& row : buildings) {
            // Needed for each building, since drawBuilding leaves the colour of the windows in the
            // context.
            UCGContextSetFillColorWithColor(context,
                                            ColorManager::addUIColorToUIColorWithAlpha({0, 0, 0, 1}, color, row.shade));
            // On a screen 400 wide the skyline is 200 high; a building of height 0.6 is then 40
            // wide and 120 high.
            drawBuilding(context, {row.x * width, 0, buildingWidth * width, row.height * height}, windowColumns,
                         row.rows);
        }
    });
    skylineSprite = MiniGamePictures::show(picture, sceneryNode, {width / 2, floorY});
    skylineSprite->setAnchor(0.5f, 0);
}

// The walls take the fill colour that the caller has set; the windows are laid over them in a thin
// coat of the theme's colour.
void FlappyGameView::drawBuilding(UCGContext* context, Rect rect, int columns, int rows) const {
    UCGContextFillRect(context, rect);
    // Both come from the width alone, so that windows stand equally far apart in both directions.
    const float gap = 0.1f * rect.width, margin = 1.5f * gap;
    // Shares out what margins and gaps leave. With a building of 40 by 120, the gap is 4 and the
    // margin 6: three columns get (40 - 12 - 8) / 3 = 6.67 each, seven rows (120 - 12 - 24) / 7 =
    // 12.
    const auto pane = [=](float length, int count) {
        return (length - 2 * margin - static_cast<float>(count - 1) * gap) / static_cast<float>(count);
    };
    const Size window{pane(rect.width, columns), pane(rect.height, rows)};
    const Color light = ColorManager::UIColorWithAlpha(colorForColorStruct(theme->dynamicBodyTheme->colors[0]), 0.3f);
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const Point corner{margin + static_cast<float>(column) * (window.width + gap),
                               margin + static_cast<float>(row) * (window.height + gap)};
            fillRect(context, light, {rect.origin() + corner, window});
        }
    }
}

// Bricks without a seam from tile to tile.
void FlappyGameView::createGround() {
    for (Sprite* tile : groundTiles) tile->removeFromParent();
    groundTiles.clear();

    SolidBodyTheme style;
    style.borderStyle = BorderStyleBand;
    style.patternType = PatternTypeBricks;
    for (int i = 0; i < 3; ++i) style.colors[i] = theme->fixedBodyTheme->colors[i];
    // Rounded because paint() cuts sizes to whole numbers; a fraction here would make the tile
    // wider than its picture. A brick of 37.4 gives 5 * 37 = 185.
    groundTileWidth = tileBricks * std::round(MiniGamePictures::brickWidth());
    // Hung by its upper edge at floorY, a tile reaches a tile's width below 0.
    const auto picture = MiniGamePictures::ground({groundTileWidth, floorY + groundTileWidth}, style);
    // Two more than fill the screen, so that the row can shift by a tile and still cover it. A
    // width of 400 with tiles of 185 needs 3 and gets 5.
    const int count = static_cast<int>(std::ceil(viewSize.width / groundTileWidth)) + 2;
    while (groundTiles.size() < static_cast<std::size_t>(count)) {
        // All tiles share one picture and start at the same place; they are not laid side by side
        // here.
        groundTiles.push_back(MiniGamePictures::show(picture, worldLayer, {}, groundOrder));
        groundTiles.back()->setAnchor(0.5f, 1);
    }
}

// With its cap at the lower end.
void FlappyGameView::createPipeTexture() {
    const auto color = [this](int index) { return colorForColorStruct(theme->dynamicBodyTheme->colors[index]); };
    pipeTexture = MiniGamePictures::paint(pipeSize, [&](UCGContext* context) {
        const Size size = context->contentSize();
        const float border = BodyTheme::borderSize(MiniGamePictures::fieldScale()), stripe = 0.2f * size.width;
        // Lays two bright stripes over the filling. With a pipe 100 wide, the cap has them from 20
        // to 40 and from 45 to 55. They start from rect, not from inside, and so run over its
        // whole height.
        const auto fillShining = [&](UCGContext* part, Rect rect, Rect inside) {
            fillRect(part, color(0), inside);
            fillRect(part, color(3), {rect.x + stripe, rect.y, stripe, rect.height});
            fillRect(part, color(3), {rect.x + 2.25f * stripe, rect.y, stripe / 2, rect.height});
        };
        const float inset = 0.07f * size.width;
        const Rect body{inset, 0, size.width - 2 * inset, size.height};
        // The dark colour goes over the whole body first; what the smaller filling leaves
        // uncovered is the border.
        fillRect(context, color(2), body);
        fillShining(context, body, rectWithPadding(border / 2, body));

        const Rect cap{0, 0, size.width, 0.4f * size.width};
        // A context of its own on the same drawable keeps the cap's clip away from the body's
        // context.
        UCGContext* end = UCGContext::createWithParent(context->getDrawable());
        MiniGamePictures::clip(end, MaskedView::roundedPath(cap, 0.2f * cap.height, CornersAll));
        fillShining(end, cap, cap);
        // Comes last, so that the filling doesn't cover it. The clip cuts off the outer half of
        // the line, which leaves border / 2 as on the body.
        MiniGamePictures::strokeClip(end, color(2), border);
    });
}
