#pragma once

#include <cstdint>

// The ten worlds of levels. Level files and stored levels keep the numbers; seasons begin at 1000.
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
