/*
 * Plays one level from a level file without a display and prints how the attempt ended. main reads
 * the arguments into a Request, builds a scene around a GameView, loads the level into it and
 * hands the view to an Attempt, which takes turns shooting and waiting until the level is decided
 * or the shots run out. Bad arguments, a missing level and an unwritten picture end in fail, with
 * exit code 2.
 */
#include "desktop/Attempt.h"
#include "desktop/LevelFile.h"
#include "desktop/StartUp.h"
#include "engine/Clock.h"
#include "engine/HeadlessScreen.h"
#include "engine/Random.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "engine/Text.h"
#include "play/GameView.h"
#include "services/Json.h"
#include "themes/ThemeManager.h"
#include "world/LevelDescriptor.h"

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <sstream>

namespace {

const std::string usage = engine::format(
    "tools/play-level FILE ENTRY [options]: plays a level without a display and tells how it ends\n"
    "  --shots \"X,Y X,Y ...\"  aims at these points, in design points from the field's centre, y down\n"
    "  --wait FRAMES          the longest wait after each shot (%d)\n"
    "  --size WxH             of the screen, up to 8192x8192 (540x960)\n"
    "  --picture FILE         write the last frame as a PNG\n",
    Attempt::longestWait);

struct Request {
    std::string file, picture;
    int entry = 0;
    std::vector<engine::Point> shots;
    int wait = Attempt::longestWait;
    engine::Size size{540, 960};
};

// Writes to stderr, which keeps errors apart from the report on stdout, and returns the exit code
// for main to pass on.
int fail(const std::string& reason) {
    std::fprintf(stderr, "%s\n%s", reason.c_str(), usage.c_str());
    return 2;
}

// The trailing %c catches leftovers: "3,4" gives 2 matches and passes, while "3,4x" gives 3 and
// "3" gives 1, and both fail. Empty text is valid and adds no shots. Points read before a bad word
// stay in the list, but main gives up then.
bool readShots(const std::string& text, std::vector<engine::Point>& shots) {
    std::istringstream words(text);
    for (std::string word; words >> word;) {
        engine::Point point;
        char end = 0;
        if (std::sscanf(word.c_str(), "%f,%f%c", &point.x, &point.y, &end) != 2) return false;
        // %f also accepts "nan" and "inf", which are no points to aim at.
        if (!std::isfinite(point.x) || !std::isfinite(point.y)) return false;
        shots.push_back(point);
    }
    return true;
}

bool readOption(const std::string& name, const char* value, Request& request) {
    char end = 0;
    if (name == "--shots") return readShots(value, request.shots);
    if (name == "--wait") return std::sscanf(value, "%d%c", &request.wait, &end) == 1 && request.wait > 0;
    if (name == "--picture") request.picture = value;
    return name == "--picture" || (name == "--size" && readSize(value, request.size));
}

}  // namespace

int main(int count, char** arguments) {
    if (printHelp(count, arguments, usage.c_str())) return 0;
    Request request;
    char end = 0;
    if (count < 3 || std::sscanf(arguments[2], "%d%c", &request.entry, &end) != 1) return fail("Which level?");
    request.file = arguments[1];
    // Options come in pairs of name and value, so a name at the very end is caught before its
    // value would be read.
    for (int i = 3; i < count; i += 2) {
        if (i + 1 == count) return fail(std::string(arguments[i]) + " needs a value");
        if (!readOption(arguments[i], arguments[i + 1], request))
            return fail(std::string("What ") + arguments[i] + " " + arguments[i + 1] + " means is unknown");
    }

    // Declared before the screen and the levels, so it is destroyed after them.
    const engine::ObjectPool pool;
    startTool();
    engine::Random::seed(1);
    engine::Clock::setManual(0);

    using engine::HeadlessScreen;
    const HeadlessScreen screen(request.size,
                                request.picture.empty() ? HeadlessScreen::Kind::None : HeadlessScreen::Kind::Pictures);
    measureScreen(request.size);
    std::string error;
    const rapidjson::Document levels = readLevels(request.file, error);
    // The entry is looked up only if the file was read, so error keeps the first reason for the
    // message below.
    const rapidjson::Value* level = error.empty() ? findEntry(levels, request.entry, error) : nullptr;
    if (!level) return fail(error);
    engine::Scene* scene = engine::Scene::create();
    GameView* view = GameView::create();
    scene->addChild(view);
    view->hideSkip = !hasSkipButton(request.file);
    view->showPowerUps = true;
    view->updateButtonVisibility();
    view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    view->layout();
    view->perfectShots = LevelDescriptor::shotTargetOf(*level);
    view->loadLevel(Json::member(*level, "j"));
    engine::Scenes::run(scene);

    Attempt attempt(view);
    attempt.wait(request.wait);  // for what falls at the start
    for (const engine::Point shot : request.shots) {
        // Checked before each shot, so those left over after the end are dropped.
        if (attempt.isDecided()) break;
        attempt.shoot(shot);
        attempt.wait(request.wait);
    }
    std::printf("%s\n", attempt.report().c_str());
    // The report is printed by now: a failed picture changes the exit code, not the result.
    if (!request.picture.empty() && !engine::Renderer::instance().savePicture(request.picture))
        return fail("The picture " + request.picture + " can't be written");
    return 0;
}
