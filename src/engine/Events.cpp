/*
 * Keeps listeners by event name in one table and the name of each live handle in another; a handle
 * gone from the second counts as removed, which is how post() and remove() agree.
 */
#include "engine/Events.h"

#include "engine/NodeLife.h"

#include <algorithm>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine::Events {
namespace {

struct Entry {
    Handle handle;
    std::shared_ptr<const Listener> listener;
    Node* owner;  // or null

    bool operator==(Handle other) const { return handle == other; }
};

std::unordered_map<std::string, std::vector<Entry>> listeners;
std::unordered_map<Handle, std::string> names;
Handle last = 0;

}  // namespace

void post(const std::string& name, void* userData) {
    const auto found = listeners.find(name);
    if (found == listeners.end()) return;
    // The copy lets a listener add or remove entries while the loop runs; its shared pointers keep
    // a function alive that removes itself.
    const std::vector<Entry> now = found->second;
    for (const Entry& entry : now) {
        if (!names.contains(entry.handle)) continue;
        const ForwardRefPtr<Node> kept = entry.owner;
        (*entry.listener)(userData);
    }
}

Handle listen(const std::string& name, Listener listener) {
    return listen(nullptr, name, std::move(listener));
}

Handle listen(Node* owner, const std::string& name, Listener listener) {
    listeners[name].push_back({++last, std::make_shared<const Listener>(std::move(listener)), owner});
    names[last] = name;
    if (owner) owner->life().eventListeners.push_back(last);
    return last;
}

void remove(Handle handle) {
    // Extracting the name makes a second call, or one with 0, do nothing: handles start at 1.
    if (const auto named = names.extract(handle)) removeFirst(listeners[named.mapped()], handle);
}

}  // namespace engine::Events
