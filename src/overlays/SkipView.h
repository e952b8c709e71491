#pragma once

#include "engine/Widget.h"
#include "foundation/FrameCompatible.h"
#include "overlays/SkipHintStoreViewDelegate.h"

class SkipViewDelegate;
class TextMaskedButtonWithBackground;
class Theme;

// The strip at a level's lower edge, with the skip button at its right end. The button opens the
// skip store, and the delegate hears what the player does there.
class SkipView : public Widget, public FrameCompatible, public SkipHintStoreViewDelegate {
public:
    static SkipView* create() { return make<SkipView>(); }
    bool init() override;
    void setFrame(Rect frame) override;
    void setDisabled(bool disabled);
    float buttonMinX() const;  // where the delegate's own buttons must end

    void skipAction();
    void createSkipStore();  // without a word to the delegate
    void skipHintStoreViewDidHide(SkipHintStoreView* view) override;
    void skipHintStoreViewDidSkip(SkipHintStoreView* view) override;
    void skipHintStoreViewDidGetSkips(SkipHintStoreView* view) override;

    UnownedPtr<SkipViewDelegate> delegate = nullptr;
    UnownedPtr<Theme> theme = nullptr;  // of the store
    float inset = 0;

private:
    UnownedPtr<TextMaskedButtonWithBackground> button = nullptr;
    UnownedPtr<SkipHintStoreView> store = nullptr;  // the one that was opened last, until it has closed
};
