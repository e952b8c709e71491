#pragma once

#include "engine/Geometry.h"
#include "engine/Value.h"
#include "foundation/Engine.h"

#include <rapidjson/fwd.h>
#include <cstdint>
#include <memory>
#include <string>

enum DuelStepType : std::int32_t {
    DuelStepTypeBullet,     // shot, or bounced
    DuelStepTypeBulletEnd,  // gone
    DuelStepTypeElementBroken,
    DuelStepTypeElementHit,  // and not broken yet
    DuelStepTypeBodyShot,    // the other player's
    DuelStepTypeBodyBlasted,
    DuelStepTypeGrenade,
    DuelStepTypeGrenadeEnd,  // gone without a blast
    DuelStepTypeGrenadeExplosion,
};

// What happens to a shot of a duel, or by it, in one frame.
struct DuelStep {
    static std::unique_ptr<DuelStep> createStep(DuelStepType type, int step);
    static std::unique_ptr<DuelStep> createStep(DuelStepType type, int step, Point center);
    static std::unique_ptr<DuelStep> createStep(DuelStepType type, int step, int elementIndex);

    bool isPosition() const;  // of the bullet or grenade
    bool endsShot() const;
    bool hitsBody() const { return type == DuelStepTypeBodyShot || type == DuelStepTypeBodyBlasted; }

    ValueMap dictionaryRepresentation() const;
    void loadDictionary(const rapidjson::Value& json);
    static void addPointToDictionary(ValueMap& map, Point point, const std::string& name);
    static Point pointFromDictionary(const rapidjson::Value& json, const std::string& name);

    DuelStepType type = DuelStepTypeBullet;
    int step = 0;          // the frame, counted from the shot
    int elementIndex = 0;  // of the element or body that is hit
    Point center;          // where the shot is

    // Of a hit on a body
    int partIndex = 0;
    float impactAngle = 0;  // where the bullet came from, or where the blast throws the body
    Point impactCenter;     // in the part's own frame
    Point impactNormal;     // into the part
};
