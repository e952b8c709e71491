/*
 * Keeps the events of one shot as a list sorted by frame. addStep() turns points of the recording
 * view into level units, and step() turns them back with the scale and origin of the view that
 * plays, so both screens may differ in size. Each call of step() plays one frame: it gathers that
 * frame's hits for the caller and moves the bullet or grenade. A loaded record should pass
 * canBePlayed() first, since the searches rely on its order.
 */
#include "minigames/DuelSteps.h"

#include "foundation/Geometry.h"
#include "play/Bullet.h"
#include "play/Grenade.h"
#include "services/Json.h"
#include "services/SoundManager.h"

#include <algorithm>
#include <cmath>
#include <ranges>

namespace {

// More than any shot needs
constexpr int mostSteps = 1000, mostFrames = 600;
constexpr float farthest = 10'000;  // design points

// Gives the first match in list order, which is the earliest one because the steps are sorted by
// frame; null if none matches.
template <class Condition>
const DuelStep* findStep(const std::vector<std::unique_ptr<DuelStep>>& steps, Condition isWanted) {
    const auto found = std::ranges::find_if(steps, [&](const auto& step) { return isWanted(*step); });
    return found == steps.end() ? nullptr : found->get();
}

}  // namespace

DuelSteps::DuelSteps(float scale, Point origin) : scale(scale), origin(origin) {}
DuelSteps::~DuelSteps() = default;

void DuelSteps::addStep(std::unique_ptr<DuelStep> step) {
    // With origin (100, 50) and scale 2, a shot at (300, 150) in the view is stored as (100, 50).
    if (step->isPosition()) step->center = (step->center - origin) / scale;
    // This point is relative to the body part, so it is scaled but not shifted by the origin. The
    // normal is a direction and stays as it is.
    if (step->type == DuelStepTypeBodyShot) step->impactCenter = step->impactCenter / scale;
    steps.push_back(std::move(step));
}

Value DuelSteps::dictionaryRepresentation() const {
    ValueList list;
    for (const auto& step : steps) list.emplace_back(step->dictionaryRepresentation());
    return list;
}

void DuelSteps::loadDictionary(const rapidjson::Value& json) {
    // One too many is enough to tell.
    for (const rapidjson::Value& item : Json::elements(json) | std::views::take(mostSteps + 1))
        steps.emplace_back(std::make_unique<DuelStep>())->loadDictionary(item);
}

// Checks the size, the range of each number and the order. A NaN fails too, since its comparison
// with the limit is false. Several steps may share a frame.
bool DuelSteps::canBePlayed() const {
    const auto isSound = [](const std::unique_ptr<DuelStep>& step) {
        const float numbers[] = {step->center.x,       step->center.y,       step->impactCenter.x, step->impactCenter.y,
                                 step->impactNormal.x, step->impactNormal.y, step->impactAngle};
        return step->step >= 0 && step->step <= mostFrames &&
               std::ranges::all_of(numbers, [](float number) { return std::abs(number) <= farthest; });
    };
    return steps.size() <= mostSteps && std::ranges::all_of(steps, isSound) &&
           std::ranges::is_sorted(steps, {}, [](const auto& step) { return step->step; });
}

bool DuelSteps::victimWillBeKilled(int elementIndex) const {
    return findStep(steps, [&](const DuelStep& step) { return step.hitsBody() && step.elementIndex == elementIndex; });
}

int DuelSteps::lastStepStep() const {
    // The last element has the highest frame only because the list is sorted.
    return steps.empty() ? 0 : steps.back()->step;
}

const DuelStep* DuelSteps::getBulletStep(int frame) const {
    return findStep(steps, [&](const DuelStep& step) { return step.isPosition() && step.step == frame; });
}

const DuelStep* DuelSteps::getNextBulletStep(int frame) const {
    return findStep(steps, [&](const DuelStep& step) { return step.isPosition() && step.step > frame; });
}

void DuelSteps::step() {
    // The results describe a single frame, so those of the frame before go first. The pointers
    // gathered below belong to steps and last only as long as its elements.
    explosionPoint.reset();
    elementSteps.clear();
    impactSteps.clear();
    for (const auto& step : steps) {
        if (step->step != currentStep) continue;
        if (step->type == DuelStepTypeElementBroken || step->type == DuelStepTypeElementHit)
            elementSteps.push_back(step.get());
        if (step->hitsBody()) impactSteps.push_back(step.get());
        if (step->type == DuelStepTypeGrenadeExplosion) explosionPoint = pointInView(step->center);
    }

    // A recorded point is used exactly; only frames between two points are interpolated.
    if (const DuelStep* reached = getBulletStep(currentStep)) {
        lastPointStep = reached;
        moveShot(reached->center);
        // A bullet point in frame 0 is the shot itself; a later one is a bounce and sounds like
        // it.
        if (currentStep > 0 && reached->type == DuelStepTypeBullet) SoundManager::sharedInstance().playRicochet();
    } else if (const DuelStep* next = getNextBulletStep(currentStep); next && lastPointStep) {
        const int start = lastPointStep->step;
        // Between points at frames 10 and 14, frame 11 gives 0.25, a quarter of the way. The next
        // point lies after the current frame and the last one before it, so the divisor is above
        // zero.
        const float way = static_cast<float>(currentStep - start) / static_cast<float>(next->step - start);
        moveShot(Utils::barycenterOfPointA(lastPointStep->center, next->center, way));
    }
    // An empty list has 0 as its last frame, so it is finished after one call.
    finished = currentStep >= lastStepStep();
    ++currentStep;
}

void DuelSteps::moveShot(Point levelPoint) {
    if (bullet) bullet->position = pointInView(levelPoint);
    if (grenade) grenade->position = pointInView(levelPoint);
}
