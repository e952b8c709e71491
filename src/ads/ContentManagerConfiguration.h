#pragma once

#include "engine/Value.h"
#include "foundation/Engine.h"

#include <rapidjson/document.h>
#include <string>

// A setting with a built-in value that a configuration document can replace.
class ContentManagerConfiguration {
public:
    static ContentManagerConfiguration create(const std::string& key, const Value& value, bool disabled) {
        return {-1, disabled, key, value};
    }
    void updateWithDictionary(const rapidjson::Value& entry);

    int version = -1;  // of the entry last applied
    bool disabled = false;
    std::string key;
    Value value;
};
