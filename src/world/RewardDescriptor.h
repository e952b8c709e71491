#pragma once

#include "services/Json.h"

#include <cstdint>
#include <string>

enum RewardDescriptorType : std::int32_t {
    RewardDescriptorTypePowerUp = 1,  // named by the number of its PowerUpType
    RewardDescriptorTypeCash,
    RewardDescriptorTypeTicket,
    RewardDescriptorTypeCharacter,  // named by its id
};

// What live content gives to a player.
class RewardDescriptor {
public:
    RewardDescriptor() = default;
    RewardDescriptor(int amount, const std::string& name, RewardDescriptorType type);
    explicit RewardDescriptor(const Json::Value& json);
    std::string rewardTypeToString() const;

    RewardDescriptorType rewardType = RewardDescriptorTypePowerUp;
    int amount = 1;
    std::string name;
};

// A prize of a draw: the heavier, the more likely.
class GashaponRewardDescriptor : public RewardDescriptor {
public:
    GashaponRewardDescriptor() = default;
    explicit GashaponRewardDescriptor(const Json::Value& json);

    float weight = 0;
};
