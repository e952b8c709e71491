/*
 * Turns the host's life cycle calls into engine steps and passes them on to InitializationManager.
 * Launching prepares the window, random seed, asset folders and device data, and then runs the
 * splash scene; without a window it stops there.
 */
#include "shell/GameApplication.h"

#include "engine/Audio.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Random.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "foundation/DeviceInfo.h"
#include "shell/InitializationManager.h"
#include "shell/SplashScene.h"

bool GameApplication::didFinishLaunching() {
    const ObjectPool pool;
    if (!prepare()) return false;
    Scenes::run(SplashScene::createScene());
    return true;
}

bool GameApplication::prepare() {
    if (!openView("Quenvar")) return false;
    Random::seed(static_cast<std::uint32_t>(Clock::now()));
    addAssetFolders();
    DeviceInfo::getInstance().init(Frame::screenSize());
    return true;
}

void GameApplication::addAssetFolders() {
    for (const char* folder :
         {"Backgrounds", "Characters", "Characters/Killer", "sound", "Symbols", "Modes", "Icons", "Shop", "Social"})
        Files::addSearchPath(folder);
}

void GameApplication::didEnterBackground() {
    const ObjectPool pool;
    Frame::stop();
    Audio::stopAll();
    InitializationManager::sharedInstance().didEnterBackground();
    // Suspended last, when frames have stopped and the managers are done. The way back runs in
    // reverse, with the renderer before the frames.
    Renderer::instance().suspend();
}

void GameApplication::willEnterForeground() {
    const ObjectPool pool;
    Renderer::instance().resume();
    InitializationManager::sharedInstance().willEnterForeground();
    Frame::start();
    // Follows the foreground notice, so listeners hear of the return before the music and
    // configuration are refreshed.
    InitializationManager::sharedInstance().didBecomeActive();
}
