#pragma once

#include "engine/Geometry.h"

// The numbers that decide how levels play. Levels rest on them: whoever changes one looks for new
// solutions of those that the tests then name.
//
// Lengths are design points: 60 make a metre, and people are 88 high. A frame lasts 1/60 s.
// Impulses are in newton seconds; "for its size" means times `relativeArea`.
namespace Numbers {

// The world
constexpr engine::Size field{440, 568};  // all of it fits on every screen
constexpr float pointsPerMetre = 60;
constexpr float gravity = 9.81f;                                 // m/s²
constexpr int velocityIterations = 18, positionIterations = 14;  // fewer let ropes stretch and stacks creep
constexpr float sizeUnit = 40;                                   // a square of it has the `relativeArea` 1

// What bodies are made of: kg/m², the share of its speed that a bounce keeps, and friction
struct Material {
    float density, bounce, friction;
};
constexpr Material shapes{2.1f, 0.35f, 0.2f};
constexpr Material people{2, 0.35f, 0.2f};
constexpr Material bullets{0.1f, 1, 0};  // as fast after the last bounce as at first
constexpr Material grenades{0.8f, 0.4f, 0.5f};
constexpr Material rockets{0.1f, 0.1f, 0};
constexpr Material switches{0, 0, 0.2f};
constexpr float heavyDensity = 3;                                  // x a shape's
constexpr float angularDamping = 0.5f, limbAngularDamping = 0.7f;  // 1/s; the dead come to rest sooner

// Aiming. A pull is measured in points of a screen 320 wide: fingers are as large on every screen.
constexpr float closestAim = 8;                      // to the shoulder; a nearer finger points nowhere
constexpr float pullShare = 0.8f;                    // of the way from the muzzle to the crosshair
constexpr float weakestPull = 15, longestPull = 70;  // no power at all, and how much more gives all of it

// Shots
constexpr float bulletRadius = 2;
constexpr float bulletImpulse = 0.008f;  // 23 m/s: across the field in a third of a second
constexpr int bulletFrames = 300;        // to live
constexpr int bulletBounces = 20;        // with the last one it ends
constexpr float grenadeImpulse = 0.4f;   // 16 m/s at full power
constexpr float grenadeSpin = 0.001f;    // N m s; a throw that doesn't turn looks dead
constexpr int grenadeFrames = 150;       // until it explodes
constexpr float rocketImpulse = 0.15f;   // 12 m/s: slow enough to be followed by the eye
constexpr int rocketFrames = 600;        // until it explodes where it met nothing
constexpr float rocketSize = 2;          // x a grenade's

// Pushes
constexpr float bulletOnShapes = 3.5f, bulletOnPeople = 0.8f;  // for its size
constexpr float blastOnShapes = 3, blastOnPeople = 10;         // for its size

// Explosions
constexpr float grenadeBlast = 80;                                   // radius
constexpr float rocketBlast = 1.5f, powerupBlast = 2, ownBlast = 1;  // x that; the last where it can kill the shooter
constexpr float bombBlast = 1.5f;                                    // x the bomb's longer side

// Impacts: how fast two bodies meet, in m/s, times both frictions. Between shapes and people 0.04
// is 1 m/s. Only what is above a number counts.
constexpr float wakingImpact = 0.06f;   // 1.5 m/s: a standing person goes limp
constexpr float fragileImpact = 0.07f;  // 1.75 m/s: kills the shooter, whose own bullets come back
constexpr float killingImpact = 0.2f;   // 5 m/s, after a fall of 76 points: kills anybody else
constexpr float breakingImpact = 0.3f;  // 7.5 m/s, after a fall of 172 points: counts as a hit
constexpr float heardImpact = 0.05f, heardOnPeople = 0.1f;

// Rest and patience. Waits for an outcome are in frames; each touch of a person counts as one more.
constexpr float wakingSpeed = 1.5f;    // m/s; whoever moves that fast goes limp, too
constexpr float restingSpeed = 0.02f;  // m/s
constexpr int framesToRest = 20;       // as slow as that
constexpr int longestWait = 240;       // until what still moves no longer delays an outcome
constexpr int hostageWait = 20;        // that a win with hostages waits at least

}  // namespace Numbers
