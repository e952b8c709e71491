/*
 * Converts between the app's Value trees and JSON by way of RapidJSON. Text is parsed into a
 * document, from which rapidjsonValueToValue builds a tree of its own; the other way, a document
 * is filled from the Value and then written out. Both conversions call themselves for lists and
 * maps. What valueToRapidjsonValue returns keeps its memory in the allocator it was given and must
 * not outlive it.
 */
#include "services/ApplicationUtils.h"

#include <rapidjson/document.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include <cmath>

namespace {

using Allocator = rapidjson::MemoryPoolAllocator<>;

// Passing the allocator makes RapidJSON copy the text instead of pointing into the caller's
// string.
rapidjson::Value copied(const std::string& text, Allocator& allocator) {
    return rapidjson::Value(text.c_str(), allocator);
}

// Reading and copying go one call deeper with each level: a damaged file could end the stack.
bool isTooDeep(const std::string& json) {
    constexpr int deepest = 100;
    int depth = 0;
    bool isText = false;
    // Stops at depth 101, so a long text that nests too deep isn't read to its end.
    for (std::size_t i = 0; i < json.size() && depth <= deepest; ++i) {
        const char c = json[i];
        // Brackets inside a text don't nest: {"a[": [1]} reaches depth 2, not 3.
        if (c == '"') isText = !isText;
        if (isText)
            i += c == '\\';  // and what it escapes
        else
            depth += (c == '[' || c == '{') - (c == ']' || c == '}');
    }
    return depth > deepest;
}

}  // namespace

rapidjson::Document ApplicationUtils::documentFromJsonString(const std::string& json) {
    rapidjson::Document document;
    if (!isTooDeep(json)) document.Parse(json.c_str());
    return document;
}

rapidjson::Document ApplicationUtils::valueToRapidjsonDocument(const Value& value) {
    rapidjson::Document document;
    // The tree is built in the document's own allocator, so swapping it in as the root needs no
    // copy and leaves no memory owned elsewhere.
    valueToRapidjsonValue(value, document.GetAllocator()).Swap(document);
    return document;
}

rapidjson::Value ApplicationUtils::valueToRapidjsonValue(const Value& value, Allocator& allocator) {
    switch (value.kind()) {
        case Value::Kind::Byte:
        case Value::Kind::Unsigned:
            return rapidjson::Value(value.asUnsigned());
        case Value::Kind::Int:
            return rapidjson::Value(value.asInt());
        case Value::Kind::Float:
        case Value::Kind::Double:  // JSON knows no infinity
            // Infinite values and NaN are written as null.
            return std::isfinite(value.asDouble()) ? rapidjson::Value(value.asDouble()) : rapidjson::Value();
        case Value::Kind::Bool:
            return rapidjson::Value(value.asBool());
        case Value::Kind::String:
            return copied(value.asString(), allocator);
        case Value::Kind::List: {
            rapidjson::Value array(rapidjson::kArrayType);
            for (const Value& element : value.asList())
                array.PushBack(valueToRapidjsonValue(element, allocator), allocator);
            return array;
        }
        case Value::Kind::Map: {
            rapidjson::Value object(rapidjson::kObjectType);
            for (const auto& [key, member] : value.asMap())
                object.AddMember(copied(key, allocator), valueToRapidjsonValue(member, allocator), allocator);
            return object;
        }
        default:
            return {};
    }
}

Value ApplicationUtils::rapidjsonValueToValue(const rapidjson::Value& json) {
    if (json.IsBool()) return json.GetBool();
    if (json.IsString()) return json.GetString();
    // From the narrowest type to the widest, as a small number passes all three tests: 5 becomes
    // an int, 3000000000 an unsigned, 5000000000 a double.
    if (json.IsInt()) return json.GetInt();
    if (json.IsUint()) return json.GetUint();
    if (json.IsNumber()) return json.GetDouble();
    if (json.IsArray()) {
        ValueList list;
        for (const rapidjson::Value& element : json.GetArray()) list.push_back(rapidjsonValueToValue(element));
        return list;
    }
    if (json.IsObject()) {
        ValueMap map;
        // If a name occurs twice in the object, the later member wins.
        for (const auto& member : json.GetObject()) map[member.name.GetString()] = rapidjsonValueToValue(member.value);
        return map;
    }
    // JSON's null ends here as an empty Value.
    return {};
}

std::string ApplicationUtils::rapidjsonValueToJsonString(const rapidjson::Value& json) {
    rapidjson::StringBuffer buffer;
    rapidjson::Writer<rapidjson::StringBuffer> writer(buffer);
    json.Accept(writer);
    // Copies the text out, as the buffer goes with this call.
    return {buffer.GetString(), buffer.GetSize()};
}

std::string ApplicationUtils::valueToJsonString(const Value& value) {
    // The temporary document lives until the call returns, so the reference to it holds.
    return rapidjsonValueToJsonString(valueToRapidjsonDocument(value));
}

std::string ApplicationUtils::valueMapToJsonString(const ValueMap& map) {
    return valueToJsonString(map);
}

// Base is the function's own copy, so the caller's map stays as it was. {a: 1, b: 2} with {b: 3}
// gives {a: 1, b: 3}; maps inside are replaced whole, not merged.
ValueMap ApplicationUtils::mergeValueMaps(ValueMap base, const ValueMap& overriding) {
    for (const auto& [key, value] : overriding) base[key] = value;
    return base;
}
