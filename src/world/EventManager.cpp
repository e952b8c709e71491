/*
 * Keeps operations, their opponents and the offers in memory and carries them between the database
 * and the game. At loading, rows become descriptors: operations come first, since the opponents
 * are then attached to them by row id. The two lists own their descriptors, so the lookups hand
 * out bare pointers that callers must not delete. Changes go back as records for WorldManager: new
 * rows as an INSERT with bound values, progress as an UPDATE with the numbers in its text. Files
 * are fetched separately, and each success lets the operation check whether it is ready.
 */
#include "world/EventManager.h"

#include "engine/Value.h"
#include "foundation/Engine.h"
#include "world/Database.h"
#include "world/Economy.h"
#include "world/OfferDescriptor.h"
#include "world/OperationDescriptor.h"
#include "world/ResultSet.h"
#include "world/WorldManager.h"

#include <algorithm>

namespace {

// The first record whose field has the value.
template <class Record, class Field>
Record* find(const std::vector<std::unique_ptr<Record>>& records, Field field, int value) {
    // Searches from the front, because neither list is kept in the order of ids; when two records
    // share the value, the earlier one wins.
    const auto found = std::ranges::find(records, value, [field](const auto& record) { return (*record).*field; });
    return found == records.end() ? nullptr : found->get();
}

// The record gets the address of the id, not a copy, so the descriptor that holds it has to stay
// in place while the record is in use. The third field, for the text of an update, stays empty
// here; the progress methods leave the second one empty instead.
void insert(int& id, const char* sql, std::function<ValueList()> values) {
    WorldManager::sharedInstance().writeRecord({&id, sql, "", std::move(values)});
}

}  // namespace

EventManager* EventManager::_instance = nullptr;

EventManager& EventManager::sharedInstance() {
    if (!_instance) _instance = new EventManager;
    return *_instance;
}

// Defined here because the lists' unique_ptrs need the complete descriptor types to delete them,
// and the header only declares these.
EventManager::EventManager() = default;
EventManager::~EventManager() = default;

// The loaders append and clear nothing, so a second call would add each row again. Operations have
// to be there before loadOpponents(), which drops opponents whose operation it can't find.
void EventManager::loadDescriptors() {
    loadOperations();
    sortOperations();
    const auto now = WorldManager::sharedInstance().currentDateBasedOnServerDate();
    for (const auto& operation : operations) {
        if (!operation->playing || operation->endDate <= now) continue;
        operation->updateSortedOpponents(false);
        operation->lastRank = operation->getLeaderboardRank();
    }
    loadOpponents();
    loadOffers();
}

void EventManager::loadOperations() {
    const char* const query = "SELECT * FROM Operations_v3 ORDER BY start_date";
    WorldManager::sharedInstance().database->forEachRow(query, [this](const ResultSet& row) {
        // The vector holds pointers, so a descriptor keeps its address when the vector grows or is
        // sorted.
        operations.push_back(std::make_unique<OperationDescriptor>());
        OperationDescriptor& operation = *operations.back();
        operation.databaseId = row.intForColumn("id");
        operation.referenceId = row.intForColumn("reference_id");
        operation.leaderboardId = row.stringForColumn("leaderboard_id");
        operation.jsonText = row.stringForColumn("json");
        operation.startDate = row.dateForColumn("start_date");
        operation.endDate = row.dateForColumn("end_date");
        operation.restarts = row.counterForColumn("restarts");
        operation.completes = row.counterForColumn("completes");
        operation.progression = row.counterForColumn("progression");
        operation.bestProgression = row.counterForColumn("best_progression");
        operation.score = row.counterForColumn("score");
        operation.bestScore = row.counterForColumn("best_score");
        operation.stars = row.counterForColumn("stars");
        operation.bestStars = row.counterForColumn("best_stars");
        operation.playing = row.boolForColumn("playing");
        operation.bonus = row.boolForColumn("bonus");
        operation.claimed = row.boolForColumn("claimed");
        operation.popup = row.boolForColumn("popup");
        operation.inProgress = row.boolForColumn("in_progress");
        // The names differ here: resets_rv fills resetsByVideo and resets_iap fills
        // secondRefillCount. persistOperation() writes them back with the same pairing.
        operation.resetsByVideo = row.counterForColumn("resets_rv");
        operation.secondRefillCount = row.counterForColumn("resets_iap");
    });
}

void EventManager::loadOpponents() {
    WorldManager::sharedInstance().database->forEachRow("SELECT * FROM Opponents_v3", [this](const ResultSet& row) {
        OperationDescriptor* operation = operationForId(row.intForColumn("operation_id"));
        // An opponent without its operation would have no owner, so its row is passed over.
        if (!operation) return;
        auto opponent = std::make_unique<OpponentDescriptor>();
        opponent->owningOperation = operation;
        opponent->databaseId = row.intForColumn("id");
        opponent->userId = row.stringForColumn("user_id");
        opponent->displayName = row.stringForColumn("display_name");
        opponent->location = row.stringForColumn("location");
        opponent->language = row.stringForColumn("lang");
        opponent->avatarAddress = row.stringForColumn("avatar_url");
        opponent->score = row.intForColumn("score");
        opponent->hasRandomScore = row.boolForColumn("has_random_score");
        operation->addOpponent(std::move(opponent));
    });
}

void EventManager::loadOffers() {
    WorldManager::sharedInstance().database->forEachRow("SELECT * FROM Offers", [this](const ResultSet& row) {
        offers.push_back(std::make_unique<OfferDescriptor>());
        OfferDescriptor& offer = *offers.back();
        offer.databaseId = row.intForColumn("id");
        offer.referenceId = row.intForColumn("reference_id");
        offer.jsonText = row.stringForColumn("json");
        offer.startDate = row.dateForColumn("start_date");
        offer.endDate = row.dateForColumn("end_date");
    });
}

void EventManager::sortOperations() {
    // The projection hands compareAchievable bare pointers. Being stable, the sort leaves
    // operations that compare equal in the order they had, which after loadOperations() is the
    // earliest start first.
    std::ranges::stable_sort(operations, compareAchievable, [](const auto& operation) { return operation.get(); });
}

OperationDescriptor* EventManager::operationForId(int id) const {
    return find(operations, &OperationDescriptor::databaseId, id);
}

OperationDescriptor* EventManager::operationForReferenceId(int id) const {
    return find(operations, &OperationDescriptor::referenceId, id);
}

OfferDescriptor* EventManager::offerForId(int id) const {
    return find(offers, &OfferDescriptor::databaseId, id);
}

// Of those that run or come, the one that began first; else the newest, on the day after its end.
OperationDescriptor* EventManager::lastDisplayableOperation() const {
    const auto serverDate = WorldManager::sharedInstance().lastServerDate;
    if (serverDate < 1 || operations.empty()) return nullptr;
    OperationDescriptor* last = nullptr;
    for (const auto& operation : operations) {
        // The newest start comes first, so each step goes back to an earlier one. With two ready
        // operations that haven't ended, followed by an ended one, the walk stops at the third and
        // last is the second. One that isn't ready ends the walk too.
        if (!operation->isReady() || operation->isDateComplete()) break;
        last = operation.get();
    }
    if (last) return last;
    OperationDescriptor* newest = operations.front().get();
    // The ended one stays for 86400 seconds: 86399 after its end it is still shown, at 86400 no
    // longer.
    const bool isShown = newest->playing && newest->isReady() && newest->isDateComplete() &&
                         serverDate - newest->endDate < Economy::endedOperationShown;
    return isShown ? newest : nullptr;
}

// The numbers are put into the text now, so later changes need another call. Placeholders and
// arguments are matched by position: a new column needs both at the same place. The text itself
// names no row; the id goes along in the record.
void EventManager::persistOperationProgression(OperationDescriptor* operation) {
    WorldManager::sharedInstance().writeRecord(
        {&operation->databaseId, "",
         Database::sql("UPDATE Operations_v3 SET completes=%i, restarts=%i, progression=%i, best_progression=%i, "
                       "score=%i, best_score=%i, stars=%i, best_stars=%i, playing=%i, bonus=%i, claimed=%i, popup=%i, "
                       "in_progress=%i",
                       operation->completes, operation->restarts, operation->progression, operation->bestProgression,
                       operation->score, operation->bestScore, operation->stars, operation->bestStars,
                       operation->playing, operation->bonus, operation->claimed, operation->popup,
                       operation->inProgress)});
}

// persistOpponent() leaves out both of these columns, so the score of a new opponent has to be
// stored through this call.
void EventManager::persistOpponentProgression(OpponentDescriptor* opponent) {
    WorldManager::sharedInstance().writeRecord({&opponent->databaseId, "",
                                                Database::sql("UPDATE Opponents_v3 SET score=%i, has_random_score=%i",
                                                              opponent->score, opponent->hasRandomScore)});
}

// Progress columns such as stars and playing are left out; a new row has the table's defaults
// there until persistOperationProgression() writes them.
void EventManager::persistOperation(OperationDescriptor* operation) {
    insert(operation->databaseId,
           "INSERT INTO Operations_v3 (start_date, end_date, leaderboard_id, json, reference_id, claimed, resets_rv, "
           "resets_iap) VALUES (?, ?, ?, ?, ?, ?, ?, ?)",
           [operation]() -> ValueList {
               // The values are bound to the question marks by position, so this list has to
               // follow the columns. Texts need no quoting that way. The lambda keeps only the
               // pointer: the operation must still exist when it runs, and the values are those of
               // that moment.
               return {static_cast<double>(operation->startDate),
                       static_cast<double>(operation->endDate),
                       operation->leaderboardId,
                       operation->jsonText,
                       operation->referenceId,
                       operation->claimed,
                       operation->resetsByVideo,
                       operation->secondRefillCount};
           });
}

void EventManager::persistOpponent(OpponentDescriptor* opponent) {
    insert(opponent->databaseId,
           "INSERT INTO Opponents_v3 (operation_id, user_id, display_name, location, lang, avatar_url) "
           "VALUES (?, ?, ?, ?, ?, ?)",
           [opponent]() -> ValueList {
               // The operation needs its row id by the time this runs, because loadOpponents()
               // later finds the owner by operation_id.
               return {opponent->owningOperation->databaseId,
                       opponent->userId,
                       opponent->displayName,
                       opponent->location,
                       opponent->language,
                       opponent->avatarAddress};
           });
}

void EventManager::persistOffer(OfferDescriptor* offer) {
    insert(offer->databaseId, "INSERT INTO Offers (start_date, end_date, json, reference_id) VALUES (?, ?, ?, ?)",
           [offer]() -> ValueList {
               // A double holds whole numbers exactly up to 2^53, so the seconds of a date survive
               // the cast.
               return {static_cast<double>(offer->startDate), static_cast<double>(offer->endDate), offer->jsonText,
                       offer->referenceId};
           });
}

// A repeated call asks only for files that are neither stored nor under way, which also gives a
// failed download another try.
void EventManager::downloadOperationsResources() {
    for (const auto& owned : operations) {
        OperationDescriptor* operation = owned.get();
        if (operation->isReady()) continue;
        // The downloads share this callback and may finish in any order, so each success asks
        // whether the operation is ready now. The operation must live until the last of them has
        // ended.
        const JSONAbleLocalizable::DownloadCompletion notify = [operation](const auto&, bool success, const auto&,
                                                                           const auto&) {
            if (success) operation->notifyIfReady();
        };
        if (!operation->pictureURL().empty() && !operation->isPictureDownloaded() && !operation->isPictureDownloading())
            operation->downloadPictureIntoResources(notify);
        if (!operation->bannerURL().empty() && !operation->isBannerDownloaded() && !operation->isBannerDownloading())
            operation->downloadBannerIntoResources(notify);
        if (!operation->contentURL().empty() && !operation->isContentDownloaded() && !operation->isContentDownloading())
            operation->downloadContentIntoResources(notify);
    }
}
