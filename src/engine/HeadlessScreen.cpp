/*
 * Gives the renderer a GL ES 2 context on an SDL window of 16 by 16, set up at most once per
 * process, while the size of the pictures goes to Frame.
 */
#include "engine/HeadlessScreen.h"

#include "engine/Frame.h"
#include "engine/Log.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "engine/Texture.h"

#include <SDL.h>

namespace engine {
namespace {

// One context serves all screens: frames are drawn into textures of their own.
bool makeContext() {
    // SDL reads the hint when video starts, and the attributes below when the window and context
    // are made, so each must come first.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);  // such a window takes copies of the picture
    SDL_Window* window = SDL_CreateWindow("", 0, 0, 16, 16, SDL_WINDOW_OPENGL);
    return window && SDL_GL_CreateContext(window);
}

}  // namespace

HeadlessScreen::HeadlessScreen(Size size, Kind kind) {
    Frame::setScreenSize(size);
    if (kind == Kind::None) return;
    static const bool made = makeContext();
    if (made)
        Renderer::instance().begin();
    else
        log("No offscreen picture: %s", SDL_GetError());
}

HeadlessScreen::~HeadlessScreen() {
    Scenes::clear();
    Texture::forgetFiles();
    Renderer::instance().end();
}

void HeadlessScreen::replaceContext() {
    // Asked first, as deleting the current context leaves no window current; the new context
    // becomes current by itself.
    SDL_Window* window = SDL_GL_GetCurrentWindow();
    SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
    SDL_GL_CreateContext(window);
}

}  // namespace engine
