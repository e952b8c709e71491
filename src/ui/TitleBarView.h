#pragma once

#include "engine/Color.h"
#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "foundation/IconSprite.h"
#include "ui/ElementViewType.h"

class BackgroundColorView;
class ElementCountView;
class IconSpriteButtonWithHighlightedAlpha;
class MaskedButtonWithBackground;
class TitleBarViewDelegate;

// The strip at the top of a screen: a button at each end and the player's coins and tickets
// between them. Add shop buttons, counters and end buttons in this order, then set the frame.
class TitleBarView : public Widget, public FrameCompatible {
public:
    static TitleBarView* create() { return make<TitleBarView>(); }
    static float barHeight();
    void setFrame(Rect frame) override;
    void layout();

    // The buttons at the ends. Badges come after the frame.
    void setLeftButtonIcon(IconSprite::IconViewType icon, float scale);
    void setRightButtonIcon(IconSprite::IconViewType icon, float scale);
    void setLeftButtonHidden(bool hidden);
    void setRightButtonHidden(bool hidden);
    void setLeftButtonBadge(bool shown);
    void setRightButtonBadge(bool shown);
    void leftButtonAction();
    void rightButtonAction();

    // The ways to the shop: a pill around the counters, and a picture beside it
    void addShopButton();
    void addShopButton2();
    float shopRoom = 0;  // for both, from the bar's left edge on; 0: any
    void coinAction();

    // The counters follow the player's wallet.
    void addCoins();
    void addTickets();
    void updateCoinCount();
    void updateTicketCount();
    void shakeCoins();  // when they don't suffice
    void shakeTickets();
    Node* countParent();

    void setButtonColor(Color color);
    void setTextColor(Color color);  // counters show it with their next amount

    UnownedPtr<TitleBarViewDelegate> delegate = nullptr;

private:
    struct Counter {
        ElementCountView* view = nullptr;
        bool stale = false;  // needs its font and a new text
    };
    void addCounter(Counter& counter, ElementViewType type, int amount);
    void updateCounter(Counter& counter, int amount);
    void placeSecondShopButton(Size pill);
    void shake(const Counter& counter);
    IconSpriteButtonWithHighlightedAlpha* createButton(IconSprite::IconViewType icon, float scale);
    void setBadge(BackgroundColorView*& badge, const IconSpriteButtonWithHighlightedAlpha* button, bool shown);
    BackgroundColorView* addBadgeToButton(const IconSpriteButtonWithHighlightedAlpha* button);

    Counter coins, tickets;
    UnownedPtr<IconSpriteButtonWithHighlightedAlpha> leftButton = nullptr, rightButton = nullptr;
    UnownedPtr<BackgroundColorView> leftBadge = nullptr, rightBadge = nullptr;
    UnownedPtr<MaskedButtonWithBackground> shopPill = nullptr;
    UnownedPtr<Widget> secondShopButton = nullptr;
    Color textColor{0, 0, 0, 1}, buttonColor{0, 0, 0, 1};
};
