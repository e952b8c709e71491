/*
 * A player counts as alive while it has a body that is not marked killed; without a body it counts
 * as dead.
 */
#include "minigames/DuelPlayer.h"

#include "engine/Sprite.h"
#include "foundation/OpenGLPolygonTexture.h"
#include "play/Killer.h"
#include "play/Victim.h"

DuelPlayer::DuelPlayer() = default;
DuelPlayer::~DuelPlayer() = default;

bool DuelPlayer::isAlive() const {
    return body && !body->killed;
}
