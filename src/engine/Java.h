#pragma once

#include "engine/Value.h"

#include <functional>
#include <string>
#include <vector>

// Static Java methods. On the desktop the host registers a handler for each; a method without
// one is logged and gives the zero value.
namespace engine::Java {

using Bytes = std::vector<std::uint8_t>;
using Argument = std::variant<std::string, int, float, bool, Bytes, ValueMap>;
using Result = std::variant<std::monostate, std::string, int, float, bool, Bytes>;
using Handler = std::function<Result(const std::vector<Argument>&)>;

struct Call {
    std::string className, method, signature;  // class names with "/"
    std::vector<Argument> arguments;
};

void handle(const std::string& className, const std::string& method, const std::string& signature, Handler handler);
bool resolves(const std::string& className, const std::string& method, const std::string& signature);
Result call(const std::string& className, const std::string& method, const std::string& signature,
            std::vector<Argument> arguments);

std::vector<Call>& calls();  // the latest, oldest first

// The JNI signature of some arguments and a result type such as "V" or "Ljava/lang/String;".
std::string signatureOf(const std::vector<Argument>& arguments, const std::string& result);

// Composes the signature from the types: Java::get<float>("com/x/Y", "name", 1, true).
template <class T, class... Arguments>
T get(const std::string& className, const std::string& method, const Arguments&... arguments) {
    const char* type = "Ljava/lang/String;";
    if constexpr (std::is_same_v<T, void>) type = "V";
    if constexpr (std::is_same_v<T, int>) type = "I";
    if constexpr (std::is_same_v<T, float>) type = "F";
    if constexpr (std::is_same_v<T, bool>) type = "Z";
    if constexpr (std::is_same_v<T, Bytes>) type = "[B";
    std::vector<Argument> list{Argument(arguments)...};
    const std::string signature = signatureOf(list, type);
    const Result result = call(className, method, signature, std::move(list));
    if constexpr (!std::is_same_v<T, void>) {
        const T* value = std::get_if<T>(&result);
        return value ? *value : T();
    }
}

}  // namespace engine::Java
