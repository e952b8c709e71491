/*
 * Hears of both answers to a question sheet and of its end; a method left alone does nothing.
 */
#pragma once

class StoreReviewManagerAlertView;

class StoreReviewManagerAlertViewDelegate {
public:
    virtual void storeReviewManagerAlertViewDidReceiveYes(StoreReviewManagerAlertView*) {}
    virtual void storeReviewManagerAlertViewDidReceiveNo(StoreReviewManagerAlertView*) {}
    virtual void storeReviewManagerAlertViewWillDie(StoreReviewManagerAlertView*) {}  // maybe with its scene

protected:
    // Protected, so no one can delete an object through this interface.
    ~StoreReviewManagerAlertViewDelegate() = default;
};
