#pragma once

// Waits for the publisher's services and the question for consent before the game begins.
class VorlanManagerMaxInitializationDelegate {
public:
    virtual void vorlanManagerMaxDidInitialize(bool /*success*/) {}
    virtual void vorlanManagerMaxDidFinishGDPR() {}

protected:
    ~VorlanManagerMaxInitializationDelegate() = default;
};
