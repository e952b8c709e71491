#pragma once

#include "engine/Geometry.h"

// What must be there before the first scene, also for a gallery, a single level or a test.
void findAssets();
void measureScreen(engine::Size screen);
