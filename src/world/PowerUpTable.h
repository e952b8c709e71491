#pragma once

#include "world/PowerUpType.h"

#include <span>

// What the popup that offers a power-up tells of it: a headline, and how it is used.
struct PowerUpLesson {
    const char *picture, *headline, *use;
    const char* tutorialHeadline = headline;
};

// One row for each power-up, in the order of the player's stocks.
struct PowerUpRow {
    PowerUpType type;
    bool isWeapon;                            // for the next shot; the others are used up at once
    const char *shortName, *longName, *name;  // as they are stored and reported
    const char *title, *active, *picture;     // active: said when it is used
    PowerUpLesson lesson;                     // golden guns have none: they are never offered
    const char* videoPlace = "buff_zudo";
    const char* buttonPicture = picture;
};

extern const std::span<const PowerUpRow> powerUpRows;
const PowerUpRow& powerUpRow(PowerUpType type);  // for a number without a power-up only the names
