#pragma once

#include <rapidjson/document.h>
#include <string>

// The levels of a level file, which may be an asset or a path. An empty array names the reason in `error`.
rapidjson::Document readLevels(const std::string& file, std::string& error);

// One of them, counted from 0. Null names the reason in `error`.
const rapidjson::Value* findEntry(const rapidjson::Document& levels, int entry, std::string& error);
