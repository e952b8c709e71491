/*
 * Tells a listener when the restart offer opens and closes; both calls are optional.
 */
#pragma once

class ResetRefillView;

class ResetRefillViewDelegate {
public:
    virtual void resetRefillViewDidShow(ResetRefillView*) {}
    virtual void resetRefillViewDidHide(ResetRefillView*, int /*restartsAdded*/) {}

protected:
    ~ResetRefillViewDelegate() = default;
};
