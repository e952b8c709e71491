#pragma once

#include "ui/HeaderPopupView.h"
#include "ui/LockedContentLayerDelegate.h"
#include "ui/PopupViewDelegate.h"

#include <vector>

namespace engine {
class ScrollView;
}
namespace Utils {
class UCGContext;
}
class CharacterTheme;
class ContentLockedDescriptor;
class LockedContentLayer;
class MaskedView;
class SkinViewCharacterItem;
class TextMaskedButtonWithBackground;
class ThemeView;

// The player chooses whom to be: a row of portraits, and before a theme the one in its middle.
class SkinView : public HeaderPopupView, public PopupViewDelegate, public LockedContentLayerDelegate {
public:
    static SkinView* create() { return make<SkinView>(); }
    bool init() override;
    void layoutFullScreen(Size screen) override;
    void update(float seconds) override;  // draws the portraits one by one

    void OnSelectButtonClicked(Object*);
    void OnGashaponButtonClicked(Object*);
    void popupViewWillHide(PopupView* vendingMachine) override;
    void lockedContentLayerIsUnlockedFromOutside(LockedContentLayer*) override { updateLockLayer(); }
    void lockedContentLayerNoCoins(LockedContentLayer*) override;

    void scrollEventListener(bool hasEnded);
    void scrollToItem(const SkinViewCharacterItem* item);
    void updateKiller();  // to the one in the middle
    void drawKiller(CharacterTheme* character);
    void updateLockLayer();
    void updateSelected();

private:
    void createPreview(Size size, float top);
    void createRow(Size size, float top);
    void createMachineButton(float top);
    void showLock(ContentLockedDescriptor* lock);

    UnownedPtr<MaskedView> previewMask = nullptr;
    UnownedPtr<ThemeView> preview = nullptr;
    UnownedPtr<Utils::UCGContext> killer = nullptr;  // in the preview
    UnownedPtr<Label> nameLabel = nullptr;
    UnownedPtr<TextMaskedButtonWithBackground> selectButton = nullptr;
    UnownedPtr<Sprite> currentMark = nullptr;            // in place of the button
    UnownedPtr<LockedContentLayer> lockLayer = nullptr;  // over both

    UnownedPtr<ScrollView> row = nullptr;
    std::vector<SkinViewCharacterItem*> items;
    UnownedPtr<SkinViewCharacterItem> centered = nullptr;
    float lastOffset = 0;  // of the row

    // The portraits, from the first one in sight on
    std::size_t firstDrawn = 0, drawnCount = 0;
    bool isPrepared = false;  // the next one
    bool hasNewKiller = false;
};
