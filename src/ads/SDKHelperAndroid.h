#pragma once

#include "ads/Jni.h"
#include "engine/Value.h"
#include "foundation/Engine.h"

#include <string>
#include <vector>

// Between the game's values and Java's.
namespace SDKHelperAndroid {

// Java has classes for int, float, double, bool, text and lists of these. Other kinds are left out.
ValueMap transformValueMapToHashMap(const ValueMap& map);
ValueList transformVectorToList(const std::vector<std::string>& texts);

std::string jstring2string(JNIEnv* environment, jstring text);  // "" for null

}  // namespace SDKHelperAndroid
