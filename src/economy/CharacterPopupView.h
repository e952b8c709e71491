#pragma once

#include "ui/PopupView.h"

class CharacterDescriptor;

// Presents the character that the player has just won. Set the fields before it opens.
class CharacterPopupView : public PopupView {
public:
    static CharacterPopupView* create() { return make<CharacterPopupView>(); }
    bool init() override;
    float layoutContent(float width) override;

    static bool give(CharacterDescriptor* character);  // shows and unlocks them; tells whether they are new

    void Equip();  // plays with it from now on
    void eventUnlock();

    UnownedPtr<CharacterDescriptor> character = nullptr;
    bool isNew = false;  // the player didn't have it before

private:
    Node* createCard(float side) const;
    Node* createRibbon(float side) const;
    Node* createCaption(float width) const;
};
