#pragma once

#include <string>

// The key-value store: one file in the writable folder. Every set survives a kill at once,
// and on a full disk as soon as there is room.
namespace engine::Store {

// Opened by the first use; a test opens a throw-away one ("" keeps it in memory). A damaged file
// is put aside for an empty one.
void open(const std::string& path);
void close();

bool getBool(const std::string& key, bool fallback = false);
int getInt(const std::string& key, int fallback = 0);
double getDouble(const std::string& key, double fallback = 0);
std::string getString(const std::string& key, const std::string& fallback = "");
void setBool(const std::string& key, bool value);
void setInt(const std::string& key, int value);
void setDouble(const std::string& key, double value);
void setString(const std::string& key, const std::string& value);
void remove(const std::string& key);
void flush();

}  // namespace engine::Store
