/*
 * Looks up and converts JSON values without tripping over a wrong type. member and element fall
 * back to one shared null value, so lookups can be nested, and the conversions fall back to what
 * the caller passes.
 */
#include "services/Json.h"

namespace {

// Has to live as long as the program, since member and element return references to it.
const Json::Value absent;

}  // namespace

const Json::Value& Json::member(const Value& object, const char* name) {
    if (!object.IsObject()) return absent;
    const auto found = object.FindMember(name);
    return found == object.MemberEnd() ? absent : found->value;
}

const Json::Value& Json::element(const Value& array, std::size_t index) {
    const auto all = elements(array);
    return index < all.size() ? all[index] : absent;
}

// The span points into the array itself and holds only while that array lives unchanged.
std::span<const Json::Value> Json::elements(const Value& array) {
    if (!array.IsArray()) return {};
    return {array.Begin(), array.Size()};
}

// 3.0 is no Int to RapidJSON, nor is a number beyond 32 bits: both give the fallback.
int Json::integer(const Value& json, int fallback) {
    return json.IsInt() ? json.GetInt() : fallback;
}

double Json::number(const Value& json, double fallback) {
    return json.IsNumber() ? json.GetDouble() : fallback;
}

// The length is passed along so that a text with a NUL inside isn't cut off there.
std::string Json::text(const Value& json, const std::string& fallback) {
    return json.IsString() ? std::string(json.GetString(), json.GetStringLength()) : fallback;
}
