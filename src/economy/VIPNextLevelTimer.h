#pragma once

#include "engine/Color.h"
#include "engine/Node.h"
#include "foundation/FrameCompatible.h"

#include <string>

class VIPNextLevelTimerDelegate;

// A line that counts down to the next daily level of a VIP who has played the newest one. Set the
// delegate, the text's colour and size, and then the frame.
class VIPNextLevelTimer : public Node, public FrameCompatible {
public:
    static VIPNextLevelTimer* create() { return make<VIPNextLevelTimer>(); }
    VIPNextLevelTimer();
    bool init() override;
    void setFrame(Rect frame) override;

    void startTimerIfNecessary();  // also when progress may have changed
    void update(float) override;

    UnownedPtr<VIPNextLevelTimerDelegate> delegate = nullptr;
    Color textColor{0, 0, 0, 1};
    float fontSize = 0;
    std::string fontName;
    bool isActive = true;  // else the line stands still

private:
    void createLabel();
    void clearLabel();
    void updateNextLevelTimer();

    int frames = 0;
    UnownedPtr<Label> label = nullptr;  // none without a countdown
};
