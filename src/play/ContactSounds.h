#pragma once

#include "foundation/RepeatSoundPlayer.h"

// The noises of things that meet. Each is heard at most once in its interval.

class ContactSound : public RepeatSoundPlayer {
public:
    bool isGrenade = false;

protected:
    void playSoundToExtend() override;
};

class VictimContactSound : public RepeatSoundPlayer {
protected:
    void playSoundToExtend() override;
};

class VictimBulletContactSound : public RepeatSoundPlayer {
protected:
    void playSoundToExtend() override;
};

class ExplosionSound : public RepeatSoundPlayer {
protected:
    void playSoundToExtend() override;
};

class BloodSound : public RepeatSoundPlayer {
protected:
    void playSoundToExtend() override;
};
