/*
 * Plays a level over and over on a ShootingRange to find shots that earn three stars even from an
 * unsteady hand. find weighs the hints first; then searchAfter tries one more shot all around,
 * centres and weighs the plainest winners, and goes on from the states that undecided shots leave
 * behind. Only weigh fills best, while tryAll keeps the closest result in nearest, for missing to
 * explain a failure. They share one range, so the screen that winning sets there stays for the
 * next play.
 */
#include "desktop/ShotSearch.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <tuple>

namespace {

constexpr float bulletStep = 1.5f, throwStep = 5;              // degrees
constexpr float lowestThrow = -30;                             // a grenade thrown down goes nowhere
constexpr float strengths[] = {110, 130, 150, 170, 190, 220};  // how far from the shoulder a throw is aimed
constexpr float unsteadiness = 4;                              // of a hand, in design points
constexpr int trials = 16;                                     // of an unsteady hand
constexpr float steady = 0.9f;                                 // good enough to search no further
constexpr int waysTried = 6, beginningsTried = 8;

constexpr float goldenAngle = 2.39996f;

// Spread evenly over a disc.
engine::Point offset(int i, int count, float radius) {
    // The square root gives each offset an equal share of the area; without it they would crowd at
    // the centre. Of 16 in a radius of 4, the first lies 0.71 away and the last 3.94.
    const float away = radius * std::sqrt((static_cast<float>(i) + 0.5f) / static_cast<float>(count));
    const float angle = goldenAngle * static_cast<float>(i);
    return {away * std::cos(angle), away * std::sin(angle)};
}

// The same shots by an unsteady hand.
std::vector<Shots> allOff(const Shots& shots, float radius) {
    std::vector<Shots> result(trials, shots);
    // Within a trial the shots are shifted differently: in trial 0 the first takes offset 0 and
    // the second offset 5. Over the 16 trials each shot still gets every offset once.
    for (int trial = 0; trial < trials; ++trial)
        for (std::size_t i = 0; i < shots.size(); ++i)
            result[trial][i] += offset((trial + 5 * static_cast<int>(i)) % trials, trials, radius);
    return result;
}

// Tuples compare from the left, so one villain less outweighs any number of hostages. Stars come
// last, negated because more are better.
std::tuple<int, int, int> lossOf(const ShootingRange::Result& result) {
    return {result.villainsLeft, result.hostagesKilled, -result.stars};
}

Shots with(const Shots& before, engine::Point next) {
    Shots all = before;
    all.push_back(next);
    return all;
}

}  // namespace

ShotSearch::ShotSearch(ShootingRange& range) : range(&range) {}

float ShotSearch::steadinessOf(ShootingRange& range, const Shots& shots) {
    const auto wins = [&](const Shots& tried) { return range.play(tried).stars == 3; };
    return static_cast<float>(std::ranges::count_if(allOff(shots, unsteadiness), wins)) / trials;
}

std::vector<ShotSearch::Try> ShotSearch::tryAll(const Shots& before, int step) {
    std::vector<Try> tries;
    const auto add = [&](engine::Point aim) {
        const ShootingRange::Result& result = tries.emplace_back(aim, range->play(with(before, aim))).result;
        if (lossOf(result) < lossOf(nearest)) nearest = result;
    };
    // Step 1 makes 49 angles times 6 strengths for grenades or 240 directions for bullets; step 2
    // makes 150 or 120 plays.
    if (range->throwsGrenades()) {
        for (const float strength : strengths)
            for (float angle = lowestThrow; angle <= 180 - lowestThrow; angle += throwStep * static_cast<float>(step))
                add(range->aim(angle, strength));
    } else {
        for (float angle = 0; angle < 360; angle += bulletStep * static_cast<float>(step)) add(range->aim(angle));
    }
    return tries;
}

const std::vector<ShotSearch::Try>& ShotSearch::firstShots() {
    if (first.empty()) first = tryAll({}, 1);
    return first;
}

float ShotSearch::winningAims() {
    const auto won = std::ranges::count_if(firstShots(), [](const Try& t) { return t.result.stars == 3; });
    return static_cast<float>(won) / static_cast<float>(first.size());
}

std::string ShotSearch::missing() const {
    return nearest.stars == 3 ? "some screens don't allow it" : nearest.missing();
}

// Those that win on narrow and on wide screens, which throw a little weaker.
std::vector<Shots> ShotSearch::winning(std::vector<Shots> tried) {
    // The second screen only plays what won on the first, and the range is left on the usual one.
    for (const engine::Size screen : {wideScreen, usualScreen}) {
        range->useScreen(screen);
        std::erase_if(tried, [&](const Shots& shots) { return range->play(shots).stars != 3; });
    }
    return tried;
}

// Moves the shots to the middle of where they win.
Shots ShotSearch::centred(Shots shots) {
    // The narrow circle starts from where the wide one led. Where nothing wins, the shots stay as
    // they are.
    for (const float radius : {8.f, 5.f}) {
        const std::vector<Shots> won = winning(allOff(shots, radius));
        if (won.empty()) continue;
        for (std::size_t k = 0; k < shots.size(); ++k) {
            engine::Point sum;
            for (const Shots& other : won) sum += other[k];
            shots[k] = sum / static_cast<float>(won.size());
        }
    }
    return shots;
}

// Keeps them, in whole points, if they are the best so far. True when the search can end.
bool ShotSearch::weigh(Shots shots) {
    // Rounded before the trials, so that the shots weighed are exactly those kept. 15 wins of 16
    // give 0.94 and can end the search, 14 give 0.875 and can't.
    for (engine::Point& shot : shots) shot = {std::round(shot.x), std::round(shot.y)};
    float found = static_cast<float>(winning(allOff(shots, unsteadiness)).size()) / trials;
    if (found > bestWorth && range->lostOn(shots).empty()) {
        // Each thinking time that loses and each hostage felled lowers the worth: 16 wins of 16
        // with one such loss are worth 0.5.
        found /= static_cast<float>(1 + range->lostAfter(shots).size() + range->play(shots).hostagesFelled);
        if (found > bestWorth) best = shots;
        bestWorth = std::max(found, bestWorth);
    }
    return bestWorth >= steady;
}

void ShotSearch::searchAfter(const Shots& before) {
    const std::vector<Try> tries = before.empty() ? firstShots() : tryAll(before, 2);

    std::vector<Shots> won;
    for (const Try& t : tries)
        if (t.result.stars == 3) won.push_back(with(before, t.aim));
    // If none wins on both screens, the winners found so far stay, as centring may still move them
    // to where they do.
    if (std::vector<Shots> onAll = winning(won); !onAll.empty()) won = std::move(onAll);

    // The plainest ones first, and of these those with the most winning neighbours.
    std::vector<std::tuple<int, int, engine::Point>> ways;
    // Bullets aimed 150 points away at steps of 1.5 degrees lie 3.9 points apart, so 10 takes in
    // two neighbours on each side.
    const float near = range->throwsGrenades() ? 25 : 10;
    for (const Shots& a : won) {
        const auto isNear = [&](const Shots& b) { return a.back().distance(b.back()) < near; };
        const ShootingRange::Result& result = std::ranges::find(tries, a.back(), &Try::aim)->result;
        ways.emplace_back(result.bounces + static_cast<int>(result.hiddenTime),
                          -static_cast<int>(std::ranges::count_if(won, isNear)), a.back());
    }
    std::ranges::stable_sort(ways, {}, [](const auto& way) { return std::pair(std::get<0>(way), std::get<1>(way)); });
    Shots tried;
    for (const auto& [detour, others, aim] : ways) {
        if (tried.size() == waysTried) break;
        if (std::ranges::any_of(tried, [&](engine::Point other) { return other.distance(aim) < near; })) continue;
        tried.push_back(aim);
        const Shots shots = with(before, aim);
        if (weigh(centred(shots)) || weigh(shots)) return;
    }
    // Any shots in best, even shaky ones or the hints, rule out longer solutions. With a target of
    // 2, nothing is tried past the second shot.
    if (!best.empty() || static_cast<int>(before.size()) + 1 >= range->target()) return;

    // Another shot from each new state, the most frequent ones first.
    const std::string untouched = range->play(before).places;
    std::map<std::string, Shots> states;
    for (const Try& t : tries)
        if (!t.result.isDecided && t.result.hostagesKilled == 0 && t.result.places != untouched)
            states[t.result.places].push_back(t.aim);
    std::vector<Shots> beginnings;
    for (const auto& [places, aims] : states) beginnings.push_back(aims);
    std::ranges::stable_sort(beginnings, std::greater(), &Shots::size);
    // One aim stands for all that lead to a state, the middle of its list: the third of five.
    for (std::size_t i = 0; i < beginnings.size() && i < beginningsTried && bestWorth < steady; ++i)
        searchAfter(with(before, beginnings[i][beginnings[i].size() / 2]));
}

Shots ShotSearch::find(const Shots& hints) {
    // first and nearest outlive a search, so another level needs a new ShotSearch.
    bestWorth = 0;
    best.clear();
    if (!hints.empty() && (weigh(hints) || weigh(centred(hints)))) return best;
    searchAfter({});
    return best;
}
