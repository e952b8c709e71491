/*
 * Posts events whose listeners add and remove listeners meanwhile, and compares the notes they
 * leave; told() returns these and empties the list.
 */
#include "engine/Events.h"
#include "tests/engine/Story.h"

#include <doctest/doctest.h>

using namespace engine;

TEST_CASE("events reach the listeners of the moment, in order") {
    told();
    static Events::Handle second, self;
    Events::listen("inner", [](void*) { note("inner"); });
    Events::listen("e", [](void*) {
        note("first");
        Events::post("inner");
        Events::remove(second);
        // The first post removes both later listeners before their turn. The second adds one,
        // which is not called until the third.
        if (self)
            Events::remove(std::exchange(self, 0));
        else
            Events::listen("e", [](void*) { note("added"); });
    });
    second = Events::listen("e", [](void*) { note("second"); });
    self = Events::listen("e", [](void*) { note("self"); });
    Events::post("e");
    CHECK(told() == "first, inner");
    Events::post("e");
    CHECK(told() == "first, inner");
    Events::post("e");
    CHECK(told() == "first, inner, added");
}

TEST_CASE("a listener that goes may take others with it") {
    struct Owner {
        Events::Handle other;
        // Runs while the removal of "last" is under way, so remove() must bear being entered
        // again.
        ~Owner() { Events::remove(other); }
    };
    told();
    auto owner = std::make_shared<Owner>(Events::listen("f", [](void*) { note("other"); }));
    const Events::Handle last = Events::listen("f", [owner = std::move(owner)](void*) { note("last"); });
    Events::remove(last);
    Events::post("f");
    CHECK(told() == "");
}
