#include "services/Doors.h"

PopupView* Doors::openShop(engine::Node*, PopupViewDelegate*) {
    return nullptr;
}

void Doors::showNewCharacter(CharacterDescriptor*) {}

bool Doors::showSpecialOffer(LevelDescriptor*) {
    return false;
}

void Doors::showSeasonGifts(SeasonDescriptor*) {}
