/*
 * Replaces a setting's version, switch, key and value together from one document entry; an entry
 * that is no object changes nothing.
 */
#include "ads/ContentManagerConfiguration.h"

#include "services/ApplicationUtils.h"
#include "services/Json.h"

void ContentManagerConfiguration::updateWithDictionary(const rapidjson::Value& entry) {
    if (!entry.IsObject()) return;
    version = Json::integer(Json::member(entry, "v"));
    disabled = Json::member(entry, "d").IsTrue();
    key = Json::text(Json::member(entry, "k"));
    value = ApplicationUtils::rapidjsonValueToValue(Json::member(entry, "vl"));
}
