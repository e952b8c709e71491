#include "desktop/StartUp.h"

#include "desktop/PhoneHelpers.h"
#include "engine/Audio.h"
#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Store.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "shell/GameApplication.h"

#include <algorithm>
#include <cstdio>
#include <string_view>

// Read by jemalloc. A software renderer takes much memory for each frame and each picture: what is freed stays for the
// next one, whichever thread asks for it and however small its part is.
extern "C" const char* const malloc_conf =
    "dirty_decay_ms:-1,narenas:1,lg_extent_max_active_fit:64,thp:always,metadata_thp:auto";

bool printHelp(int count, const char* const* arguments, const char* usage) {
    for (int i = 1; i < count; ++i) {
        const std::string_view word = arguments[i];
        if (word != "--help" && word != "-h") continue;
        std::fputs(usage, stdout);
        return true;
    }
    return false;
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

void startTool() {
    findAssets();
    engine::Audio::useRecorder();
    engine::Store::open("");
    PhoneHelpers::instance().registerAll();
}

void measureScreen(engine::Size screen) {
    engine::Frame::setScreenSize(screen);
    DeviceInfo::getInstance().init(screen);
    ScreenManager::sharedInstance().initialize();
}
