#pragma once

#include <rapidjson/document.h>
#include <span>
#include <string>

// Reads JSON from outside with checked types: what is missing or of another type counts as absent.
namespace Json {

using Value = rapidjson::Value;

const Value& member(const Value& object, const char* name);  // a null value when there is none
const Value& element(const Value& array, std::size_t index);
std::span<const Value> elements(const Value& array);

int integer(const Value& json, int fallback = 0);
double number(const Value& json, double fallback = 0);
std::string text(const Value& json, const std::string& fallback = "");

}  // namespace Json
