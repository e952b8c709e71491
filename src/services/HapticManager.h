/*
 * Lets callers ask whether haptics are available and trigger an impact.
 */
#pragma once

namespace HapticManager {

bool hapticIsAvailable();
void impactOccurred();

}  // namespace HapticManager
