/*
 * Decides when to ask for a review and leads the player through the questions. A counter or a
 * place in the game starts it, unless the prompt is finished or has already asked that day. The
 * first question leads on Yes to the store question and on No to the one about suggestions, all on
 * one sheet that reports back here. Yes to either of these finishes the prompt for good and leaves
 * the game, while No only closes the sheet. Count, date, finish and the first Yes are kept in
 * Store, so they outlast a restart.
 */
#include "ui/StoreReviewManager.h"

#include "engine/Application.h"
#include "engine/Events.h"
#include "engine/Store.h"
#include "foundation/InteractionsManager.h"
#include "foundation/OneTimeBoolean.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/Placeholders.h"

#include <algorithm>
#include <ctime>

namespace {

constexpr const char *counterKey = "APP_STORE_REVIEW_MANAGER_COUNTER_KEY",
                     *disabledKey = "APP_STORE_REVIEW_MANAGER_DISABLED_KEY",
                     *lastDateKey = "APP_STORE_REVIEW_MANAGER_LAST_DATE_KEY",
                     *likesGameKey = "APP_STORE_REVIEW_MANAGER_SKIP_QUESTION_KEY", *locationKey = "APP_STORE_REVIEW_";

constexpr const char* suggestionsAddress = "ideas@vorlan.example";

StoreReviewQuestion localizedQuestion(const std::string& key, const std::string& answersKey) {
    return {localized(key, "review"), localized(answersKey + ".yes", "review"),
            localized(answersKey + ".no", "review")};
}

// One minute before midnight in local time, or the present moment if the local time can't be had.
ApplicationUtils::Date endOfToday() {
    const std::time_t now = ApplicationUtils::getCurrentTime();
    std::tm day{};
    if (!localtime_r(&now, &day)) return now;
    day.tm_hour = 23;
    day.tm_min = 59;
    day.tm_sec = 0;
    day.tm_isdst = -1;  // summer time may begin or end before that
    return std::mktime(&day);
}

}  // namespace

StoreReviewManager& StoreReviewManager::sharedInstance() {
    // Never deleted, so it can still be called while other static objects are destroyed at exit.
    static StoreReviewManager& instance = *new StoreReviewManager;
    return instance;
}

StoreReviewManager::StoreReviewManager()
    : storeQuestion(localizedQuestion("review.store.question.and", "review.store.question")),
      suggestionsQuestion(localizedQuestion("review.suggestions.question", "review.suggestions.question")),
      suggestionsSubject(localized("review.suggestions.subject", "review")),
      occasionCount(Store::getInt(counterKey)),
      finished(Store::getBool(disabledKey)),
      lastAskingDate(static_cast<ApplicationUtils::Date>(Store::getDouble(lastDateKey))) {
    // The order matters, because questionType is the index into this list.
    for (const std::string key : {"review.question.normal", "review.question.utility", "review.question.game"})
        firstQuestions.push_back(localizedQuestion(key, key));
    storeQuestion.question += "\n\n★★★★★";
}

void StoreReviewManager::setDisplayCheckpoints(std::vector<int> checkpoints) {
    displayCheckpoints = std::move(checkpoints);
    // The last entry has to be the highest, since reaching it finishes the prompt. An empty list
    // stops the counter's questions but keeps the former limit.
    if (!displayCheckpoints.empty()) lastCheckpoint = displayCheckpoints.back();
}

bool StoreReviewManager::alreadyAskedToday() const {
    // The stored date is the end of the day of asking, so it lies ahead for the rest of that day
    // and behind from the next one.
    return lastAskingDate >= 1 && ApplicationUtils::timeIntervalSinceNow(lastAskingDate) >= 0;
}

bool StoreReviewManager::askForReviewWithCounter() {
    if (finished || alreadyAskedToday()) return false;
    // Counting comes before the search, so with 10, 20 and 100 the tenth counted occasion asks.
    // The hundredth finishes the prompt and still asks, as finished was tested before. Occasions
    // on a day that already had its question are not counted here.
    incrementCounter();
    if (std::ranges::find(displayCheckpoints, occasionCount) == displayCheckpoints.end()) return false;
    askForReviewInternal();
    return true;
}

bool StoreReviewManager::askForReviewWithLocation(const std::string& location) {
    // The key of the place is looked at last, so a call turned down by the other two checks never
    // reaches it.
    if (finished || alreadyAskedToday() || !OneTimeBoolean::neverDoneBeforeForKey(locationKey + location)) return false;
    askForReviewInternal();
    return true;
}

void StoreReviewManager::incrementCounter() {
    Store::setInt(counterKey, ++occasionCount);
    // Not just equal: a count that is already beyond a newly set last checkpoint finishes the
    // prompt too.
    if (occasionCount >= lastCheckpoint) persistDisabled();
}

void StoreReviewManager::persistDisabled() {
    finished = true;
    Store::setBool(disabledKey, true);
}

void StoreReviewManager::askForReviewInternal() {
    // Saved before the sheet appears, so a question left unanswered uses up the day as well.
    lastAskingDate = endOfToday();
    Store::setDouble(lastDateKey, static_cast<double>(lastAskingDate));
    if (Store::getBool(likesGameKey)) {
        askQuestion(storeQuestion, AlertTypeStore);
    } else {
        // at() throws for a questionType outside 0 to 2.
        askQuestion(firstQuestions.at(questionType), AlertTypeFirst);
    }
}

// A sheet can outlive its scene for a moment.
bool StoreReviewManager::isAsking() const {
    return alertView && alertView->isShown();
}

bool StoreReviewManager::closeQuestion() {
    if (!isAsking()) return false;
    hideAlert(false);
    return true;
}

void StoreReviewManager::askQuestion(const StoreReviewQuestion& asked, AlertType type) {
    // Filled in a copy at the time of asking, so the stored question keeps its placeholder and
    // appName may be set after construction.
    StoreReviewQuestion filled = asked;
    filled.question = fillPlaceholders(asked.question, {appName});
    if (isAsking()) {
        // The type has to change along with the text, because the answer handlers tell the
        // questions apart by it alone.
        alertView->alertType = type;
        alertView->update(filled);
        InteractionsManager::sharedInstance().ignoreInteractionsBriefly();  // a double tap answers one question
        return;
    }
    alertView = StoreReviewManagerAlertView::create();
    alertView->reviewDelegate = this;
    alertView->alertType = type;
    alertView->show(filled);
}

void StoreReviewManager::storeReviewManagerAlertViewDidReceiveYes(StoreReviewManagerAlertView* alert) {
    if (alert->alertType == AlertTypeFirst) {
        // Remembered, so later rounds start with the store question.
        Store::setBool(likesGameKey, true);
        askQuestion(storeQuestion, AlertTypeStore);
        return;
    }
    persistDisabled();
    hideAlert(true);
    Events::post(Notifications::reviewDidFinishAndWillCloseApp);
    if (alert->alertType == AlertTypeStore) {
        openStore();
    } else {
        sendSuggestions();
    }
}

void StoreReviewManager::storeReviewManagerAlertViewDidReceiveNo(StoreReviewManagerAlertView* alert) {
    if (alert->alertType == AlertTypeFirst) {
        askQuestion(suggestionsQuestion, AlertTypeSuggestions);
    } else {
        // The prompt is not finished by this. A player who says No to the store question at the
        // tenth occasion may get it again at the twentieth.
        hideAlert(false);
    }
}

void StoreReviewManager::storeReviewManagerAlertViewWillDie(StoreReviewManagerAlertView* alert) {
    // A sheet that dies late must not clear the pointer to its successor.
    if (alertView == alert) alertView = nullptr;
}

void StoreReviewManager::hideAlert(bool willLeaveGame) {
    // The pointer is cleared before hide(), so isAsking() is already false for whatever hide()
    // sets off.
    if (StoreReviewManagerAlertView* alert = std::exchange(alertView, nullptr)) alert->hide();
    // When the player leaves the game, the Yes handler posts its own notification instead.
    if (!willLeaveGame) Events::post(Notifications::reviewDidFinish);
}

void StoreReviewManager::openStore() {
    if (!storeIdentifier.empty()) {
        ApplicationUtils::askReview(storeIdentifier);
    } else if (Application* game = Application::instance()) {
        game->openUrl(storeURL);
    }
}

void StoreReviewManager::sendSuggestions() {
    ApplicationUtils::openEmail(suggestionsAddress, fillPlaceholders(suggestionsSubject, {appName}));
}
