#pragma once

#include "desktop/ShootingRange.h"

#include <string>
#include <vector>

class ShotSearch;

// Where a level stands: its mode and place decide what is asked of it.
struct LevelPlace {
    std::string file;  // its name without folder and ending
    int entry = 0;

    bool isFirstOfMode() const;    // of the first two, which teach
    float mostLuckyPlays() const;  // how often random aims may earn three stars
};

// How good a level is. Shares run from 0 to 1.
struct LevelVerdict {
    std::vector<std::string> oddities;    // of the level before the first shot
    bool showsAll = false;                // people and the shots left
    bool standsFree = true;               // everybody, outside of walls and panes
    std::vector<std::string> lostOn;      // screens where the stored shots don't earn three stars
    std::string lostAfter;                // s that the player thinks until they don't any more
    float openTime = 1;                   // share of the time in which they do, where one waits for the moment
    bool fellsHostage = false;            // who lives
    float steadiness = 0;                 // share of plays that still do when each shot is a little off
    int bounces = 0;                      // off walls before the stored shots hit anything else
    float hiddenTime = 0;                 // s that grenades fly above the screen
    float luckyStars = 0, luckyWins = 0;  // shares of plays with random aims
    float winningAims = 0;                // share of all aims that earn three stars at once, where one shot does
    float otherWays = 0;                  // the same share of aims, without the trick
    bool straightAimWins = false, needsTrick = false;
    float hostageAims = 0, ownAims = 0;  // share of all aims that kill a hostage, and the shooter
    bool hasHostages = false, canHitItself = false;
    ShootingRange::Cover cover;

    std::vector<std::string> faults(const LevelPlace& place) const;
};

// The search knows the level's first shots already, or tries them now. Only a thorough judge plays with several
// random shots where one is enough.
LevelVerdict judgeLevel(ShootingRange& range, const Json::Value& level, ShotSearch& search, bool thorough);

// The share of what two levels cover together that both cover.
float overlap(const ShootingRange::Cover& a, const ShootingRange::Cover& b);
constexpr float mostOverlap = 0.55f;

Shots storedShots(const Json::Value& level);
