/*
 * Opens an SDL window with an OpenGL ES 2 context and turns SDL's events into the engine's touches
 * and keys. The context doubles as the state: without one the window counts as closed or in the
 * background, and show does nothing. readEvents drives the changes between background and
 * foreground through setInBackground, which deletes the context and has makeContext build another.
 */
#include "desktop/Window.h"

#include "engine/Log.h"
#include "engine/Renderer.h"
#include "engine/Touch.h"

#include <SDL.h>
#include <cstdlib>
#include <utility>

namespace {

// The mouse and the fingers share one range of numbers, so SDL's finger 0 becomes 1 and can't be
// taken for the mouse.
constexpr int mouse = 0, firstFinger = 1;
constexpr int titleBar = 40;  // as high as any

SDL_Window* sdl(void* window) {
    return static_cast<SDL_Window*>(window);
}

}  // namespace

engine::Size Window::room() {
    if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) return {};
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland");  // else SDL draws unseen when neither answers
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return {};
    SDL_Rect area{};
    SDL_GetDisplayUsableBounds(0, &area);
    // Ends what was begun for the measurement, so that the constructor can start the video part
    // with another driver.
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return {static_cast<float>(area.w), static_cast<float>(area.h - titleBar)};
}

Window::Window(const std::string& title, engine::Size size, const engine::ContextAttributes& attributes, bool offscreen)
    : size(size) {
    // SDL picks its driver when the video part starts, so the hint has to come first.
    if (offscreen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        engine::log("No picture: %s", SDL_GetError());
        return;
    }
    const struct {
        SDL_GLattr attribute;
        int value;
    } wanted[] = {
        {SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES},
        {SDL_GL_CONTEXT_MAJOR_VERSION, 2},
        {SDL_GL_CONTEXT_MINOR_VERSION, 0},
        {SDL_GL_RED_SIZE, attributes.red},
        {SDL_GL_GREEN_SIZE, attributes.green},
        {SDL_GL_BLUE_SIZE, attributes.blue},
        {SDL_GL_ALPHA_SIZE, attributes.alpha},
        {SDL_GL_DEPTH_SIZE, attributes.depth},
        {SDL_GL_STENCIL_SIZE, attributes.stencil},
        {SDL_GL_MULTISAMPLESAMPLES, attributes.samples},
    };
    // SDL chooses the window's pixel format by these, so they must be set before the window is
    // created.
    for (const auto& row : wanted) SDL_GL_SetAttribute(row.attribute, row.value);

    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              static_cast<int>(size.width), static_cast<int>(size.height), SDL_WINDOW_OPENGL);
    if (makeContext()) engine::Renderer::instance().begin();
}

// Serves both the first opening and each return from the background. The swap interval belongs to
// the current context, so it is set again for every new one.
bool Window::makeContext() {
    if (window) context = SDL_GL_CreateContext(sdl(window));
    if (!context) engine::log("No picture: %s", SDL_GetError());
    SDL_GL_SetSwapInterval(0);  // the loop keeps the time
    return context;
}

Window::~Window() {
    // The renderer ends while its context still exists, and the context goes before the window it
    // belongs to.
    if (context) {
        engine::Renderer::instance().end();
        SDL_GL_DeleteContext(context);
    }
    if (window) SDL_DestroyWindow(sdl(window));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

engine::Point Window::place(int x, int y) const {
    // SDL counts y from the top, the game from the bottom: in a window 960 high, 100 becomes 860.
    return {static_cast<float>(x), size.height - static_cast<float>(y)};
}

// As on a phone, where the GL context goes with the window: whatever comes back gets a new one.
void Window::setInBackground(bool away) {
    // Nothing to do when the state is already right: minimizing may report both minimized and
    // hidden, and the game must hear of it once.
    if (away == !context) return;
    engine::Application& game = *engine::Application::instance();
    if (away) {
        // The game is told while it still has its context. On the way back it is told only once a
        // new one exists; if that fails, the next event of this kind tries again.
        game.didEnterBackground();
        SDL_GL_DeleteContext(std::exchange(context, nullptr));
    } else if (makeContext()) {
        game.willEnterForeground();
    }
}

bool Window::readEvents() {
    namespace Input = engine::Input;
    for (SDL_Event event; SDL_PollEvent(&event);) {
        // SDL gives fingers as fractions of the window: in one of 540x960, (0.5, 0.25) becomes
        // (270, 720). The values mean something only in the finger cases below.
        const engine::Point finger{event.tfinger.x * size.width, (1 - event.tfinger.y) * size.height};
        const int fingerId = firstFinger + static_cast<int>(event.tfinger.fingerId);
        switch (event.type) {
            case SDL_QUIT:
                return false;
            case SDL_MOUSEBUTTONDOWN:
                // SDL also reports touches as mouse events. Those are left out here and below, or
                // one touch would count twice.
                if (event.button.which != SDL_TOUCH_MOUSEID) Input::press(mouse, place(event.button.x, event.button.y));
                break;
            case SDL_MOUSEMOTION:
                // state holds the buttons that are down; a mouse that moves without one touches
                // nothing.
                if (event.motion.which != SDL_TOUCH_MOUSEID && event.motion.state) {
                    Input::move(mouse, place(event.motion.x, event.motion.y));
                }
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.which != SDL_TOUCH_MOUSEID) Input::lift(mouse, place(event.button.x, event.button.y));
                break;
            case SDL_FINGERDOWN:
                Input::press(fingerId, finger);
                break;
            case SDL_FINGERMOTION:
                Input::move(fingerId, finger);
                break;
            case SDL_FINGERUP:
                Input::lift(fingerId, finger);
                break;
            case SDL_KEYUP:
                if (event.key.keysym.sym == SDLK_ESCAPE) Input::releaseKey(engine::backKey);
                break;
            case SDL_WINDOWEVENT: {
                const auto what = event.window.event;
                const bool away = what == SDL_WINDOWEVENT_MINIMIZED || what == SDL_WINDOWEVENT_HIDDEN;
                const bool back = what == SDL_WINDOWEVENT_RESTORED || what == SDL_WINDOWEVENT_SHOWN;
                if (away || back) setInBackground(away);
                break;
            }
            default:
                break;
        }
    }
    return true;
}

void Window::show() {
    if (context) SDL_GL_SwapWindow(sdl(window));
}
