#pragma once

#include "engine/Application.h"

// The game as its host sees it: one object for the life of the process.
class GameApplication : public engine::Application {
public:
    bool didFinishLaunching() override;  // begins with the splash
    void didEnterBackground() override;
    void willEnterForeground() override;

    // Opens the window and finds the assets, for whatever comes first. False without a window.
    bool prepare();
    static void addAssetFolders();
};
