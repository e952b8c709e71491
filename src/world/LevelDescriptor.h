#pragma once

class WorldDescriptor;

// A level of a world and what the player has reached in it.
class LevelDescriptor {
public:
    WorldDescriptor* world = nullptr;
    int position = 0;  // in its world, from 0
    int hintKind = 0;  // 0: no hint
    int stars = 0;     // above 0: finished
    LevelDescriptor* next = nullptr;
};
