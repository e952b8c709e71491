#include "desktop/StartUp.h"

#include "engine/Files.h"
#include "engine/Frame.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "shell/GameApplication.h"

#include <malloc.h>

// Setting one limit fixes the other one at 128 kB, where each picture would get fresh memory.
void keepMemory() {
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
}

void useAssetFolder() {
    engine::Files::setAssetRoot(ASSET_FOLDER);
}

void findAssets() {
    useAssetFolder();
    GameApplication::addAssetFolders();
}

void measureScreen(engine::Size screen) {
    engine::Frame::setScreenSize(screen);
    DeviceInfo::getInstance().init(screen);
    ScreenManager::sharedInstance().initialize();
}
