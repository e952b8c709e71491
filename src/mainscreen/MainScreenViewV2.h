#pragma once

#include "mainscreen/MainScreenViewBase.h"

class GameModeView;
class SkinMenuModeView;

// The hub as a column of cards: the classic levels, the other modes, the seasons and the skins. The
// partner's ad stands beside the last one.
class MainScreenViewV2 : public MainScreenViewBase {
public:
    static MainScreenViewV2* create() { return make<MainScreenViewV2>(); }
    void layoutView() override;

    void updateKiller() override;
    void updateStarCounts() override;
    void updateOtherGameModes(ContentLockedDescriptor* opened) override;
    void showAdPush() override;
    void closeAdPush() override;
    void openOtherMissions();

private:
    void createTiles();

    UnownedPtr<GameModeView> mainTile = nullptr;
    UnownedPtr<MenuModeView> otherModesTile = nullptr;
    UnownedPtr<SkinMenuModeView> skinTile = nullptr;
    UnownedPtr<Node> adPlaceholder = nullptr;  // the partner draws there
};
