#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "foundation/ColorManager.h"
#include "foundation/GradientManager.h"

#include <memory>
#include <vector>

class FireAnimation;
class FireAnimationManager;
namespace Shapes {
class Polygon;
}

// A disc that lives for some frames.
class FireCompatible {
public:
    explicit FireCompatible(FireAnimation* owner);
    FireCompatible(const FireCompatible&) = delete;
    virtual ~FireCompatible();
    virtual void step() = 0;
    void draw();

    void setScale(float scale);
    void takeGradientColor(float progress);

    FireAnimation* owner;
    ForwardRefPtr<Shapes::Polygon> polygon;  // its place, scale and colour
    ForwardRefPtr<Sprite> sprite;            // made by the first draw
    float opacity = 0;
    int stepsDone = 0;
    bool done = false;
};

// A flame, which shrinks, or smoke, which grows and fades.
class Fire : public FireCompatible {
public:
    Fire(FireAnimation* owner, int steps, float opacity, float scale);
    void step() override;

    const int duration;
    const float initialOpacity, initialScale;
    bool growsAndFades = false;
};

// The flash in the middle of an explosion.
class ExplosionFlash : public FireCompatible {
public:
    using FireCompatible::FireCompatible;
    void step() override;

    float finalScale = 0;
};

// One of the puffs around it: shoots out, then drifts away.
class ExplosionFire : public FireCompatible {
public:
    using FireCompatible::FireCompatible;
    void step() override;

    Point start, end;  // of the way out
    Point velocity;    // of the drift, per step
    float size = 0;
    bool drifts = false;
    Utils::ColorManagerColor colorAtEnd;
};

enum FireElementType { FireElementTypeFlame, FireElementTypeSmokeB, FireElementTypeSmokeA };

// One explosion or fire. Set the colours, add it to a manager, then let it explode.
class FireAnimation {
public:
    FireAnimation();
    ~FireAnimation();

    void createExplosionOfRadius(float radius, Point center);
    void createFire(float radius, Point position);  // every frame that it burns
    Fire* createFireElementOfType(FireElementType type, int steps, float opacity, float scale, Point position);
    float fireElementScaleForRadius(float radius) const;
    void draw();
    bool isActive() const { return fireLevel != 0; }
    void removeFromManager();

    bool removeWhenFinished = false;
    Utils::ColorManagerColor colorA, colorB;  // of smoke; explosions fade towards B
    Utils::GradientManager gradient;          // of flames, by their progress

    UnownedPtr<FireAnimationManager> manager = nullptr;
    int fireLevel = 0;  // 1 burns brightly, 2 and 3 only smoke
    std::vector<std::unique_ptr<FireCompatible>> elements;

private:
    int smokeCounter = 0;
};
