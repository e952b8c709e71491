/*
 * Draws the tiles of a reel and rolls them past a masked window as a closed loop. setFrame()
 * builds the strip; after that update() and centerOnTile() change the tiles' offsets, and
 * recenterTile() wraps each offset and turns it into a position. typeAtCenter() reads the same
 * offsets, so the result follows what is on screen.
 */
#include "overlays/SlotMachineViewColumn.h"

#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/UCGContext.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/MaskedView.h"
#include "ui/Portrait.h"

namespace {

constexpr float picturePart = 0.75f;                     // of the tile
constexpr float portraitPart = 0.85f, starLine = 0.07f;  // of the picture

}  // namespace

// Takes colour, type and size as they are now; later changes to them are not redrawn.
void SlotMachineViewTile::drawTile() {
    Utils::UCGContext* context = Utils::UCGContext::createWithParent(this);
    Utils::UCGContextSetFillColorWithColor(context, color);
    Utils::UCGContextFillRect(context, {{}, contentSize()});
    Node* picture = createPicture(picturePart * width());
    picture->setPosition(width() / 2, height() / 2);
    addChild(picture);
}

Node* SlotMachineViewTile::createPicture(float side) {
    const ThemeManager& themes = ThemeManager::sharedInstance();
    Node* picture = nullptr;
    switch (type) {
        case SlotMachineViewTileTypePortrait:
            // Leaves before the sizing at the end, as createPortrait() is given the side itself.
            return createPortrait(themes.themeForType(ThemeTypeCity)->victim, side, portraitPart);
        case SlotMachineViewTileTypeCoins:
            picture = Sprite::create("Misc/coins.png");
            break;
        case SlotMachineViewTileTypeTickets:
            picture = Sprite::create("Misc/tickets.png");
            break;
        case SlotMachineViewTileTypeStar: {
            auto* context = make<Utils::UCGContext>();
            ThemeManager::drawOutlinedStarInContext(context, {side / 2, side / 2}, -side / 2, themes.goldColor,
                                                    {0, 0, 0, 1}, starLine * side);  // minus: tip up
            picture = context;
            // Lets drawTile() position the star by its middle, which is drawn at half the side.
            picture->setAnchor(0.5f, 0.5f);
            break;
        }
    }
    picture->setContentSize({side, side});
    return picture;
}

void SlotMachineViewColumn::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    addChild(mask = MaskedView::create());
    mask->rect(invertedBounds);
    for (const auto type : {SlotMachineViewTileTypePortrait, SlotMachineViewTileTypeTickets,
                            SlotMachineViewTileTypeStar, SlotMachineViewTileTypeCoins})
        addTileWithType(type);
    // For four tiles of 100 points this is 300; the loop is one tile longer, 400.
    span = tileSize.height * static_cast<float>(tiles.size() - 1);
    centerOnTile(0);
}

void SlotMachineViewColumn::addTileWithType(SlotMachineViewTileType type) {
    SlotMachineViewTile* tile = SlotMachineViewTile::create();
    // With an even number of tiles the two grounds also alternate where the last tile meets the
    // first.
    if (tiles.size() % 2 == 0) tile->color = Utils::ColorManager::colorForHex("e6e6e6");
    tile->type = type;
    tile->setContentSize(tileSize);
    tile->drawTile();
    tiles.push_back(tile);
    mask->getMaskedNode()->addChild(tile);
}

// What has left the window below comes back above it.
void SlotMachineViewColumn::recenterTile(SlotMachineViewTile* tile) {
    // With tiles of 100 and a window of 250, an offset of 260 becomes -140. Just one loop is taken
    // off, so a single move must stay shorter than that.
    if (tile->offset > height()) tile->offset -= span + tileSize.height;
    tile->setPosition(0, height() - tile->offset - tileSize.height);
}

void SlotMachineViewColumn::centerOnTile(int index) {
    // With the same sizes, index 0 starts at 175, and the last tile wraps from 475 to 75, which
    // centres it.
    float offset = (tileSize.height + height()) / 2 - static_cast<float>(index) * tileSize.height;
    for (SlotMachineViewTile* tile : tiles) {
        tile->offset = offset;
        recenterTile(tile);
        offset += tileSize.height;
    }
}

void SlotMachineViewColumn::update() {
    if (isStopped) return;
    for (SlotMachineViewTile* tile : tiles) {
        tile->offset += speed;
        recenterTile(tile);
    }
}

// On the line between two tiles the first one counts.
SlotMachineViewTileType SlotMachineViewColumn::typeAtCenter() const {
    const float center = height() / 2;
    for (const SlotMachineViewTile* tile : tiles)
        if (tile->offset <= center && center <= tile->offset + tileSize.height) return tile->type;
    // Reached when no tile covers the centre, as before setFrame() has added them.
    return SlotMachineViewTileTypePortrait;
}
