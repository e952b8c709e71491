#pragma once

#include <functional>
#include <string>

namespace engine {

struct ContextAttributes {
    int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8, samples = 0;
};

// The game derives its one application object from this; the host calls the hooks.
class Application {
public:
    Application();
    virtual ~Application();
    static Application* instance();

    virtual ContextAttributes contextAttributes() { return {}; }  // asked before the window exists
    virtual bool didFinishLaunching() = 0;
    virtual void didEnterBackground() {}
    virtual void willEnterForeground() {}

    void openUrl(const std::string& url);
    void end();  // after the current frame
    bool isEnding() const { return ending; }
    std::string version() const { return versionText; }

    std::string versionText = "1.0";
    std::string lastOpenedUrl;
    std::function<void(const std::string&)> urlOpener;  // set by the host

private:
    bool ending = false;
};

}  // namespace engine
