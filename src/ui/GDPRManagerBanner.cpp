/*
 * Puts a strip of text across the top of a scene and shows it only while GDPRManager asks for it.
 * The strip's height follows from its wrapped label; its visibility is worked out at creation and
 * again on each didUpdateConsent event. A tap leads to the consent settings. The GDPRManager
 * method that adds the strip to a scene is defined here too.
 */
#include "ui/GDPRManagerBanner.h"

#include "ads/GDPRManager.h"
#include "ads/VorlanManager.h"
#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Scene.h"
#include "foundation/ColorManager.h"
#include "foundation/DeviceInfo.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "ui/BackgroundColorView.h"

namespace {

constexpr float padding = 4, textSize = 10;
constexpr int bannerZ = 500;  // above a scene and its popups, below those on top

}  // namespace

bool GDPRManagerBanner::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    // Keeps a tap on the strip from also reaching the scene below it.
    setSwallowTouches(true);
    const Size screen = DeviceInfo::getInstance().visibleSize;
    Label* label =
        ApplicationUtils::createLabel(localized("banner.description", "gdpr"), "sans-serif-light", plainPt(textSize),
                                      {screen.width - 2 * plainPt(padding), 0}, HorizontalAlign::Center);
    label->setTextColor({0, 0, 0});

    // The label wraps to a fixed width, so its height is known only now: a padding of 8 and a
    // label of 40 make 56.
    setContentSize({screen.width, 2 * plainPt(padding) + label->height()});
    setAnchor(0.5f, 1);
    setPosition(screen.width / 2, screen.height - ApplicationUtils::getTopPadding());
    BackgroundColorView* background = BackgroundColorView::create();
    background->color = Utils::ColorManager::colorForHex("dddddd");
    // A frame's y is its upper edge, so height() makes the background cover the strip from 0 up.
    background->setFrame({0, height(), width(), height()});
    addChild(background);
    label->setPosition(width() / 2, height() / 2);
    addChild(label);

    onClick = unlessIgnoring([this](Object* sender) { OnButtonClicked(sender); });
    Events::listen(this, Notifications::didUpdateConsent, [this](void*) { updateVisibility(); });
    updateVisibility();
    return true;
}

void GDPRManagerBanner::updateVisibility() {
    setVisible(GDPRManager::sharedInstance().shouldDisplayContentNotGrantedBanner());
}

void GDPRManagerBanner::OnButtonClicked(Object*) {
    VorlanManager::sharedInstance().showGDPRSettings();
}

void GDPRManager::addNotGrantedBannerToScene(Scene* scene) {
    GDPRManagerBanner* banner = GDPRManagerBanner::create();
    scene->addChild(banner, bannerZ);
    // Recorded even while the banner is hidden, since a later event can show it.
    bannerHeight = banner->height();
}
