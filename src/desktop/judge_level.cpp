/*
 * Judges levels from a file or from standard input and prints a verdict, JSON or a share of
 * winning aims for each. A file's levels are dealt out to forked processes, which send numbered
 * lines through one pipe; the parent sorts them by entry and prints. Levels from standard input
 * are answered one after another in this process. Either way a level goes through judge(), which
 * loads it into a ShootingRange, may replace its shots by ones it finds, and words the result.
 * When a whole file is judged for people, its levels are also compared with each other.
 */
#include "desktop/LevelFile.h"
#include "desktop/LevelJudge.h"
#include "desktop/ShotSearch.h"
#include "desktop/StartUp.h"
#include "engine/Clock.h"
#include "engine/HeadlessScreen.h"
#include "engine/Random.h"
#include "engine/Text.h"

#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>
#include <sys/wait.h>
#include <unistd.h>
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <map>

namespace {

constexpr const char* usage =
    "tools/judge-level FILE [ENTRY] [options]: plays levels in many ways and tells how good they are\n"
    "  --json      for programs: one object a level\n"
    "  --aims      only how many in a hundred aims earn three stars: the mean, and each level with one shot\n"
    "  --jobs N    how many levels at a time (4)\n"
    "  --find      look for the shots that win instead of taking the stored ones, which are only hints\n"
    "FILE can be -: then each line of the standard input is a level, and is answered by one line.\n";

// An entry of -1 stands for every level of the file, and jobs is later cut to the number of
// levels.
struct Request {
    std::string file;
    int entry = -1, jobs = 4;
    bool asJson = false, onlyAims = false, findsShots = false;
};

// Gives back the exit code, so that main can return it directly.
int fail(const std::string& reason) {
    std::fprintf(stderr, "%s\n%s", reason.c_str(), usage);
    return 2;
}

// Takes a share from 0 to 1: 0.256 becomes "26 %".
std::string percent(float share) {
    return engine::format("%.0f %%", static_cast<double>(100 * share));
}

std::string joined(const std::vector<std::string>& words) {
    std::string text;
    for (const std::string& word : words) text += (text.empty() ? "" : ", ") + word;
    return text;
}

// One line for people: the place, the shares, then the faults or "good", and at the end what it
// was lost on.
std::string lineFor(const LevelVerdict& verdict, const LevelPlace& place) {
    std::string text = engine::format("%s:%d", place.file.c_str(), place.entry);
    // Fills up to 14 columns and leaves one space at least: a place of 6 letters gets 8 spaces,
    // one of 20 gets 1.
    text += std::string(std::max<std::size_t>(14, text.size() + 1) - text.size(), ' ');
    text += "steady " + percent(verdict.steadiness) + ", by luck " + percent(verdict.luckyStars) + " (" +
            percent(verdict.luckyWins) + " at all)";
    if (verdict.hasHostages) text += ", hits a hostage " + percent(verdict.hostageAims);
    if (verdict.canHitItself) text += ", hits the shooter " + percent(verdict.ownAims);
    const std::vector<std::string> faults = verdict.faults(place);
    text += faults.empty() ? ": good" : ": " + joined(faults);
    if (!verdict.lostOn.empty()) text += " (" + joined(verdict.lostOn) + ")";
    return text;
}

// The shots are passed in because the verdict doesn't hold them here. They are rounded to whole
// numbers, and the other values keep at most three decimals.
std::string jsonFor(const LevelVerdict& verdict, const LevelPlace& place, const Shots& shots) {
    rapidjson::StringBuffer text;
    rapidjson::Writer<rapidjson::StringBuffer> json(text);
    json.SetMaxDecimalPlaces(3);
    const auto list = [&](const char* key, const std::vector<std::string>& words) {
        json.Key(key);
        json.StartArray();
        for (const std::string& word : words) json.String(word.c_str());
        json.EndArray();
    };
    json.StartObject();
    json.Key("file");
    json.String(place.file.c_str());
    json.Key("entry");
    json.Int(place.entry);
    json.Key("shots");
    json.StartArray();
    for (const engine::Point shot : shots) {
        json.StartArray();
        json.Int(static_cast<int>(std::lround(shot.x)));
        json.Int(static_cast<int>(std::lround(shot.y)));
        json.EndArray();
    }
    json.EndArray();
    const struct {
        const char* key;
        float share;
    } shares[] = {{"steadiness", verdict.steadiness}, {"luckyStars", verdict.luckyStars},
                  {"luckyWins", verdict.luckyWins},   {"winningAims", verdict.winningAims},
                  {"otherWays", verdict.otherWays},   {"hostageAims", verdict.hostageAims},
                  {"ownAims", verdict.ownAims}};
    for (const auto& row : shares) {
        json.Key(row.key);
        json.Double(static_cast<double>(row.share));
    }
    json.Key("bounces");
    json.Int(verdict.bounces);
    json.Key("hiddenTime");
    json.Double(static_cast<double>(verdict.hiddenTime));
    list("lostOn", verdict.lostOn);
    list("faults", verdict.faults(place));
    json.EndObject();
    return text.GetString();
}

// The skip button and the screen are set before the level is loaded, and the search is built on
// the loaded range. The level may be changed, so callers pass a document of their own.
std::string judge(ShootingRange& range, rapidjson::Document& level, const LevelPlace& place, const Request& request) {
    range.withSkipButton = hasSkipButton(place.file);
    range.useScreen(usualScreen);
    range.load(level);
    ShotSearch search(range);
    // The share is only told for levels with one shot; printAims() knows the dash and leaves it
    // out of the mean.
    if (request.onlyAims) return range.target() == 1 ? engine::format("%.1f", 100.0 * search.winningAims()) : "-";
    if (request.findsShots) {
        // The stored shots are where the search starts, not what it must return.
        const Shots shots = search.find(storedShots(level));
        rapidjson::Value list(rapidjson::kArrayType);
        auto& memory = level.GetAllocator();
        for (const engine::Point shot : shots)
            list.PushBack(rapidjson::Value(rapidjson::kArrayType).PushBack(shot.x, memory).PushBack(shot.y, memory),
                          memory);
        // The found shots take the place of the stored ones in the level itself, since
        // storedShots() reads them from there for the JSON below. Without the removal there would
        // be two members of that name, and a lookup finds the first.
        level.RemoveMember("shots");
        level.AddMember("shots", list, memory);
        if (shots.empty() && request.asJson)
            return engine::format(R"({"shots":[],"faults":["isn't won with %d shot%s: %s"]})", range.target(),
                                  range.target() == 1 ? "" : "s", search.missing().c_str());
        // With three shots allowed and two found, "tr" becomes 2. The level is then loaded again
        // and the search made anew, as both still went by the old number.
        if (static_cast<int>(shots.size()) < range.target()) {  // it takes fewer than allowed
            level["tr"] = static_cast<int>(shots.size());
            range.load(level);
            search = ShotSearch(range);
        }
    }
    const LevelVerdict verdict = judgeLevel(range, level, search, !request.findsShots);
    return request.asJson ? jsonFor(verdict, place, storedShots(level)) : lineFor(verdict, place);
}

// Uses one range for all lines. A line that isn't a level gets an empty answer, so that answers
// still match the lines one to one.
void answerLines(const Request& request) {
    ShootingRange range;
    for (std::string line; std::getline(std::cin, line);) {
        rapidjson::Document level;
        level.Parse(line.c_str());
        if (level.IsObject() && level.HasMember("j"))
            std::cout << judge(range, level,
                               {Json::text(Json::member(level, "file")), Json::integer(Json::member(level, "entry"))},
                               request);
        std::cout << std::endl;  // also tells that this one is done
    }
}

// Each process takes every Nth level and tells its lines by their number.
std::map<int, std::string> judgeInParallel(const rapidjson::Document& levels, const std::vector<int>& entries,
                                           const std::string& name, const Request& request) {
    // All processes write into this one pipe. POSIX keeps a write of up to PIPE_BUF bytes in one
    // piece, so such lines don't get mixed.
    int ends[2];
    if (pipe(ends) != 0) return {};
    // Text still in the buffer would be copied by each fork and printed again when the child
    // exits.
    std::fflush(stdout);
    for (int job = 0; job < request.jobs; ++job) {
        // The parent only goes on forking; what follows runs in the child.
        if (fork() != 0) continue;
        ShootingRange range;
        // With ten levels and four jobs, job 1 takes the positions 1, 5 and 9.
        for (std::size_t i = job; i < entries.size(); i += request.jobs) {
            rapidjson::Document level;
            level.CopyFrom(levels[entries[i]], level.GetAllocator());
            const std::string line =
                std::to_string(entries[i]) + " " + judge(range, level, {name, entries[i]}, request) + "\n";
            if (write(ends[1], line.data(), line.size()) < 0) break;
        }
        // The child has to end here, or it would go on with the parent's loop and fork more.
        std::exit(0);  // takes its temporary folder away
    }
    // While the parent holds a writing end itself, read() never reports the end.
    close(ends[1]);
    std::string text;
    char part[4096];
    // Reads to the end before waiting: children block once the pipe is full, and a parent that
    // waited first would wait forever.
    for (ssize_t size; (size = read(ends[0], part, sizeof part)) > 0;) text.append(part, size);
    close(ends[0]);
    while (wait(nullptr) > 0) {
    }

    std::map<int, std::string> lines;
    // Each line is its entry, a space and the answer. The map puts them in order, whatever order
    // the processes finished in.
    for (std::size_t start = 0, end; (end = text.find('\n', start)) != std::string::npos; start = end + 1) {
        const std::size_t space = text.find(' ', start);
        lines[std::atoi(&text[start])] = text.substr(space + 1, end - space - 1);
    }
    return lines;
}

// How hard a file is.
void printAims(const std::map<int, std::string>& shares, const std::string& name) {
    float sum = 0;
    int count = 0;
    std::string all;
    for (const auto& [entry, share] : shares) {
        all += " " + share;
        if (share == "-") continue;  // takes more than one shot
        sum += std::strtof(share.c_str(), nullptr);
        ++count;
    }
    std::printf("%s: %.1f %%:%s\n", name.c_str(), static_cast<double>(sum) / std::max(count, 1), all.c_str());
}

// Levels of one file must look different.
void compareLevels(const rapidjson::Document& levels, const std::string& name) {
    // Loads each level once and keeps what it covers, then compares each pair once: four levels
    // make six pairs. The numbers printed are entries, since the covers are kept in the file's
    // order.
    ShootingRange range;
    range.useScreen(usualScreen);
    std::vector<ShootingRange::Cover> covers;
    for (const Json::Value& level : levels.GetArray()) {
        range.load(level);
        covers.push_back(range.cover());
    }
    for (std::size_t b = 1; b < covers.size(); ++b)
        for (std::size_t a = 0; a < b; ++a)
            if (const float shared = overlap(covers[a], covers[b]); shared > mostOverlap)
                std::printf("%s: %zu and %zu look alike, they share %s of what they cover\n", name.c_str(), a, b,
                            percent(shared).c_str());
}

}  // namespace

int main(int count, char** arguments) {
    if (printHelp(count, arguments, usage)) return 0;
    Request request;
    for (int i = 1; i < count; ++i) {
        const std::string word = arguments[i];
        // Catches whatever follows a number: "4" reads one value, but "4x" reads two and is
        // refused. The first word without a dash is the file, even if it is a number; the next one
        // is the entry.
        char end = 0;
        if (word == "--json")
            request.asJson = true;
        else if (word == "--aims")
            request.onlyAims = true;
        else if (word == "--find")
            request.findsShots = true;
        else if (word == "--jobs" && i + 1 < count && std::sscanf(arguments[i + 1], "%d%c", &request.jobs, &end) == 1 &&
                 request.jobs > 0)
            ++i;
        else if (request.file.empty() && (word == "-" || word[0] != '-'))
            request.file = word;
        else if (std::sscanf(word.c_str(), "%d%c", &request.entry, &end) != 1 || request.entry < 0)
            return fail("What " + word + " means is unknown");
    }
    if (request.file.empty()) return fail("Which levels?");

    // Set up before any fork, so every process inherits the same seed and a clock that stands
    // still, and a run can be repeated.
    const engine::ObjectPool pool;
    startTool();
    engine::Random::seed(1);
    engine::Clock::setManual(0);
    const engine::HeadlessScreen screen({540, 960}, engine::HeadlessScreen::Kind::None);

    if (request.file == "-") {
        answerLines(request);
        return 0;
    }
    std::string error;
    const rapidjson::Document levels = readLevels(request.file, error);
    if (!error.empty()) return fail(error);
    // Checks the whole file before any process starts, even if only one entry is wanted.
    for (const Json::Value& level : levels.GetArray())
        if (!level.IsObject() || !level.HasMember("j")) return fail(request.file + " holds what is no level.");
    const int last = static_cast<int>(levels.Size()) - 1;
    if (request.entry > last) return fail(engine::format("The last level is %d", last));

    std::vector<int> entries;
    for (int i = 0; i <= last; ++i)
        if (request.entry < 0 || request.entry == i) entries.push_back(i);
    // No process starts without a level: one entry means one job.
    request.jobs = std::min(request.jobs, static_cast<int>(entries.size()));
    const std::string name = std::filesystem::path(request.file).stem().string();
    const std::map<int, std::string> lines = judgeInParallel(levels, entries, name, request);
    if (request.onlyAims) {
        printAims(lines, name);
        return 0;
    }
    for (const auto& [entry, line] : lines) std::puts(line.c_str());
    // Only for a whole file and for people, as these lines would break the rule of one JSON object
    // a level.
    if (request.entry < 0 && !request.asJson) compareLevels(levels, name);
    return 0;
}
