#include "desktop/OperationScreens.h"

#include "engine/Files.h"
#include "engine/Scene.h"
#include "foundation/DeviceInfo.h"
#include "foundation/ScreenManager.h"
#include "operations/OperationMenuButton.h"
#include "operations/OperationView.h"
#include "operations/PastHitlistsView.h"
#include "play/GameView.h"
#include "scenes/OperationScene.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "ui/ViewUtils.h"
#include "world/EventManager.h"
#include "world/LevelDescriptor.h"
#include "world/OperationDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>
#include <functional>

namespace {

constexpr float margin = 10, buttonHeight = 56, buttonBorder = 2;

// The levels that a server would send, and the time that it would tell.
void prepare(std::function<void()> open) {
    static const rapidjson::Document levels =
        ApplicationUtils::documentFromJsonString(engine::Files::read("Levels/world0-0.json"));
    for (const auto& operation : EventManager::sharedInstance().operations)
        if (operation->levels.empty()) operation->readLevels(levels);
    WorldManager::sharedInstance().updateLastServerDate([open = std::move(open)](bool) { open(); });
}

void openLevel(bool withRestarts) {
    prepare([withRestarts] {
        OperationDescriptor* operation = EventManager::sharedInstance().lastDisplayableOperation();
        if (!operation || !operation->isPlayable()) return OperationScreens::current();
        OperationScene* scene = OperationScene::create();
        scene->operation = operation;
        scene->createGame();
        if (!withRestarts) {
            scene->gameView->restartsLeft = 0;
            scene->gameView->videoRefillRestarts = std::max(operation->resetsByVideo, 1);
        }
        Scenes::push(scene);
        if (!withRestarts) scene->gameView->resetAction();
    });
}

}  // namespace

void OperationScreens::current() {
    prepare([] { Doors::openOperations(nullptr, nullptr); });
}

void OperationScreens::level() {
    openLevel(true);
}

void OperationScreens::refill() {
    openLevel(false);
}

void OperationScreens::claim() {
    prepare([] {
        OperationView* view = OperationView::create();
        for (const auto& operation : EventManager::sharedInstance().operations) {
            operation->updateSortedOpponents(false);
            if (operation->rewardsPending()) view->operation = operation.get();
        }
        view->open();
    });
}

void OperationScreens::button() {
    prepare([] {
        const float width = DeviceInfo::getInstance().visibleSize.width;
        const float space = plainPt(margin), height = plainPt(buttonHeight);
        OperationMenuButton* button = OperationMenuButton::create();
        button->setFrame({space, ViewUtils::completeBottomPadding() + height, width - 2 * space, height});
        button->addBorder(plainPt(buttonBorder), {0, 0, 0, 1});
        button->clickCallback = [](Object*) { Doors::openOperations(nullptr, nullptr); };
        Scenes::running()->addChild(button);
    });
}

void OperationScreens::past() {
    prepare([] { PastHitlistsView::create()->open(); });
}
