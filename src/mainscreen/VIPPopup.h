#pragma once

#include "economy/VIPNextLevelTimerDelegate.h"
#include "ui/HeaderPopupView.h"

class ActivityIndicatorNode;
class ElementCountView;
class IconSpriteButtonWithHighlightedAlpha;
class IconSpriteMaskedButtonWithBackground;
class MaskedView;
class TextMaskedButtonWithBackground;
class ThemeView;
class WorldDescriptor;
class WorldLevelListViewV2;
namespace Utils {
class UCGContext;
}

// The daily levels of a VIP, on a card in the colours of their newest chapter, and the time until the
// next one. It asks the server which day it is before it shows them.
class VIPPopup : public HeaderPopupView, public VIPNextLevelTimerDelegate {
public:
    // VIPPopup.cpp: what the server says, and what the player has reached
    static VIPPopup* create() { return make<VIPPopup>(); }
    VIPPopup();
    ~VIPPopup() override;
    bool init() override;
    void didShow() override { refresh(false); }
    void VIPNextLevelTimerIsDone(VIPNextLevelTimer*) override { refresh(true); }
    void playLastLevel();

private:
    void refresh(bool silent);  // silent: no message when it fails
    void endRefresh(bool isVIP, bool silent);
    void updateProgression();
    void updateMainTheme();

    UnownedPtr<WorldDescriptor> world = nullptr;
    UnownedPtr<Theme> mainTheme = nullptr;                          // the card's, once the server has answered
    UnownedPtr<Node> loadingPage = nullptr, contentPage = nullptr;  // one of them shows
    UnownedPtr<ActivityIndicatorNode> spinner = nullptr;
    UnownedPtr<Label> errorLabel = nullptr;

public:
    // VIPPopup_card.cpp
    void layoutFullScreen(Size screen) override;

private:
    void createCard(Rect cardFrame);
    void createButtons();
    void layoutStars();
    void layoutButtons();
    void updateMainContainer();  // in the card's theme

    UnownedPtr<MaskedView> card = nullptr;
    UnownedPtr<ThemeView> themeView = nullptr;
    UnownedPtr<Utils::UCGContext> victim = nullptr, killer = nullptr;
    UnownedPtr<Label> cardTitle = nullptr;
    UnownedPtr<ElementCountView> starCounter = nullptr;
    UnownedPtr<TextMaskedButtonWithBackground> playButton = nullptr;
    UnownedPtr<IconSpriteMaskedButtonWithBackground> listButton = nullptr;
    UnownedPtr<VIPNextLevelTimer> timer = nullptr;

public:
    // VIPPopup_levels.cpp: the list of all of them, which slides over the screen
    void openLevelList();
    void hideLevelList();
    void updateForBanners() override;

private:
    void createLevelPane();
    void slideLevelPane(float y, std::function<void()> done = {});
    void updateLevelListTheme();

    bool isListOpen = false;
    UnownedPtr<Widget> levelPane = nullptr;  // made by the first opening, with all that follows
    UnownedPtr<WorldLevelListViewV2> levelList = nullptr;
    UnownedPtr<IconSpriteButtonWithHighlightedAlpha> paneCross = nullptr;
    UnownedPtr<Label> paneCounter = nullptr;
    std::unique_ptr<InteractionLock> paneLock;
};
