#pragma once

#include "services/ApplicationUtils.h"
#include "ui/StoreReviewManagerAlertView.h"
#include "ui/StoreReviewManagerAlertViewDelegate.h"

#include <string>
#include <vector>

// Asks players now and then whether they like the game, and sends them on to the store or to an
// e-mail with their ideas. It asks once a day at most, and never again when it is finished.
class StoreReviewManager : public StoreReviewManagerAlertViewDelegate {
public:
    static StoreReviewManager& sharedInstance();
    StoreReviewManager();

    // Each tells whether it asks now.
    bool askForReviewWithCounter();                              // counts an occasion; some of them are checkpoints
    bool askForReviewWithLocation(const std::string& location);  // once for each place in the game

    void incrementCounter();                                   // without asking
    void setDisplayCheckpoints(std::vector<int> checkpoints);  // the last one finishes the prompt
    void askForReviewInternal();                               // whatever the pacing says
    bool closeQuestion();                                      // without an answer; false when there is none
    bool isDisabled() const { return finished; }
    bool alreadyAskedToday() const;

    void storeReviewManagerAlertViewDidReceiveYes(StoreReviewManagerAlertView* alert) override;
    void storeReviewManagerAlertViewDidReceiveNo(StoreReviewManagerAlertView* alert) override;
    void storeReviewManagerAlertViewWillDie(StoreReviewManagerAlertView* alert) override;

    std::string appName;
    std::string storeIdentifier, storeURL;  // the address serves where there is no identifier
    int questionType = 0;                   // the first question: 0 normal, 1 for a utility, 2 for a game

private:
    bool isAsking() const;
    void askQuestion(const StoreReviewQuestion& question, AlertType type);
    void hideAlert(bool willLeaveGame);
    void openStore();
    void sendSuggestions();
    void persistDisabled();  // finishes the prompt

    std::vector<StoreReviewQuestion> firstQuestions;  // by question type
    StoreReviewQuestion storeQuestion, suggestionsQuestion;
    std::string suggestionsSubject;
    std::vector<int> displayCheckpoints{10, 20, 100};
    int lastCheckpoint = 100, occasionCount = 0;
    bool finished = false;
    ApplicationUtils::Date lastAskingDate = 0;  // the end of that day; 0: never
    UnownedPtr<StoreReviewManagerAlertView> alertView = nullptr;
};
