#pragma once

#include <vector>

// Swings between two values, one step at each call.
class AutoreverseValue {
public:
    void init(float from, float to, int steps);
    void next();
    void reset();

    float from = 0, value = 0;
    int steps = 0;

private:
    std::vector<float> ring{0};  // there and back
    std::size_t cursor = 0;      // what comes next
};
