#pragma once

#include "mainscreen/MainScreenViewBase.h"

#include <functional>
#include <memory>

class GameModeView;
class InteractionLock;
class MenuModeView;
class ModeView;
class SkinMenuModeView;

// The hub as a column of cards: the classic levels, the other modes, the seasons and the skins. The
// partner's ad stands beside the last one.
class MainScreenViewV2 : public MainScreenViewBase {
public:
    static MainScreenViewV2* create() { return make<MainScreenViewV2>(); }
    MainScreenViewV2();
    ~MainScreenViewV2() override;
    bool init() override;
    void layoutView() override;
    void onKeyReleased(int keyCode, Event*) override;

    void updateKiller() override;
    void updateStarCounts() override;
    void updateOtherGameModes(ContentLockedDescriptor* opened) override;
    void showAdPush() override;
    void closeAdPush() override;
    void openOtherMissions();

    std::function<void()> didStartFirstLevel;

private:
    void addBar(Size screen, float barHeight);
    void createTiles();
    void addTile(ModeView* tile, Rect frame);
    void startFirstLevel();

    UnownedPtr<GameModeView> mainTile = nullptr;
    UnownedPtr<MenuModeView> otherModesTile = nullptr, seasonsTile = nullptr;
    UnownedPtr<SkinMenuModeView> skinTile = nullptr;
    UnownedPtr<Node> adPlaceholder = nullptr;  // the partner draws there
    std::unique_ptr<InteractionLock> firstLevelLock;
};
