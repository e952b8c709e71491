#pragma once

#include "mainscreen/DecorationViewType.h"
#include "mainscreen/LevelBasedModePopup.h"
#include "mainscreen/MainScreenViewBase.h"

#include <span>
#include <vector>

namespace engine {
class ColorLayer;
}

class DecorationUpgradeBubble;
class DecorationWidget;

// The hub as the hit man's secret base: a room with the ways to play, whose furniture the player
// makes richer for videos and coins.
class MainScreenViewSB : public MainScreenViewBase {
public:
    // MainScreenViewSB.cpp: the room, and the ways out of it
    static MainScreenViewSB* create() { return make<MainScreenViewSB>(); }
    bool init() override;
    void layoutView() override;
    void setAsVisible() override;
    void updateBackgroundElements();  // to the lamp's light
    static TextMaskedButtonWithBackground* createTextButton(float height, float fontSize, float padding, bool isThemed,
                                                            const char* textKey);
    void playClassicLastLevel();
    void openClassicLevelList();
    void openOtherMissions();

private:
    void createBackgroundElements();
    void createDecorations();
    DecorationWidget* addDecoration(DecorationViewType type, Point anchor, Point position);
    void addButtons();

    UnownedPtr<WorldDescriptor> world = nullptr;  // that the play button plays
    float scale = 1;                              // of the room's units
    UnownedPtr<ColorLayer> backLayer = nullptr, floorLayer = nullptr;
    UnownedPtr<Sprite> wall = nullptr;
    std::vector<DecorationWidget*> decorations;

public:
    // MainScreenViewSB_upgrades.cpp: what is offered next, and what becomes of it
    void showUpgrades();
    Point getUpgradeBubblePositionForType(DecorationViewType type) const;
    void decorationUpgradeClicked(Object* sender);
    void removeUpgrade(DecorationUpgradeBubble* bubble);
    static int costForUpgradeLevel(int level);
    DecorationWidget* decorationOfType(DecorationViewType type) const;  // or null
    void upgradeDecoration(DecorationViewType type);
    void decorationWidgetOnButtonHit(const DecorationWidget* decoration);

private:
    void showUpgradesLater(float seconds);
    DecorationWidget* nextDecoration(std::span<const DecorationViewType> sequence,
                                     const char* indexKey) const;  // or null
    DecorationUpgradeBubble* addOffer(DecorationWidget* decoration, int cost);
    void giveUpgrade(DecorationUpgradeBubble* bubble);

    UnownedPtr<DecorationUpgradeBubble> videoBubble = nullptr, coinBubble = nullptr;
    bool isUpgradePending = false;
};
