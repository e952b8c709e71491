#pragma once

#include "engine/Geometry.h"
#include "mainscreen/DecorationViewType.h"

// Where a decoration keeps its level, how it looks, and where its offers stand.
struct DecorationRow {
    DecorationViewType type;
    const char* levelKey;
    const char* picture;         // with its level as %i
    engine::Point bubble;        // the tail's tip, from the decoration's position, in the room's units
    bool bubbleIsBelow = false;  // else it stands on its tail
};

const DecorationRow& decorationRow(DecorationViewType type);  // a plain row for an unknown one

constexpr int highestDecorationLevel = 5, lampLooks = 4;
