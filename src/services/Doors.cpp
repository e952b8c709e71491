#include "services/Doors.h"

PopupView* Doors::openShop(engine::Node*, PopupViewDelegate*) {
    return nullptr;
}

bool Doors::showSpecialOffer(LevelDescriptor*) {
    return false;
}
