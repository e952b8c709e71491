/*
 * Fills the world with coins and bullets ahead of the climb. addNewElements draws a random pattern
 * for five rows at a time, and addRow turns each row into pickups. rowIndex counts the rows from
 * the world's zero upwards and is shared by all steps, so startPickups must set it for a new game
 * first.
 */
#include "engine/Random.h"
#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "minigames/FlipGameView.h"

namespace {

constexpr int columns = 7, rowsOfPattern = 5;
constexpr int firstBullets = 8, fewestRows = 15, rowSpread = 20;  // rows from one pickup with bullets to the next

}  // namespace

// How coins lie in five rows.
struct FlipGameView::CoinPattern {
    int coins = 0;  // side by side
    enum { Left, OneColumn, NewColumns } place = Left;
    int firstRow = 0;
    bool everySecondRow = false;
    int shift = 0;  // of the column, so that some lie beyond the edge
};

void FlipGameView::startPickups() {
    rowsUntilBulletPickup = firstBullets;
    // With the shooter at 320, a step of 86 and cells of 57.14, this is 7 + 5 = 12, so the first
    // row begins at about 686.
    rowIndex = static_cast<int>((killer.center.y + scoreStep) / cellSize) + 5;
}

void FlipGameView::addNewElements() {
    using Pattern = CoinPattern;
    static constexpr Pattern patterns[] = {
        {},
        {1, Pattern::OneColumn},
        {1, Pattern::NewColumns},
        {1, Pattern::Left, 0, true},
        {1, Pattern::NewColumns, 0, true},
        {3, Pattern::OneColumn, 2, false, -3},
    };
    // Keeps rows ready for a screen's height above the highest point reached.
    while (static_cast<float>(rowIndex) * cellSize - highestY < viewSize.height) {
        const Pattern& pattern = patterns[Random::next() % std::size(patterns)];
        // With a shift of -3 the column runs from -3 to 3: at -1 two of the three coins are left,
        // at -3 none.
        const int column = pattern.place == Pattern::OneColumn ? Random::next() % columns + pattern.shift : 0;
        for (int row = 0; row < rowsOfPattern; ++row) addRow(pattern, column, row);
    }
}

void FlipGameView::addRow(const CoinPattern& pattern, int column, int row) {
    if (pattern.place == CoinPattern::NewColumns) column = Random::next() % columns;
    // Goes by rowIndex, not row, so that the alternation holds across patterns of five rows.
    const bool hasCoins = row >= pattern.firstRow && !(pattern.everySecondRow && rowIndex % 2);
    std::vector<int> freeColumns;
    for (int i = 0; i < columns; ++i) {
        const bool isCoin = hasCoins && i >= column && i < column + pattern.coins;
        isCoin ? addPickup(i, true) : freeColumns.push_back(i);
    }
    // The next bullets come 15 to 34 rows later. No pattern has more than 3 coins in 7 columns, so
    // a free one is always left.
    if (--rowsUntilBulletPickup == 0) {
        rowsUntilBulletPickup = fewestRows + Random::next() % rowSpread;
        addPickup(freeColumns[Random::next() % freeColumns.size()], false);
    }
    // Last, because addPickup reads it for the height.
    ++rowIndex;
}

void FlipGameView::addPickup(int column, bool isCoin) {
    const Point corner = Point(column, rowIndex) * cellSize;
    Sprite* sprite = MiniGamePictures::show(isCoin ? coinTexture : bulletPickupTexture, worldLayer,
                                            corner + Point{cellSize, cellSize} / 2);
    pickups.push_back({isCoin, corner.y + cellSize, OnLayer<Sprite>(sprite)});
}
