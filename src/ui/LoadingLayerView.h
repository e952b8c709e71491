#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

namespace engine {
class ColorLayer;
}

class LoadingLayerViewPage;

// Darkens the screen and takes all touches while the game waits. Show it, then push a page.
class LoadingLayerView : public Widget {
public:
    static LoadingLayerView* create() { return make<LoadingLayerView>(); }
    static constexpr const char* nodeName = "loadinglayer";
    bool init() override;

    void show();  // in the running scene
    void hide() { removeFromParent(); }
    void goBack();                              // as far as the page can be closed
    void pushPage(LoadingLayerViewPage* page);  // in place of the present one

private:
    UnownedPtr<LoadingLayerViewPage> page = nullptr;
    UnownedPtr<ColorLayer> veil = nullptr;
};
