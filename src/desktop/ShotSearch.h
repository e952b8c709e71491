#pragma once

#include "desktop/ShootingRange.h"

// Looks for shots that win a level, in every direction and with every strength.
class ShotSearch {
public:
    explicit ShotSearch(ShootingRange& range);

    // Beginning near the hints, if there are any. Empty when nothing wins three stars.
    Shots find(const Shots& hints = {});
    float steadiness = 0;  // of the shots found

    // How often the shots still earn three stars when each is off by up to 4 points.
    static float steadinessOf(ShootingRange& range, const Shots& shots);

    struct Try {
        engine::Point aim;
        ShootingRange::Result result;
    };
    // One more shot, everywhere, after some others.
    std::vector<Try> tryAll(const Shots& before = {}, int step = 1);

private:
    bool consider(const Shots& shots);
    void searchAfter(const Shots& before);
    Shots centred(Shots shots);

    ShootingRange& range;
    Shots best;
};
