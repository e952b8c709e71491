#pragma once

#include "engine/Geometry.h"

void useAssetFolder();

bool printHelp(int count, const char* const* arguments, const char* usage);  // when --help or -h is among them
bool readSize(const char* text, engine::Size& size);                         // "540x960", no more than a renderer takes

// What the game finds out when it starts, for tools and tests that don't start it.
void findAssets();
void startTool();  // with its assets; no sound is heard and nothing is stored
void measureScreen(engine::Size screen);
