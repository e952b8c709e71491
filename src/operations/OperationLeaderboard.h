#pragma once

#include "engine/ScrollView.h"
#include "foundation/Engine.h"

#include <vector>

class AchievementDescriptor;
class OperationDescriptor;
class OpponentDescriptor;

// The places of an operation from the first one down, with who holds them and what they win. It opens at the
// player's own. They are built when they come into sight, and their rewards one in each frame: pictures take time.
class OperationLeaderboard : public ScrollView {
public:
    static OperationLeaderboard* create(OperationDescriptor* operation, Size size) {
        return make<OperationLeaderboard>(operation, size);
    }
    using ScrollView::init;
    bool init(OperationDescriptor* shown, Size size);
    void update(float seconds) override;

private:
    struct Place {
        std::vector<const AchievementDescriptor*> rewards;
        float top = 0, height = 0;  // from the list's upper edge down
        UnownedPtr<Node> row = nullptr;
        std::size_t rewardsShown = 0;
    };
    bool isInSight(const Place& place) const;
    void showPlaces();
    void showNextReward();
    const OpponentDescriptor* holderOf(std::size_t index) const;  // null before the player takes part
    Node* createRow(std::size_t index);
    void addReward(std::size_t index);

    UnownedPtr<OperationDescriptor> operation = nullptr;
    std::vector<Place> places;
    float listHeight = 0;
    bool isDrawn = false;
};
