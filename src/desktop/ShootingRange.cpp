/*
 * Plays given shots at a level in a real GameView and reports how it ends. useScreen builds the
 * view and has to come before anything else; load then gives it a level, which is shown again
 * whenever the screen changes. play resets the level, shoots through an Attempt and compares the
 * counts before and after, while watchShots, scheduled on the scene, gathers bounces, tracks and
 * hidden frames. Places go in and out as field points, measured from the middle of the field with
 * y downwards.
 */
#include "desktop/ShootingRange.h"

#include "desktop/Attempt.h"
#include "desktop/StartUp.h"
#include "engine/Frame.h"
#include "engine/Scene.h"
#include "engine/Text.h"
#include "play/Bullet.h"
#include "play/CuttableComposedShape.h"
#include "play/GameView.h"
#include "play/Grenade.h"
#include "play/Killer.h"
#include "play/Numbers.h"
#include "play/Switch.h"
#include "play/Victim.h"
#include "play/Weapon.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/ThemeManager.h"
#include "world/LevelDescriptor.h"

#include <Box2D/Dynamics/b2Body.h>
#include <Box2D/Dynamics/b2Fixture.h>
#include <algorithm>
#include <cmath>
#include <numbers>

namespace {

constexpr float cell = 8;
// With cells of 8 this is 440x568, which spans the field from -220 to 220 and from -284 to 284.
constexpr int columns = 55, rows = 71;
constexpr float left = -220, top = -284, usualGround = 264;  // of the field
constexpr float halfPerson = 16, personBelow = 56, shotsWidth = 120, aboveField = -320;
constexpr float reachX = 212, reachY = 276;  // of a finger in it
constexpr float nearestAim = 16;             // to the shoulder
constexpr int placeGrid = 6;                 // in design points: nearer places count as the same

}  // namespace

// A body can have several fixtures, and one that holds the place is enough. The place is in metres
// of the physics world.
bool covers(const b2Body* body, const b2Vec2& place) {
    for (const b2Fixture* part = body->GetFixtureList(); part; part = part->GetNext())
        if (part->TestPoint(place)) return true;
    return false;
}

// Names one reason, the first that applies, and is empty for three stars. play sets the stars just
// for a win with a shot, so the later tests deal with the other endings. Their order matters: a
// dead shooter is named before a dead hostage, and both before villains who live.
std::string ShootingRange::Result::missing() const {
    if (stars == 3) return "";
    if (stars >= 0) return "it takes an extra shot";
    if (isWonUnshot) return "it is won without a shot";
    if (isShooterKilled) return "the shooter dies";
    if (hostagesKilled > 0) return "a hostage dies";
    if (villainsLeft > 0)
        return villainsLeft == 1 ? "a villain lives" : engine::format("%d villains live", villainsLeft);
    return "it doesn't come to rest";
}

// Both belong to shared managers, so they hold for the whole program and not just for this object.
ShootingRange::ShootingRange() {
    SoundManager::sharedInstance().setMute(true);
    SettingsManager::sharedInstance().bloodDisabled = true;
}

ShootingRange::~ShootingRange() = default;

void ShootingRange::useScreen(engine::Size screen) {
    const engine::ObjectPool pool;
    // The view is created and laid out after this, so that it fits the new size.
    measureScreen(screen);
    engine::Scene* scene = engine::Scene::create();
    gameView = GameView::create();
    gameView->hideSkip = !withSkipButton;
    gameView->showPowerUps = true;
    gameView->updateButtonVisibility();
    gameView->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    gameView->layout();
    scene->addChild(gameView);
    // On the first call no scene runs yet that could be replaced.
    if (engine::Scenes::running())
        engine::Scenes::replace(scene);
    else
        engine::Scenes::run(scene);
    engine::Scenes::change();
    // Scheduled on the new scene with each change of screen, since the watch on the old one ends
    // with it.
    scene->schedule("shots", [this](float) { watchShots(); });
    // Before the first load there is no level, and the view stays empty.
    if (level.IsObject()) showLevel();
}

// Keeps a copy of its own, because useScreen shows the level again long after the caller's entry
// was read.
void ShootingRange::load(const Json::Value& entry) {
    level = {};
    level.CopyFrom(entry, level.GetAllocator());
    showLevel();
}

void ShootingRange::showLevel() {
    shotTarget = LevelDescriptor::shotTargetOf(level);
    gameView->perfectShots = shotTarget;
    gameView->hideResetBar(false);
    gameView->loadLevel(Json::member(level, "j"));
}

void ShootingRange::watchShots() {
    for (const Bullet* bullet : gameView->bullets) {
        if (keepsTracks) track(bullet);
        // Counts bounces only while the level is as it was before the shot, so bounces after the
        // first hit don't count. If a bullet may bounce 5 times and has 3 left, it has made 2; the
        // highest number of all shots stays.
        if (whatIsTouched() == untouched) bounces = std::max(bounces, Numbers::bulletBounces - bullet->bouncesLeft);
    }
    for (const Grenade* grenade : gameView->grenades) {
        if (keepsTracks) track(grenade);
        // Field y grows downwards, so smaller means higher up. One is added per grenade and frame,
        // and two hidden at once count twice.
        hiddenFrames += fieldPoint(grenade->position).y < aboveField;
    }
}

// Changes with all that a shot moves, breaks, kills or presses.
std::array<int, 4> ShootingRange::whatIsTouched() const {
    // In order: people alive, switches flipped, composed pieces present, and pieces that could
    // stop but haven't. The last three start at zero. The array is only compared as a whole with
    // an earlier one.
    std::array<int, 4> counts{countAlive(false) + countAlive(true)};
    for (const Switch* button : gameView->switches) counts[1] += button->isFlipped;
    for (const Shapes::Shape* shape : gameView->cuttables) {
        const auto* body = dynamic_cast<const CuttableComposedShape*>(shape);
        if (!body) continue;
        ++counts[2];
        counts[3] += body->canStop && !body->stopped;
    }
    return counts;
}

void ShootingRange::track(const Shapes::Shape* shot) {
    // One track per shot. A shot without points leaves an empty one, and back() is the latest; it
    // needs shotsFired to be at least one.
    tracks.resize(gameView->shotsFired);
    tracks.back().push_back(fieldPoint(shot->position));
}

// Clears what watchShots has gathered and resets the level, so that a play doesn't depend on the
// one before.
void ShootingRange::begin() {
    tracks.clear();
    bounces = hiddenFrames = 0;
    gameView->hideResetBar(false);
    gameView->doreset();
}

int ShootingRange::countAlive(bool hostages) const {
    return static_cast<int>(std::ranges::count_if(
        gameView->victims, [&](const Victim* v) { return v->hostage == hostages && !v->killed; }));
}

ShootingRange::Result ShootingRange::play(std::span<const engine::Point> shots, float thinking) {
    begin();
    // Counted after the reset and before the first shot, because the numbers killed are
    // differences to these.
    const int villains = countAlive(false), hostages = countAlive(true);
    Attempt attempt(gameView);
    // Without thinking time the level comes to rest before the first shot. Otherwise the time is
    // played in the loop, and the first shot may meet a level that still moves.
    if (thinking == 0) attempt.wait();
    for (const engine::Point shot : shots) {
        // Seconds become whole frames: half a second at 60 frames a second is 30 steps.
        for (long frames = std::lround(thinking / engine::Frame::interval); frames > 0; --frames) engine::Frame::step();
        // Once the level is won or lost, the shots that remain aren't fired.
        if (attempt.isDecided()) break;
        // Taken right before the shot, as the state that watchShots compares with.
        untouched = whatIsTouched();
        attempt.shoot(shot);
        attempt.wait();
    }

    Result result;
    result.isDecided = attempt.isDecided();
    // A level that wins itself gets no stars, however good the count would be.
    result.isWonUnshot = attempt.isWon() && gameView->shotsFired == 0;
    if (attempt.isWon() && !result.isWonUnshot) result.stars = gameView->starCount();
    result.villainsLeft = countAlive(false);
    result.killed = villains - result.villainsLeft;
    result.hostagesKilled = hostages - countAlive(true);
    // Hostages who live but were set moving. The shooter's own body is among the victims and is
    // left out.
    result.hostagesFelled = static_cast<int>(std::ranges::count_if(gameView->victims, [&](const Victim* v) {
        return v->hostage && v != gameView->ownBody && v->awake && !v->killed;
    }));
    result.isShooterKilled = gameView->ownBody && gameView->ownBody->killed;
    result.bounces = bounces;
    result.hiddenTime = static_cast<float>(hiddenFrames) * engine::Frame::interval;
    // Sums up the end state as text, so that two plays can be compared: a letter for each switch,
    // then the places of pieces, then the numbers killed.
    for (const Switch* button : gameView->switches) result.places += button->isFlipped ? 'x' : 'o';
    for (const Shapes::Shape* shape : gameView->cuttables) {
        const auto* body = dynamic_cast<const CuttableComposedShape*>(shape);
        // Pieces that are fixed and can't break stay where they are and would tell nothing.
        if (!body || (body->isFixed && !body->isBreakable)) continue;
        // Dividing by 6 and printing without decimals makes small differences vanish: 20 and 19
        // both become 3.
        const engine::Point place = fieldPoint(body->position) / placeGrid;
        result.places += engine::format(" %d:%.0f,%.0f", body->elementIndex, place.x, place.y);
    }
    result.places += engine::format(" %d %d", result.killed, result.hostagesKilled);
    return result;
}

// Plays the same shots on each of the screens and lists where they earn less than three stars,
// with the reason. An empty list means that they work on all of them.
std::vector<std::string> ShootingRange::lostOn(std::span<const engine::Point> shots) {
    std::vector<std::string> lost;
    for (const engine::Size screen : screens) {
        useScreen(screen);
        if (const std::string missing = play(shots).missing(); !missing.empty())
            lost.push_back(engine::format("%.0fx%.0f: %s", screen.width, screen.height, missing.c_str()));
    }
    // Later calls expect the usual screen, and this shows the level on it again.
    useScreen(usualScreen);
    return lost;
}

// Like lostOn, but on the present screen and with different pauses before the shots; returns the
// pauses that cost a star or the win.
std::vector<float> ShootingRange::lostAfter(std::span<const engine::Point> shots) {
    std::vector<float> lost;
    std::ranges::copy_if(thinkingTimes, std::back_inserter(lost),
                         [&](float thinking) { return play(shots, thinking).stars != 3; });
    return lost;
}

bool ShootingRange::throwsGrenades() const {
    return gameView->killer && gameView->killer->weapon->isGrenade;
}

// Takes the view's centre and scale away and turns y around. At a scale of 2, a place 20 to the
// right of the centre and 40 above it becomes (10, -20).
engine::Point ShootingRange::fieldPoint(engine::Point place) const {
    const engine::Point way = (place - gameView->playFieldCenter) / GameView::finalScale;
    return {way.x, -way.y};
}

engine::Point ShootingRange::shoulder() const {
    return gameView->killer ? fieldPoint(gameView->killer->shoulder) : engine::Point();
}

// Zero degrees points right and 90 up, which is why the sine is negated. The distance is cut where
// the line would leave the reach of a finger.
engine::Point ShootingRange::aim(float degrees, float distance) const {
    const engine::Point start = shoulder();
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    const engine::Point direction{std::cos(angle), -std::sin(angle)};
    const auto room = [](float from, float way, float reach) {
        // Distance along the line to the border on the side it heads for: from 100 with a way of
        // 0.5 to 212 that is 224. A line almost parallel to the border gets a large number instead
        // of a division by nearly zero.
        return std::abs(way) < 1e-4f ? 1e4f : ((way > 0 ? reach : -reach) - from) / way;
    };
    distance = std::min({distance, room(start.x, direction.x, reachX), room(start.y, direction.y, reachY)});
    // The least distance wins over the border, so that the aim never falls on the shoulder itself.
    return start + direction * std::max(distance, nearestAim);
}

// Resets the level first, so the places are those at the start and a play in progress is lost.
// There are three for each villain.
Shots ShootingRange::villainParts() {
    begin();
    Shots places;
    for (const Victim* villain : gameView->victims) {
        if (villain->hostage) continue;
        const KillablePart* parts[] = {villain->head, villain, villain->thighA};
        for (const KillablePart* part : parts) places.push_back(fieldPoint(part->position));
    }
    return places;
}

bool ShootingRange::isCovered(engine::Point place) const {
    // The way back from fieldPoint: y is turned again for the view, and the result goes to metres,
    // as covers() needs it.
    const b2Vec2 metres = gameView->world->addRatioToPoint(gameView->pointInView({place.x, -place.y}));
    for (const Shapes::Shape* shape : gameView->cuttables) {
        const auto* piece = dynamic_cast<const CuttableComposedShape*>(shape);
        if (piece && piece->body && covers(piece->body, metres)) return true;
    }
    return false;
}

// Tells whether all people stand well inside the field and the way in from above is free. Resets
// the level, like the other questions about its start.
bool ShootingRange::showsAll() {
    begin();
    const auto isInside = [](engine::Point place) {
        // The margins make it |x| up to 204 and y between -268 and 228. Below there is more room,
        // since the point tested is a head or shoulder with the body under it.
        return std::abs(place.x) <= -left - halfPerson && place.y > top + halfPerson && place.y < -top - personBelow;
    };
    // Tests 16 points from -60 to 60 on a line just above the field; one covered point is enough
    // to say no.
    for (float x = -shotsWidth / 2; x <= shotsWidth / 2; x += cell)
        if (isCovered({x, aboveField})) return false;
    return isInside(shoulder()) && std::ranges::all_of(gameView->victims, [&](const Victim* victim) {
               return isInside(fieldPoint(victim->head->position));
           });
}

ShootingRange::Cover ShootingRange::cover() {
    begin();
    Cover covered;
    for (int i = 0; i < columns * rows; ++i) {
        // Cells run row by row, and the half leads to the middle of a cell: number 56 is column 1
        // of row 1, at (-208, -272).
        const engine::Point place{left + cell * (static_cast<float>(i % columns) + 0.5f),
                                  top + cell * (static_cast<float>(i / columns) + 0.5f)};
        // The ground doesn't count as cover, so the last three rows, from 264 down, stay false and
        // aren't tested against the pieces.
        covered[i] = place.y < usualGround && isCovered(place);
    }
    return covered;
}
