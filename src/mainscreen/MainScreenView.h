#pragma once

#include "mainscreen/MainScreenViewBase.h"

#include <vector>

namespace engine {
class PageView;
}

class GameModeView;
class OperationMenuButton;
class ScrollViewContainerWithBottomPadding;
class SkinMenuModeView;
class VIPMenuModeView;

// The hub as a carousel with a page for each mode that has levels. Shop and skins stand above it,
// the current operation and a list of the other ways to play below.
class MainScreenView : public MainScreenViewBase {
public:
    static MainScreenView* create() { return make<MainScreenView>(); }
    bool init() override;
    void layoutView() override;
    void updateForBanners() override;
    void updateKiller() override;
    void updateStarCounts() override;
    void updateOtherGameModes(ContentLockedDescriptor*) override;  // the mini games
    void updateVIPUpdate();
    void setAsVisible() override;
    void setAsInvisible() override;
    bool hearsInHub() const override { return true; }  // each popup covers it
    void modeNavigationAction(const Node* sender);     // to a neighbour

protected:
    void updateOperationVisibility() override;
    bool canOpenOperations() const override { return true; }
    void openVIPOfferByItself() override;  // asks for all the videos

private:
    void addTopRow(float y, float height);
    void addPages(float y, Size pageSize);
    void addList(float tileHeight);

    UnownedPtr<PageView> pageView = nullptr;
    std::vector<GameModeView*> pageTiles;
    UnownedPtr<Node> previousPageButton = nullptr;
    UnownedPtr<OperationMenuButton> operationButton = nullptr;
    UnownedPtr<ScrollViewContainerWithBottomPadding> list = nullptr;
    UnownedPtr<MenuModeView> duelTile = nullptr, miniGamesTile = nullptr;
    UnownedPtr<VIPMenuModeView> vipTile = nullptr;
    UnownedPtr<SkinMenuModeView> skinTile = nullptr;
    UnownedPtr<IconSpriteButtonWithHighlightedAlpha> noAdsButton = nullptr;
    float margin = 0, spacing = 0, halfWidth = 0;  // of a tile that shares its row
};
