/*
 * Checks when a VIP sees the countdown to the next level and what it says. Each case sets the
 * membership, the last level played and the server's time, restarts the timer and reads its label
 * and the notes of its delegate. The countdown shows only to a VIP who has played the newest open
 * level, and its end is told to the delegate.
 */
#include "economy/VIPNextLevelTimer.h"

#include "economy/VIPNextLevelTimerDelegate.h"
#include "engine/Clock.h"
#include "engine/Label.h"
#include "tests/engine/Story.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "world/LevelDescriptor.h"
#include "world/VIPDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldPosition.h"

#include <doctest/doctest.h>
#include <ctime>

namespace {

struct TimerStage : PopupStage, VIPNextLevelTimerDelegate {
    ~TimerStage() { Clock::setAutomatic(); }
    void VIPNextLevelTimerIsDone(VIPNextLevelTimer*) override { note("done"); }

    // The local midnight of a day without a change of the clock.
    static std::int64_t midnight() {
        // Months count from 0 and years from 1900, so this is 12 January 2027; -1 lets mktime find
        // out about summer time.
        std::tm day{.tm_mday = 12, .tm_mon = 0, .tm_year = 127, .tm_isdst = -1};
        return std::mktime(&day);
    }
    Progress player;
};

}  // namespace

TEST_CASE_FIXTURE(TimerStage, "a VIP who has played the newest level sees when the next one comes") {
    WorldManager& world = *player.world;
    std::vector<LevelDescriptor*>& levels = world.worlds[WorldPositionVIP]->levels;
    VIPNextLevelTimer* timer = VIPNextLevelTimer::create();
    timer->delegate = this;
    timer->fontSize = 20;
    timer->setFrame({0, 100, 400, 40});
    stage.scene->addChild(timer);

    // The wait ends 100 seconds after the midnight that follows the last content, whatever the
    // hour of that content. At nine o'clock that leaves 24:01:40 - 9:00:00 = 15:01:40.
    constexpr int hour = 3600, end = 24 * hour + 100;  // from the midnight before the last content
    const struct {
        bool isVIP;
        int lastPlayed, sinceMidnight;
        const char *text, *story;
    } cases[] = {
        {false, 4, 9 * hour, nullptr, ""},
        {true, -1, 9 * hour, nullptr, ""},
        {true, 3, 9 * hour, nullptr, ""},  // a newer one waits
        {true, 4, 9 * hour, "NEXT LEVEL IN 15:01:40", ""},
        {true, 4, end - hour, "NEXT LEVEL IN 1:00:00", ""},
        {true, 4, end - hour + 1, "NEXT LEVEL IN 59:59", ""},
        {true, 4, end - 1, "NEXT LEVEL IN 0:01", ""},
        {true, 4, end, nullptr, "done"},
    };
    // Opens levels 0 to 4, which makes 4 the newest.
    for (int i = 0; i < 5; ++i) levels[i]->locked = false;
    world.vip->lastDate = midnight() + 8 * hour;
    for (const auto& c : cases) {
        CAPTURE(&c - cases);
        world.vip->enabled = c.isVIP;
        Store::setInt("VIP_LAST_LEVEL_PLAYED_KEY", c.lastPlayed);
        Clock::setManual(0);  // time goes with the frames, which take less than a second
        world.lastServerDate = midnight() + c.sinceMidnight;
        // The clock and this local time are both 0, so the server's date above is the present
        // moment.
        world.lastServerDateLocalTime = 0;
        timer->startTimerIfNecessary();
        stage.step(25);
        const Label* line = part<Label>(timer);
        CHECK((line ? line->text() : "") == (c.text ? c.text : ""));
        CHECK(told() == c.story);
    }
}
