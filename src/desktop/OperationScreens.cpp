/*
 * Opens the screens of operations without needing one from a server. They all pass through
 * prepare(), which waits for the server's date, adds a running and an ended operation where none
 * will do, gives levels to those that have none, and only then opens the screen. Starting a level
 * and running out of restarts share openLevel(), which shows the current operation instead when
 * there is nothing to play.
 */
#include "desktop/OperationScreens.h"

#include "desktop/LevelScreens.h"
#include "engine/Files.h"
#include "engine/Scene.h"
#include "foundation/OneTimeBoolean.h"
#include "operations/OperationView.h"
#include "operations/PastHitlistsView.h"
#include "play/GameView.h"
#include "scenes/OperationScene.h"
#include "services/ApplicationUtils.h"
#include "services/Doors.h"
#include "world/EventManager.h"
#include "world/LevelDescriptor.h"
#include "world/OperationDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>
#include <functional>
#include <memory>

namespace {

// In seconds, to be added to the server's date.
constexpr int hour = 60 * 60, day = 24 * hour;

constexpr const char* content = R"({
    "c": 100, "m_c": 4, "e_c": 5, "r_l_f": 3, "r_l_v": 3, "c_c": 2, "c_a": 100, "c_r_i": 50,
    "locs": [{"l": "en", "t": "Midnight at the circus", "d": "Five levels, three restarts. Who gets the most stars?"}],
    "achs": [{"t": 1, "r_c": 2, "r_a": 2000}, {"t": 1, "r_c": 3, "r_a": 5}, {"t": 2, "r_c": 2, "r_a": 1000},
             {"t": 2, "r_c": 1, "r_n": "4", "r_a": 2}, {"t": 3, "r_c": 2, "r_a": 400}]})";

// Their stars become the scores of the opponents in each operation added here.
constexpr struct {
    const char* name;
    int stars;
} rivals[] = {{"Ines", 15}, {"Marek", 13}, {"Yuki", 12}, {"Ada", 10}, {"Tom", 7}, {"Oya", 4}};

// Stands in for one that a server would have sent. It has no row: nothing of it is kept.
OperationDescriptor* addOperation(int start, int end) {
    const auto now = WorldManager::sharedInstance().currentDateBasedOnServerDate();
    EventManager& events = EventManager::sharedInstance();
    // The list owns the operation. The plain pointer stays good when the list grows or is sorted,
    // since only the owning pointers move.
    OperationDescriptor* operation = events.operations.emplace_back(std::make_unique<OperationDescriptor>()).get();
    operation->jsonText = content;
    operation->startDate = now + start;
    operation->endDate = now + end;
    operation->resetsByVideo = 2;
    for (const auto& rival : rivals) {
        auto opponent = std::make_unique<OpponentDescriptor>();
        opponent->owningOperation = operation;
        opponent->displayName = rival.name;
        opponent->score = rival.stars;
        operation->addOpponent(std::move(opponent));
    }
    events.sortOperations();
    return operation;
}

bool hasPrize(const std::unique_ptr<OperationDescriptor>& operation) {
    // The ranking is brought up to date first, so that the question about rewards meets current
    // places.
    operation->updateSortedOpponents(false);
    return operation->rewardsPending();
}

void addMissingOperations() {
    EventManager& events = EventManager::sharedInstance();
    const OperationDescriptor* current = events.lastDisplayableOperation();
    // Began an hour ago and runs for two more days. While it does, further calls find it and add
    // no other.
    if (!current || current->isDateComplete()) addOperation(-hour, 2 * day);

    // One open prize is enough, wherever it comes from. Otherwise an operation is added that ended
    // an hour ago, with a result of the player.
    if (std::ranges::any_of(events.operations, hasPrize)) return;
    OperationDescriptor* ended = addOperation(-3 * day, -hour);
    ended->playing = true;
    ended->completes = 1;
    // Between the best two rivals, who have 15 and 13.
    ended->bestStars = 14;
}

void openLevel(bool withRestarts) {
    OperationScreens::prepare([withRestarts] {
        OperationDescriptor* operation = EventManager::sharedInstance().lastDisplayableOperation();
        // current() goes through prepare() once more and opens the overview.
        if (!operation || !operation->isPlayable()) return OperationScreens::current();
        OperationScene* scene = OperationScene::create();
        scene->operation = operation;
        // Creates the game view that the lines below change.
        scene->createGame();
        if (!withRestarts) {
            scene->gameView->restartsLeft = 0;
            // At least one refill has to be on offer: 0 becomes 1, and 2 stays 2.
            scene->gameView->videoRefillRestarts = std::max(operation->resetsByVideo, 1);
        }
        if (withRestarts)
            scene->enter();
        else
            enterThen(scene, [scene] { scene->gameView->resetAction(); });
    });
}

}  // namespace

void OperationScreens::prepare(std::function<void()> open) {
    // `open` moves into the callback, as it may run after this function has returned. Whether the
    // date could be fetched makes no difference: the screen opens either way.
    WorldManager::sharedInstance().updateLastServerDate([open = std::move(open)](bool) {
        // Comes before the loop, so that the operations just added get their levels as well.
        addMissingOperations();
        const rapidjson::Document levels =
            ApplicationUtils::documentFromJsonString(engine::Files::read("Levels/world0-0.json"));
        for (const auto& operation : EventManager::sharedInstance().operations)
            if (operation->levels.empty()) operation->readLevels(levels);
        OneTimeBoolean::neverDoneBeforeForKey("OPERATION_TUTORIAL_KEY");
        open();
    });
}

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
        // If several have a prize, the last one in the list is shown. prepare() has seen to it
        // that there is something to find.
        for (const auto& operation : EventManager::sharedInstance().operations)
            if (hasPrize(operation)) view->operation = operation.get();
        view->open();
    });
}

void OperationScreens::past() {
    prepare([] { PastHitlistsView::create()->open(); });
}
