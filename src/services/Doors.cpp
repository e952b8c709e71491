/*
 * Answers the door to duels with null: no popup opens.
 */
#include "services/Doors.h"

PopupView* Doors::openDuels(engine::Node*, PopupViewDelegate*) {
    return nullptr;
}
