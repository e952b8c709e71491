#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "foundation/IconSprite.h"

#include <functional>
#include <memory>
#include <vector>

namespace engine {
class ColorLayer;
class Scene;
}  // namespace engine

class IconSpriteButtonWithHighlightedAlpha;
class InteractionLock;
class MaskedView;
class NodeWithTopPadding;
class PopupViewDelegate;
class Theme;

// A window that slides in over a darkened scene: a card as high as its content, or the whole
// screen. A subclass's init calls the base, sets the flags, adds the parts it wants and puts its
// content into the content root; one of the two layouts arranges it.
class PopupView : public Widget {
public:
    PopupView();
    ~PopupView() override;
    bool init() override;

    // As screens open popups: over the running scene, in the first theme unless it has one. The hub
    // listens in place of the delegate while it runs, unless the opener wants to hear of it itself.
    enum class Listener { HubOrDelegate, Delegate };
    void open(Node* covered = nullptr, PopupViewDelegate* delegate = nullptr,
              Listener listener = Listener::HubOrDelegate);

    void show(Scene* scene = nullptr);  // the running one
    void hide();                        // a popup closes once: what comes later does nothing
    void hideStatic();                  // at once and in silence, also in the middle of a slide
    bool isShown() const { return parent() && (state == State::Opening || state == State::Open); }
    static bool isAnyShownIn(const Scene* scene);
    virtual void quitAction() { hide(); }

    virtual void setTheme(Theme* theme);
    virtual float layoutContent(float /*width*/) { return 0; }  // of a card; tells its height
    virtual void layoutFullScreen(Size /*screen*/) {}
    virtual void updateForBanners();
    virtual void didHide() {}
    virtual void willHide() {}
    virtual void didShow() {}

    // Parts to choose from
    void createQuit();
    void encircleQuit();  // in white, where it lies on a picture
    void createLeftButton(IconSprite::IconViewType icon, std::function<void()> action);
    void createGDPRBannerEvent();  // a full screen stays clear of the consent banner
    void createOriginAd();         // room for the partner's ad under a card
    void delayQuitButton();        // it comes after some seconds
    float stackRows(const std::vector<Node*>& rows, float width, float gap);  // from a card's bottom up to its top
    static float quitSize();
    static float leftSize() { return quitSize(); }
    void leftAction();
    void openOriginAd();
    void closeOrginAd();
    void removeOriginAd();

    ForwardRefPtr<Node> covered;  // not drawn while the popup is open
    UnownedPtr<PopupViewDelegate> delegate = nullptr;
    UnownedPtr<Theme> theme = nullptr;
    bool isFullScreen = false;
    bool isOnTop = false;     // above other popups
    float contentHeight = 0;  // of a full screen that can't scroll: it shrinks where banners leave less
    float widthFactor = 1;
    float borderWidth = 0;        // between stacked rows
    float innerCornerRadius = 0;  // of panels within the card, once it is laid out

    UnownedPtr<MaskedView> contentMask = nullptr;  // the window, which slides
    UnownedPtr<ColorLayer> dimLayer = nullptr, windowBackground = nullptr;
    UnownedPtr<NodeWithTopPadding> contentRoot = nullptr;
    UnownedPtr<IconSpriteButtonWithHighlightedAlpha> closeButton = nullptr, leftButton = nullptr;

private:
    void layout();
    void slide(bool in, std::function<void()> atEnd);
    void showHighestCard();
    bool isHighest() const;
    void setAside(bool aside);
    void placeOriginAd(Size screen, float cardHeight);
    void holdInteractions();
    void releaseInteractions();
    void endOpening();
    void beginClosing();
    void endClosing();

    enum class State { Away, Opening, Open, Closing } state = State::Away;
    bool isAside = false;  // a higher card is seen in place of this one
    std::unique_ptr<InteractionLock> slideLock;
    Point shownPosition, hiddenPosition;  // of the window's middle
    UnownedPtr<ColorLayer> adPlaceholder = nullptr;
    std::function<void()> leftButtonAction;
};

// Makes the hub the popup's delegate while it runs; else the popup keeps its own.
void setPopViewDelegetMain(PopupView* popup);
constexpr const char* hubSceneName = "main";
