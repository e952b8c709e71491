/*
 * Plays a level by feeding touches to the GameView and stepping the frames itself. The constructor
 * notes how many victims and hostages live, shoot and wait let time pass, and report sets the
 * living against those first numbers. Make an Attempt before the first shot, or the dead of
 * earlier shots are missing from its counts.
 */
#include "desktop/Attempt.h"

#include "engine/Frame.h"
#include "engine/Text.h"
#include "engine/Touch.h"
#include "play/GameView.h"
#include "play/Victim.h"

#include <algorithm>

namespace {

constexpr int restsFor = 30;  // frames without any motion until nothing more is expected

}  // namespace

// countAlive reads view, so view has to stay declared ahead of the two counts.
Attempt::Attempt(GameView* view) : view(view), victims(countAlive(false)), hostages(countAlive(true)) {}

void Attempt::step() {
    engine::Frame::step();
    ++frames;
}

void Attempt::shoot(engine::Point target) {
    engine::Input::press(0, view->playFieldCenter);  // no button lies there
    // A target of {10, 50} lies below the centre in the level, but the stage's y points up, hence
    // {10, -50}.
    const engine::Point place = view->playFieldCenter + view->finalScaledPoint({target.x, -target.y});
    engine::Input::move(0, place);
    engine::Input::lift(0, place);
    step();
}

// A level that counts as lost is won by what still falls, unless a hostage is dead.
void Attempt::wait(int longest) {
    const auto isFinal = [this] { return view->outcomeReported || view->aliveHostageCount() < view->requiredHostages; };
    // One moving frame sets still back to 0: it takes 30 quiet ones in a row to stop early.
    for (int still = 0; longest > 0 && still < restsFor && !isFinal(); --longest) {
        step();
        still = view->hasShotInPlay() || view->hasMovingShape() ? 0 : still + 1;
    }
}

bool Attempt::isDecided() const {
    return view->outcomeReported || view->lossReported;
}

bool Attempt::isWon() const {
    return view->outcomeReported;
}

int Attempt::countAlive(bool hostages) const {
    return static_cast<int>(
        std::ranges::count_if(view->victims, [&](const Victim* v) { return v->hostage == hostages && !v->killed; }));
}

std::string Attempt::report() const {
    return engine::format(
        R"({"outcome":"%s","stars":%d,"shots":%d,"victims":%d,"killed":%d,"hostagesKilled":%d,"frames":%d})",
        isWon()              ? "won"
        : view->lossReported ? "lost"
                             : "open",
        isWon() ? view->starCount() : 0, view->shotsFired, victims, victims - countAlive(false),
        hostages - countAlive(true), frames);
}
