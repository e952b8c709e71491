#pragma once

// A series of levels.
class WorldDescriptor {
public:
    int position = 0;  // 0 to 9, or a season's number
};
