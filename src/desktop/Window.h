#pragma once

#include "engine/Application.h"
#include "engine/Geometry.h"

#include <string>

// The window that shows the game, or an offscreen surface where there is no display.
class Window {
public:
    Window(const std::string& title, engine::Size size, const engine::ContextAttributes& attributes, bool offscreen);
    ~Window();
    Window(const Window&) = delete;

    bool isOpen() const { return context != nullptr; }
    static engine::Size room();  // on the display; none without a display that answers

    // Hands touches and keys to the game and moves to the background or back. False: closed.
    bool readEvents();
    void show();  // the finished frame

private:
    bool makeContext();
    engine::Point place(int x, int y) const;
    void setInBackground(bool away);

    void *window = nullptr, *context = nullptr;
    engine::Size size;
};
