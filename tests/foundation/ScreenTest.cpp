/*
 * Checks small helpers that mostly keep state between calls: screen scaling, the interaction lock,
 * one-time flags, the step timer and the swinging value, with Base64 beside them. Some work on
 * shared instances, so their cases tidy up: the old screen size is put back, the lock is stepped
 * until it opens and the store is closed.
 */
#include "engine/Frame.h"
#include "engine/Store.h"
#include "foundation/AutoreverseValue.h"
#include "foundation/Base64.h"
#include "foundation/FrameCompatible.h"
#include "foundation/InteractionsManager.h"
#include "foundation/OneTimeBoolean.h"
#include "foundation/ScreenManager.h"
#include "foundation/StepAnimationTimer.h"

#include <doctest/doctest.h>

TEST_CASE("lengths follow the width and the class of the screen") {
    // The scale is the width over 320, as in 1080 / 320 = 3.375. The class follows height over
    // width, not size: 1620 / 1080 = 1.5 is small and 1631 / 1080 is regular, while 2048 / 1536 is
    // small again. On small screens pt(10) counts as 8.4, which plainPt leaves out.
    const struct {
        Size frame;
        ScreenClass screenClass;
        float scale, shrinking, selected, byClass;
    } cases[] = {
        {{1080, 1620}, ScreenClassSmall, 3.375f, 8.4f, 5, 1}, {{1080, 1631}, ScreenClassRegular, 3.375f, 10, 7, 2},
        {{1080, 2160}, ScreenClassRegular, 3.375f, 10, 7, 2}, {{1080, 2340}, ScreenClassTall, 3.375f, 10, 7, 3},
        {{1536, 2048}, ScreenClassSmall, 4.8f, 8.4f, 5, 1},
    };
    const Size before = Frame::screenSize();
    ScreenManager& screen = ScreenManager::sharedInstance();
    for (const auto& c : cases) {
        CAPTURE(c.frame.height);
        Frame::setScreenSize(c.frame);
        // Must follow each change of size, also when the old one is put back, so that scale and
        // class fit the frame again.
        screen.initialize();
        CHECK(screen.screenClass == c.screenClass);
        CHECK(screen.scale == doctest::Approx(c.scale));
        CHECK(pt(10) == doctest::Approx(c.scale * c.shrinking));
        CHECK(plainPt(10) == doctest::Approx(c.scale * 10));
        CHECK(screen.selectFloat(5, 7) == c.selected);
        CHECK(pt(1, 2, 3) == doctest::Approx(c.scale * c.byClass));
    }
    Frame::setScreenSize(before);
    screen.initialize();
}

TEST_CASE("the lock opens when all who closed it are done") {
    InteractionsManager& lock = InteractionsManager::sharedInstance();
    // An end without a start must leave the count at 0; at -1 the next lock would not close.
    lock.endIgnoringInteractionEvents();
    CHECK(lock.ignoreCount == 0);

    // The two locks start ten frames apart and are counted separately. Both hold after 10 frames,
    // the second alone after 20, and neither after 30.
    lock.ignoreInteractionsBriefly();
    for (int frame = 0; frame < 10; ++frame) Frame::step();
    lock.ignoreInteractionsBriefly();
    CHECK(lock.ignoreCount == 2);
    for (int frame = 0; frame < 10; ++frame) Frame::step();
    CHECK(lock.ignoreCount == 1);
    for (int frame = 0; frame < 10; ++frame) Frame::step();
    CHECK_FALSE(lock.isIgnoring());
}

TEST_CASE("a thing is new once") {
    Store::open("");
    CHECK_FALSE(OneTimeBoolean::boolForKey("TUTORIAL"));
    // Asking this way also marks the key as done, so the same question gets the opposite answer
    // next time. boolForKey just reads.
    CHECK(OneTimeBoolean::neverDoneBeforeForKey("TUTORIAL"));
    CHECK_FALSE(OneTimeBoolean::neverDoneBeforeForKey("TUTORIAL"));
    CHECK(OneTimeBoolean::boolForKey("TUTORIAL"));
    Store::close();
}

TEST_CASE("a stepped animation ends after its frames") {
    const auto timer = AssignForwardRef(new StepAnimationTimer);
    const auto stepsToEnd = [&] {
        int steps = 0;
        while (!timer->finished) {
            timer->nextStep();
            ++steps;
        }
        return steps;
    };
    // 0.25 s at 60 frames a second makes 15 steps; the scale of 2 makes 30.
    timer->initWithDuration(0.25f, 1 / 60.f);
    CHECK(stepsToEnd() == 15);
    CHECK(timer->percent() == doctest::Approx(1));
    timer->setScale(2);  // twice as long
    // Has to clear finished, or the loop would count 0 steps.
    timer->restart();
    CHECK(stepsToEnd() == 30);
}

TEST_CASE("a value swings there and back") {
    AutoreverseValue value;
    // From 0 to 10 in 5 steps of 2. The first next() gives the start value, and a turning point
    // appears once, not twice.
    value.init(0, 10, 5);
    for (const float expected : {0, 2, 4, 6, 8, 10, 8, 6, 4, 2, 0, 2}) {
        value.next();
        CHECK(value.value == expected);
    }
}

TEST_CASE("bytes survive the way through text") {
    const std::vector<std::uint8_t> bytes{'M', 'a', 'n', 0, 255, 128, 7};
    const std::span all(bytes);
    CHECK(Base64::encode(all.first(3)) == "TWFu");
    CHECK(Base64::encode(all.first(1)) == "TQ==");
    // The second argument is the line width; the last line gets its newline as well.
    CHECK(Base64::encode(all.first(6), 4) == "TWFu\nAP+A\n");
    // Lengths 0 to 7 cover empty input and each kind of padding, and decode has to skip the line
    // breaks.
    for (std::size_t length = 0; length <= bytes.size(); ++length) {
        const std::vector<std::uint8_t> part(bytes.begin(), bytes.begin() + length);
        CHECK(Base64::decode(Base64::encode(part, 4)) == part);
    }
}
