/*
 * Checks that counted objects die when their last holder lets go, and that a removal from a list
 * takes out one element at a time.
 */
#include "engine/Object.h"

#include <doctest/doctest.h>

using namespace engine;

namespace {

struct Thing : Object {
    bool init(bool works) { return works; }
    // Takes and drops a reference while the object is being destroyed, which must not destroy it
    // again.
    ~Thing() override { const ForwardRefPtr<Thing> heldOnceMore = this; }
};

}  // namespace

TEST_CASE("an object lives as long as somebody holds it") {
    ForwardRefPtr<Thing> held;
    {
        ObjectPool pool;
        held = make<Thing>(true);
        // Nobody but the pool holds this one, so it dies with the pool.
        make<Thing>(true);
        // A failed init gives null and leaves no object behind, so the count stays at 2.
        CHECK(make<Thing>(false) == nullptr);
        CHECK(Object::liveCount<Thing>() == 2);
    }
    CHECK(Object::liveCount<Thing>() == 1);
    CHECK(held->referenceCount() == 1);
    held.reset();
    CHECK(Object::liveCount<Thing>() == 0);
}

TEST_CASE("the first equal element leaves a list") {
    ObjectPool pool;
    Thing *a = make<Thing>(true), *b = make<Thing>(true);
    RefList<Thing> list{a, b, a};
    CHECK(removeFirst(list, a));
    CHECK(list == RefList<Thing>{b, a});
    CHECK_FALSE(removeFirst(list, static_cast<Thing*>(nullptr)));
}
