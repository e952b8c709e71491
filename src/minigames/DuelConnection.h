#pragma once

#include "engine/Object.h"
#include "engine/Value.h"
#include "foundation/Engine.h"

#include <rapidjson/fwd.h>
#include <string>

struct DuelOpponent {
    std::string name;
    std::string character;  // a skin's type
    int playerIndex = 1;    // who we are, 1 or 2
};

// What is heard from the other player of a duel, each thing once and in its order. Nothing here
// looks at the clock: the host reports who has been silent for longer than a turn takes as gone.
class DuelConnectionDelegate {
public:
    virtual void duelConnectionDidFindOpponent(const DuelOpponent&) {}
    virtual void duelConnectionDidReceiveTurn(const rapidjson::Value& /*turn*/) {}  // as DuelTurnDescriptor writes it
    virtual void duelConnectionDidReceiveEmoji(int /*index*/) {}
    virtual void duelConnectionDidAskRematch() {}
    virtual void duelConnectionDidLeave() {}  // given up, or gone after the match
    virtual void duelConnectionDidFail() {}   // nobody is heard any more

protected:
    ~DuelConnectionDelegate() = default;
};

// The way to the other player of a duel. The host puts one in; this one reaches nobody.
class DuelConnection {
public:
    static DuelConnection& current();
    static void use(DuelConnection* connection);  // null: none

    virtual ~DuelConnection() = default;
    virtual void search(int /*room*/) {}                // by its place in the lobby
    virtual void sendTurn(const ValueMap& /*turn*/) {}  // may come while the other one still watches the last turn
    virtual void sendEmoji(int /*index*/) {}
    virtual void askRematch() {}  // which begins once both have asked
    virtual void cancel() {}      // the search, or what was asked
    virtual void leave() {}       // the match

    UnownedPtr<DuelConnectionDelegate> delegate = nullptr;
};
