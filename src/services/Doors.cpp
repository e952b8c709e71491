#include "services/Doors.h"

PopupView* Doors::openSkins(engine::Node*, PopupViewDelegate*) {
    return nullptr;
}

PopupView* Doors::openDuels(engine::Node*, PopupViewDelegate*) {
    return nullptr;
}

PopupView* Doors::openDailyRewards(PopupViewDelegate*) {
    return nullptr;
}
