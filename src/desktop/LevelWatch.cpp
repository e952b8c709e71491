/*
 * Lets a level run for 30 s without a shot and puts into words what can't be meant. watchLevel()
 * first looks for pieces sunk into walls, while everything still stands where the level put it,
 * and then gives each piece a Track that follows it frame by frame. At the end the tracks tell
 * designed motion, such as lifts, blades and pendulums, from pieces that stray. Pieces can vanish
 * on the way, so names are made before the first step and the tracks of lost pieces are dropped
 * before anything reads their bodies.
 */
#include "desktop/LevelWatch.h"

#include "desktop/ShootingRange.h"
#include "engine/Frame.h"
#include "engine/Text.h"
#include "foundation/Box2DWorld.h"
#include "play/CutElement.h"
#include "play/CuttableComposedShape.h"
#include "play/GameView.h"
#include "play/Numbers.h"
#include "play/Switch.h"
#include "play/Victim.h"

#include <Box2D/Dynamics/Contacts/b2Contact.h>
#include <Box2D/Dynamics/Joints/b2Joint.h>
#include <Box2D/Dynamics/b2Body.h>
#include <Box2D/Dynamics/b2Fixture.h>
#include <algorithm>
#include <cmath>

namespace {

using Piece = CuttableComposedShape;

// At 60 frames a second: 120 frames for things to get going, 1800 in all.
constexpr int underWay = 2 * 60, watched = 30 * 60;  // frames
// One point in metres, the unit of Box2D. The lengths below are multiples of it, so they compare
// directly with body bounds.
constexpr float point = 1 / Numbers::pointsPerMetre;
constexpr float visible = 4 * point;  // of a motion
constexpr float deep = 8 * point;     // less is only touched, or leant on
constexpr float turned = 1;           // radians
constexpr float swing = 10 * point;
constexpr int swings = 3;  // or more: a pendulum

std::vector<const Piece*> piecesOf(const GameView* view) {
    std::vector<const Piece*> pieces;
    for (const Shapes::Shape* shape : view->cuttables)
        if (const auto* piece = dynamic_cast<const Piece*>(shape)) pieces.push_back(piece);
    return pieces;
}

// Sunk pieces and jammed blades are both judged against these walls only.
bool isPlainWall(const Piece* piece) {
    return piece->isFixed && !piece->isBreakable && !piece->isExplosive && !piece->controllingSwitch;
}

// A motor turns it.
bool isBlade(const Piece* piece) {
    return !piece->isFixed && !piece->canStop;
}

// Joins the boxes of all fixtures. The body must have at least one, as the first is read without a
// check.
b2AABB boundsOf(const Piece* piece) {
    const b2Fixture* part = piece->body->GetFixtureList();
    b2AABB bounds = part->GetAABB(0);
    while ((part = part->GetNext())) bounds.Combine(part->GetAABB(0));
    return bounds;
}

// The largest shift of any of the four edges, so a piece that turns on the spot counts too once
// its box changes. If the lower corner moves by (1, 2) and the upper one by (1, 0), the distance
// is 2.
float distance(const b2AABB& from, const b2AABB& to) {
    const b2Vec2 low = b2Abs(to.lowerBound - from.lowerBound), high = b2Abs(to.upperBound - from.upperBound);
    return std::max({low.x, low.y, high.x, high.y});
}

// As those who make levels call it.
std::string nameOf(const ShootingRange& range, const Piece* piece) {
    // The first kind that fits gives the name, so the order matters: a heavy crate is a crate, and
    // a bomb that can break is still a bomb.
    const char* const kind = isBlade(piece)             ? "a blade"
                             : piece->isExplosive       ? "a bomb"
                             : piece->isBreakable       ? "a crate"
                             : piece->isHeavy           ? "a weight"
                             : piece->element->isCircle ? "a ball"
                                                        : "a loose piece";
    // From metres to the view's points, and from there to the coordinates of the level, so that
    // the place can be found in its file.
    const engine::Point middle = range.view()->world->removeRatioFromPoint(boundsOf(piece).GetCenter());
    const engine::Point place = range.fieldPoint(middle);
    return engine::format("%s at %ld,%ld", kind, std::lround(place.x), std::lround(place.y));
}

bool areJoined(const Piece* a, const Piece* b) {
    // One list is enough, as Box2D enters a joint at both of its bodies.
    for (const b2JointEdge* joint = a->body->GetJointList(); joint; joint = joint->next)
        if (joint->other == b->body) return true;
    return false;
}

// Does a square fit into what both cover?
bool overlap(const Piece* a, const Piece* b) {
    const b2AABB one = boundsOf(a), other = boundsOf(b);
    // The search stays in the part that both boxes share and moves a square of 8 points through
    // it, one point at a time, testing its four corners. Boxes that don't meet, or share less than
    // 8 points in one direction, leave the loops without a single round.
    const b2Vec2 low = b2Max(one.lowerBound, other.lowerBound), high = b2Min(one.upperBound, other.upperBound);
    const auto isShared = [&](const b2Vec2& place) { return covers(a->body, place) && covers(b->body, place); };
    for (float x = low.x; x <= high.x - deep; x += point)
        for (float y = low.y; y <= high.y - deep; y += point)
            if (isShared({x, y}) && isShared({x + deep, y}) && isShared({x, y + deep}) &&
                isShared({x + deep, y + deep}))
                return true;
    return false;
}

std::vector<std::string> sunkPieces(const ShootingRange& range) {
    const std::vector<const Piece*> pieces = piecesOf(range.view());
    std::vector<std::string> found;
    for (const Piece* piece : pieces) {
        // A piece that is joined to a wall may reach into it, as a hinge needs. The piece itself
        // never matches, since only pieces that aren't plain walls are asked about.
        const auto holds = [&](const Piece* wall) {
            return isPlainWall(wall) && !wall->isPassThrough && !areJoined(piece, wall) && overlap(piece, wall);
        };
        if (!isPlainWall(piece) && !piece->isPassThrough && std::ranges::any_of(pieces, holds))
            found.push_back(nameOf(range, piece) + " stands inside a wall");
    }
    return found;
}

// Only walls touch it: a crate that stops it may be the trick.
bool isJammed(const Piece* blade) {
    bool isTouched = false;
    for (const b2ContactEdge* edge = blade->body->GetContactList(); edge; edge = edge->next) {
        // Box2D also lists pairs whose boxes meet while the shapes don't.
        if (!edge->contact->IsTouching()) continue;
        // The void pointer must first become the Shape it stands for; only then can the
        // dynamic_cast ask for its kind. A body without a piece ends the search like anything else
        // that isn't a wall.
        const auto* other = dynamic_cast<const Piece*>(static_cast<const Shapes::Shape*>(edge->other->GetUserData()));
        if (!other || !isPlainWall(other)) return false;
        isTouched = true;
    }
    return isTouched;
}

// What a piece does from the first frame on.
struct Track {
    const Piece* piece;
    std::string name;
    // Members are set in this order: both boxes need `piece`, and halfWay needs `start`.
    b2AABB start = boundsOf(piece), halfWay = start;  // what swings or rides passes there again
    float angle = piece->body->GetAngle();
    bool hasLeft = false, isAway = false;
    int departures = 0;

    void follow(int frame) {
        const b2AABB place = boundsOf(piece);
        hasLeft |= distance(start, place) > visible;
        // Moves along for the first 120 frames and then stays put, so departures are counted only
        // from there on.
        if (frame <= underWay) halfWay = place;
        const bool wasAway = isAway;
        // Going away takes 10 points, coming back means within 5, so trembling around one limit
        // isn't counted again and again. Distances of 3, 11, 7, 4 and 12 points make two
        // departures, at 11 and at 12.
        isAway = distance(halfWay, place) > (wasAway ? swing / 2 : swing);
        departures += isAway && !wasAway;
    }
    bool movesByDesign() const {
        if (piece->kinematicAnimation) return true;
        // Box2D doesn't wrap angles, so whole turns add up and a blade that ends as it began still
        // counts as turned.
        return isBlade(piece) ? std::abs(piece->body->GetAngle() - angle) > turned : departures >= swings;
    }
    // Blades are left out: watchLevel() asks isJammed() about those that don't turn.
    bool isStray() const { return hasLeft && !isBlade(piece) && !movesByDesign(); }
};

// What happened that can't be meant; empty: nothing.
std::string follow(const GameView* view, std::vector<Track>& tracks) {
    const auto isGone = [&](const Track& track) {
        // Compares the pointer without following it, as the piece may no longer exist.
        return std::ranges::find(view->cuttables, track.piece) == view->cuttables.end();
    };
    std::string lost;
    for (int frame = 0; frame < watched; ++frame) {
        engine::Frame::step();
        // Has to come before the tracks follow their pieces, which reads the bodies. The first
        // name lost is kept; later ones are only dropped.
        if (const auto gone = std::ranges::find_if(tracks, isGone); gone != tracks.end()) {
            if (lost.empty()) lost = gone->name;
            std::erase_if(tracks, isGone);
        }
        for (Track& track : tracks) track.follow(frame);
    }
    const std::string unasked = " while nobody shoots";
    // Only the first answer that fits is given, from the gravest down: a crate that breaks is
    // named rather than the death that it may have caused.
    if (view->outcomeReported) return "is won without a shot";
    if (!lost.empty()) return lost + " breaks or leaves" + unasked;
    if (std::ranges::any_of(view->victims, &Victim::killed)) return "somebody dies" + unasked;
    if (std::ranges::any_of(view->victims, &Victim::awake)) return "somebody falls over" + unasked;
    if (std::ranges::any_of(view->switches, &Switch::isFlipped)) return "a button is pressed" + unasked;
    const auto stray = std::ranges::find_if(tracks, &Track::isStray);
    return stray == tracks.end() ? "" : stray->name + " moves" + unasked;
}

}  // namespace

LevelWatch watchLevel(ShootingRange& range) {
    range.begin();
    LevelWatch watch{.faults = sunkPieces(range)};
    std::vector<Track> tracks;
    for (const Piece* piece : piecesOf(range.view())) tracks.push_back({piece, nameOf(range, piece)});
    // Erases the tracks of lost pieces, so the loop below meets only pieces that still exist.
    if (const std::string change = follow(range.view(), tracks); !change.empty()) watch.faults.push_back(change);
    for (const Track& track : tracks) {
        watch.movesByDesign |= track.movesByDesign();
        // A blade that stands still without walls holding it isn't reported.
        if (isBlade(track.piece) && !track.movesByDesign() && isJammed(track.piece))
            watch.faults.push_back(track.name + " can't turn");
    }
    return watch;
}
