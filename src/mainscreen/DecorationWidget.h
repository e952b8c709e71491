#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "mainscreen/DecorationViewType.h"

#include <string>

class DecorationUpgradeBubble;
class MainScreenViewSB;
class TextMaskedButtonWithBackground;

// A piece of the base room's furniture. The player makes it richer, level by level.
class DecorationWidget : public Widget {
public:
    static DecorationWidget* create() { return make<DecorationWidget>(); }
    void initializeWithType(DecorationViewType newType, float newScale);  // once
    static std::string stringForType(DecorationViewType type);            // the key of its level
    static std::string spriteForTypeAtLevel(DecorationViewType type, int level);
    void onButtonTap();  // where it leads
    void upgrade();      // the best one stays as it is; the lamp begins again

    UnownedPtr<MainScreenViewSB> owner = nullptr;
    DecorationViewType type{};
    int level = 0;
    UnownedPtr<DecorationUpgradeBubble> offer = nullptr;

private:
    void addTextButton(const char* textKey, Point middle);
    void showLevel();

    float scale = 1;
    UnownedPtr<Sprite> picture = nullptr;
    UnownedPtr<TextMaskedButtonWithBackground> textButton = nullptr;
};
