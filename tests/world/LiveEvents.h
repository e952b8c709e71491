/*
 * Stops the time for tests and builds live events around it, with their opponents, both in memory
 * and in the database. The stopped time goes to the engine's clock and to the world manager that
 * exists at that moment, so a manager made later has to be told again. An event has to be added
 * before its opponents, which point back to it.
 */
#pragma once

#include "engine/Clock.h"
#include "tests/world/Progress.h"
#include "world/OperationDescriptor.h"

#include <memory>

// The moment that live events are dated by: the server has just told it.
constexpr std::int64_t eventTime = 1800000000;

class EventClock {
public:
    EventClock() {
        engine::Clock::setManual(eventTime);
        tell();
    }
    ~EventClock() { engine::Clock::setAutomatic(); }
    EventClock(const EventClock&) = delete;

    static void tell() {
        WorldManager& world = WorldManager::sharedInstance();
        world.lastServerDate = world.lastServerDateLocalTime = eventTime;
    }
};

// An event with a row of its own. It ends so many seconds later.
inline OperationDescriptor* addOperation(std::int64_t end, const std::string& json = "{}") {
    auto& operations = EventManager::sharedInstance().operations;
    operations.push_back(std::make_unique<OperationDescriptor>());
    OperationDescriptor* operation = operations.back().get();
    // An event lasts 1000 seconds, so one that ends later also started later: an end of 50 gives a
    // start 950 seconds before eventTime.
    operation->startDate = eventTime + end - 1000;
    operation->endDate = eventTime + end;
    operation->jsonText = json;
    EventManager::sharedInstance().persistOperation(operation);
    return operation;
}

inline void addOpponent(OperationDescriptor* operation, const std::string& name, int score) {
    auto opponent = std::make_unique<OpponentDescriptor>();
    opponent->owningOperation = operation;
    opponent->displayName = name;
    EventManager::sharedInstance().persistOpponent(opponent.get());
    // The score is set after the first save, so it needs the second one.
    opponent->score = score;
    opponent->persist();
    operation->addOpponent(std::move(opponent));
}
