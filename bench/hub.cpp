// The game's start, and the longest frames when the hub, its longest list and a level slide.
#include "Bench.h"

#include "desktop/Partner.h"
#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Scene.h"
#include "engine/ScrollView.h"
#include "engine/Texture.h"
#include "mainscreen/LevelBasedModePopup.h"
#include "scenes/GameScene.h"
#include "services/Doors.h"
#include "shell/MainScreenScene.h"
#include "shell/SplashScene.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"
#include "world/WorldManager.h"

#include <benchmark/benchmark.h>
#include <algorithm>

using namespace engine;

namespace {

// Measures the start of the game and then waits and longest frames in the hub. Each measure opens
// something, steps the frames by hand and closes it again; leastDisturbed repeats it and keeps the
// smallest result. Apart from the start, the measures share one running hub, so each has to take
// away what it opened. scroll and skinsDraw hand further results to their rows through variables
// beside the time they return.
constexpr Size size{540, 960};
constexpr int slideFrames = 25, scrollFrames = 400;

double step() {
    return secondsFor([] { Frame::step(); });
}

// Also called for its frames alone, to let a slide pass before the next action; the result is then
// dropped.
double longestOfSlide() {
    double longest = 0;
    for (int i = 0; i < slideFrames; ++i) longest = std::max(longest, step());
    return longest;
}

// What the player waits for the hub, beyond the time of the splash. Only the first start of a process reads everything.
double launch() {
    // Counts only what a frame takes beyond its interval. At a sixtieth of a second, a frame of 50
    // ms adds about 33 ms, and a faster one adds nothing.
    double late = 0;
    Scenes::run(SplashScene::createScene());
    while (!MainScreenScene::mInstance) late += std::max(0., step() - Frame::interval);
    // Comes after the sum is complete, so this scene and its frame do not count. The measures that
    // follow run in it.
    Scenes::replace(MainScreenScene::createQuiet());
    Frame::step();
    return late;
}

// Without the repeats of leastDisturbed, as a second launch in the same process would find much
// already read.
void start(benchmark::State& state) {
    for (auto _ : state) state.SetIterationTime(launch());
}

// Of several tries the one that the machine disturbed least.
void leastDisturbed(benchmark::State& state, double (*measure)()) {
    // A filter on the command line can pick a single row, and then no earlier row has started the
    // hub.
    if (!Scenes::running()) launch();
    for (auto _ : state) {
        double quietest = measure();
        for (int i = 1; i < 5; ++i) quietest = std::min(quietest, measure());
        state.SetIterationTime(quietest);
    }
}

// The caller closes the list with hideStatic(), or the next measure would open its own over it.
LevelBasedModePopup* openList() {
    LevelBasedModePopup* list = LevelBasedModePopup::create();
    list->initWithType(LevelBasedModeTypeSinglePlay);  // 576 levels
    list->open(Scenes::running()->children().front());  // in place of the hub's cards
    return list;
}

// The time covers building the list and its first frame. The slide runs after the clock has
// stopped, so that the list has come in before it is hidden.
double listTap() {
    LevelBasedModePopup* list = nullptr;
    const double seconds = secondsFor([&] {
        list = openList();
        Frame::step();
    });
    longestOfSlide();
    list->hideStatic();
    return seconds;
}

// The first frame, which listTap measures, is left out here.
double listSlide() {
    LevelBasedModePopup* list = openList();
    Frame::step();
    const double longest = longestOfSlide();
    list->hideStatic();
    return longest;
}

// Searches depth first and gives the first scroll view it meets, or null when there is none below
// the node.
ScrollView* scrollViewIn(const Node* node) {
    for (const auto& child : node->children()) {
        if (auto* view = dynamic_cast<ScrollView*>(child.get())) return view;
        if (ScrollView* view = scrollViewIn(child)) return view;
    }
    return nullptr;
}

// Written by scroll() and read by the row once leastDisturbed is done, so they hold the values of
// the last try.
double usualFrame = 0, listMegabytes = 0;

// From the top to the bottom, with the pictures read from their files
double scroll(PopupView* list) {
    longestOfSlide();
    ScrollView* view = scrollViewIn(list);
    const float way = view->innerSize().height - view->height();
    std::vector<double> frames;
    for (int i = 1; i <= scrollFrames; ++i) {
        // The offset runs from -way at the top to 0 at the bottom: step 1 of 400 gives -0.9975 of
        // the way, step 200 half of it, step 400 nothing.
        view->setOffset({0, way * (static_cast<float>(i) / scrollFrames - 1)});
        frames.push_back(step());
    }
    listMegabytes = megabytes();
    list->hideStatic();
    // Once sorted, the middle frame is the usual one and the last is the longest.
    std::ranges::sort(frames);
    usualFrame = frames[scrollFrames / 2];
    return frames.back();
}

// The door is a template argument, so that each variant is a plain function without parameters, as
// leastDisturbed takes it.
template <Doors::Door* door>
double cardsScroll() {
    // Without this, tries after the first could find the pictures still in memory.
    Texture::purgeUnused();
    return scroll(door(Scenes::running()->children().front(), nullptr));
}

double listScroll() {
    Texture::purgeUnused();
    return scroll(openList());
}

// The pool ends with this function while the caller goes on using the result, so the hub has to
// hold the popup by then.
PopupView* openSkins() {
    const ObjectPool pool;  // the skins go when they are closed
    Texture::purgeUnused();
    return Doors::openSkins(Scenes::running()->children().front(), nullptr);
}

double skinsTap() {
    PopupView* skins = nullptr;
    const double seconds = secondsFor([&] {
        skins = openSkins();
        Frame::step();
    });
    skins->hideStatic();
    return seconds;
}

double skinsMegabytes = 0;

// From the slide until all portraits are drawn
double skinsDraw() {
    PopupView* skins = openSkins();
    Frame::step();
    double longest = 0;
    // Two frames for each character, so the measure grows with their number: 40 characters would
    // make 80 frames.
    const std::size_t frames = 2 * WorldManager::sharedInstance().characters.size();
    for (std::size_t i = 0; i < frames; ++i) longest = std::max(longest, step());
    skinsMegabytes = megabytes();
    skins->hideStatic();
    return longest;
}

// Over the list, as the player sees it
double levelTap(bool slide) {
    LevelBasedModePopup* list = openList();
    longestOfSlide();
    const double tap = secondsFor([] {
        GameScene::open(WorldManager::sharedInstance().worlds[0]->levels[1]);
        Frame::step();
    });
    double longest = longestOfSlide();
    static_cast<GameScene*>(Scenes::running())->quitInternal();
    const double back = step();
    // The way back counts as well: the first frame after quitInternal() and the slide that
    // follows, next to the slide in.
    longest = std::max({longest, back, longestOfSlide()});
    list->hideStatic();
    // One run gives both values, and two rows each pick theirs.
    return slide ? longest : tap;
}

}  // namespace

int main(int count, char** arguments) {
    const ObjectPool pool;
    prepareGame(size);
    Partner::registerHandlers();
    const HeadlessScreen surface(size);

    // The rows run in this order. The launch stands first, so that it meets a process that has
    // read nothing yet.
    const struct {
        const char* name;
        void (*run)(benchmark::State&);
    } rows[] = {
        {"launch and hub", start},
        {"tap for the list", [](benchmark::State& state) { leastDisturbed(state, listTap); }},
        {"list slides", [](benchmark::State& state) { leastDisturbed(state, listSlide); }},
        {"list scrolls",
         [](benchmark::State& state) {
             leastDisturbed(state, listScroll);
             state.counters["usual ms"] = 1000 * usualFrame;
             state.counters["MB"] = listMegabytes;  // of all, when nothing else ran before
         }},
        {"seasons scroll", [](benchmark::State& state) { leastDisturbed(state, cardsScroll<Doors::openSeasons>); }},
        {"other modes scroll",
         [](benchmark::State& state) { leastDisturbed(state, cardsScroll<Doors::openOtherModes>); }},
        {"mini games scroll",
         [](benchmark::State& state) { leastDisturbed(state, cardsScroll<Doors::openMiniGames>); }},
        {"tap for the skins", [](benchmark::State& state) { leastDisturbed(state, skinsTap); }},
        {"skins slide and are drawn",
         [](benchmark::State& state) {
             leastDisturbed(state, skinsDraw);
             state.counters["MB"] = skinsMegabytes;  // of all, when nothing else ran before
         }},
        {"tap for a level", [](benchmark::State& state) { leastDisturbed(state, [] { return levelTap(false); }); }},
        {"level slides over the list and back",
         [](benchmark::State& state) { leastDisturbed(state, [] { return levelTap(true); }); }},
    };
    // One iteration each, since leastDisturbed does its own repeats.
    for (const auto& row : rows)
        benchmark::RegisterBenchmark(row.name, row.run)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(1);
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
