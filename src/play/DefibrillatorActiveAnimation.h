#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"
#include "foundation/InteractionsManager.h"

#include <optional>

class Victim;

// An ambulance drives by and shocks flicker about those whom it picks up. Meanwhile the player
// can't do anything.
class DefibrillatorActiveAnimation : public Widget {
public:
    static DefibrillatorActiveAnimation* create() { return make<DefibrillatorActiveAnimation>(); }
    bool init() override;  // puts it into the running scene

    void show(const RefList<Victim>& victims);
    void playAmbulanceAndShock(const RefList<Victim>& victims);
    void hide();

private:
    void addShocks(const RefList<Victim>& victims);

    std::optional<InteractionLock> lock;
};
