#pragma once

#include "engine/Object.h"
#include "minigames/DuelStep.h"

#include <optional>
#include <vector>

class Bullet;
class Grenade;

// One player's shot in a turn of a duel: recorded in level units, then played back frame by frame
// on a screen of any size.
class DuelSteps {
public:
    explicit DuelSteps(float scale = 1, Point origin = {});
    ~DuelSteps();

    void addStep(std::unique_ptr<DuelStep> step);  // with points of this view, in the order of frames
    Value dictionaryRepresentation() const;
    void loadDictionary(const rapidjson::Value& json);

    bool canBePlayed() const;  // a record from elsewhere may be damaged

    bool victimWillBeKilled(int elementIndex) const;
    int lastStepStep() const;
    const DuelStep* getBulletStep(int frame) const;      // where the shot is in that frame; null between two steps
    const DuelStep* getNextBulletStep(int frame) const;  // and where it is next

    std::vector<std::unique_ptr<DuelStep>> steps;
    float scale;   // from level units to this view
    Point origin;  // of level units, in this view

    void step();  // plays the next frame

    int currentStep = 0;  // the next frame
    bool finished = false;
    ForwardRefPtr<Bullet> bullet;  // what moves: one of both, or none
    ForwardRefPtr<Grenade> grenade;
    const DuelStep* lastPointStep = nullptr;

    // Of the frame played last
    std::optional<Point> explosionPoint;
    std::vector<const DuelStep*> elementSteps, impactSteps;

private:
    Point pointInView(Point levelPoint) const { return levelPoint * scale + origin; }
    void moveShot(Point levelPoint);
};
