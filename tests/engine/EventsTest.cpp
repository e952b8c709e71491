#include "engine/Events.h"
#include "tests/engine/Story.h"

#include <doctest/doctest.h>

using namespace engine;

TEST_CASE("events reach the listeners of the moment, in order") {
    told();
    static Events::Handle second, self;
    Events::listen("e", [](void*) {
        note("first");
        Events::remove(second);
        if (self)
            Events::remove(std::exchange(self, 0));
        else
            Events::listen("e", [](void*) { note("added"); });
    });
    second = Events::listen("e", [](void*) { note("second"); });
    self = Events::listen("e", [](void*) { note("self"); });
    Events::post("e");
    CHECK(told() == "first");
    Events::post("e");
    CHECK(told() == "first");
    Events::post("e");
    CHECK(told() == "first, added");
}
