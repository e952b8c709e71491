/*
 * Forwards the question for haptics and the impact itself to one Java helper class and keeps no
 * state.
 */
#include "services/HapticManager.h"

#include "engine/Java.h"

namespace {

constexpr const char* helper = "com.tamblor.cpp.HapticManager";

}  // namespace

bool HapticManager::hapticIsAvailable() {
    return engine::Java::get<bool>(helper, "cpp_hapticIsAvailable");
}

void HapticManager::impactOccurred() {
    engine::Java::get<void>(helper, "cpp_impactOccurred");
}
