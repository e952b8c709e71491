/*
 * Routes calls of Java methods to C++ handlers, which are stored under one key made of class,
 * method and signature. Dots in class names become slashes first, so both spellings meet at the
 * same key. call() notes each call before it looks for a handler, so calls without one show up in
 * calls() too.
 */
#include "engine/Java.h"

#include "engine/Log.h"

#include <algorithm>
#include <unordered_map>

namespace engine::Java {
namespace {

std::unordered_map<std::string, Handler> handlers;
constexpr std::size_t longestRecord = 1000;
std::vector<Call> recorded;

std::string withSlashes(std::string className) {
    std::replace(className.begin(), className.end(), '.', '/');
    return className;
}

std::string full(const std::string& className, const std::string& method, const std::string& signature) {
    return withSlashes(className) + "." + method + signature;
}

// Visited with an argument, gives its JNI type code; signatureOf() joins these, so an int and a
// bool with result "V" make "(IZ)V".
struct TypeName {
    std::string operator()(const std::string&) const { return "Ljava/lang/String;"; }
    std::string operator()(int) const { return "I"; }
    std::string operator()(float) const { return "F"; }
    std::string operator()(bool) const { return "Z"; }
    std::string operator()(const Bytes&) const { return "[B"; }
    std::string operator()(const ValueMap&) const { return "Ljava/util/HashMap;"; }
};

}  // namespace

void handle(const std::string& className, const std::string& method, const std::string& signature, Handler handler) {
    handlers[full(className, method, signature)] = std::move(handler);
}

bool resolves(const std::string& className, const std::string& method, const std::string& signature) {
    return handlers.contains(full(className, method, signature));
}

Result call(const std::string& className, const std::string& method, const std::string& signature,
            std::vector<Argument> arguments) {
    // At 1000 calls the oldest 500 go in one step, so the costly shift of the rest is rare.
    if (recorded.size() == longestRecord) recorded.erase(recorded.begin(), recorded.begin() + longestRecord / 2);
    recorded.push_back({withSlashes(className), method, signature, std::move(arguments)});
    const auto found = handlers.find(full(className, method, signature));
    if (found == handlers.end()) {
        log("No Java method %s", full(className, method, signature).c_str());
        return {};
    }
    const Handler handler = found->second;  // a handler may register others
    // A copy, because a handler may itself use call(), which can move or erase the entries of the
    // record.
    const std::vector<Argument> given = recorded.back().arguments;
    return handler(given);
}

std::vector<Call>& calls() {
    return recorded;
}

std::string signatureOf(const std::vector<Argument>& arguments, const std::string& result) {
    std::string signature = "(";
    for (const Argument& argument : arguments) signature += std::visit(TypeName(), argument);
    return signature + ")" + result;
}

}  // namespace engine::Java
