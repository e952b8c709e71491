#pragma once

#include <string>

// Answers for the phone's own helper classes.
struct PhoneHelpers {
    std::string country = "US";
    float topPadding = 0, bottomPadding = 0;  // in screen units

    static PhoneHelpers& instance();
    void registerAll();
};
