#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

#include <cstdint>
#include <memory>
#include <string>

class BackgroundColorView;
class InteractionLock;
class StoreReviewManagerAlertViewDelegate;

enum AlertType : std::int32_t { AlertTypeFirst, AlertTypeStore, AlertTypeSuggestions };

struct StoreReviewQuestion {
    std::string question, yes, no;
};

// A white sheet over the whole screen with a question and two answers.
class StoreReviewManagerAlertView : public Widget {
public:
    static StoreReviewManagerAlertView* create() { return make<StoreReviewManagerAlertView>(); }
    StoreReviewManagerAlertView();
    ~StoreReviewManagerAlertView() override;
    bool init() override;

    void show(const StoreReviewQuestion& question);    // slides in over the running scene
    void update(const StoreReviewQuestion& question);  // asks another question on the same sheet
    void hide();                                       // slides out and is gone

    void yesAction();
    void noAction();

    UnownedPtr<StoreReviewManagerAlertViewDelegate> reviewDelegate = nullptr;
    AlertType alertType = AlertTypeFirst;

private:
    void slide(bool in);

    UnownedPtr<BackgroundColorView> panel = nullptr;
    UnownedPtr<Node> contentNode = nullptr;  // of the panel
    std::unique_ptr<InteractionLock> slideLock;
};
