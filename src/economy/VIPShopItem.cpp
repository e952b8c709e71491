/*
 * Shows a rounded picture with a title across its upper band, and opens the VIP offer when tapped.
 * The children are built in setFrame, which reads cornerRadius, so the radius must be set before
 * the frame.
 */
#include "economy/VIPShopItem.h"

#include "engine/Label.h"
#include "foundation/InteractionsManager.h"
#include "services/Doors.h"
#include "services/LocalizationManager.h"
#include "ui/MaskedView.h"
#include "ui/PictureText.h"
#include "ui/SpriteWithRatio.h"

namespace {

constexpr float titleBand = 0.35f, titlePart = 0.55f;  // of the height; of the band

}  // namespace

bool VIPShopItem::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    onClick = unlessIgnoring([this](Object*) { tap(); });
    return true;
}

void VIPShopItem::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    MaskedView* mask = MaskedView::create();
    mask->round(invertedBounds, cornerRadius);
    addChild(mask);
    Sprite* picture = Sprite::create("VIP/vip_shop.png");
    SpriteWithRatio::coverRect(picture, bounds);
    mask->getMaskedNode()->addChild(picture);

    const float band = titleBand * height();
    // At a height of 100 the band is 35 high, the title gets a size of 19.25 and its middle lies
    // at 82.5.
    Label* title = createPictureText(localized("vip.popup.title.normal"), titlePart * band);
    title->setPosition(width() / 2, height() - band / 2);
    mask->getMaskedNode()->addChild(title);
}

void VIPShopItem::tap() {
    Doors::openVIPOffer(nullptr, nullptr);
}
