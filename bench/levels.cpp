// The longest frames while a level list opens, slides from end to end, and a level slides over it.
#include "Bench.h"

#include "desktop/Partner.h"
#include "desktop/Screens.h"
#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Scene.h"
#include "engine/ScrollView.h"
#include "engine/Texture.h"

#include <benchmark/benchmark.h>
#include <algorithm>
#include <cstdio>
#include <fstream>

using namespace engine;

template <class T>
T* part(const Node* node) {
    for (const auto& child : node->children()) {
        if (T* found = dynamic_cast<T*>(child.get())) return found;
        if (T* found = part<T>(child)) return found;
    }
    return nullptr;
}
double megabytes() {
    std::ifstream file("/proc/self/statm");
    double all = 0, resident = 0;
    file >> all >> resident;
    return resident * 4096 / 1e6;
}
int main(int count, char** arguments) {
    const ObjectPool pool;
    const Size size{540, 960};
    prepareGame(size);
    Partner::registerHandlers();
    startManagers();
    const HeadlessScreen surface(size);
    Scenes::run(sceneBelowScreens());
    Frame::step();
    constexpr int frames = 600;
    std::vector<double> opening(31, 1e9), scrolling(frames + 1, 1e9);
    for (int round = 0; round < 5; ++round) {
        const ObjectPool pool;
        Texture::purgeUnused();
        const double before = megabytes();
        const auto time = [](double& best, auto work) {
            timespec a, b; clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &a); work(); clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &b); best = std::min(best, 1e3 * (b.tv_sec - a.tv_sec) + (b.tv_nsec - a.tv_nsec) / 1e6);
        };
        time(opening[0], [&] { findGameScreen(count > 1 ? arguments[1] : "levels-classic")->open(); Frame::step(); });
        for (int i = 1; i <= 30; ++i) time(opening[i], [] { Frame::step(); });
        ScrollView* view = part<ScrollView>(Scenes::running());
        const float end = view->innerSize().height - view->height();
        for (int i = 0; i <= frames; ++i) {
            view->setOffset({0, -end + end * static_cast<float>(i) / frames});
            time(scrolling[i], [] { Frame::step(); });
        }
        std::printf("%.0f MB more\n", megabytes() - before);
        Scenes::running()->removeChild(Scenes::running()->children().back());
        Frame::step();
    }
    std::printf("open %.1f, slides in %.1f\n", opening[0], *std::max_element(opening.begin() + 1, opening.end()));
    for (int i = 0; i <= frames; ++i) if (scrolling[i] > 40) std::printf("%d: %.0f  ", i, scrolling[i]);
    std::ranges::sort(scrolling);
    std::printf("\nscroll: median %.1f 90%% %.1f longest %.1f\n", scrolling[300], scrolling[540], scrolling.back());
}
