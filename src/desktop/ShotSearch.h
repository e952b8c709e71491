#pragma once

#include "desktop/ShootingRange.h"

#include <climits>

// Looks for shots that win a level, in every direction and with every strength.
class ShotSearch {
public:
    explicit ShotSearch(ShootingRange& range);

    struct Try {
        engine::Point aim;
        ShootingRange::Result result;
    };

    // Beginning near the hints, if there are any. Empty when nothing wins three stars.
    Shots find(const Shots& hints = {});
    const std::vector<Try>& firstShots();  // one everywhere, tried once
    float winningAims();                   // share of them that earn three stars
    std::string missing() const;           // what the best try so far lacked

    // How often the shots still earn three stars when each is off by up to 4 points.
    static float steadinessOf(ShootingRange& range, const Shots& shots);

private:
    std::vector<Try> tryAll(const Shots& before, int step);  // one more shot, everywhere
    std::vector<Shots> winning(std::vector<Shots> tried);
    bool weigh(Shots shots);
    void searchAfter(const Shots& before);
    Shots centred(Shots shots);

    ShootingRange* range;
    Shots best;
    float bestWorth = 0;  // their steadiness, less where they don't win at any time or knock a hostage down
    std::vector<Try> first;
    ShootingRange::Result nearest{.villainsLeft = INT_MAX};
};
