#pragma once

#include "engine/Color.h"
#include "engine/Node.h"
#include "foundation/Engine.h"
#include "services/Doors.h"
#include "ui/PopupViewDelegate.h"

#include <string>

namespace engine {
class Scene;
}

class ContentLockedDescriptor;
class NodeWithTopPadding;

// What the hub shows, whatever its layout: the ways to all screens, and what offers itself while
// nothing covers the hub. Set the fields, then initialize it.
class MainScreenViewBase : public Layer, public PopupViewDelegate {
public:
    void initializeView();
    virtual void layoutView();  // the background and the root; layouts add their cards
    void updateForBanners();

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
    void showVIPInterstitialIfNecessary();
    void showOperationPopupIfNecessary();  // announces each operation once

    void openSettings();
    void openSkins();
    void openShop();
    void openSeasons();
    void openOperations();
    void openOnline();
    void openMiniGames();
    void openVIP();
    void openNoAds();

    UnownedPtr<Scene> hubScene = nullptr;
    bool opensByItself = true;  // offers, and a new player's first level
    bool hasBackground = true;
    std::string backgroundColor = "68d3ff";
    float strokeBlend = 0.35f;  // from the background's colour to the tint
    Color tint;

protected:
    PopupView* openScreen(Doors::Door* door, const char* screenName);

    UnownedPtr<NodeWithTopPadding> contentRoot = nullptr;

private:
    bool offersItself() const { return opensByItself && visibility >= 0; }
    void updateOperationVisibility();

    int visibility = 0;  // below 0 while the hub is covered
    UnownedPtr<PopupView> pendingVIPOffer = nullptr;
};
