/*
 * Hands out the connection in use through a pointer that is never null and owns nothing.
 */
#include "minigames/DuelConnection.h"

namespace {

DuelConnection none;
DuelConnection* used = &none;

}  // namespace

DuelConnection& DuelConnection::current() {
    return *used;
}

void DuelConnection::use(DuelConnection* connection) {
    used = connection ? connection : &none;
}
