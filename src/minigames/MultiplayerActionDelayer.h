#pragma once

#include "services/ApplicationUtils.h"

// Keeps a player from acting too often.
struct MultiplayerActionDelayer {
    bool canPerformAction() const {
        return ApplicationUtils::timeIntervalBetweenOldAndRecentDate(lastActionDate,
                                                                     ApplicationUtils::getCurrentTime()) > delay;
    }

    double delay = 0;  // in seconds
    ApplicationUtils::Date lastActionDate = 0;
};
