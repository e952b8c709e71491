/*
 * Counts nested locks on input: begin and end must pair up, and the lock releases when the count
 * is back at 0. unlessIgnoring asks for the count when the tap comes, not when the action is
 * wrapped.
 */
#include "foundation/InteractionsManager.h"

#include "engine/Timers.h"
#include "engine/Touch.h"

#include <algorithm>

InteractionsManager& InteractionsManager::sharedInstance() {
    static InteractionsManager& instance = *new InteractionsManager;
    return instance;
}

void InteractionsManager::beginIgnoringInteractionEvents(BegunTouches begun) {
    if (ignoreCount++ == 0) nativeBeginIgnoringInteractionEvents();
    if (begun == BegunTouches::End) Input::cancelAll();
}

void InteractionsManager::endIgnoringInteractionEvents() {
    // An end without a begin leaves 0, not -1, which would cancel out the next lock.
    ignoreCount = std::max(ignoreCount - 1, 0);
    if (ignoreCount == 0) nativeEndIgnoringInteractionEvents();
}

void InteractionsManager::ignoreInteractionsBriefly() {
    beginIgnoringInteractionEvents();
    Timers::callLater(this, 0.3f, [this] { endIgnoringInteractionEvents(); });
}

std::function<void(Object*)> unlessIgnoring(std::function<void(Object*)> action) {
    return [action = std::move(action)](Object* sender) {
        if (!InteractionsManager::sharedInstance().isIgnoring()) action(sender);
    };
}
