#pragma once

#include "mainscreen/CardListPopup.h"
#include "services/Doors.h"
#include "world/WorldPosition.h"

class MenuModeView;
class VIPMenuModeView;

// The modes that the hub doesn't show itself.
class OtherModesPopupView : public CardListPopup {
public:
    static OtherModesPopupView* create() { return make<OtherModesPopupView>(); }
    bool init() override;
    void openSeasons();
    void openMiniGames();
    void openOnline();
    void openVIP();  // while the player is a VIP

private:
    void createCards() override;
    void addLevels(WorldPosition world);
    void openScreen(Doors::Door* door, const char* screenName);
    void updateVIPUpdate();  // its card comes when the player is a VIP, and stays

    UnownedPtr<MenuModeView> miniGamesCard = nullptr;
    UnownedPtr<VIPMenuModeView> vipCard = nullptr;
};
