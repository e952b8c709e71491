#pragma once

#include "engine/Color.h"
#include "engine/Node.h"
#include "foundation/Engine.h"
#include "foundation/IconSprite.h"
#include "services/Doors.h"
#include "ui/PopupViewDelegate.h"

#include <functional>
#include <memory>
#include <string>

namespace engine {
class Scene;
}

class ContentLockedDescriptor;
class IconSpriteButtonWithHighlightedAlpha;
class InteractionLock;
class MenuModeView;
class ModeView;
class NodeWithTopPadding;
class OperationDescriptor;
class TitleBarView;
class WorldDescriptor;

// What the hub shows, whatever its layout: the ways to all screens, and what offers itself while
// nothing covers the hub. Set the fields, then initialize it.
class MainScreenViewBase : public Layer, public PopupViewDelegate {
public:
    // MainScreenViewBase.cpp: what all layouts show, and what opens by itself
    MainScreenViewBase();
    ~MainScreenViewBase() override;
    bool init() override;
    void initializeView();
    virtual void layoutView();  // the background and the root; layouts add their cards
    virtual void updateForBanners();

    // What has changed while the hub was covered
    virtual void updateKiller() {}
    virtual void updateStarCounts() {}
    virtual void updateOtherGameModes(ContentLockedDescriptor* /*opened*/) {}  // or null

    // The partner's ad among the cards
    virtual void showAdPush() {}
    virtual void closeAdPush() {}

    // Each level and each popup that has this view as its delegate covers the hub once more.
    virtual void setAsVisible();
    virtual void setAsInvisible() { --visibility; }
    void popupViewDidShow(PopupView*) override { setAsInvisible(); }
    void popupViewWillHide(PopupView* popup) override;

    // What comes by itself stays due until the hub stands and no popup lies over it.
    void showWhatIsDue();
    void showVIPInterstitialIfNecessary();
    void showOperationPopupIfNecessary();  // announces each operation once

    UnownedPtr<Scene> hubScene = nullptr;
    bool opensByItself = true;  // offers, and a new player's first level
    std::function<void()> didStartFirstLevel;
    bool hasBackground = true;
    std::string backgroundColor = "68d3ff";
    float strokeBlend = 0.35f;  // from the background's colour to the tint
    Color tint;

protected:
    bool isUncovered() const { return visibility >= 0; }
    static bool hasOperation();  // to show: a current one, or a past one with a reward to claim
    virtual void updateOperationVisibility() { hasOperation(); }
    virtual bool canOpenOperations() const { return false; }  // from this layout
    virtual void openVIPOfferByItself();
    bool canOpenByItself() const;
    void addBar(float width, bool hasShopPicture);  // the wallet, and the settings in the corner
    IconSpriteButtonWithHighlightedAlpha* addCornerButton(IconSprite::IconViewType icon, float x,
                                                          std::function<void()> action);
    static void addTile(Node* parent, ModeView* tile, Rect frame);
    bool startFirstLevel(const WorldDescriptor* world, std::function<void()> play);  // false for who knows the game

    UnownedPtr<NodeWithTopPadding> contentRoot = nullptr;
    float contentHeight = 0;  // of what must be seen without scrolling
    UnownedPtr<TitleBarView> titleBar = nullptr;
    UnownedPtr<MenuModeView> seasonsTile = nullptr;  // where the layout has one

private:
    void announce(OperationDescriptor* operation);

    int visibility = 0;  // below 0 while the hub is covered
    std::unique_ptr<InteractionLock> firstLevelLock;

public:
    // MainScreenViewBase_navigation.cpp: the ways to all screens, and out of the game
    void onKeyReleased(int keyCode, Event*) override;
    void openSettings();
    void openSkins();
    void openShop();
    void openSeasons();
    void openOperations();
    void openOnline();
    void openMiniGames();
    void openVIP();
    void openNoAds();

protected:
    PopupView* openScreen(Doors::Door* door, const char* screenName);

private:
    UnownedPtr<PopupView> pendingVIPOffer = nullptr;
};
