#include "desktop/StartUp.h"

#include "engine/Files.h"
#include "engine/Frame.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"

void findAssets() {
    engine::Files::setAssetRoot(ASSET_FOLDER);
    for (const char* folder :
         {"Backgrounds", "Characters", "Characters/Killer", "sound", "Symbols", "Modes", "Icons", "Shop", "Social"})
        engine::Files::addSearchPath(folder);
}

void measureScreen(engine::Size screen) {
    engine::Frame::setScreenSize(screen);
    DeviceInfo::getInstance().init(screen);
    ScreenManager::sharedInstance().initialize();
}
