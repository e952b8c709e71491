#pragma once

#include "engine/Events.h"
#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "ui/PopupViewDelegate.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>

namespace engine {
class ColorLayer;
}

class BackgroundColorView;
class ContentLockedDescriptor;
class ElementCountView;
class IconSpriteMaskedButtonWithBackground;
class InteractionLock;
class LevelDescriptor;
class SpriteMaskedButtonWithBackground;
class SuccessAlertViewDelegate;
class Theme;

enum SuccessAlertViewActionType : std::int32_t {
    SuccessAlertViewActionTypeNone,
    SuccessAlertViewActionTypeNext,
    SuccessAlertViewActionTypeQuit,
    SuccessAlertViewActionTypeRestart,
};

// Tells over the whole screen how a game has ended, and what can come next. A scene makes it once,
// sets delegate and frame, and for each end fills it in and shows it.
class SuccessAlertView : public Widget, public FrameCompatible, public PopupViewDelegate {
public:
    static SuccessAlertView* create() { return make<SuccessAlertView>(); }
    SuccessAlertView();
    ~SuccessAlertView() override;
    bool init() override;
    void setFrame(Rect frame) override;  // once: builds everything

    UnownedPtr<SuccessAlertViewDelegate> delegate = nullptr;

    // What the next show() tells
    void setTheme(Theme* theme);
    void setStars(int count);  // and the title for them; below 0: neither
    void setCoins(int count) { coins = count; }
    void addCoins(int count) { coins += count; }
    void setTitle(const std::string& text);
    bool largeTitle = false, smallTitle = false;
    bool newRecord = false;

    // The main button stands alone, right of the paired one, or last of three.
    void setActions(SuccessAlertViewActionType main, SuccessAlertViewActionType paired = SuccessAlertViewActionTypeNone,
                    SuccessAlertViewActionType left = SuccessAlertViewActionTypeNone,
                    SuccessAlertViewActionType middle = SuccessAlertViewActionTypeNone);
    SuccessAlertViewActionType mainAction{}, pairedAction{}, leftAction{}, middleAction{};

    // What a video pays for: three stars after fewer, a turn of the slot machine after three.
    bool threeStarsVideoEnabled = false, slotMachineVideoEnabled = false;
    UnownedPtr<LevelDescriptor> levelDescriptor = nullptr;

    void addGameModeUnlockEventListener();  // until the view hides
    void show(float delay);                 // in seconds
    void hide();

    void popupViewWillHide(PopupView* popup) override;
    void popupViewDidShow(PopupView* popup) override;
    void update(float seconds) override;

private:
    // SuccessAlertView_layout.cpp
    void createButtons();
    void createStars();
    void layout();
    float titleFontSize() const;
    void layoutLabels();
    void layoutButtons(float height);
    void placeOriginAd();

    void buttonAction(Object* sender);
    void askForThreeStars();
    void askForSlotMachine();
    void didGetThreeStars(LevelDescriptor* level);
    void applyAction(SuccessAlertViewActionType action);
    void applyDelayedIndex();
    void cancelDelayedIndex() { delayedIndex = SuccessAlertViewActionTypeNone; }
    void playNowOnModeUnlock(ContentLockedDescriptor* lock);

    void showInternal();
    void showNextStar(int remaining, int index);
    void showButtons(float duration);
    void openOriginAd();
    void closeOrginAd();

    int stars = 0, coins = 0;
    std::string title;
    bool indexDelayed = false;  // since the last show() an action was put off
    SuccessAlertViewActionType delayedIndex{};
    Events::Handle modeUnlockListener = 0;
    std::unique_ptr<InteractionLock> showLock;  // until the buttons stand
    bool isWaiting = false;                     // from then on until the player goes on
    int recordBlinkFrames = 0;

    UnownedPtr<Theme> theme = nullptr;
    UnownedPtr<BackgroundColorView> backgroundView = nullptr;
    UnownedPtr<Node> starsNode = nullptr, buttonsNode = nullptr;
    std::array<Sprite*, 3> starSprites{};  // the gold ones
    UnownedPtr<Label> titleLabel = nullptr, recordLabel = nullptr;
    UnownedPtr<ElementCountView> coinsView = nullptr;
    UnownedPtr<IconSpriteMaskedButtonWithBackground> mainButton = nullptr, pairedButton = nullptr, leftButton = nullptr,
                                                     middleButton = nullptr;
    UnownedPtr<SpriteMaskedButtonWithBackground> threeStarsButton = nullptr, slotMachineButton = nullptr;
    UnownedPtr<ColorLayer> originAdLayer = nullptr;  // keeps the partner's place; null when there is none
};
