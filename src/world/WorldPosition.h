#pragma once

#include <cstdint>

// The worlds of levels. Level files and stored levels keep the numbers, so new worlds come last.
enum WorldPosition : std::int32_t {
    WorldPositionClassic,
    WorldPositionGrenades,
    WorldPositionMissions,
    WorldPositionHostages,
    WorldPositionBackfire,
    WorldPositionVIP,
    WorldPositionGrenadeMissions,
    WorldPositionHostageMissions,
    WorldPositionBackfireMissions,
    WorldPositionSinglePlay,
};

constexpr std::int32_t firstSeason = 1000;  // the seasons' positions follow it
