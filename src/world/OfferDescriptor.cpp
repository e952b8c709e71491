/*
 * Adds an offer's rewards and its type code to what the base class reads from the JSON document.
 */
#include "world/OfferDescriptor.h"

#include "services/Json.h"

bool OfferDescriptor::loadJSONIfNeeded() {
    if (!JSONAbleLocalizable::loadJSONIfNeeded()) return false;
    // Rewards are appended without clearing the list, so a second pass would double them.
    for (const Json::Value& entry : Json::elements(Json::member(document, "grs")))
        if (entry.IsObject()) gashaponRewardList.emplace_back(entry);
    offerType = Json::integer(Json::member(document, "t_c"));
    return true;
}
