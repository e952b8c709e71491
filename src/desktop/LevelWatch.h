#pragma once

#include <string>
#include <vector>

class ShootingRange;

// What a level does by itself while nobody shoots.
struct LevelWatch {
    bool movesByDesign = false;       // a lift, a blade, a pendulum: one has to wait for the moment
    std::vector<std::string> faults;  // what stands or moves as nobody can have meant it
};

LevelWatch watchLevel(ShootingRange& range);  // for 30 s
