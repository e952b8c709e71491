/*
 * Makes the entry for one kind of power-up and answers its names from the shared table. A kind
 * that is not in the table is answered from a substitute row.
 */
#include "world/PowerUpDescriptor.h"

#include "world/PowerUpTable.h"

PowerUpDescriptor* PowerUpDescriptor::powerUpWithType(PowerUpType type) {
    return new PowerUpDescriptor{.type = type};
}

std::string PowerUpDescriptor::typeToString() const {
    return powerUpRow(type).name;
}

std::string PowerUpDescriptor::typeToStringShort(PowerUpType type) {
    return powerUpRow(type).shortName;
}

std::string PowerUpDescriptor::typeToStringLong(PowerUpType type) {
    return powerUpRow(type).longName;
}

std::string PowerUpDescriptor::typeToVideoPlace(PowerUpType type) {
    return powerUpRow(type).videoPlace;
}
