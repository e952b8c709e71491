#include "engine/HeadlessScreen.h"

#include "engine/Frame.h"
#include "engine/Log.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "engine/Texture.h"

#include <SDL.h>

namespace engine {

HeadlessScreen::HeadlessScreen(Size size, Kind kind) {
    Frame::setScreenSize(size);
    if (kind == Kind::None) return;
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_Window* made =
        SDL_CreateWindow("", 0, 0, static_cast<int>(size.width), static_cast<int>(size.height), SDL_WINDOW_OPENGL);
    window = made;
    if (made) context = SDL_GL_CreateContext(made);
    if (!context) {
        log("No offscreen picture: %s", SDL_GetError());
        return;
    }
    Renderer::instance().begin(kind == Kind::SmoothPictures);
}

HeadlessScreen::~HeadlessScreen() {
    Scenes::clear();
    Texture::forgetFiles();
    if (context) {
        Renderer::instance().end();
        SDL_GL_DeleteContext(context);
    }
    if (!window) return;
    SDL_DestroyWindow(static_cast<SDL_Window*>(window));
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

}  // namespace engine
