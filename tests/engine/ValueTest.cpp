/*
 * Checks one value of each kind against what its readers return: numbers and bools convert into
 * one another, while strings and containers read as zero or false instead of being parsed or
 * counted.
 */
#include "engine/Value.h"

#include <doctest/doctest.h>
#include <climits>

using namespace engine;

TEST_CASE("a value reads as any other kind of number, and otherwise as nothing") {
    // The expected numbers show the edges: 0.5 loses its fraction as an int yet is true as a bool,
    // -1e300 stops at INT_MIN, and the string "7" is no number.
    const struct {
        Value value;
        Value::Kind kind;
        int asInt;
        double asDouble;
        bool asBool;
        std::string asString;
    } cases[] = {
        {{}, Value::Kind::None, 0, 0, false, ""},
        {std::uint8_t{200}, Value::Kind::Byte, 200, 200, true, ""},
        {-3, Value::Kind::Int, -3, -3, true, ""},
        {0.5f, Value::Kind::Float, 0, 0.5, true, ""},
        {-1e300, Value::Kind::Double, INT_MIN, -1e300, true, ""},
        {true, Value::Kind::Bool, 1, 1, true, ""},
        {"7", Value::Kind::String, 0, 0, false, "7"},
        {ValueList{1, "a"}, Value::Kind::List, 0, 0, false, ""},
        {ValueMap{{"a", 1}}, Value::Kind::Map, 0, 0, false, ""},
        {IntValueMap{{1, 1}}, Value::Kind::IntMap, 0, 0, false, ""},
    };
    for (const auto& c : cases) {
        CAPTURE(static_cast<int>(c.kind));
        CHECK(c.value.kind() == c.kind);
        CHECK(c.value.asInt() == c.asInt);
        CHECK(c.value.asDouble() == c.asDouble);
        CHECK(c.value.asBool() == c.asBool);
        CHECK(c.value.asString() == c.asString);
        // Asking another kind for its list gives an empty one.
        CHECK(c.value.asList().size() == (c.kind == Value::Kind::List ? 2 : 0));
        CHECK(Value(c.value) == c.value);
    }
}
