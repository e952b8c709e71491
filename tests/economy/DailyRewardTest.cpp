/*
 * Plays the calendar of daily rewards through its buttons, from opening it with some days already
 * claimed to the report it sends on closing. A day is claimed plainly or doubled with a video,
 * then the next one can be taken early with another video or declined. Each result is compared
 * with the reward table after a restart. The second test moves the moment of the plain tap against
 * a video that is still on its way.
 */
#include "economy/DailyRewardView.h"
#include "economy/DailyRewardViewItem.h"
#include "engine/Text.h"
#include "services/Doors.h"
#include "tests/ui/PopupStage.h"
#include "tests/world/Progress.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/CharacterDescriptor.h"
#include "world/ContentLockedDescriptor.h"
#include "world/DailyRewardDescriptor.h"
#include "world/Economy.h"
#include "world/UserDescriptor.h"

#include <doctest/doctest.h>

namespace {

constexpr int framesToClaim = 120;

struct CalendarStage : PopupStage {
    DailyRewardView* open(int claimedDays) {
        player.world->user->dailyRewardIndex = claimedDays;
        // report() returns the first matching call, so those of earlier openings have to go.
        calls.clear();
        const ObjectPool pool;
        auto* calendar = static_cast<DailyRewardView*>(Doors::openDailyRewards(nullptr));
        stage.step(framesToClaim);
        return calendar;
    }

    // The buttons, from the top, in words
    template <class Button>
    Button* button(const DailyRewardView* calendar, const char* text) {
        for (Button* each : parts<Button>(calendar))
            if (each->isVisible() && textsOf(each) == text) return each;
        return nullptr;
    }
    // Plain and video buttons can both say "CLAIM", so the button's type and not its text tells
    // the two apart.
    void tapPlain(const DailyRewardView* calendar, const char* text) {
        const Node* found = button<TextMaskedButtonWithBackground>(calendar, text);
        REQUIRE(found);
        tap(stage, found);
    }
    void tapVideo(const DailyRewardView* calendar, const char* text) {
        const Node* found = button<TitleIconSpriteMaskedButtonWithBackground>(calendar, text);
        REQUIRE(found);
        tap(stage, found);
        // The payment for a video arrives some frames after its result.
        stage.step(3);
    }

    // What the calendar told as it closed: the day, whether it was doubled, and whether the next one came early
    std::string report() const {
        for (const Java::Call& call : calls) {
            if (call.method != "TJCustomEvent" || std::get<std::string>(call.arguments[0]) != "self_sign") continue;
            const auto& map = std::get<ValueMap>(call.arguments[1]);
            return map.at("day").asString() + " " + map.at("double").asString() + " " + map.at("pre").asString();
        }
        return "";
    }

    Progress player;
};

}  // namespace

TEST_CASE_FIXTURE(CalendarStage, "each day is claimed once, for twice as much with a video, and the next one early") {
    const int last = static_cast<int>(std::size(Economy::dailyRewards));
    // The last two reports depend on the length of the table, so they are put together here; the
    // bool prints as 0 or 1.
    const auto plain = [](int day, bool takesNext) { return engine::format("num_%d num_0 num_%d", day, takesNext); };
    // With 2 days claimed the calendar still begins at day 1, with 5 it begins at day 6. Near the
    // end it begins no later than last - 14, so that fifteen days remain to be shown. Taking the
    // next day early moves the index by two, as from 2 to 4.
    const struct {
        int claimed, firstShown;  // days
        bool doubles, takesNext;
        int claimedAfter;
        std::string report;
    } cases[] = {
        {0, 1, true, false, 1, "num_1 num_1 num_0"},
        {2, 1, false, true, 4, "num_3 num_0 num_1"},
        {5, 6, false, false, 6, "num_6 num_0 num_0"},
        {15, 16, true, true, 17, "num_16 num_1 num_1"},
        {last - 2, last - 14, false, true, last, plain(last - 1, true)},
        {last - 1, last - 14, false, false, last, plain(last, false)},
    };
    for (const auto& c : cases) {
        CAPTURE(c.claimed);
        // A copy, because claiming changes the user that the pointer leads to.
        const UserDescriptor before = *player.world->user;
        const DailyRewardView* calendar = open(c.claimed);
        const auto days = parts<DailyRewardViewItem>(calendar);
        CHECK(days.size() == 15);
        CHECK(days.front()->reward->day == c.firstShown);
        const bool canDouble = button<TitleIconSpriteMaskedButtonWithBackground>(calendar, "CLAIM x2");
        // The table counts from 0 and the days from 1, so entry c.claimed is the day that can be
        // claimed now.
        CHECK(canDouble == (Economy::dailyRewards[c.claimed].amount > 0));  // and no skin
        if (c.doubles) {
            tapVideo(calendar, "CLAIM x2");
        } else {
            tapPlain(calendar, "CLAIM");
        }
        // After the last day there is no next one to offer, so the calendar closes with the claim
        // itself.
        if (c.claimed < last - 1) {
            tapPlain(calendar, "NO, THANKS");  // a hasty second tap
            CHECK(calendar->isShown());
            stepSlide();
            // The day just claimed is claimed + 1, so the mark moves on to claimed + 2: with 2
            // claimed before, day 3 is taken and day 4 becomes today.
            for (const DailyRewardViewItem* day : days) CHECK(day->isToday == (day->reward->day == c.claimed + 2));
            if (c.takesNext) {
                tapVideo(calendar, "CLAIM");
            } else {
                tapPlain(calendar, "NO, THANKS");
            }
        }
        CHECK(!calendar->isShown());
        CHECK(report() == c.report);
        stepSlide();

        player.restart();
        const UserDescriptor& after = *player.world->user;
        int coins = 0, tickets = 0;
        // Adds up what the table promises. With 15 claimed, a doubled day and the next one early,
        // entries 15 and 16 count, the first twice and the second once.
        for (int day = c.claimed; day < c.claimedAfter; ++day) {
            const auto& reward = Economy::dailyRewards[day];
            const int amount = (c.doubles && day == c.claimed ? 2 : 1) * reward.amount;
            if (reward.type == DailyRewardTypeCash) coins += amount;
            if (reward.type == DailyRewardTypeTickets) tickets += amount;
            if (*reward.character) CHECK(player.world->characterForType(reward.character)->lock->unLocked());
        }
        CHECK(after.coins - before.coins == coins);
        CHECK(after.tickets - before.tickets == tickets);
        CHECK(after.dailyRewardIndex == c.claimedAfter);
    }
    // The last case has claimed the whole table, so there is no calendar left to open.
    CHECK(!Doors::openDailyRewards(nullptr));
}

TEST_CASE_FIXTURE(CalendarStage, "who taps the single reward while the video comes gets the double one") {
    // The video stays unfinished until playVideo runs it, so frames can pass between the two taps.
    Partner::settings().videoSeconds = 1;
    for (const int frames : {0, 110, 130}) {  // by the last of them the video might never come, and the tap counts
        CAPTURE(frames);
        const int coins = player.world->user->coins;
        const DailyRewardView* calendar = open(0);
        tapVideo(calendar, "CLAIM x2");
        stage.step(frames);
        tapPlain(calendar, "CLAIM");
        // After 0 or 110 frames the plain tap is ignored while the video is awaited; after 130 it
        // claims the day at once.
        CHECK(player.world->user->dailyRewardIndex == (frames > 120));
        Partner::playVideo(2);
        stage.step(30);
        // The total is the same in all three cases. Where the plain tap has already paid the
        // single reward, the late video may add only the second half, and the index must not move
        // again.
        CHECK(player.world->user->coins == coins + 2 * Economy::dailyRewards[0].amount);
        CHECK(player.world->user->dailyRewardIndex == 1);
        tapPlain(calendar, "NO, THANKS");
        stage.step(30);
    }
}
