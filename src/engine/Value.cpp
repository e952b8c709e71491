/*
 * Keeps one value in a std::variant and reads it back as whichever kind the caller asks for.
 * Numeric readers go through number(), which converts; string and container readers go through
 * held(), which yields what is stored or a shared empty object.
 */
#include "engine/Value.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <type_traits>

namespace engine {
namespace {

// Any number or bool as T; every other kind as its zero value.
template <class T, class Data>
T number(const Data& data) {
    return std::visit(
        [](const auto& value) -> T {
            using Held = std::decay_t<decltype(value)>;
            // The cast is undefined outside T's range, so the value is clamped first: 3e9 as int
            // gives 2147483647, and -2.5 as unsigned gives 0.
            if constexpr (std::is_floating_point_v<Held> && std::is_integral_v<T>) {
                using Limits = std::numeric_limits<T>;
                // clamp() would let NaN through to the cast.
                if (std::isnan(value)) return 0;
                return static_cast<T>(std::clamp<double>(value, Limits::min(), Limits::max()));
            } else if constexpr (std::is_arithmetic_v<Held>) {
                // Integers wrap instead: int -1 as unsigned gives 4294967295.
                return static_cast<T>(value);
            } else {
                return {};
            }
        },
        data);
}

template <class T, class Data>
const T& held(const Data& data) {
    // Static, since the caller gets a reference that must outlive the call.
    static const T none;
    const T* value = std::get_if<T>(&data);
    return value ? *value : none;
}

}  // namespace

// Here, because every other file would take long to compile them.
Value::Value() = default;
Value::Value(const Value& other) = default;
Value::Value(Value&& other) noexcept = default;
Value& Value::operator=(const Value& other) = default;
Value& Value::operator=(Value&& other) noexcept = default;
Value::~Value() = default;

// kind() reads the variant's index as a Kind, so alternatives and enumerators must keep the same
// order.
Value::Value(std::uint8_t v) : data(v) {}
Value::Value(int v) : data(v) {}
Value::Value(unsigned v) : data(v) {}
Value::Value(float v) : data(v) {}
Value::Value(double v) : data(v) {}
Value::Value(bool v) : data(v) {}
// Without this overload a string literal would turn into a bool.
Value::Value(const char* v) : data(std::string(v)) {}
Value::Value(std::string v) : data(std::move(v)) {}
Value::Value(ValueList v) : data(std::move(v)) {}
Value::Value(ValueMap v) : data(std::move(v)) {}
Value::Value(IntValueMap v) : data(std::move(v)) {}

bool Value::operator==(const Value& other) const {
    // The kinds must match too: int 1 differs from double 1.0.
    return data == other.data;
}

int Value::asInt() const {
    return number<int>(data);
}

unsigned Value::asUnsigned() const {
    return number<unsigned>(data);
}

float Value::asFloat() const {
    return number<float>(data);
}

double Value::asDouble() const {
    return number<double>(data);
}

bool Value::asBool() const {
    // Goes through double, so that 0.5 counts as true.
    return number<double>(data) != 0;
}

std::string Value::asString() const {
    return held<std::string>(data);
}

const ValueList& Value::asList() const {
    return held<ValueList>(data);
}

const ValueMap& Value::asMap() const {
    return held<ValueMap>(data);
}

const IntValueMap& Value::asIntMap() const {
    return held<IntValueMap>(data);
}

}  // namespace engine
