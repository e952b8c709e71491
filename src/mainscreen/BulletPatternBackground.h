#pragma once

#include "engine/Color.h"
#include "foundation/Engine.h"

// Covers a node, whose size must be set, with a pattern of slanted bullets. It is painted once and
// lies below what is added later. The colours' alpha doesn't count.
void createBulletPatternBackground(Node* node, Color fill, Color bullet, Color stroke);
void createVIPBackground(Node* node);  // in the VIPs' gold
