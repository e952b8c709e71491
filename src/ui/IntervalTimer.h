#pragma once

#include "engine/Color.h"
#include "engine/Node.h"
#include "foundation/FrameCompatible.h"

#include <cstdint>
#include <functional>
#include <string>

// Counts down to the start of a period and then to its end, by the server's time. Set the dates,
// the font's size and then the frame, once, and start it.
class IntervalTimer : public Node, public FrameCompatible {
public:
    static IntervalTimer* create() { return make<IntervalTimer>(); }
    void setFrame(Rect frame) override;

    void start();
    void stop();
    void update(float) override;
    void updateTimer();
    static std::string timeString(double seconds);

    enum State { NotStarted, InProgress, Finished };
    void updateState(State state);  // what it finds first after a start is no change

    std::function<void(IntervalTimer* timer)> stateChanged;
    std::int64_t startDate = 0, endDate = 0;  // seconds since 1970
    Color textColor{0, 0, 0, 1};
    float fontSize = 0;
    std::string fontName = "sans-serif-black";
    State state = NotStarted;

private:
    void showTime(const char* titleKey, double seconds);
    void showFinished();

    int frames = 0;
    bool isFirstState = false;
    UnownedPtr<Label> stateLabel = nullptr, timeLabel = nullptr;
    UnownedPtr<Sprite> finishedIcon = nullptr;
};
