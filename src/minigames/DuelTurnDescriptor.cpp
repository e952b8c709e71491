/*
 * Writes a player's decision under short keys and reads it back by the same ones; anything but a
 * JSON true in "dn" means a shot.
 */
#include "minigames/DuelTurnDescriptor.h"

#include "services/Json.h"

ValueMap DuelTurnDescriptor::dictionaryRepresentation() const {
    return {{"dn", didNotShoot}, {"a", angle}, {"p", power}};
}

void DuelTurnDescriptor::loadDictionary(const rapidjson::Value& json) {
    didNotShoot = Json::member(json, "dn").IsTrue();
    angle = static_cast<float>(Json::number(Json::member(json, "a")));
    power = static_cast<float>(Json::number(Json::member(json, "p")));
}
