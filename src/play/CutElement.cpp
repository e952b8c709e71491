/*
 * Reads one element of a level from JSON into plain fields. Tables pair each short key with a
 * member, and prepareWithDictionary runs through them, then reads the lists and outlines that need
 * more than one value. Points and outlines are turned from y down to y up on the way, unless keepY
 * is set.
 */
#include "play/CutElement.h"

#include "foundation/VertexArray.h"
#include "services/Json.h"

#include <algorithm>
#include <cmath>

namespace {

using Json::integer;
using Json::member;
using Json::Value;

// Anything larger is damage: it would take gigabytes to paint.
constexpr double largestLength = 2000, largestTorque = 1e9;

// One row of a table: the key in the file and the member it fills. A new simple field needs just a
// row in the table of its type.
template <class T>
struct Key {
    const char* name;
    T CutElement::*field;
};

constexpr Key<bool> flags[] = {
    {"ki", &CutElement::isKiller},
    {"gki", &CutElement::isGrenadeKiller},
    {"hki", &CutElement::isFriendlyFireKiller},
    {"hgki", &CutElement::isFriendlyFireGrenadeKiller},
    {"vi", &CutElement::isVictim},
    {"hs", &CutElement::isHostage},
    {"rh", &CutElement::isMirrored},
    {"si", &CutElement::isSwitchedIn},
    {"b", &CutElement::isCircle},
    {"f", &CutElement::isFixed},
    {"co", &CutElement::co},
    {"be", &CutElement::isPassThrough},
    {"hv", &CutElement::isHeavy},
    {"bo", &CutElement::isExplosive},
    {"br", &CutElement::isBreakable},
    {"by", &CutElement::isBackgroundMark},
    {"sb", &CutElement::sb},
    {"ig", &CutElement::hasInverseGravity},
    {"lg", &CutElement::hasLeftGravity},
    {"rg", &CutElement::hasRightGravity},
    {"c", &CutElement::c},
    {"fa", &CutElement::fa},
    {"m", &CutElement::isMotor},
    {"mcw", &CutElement::isMotorClockwise},
};

constexpr Key<float> numbers[] = {
    {"rl", &CutElement::ropeExtraLength},
    {"ms", &CutElement::motorSpeed},
    {"as", &CutElement::animationSpeed},
};

constexpr Key<int> integers[] = {
    {"t", &CutElement::type},
    {"at", &CutElement::animationType},
    {"i", &CutElement::index},
    {"pia", &CutElement::polygonIndexA},
    {"pib", &CutElement::polygonIndexB},
    {"id", &CutElement::id},
    {"swci", &CutElement::switchColorIndex},
    {"ct", &CutElement::hitCount},
};

constexpr Key<Point> points[] = {
    {"ce", &CutElement::center},
    {"la", &CutElement::anchorA},
    {"lb", &CutElement::anchorB},
};

// A number beyond the limit on either side becomes 0 and isn't clamped: 2500 reads as 0, not 2000.
float number(const Value& json, double largest = largestLength) {
    if (!json.IsNumber() || std::abs(json.GetDouble()) > largest) return 0;
    return static_cast<float>(json.GetDouble());
}

void appendOutlines(RefList<VertexArray>& outlines, const Value& json, bool keepY, bool noHeader) {
    for (const Value& outline : Json::elements(json))
        if (outline.IsArray()) outlines.push_back(CutElement::arrayWithFloatArray(outline, keepY, noHeader));
}

}  // namespace

CutElement::CutElement() = default;
CutElement::~CutElement() = default;

// Meant for a fresh element: switch indexes and outlines are appended, so a second call would add
// to the first one's.
void CutElement::prepareWithDictionary(const Value& json, bool keepY) {
    // A missing key overwrites the initial value too: without "mcw", isMotorClockwise goes from
    // true to false.
    for (const auto& key : flags) this->*key.field = member(json, key.name).IsTrue();
    for (const auto& key : numbers) this->*key.field = number(member(json, key.name));
    maxMotorTorque = number(member(json, "mt"), largestTorque);
    for (const auto& key : integers) this->*key.field = integer(member(json, key.name));
    for (const auto& key : points) this->*key.field = pointWithArray(member(json, key.name), keepY);

    for (const Value& index : Json::elements(member(json, "swi")))
        if (index.IsInt()) switchIndexes.push_back(index.GetInt());

    vertices = arrayWithFloatArray(member(json, "v"), keepY, false);
    appendOutlines(holes, member(json, "h"), keepY, false);
    if (keepY) return;

    appendOutlines(parts, member(json, "p"), false, true);
    const Value& textured = member(json, "tp");
    // Without an array here texturedOutline stays null, while vertices always gets an object, if
    // need be an empty one.
    if (const Value& outline = member(textured, "p"); outline.IsArray())
        texturedOutline = arrayWithFloatArray(outline, false, true);
    appendOutlines(texturedHoles, member(textured, "h"), false, true);
}

Point CutElement::pointWithArray(const Value& json, bool keepY) {
    if (!json.IsArray() || json.Size() < 2) return {};
    const float y = number(json[1]);
    return {number(json[0]), keepY ? y : -y};
}

// With a header the first two numbers go to count and mode and the points follow: [2, 0, 10, 20,
// 30, 40] gives (10, -20) and (30, -40). Without one, points begin at once. A last number without
// a partner is dropped.
VertexArray* CutElement::arrayWithFloatArray(const Value& json, bool keepY, bool noHeader) {
    VertexArray* array = VertexArray::create();
    if (!json.IsArray()) return array;
    const unsigned header = noHeader ? 0 : 2, size = json.Size();
    if (header && size > 0) array->count = integer(json[0]);
    if (header && size > 1) array->mode = integer(json[1]);
    for (unsigned i = header; i + 1 < size; i += 2) {
        const float y = number(json[i + 1]);
        array->addVertex({number(json[i]), keepY ? y : -y});
    }
    return array;
}

bool CutElement::switchIndexesContains(int element) const {
    return std::ranges::find(switchIndexes, element) != switchIndexes.end();
}

// Only the first part is asked. With two points, index 5 gives the second; with a single one,
// ballRadius and characterHeight come out as 0.
Point CutElement::pointOfPart(std::size_t index) const {
    if (parts.empty() || parts.front()->vertices.empty()) return {};
    const auto& points = parts.front()->vertices;
    return points[std::min(index, points.size() - 1)];
}
