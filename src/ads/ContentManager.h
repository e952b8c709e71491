#pragma once

#include "ads/ContentManagerConditionList.h"
#include "ads/ContentManagerConfiguration.h"

#include <deque>
#include <functional>
#include <map>
#include <string>

// The pacing of ad placements, and settings with built-in values. A configuration document can
// change both, for all players or for a cohort.
class ContentManager {
public:
    static ContentManager& sharedInstance();
    ContentManager();

    ContentManagerConditionList& conditionListForPlacement(const std::string& placement);  // made when missing
    void resetIfExpired();

    void addDefaultConfiguration(const ContentManagerConfiguration& configuration);
    ContentManagerConfiguration* configurationForKey(const std::string& key);  // null for an unknown one

    // Applies what is newer than before; with force, everything.
    void updateConditionLists(const rapidjson::Value& document, const std::string& cohort, bool force);
    void update(const std::string& /*accessKey*/, const std::string&, const std::function<void(bool, bool)>&) {}
    void updateCurrentAppVersion(const std::string& version);
    void updateCurrentContentVersion(int version);

    // The version of the game that the player had first
    static std::string firstAppVersionFromUD();
    static void forceFirstAppVersionIntoUD(const std::string& version);

    // The cohort that a document put the player into
    void markAsInCohort();
    void markAsInDefaultCohort();
    bool isInCohort(const std::string& name) const { return !currentCohort.empty() && currentCohort == name; }
    bool isInCohortContaining(const std::string& text) const {
        return !currentCohort.empty() && currentCohort.find(text) != std::string::npos;
    }

    std::string firstAppVersion, currentCohort;
    std::map<std::string, ContentManagerConditionList> conditionLists;  // by placement
    std::deque<ContentManagerConfiguration> defaultConfigurations;      // only these can be updated

private:
    void updatePlacements(const rapidjson::Value& entries, bool force);
    void updateConfigurations(const rapidjson::Value& entries, bool force);
};
