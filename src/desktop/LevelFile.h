#pragma once

#include <rapidjson/document.h>
#include <string>

// Does the game show the skip button in this file's levels? On wide screens it takes height from the field.
bool hasSkipButton(const std::string& file);

// The levels of a level file, which may be an asset or a path. An empty array names the reason in `error`.
rapidjson::Document readLevels(const std::string& file, std::string& error);

// One of them, counted from 0. Null names the reason in `error`.
const rapidjson::Value* findEntry(const rapidjson::Document& levels, int entry, std::string& error);
