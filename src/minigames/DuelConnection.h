#pragma once

#include "engine/Object.h"
#include "engine/Value.h"
#include "foundation/Engine.h"

#include <rapidjson/fwd.h>
#include <string>

struct DuelOpponent {
    std::string name;
    std::string character;  // a skin's type
    int playerIndex = 1;    // who we are, 1 or 2; he is told the other number
};

// What the host tells, each thing once and in the order in which it happened; only turns and steps
// may come again after a broken line. Nothing here looks at the clock: who lets the other one wait for
// half a minute in a match is silent.
class DuelConnectionDelegate {
public:
    virtual void duelConnectionDidFindOpponent(const DuelOpponent&) {}
    virtual void duelConnectionDidCancel() {}  // the answer to cancel()

    // From the other player, as he sent it
    virtual void duelConnectionDidReceiveTurn(const rapidjson::Value& /*turn*/) {}
    virtual void duelConnectionDidReceiveSteps(const rapidjson::Value& /*steps*/) {}
    virtual void duelConnectionDidReceiveEmoji(int /*index*/) {}

    // Only the host knows whether both still want a rematch.
    virtual void duelConnectionDidAskRematch() {}       // the other player wants one
    virtual void duelConnectionDidTakeBackRematch() {}  // and no longer does
    virtual void duelConnectionDidBeginRematch() {}     // both do: it begins for both

    virtual void duelConnectionDidLeave() {}  // given up, silent, or gone after the match; told after all that he sent
    virtual void duelConnectionDidFail() {}   // this phone's own line is broken, or it was the silent one

protected:
    ~DuelConnectionDelegate() = default;
};

// The way to the other player of a duel. The host puts one in; this one reaches nobody.
class DuelConnection {
public:
    static DuelConnection& current();
    static void use(DuelConnection* connection);  // null: none

    virtual ~DuelConnection() = default;
    virtual void search(int /*room*/) {}  // by its place in the lobby
    virtual void askRematch() {}

    // Takes back a search or the wish for a rematch. The player waits for the answer: where a match
    // has begun before, he is told of that instead, and plays it as the other one does.
    virtual void cancel() {
        if (delegate) delegate->duelConnectionDidCancel();
    }

    static constexpr const char* turnKey = "n";           // the number of a turn, in itself and in its steps
    virtual void sendTurn(const ValueMap& /*turn*/) {}    // may come while the other one still watches the last turn
    virtual void sendSteps(const ValueMap& /*steps*/) {}  // by player 1: what becomes of both turns, some 10 KB
    virtual void sendEmoji(int /*index*/) {}
    virtual void leave() {}  // the match; the host tells nothing more of it, or the next search would hear it

    UnownedPtr<DuelConnectionDelegate> delegate = nullptr;
};
