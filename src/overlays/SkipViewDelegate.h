/*
 * Optional callbacks about a SkipView, for objects that are not deleted through this type.
 */
#pragma once

class SkipView;

class SkipViewDelegate {
public:
    virtual void skipViewDidSkip(SkipView*) {}
    virtual void skipViewDidShowStore(SkipView*) {}
    virtual void skipViewDidHideStore(SkipView*) {}

protected:
    ~SkipViewDelegate() = default;
};
