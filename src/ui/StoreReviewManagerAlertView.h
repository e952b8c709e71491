#pragma once

#include "ui/PopupView.h"

#include <cstdint>
#include <string>

class StoreReviewManagerAlertViewDelegate;

enum AlertType : std::int32_t { AlertTypeFirst, AlertTypeStore, AlertTypeSuggestions };

struct StoreReviewQuestion {
    std::string question, yes, no;
};

// A white sheet over the whole screen with a question and two answers, which alone close it.
class StoreReviewManagerAlertView : public PopupView {
public:
    static StoreReviewManagerAlertView* create() { return make<StoreReviewManagerAlertView>(); }
    StoreReviewManagerAlertView();
    ~StoreReviewManagerAlertView() override;
    bool init() override;
    void updateForBanners() override {}  // it covers them

    void show(const StoreReviewQuestion& question);
    using Node::update;
    void update(const StoreReviewQuestion& question);  // asks another question on the same sheet

    void yesAction();
    void noAction();

    UnownedPtr<StoreReviewManagerAlertViewDelegate> reviewDelegate = nullptr;
    AlertType alertType = AlertTypeFirst;

private:
    UnownedPtr<Node> contentNode = nullptr;
};
