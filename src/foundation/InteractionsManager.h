#pragma once

#include "engine/Object.h"
#include "foundation/Engine.h"

#include <functional>

// What a new lock does to the touches that have begun.
enum class BegunTouches { End, GoOn };

// The lock that buttons and tap handlers respect: they do nothing while the count is above 0. Who
// engages it mostly takes the screen over, so it also ends the touches that have begun.
class InteractionsManager : public Object {
public:
    static InteractionsManager& sharedInstance();

    void beginIgnoringInteractionEvents(BegunTouches begun = BegunTouches::End);
    void endIgnoringInteractionEvents();
    void ignoreInteractions_endFunc(float /*elapsed*/) { endIgnoringInteractionEvents(); }
    void ignoreInteractionsBriefly();  // from now on for the time of a scene's slide
    bool isIgnoring() const { return ignoreCount > 0; }

    // Called when the lock engages and releases; nothing to do on this platform.
    void nativeBeginIgnoringInteractionEvents() {}
    void nativeEndIgnoringInteractionEvents() {}

    int ignoreCount = 0;
};

// Engages the lock for as long as it lives, also when its owner ends early.
class InteractionLock {
public:
    explicit InteractionLock(BegunTouches begun = BegunTouches::End) {
        InteractionsManager::sharedInstance().beginIgnoringInteractionEvents(begun);
    }
    ~InteractionLock() { InteractionsManager::sharedInstance().endIgnoringInteractionEvents(); }
    InteractionLock(const InteractionLock&) = delete;
    InteractionLock& operator=(const InteractionLock&) = delete;
};

// For the taps of what is no button: drops those that come while the lock is engaged.
std::function<void(Object* sender)> unlessIgnoring(std::function<void(Object* sender)> action);
