#include "ads/VorlanManager.h"
#include "desktop/CallLog.h"
#include "desktop/ChosenLevel.h"
#include "desktop/DuelRival.h"
#include "desktop/Gallery.h"
#include "desktop/Options.h"
#include "desktop/Partner.h"
#include "desktop/PhoneHelpers.h"
#include "desktop/Screens.h"
#include "desktop/StartUp.h"
#include "desktop/TouchScript.h"
#include "desktop/Window.h"
#include "engine/Audio.h"
#include "engine/Clock.h"
#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "play/GameView.h"
#include "scenes/GameScene.h"
#include "shell/GameApplication.h"
#include "shell/InitializationManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"

#include <strings.h>
#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <optional>
#include <thread>

namespace {

// Two seconds of play, for a run offscreen that was given no number of frames.
constexpr int framesWithoutDisplay = 120;

int fail(const std::string& reason) {
    std::fprintf(stderr, "%s\nTry ./run --help\n", reason.c_str());
    return 2;
}

// The result ends with a slash, as the folder from the options does once main has added one.
// Without a home it falls back to /tmp.
std::string defaultDataFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME")) return std::string(data) + "/quenvar/";
    const char* home = std::getenv("HOME");
    return std::string(home ? home : "/tmp") + "/.local/share/quenvar/";
}

// As large as wanted, or smaller in the same shape.
engine::Size fitted(engine::Size wanted, engine::Size room) {
    // The 1 in the list keeps it from growing. A wish of 1080 by 1920 in a room of 1000 by 960
    // gives the factor 0.5, and so 540 by 960.
    const float part = std::min({1.f, room.width / wanted.width, room.height / wanted.height});
    return {std::floor(wanted.width * part), std::floor(wanted.height * part)};
}

// What can be chosen, when an option's value is "list".
bool printList(const Options& options) {
    // Answers just the first option that is "list", and main then ends. Screens and galleries come
    // from plain lists, but the themes need the tool started and a pool around it.
    if (options.screen == "list") {
        for (const GameScreen& screen : gameScreens()) std::puts(screen.name);
    } else if (options.gallery == "list") {
        for (const Gallery& gallery : galleries()) std::puts(gallery.name);
    } else if (options.theme == "list") {
        const engine::ObjectPool pool;
        startTool();
        for (const auto& theme : ThemeManager::sharedInstance().themes) std::puts(theme->name.c_str());
    } else {
        return false;
    }
    return true;
}

// By its name in any case.
Theme* findTheme(const std::string& name) {
    for (const auto& theme : ThemeManager::sharedInstance().themes)
        if (strcasecmp(theme->name.c_str(), name.c_str()) == 0) return theme.get();
    return nullptr;
}

// The level, screen or gallery that the options ask for, at once. False names the reason in `error`.
bool showChosen(const Options& options, std::string& error) {
    // Launches first, then checks the theme, as the names come from the ThemeManager. A gallery
    // wins over a screen or level and runs in a scene of its own.
    const engine::ObjectPool pool;
    InitializationManager::sharedInstance().launch();
    Theme* theme = options.theme.empty() ? nullptr : findTheme(options.theme);
    if (!theme && !options.theme.empty()) error = "There is no theme " + options.theme + ".";
    if (theme && options.level.empty()) error = "--theme needs a --level.";
    if (!error.empty()) return false;
    if (!options.gallery.empty()) {
        for (const Gallery& gallery : galleries()) {
            if (options.gallery != gallery.name) continue;
            engine::Scene* scene = engine::Scene::create();
            scene->addChild(gallery.make());
            engine::Scenes::run(scene);
            return true;
        }
        error = "There is no gallery " + options.gallery + ".";
        return false;
    }
    // The scene at the bottom, over which a screen is opened or a level is pushed.
    engine::Scenes::run(sceneBelowScreens());
    // A screen is sure to be named here: main comes here only if some option was given, and a
    // theme alone was refused above. That it exists was checked in main, so the result isn't
    // tested.
    if (options.level.empty()) {
        findGameScreen(options.screen)->open();
        return true;
    }
    GameScene* scene = ChosenLevel(options.level).open(error);
    if (!scene) return false;
    if (theme) {
        scene->gameView->setCurrentTheme(theme);
        // The level has been opened already, so it is reset to begin again with the chosen theme,
        // before its scene is shown.
        scene->gameView->doreset();
    }
    engine::Scenes::push(scene);
    return true;
}

// One frame each 1/60 s, whatever the display does: by the clock when somebody watches, and else as
// fast as it can, with a picture of the last one.
void play(Window* window, const TouchScript& touches, int frames, bool watched) {
    using Seconds = std::chrono::duration<double>;
    auto last = std::chrono::steady_clock::now();
    bool isOver = false;
    // With frames at 0 the count is never reached, and only closing the window or the end of the
    // game stops the loop. With 120 the last frame is number 119.
    for (int frame = 0; !isOver; ++frame) {
        if (window && !window->readEvents()) break;
        // Comes before the step, so that a touch counts in its own frame.
        touches.play(frame);
        float seconds = engine::Frame::interval;
        if (watched) {
            // Waits for one interval since the last frame and then measures what really passed, so
            // that a late frame hands on its longer time.
            std::this_thread::sleep_until(last + Seconds(engine::Frame::interval));
            const auto now = std::chrono::steady_clock::now();
            seconds = static_cast<float>(Seconds(now - last).count());
            last = now;
        }
        // While a video plays, the game isn't stepped at all.
        const bool isVideo = Partner::playVideo(seconds);
        if (!isVideo) watched ? engine::Frame::stepMeasured(seconds) : engine::Frame::step(seconds, false);
        isOver = frame + 1 == frames || engine::Application::instance()->isEnding() || !engine::Scenes::running();
        // A video on the last frame isn't drawn over.
        if (isOver && !isVideo && !watched) engine::Frame::draw();
        if (window) window->show();
    }
}

}  // namespace

// The steps build on each other: the clock is set before it is made manual, and the window can't
// open until the game asks for it.
int main(int count, char** arguments) {
    if (printHelp(count, arguments, Options::usage)) return 0;
    std::string error;
    const std::optional<Options> parsed = parseOptions(count, arguments, error);
    if (!parsed) return fail(error);
    Options options = *parsed;
    if (printList(options)) return 0;
    if (!options.screen.empty() && !findGameScreen(options.screen))
        return fail("There is no screen " + options.screen + ".");

    const engine::Size room = Window::room();
    // An empty room means that there is no display; asking for a picture also keeps the game
    // offscreen. Only a window that is seen gets fitted to the display.
    const bool offscreen = !options.picture.empty() || room == engine::Size();
    if (!offscreen) options.size = fitted(options.size, room);

    GameApplication game;
    useAssetFolder();
    if (options.level.empty() || ChosenLevel(options.level).isOfGame()) {
        const std::string data = options.dataFolder.empty() ? defaultDataFolder() : options.dataFolder + "/";
        // A folder that was asked for must work, or the run ends. The usual one may fail, and then
        // the game goes on with a warning.
        if (!engine::Files::setWritableFolder(data)) {
            const std::string reason = "The folder " + data + " can't be written";
            if (!options.dataFolder.empty()) return fail(reason + ".");
            std::printf("%s: progress is lost at the end.\n", reason.c_str());
        }
    }  // any other level is played on progress that nobody keeps
    PhoneHelpers::instance().registerAll();
    Partner::registerHandlers();
    DuelConnection::use(&DuelRival::instance());
    VorlanManager::sharedInstance().remoteConfiguration = options.remote;
    if (!Partner::setVideoEnd(options.video)) return fail("A video can't end with " + options.video + ".");
    if (!options.eventLog.empty() && !CallLog::open(options.eventLog))
        return fail(options.eventLog + " can't be written.");

    TouchScript touches;
    if (!options.touches.empty()) {
        std::ifstream file(options.touches);
        // Linux lets a folder be opened as a stream, so that is tested apart.
        if (!file || std::filesystem::is_directory(options.touches)) return fail(options.touches + " can't be read.");
        if (!touches.read({std::istreambuf_iterator<char>(file), {}}, error))
            return fail("This line of " + options.touches + " can't be understood: " + error);
    }

    if (options.clock) engine::Clock::setNow(*options.clock);
    if (offscreen) {
        engine::Audio::useRecorder();
        // Starts from the clock's present time, which keeps a time chosen by the option just
        // above.
        engine::Clock::setManual(engine::Clock::now());  // time goes with the frames, however long they take
    }
    std::optional<Window> window;
    const bool isDrawn = options.picture != Options::noPicture;
    // The game calls this when it wants its view. The screen's size is set even without a window,
    // as layouts need it. When no picture is wanted it succeeds without one, and play() then gets
    // no window.
    game.viewOpener = [&](const std::string& title) {
        engine::Frame::setScreenSize(options.size);
        return !isDrawn || window.emplace(title, options.size, game.contextAttributes(), offscreen).isOpen();
    };
    // Any one of these options means that the game is only prepared, and showChosen() decides what
    // is seen.
    const bool isWholeGame =
        options.level.empty() && options.theme.empty() && options.screen.empty() && options.gallery.empty();
    if (!(isWholeGame ? game.didFinishLaunching() : game.prepare())) {
        return fail(offscreen ? "Nothing can be drawn: Mesa's software renderer, libgl1-mesa-dri, is missing."
                              : "This display has no OpenGL ES 2.0: with --picture FILE the game plays without one.");
    }
    if (!isWholeGame && !showChosen(options, error)) return fail(error);

    if (offscreen && options.picture.empty()) {
        // Whether the run is offscreen and drawn is settled by now, so the name given here only
        // matters for saving.
        options.picture = "quenvar.png";
        std::printf("There is no display: the game plays offscreen and leaves a picture in %s.\n",
                    options.picture.c_str());
    }
    play(window ? &*window : nullptr, touches, offscreen && options.frames == 0 ? framesWithoutDisplay : options.frames,
         !offscreen);
    // Saved while the scenes and the window are still there. A run in a visible window has no
    // picture name and skips this.
    if (isDrawn && !options.picture.empty() && !engine::Renderer::instance().savePicture(options.picture))
        return fail("The picture " + options.picture + " can't be written.");
    // The scenes go first, while the game and the window that they use still exist.
    engine::Scenes::clear();
    return 0;
}
