/*
 * Keeps one output file for the process and turns a call's name and arguments into a line of JSON.
 * The arguments are first gathered as a ValueList, which json then walks recursively; lists and
 * maps are put together here, and plain values go to ApplicationUtils. Until open has succeeded,
 * write does nothing.
 */
#include "desktop/CallLog.h"

#include "services/ApplicationUtils.h"

#include <fstream>
#include <map>

namespace {

std::ofstream file;

std::string json(const Value& value) {
    std::string members;
    const auto add = [&](const std::string& member) { members += (members.empty() ? "" : ", ") + member; };
    if (value.kind() == Value::Kind::List) {
        for (const Value& element : value.asList()) add(json(element));
        return "[" + members + "]";
    }
    if (value.kind() == Value::Kind::Map) {
        // Sorted by key, so that equal maps give equal lines.
        const std::map<std::string, Value> sorted(value.asMap().begin(), value.asMap().end());
        for (const auto& [key, member] : sorted) add(json(key) + ": " + json(member));
        return "{" + members + "}";
    }
    return ApplicationUtils::valueToJsonString(value);
}

}  // namespace

bool CallLog::open(const std::string& path) {
    file.open(path);
    return file.is_open();
}

void CallLog::write(const std::string& method, const std::vector<Java::Argument>& arguments) {
    if (!file.is_open()) return;
    ValueList list;
    const auto add = [&](const auto& argument) {
        // Bytes become a nested list, one element per byte.
        if constexpr (std::is_same_v<decltype(argument), const Java::Bytes&>) {
            list.push_back(ValueList(argument.begin(), argument.end()));
        } else {
            list.push_back(argument);
        }
    };
    for (const Java::Argument& argument : arguments) std::visit(add, argument);
    // std::endl flushes, so the line is out even if the process dies right after.
    file << "{\"call\": " << json(method) << ", \"arguments\": " << json(list) << "}" << std::endl;
}
