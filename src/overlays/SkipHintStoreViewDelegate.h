#pragma once

class SkipHintStoreView;

class SkipHintStoreViewDelegate {
public:
    virtual void skipHintStoreViewDidHide(SkipHintStoreView*) = 0;
    virtual void skipHintStoreViewDidSkip(SkipHintStoreView*) = 0;      // before it closes
    virtual void skipHintStoreViewDidGetSkips(SkipHintStoreView*) = 0;  // it stays open and shows the old stock

protected:
    ~SkipHintStoreViewDelegate() = default;
};
