#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>
#include <variant>
#include <vector>

namespace engine {

class Value;
using ValueList = std::vector<Value>;
using ValueMap = std::unordered_map<std::string, Value>;
using IntValueMap = std::unordered_map<int, Value>;

// One value of any kind. Float and double stay apart: they become different Java classes.
class Value {
public:
    enum class Kind { None, Byte, Int, Unsigned, Float, Double, Bool, String, List, Map, IntMap };

    Value();
    Value(std::uint8_t v);
    Value(int v);
    Value(unsigned v);
    Value(float v);
    Value(double v);
    Value(bool v);
    Value(const char* v);
    Value(std::string v);
    Value(ValueList v);
    Value(ValueMap v);
    Value(IntValueMap v);
    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(const Value& other);
    Value& operator=(Value&& other) noexcept;
    ~Value();

    Kind kind() const { return static_cast<Kind>(data.index()); }
    bool operator==(const Value& other) const;

    // Numbers convert into each other and to bool; any other mismatch gives the zero value.
    int asInt() const;
    unsigned asUnsigned() const;
    float asFloat() const;
    double asDouble() const;
    bool asBool() const;
    std::string asString() const;
    const ValueList& asList() const;
    const ValueMap& asMap() const;
    const IntValueMap& asIntMap() const;

private:
    std::variant<std::monostate, std::uint8_t, int, unsigned, float, double, bool, std::string, ValueList, ValueMap,
                 IntValueMap>
        data;
};

}  // namespace engine
