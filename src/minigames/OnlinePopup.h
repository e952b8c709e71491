#pragma once

#include "engine/Value.h"
#include "minigames/DuelConnection.h"
#include "minigames/OnlinePopupRoomDelegate.h"
#include "services/ApplicationUtils.h"
#include "ui/HeaderPopupView.h"

#include <string>
#include <vector>

class LoadingLayerView;
class OnlineMiniGameDescriptor;

// The lobby of the duel: a card for each room, those with bullets beside those with grenades.
class OnlinePopup : public HeaderPopupView, public OnlinePopupRoomDelegate, public DuelConnectionDelegate {
public:
    static OnlinePopup* create() { return make<OnlinePopup>(); }
    OnlinePopup();
    ~OnlinePopup() override;
    bool init() override;
    void layoutFullScreen(Size screen) override;
    void titleBarViewLeftButtonAction(TitleBarView*) override;

    void onlinePopupRoomPlay(OnlinePopupRoom* room) override { internal_play(room); }
    void play(OnlinePopupRoom* room, bool) { internal_play(room); }
    void internal_play(OnlinePopupRoom* room, bool = false);  // looks for an opponent, if the player can pay
    void duelConnectionDidFindOpponent(const DuelOpponent& opponent) override;
    void duelConnectionDidCancel() override;
    void duelConnectionDidFail() override { duelConnectionDidCancel(); }

    // For a match that ends
    void updateProgression();
    void announceRooms();     // that have opened
    void replayAfterPopup();  // looks for another opponent in the same room

    // What is reported. Coins of duels are not.
    static std::string cancelQueueEventValue(double seconds);  // how long the player has waited
    static ValueMap playEventParameters() { return {}; }
    static void trackGameEconomyDuelEvent(const std::string& /*context*/, const std::string& /*transaction*/,
                                          const std::string& /*item*/, int /*quantity*/) {}

    UnownedPtr<OnlineMiniGameDescriptor> duel = nullptr;
    std::vector<OnlinePopupRoom*> rooms, normalRooms, grenadeRooms;
    UnownedPtr<OnlinePopupRoom> selectedRoom = nullptr;  // where the last search began

private:
    void fillBar(TitleBarView* bar) override;
    void createRooms();
    void cancelSearch();
    void endSearch();
    void trackPlayQueueEvent(const std::string& reason);

    ForwardRefPtr<LoadingLayerView> searchLayer;  // while the player waits for an opponent
    ApplicationUtils::Date searchStart = 0;
};
