#pragma once

#include <string>
#include <vector>

// Touches and keys by frame, read from a text: "FRAME press|move|lift X Y [FINGER]", "FRAME cancel [FINGER]" or
// "FRAME back" a line.
class TouchScript {
public:
    // False names the first line that can't be read.
    bool read(const std::string& text, std::string& error);
    void play(int frame) const;

private:
    struct Step {
        int frame;
        std::string action;
        float x, y;
        int finger;
    };
    std::vector<Step> steps;
};
