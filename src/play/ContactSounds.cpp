/*
 * Chooses what is heard when a repeat player lets a noise through, and leaves the playing to the
 * shared SoundManager.
 */
#include "play/ContactSounds.h"

#include "services/SoundManager.h"

void ContactSound::playSoundToExtend() {
    SoundManager& sounds = SoundManager::sharedInstance();
    // Read at the moment of playing, so isGrenade must be set before.
    isGrenade ? sounds.playGrenadeContact() : sounds.playContact();
}

void VictimContactSound::playSoundToExtend() {
    SoundManager::sharedInstance().playVictimContact();
}

void VictimBulletContactSound::playSoundToExtend() {
    SoundManager::sharedInstance().playVictimBulletContact();
}

void ExplosionSound::playSoundToExtend() {
    SoundManager::sharedInstance().playBomb();
}

void BloodSound::playSoundToExtend() {
    SoundManager::sharedInstance().playBlood();
}
