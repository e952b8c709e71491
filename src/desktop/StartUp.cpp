#include "desktop/StartUp.h"

#include "ads/VorlanManager.h"
#include "engine/Files.h"
#include "engine/Frame.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "services/SettingsManager.h"
#include "ui/StoreReviewManager.h"
#include "world/BundleManager.h"
#include "world/WorldManager.h"

#include <malloc.h>

// Setting one limit fixes the other one at 128 kB, where each picture would get fresh memory.
void keepMemory() {
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
    mallopt(M_MMAP_THRESHOLD, 32 << 20);
}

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

void startManagers() {
    BundleManager::sharedInstance().initialize();
    WorldManager::sharedInstance().loadDescriptors();
    SettingsManager::sharedInstance().initialize();

    StoreReviewManager& review = StoreReviewManager::sharedInstance();
    review.appName = "Quenvar";
    review.storeIdentifier = "com.vorlan.quenvar";
    review.questionType = 2;

    VorlanManager& publisher = VorlanManager::sharedInstance();
    publisher.initialize();
    publisher.disableCohorts();
    publisher.applicationDidBecomeActive();
}
