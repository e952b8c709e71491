/*
 * Puts up a black layer and later fades it out as a single picture. A subclass calls addBlackLayer
 * before end, because the snapshot is drawn from that layer.
 */
#include "ui/CinematicView.h"

#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/RenderTexture.h"
#include "foundation/DeviceInfo.h"
#include "foundation/InteractionsManager.h"

namespace {

constexpr float fadeOutTime = 0.25f;  // seconds

}  // namespace

// Defined here because the unique_ptr needs the whole InteractionLock type, which the header just
// declares.
CinematicView::CinematicView() = default;
CinematicView::~CinematicView() = default;

bool CinematicView::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    setSwallowTouches(true);
    return true;
}

void CinematicView::addBlackLayer() {
    const Size screen = DeviceInfo::getInstance().visibleSize;
    setContentSize(screen);
    setPosition(screen.width / 2, screen.height / 2);
    addChild(blackLayer = ColorLayer::create({0, 0, 0}, screen));
}

void CinematicView::holdInteractions() {
    lock = std::make_unique<InteractionLock>();
}

void CinematicView::end(std::function<void()> told) {
    // Taken before the layer is hidden, and shown in its place during the fade.
    Sprite* picture = snapshot();
    blackLayer->setVisible(false);
    setTouchEnabled(false);  // who hurries can aim already
    picture->run(Actions::sequence({Actions::fadeOut(fadeOutTime), Actions::call([this, told = std::move(told)] {
                                        // Told while the lock still holds. Removal comes last,
                                        // since it may destroy this view.
                                        if (told) told();
                                        lock.reset();
                                        removeFromParent();
                                    })}));
}

Sprite* CinematicView::snapshot() {
    RenderTexture* picture = RenderTexture::create(static_cast<int>(width()), static_cast<int>(height()));
    picture->drawNow(blackLayer);
    Sprite* sprite = Sprite::create(picture->texture());
    sprite->setFlippedY(true);
    sprite->setContentSize(contentSize());
    sprite->setPosition(width() / 2, height() / 2);
    addChild(sprite);
    return sprite;
}
