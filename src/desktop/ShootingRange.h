#pragma once

#include "engine/Geometry.h"
#include "engine/Object.h"
#include "services/Json.h"

#include <array>
#include <bitset>
#include <memory>
#include <span>
#include <string>
#include <vector>

class GameView;
class b2Body;
struct b2Vec2;
namespace Shapes {
class Shape;
}

using Shots = std::vector<engine::Point>;  // in design points from the field's centre, y down

// Levels are made on the usual one, and won on all.
constexpr engine::Size usualScreen{540, 960}, wideScreen{768, 1024};
constexpr engine::Size screens[] = {usualScreen,  {720, 1280},  {1080, 1920}, {1080, 2340},
                                    {1170, 2532}, {1200, 1920}, wideScreen};

// How long a player may take for a shot, in s. Quick ones shoot while the level still settles.
constexpr float thinkingTimes[] = {1 / 6.f, 1 / 3.f, 0.5f, 2 / 3.f, 5 / 6.f, 1, 7 / 6.f, 4 / 3.f, 1.5f, 2,
                                   3,       4,       5,    6,       7,       8, 9,       10,      30};

bool covers(const b2Body* body, const b2Vec2& place);  // in metres

// Plays one level again and again, each time from its start, on a screen that nobody sees.
class ShootingRange {
public:
    ShootingRange();
    ~ShootingRange();

    bool withSkipButton = true;  // from the next screen on: most levels have one
    void useScreen(engine::Size screen);
    void load(const Json::Value& level);  // an entry of a level file

    struct Result {
        bool isDecided = false;
        int stars = -1;  // -1: not won by shots
        bool isWonUnshot = false;
        int killed = 0, villainsLeft = 0;
        int hostagesKilled = 0, hostagesFelled = 0;
        bool isShooterKilled = false;
        int bounces = 0;       // of a bullet, off walls, until it hit anything else
        float hiddenTime = 0;  // s, of grenades above the screen
        std::string places;    // where everything came to rest, to tell one result from another

        std::string missing() const;  // for three stars; empty: nothing
    };
    void begin();  // from the start
    // The player thinks for so many seconds before each shot; 0: he shoots as soon as all rests.
    Result play(std::span<const engine::Point> shots, float thinking = 0);
    // Where, and after which of the `thinkingTimes`, the shots don't earn three stars
    std::vector<std::string> lostOn(std::span<const engine::Point> shots);  // of `screens`, with what was missing
    std::vector<float> lostAfter(std::span<const engine::Point> shots);
    bool keepsTracks = false;
    std::vector<Shots> tracks;  // of the last play: where each shot flew, frame by frame

    int target() const { return shotTarget; }  // for three stars
    bool throwsGrenades() const;
    engine::Point fieldPoint(engine::Point place) const;  // of a place in the view
    engine::Point shoulder() const;
    // A steady aim from the shoulder, nearer where the field ends before.
    engine::Point aim(float degrees, float distance = usualDistance) const;
    static constexpr float usualDistance = 150;

    // As the level begins
    Shots villainParts();  // head, body and legs of each
    bool showsAll();       // people inside the field, and nothing before the shots left

    bool isCovered(engine::Point place) const;  // by a piece, now

    // What the level's pieces cover above the usual ground, in cells of 8 points.
    using Cover = std::bitset<55 * 71>;
    Cover cover();

    GameView* view() const { return gameView; }

private:
    void showLevel();
    void watchShots();
    void track(const Shapes::Shape* shot);
    std::array<int, 4> whatIsTouched() const;
    int countAlive(bool hostages) const;

    engine::ForwardRefPtr<GameView> gameView;
    rapidjson::Document level;
    int shotTarget = 0;
    std::array<int, 4> untouched{};  // before a shot
    int bounces = 0, hiddenFrames = 0;
};
