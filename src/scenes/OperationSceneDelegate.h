/*
 * Lets an operation's scene warn its opener before it closes.
 */
#pragma once

class OperationSceneDelegate {
public:
    virtual void willCloseGameScene() = 0;

protected:
    ~OperationSceneDelegate() = default;
};
