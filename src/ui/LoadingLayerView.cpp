/*
 * Lays a dark, touch-swallowing veil over the running scene and shows one page at a time on it.
 * show() gives the layer its size and pushPage() copies that size to the page before starting it,
 * so show() has to come first.
 */
#include "ui/LoadingLayerView.h"

#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/Scene.h"
#include "foundation/DeviceInfo.h"
#include "ui/LoadingLayerViewPage.h"

namespace {

constexpr int layerZ = 1000;
constexpr std::uint8_t veilOpacity = 200;
constexpr float fadeTime = 0.2f;  // seconds

}  // namespace

bool LoadingLayerView::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    setSwallowTouches(true);
    name = nodeName;
    addChild(veil = ColorLayer::create({0, 0, 0, 0}));
    return true;
}

void LoadingLayerView::show() {
    setAnchor(0, 0);
    setContentSize(DeviceInfo::getInstance().visibleSize);
    veil->setContentSize(contentSize());
    veil->run(Actions::fadeTo(fadeTime, veilOpacity));
    Scenes::running()->addChild(this, layerZ);
}

void LoadingLayerView::goBack() {
    // Activity and Loading pages refuse here and stay until other code hides the layer.
    if (page && page->canBeClosed()) page->dismissAction();
}

void LoadingLayerView::pushPage(LoadingLayerViewPage* newPage) {
    if (page) page->removeFromParent();
    page = newPage;
    page->layer = this;
    page->setContentSize(contentSize());
    page->setAnchor(0, 0);
    addChild(page);
    page->start();
}
