/*
 * Judges a level by playing it many times on a ShootingRange. judgeLevel gathers the measurements
 * in a LevelVerdict: how the stored shots fare on other screens, after waits and without walls or
 * moving parts, and how often the first shots of a search win or kill the wrong people.
 * LevelVerdict::faults then holds these numbers against fixed limits and puts the failures into
 * words. The range keeps its level and screen between calls, so helpers that change either set it
 * back before they return, and the order of the steps in judgeLevel matters.
 */
#include "desktop/LevelJudge.h"

#include "desktop/LevelWatch.h"
#include "desktop/ShotSearch.h"
#include "engine/Text.h"

#include <algorithm>

namespace {

constexpr int moments = 40;  // a quarter of a second apart
constexpr float shortestOpenTime = 0.2f;
constexpr int luckyPlays = 80;
constexpr int extraShots = 3;
constexpr float longestHidden = 1;  // s

bool isTrue(const Json::Value& object, const char* key) {
    return Json::member(object, key).IsTrue();
}

bool isPerson(const Json::Value& piece) {
    constexpr const char* people[] = {"ki", "gki", "hki", "hgki", "vi", "hs"};
    return std::ranges::any_of(people, [&](const char* key) { return isTrue(piece, key); });
}

// Having f isn't enough: a wall that also has br, bo or si set counts as a trick.
bool isPlainWall(const Json::Value& piece) {
    constexpr const char* tricks[] = {"br", "bo", "si"};
    return isTrue(piece, "f") && std::ranges::none_of(tricks, [&](const char* key) { return isTrue(piece, key); });
}

std::vector<int> controlledPieces(const Json::Value& body) {
    std::vector<int> pieces;
    for (const Json::Value& button : Json::elements(Json::member(body, "switches")))
        for (const Json::Value& index : Json::elements(Json::member(button, "swi")))
            pieces.push_back(Json::integer(index));
    return pieces;
}

// Pins of other types than 5 are passed over here, though freeze removes them too.
std::vector<int> movedPieces(const Json::Value& body) {
    std::vector<int> pieces;
    for (const Json::Value& joint : Json::elements(Json::member(body, "pins")))
        if (Json::integer(Json::member(joint, "t")) == 5) pieces.push_back(Json::integer(Json::member(joint, "pia")));
    return pieces;
}

bool contains(const std::vector<int>& list, int item) {
    return std::ranges::find(list, item) != list.end();
}

// The same level where nothing moves, breaks or appears. False when there was nothing of that kind.
bool freeze(rapidjson::Document& level) {
    Json::Value& body = level["j"];
    if (!body.HasMember("poly")) return false;
    const std::vector<int> controlled = controlledPieces(body), moved = movedPieces(body);
    bool hadTrick = !controlled.empty() || !moved.empty();
    Json::Value pieces(rapidjson::kArrayType);
    for (Json::Value& piece : body["poly"].GetArray()) {
        const bool isBody = !isPerson(piece) && !isTrue(piece, "by");
        // A switched piece with si is left out altogether; other switched bodies stay and are made
        // plain walls below unless they already are.
        if (isBody && contains(controlled, Json::integer(Json::member(piece, "i"))) && isTrue(piece, "si")) continue;
        if (isBody && !isPlainWall(piece)) {
            hadTrick = true;
            // The old f goes too, since AddMember doesn't look for an existing key and would leave
            // two. Removing an absent key does nothing.
            for (const char* key : {"f", "br", "bo", "ct", "hv", "ig", "lg", "rg"}) piece.RemoveMember(key);
            piece.AddMember("f", true, level.GetAllocator());
        }
        // PushBack moves: the old entry is null afterwards, which does no harm as poly is replaced
        // as a whole.
        pieces.PushBack(piece, level.GetAllocator());
    }
    body["poly"] = pieces;
    body.RemoveMember("switches");
    body.RemoveMember("pins");
    return hadTrick;
}

rapidjson::Document copyOf(const Json::Value& level) {
    rapidjson::Document copy;
    copy.CopyFrom(level, copy.GetAllocator());
    return copy;
}

// With one wall gone, a mirror or the roof, the shots must fail.
bool needsSomeWall(ShootingRange& range, const Json::Value& level, const Shots& shots) {
    const std::size_t count = Json::elements(Json::member(Json::member(level, "j"), "poly")).size();
    for (std::size_t i = 0; i < count; ++i) {
        // A fresh copy each time, so that exactly one piece is missing.
        rapidjson::Document changed = copyOf(level);
        Json::Value& pieces = changed["j"]["poly"];
        if (isPerson(pieces[static_cast<unsigned>(i)]) || isTrue(pieces[static_cast<unsigned>(i)], "by")) continue;
        const Json::Value& corner = Json::element(Json::member(pieces[static_cast<unsigned>(i)], "p"), 0);
        // A piece reaching from -320 or less to 320 or more counts as ground and stays; one from
        // -100 to 320 is taken away and tried.
        const bool isGround =
            Json::number(Json::element(corner, 0)) <= -320 && Json::number(Json::element(corner, 4)) >= 320;
        if (isGround) continue;
        pieces.Erase(pieces.Begin() + i);
        range.load(changed);
        const bool fails = range.play(shots).stars != 3;
        // Back to the whole level before the method can return, whichever way it goes.
        range.load(level);
        if (fails) return true;
    }
    return false;
}

bool standsFree(const ShootingRange& range, const Json::Value& middle) {
    const engine::Point place{static_cast<float>(Json::number(Json::element(middle, 0))),
                              static_cast<float>(Json::number(Json::element(middle, 1)))};
    // Fifteen points of a box 16 wide and 80 high around the middle; one covered point is enough
    // to fail.
    for (const float x : {-8.f, 0.f, 8.f})
        for (const float y : {-40.f, -20.f, 0.f, 20.f, 40.f})
            if (range.isCovered(place + engine::Point{x, y})) return false;
    return true;
}

// The share of the time in which the shots win, where lifts and the like come and go.
float openTimeOf(ShootingRange& range, const Shots& shots) {
    int won = 0;
    // The second argument runs from 2 to 11.75. Only three stars count, so 10 such plays of 40
    // give 0.25.
    for (int i = 0; i < moments; ++i) won += range.play(shots, 2 + 0.25f * static_cast<float>(i)).stars == 3;
    return static_cast<float>(won) / moments;
}

// Such as "0.5/4/30 s (a villain lives)"; empty: the shots always win.
std::string lostAfter(ShootingRange& range, const Shots& shots) {
    const std::vector<float> times = range.lostAfter(shots);
    if (times.empty()) return "";
    std::string text;
    for (const float time : times) text += engine::format("%s%.2g", text.empty() ? "" : "/", time);
    // The shots are played once more, at the first losing time, to learn the reason.
    return text + " s (" + range.play(shots, times.front()).missing() + ")";
}

// On every screen. What happens on the usual one is told as it is, the rest with its screen.
LevelWatch watchOnAll(ShootingRange& range) {
    LevelWatch all;
    for (const engine::Size screen : screens) {
        range.useScreen(screen);
        const LevelWatch watch = watchLevel(range);
        all.movesByDesign |= watch.movesByDesign;
        for (const std::string& fault : watch.faults) {
            // A fault already listed with its screen, such as "... on 480x320", begins with the
            // bare text, so it isn't added again for the next screen.
            const auto isSame = [&](const std::string& known) { return known.starts_with(fault); };
            if (std::ranges::any_of(all.faults, isSame)) continue;
            const bool isUsual = screen.width == usualScreen.width;
            all.faults.push_back(isUsual ? fault
                                         : fault + engine::format(" on %.0fx%.0f", screen.width, screen.height));
        }
    }
    range.useScreen(usualScreen);
    return all;
}

void judgeLuck(ShootingRange& range, LevelVerdict& verdict, const std::vector<ShotSearch::Try>& tries) {
    const std::size_t count = tries.size(), target = static_cast<std::size_t>(range.target());
    int stars = 0, wins = 0;
    for (int i = 0; i < luckyPlays; ++i) {
        Shots shots;
        // The picks look scattered but follow from i and k alone: with 1000 tries, play 1 takes
        // 97, 219, 341 and so on. tries mustn't be empty, as count is the divisor.
        for (std::size_t k = 0; k < target + extraShots; ++k)
            shots.push_back(
                tries[(97 * static_cast<std::size_t>(i) + 61 * k * (static_cast<std::size_t>(i) + 1)) % count].aim);
        // Three stars count as both, fewer as a win alone; a negative result is a loss.
        const int earned = range.play(shots).stars;
        stars += earned == 3;
        wins += earned >= 0;
    }
    verdict.luckyWins = static_cast<float>(wins) / luckyPlays;
    // With a target of one shot, the search's own share of winning aims is kept instead of the
    // sample.
    verdict.luckyStars = target == 1 ? verdict.winningAims : static_cast<float>(stars) / luckyPlays;
}

}  // namespace

bool LevelPlace::isFirstOfMode() const {
    // file is expected without its extension, as "-0.json" wouldn't match.
    return entry < 2 && file.ends_with("-0");
}

float LevelPlace::mostLuckyPlays() const {
    return entry < 8 && file.ends_with("-0") ? 0.2f : 0.1f;
}

Shots storedShots(const Json::Value& level) {
    Shots shots;
    for (const Json::Value& shot : Json::elements(Json::member(level, "shots")))
        shots.push_back({static_cast<float>(Json::number(Json::element(shot, 0))),
                         static_cast<float>(Json::number(Json::element(shot, 1)))});
    return shots;
}

LevelVerdict judgeLevel(ShootingRange& range, const Json::Value& level, ShotSearch& search, bool thorough) {
    LevelVerdict verdict;
    const Shots shots = storedShots(level);
    range.load(level);
    verdict.lostOn = range.lostOn(shots);
    const LevelWatch watch = watchOnAll(range);
    verdict.oddities = watch.faults;
    // A level that moves by design is asked for the share of time that works, as some losing
    // moments belong to it; the others should win after each wait tried.
    if (watch.movesByDesign)
        verdict.openTime = openTimeOf(range, shots);
    else
        verdict.lostAfter = lostAfter(range, shots);
    verdict.cover = range.cover();
    verdict.showsAll = range.showsAll();
    for (const Json::Value& piece : Json::elements(Json::member(Json::member(level, "j"), "poly"))) {
        verdict.hasHostages |= isTrue(piece, "hs");
        verdict.canHitItself |= isTrue(piece, "hki") || isTrue(piece, "hgki");
        verdict.standsFree &= !isPerson(piece) || standsFree(range, Json::member(piece, "ce"));
    }
    const ShootingRange::Result played = range.play(shots);
    verdict.bounces = played.bounces;
    verdict.hiddenTime = played.hiddenTime;
    verdict.fellsHostage = played.stars == 3 && played.hostagesFelled > 0;
    verdict.steadiness = ShotSearch::steadinessOf(range, shots);

    const std::vector<ShotSearch::Try>& tries = search.firstShots();
    const auto share = [&](auto counts) {
        return static_cast<float>(std::ranges::count_if(tries, counts)) / static_cast<float>(tries.size());
    };
    const auto wins = [](const ShotSearch::Try& t) { return t.result.stars == 3; };
    verdict.winningAims = search.winningAims();
    verdict.ownAims = share([](const ShotSearch::Try& t) { return t.result.isShooterKilled; });
    // The bool counts as 0 or 1: with the shooter killed, one death isn't enough, as 1 > 1 is
    // false, while 2 > 1 is true.
    verdict.hostageAims =
        share([](const ShotSearch::Try& t) { return t.result.hostagesKilled > t.result.isShooterKilled; });
    const Shots parts = range.villainParts();
    for (const engine::Point part : parts) verdict.straightAimWins |= range.play(Shots{part}).stars == 3;
    verdict.luckyStars = verdict.winningAims;
    // Levels with a target of one shot skip the sample unless thorough is set, so luckyWins keeps
    // its default there.
    if (thorough || range.target() > 1) judgeLuck(range, verdict, tries);

    rapidjson::Document frozen = copyOf(level);
    // With nothing to freeze, the trick can still be the grenades or a wall that the shots need.
    if (!freeze(frozen)) {
        verdict.needsTrick = range.throwsGrenades() || needsSomeWall(range, level, shots);
        return verdict;
    }
    // needsTrick and otherWays are both measured on the frozen level, so the real one is loaded
    // again after them.
    range.load(frozen);
    verdict.needsTrick = range.play(shots).stars != 3;
    // t.result comes from the search, so this counts aims that win there and on the frozen level
    // too; aims that failed in the search aren't replayed.
    verdict.otherWays = share([&](const ShotSearch::Try& t) { return wins(t) && range.play(Shots{t.aim}).stars == 3; });
    range.load(level);
    return verdict;
}

// Oddities come first, then the broken rules in table order. The limits are strict: with 8 of 40
// moments won openTime is 0.2 and passes, with 6 it is 0.15 and reads "can be won only 15 % of the
// time".
std::vector<std::string> LevelVerdict::faults(const LevelPlace& place) const {
    const struct {
        bool isFault;
        std::string text;
    } rules[] = {
        {!lostAfter.empty(), "isn't won after a wait of " + lostAfter},
        {openTime < shortestOpenTime, engine::format("can be won only %.0f %% of the time", 100 * openTime)},
        {!showsAll, "hides people or the shots left"},
        {!standsFree, "has somebody inside a wall"},
        {!lostOn.empty(), "the stored shots fail on some screens"},
        {fellsHostage, "the stored shots knock a hostage down"},
        {steadiness < 0.8f, "asks for too steady a hand"},
        {hiddenTime > longestHidden, "is thrown out of sight"},
        {luckyStars > place.mostLuckyPlays(), "is won by luck"},
        {straightAimWins && !place.isFirstOfMode(), "is won by aiming straight at a villain"},
        {!needsTrick && !place.isFirstOfMode(), "is won without its trick"},
        {otherWays > winningAims / 2, "is easier without its trick"},
        {(hasHostages || canHitItself) && hostageAims < 0.03f && ownAims < 0.25f,
         "hardly endangers those who must live"},
    };
    std::vector<std::string> found = oddities;
    for (const auto& rule : rules)
        if (rule.isFault) found.push_back(rule.text);
    return found;
}

float overlap(const ShootingRange::Cover& a, const ShootingRange::Cover& b) {
    const std::size_t all = (a | b).count();
    // What both cover over what either covers: 30 of 120 give 0.25. Two empty covers give 0 in
    // place of a division by zero.
    return all ? static_cast<float>((a & b).count()) / static_cast<float>(all) : 0;
}
