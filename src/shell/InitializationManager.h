#pragma once

// Starts everything that the game's screens ask, and tells them when the phone takes the game away
// and gives it back.
class InitializationManager {
public:
    static InitializationManager& sharedInstance();

    void launch();           // once
    void didBecomeActive();  // nothing before the launch
    void didEnterBackground();
    void willEnterForeground();

private:
    bool isLaunchPending = true, isFirstActivation = true;
};
