#include "world/PowerUpDescriptor.h"

namespace {

constexpr const char* shortNames[] = {"none", "goldengun", "reload", "rocketlauncher", "grenade", "defibrillator"};

}  // namespace

std::string PowerUpDescriptor::typeToStringShort(PowerUpType type) {
    return type >= PowerUpTypeNone && type <= PowerUpTypeDefibrillator ? shortNames[type] : "undefined";
}
