/*
 * Turns a text into a list of steps and replays those of one frame as input to the engine, so read
 * has to come before play.
 */
#include "desktop/TouchScript.h"

#include "engine/Touch.h"

#include <sstream>

bool TouchScript::read(const std::string& text, std::string& error) {
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) {
        if (line.empty() || line[0] == '#') continue;
        std::istringstream words(line);
        Step step{};
        const bool named = static_cast<bool>(words >> step.frame >> step.action);
        const bool touch = step.action == "press" || step.action == "move" || step.action == "lift";
        const bool known = touch || step.action == "cancel" || step.action == "back";
        // Coordinates are read only for touches, so in "12 cancel 3" the 3 is left for the finger.
        // A press without its Y, an unknown action or a line of blanks ends the reading.
        if (!named || !known || (touch && !(words >> step.x >> step.y))) {
            error = line;
            return false;
        }
        words >> step.finger;  // 0 when it is left out
        steps.push_back(step);
    }
    return true;
}

void TouchScript::play(int frame) const {
    // The whole list is searched for each frame, so lines may stand in any order; those of the
    // same frame run in the order of the text.
    for (const Step& step : steps) {
        if (step.frame != frame) continue;
        const engine::Point place{step.x, step.y};
        if (step.action == "press") engine::Input::press(step.finger, place);
        if (step.action == "move") engine::Input::move(step.finger, place);
        if (step.action == "lift") engine::Input::lift(step.finger, place);
        if (step.action == "cancel") engine::Input::cancel(step.finger);
        if (step.action == "back") engine::Input::releaseKey(engine::backKey);
    }
}
