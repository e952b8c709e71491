#pragma once

#include "engine/Widget.h"
#include "foundation/Engine.h"

// The strip at the top of a scene that tells of a missing consent, and leads to the settings.
class GDPRManagerBanner : public Widget {
public:
    static GDPRManagerBanner* create() { return make<GDPRManagerBanner>(); }
    bool init() override;
    void OnButtonClicked(Object*);

private:
    void updateVisibility();
};
