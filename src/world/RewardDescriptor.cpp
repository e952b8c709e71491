/*
 * Builds rewards from given values or from the short keys of a JSON object, and turns their kind
 * into a word.
 */
#include "world/RewardDescriptor.h"

RewardDescriptor::RewardDescriptor(int amount, const std::string& name, RewardDescriptorType type)
    : rewardType(type), amount(amount), name(name) {}

RewardDescriptor::RewardDescriptor(const Json::Value& json) {
    // The number isn't checked against the enum: an unknown one is kept, and rewardTypeToString()
    // calls it "undefined".
    rewardType = static_cast<RewardDescriptorType>(Json::integer(Json::member(json, "r_c"), rewardType));
    // A negative amount keeps the default of 1, while 0 is taken as given.
    if (const int given = Json::integer(Json::member(json, "r_a"), -1); given >= 0) amount = given;
    name = Json::text(Json::member(json, "r_n"));
}

std::string RewardDescriptor::rewardTypeToString() const {
    switch (rewardType) {
        case RewardDescriptorTypePowerUp:
            return "power_up";
        case RewardDescriptorTypeCash:
            return "cash";
        case RewardDescriptorTypeTicket:
            return "ticket";
        case RewardDescriptorTypeCharacter:
            return "suit";
    }
    return "undefined";
}

GashaponRewardDescriptor::GashaponRewardDescriptor(const Json::Value& json)
    : RewardDescriptor(json), weight(static_cast<float>(Json::number(Json::member(json, "w")))) {}
