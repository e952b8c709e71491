/*
 * Lays out a chapter's levels as a grid of discs and finds the one under a tap. layout sets the
 * cell size and the view's height, drawLevels places the cells from the top and writes each frame
 * into its level, and levelAt searches those frames. So taps can be matched only after drawing.
 */
#include "mainscreen/LevelListView.h"

#include "foundation/ColorManager.h"
#include "foundation/Geometry.h"
#include "foundation/ScreenManager.h"
#include "themes/Theme.h"
#include "world/LevelDescriptor.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr int columns = 4;
constexpr float cellPart = 0.75f / columns;  // of the list's width
constexpr float spacing = 6, corner = 16;

// Parts of a cell
constexpr float numberSize = 0.5f, ringLine = 0.05f;
constexpr float starRadius = 0.1f, starDistance = 0.35f;

constexpr float starStep = 0.18f * std::numbers::pi_v<float>;  // along the disc's upper edge

}  // namespace

// One cell stays free above the first row and one below the last.
void LevelListView::layout(float listWidth, float margin) {
    cellSize = cellPart * listWidth;
    cellSpacing = plainPt(spacing);
    const auto rows = static_cast<float>(levels.size() / columns);
    // With a width of 320, no margin and a spacing of 6, twelve levels make three rows of 60: the
    // height is 5 * 60 + 2 * 6 = 312.
    setContentSize({listWidth - 2 * margin, (2 + rows) * cellSize + (rows - 1) * cellSpacing});
    cornerRadius = margin > 0 ? plainPt(corner) : 0;
}

void LevelListView::drawLevels() {
    // The last cell has no spacing after it, so one is added back before centring. With a width of
    // 320, cells of 60 and a spacing of 6, left is 31.
    const float step = cellSize + cellSpacing, left = (width() - columns * step + cellSpacing) / 2;
    Rect cell{left, height() - 2 * cellSize, cellSize, cellSize};
    for (std::size_t i = 0; i < levels.size(); ++i) {
        if (i > 0 && i % columns == 0) {
            cell.x = left;
            cell.y -= step;
        }
        levels[i]->frame = cell;
        drawLevel(levels[i]);
        cell.x += step;
    }
}

void LevelListView::drawLevel(const LevelDescriptor* level) {
    const Rect cell = level->frame;
    const Point center = cell.center();
    drawDisc(level, cell);
    if (!level->locked) {
        const float line = ringLine * cell.width;
        drawRing(Utils::rectWithPadding(line / 2 - 1, cell), line,
                 isLastPlayed(level) ? theme->foregroundColor : blockColor(2));
    }
    // A locked VIP level shows no number; other locked levels show it in the theme's background
    // colour.
    if (!level->locked || !level->isVIP) {
        const Color color =
            level->locked ? Utils::ColorManager::colorForColorStruct(theme->backgroundColor) : theme->foregroundColor;
        drawNumber(std::to_string(level->position + 1), center, numberSize * cell.width, color);
    }
    // Centres the stars on the top of the disc, going from right to left. Three stars stand at
    // about 58, 90 and 122 degrees, and a single one at 90.
    float angle = (std::numbers::pi_v<float> - static_cast<float>(level->stars - 1) * starStep) / 2;
    for (int i = 0; i < level->stars; ++i, angle += starStep) {
        const Point direction{std::cos(angle), std::sin(angle)};
        drawStar(center + direction * (starDistance * cell.width), starRadius * cell.width);
    }
}

LevelDescriptor* LevelListView::levelAt(Point place) const {
    const auto found =
        std::ranges::find_if(levels, [&](const LevelDescriptor* level) { return level->frame.contains(place); });
    // A tap in the gaps or the free cells meets no frame and gives null.
    return found == levels.end() ? nullptr : *found;
}
