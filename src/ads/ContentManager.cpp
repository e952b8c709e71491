/*
 * Applies a JSON document to the pacing of ad placements and to the settings. updateConditionLists
 * picks one group, that of the player's cohort or else the common one, and hands its "cs" to
 * updatePlacements and its "kv" to updateConfigurations. Unless forced, both skip entries whose
 * "v" is not above the version already held, and both write to Store only after a change. Settings
 * have to be added as defaults before a document arrives, while placements are made on demand.
 */
#include "ads/ContentManager.h"

#include "engine/Application.h"
#include "engine/Store.h"
#include "services/ApplicationUtils.h"
#include "services/Json.h"

#include <algorithm>

namespace {

constexpr const char *firstVersionKey = "CONTENTMANAGER_FIRST_APP_VERSION_KEY",
                     *cohortKey = "CONTENTMANAGER_CURRENT_COHORT_KEY",
                     *isInCohortKey = "CONTENTMANAGER_IS_IN_COHORT_KEY",
                     *conditionsKey = "CONTENTMANAGER_CURRENT_CONDITIONS_KEY",
                     *configurationKey = "CONTENTMANAGER_CURRENT_CONFIGURATION_KEY",
                     *contentVersionKey = "CONTENTMANAGER_CURRENT_CONTENT_VERSION_KEY",
                     *appVersionKey = "CONTENTMANAGER_CURRENT_APP_VERSION_KEY";

}  // namespace

ContentManager& ContentManager::sharedInstance() {
    // Never deleted, so the reference stays good until the process ends, even while other statics
    // are destroyed.
    static ContentManager& instance = *new ContentManager;
    return instance;
}

ContentManager::ContentManager() : currentCohort(Store::getString(cohortKey)) {
    const Application* game = Application::instance();
    // Written only when nothing is stored yet, so later versions of the game leave the first one
    // in place. Without an Application nothing is written.
    if (game && firstAppVersionFromUD().empty()) forceFirstAppVersionIntoUD(game->version());
    firstAppVersion = firstAppVersionFromUD();
}

ContentManagerConditionList& ContentManager::conditionListForPlacement(const std::string& placement) {
    // A list is built only for a new placement. References stay valid when others are added,
    // because a map does not move its elements.
    return conditionLists.try_emplace(placement, placement).first->second;
}

void ContentManager::resetIfExpired() {
    for (auto& [placement, list] : conditionLists) list.resetIfExpired();
}

void ContentManager::addDefaultConfiguration(const ContentManagerConfiguration& configuration) {
    defaultConfigurations.push_back(configuration);
}

ContentManagerConfiguration* ContentManager::configurationForKey(const std::string& key) {
    const auto found = std::ranges::find(defaultConfigurations, key, &ContentManagerConfiguration::key);
    // Points into the deque, where adding at the end leaves it valid. Of two equal keys the first
    // is found.
    return found == defaultConfigurations.end() ? nullptr : &*found;
}

void ContentManager::updateConditionLists(const rapidjson::Value& document, const std::string& cohort, bool force) {
    const Json::Value *common = nullptr, *own = nullptr;  // groups
    for (const Json::Value& group : Json::elements(Json::member(document, "gps"))) {
        const Json::Value& name = Json::member(group, "n");
        // A group marked "d" is the common one even if its name equals the cohort.
        if (Json::member(group, "d").IsTrue()) {
            common = &group;
        } else if (!cohort.empty() && name.IsString() && Json::text(name) == cohort) {
            own = &group;
        }
    }
    // The ended cohort may have left higher versions than the common group has: held 7 against a
    // new 3 would be skipped, hence the force. Do not read cohort after this block, as it may
    // refer to currentCohort, which is cleared here.
    if (!cohort.empty() && !own) {  // the cohort has ended
        updateCurrentAppVersion("");
        markAsInDefaultCohort();
        force = true;
    }
    const Json::Value* group = own ? own : common;
    if (!group) return;
    updatePlacements(Json::member(*group, "cs"), force);
    updateConfigurations(Json::member(*group, "kv"), force);
}

void ContentManager::updatePlacements(const rapidjson::Value& entries, bool force) {
    bool changed = false;
    rapidjson::Document applied(rapidjson::kObjectType);
    auto& allocator = applied.GetAllocator();
    for (const Json::Value& entry : Json::elements(entries)) {
        const Json::Value& placement = Json::member(entry, "p");
        if (!placement.IsString()) continue;
        // Skipped entries are collected too, so that the stored text holds the whole set. The
        // copies live in applied's own allocator, apart from the document.
        applied.AddMember(Json::Value(placement, allocator), Json::Value(entry, allocator), allocator);
        ContentManagerConditionList& list = conditionListForPlacement(Json::text(placement));
        // An equal version counts as already applied.
        if (!force && Json::integer(Json::member(entry, "v")) <= list.version) continue;
        list.updateWithDictionary(entry);
        changed = true;
    }
    if (changed) Store::setString(conditionsKey, ApplicationUtils::rapidjsonValueToJsonString(applied));
}

void ContentManager::updateConfigurations(const rapidjson::Value& entries, bool force) {
    bool changed = false;
    for (const Json::Value& entry : Json::elements(entries)) {
        const Json::Value& key = Json::member(entry, "k");
        ContentManagerConfiguration* configuration = key.IsString() ? configurationForKey(Json::text(key)) : nullptr;
        // Unknown keys and keys that are not strings are passed over; a document cannot add
        // settings.
        if (!configuration) continue;
        if (!force && Json::integer(Json::member(entry, "v")) <= configuration->version) continue;
        configuration->updateWithDictionary(entry);
        changed = true;
    }
    // Stores the entries as they came, including those passed over above.
    if (changed) Store::setString(configurationKey, ApplicationUtils::rapidjsonValueToJsonString(entries));
}

void ContentManager::updateCurrentAppVersion(const std::string& version) {
    Store::setString(appVersionKey, version);
}

void ContentManager::updateCurrentContentVersion(int version) {
    Store::setInt(contentVersionKey, version);
}

std::string ContentManager::firstAppVersionFromUD() {
    return Store::getString(firstVersionKey);
}

void ContentManager::forceFirstAppVersionIntoUD(const std::string& version) {
    Store::setString(firstVersionKey, version);
}

void ContentManager::markAsInCohort() {
    Store::setBool(isInCohortKey, true);
}

void ContentManager::markAsInDefaultCohort() {
    currentCohort.clear();
    Store::remove(cohortKey);
    markAsInCohort();
}
