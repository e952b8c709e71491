/*
 * Turns the command line into an Options value, or into a reason why it can't be understood. After
 * the program's name the arguments are read as pairs of option and value. Options that are plain
 * text go through a table of pointers, while size, frames, clock and remote values are converted
 * on their own; both ways report through the same flag. The first pair that fails ends the
 * reading. Text values such as file names are taken as they are, and nothing is opened here.
 */
#include "desktop/Options.h"

#include "desktop/StartUp.h"

#include <cstdlib>
#include <ctime>

// The defaults in brackets repeat the initial values in Options, so a change there has to be made
// here too.
const char* const Options::usage =
    "./run [options]: the mouse is the finger, and Escape the back key\n"
    "  --size WxH          size of the window or picture, up to 8192x8192 (540x960)\n"
    "  --frames N          stop after N frames\n"
    "  --picture FILE      write the last frame as a PNG; \"none\" plays fast, without drawing\n"
    "  --touches FILE      touches by frame, one a line: FRAME press|move|lift X Y [FINGER], FRAME cancel [FINGER]\n"
    "                      for a finger that the phone takes away, or FRAME back; X and Y are pixels from the\n"
    "                      bottom-left corner, Y up, and the finger is 0 unless given\n"
    "  --level FILE:ENTRY  open a level of a level file\n"
    "  --theme NAME        how the level looks (--theme list names them)\n"
    "  --gallery NAME      show a sheet of what the game draws (--gallery list names them)\n"
    "  --screen NAME       open a popup or screen of the game (--screen list names them)\n"
    "  --data FOLDER       where progress and settings are kept (~/.local/share/quenvar)\n"
    "  --clock \"DATE TIME\" the local time when phone and server start, such as \"2027-03-01 12:00\"\n"
    "  --video END         how stand-in videos end: paid, atonce, unpaid, unanswered or notready\n"
    "  --remote KEY=VALUE  a value of the remote configuration; can be given again\n"
    "  --log-events FILE   write what the game reports to its partner, a line of JSON for each call\n";

namespace {

// The whole text has to fit: strptime gives null when it doesn't, or else the place where it
// stopped, so "2027-03-01 12:00x" is refused. The format has no seconds, and they stay at the zero
// of the initializer.
std::optional<std::int64_t> localTime(const char* text) {
    std::tm moment{};
    const char* const end = strptime(text, "%Y-%m-%d %H:%M", &moment);
    if (!end || *end) return {};
    // A zero would mean standard time, and a date in summer would come out an hour late where
    // clocks change.
    moment.tm_isdst = -1;  // as the date has it
    return std::mktime(&moment);
}

}  // namespace

std::optional<Options> parseOptions(int count, const char* const* arguments, std::string& error) {
    Options options;
    // The pointers lead into the local options above, so a row is enough to add a text option.
    // Given twice, the later value stays.
    const struct {
        const char* name;
        std::string* value;
    } texts[] = {{"--picture", &options.picture}, {"--touches", &options.touches}, {"--gallery", &options.gallery},
                 {"--screen", &options.screen},   {"--level", &options.level},     {"--theme", &options.theme},
                 {"--data", &options.dataFolder}, {"--video", &options.video},     {"--log-events", &options.eventLog}};

    for (int i = 1; i < count; ++i) {
        const std::string name = arguments[i];
        // This comes before the name is looked at, so an unknown option at the end also "needs a
        // value".
        if (i + 1 >= count) {
            error = name + " needs a value.";
            return {};
        }
        // Steps over the value, which is therefore not read as an option even if it begins with
        // dashes.
        const char* const value = arguments[++i];
        bool known = false;
        for (const auto& text : texts) {
            if (name != text.name) continue;
            *text.value = value;
            known = true;
        }
        if (name == "--size") {
            known = readSize(value, options.size);
        } else if (name == "--frames") {
            // atoi gives 0 for text that doesn't start with a number, which the next line refuses
            // along with negative counts.
            options.frames = std::atoi(value);
            known = options.frames > 0;
        } else if (name == "--clock") {
            options.clock = localTime(value);
            known = options.clock.has_value();
        } else if (name == "--remote") {
            const std::string setting = value;
            // The first equals sign divides, so "a=b=c" sets "a" to "b=c", and "a=" sets an empty
            // value.
            const std::size_t equals = setting.find('=');
            known = equals != std::string::npos;
            if (known) options.remote[setting.substr(0, equals)] = setting.substr(equals + 1);
        }
        // Reached with an unknown name as well as with a known one whose value was refused.
        if (!known) {
            error = "What " + name + " " + value + " means is unknown.";
            return {};
        }
    }
    return options;
}
