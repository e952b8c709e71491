#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/Engine.h"

#include <rapidjson/fwd.h>
#include <cmath>
#include <cstddef>
#include <cstdint>
#include <vector>

class VertexArray;

enum CutElementType : std::int32_t {
    CutElementTypeBody = 0,  // or a character
    CutElementTypePin = 2,
    CutElementTypeRope = 3,
    CutElementTypePath = 5,
    CutElementTypeSwitch = 6,
};

// One element of a level file, never changed after reading. Lengths are design points; all other
// points lie around the centre, y up.
class CutElement : public Object {
public:
    static CutElement* create() { return make<CutElement>(); }
    CutElement();
    ~CutElement() override;
    virtual bool init() { return true; }

    // Whatever the file lacks or spoils reads as 0, false or empty. Files have y down: `keepY`
    // leaves it so, for records without parts and textured outline.
    void prepareWithDictionary(const rapidjson::Value& json, bool keepY = false);
    static Point pointWithArray(const rapidjson::Value& json, bool keepY);
    static VertexArray* arrayWithFloatArray(const rapidjson::Value& json, bool keepY, bool noHeader);

    bool switchIndexesContains(int element) const;
    bool isShooter() const {
        return isKiller || isGrenadeKiller || isFriendlyFireKiller || isFriendlyFireGrenadeKiller;
    }
    bool isCharacter() const { return isShooter() || isVictim || isHostage; }

    // The first part's points say how large a ball or a character is. A missing one equals the
    // last, without any all is 0.
    Point pointOfPart(std::size_t index) const;
    float ballRadius() const { return pointOfPart(0).distance(pointOfPart(1)); }
    float characterHeight() const { return std::abs(pointOfPart(0).y - pointOfPart(1).y); }

    int type = 0;                // a CutElementType, or any other number: nothing is made of it
    RefList<VertexArray> parts;  // of a body, convex; a circle's centre and rim; a character's feet and head
    ForwardRefPtr<VertexArray> texturedOutline;  // what is painted; may be null
    std::vector<int> switchIndexes;              // the elements that a switch controls
    ForwardRefPtr<VertexArray> vertices;         // a path's points, a switch's base
    RefList<VertexArray> holes, texturedHoles;
    Point center, anchorA, anchorB;
    int animationType = 0;  // 0: a path leads back the way it came, else it jumps to its start

    // Who stands here
    bool isKiller = false, isGrenadeKiller = false;
    bool isFriendlyFireKiller = false, isFriendlyFireGrenadeKiller = false;  // can be hit by its own shots
    bool isVictim = false, isHostage = false;
    bool isMirrored = false;

    // A body
    bool isSwitchedIn = false;  // comes with its switch's flip instead of going
    bool isCircle = false, isFixed = false, co = false, isPassThrough = false, isHeavy = false;
    bool isExplosive = false, isBreakable = false;
    bool isBackgroundMark = false;  // no body: the ground line of the background
    bool sb = false;
    bool hasInverseGravity = false, hasLeftGravity = false, hasRightGravity = false;
    bool c = false, fa = false;
    int hitCount = 0;  // hits that it takes, from 2

    // A pin, rope or path
    bool isMotor = false, isMotorClockwise = true;
    int polygonIndexA = -1, polygonIndexB = -1;  // the elements joined; -1: the world
    float ropeExtraLength = 0;                   // beyond the distance of the anchors
    float motorSpeed = 0;                        // in radians per second
    float maxMotorTorque = 0;
    float animationSpeed = 0;  // in design points per second

    int index = 0;  // by which others name this element
    int id = 0;
    int switchColorIndex = 0;
};
