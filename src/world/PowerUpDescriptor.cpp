#include "world/PowerUpDescriptor.h"

namespace {

struct Names {
    const char *shortName, *longName, *name, *videoPlace = "buff_zudo";
};

// By PowerUpType
constexpr Names names[] = {
    {"none", "powerup_none", "power_up_none"},
    {"goldengun", "powerup_goldengun", "power_up_golden_gun"},
    {"reload", "powerup_reload", "power_up_reload", "add_energy_zudo"},
    {"rocketlauncher", "powerup_rocketlauncher", "power_up_launcher"},
    {"grenade", "powerup_supergrenade", "power_up_grenade", "gift_zudo"},
    {"defibrillator", "powerup_defibrillator", "power_up_defibrillator"},
};
constexpr Names unknown = {"undefined", "powerup_undefined", "power_up_not_defined"};

const Names& namesOf(PowerUpType type) {
    return type >= PowerUpTypeNone && type <= PowerUpTypeDefibrillator ? names[type] : unknown;
}

}  // namespace

PowerUpDescriptor* PowerUpDescriptor::powerUpWithType(PowerUpType type) {
    return new PowerUpDescriptor{.type = type};
}

std::string PowerUpDescriptor::typeToString() const {
    return namesOf(type).name;
}

std::string PowerUpDescriptor::typeToStringShort(PowerUpType type) {
    return namesOf(type).shortName;
}

std::string PowerUpDescriptor::typeToStringLong(PowerUpType type) {
    return namesOf(type).longName;
}

std::string PowerUpDescriptor::typeToVideoPlace(PowerUpType type) {
    return namesOf(type).videoPlace;
}
