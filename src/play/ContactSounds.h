/*
 * Gives each kind of noise its own least interval and its own sound. The base class
 * RepeatSoundPlayer holds the interval that the constructors set, and the subclasses override only
 * playSoundToExtend.
 */
#pragma once

#include "foundation/RepeatSoundPlayer.h"

// The noises of things that meet. Each is heard at most once in its interval.

class ContactSound : public RepeatSoundPlayer {
public:
    ContactSound() { minimumInterval = 0.08; }
    bool isGrenade = false;

protected:
    void playSoundToExtend() override;
};

class VictimContactSound : public RepeatSoundPlayer {
public:
    VictimContactSound() { minimumInterval = 0.08; }

protected:
    void playSoundToExtend() override;
};

class VictimBulletContactSound : public RepeatSoundPlayer {
public:
    VictimBulletContactSound() { minimumInterval = 0.08; }

protected:
    void playSoundToExtend() override;
};

class ExplosionSound : public RepeatSoundPlayer {
public:
    ExplosionSound() { minimumInterval = 0.1; }

protected:
    void playSoundToExtend() override;
};

class BloodSound : public RepeatSoundPlayer {
public:
    // Twenty-five times the interval of a contact, so blood is heard far less often than the
    // blows.
    BloodSound() { minimumInterval = 2; }

protected:
    void playSoundToExtend() override;
};
