#pragma once

#include "engine/Geometry.h"

// What must be there before the first scene, also for a gallery, a single level or a test.
void keepMemory();  // for a software renderer, which takes much for each frame and each picture
void findAssets();
void measureScreen(engine::Size screen);

// What a start of the game itself needs: it counts as an opening.
void startManagers();
