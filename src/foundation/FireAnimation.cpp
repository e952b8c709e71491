/*
 * Runs the moving discs of one explosion or fire. The create methods push elements onto one list;
 * draw steps them all once, drops the finished ones and shows the rest through the manager's disc
 * texture. Each element counts its own steps and derives its look from the fraction done. The
 * manager must be set, and its disc radius known, before an explosion or fire is created, since
 * sizes are divided by that radius.
 */
#include "foundation/FireAnimation.h"

#include "engine/Sprite.h"
#include "foundation/FireAnimationManager.h"
#include "foundation/Geometry.h"
#include "foundation/Polygon.h"
#include "foundation/RandomPercent.h"

#include <cmath>
#include <numbers>

using Utils::randomPercent;

namespace {

constexpr float pi = std::numbers::pi_v<float>;

// An explosion, in steps and fractions of its radius.
constexpr int flashSteps = 20, puffCount = 20, puffStepsOut = 8, puffStepsAdrift = 50;
constexpr float flashScale = 1.5f;
constexpr float explosionOpacity = 0.8f;
constexpr float puffGrowth = 0.001f;  // per step adrift

}  // namespace

FireCompatible::FireCompatible(FireAnimation* owner) : owner(owner), polygon(Shapes::Polygon::create()) {}

FireCompatible::~FireCompatible() {
    // The node would go on showing the disc otherwise; an element that was never drawn has no
    // sprite.
    if (sprite) sprite->removeFromParent();
}

void FireCompatible::draw() {
    // The first call passes no sprite and keeps the one made for it; later calls hand it back for
    // reuse.
    sprite = owner->manager->drawTexture(owner->manager->puffTexture, polygon, opacity, true, sprite);
}

void FireCompatible::setScale(float scale) {
    polygon->scaleX = polygon->scaleY = scale;
}

void FireCompatible::takeGradientColor(float progress) {
    const Utils::GradientManager& gradient = owner->gradient;
    polygon->color = gradient.colorStructForStep(static_cast<int>(progress * gradient.stepCount));
}

Fire::Fire(FireAnimation* owner, int steps, float newOpacity, float scale)
    : FireCompatible(owner), duration(steps), initialOpacity(newOpacity), initialScale(scale) {
    opacity = newOpacity;
    setScale(scale);
}

void Fire::step() {
    // Counts up before comparing, so the last step sees a progress of 1. A duration below 1 would
    // never match.
    done = ++stepsDone == duration;
    const float progress = static_cast<float>(stepsDone) / static_cast<float>(duration);
    if (growsAndFades) {
        // Smoke of opacity 0.5 and scale 1 that lasts 60 steps has opacity 0.25 and scale 1.25
        // after 30.
        opacity = (1 - progress) * initialOpacity;
        setScale(0.5f * progress + initialScale);
    } else {
        setScale((1 - progress) * initialScale);
        takeGradientColor(progress);
    }
}

void ExplosionFlash::step() {
    done = ++stepsDone == flashSteps;
    const float progress = static_cast<float>(stepsDone) / flashSteps;
    takeGradientColor(progress);
    setScale(progress * finalScale);
    opacity = (1 - progress) * explosionOpacity;
}

// The puff grows from about a third of its size to the whole in 8 steps, then fades over 50 more.
void ExplosionFire::step() {
    ++stepsDone;
    if (drifts) {
        const float progress = static_cast<float>(stepsDone) / puffStepsAdrift;
        polygon->position += velocity;
        // Blends from the colour saved at the turn, not from the current one, so the mix doesn't
        // compound.
        polygon->color = Utils::ColorManager::addColorToColorWithAlpa(owner->colorB, colorAtEnd, progress);
        setScale(polygon->scaleX + puffGrowth);
        opacity = (1 - progress) * explosionOpacity;
        done = stepsDone == puffStepsAdrift;
        return;
    }
    const float progress = static_cast<float>(stepsDone) / puffStepsOut;
    polygon->position = Utils::barycenterOfPointA(start, end, progress);
    takeGradientColor(progress);
    setScale((0.25f + 0.75f * progress) * size);
    opacity = explosionOpacity;
    if (stepsDone < puffStepsOut) return;
    drifts = true;
    stepsDone = 0;
    colorAtEnd = polygon->color;
}

FireAnimation::FireAnimation() = default;
FireAnimation::~FireAnimation() = default;

void FireAnimation::createExplosionOfRadius(float radius, Point center) {
    auto flash = std::make_unique<ExplosionFlash>(this);
    flash->polygon->position = center;
    flash->finalScale = flashScale * fireElementScaleForRadius(radius);
    elements.push_back(std::move(flash));

    for (int i = 0; i < puffCount; ++i) {
        const float angle = i * 2 * pi / puffCount;
        // Puff 0 goes up and puff 5, at a quarter turn, to the left.
        const Point outwards{-std::sin(angle), std::cos(angle)};
        auto puff = std::make_unique<ExplosionFire>(this);
        puff->size = (0.1f + 0.2f * randomPercent()) * fireElementScaleForRadius(radius);
        puff->start = center;
        puff->end = center + outwards * ((0.15f + 0.35f * randomPercent()) * radius);
        // At radius 100 the top puff drifts by 0.8 a step and the bottom one by -0.4.
        puff->velocity = (outwards * 0.6f + Point{0, 0.2f}) * (radius / 100);  // with an upward draught
        elements.push_back(std::move(puff));
    }
}

void FireAnimation::createFire(float radius, Point position) {
    // Level 0 must stop here, as the table below is read at fireLevel - 1.
    if (!isActive()) return;
    const float scale = fireElementScaleForRadius(radius);
    if (fireLevel == 1)
        createFireElementOfType(FireElementTypeFlame, 25, 1, scale * 1.6f * (0.6f + 0.4f * randomPercent()), position);

    // Level 3 smokes on every third call, the other levels on every second.
    if (++smokeCounter < (fireLevel == 3 ? 3 : 2)) return;
    smokeCounter = 0;
    constexpr struct {
        float least, spread;
    } opacities[] = {{0.25f, 0.25f}, {0.2f, 0.2f}, {0.05f, 0.15f}};  // by level, from 1 on
    const float opacity =
        fireLevel > 3 ? 0 : opacities[fireLevel - 1].least + opacities[fireLevel - 1].spread * randomPercent();
    const float smokeScale = scale * (0.5f + 0.5f * randomPercent());
    const float distance = radius * randomPercent(), angle = 2 * pi * randomPercent();
    createFireElementOfType(fireLevel == 1 ? FireElementTypeSmokeB : FireElementTypeSmokeA, 60, opacity, smokeScale,
                            Utils::rotatePointAroundPointRadians(position + Point{0, distance}, position, angle));
}

// The list owns the element, so the returned pointer is good only until a draw finds it done.
Fire* FireAnimation::createFireElementOfType(FireElementType type, int steps, float opacity, float scale,
                                             Point position) {
    auto fire = std::make_unique<Fire>(this, steps, opacity, scale);
    fire->polygon->position = position;
    if (type != FireElementTypeFlame) {
        fire->polygon->color = type == FireElementTypeSmokeB ? colorB : colorA;
        fire->growsAndFades = true;
    }
    Fire* const made = fire.get();
    elements.push_back(std::move(fire));
    return made;
}

float FireAnimation::fireElementScaleForRadius(float radius) const {
    return radius / manager->radius;
}

void FireAnimation::draw() {
    // Stepping and erasing come before drawing, so an element never shows its final step, where
    // scale or opacity is 0.
    for (const auto& element : elements) element->step();
    std::erase_if(elements, [](const auto& element) { return element->done; });
    for (const auto& element : elements) element->draw();
}

// Destroys this animation, so the caller must not touch it afterwards, nor call this from inside
// the manager's draw, which is walking the same list.
void FireAnimation::removeFromManager() {
    manager->removeFireAnimation(this);
}
