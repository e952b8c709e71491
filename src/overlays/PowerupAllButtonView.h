#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "overlays/PowerupDetailViewDelegate.h"
#include "ui/PopupViewDelegate.h"
#include "world/PowerUpType.h"

#include <string>
#include <vector>

class BackgroundColorView;
class LevelDescriptor;
class PowerupAllButtonViewDelegate;
class PowerupTutorialMarkWidget;
class SpriteMaskedButtonWithBackground;
class Theme;

// The row of a level's power-ups with the player's stock of each. A tap uses one, or opens the
// popup that offers one. The ambulance has no button, but is used through the bar all the same.
class PowerupAllButtonView : public Widget,
                             public FrameCompatible,
                             public PopupViewDelegate,
                             public PowerupDetailViewDelegate {
public:
    static PowerupAllButtonView* create() { return make<PowerupAllButtonView>(); }
    PowerupAllButtonView();
    ~PowerupAllButtonView() override;
    bool init() override;
    void setFrame(Rect frame) override;  // after the spacing
    void refresh();                      // what the stock and the level say; does nothing while the bar is hidden

    UnownedPtr<PowerupAllButtonViewDelegate> delegate = nullptr;
    UnownedPtr<Theme> theme = nullptr;            // of the popups
    UnownedPtr<LevelDescriptor> level = nullptr;  // may be null
    float spacing = 0;

    // True when it was handed on for use at once; else a popup may have opened.
    bool usePowerup(PowerUpType type, LevelDescriptor* playedLevel, bool friendlyFire);
    void apply(PowerUpType type);  // takes one from the stock
    void buttonAction(Object* sender);
    void tintPowerupButton(PowerUpType type);  // of the armed weapon, and of no other
    bool canShowPowerupButton(PowerUpType type, int count) const;
    static std::string getStringForCount(int count);

    // The tutorial: a popup that gives some, then a mark where to shoot
    void showTutorialPopup(PowerUpType type, LevelDescriptor* playedLevel, bool fromResetBar);
    void showTutorialMarkWidget(Point point);  // in the running scene
    void hideTutorialMarkWidget();

    void popupViewDidHide(PopupView* popup) override;
    void powerUpDetailViewUse(PowerupDetailPopupView* popup, PowerUpType type) override;

    // For copies of the buttons
    static SpriteMaskedButtonWithBackground* createButton(PowerUpType type);
    static void layoutButton(SpriteMaskedButtonWithBackground* button, Point topLeft, float size);
    SpriteMaskedButtonWithBackground* buttonForType(PowerUpType type) const;  // null for the ambulance
    float buttonSize() const { return bounds.height; }

private:
    struct Slot {
        PowerUpType type;
        SpriteMaskedButtonWithBackground* button;
        BackgroundColorView* badge;
        Label* count;
    };
    void updateBadge(const Slot& slot, int count);
    PowerupDetailPopupView* createPopup(PowerUpType type, LevelDescriptor* playedLevel);

    std::vector<Slot> slots;
    PowerUpType armed = PowerUpTypeNone;
    ForwardRefPtr<PowerupTutorialMarkWidget> tutorialMark;
};
