/*
 * Draws a sheet with one cell for each theme, four to a row. The gallery cuts the screen into
 * cells and hands each one on as a Sheet, which turns design points into places on the screen. In
 * each cell a ThemeView with the characters is added first, then the bodies and switches are
 * painted into textures and put on the same node. Pictures are painted once; nothing here runs
 * again later.
 */
#include "engine/Frame.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "foundation/Polygon.h"
#include "themes/CrateBodyTheme.h"
#include "themes/DottedBodyTheme.h"
#include "themes/SolidBodyTheme.h"
#include "themes/SwitchTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "themes/ThemeView.h"

#include <array>

using namespace Utils;

namespace {

// Design points: a theme's cell is as wide as a level.
constexpr int columns = 4;
// The scale comes from the width alone, so the cell's height in these units varies with the
// screen, and the upper rows are measured from the top.
constexpr float levelWidth = 440, ground = 72, gap = 8;
constexpr Size boxSize{76, 60}, frameSize{150, 126}, holeSize{54, 46}, switchSize{44, 12};
constexpr float ballRadius = 38;

// Corners go around the origin, so a box of 76 by 60 runs from (-38, -30) to (38, 30). They stay
// in design points, as drawEnvelop() is given the scale too.
VertexArray* boxOutline(Size size) {
    const float x = size.width / 2, y = size.height / 2;
    VertexArray* outline = VertexArray::create();
    for (const Point corner : {Point{-x, -y}, Point{x, -y}, Point{x, y}, Point{-x, y}}) outline->addVertex(corner);
    return outline;
}

// A cell's own coordinates, starting at its lower left corner. It doesn't own the node, which must
// outlive it.
struct Sheet {
    Node* node;
    Point origin;  // of the theme's cell
    float scale;

    // Paints into a texture of the scaled size and places it by its center. The painter gets the
    // middle in the texture's own points, already scaled, while the size and center passed in are
    // design points.
    void show(Size size, Point center, const std::function<void(UCGContext* context, Point middle)>& paint) const {
        OpenGLPolygonTexture* picture = OpenGLPolygonTexture::create();
        picture->parent = node;
        picture->createPolygonAndTextureWithSize(size * scale, true, [&](UCGContext* context) {
            paint(context, Point{size.width / 2, size.height / 2} * scale);
        });
        picture->setPosition(origin + center * scale, 0);
        picture->draw();
        picture->node.reset();  // stays on the sheet
    }

    void showBox(const BodyTheme& style, Point center) const {
        show(boxSize, center, [&](UCGContext* context, Point middle) {
            style.drawEnvelop(boxOutline(boxSize), context, {}, middle, scale, {{}, boxSize * scale});
        });
    }

    void showBall(const BodyTheme& style, Point center) const {
        show({2 * ballRadius, 2 * ballRadius}, center, [&](UCGContext* context, Point middle) {
            style.drawBallInContext(context, middle, ballRadius * scale, scale);
        });
    }

    void showFrame(const BodyTheme& style, Point center) const {
        show(frameSize, center, [&](UCGContext* context, Point middle) {
            const Size size = frameSize * scale, hole = holeSize * scale;
            // The bars left around the hole are 48 wide at the sides and 40 high above and below,
            // before scaling. They go into the stencil before the body is painted and leave the
            // hole out; at the corners they overlap.
            const float side = (size.width - hole.width) / 2, edge = (size.height - hole.height) / 2;
            for (const Rect part : {Rect{0, 0, size.width, edge}, Rect{0, size.height - edge, size.width, edge},
                                    Rect{0, 0, side, size.height}, Rect{size.width - side, 0, side, size.height}}) {
                context->getStencil()->drawRect(part.origin(), {part.maxX(), part.maxY()}, {1, 1, 1, 1});
            }
            style.drawEnvelop(boxOutline(frameSize), context, {boxOutline(holeSize)}, middle, scale, {{}, size});
        });
    }

    void showSwitch(const SwitchTheme& look, Point center, bool raised) const {
        show(switchSize, center, [&](UCGContext* context, Point) {
            look.drawSwitchInContext(context, {{}, switchSize * scale}, raised);
        });
    }
};

// The view goes onto the node before the bodies do. Its ground and the switches use the same
// height, so the switches stand on it.
void showTheme(const Sheet& sheet, Theme* theme, Size cell) {
    ThemeView* view = ThemeView::create();
    view->bottomOffset = ground * sheet.scale;
    view->setContentSize(cell);
    view->setPosition(sheet.origin);
    view->setAnchor(0, 0);
    view->updateForTheme(theme);
    view->addCharacter(ThemeManager::sharedInstance().characterForIndex(theme->type), 0.07f * cell.width, false);
    view->addCharacter(theme->victim, 0.93f * cell.width, true);
    sheet.node->addChild(view);

    const SwitchTheme& firstSwitch = *theme->switchThemeForIndex(0);
    // The two empty places at the start of the second row make room for the frame, which reaches
    // to x 158, while the third box begins at 182.
    const BodyTheme* boxes[2][5] = {
        {theme->dynamicBodyTheme.get(), theme->heavyPhysicsBodyTheme.get(), theme->bulletExclusiveBodyTheme.get(),
         theme->breakableBodyTheme.get(), theme->explosiveBodyTheme.get()},
        {nullptr, nullptr, firstSwitch.tessikBodyTheme.get(), firstSwitch.switchBombBodyTheme.get(),
         firstSwitch.dottedBodyTheme.get()}};
    // The center of the first row, seen from the cell's bottom; the second row is 68 lower.
    const float top = cell.height / sheet.scale - gap - boxSize.height / 2;
    for (int row = 0; row < 2; ++row) {
        for (int i = 0; i < 5; ++i) {
            const Point place{(i + 0.5f) * levelWidth / 5, top - row * (boxSize.height + gap)};
            if (boxes[row][i]) sheet.showBox(*boxes[row][i], place);
        }
    }
    // One gap under the second row, 106 below the first row's center: here the balls begin.
    const float below = top - 1.5f * boxSize.height - 2 * gap;
    sheet.showFrame(*theme->fixedBodyTheme,
                    {gap + frameSize.width / 2, top - boxSize.height / 2 - gap - frameSize.height / 2});
    sheet.showBall(*theme->fixedBodyTheme, {4.8f * levelWidth / 10, below - ballRadius});
    sheet.showBall(*theme->dynamicBodyTheme, {6.9f * levelWidth / 10, below - ballRadius});
    sheet.showBall(*theme->explosiveBodyTheme, {9 * levelWidth / 10, below - ballRadius});
    for (int i = 0; i < 4; ++i) {
        // The four switches take the middle of six equal columns, at x 110 to 330, and sink one
        // point into the ground.
        sheet.showSwitch(*theme->switchThemes[i], {(i + 1.5f) * levelWidth / 6, ground + switchSize.height / 2 - 1},
                         i != 3);
    }
}

}  // namespace

// Every theme: its characters on its ground, a body of each style, and its switches, the last one pressed.
Node* themesGallery() {
    const Size screen = Frame::screenSize();
    Node* sheet = Node::create();
    sheet->setContentSize(screen);
    const auto& themes = ThemeManager::sharedInstance().themes;
    // Rounds up, so that nine themes get three rows.
    const int rows = (static_cast<int>(themes.size()) + columns - 1) / columns;
    const Size cell{screen.width / columns, screen.height / rows};
    for (int i = 0; i < static_cast<int>(themes.size()); ++i) {
        // The first row is at the top, though y grows upwards: theme 5 lands in the second column
        // of the second row.
        const Point corner{i % columns * cell.width, screen.height - (i / columns + 1) * cell.height};
        showTheme({sheet, corner, cell.width / levelWidth}, themes[i].get(), cell);
    }
    return sheet;
}
