#pragma once

#include "world/JSONAbleLocalizable.h"
#include "world/RewardDescriptor.h"

#include <cstdint>
#include <vector>

// Something that the shop offers for a time.
class OfferDescriptor : public JSONAbleLocalizable {
public:
    bool loadJSONIfNeeded() override;
    std::string resourcePrefix() const override { return "em-of"; }

    const std::vector<GashaponRewardDescriptor>& gashaponRewards() { return loaded(gashaponRewardList); }
    int type() { return loaded(offerType); }

    std::int64_t startDate = 0, endDate = 0;  // seconds since 1970
    int referenceId = 0;
    int databaseId = -1;  // its row; -1: not stored yet
    std::vector<GashaponRewardDescriptor> gashaponRewardList;
    int offerType = 0;
};
