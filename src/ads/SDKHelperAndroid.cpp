/*
 * Filters the game's values down to the kinds that can be passed to Java, and copies Java text
 * into C++ strings.
 */
#include "ads/SDKHelperAndroid.h"

namespace {

// Lists are missing here because the map's transformation treats them itself; a list within a list
// is therefore dropped.
bool hasJavaClass(const Value& value) {
    switch (value.kind()) {
        case Value::Kind::Int:
        case Value::Kind::Float:
        case Value::Kind::Double:
        case Value::Kind::Bool:
        case Value::Kind::String:
            return true;
        default:
            return false;
    }
}

}  // namespace

ValueMap SDKHelperAndroid::transformValueMapToHashMap(const ValueMap& map) {
    ValueMap passed;
    for (const auto& [key, value] : map) {
        if (hasJavaClass(value)) passed[key] = value;
        if (value.kind() != Value::Kind::List) continue;
        ValueList list;
        for (const Value& element : value.asList()) {
            if (hasJavaClass(element)) list.push_back(element);
        }
        // Stored even when no element was kept, so the key then holds an empty list.
        passed[key] = list;
    }
    return passed;
}

ValueList SDKHelperAndroid::transformVectorToList(const std::vector<std::string>& texts) {
    return {texts.begin(), texts.end()};
}

std::string SDKHelperAndroid::jstring2string(JNIEnv* environment, jstring text) {
    if (!environment || !text) return {};
    const char* characters = environment->GetStringUTFChars(text, nullptr);
    // Null here means that Java ran out of memory; there is nothing to release.
    if (!characters) return {};
    // The copy must be made before the release, after which the characters are no longer valid.
    const std::string copy = characters;
    environment->ReleaseStringUTFChars(text, characters);
    return copy;
}
