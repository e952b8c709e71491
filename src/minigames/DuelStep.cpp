/*
 * Turns one event of a shot into a map with short keys, and back. The type decides which fields go
 * into the map, and reading asks the same questions of the type, so both directions must change
 * together. Points travel as two separate numbers.
 */
#include "minigames/DuelStep.h"

#include "services/Json.h"

std::unique_ptr<DuelStep> DuelStep::createStep(DuelStepType type, int step) {
    return std::make_unique<DuelStep>(DuelStep{.type = type, .step = step});
}

// The third argument picks the overload: a Point gives a place, an int the element that is hit.
// The fields not given keep their defaults.
std::unique_ptr<DuelStep> DuelStep::createStep(DuelStepType type, int step, Point center) {
    return std::make_unique<DuelStep>(DuelStep{.type = type, .step = step, .center = center});
}

std::unique_ptr<DuelStep> DuelStep::createStep(DuelStepType type, int step, int elementIndex) {
    return std::make_unique<DuelStep>(DuelStep{.type = type, .step = step, .elementIndex = elementIndex});
}

bool DuelStep::isPosition() const {
    return type == DuelStepTypeBullet || type == DuelStepTypeGrenade || endsShot();
}

bool DuelStep::endsShot() const {
    return type == DuelStepTypeBulletEnd || type == DuelStepTypeGrenadeEnd || type == DuelStepTypeGrenadeExplosion;
}

ValueMap DuelStep::dictionaryRepresentation() const {
    // These three keys are written for every type, even where elementIndex is just 0.
    ValueMap map{{"t", static_cast<int>(type)}, {"s", step}, {"ei", elementIndex}};
    if (isPosition()) addPointToDictionary(map, center, "c");
    // Both kinds of body hit carry an angle, but only a bullet hits a certain part, so a blast
    // writes no part, point or normal.
    if (hitsBody()) map["ba"] = impactAngle;
    if (type == DuelStepTypeBodyShot) {
        map["pi"] = partIndex;
        addPointToDictionary(map, impactCenter, "ic");
        addPointToDictionary(map, impactNormal, "in");
    }
    return map;
}

void DuelStep::loadDictionary(const rapidjson::Value& json) {
    // The type has to be read first, because isPosition() and hitsBody() below depend on it.
    type = static_cast<DuelStepType>(Json::integer(Json::member(json, "t")));
    step = Json::integer(Json::member(json, "s"));
    elementIndex = Json::integer(Json::member(json, "ei"));
    if (isPosition()) center = pointFromDictionary(json, "c");
    if (hitsBody()) impactAngle = static_cast<float>(Json::number(Json::member(json, "ba")));
    if (type == DuelStepTypeBodyShot) {
        partIndex = Json::integer(Json::member(json, "pi"));
        impactCenter = pointFromDictionary(json, "ic");
        impactNormal = pointFromDictionary(json, "in");
    }
}

// A point named "c" becomes the two entries "c.x" and "c.y".
void DuelStep::addPointToDictionary(ValueMap& map, Point point, const std::string& name) {
    map[name + ".x"] = point.x;
    map[name + ".y"] = point.y;
}

Point DuelStep::pointFromDictionary(const rapidjson::Value& json, const std::string& name) {
    const auto number = [&](const char* axis) {
        return static_cast<float>(Json::number(Json::member(json, (name + axis).c_str())));
    };
    return {number(".x"), number(".y")};
}
