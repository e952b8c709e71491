/*
 * Tells whoever listens that a message has closed, just before it is removed.
 */
#pragma once

class MultiplayerAnimatedInfoMessage;

class MultiplayerAnimatedInfoMessageDelegate {
public:
    virtual void multiplayerAnimatedInfoMessageDidHide(MultiplayerAnimatedInfoMessage* message) = 0;

protected:
    ~MultiplayerAnimatedInfoMessageDelegate() = default;
};
