#include "desktop/StartUp.h"

#include "engine/Files.h"
#include "engine/Frame.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "shell/GameApplication.h"

#include <malloc.h>
#include <algorithm>
#include <cstdio>

// Setting one limit fixes the other one at 128 kB, where each picture would get fresh memory.
void keepMemory() {
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
}

bool readSize(const char* text, engine::Size& size) {
    constexpr int longest = 8192;
    int width = 0, height = 0;
    char end = 0;
    const bool isRead = std::sscanf(text, "%dx%d%c", &width, &height, &end) == 2;
    size = {static_cast<float>(width), static_cast<float>(height)};
    return isRead && std::min(width, height) > 0 && std::max(width, height) <= longest;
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
