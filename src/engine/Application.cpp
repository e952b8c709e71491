/*
 * Registers the one Application that may exist at a time and ends the audio with it. openUrl
 * stores, logs and forwards the address, while end only raises the flag that isEnding reports.
 */
#include "engine/Application.h"

#include "engine/Audio.h"
#include "engine/Log.h"

#include <cassert>

namespace engine {
namespace {

Application* present = nullptr;

}  // namespace

Application::Application() {
    assert(!present);
    present = this;
}

Application::~Application() {
    Audio::end();
    present = nullptr;
}

Application* Application::instance() {
    return present;
}

void Application::openUrl(const std::string& url) {
    lastOpenedUrl = url;
    log("open %s", url.c_str());
    if (urlOpener) urlOpener(url);
}

void Application::end() {
    ending = true;
}

}  // namespace engine
