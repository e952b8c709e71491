#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

#include <functional>
#include <string>

class LoadingLayerView;

// What a loading layer shows: a message, a spinner, or both.
class LoadingLayerViewPage : public Widget {
public:
    static LoadingLayerViewPage* messagePage(const std::string& text);  // a tap closes it
    static LoadingLayerViewPage* activityOnlyPage();
    static LoadingLayerViewPage* loadingPage(const std::string& text);
    static LoadingLayerViewPage* cancelableLoadingPage(const std::string& text, std::function<void()> cancelAction);

    void start();  // by the layer
    void dismissAction();
    bool canBeClosed() const { return kind == Kind::Message || kind == Kind::CancelableLoading; }

    UnownedPtr<LoadingLayerView> layer = nullptr;

private:
    enum class Kind { Message, Activity, Loading, CancelableLoading };
    static LoadingLayerViewPage* create(Kind kind, const std::string& text = "");
    void addCross();

    Kind kind = Kind::Message;
    std::string text;  // shown in capitals
    std::function<void()> cancelAction;
};
