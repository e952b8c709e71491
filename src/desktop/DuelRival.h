#pragma once

#include "engine/Object.h"
#include "minigames/DuelConnection.h"
#include "minigames/DuelTurnDescriptor.h"

#include <functional>

class DuelGameView;

// Stands in for the player at the other end of a duel. He answers each search, decides after the
// player has, aims better from turn to turn and never refuses a rematch.
class DuelRival : public DuelConnection, public Object {
public:
    static DuelRival& instance();
    DuelRival();
    ~DuelRival() override;

    void search(int room) override;
    void sendTurn(const ValueMap& turn) override;
    void sendEmoji(int index) override;
    void askRematch() override;
    void cancel() override;
    void leave() override;

    bool answersAtOnce = false;  // the next search

private:
    void later(float shortest, float longest, std::function<void(DuelConnectionDelegate*)> answer);
    rapidjson::Document level() const;
    DuelTurnDescriptor nextTurn();
    ValueMap simulate(const DuelTurnDescriptor& own, const ValueMap& playersTurn);

    int room = 0, turns = 0;
    int place = 2;                      // his own in the level, 1 or 2
    ForwardRefPtr<DuelGameView> phone;  // with the match as it stands, if he is player 1
};
