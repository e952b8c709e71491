/*
 * Draws the characters of the ThemeManager into a grid of cells, followed by one cell of weapons
 * and one of icons. charactersGallery makes the cells and passes them to a drawing function, which
 * sizes its content from the cell and ends with a caption. The themes are shared objects that keep
 * the sizes set last, so each function calls updateSizes before it reads a width or a gun size.
 */
#include "engine/Frame.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/UCGContext.h"
#include "themes/CharacterTheme.h"
#include "themes/ThemeManager.h"

using namespace Utils;

namespace {

constexpr int columns = 10;
constexpr float figureShare = 0.74f, portraitShare = 1.04f, captionShare = 0.085f, topShare = 0.08f;  // of a cell
constexpr const char *paper = "cfe3ee", *ink = "20283a";

// Writes one line at the bottom of the cell. Text wider than 96% of the cell is scaled down to it,
// and shorter text keeps its size: a caption 120 wide in a cell of 100 is scaled by 0.96 * 100 /
// 120 = 0.8.
void addCaption(Node* cell, const std::string& text) {
    const float size = captionShare * cell->height();
    Label* caption = Label::create(text, "sans-serif-medium", size);
    caption->setTextColor(byteColor(ColorManager::colorForHex(ink)));
    caption->setScale(std::min(1.f, 0.96f * cell->width() / caption->width()));
    caption->setPosition(cell->width() / 2, size / 2);
    cell->addChild(caption);
}

void drawCharacter(Node* cell, CharacterTheme* character, bool mirrored, bool portrait) {
    // Must come before origin, which centres the figure by the width worked out here.
    character->updateSizes((portrait ? portraitShare : figureShare) * cell->height());
    character->loadSprites();
    UCGContext* context = UCGContext::createWithParent(cell);
    const Point origin{(cell->width() - character->width) / 2, topShare * cell->height()};
    if (portrait) {
        // The portrait's frame is a square as wide as the character.
        character->drawPortraitInContext(context, {origin, {character->width, character->width}}, mirrored);
    } else {
        character->drawStandingInContext(context, origin, mirrored);
    }
    addCaption(cell, character->type);
}

// Takes the weapons from one character's theme. It does not load sprites itself but relies on
// drawCharacter having done so for the same character.
void drawWeapons(Node* cell, CharacterTheme* character) {
    UCGContext* context = UCGContext::createWithParent(cell);
    const float width = cell->width();
    // updateSizes takes a height, so the wanted width is divided by widthPart, the share that
    // turns a height into a width.
    character->updateSizes(0.8f * width / CharacterTheme::widthPart);
    // Reads gunSize when called, hence after the sizes above are set.
    const auto gunPlace = [&](float y) { return Rect{{0.1f * width, y}, character->gunSize}; };
    character->drawGunInContext(context, gunPlace(0.5f * width));
    character->drawRocketLauncherInContext(context, gunPlace(0.1f * width));
    // Three squares side by side: margins of 0.05 at both ends, 0.28 for each square and gaps of
    // 0.03 add up to the whole width.
    const float size = 0.28f * width, top = 0.2f * width;
    character->drawGrenadeInContext(context, {0.05f * width, top, size, size});
    character->drawSuperGrenadeInContext(context, {0.36f * width, top, size, size});
    character->drawRocketInContext(context, {0.67f * width, top, size, size});
    addCaption(cell, "weapons");
}

// Into a texture that is shown with y downward, as screens do it.
void drawIcons(Node* cell) {
    const float side = cell->width() / 3;
    const Color gold = ThemeManager::sharedInstance().goldColor, dark = ColorManager::colorForHex(ink);
    // Rows are 1.1 sides apart. Two of them reach down to 2.1 sides, which fits the texture's
    // height of 2.2.
    const auto place = [&](int column, int row) { return Rect{column * side, row * 1.1f * side, side, side}; };
    OpenGL2TextureImage* image = OpenGL2TextureImage::create();
    image->width = static_cast<int>(3 * side);
    image->height = static_cast<int>(2.2f * side);
    const auto context = image->getContextToDrawTexture();
    UCGContextSetFillColorWithColor(context, gold);
    UCGContextSetStrokeColorWithColor(context, dark);
    UCGContextSetLineWidth(context, 0.06f * side);
    // Fills the star first and strokes it second, so the outline lies on top. The next star is
    // only stroked, with the same size, for comparison.
    for (const bool stroke : {false, true}) {
        ThemeManager::drawStarInContext(context, place(0, 0).center(), 0.4f * side, 5, true, stroke);
    }
    ThemeManager::drawStarInContext(context, place(1, 0).center(), 0.4f * side, 5, true, true);
    UCGContextSetFillColorWithColor(context, dark);
    ThemeManager::drawSkipIconInContext(context, rectWithPadding(0.2f * side, place(2, 0)));
    ThemeManager::drawSpecialCompleteLevelInContext(context, rectWithPadding(0.15f * side, place(2, 1)), false);
    // Comes after the last drawing into the image and before texture() is read.
    image->createTexture();

    Sprite* icons = Sprite::create(image->texture());
    icons->setPosition(cell->width() / 2, 0.55f * cell->height());
    cell->addChild(icons);
    // A second context straight on the cell for the bullet and grenade, which are drawn without
    // the texture. They use the first two columns; the texture's second row has an icon only in
    // the third.
    UCGContext* upright = UCGContext::createWithParent(cell);
    const float top = 0.45f * cell->height();
    ThemeManager::drawBulletInContext(upright, 0.8f * side, {0, top, side, side}, gold, dark);
    ThemeManager::drawGrenadeInContext(upright, 0.8f * side, {side, top, side, side}, gold, dark);
    addCaption(cell, "icons");
}

}  // namespace

// Every character standing, each third one mirrored, each tenth as a portrait; then weapons and icons.
Node* charactersGallery() {
    const Size screen = Frame::screenSize();
    Node* sheet = Node::create();
    sheet->setContentSize(screen);
    UCGContext* background = UCGContext::createWithParent(sheet);
    UCGContextSetFillColorWithColor(background, ColorManager::colorForHex(paper));
    UCGContextFillRect(background, {{}, screen});

    const auto& characters = ThemeManager::sharedInstance().characters;
    // The last cell has index count + 1, as weapons and icons follow the characters. With 18
    // characters it is 19, giving 19 / 10 + 1 = 2 rows; with 19 it is 20, giving 3.
    const int count = static_cast<int>(characters.size()), rows = (count + 1) / columns + 1;
    const auto addCell = [&](int i) {
        Node* cell = Node::create();
        cell->setContentSize({screen.width / columns, screen.height / rows});
        // A cell is placed by its lower left corner, hence the + 1: row 0 starts one cell height
        // below the top.
        cell->setPosition(i % columns * cell->width(), screen.height - (i / columns + 1) * cell->height());
        sheet->addChild(cell);
        return cell;
    };
    // The two choices are independent, so index 29 is a mirrored portrait.
    for (int i = 0; i < count; ++i) drawCharacter(addCell(i), characters[i].get(), i % 3 == 2, i % 10 == 9);
    // Needs at least one character, and comes after the loop so that resizing the first theme
    // cannot affect its standing figure.
    drawWeapons(addCell(count), characters[0].get());
    drawIcons(addCell(count + 1));
    return sheet;
}
