/*
 * Shows a full-size picture while the managers start, then gives way to the main scene. The change
 * comes after showTime, or through the delegate calls when the ads fail to initialize or the GDPR
 * step is finished.
 */
#include "shell/SplashScene.h"

#include "ads/VorlanManager.h"
#include "engine/ColorLayer.h"
#include "engine/Scene.h"
#include "engine/Sprite.h"
#include "foundation/DeviceInfo.h"
#include "shell/InitializationManager.h"
#include "shell/MainScreenScene.h"

namespace {

constexpr float launchDelay = 0.1f, showTime = 1;  // seconds

}  // namespace

Scene* SplashScene::createScene() {
    Scene* scene = Scene::create();
    scene->addChild(create());
    return scene;
}

bool SplashScene::init() {
    if (!Layer::init()) return false;
    const DeviceInfo& device = DeviceInfo::getInstance();
    addChild(ColorLayer::create({255, 255, 255}, device.visibleSize));
    Sprite* picture = Sprite::create("splash.png");
    picture->setContentSize(device.visibleSize);
    picture->setPosition(device.center);
    addChild(picture);

    // Launching after init has returned, and not within it, lets the scene be set up first.
    callLater(launchDelay, [this] { initManagers(); });
    callLater(showTime, [] {
        createMainScrene();
        VorlanManager::sharedInstance().trackEvent("app_home_show");
    });
    VorlanManager::sharedInstance().trackEvent("app_loading_show");
    return true;
}

void SplashScene::initManagers() {
    VorlanManager::sharedInstance().initializationDelegate = this;
    InitializationManager::sharedInstance().launch();
}

void SplashScene::createMainScrene() {
    // Cleared before the scene is replaced, so that no later callback goes to a layer that is
    // leaving.
    VorlanManager::sharedInstance().initializationDelegate = nullptr;
    Scenes::replace(MainScreenScene::create());
}

void SplashScene::vorlanManagerMaxDidInitialize(bool success) {
    if (!success) createMainScrene();
}
