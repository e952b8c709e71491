#pragma once

#include <functional>
#include <string>

namespace engine {

class Node;

// Named events with synchronous delivery, in order of registration. A listener added during
// a delivery hears the next post; a removed one hears nothing more.
namespace Events {

using Handle = int;  // 0 is empty
using Listener = std::function<void(void* userData)>;

void post(const std::string& name, void* userData = nullptr);
Handle listen(const std::string& name, Listener listener);

// Ends when the node is removed or destroyed. The node outlives the call, so it may remove itself.
Handle listen(Node* owner, const std::string& name, Listener listener);
void remove(Handle handle);  // nothing when empty or gone

}  // namespace Events
}  // namespace engine
