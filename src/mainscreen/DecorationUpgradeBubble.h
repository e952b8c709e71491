#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "mainscreen/DecorationViewType.h"

#include <functional>

class MaskedView;

// Offers to improve a decoration, in a speech bubble whose tail points at it.
class DecorationUpgradeBubble : public Widget {
public:
    static DecorationUpgradeBubble* create() { return make<DecorationUpgradeBubble>(); }
    bool init() override;
    void show(int coins, DecorationViewType decoration, bool isBelow);  // once; without coins a video pays
    void hide();                                                        // takes no more taps, and leaves
    void OnButtonClicked(Object* sender);

    DecorationViewType type = DecorationViewTypeLamp;
    bool isPaidByVideo = false;
    int cost = 0;
    std::function<void(Object* sender)> tapCallback;

private:
    void fillBox(Label* price);

    UnownedPtr<Sprite> tail = nullptr;
    UnownedPtr<MaskedView> box = nullptr;
};
