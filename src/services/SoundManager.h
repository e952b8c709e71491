#pragma once

#include "engine/Audio.h"
#include "foundation/Engine.h"

#include <string>
#include <vector>

// All that is heard, and the phone's vibration. Sound files are found in the asset folder "sound".
class SoundManager {
public:
    static SoundManager& sharedInstance();
    SoundManager();

    // Music
    void startBackgroundMusic();  // goes on where it was paused
    void playBackgroundMusic(const std::string& path, bool loop);
    void resetBackgroundMusic();  // from the beginning
    void stopBackgroundMusic();
    void pauseBackgroundMusic();
    void setMuteMusic(bool mute);
    void setBackgroundMusicVolume(float volume);
    void restoreCurrentMusicVolume();
    void zeroCurrentMusicVolume();
    bool musicMuted = true;  // until the settings apply the player's choice
    int backgroundMusicId = Audio::invalidId;

    // Effects
    void setMute(bool mute) { effectsMuted = mute; }
    void preloadEffect(const std::string& path);
    void playEffect(const std::string& path, float volume = 1);  // nothing while muted
    bool effectsMuted = false;
    std::vector<std::string> preloadedEffects;

    void playNoCoin() { playEffect("NoCoin.ogg"); }
    void playBlood() { playEffect("blood-01.ogg"); }
    void playStar() { playEffect("win-star.ogg"); }
    void playShouldReset() { playEffect("minipile-gameover-1.ogg"); }
    void playGrenadeContact() { playEffect("tovlek-jump-1.ogg"); }
    void playTakeBullet() { playEffect("UseItemGood.ogg"); }
    void playTakeCoin() { playEffect("white.ogg"); }
    void playGameOver() { playEffect("tovlek-gameover.ogg"); }
    void playEmpty() { playEffect("empty.ogg"); }
    void playBomb() { playEffect("bomb.ogg"); }
    void playContact() { playEffect("tovlek-jump-1.ogg"); }
    void playIAP() { playEffect("win-star.ogg"); }
    void playPopupOpen() { playEffect("Poum-3.ogg"); }
    void playPopupClose() { playEffect("Poum-2.ogg"); }
    void playOpen() { playEffect("open.ogg"); }
    void playClose() { playEffect("close.ogg"); }
    void playVictory() { playEffect("win-nostar.ogg"); }
    void playVictoryStar() { playEffect("win-star.ogg"); }
    void playRestart() { playEffect("restart.ogg"); }
    void playNext() { playEffect("next.ogg"); }
    void playBreakable() { playEffect("zedavur-blockbreak-3.ogg"); }
    void playSwitch() { playEffect("switch.ogg"); }
    void playDisappear() { playEffect("gem.ogg"); }
    void playAppear() { playEffect("gem.ogg"); }
    void playRicochet() { playEffect("ricochet.ogg"); }
    void playShoot() { playEffect("shoot.ogg"); }
    void playThrow() { playEffect("tovlek-jump-1.ogg"); }
    void playGood() { playEffect("UseItemGood.ogg"); }
    void playTimer() { playEffect("clac-clac-4.ogg"); }
    void playRematchNotification() { playEffect("rematch_notification.ogg"); }
    void playSecondChance() { playEffect("UseItemGood.ogg"); }
    void playSettings(bool on) { playEffect(on ? "DT8_30c.ogg" : "DT8_29c.ogg"); }

    // One of five at random.
    void playImpact();
    void playVictimContact() { playImpact(); }
    void playVictimBulletContact() { playImpact(); }

    // No scream comes twice in a burst before all were heard.
    void playRandomScream();
    std::vector<std::string> screamBag;
    double lastScreamTime = 0;

    // Vibration, unless the player switched it off
    void hapticImpact();
    void impactOccurred();
};
