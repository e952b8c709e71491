/*
 * Receives the end of a countdown; the protected destructor bars deletion through this type.
 */
#pragma once

class VIPNextLevelTimer;

class VIPNextLevelTimerDelegate {
public:
    virtual void VIPNextLevelTimerIsDone(VIPNextLevelTimer*) = 0;

protected:
    ~VIPNextLevelTimerDelegate() = default;
};
