/*
 * Puts a tile with a picture or a figure into the middle of the running scene and covers it with a
 * lock. Both functions create the tile, draw into its masked node and call open() last, which adds
 * it to the scene and lays the lock's layer on top. The tile is the layer's delegate: it takes the
 * layer away when the lock opens from outside, and plays a sound when the coins don't suffice.
 */
#include "desktop/LockedTile.h"

#include "engine/Frame.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/CharacterTheme.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/LockedContentLayer.h"
#include "ui/LockedContentLayerDelegate.h"
#include "ui/MaskedView.h"
#include "ui/SpriteWithRatio.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"

namespace {

constexpr float tileWidth = 280, tileHeight = 150, corner = 16;
// Of 150 that makes letters of 30 and a figure of 112.5.
constexpr float textPart = 0.2f, figurePart = 0.75f;  // of the height

class LockedTile : public MaskedView, public LockedContentLayerDelegate {
public:
    static LockedTile* create() { return make<LockedTile>(); }

    bool init() override {
        if (!MaskedView::init()) return false;
        round({0, 0, plainPt(tileWidth), plainPt(tileHeight)}, plainPt(corner));
        // Anchored in its middle, the tile has its centre, not a corner, at the position set
        // below.
        setAnchor(0.5f, 0.5f);
        const Size screen = Frame::screenSize();
        setPosition(screen.width / 2, screen.height / 2);
        BackgroundColorView* paper = BackgroundColorView::create();
        paper->color = Utils::ColorManager::colorForHex("5b7fa8");
        paper->setFrame(invertedBounds);
        // Inside the masked node the corners are cut round. The paper is added during init() and
        // so lies below whatever the callers draw later.
        getMaskedNode()->addChild(paper);
        return true;
    }

    void open(ContentLockedDescriptor* lock) {
        Scenes::running()->addChild(this);
        // An open lock leaves the plain tile, without a layer.
        if (lock->unLocked()) return;
        LockedContentLayer* layer = LockedContentLayer::create();
        layer->delegate = this;
        layer->setContentLocked(lock);
        layer->textStyle.font = SettingsManager::sharedInstance().blackFontName;
        layer->textStyle.size = textPart * height();
        layer->numberStyle.font = ElementCountView::digitFont;
        layer->setFrame(invertedBounds);
        // A child of the tile and not of the masked node, one level above the picture.
        addChild(layer, 1);
    }

    // Only the lock goes; the tile and its picture stay.
    void lockedContentLayerIsUnlockedFromOutside(LockedContentLayer* layer) override { layer->removeFromParent(); }
    void lockedContentLayerNoCoins(LockedContentLayer*) override { SoundManager::sharedInstance().playNoCoin(); }
};

}  // namespace

void showLockedMode(ContentLockedDescriptor* lock, const char* picture) {
    LockedTile* tile = LockedTile::create();
    Sprite* sprite = Sprite::create(picture);
    SpriteWithRatio::fitSpriteInRect(sprite, tile->getBounds(), true);
    tile->getMaskedNode()->addChild(sprite);
    tile->open(lock);
}

void showLockedCharacter(CharacterDescriptor* character) {
    LockedTile* tile = LockedTile::create();
    CharacterTheme* look = character->theme;
    // The size has to be set before the width and height are used to centre the figure: one 60
    // wide in a tile of 280 starts at 110. The theme is the character's own and no copy, so it
    // keeps this size afterwards.
    look->updateSizes(figurePart * tile->height());
    look->loadSprites();
    look->drawStandingInContext(Utils::UCGContext::createWithParent(tile->getMaskedNode()),
                                {(tile->width() - look->width) / 2, (tile->height() - look->height) / 2}, false);
    tile->open(character->lock);
}
