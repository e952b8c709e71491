// A long list of level discs in chapters: opening it, scrolling it, and a level that slides over it.
#include "Bench.h"
#include "desktop/Window.h"
#include "engine/Files.h"
#include "engine/Frame.h"
#include "engine/Label.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "play/GameView.h"
#include "services/ApplicationUtils.h"
#include "themes/SolidBodyTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"

#include <GLES2/gl2.h>
#include <benchmark/benchmark.h>
#include <rapidjson/document.h>
#include <algorithm>
#include <numbers>

using namespace Utils;

namespace {

// Measures how long a list of 37 chapters takes to open, to scroll and to stay under a level that
// slides in. Chapter draws its discs, rings and stars into one context, with a picture below if
// wanted; List stacks the chapters in a scroll view. showLevelList scrolls one step in each
// iteration and afterwards pushes and pops a level scene six times. Frames end with glFinish, so
// that the work of the GPU counts too.
constexpr Size size{540, 960};
constexpr int chapters = 37, columns = 4, rows = 4, levelsPerChapter = columns * rows;
constexpr float slideTime = 0.3f;  // seconds
constexpr int slides = 6;

// One chapter: discs with rings, numbers and stars, over the theme's picture where it is wanted.
class Chapter : public Widget {
public:
    static Chapter* create(int number, bool hasPicture) { return make<Chapter>(number, hasPicture); }
    using Widget::init;
    bool init(int number, bool hasPicture) {
        if (!Widget::init()) return false;
        const ThemeManager& looks = ThemeManager::sharedInstance();
        // The remainder reuses the themes in turn when there are fewer of them than chapters.
        // There has to be at least one, with three block colors or more.
        theme = looks.themeForIndex(number % static_cast<int>(looks.themes.size()));
        const auto& blockColors = theme->dynamicBodyTheme->colors;
        blockColor = ColorManager::colorForColorStruct(blockColors[0]);
        ringColor = ColorManager::colorForColorStruct(blockColors[2]);

        cell = size.width * 0.1875f;
        gap = pt(6);
        // Four rows with three gaps between them, and one cell left free above and below. A cell
        // is 540 * 0.1875 = 101.25 wide, so the six cells alone make 607.5.
        setContentSize({size.width, (2 + rows) * cell + (rows - 1) * gap});
        // Added before the context with the discs, so that it lies below them.
        if (hasPicture) addPicture();
        context = UCGContext::createWithParent(this);
        for (int i = 0; i < levelsPerChapter; ++i) drawLevel(number * levelsPerChapter + i, i);
        return true;
    }

private:
    // Paints the background once into a texture of the chapter's size, so that a frame needs just
    // one sprite for it.
    void addPicture() {
        auto* image = OpenGL2TextureImage::create();
        image->width = static_cast<int>(width());
        image->height = static_cast<int>(height());
        const auto paper = image->getContextToDrawTexture();
        // Fills the whole paper first, so that the color shows where the picture does not reach,
        // or alone when the theme has none.
        const Color veil = ColorManager::colorForColorStruct(theme->backgroundColor);
        UCGContextSetFillColorWithColor(paper, veil);
        UCGContextFillRect(paper, {0, 0, width(), height()});
        if (Sprite* picture = theme->backgroundImageOfWidth(static_cast<int>(width()))) {
            // Fits the picture to the chapter's width and keeps its proportions, so its height can
            // differ from the chapter's.
            const Size fitted = picture->contentSize() * (width() / picture->width());
            picture->setFlippedY(true);
            UCGContextDrawImageScaled(paper, {0, 0, fitted.width, fitted.height}, picture);
        }
        image->createTexture();
        Sprite* background = Sprite::create(image->texture());
        background->setPosition(width() / 2, height() / 2);
        addChild(background);
    }

    void drawLevel(int level, int place) {
        // Centers the four columns: they take 405 of 540, and what remains after the three gaps is
        // split between both sides.
        const float x = (width() - columns * cell - (columns - 1) * gap) / 2;
        // Rows count from the top while y grows upwards. Place 6 lies in column 6 % 4 = 2 and row
        // 6 / 4 = 1, the second from the top.
        const Rect square{x + static_cast<float>(place % columns) * (cell + gap),
                          height() - 2 * cell - static_cast<float>(place / columns) * (cell + gap), cell, cell};
        UCGContextSetFillColorWithColor(context, blockColor);
        UCGContextFillEllipseInRect(context, square);
        // A stroke lies half on each side of its path. The line is about 5.06 wide and the inset
        // 1.53, so the ring covers the disc's edge and reaches one unit beyond it.
        const float line = 0.05f * cell, inset = 0.5f * line - 1;
        UCGContextSetLineWidth(context, line);
        UCGContextSetStrokeColorWithColor(context, ringColor);
        UCGContextStrokeEllipseInRect(
            context, {square.x + inset, square.y + inset, square.width - 2 * inset, square.height - 2 * inset});

        Label* number = ApplicationUtils::createLabel(std::to_string(level + 1),
                                                      "fonts/HelveticaNeueCondensedBlack.ttf", 0.5f * cell);
        number->setPosition(square.center());
        number->setTextColor(byteColor(theme->foregroundColor));
        context->addChild(number, 1);

        const float radius = 0.1f * cell, step = 0.18f * std::numbers::pi_v<float>;
        // Gives 0 to 3 stars in turn, so that the discs differ in what they cost.
        const int stars = level % 4;
        UCGContextSetLineWidth(context, 0.15f * radius);
        UCGContextSetFillColorWithColor(context, ThemeManager::sharedInstance().goldColor);
        UCGContextSetStrokeColorWithColor(context, theme->menuTextColor);
        for (int i = 0; i < stars; ++i) {
            // Spreads the stars evenly around the top of the disc, 32.4 degrees apart: three stand
            // at 57.6, 90 and 122.4 degrees, a single one at 90.
            const float angle =
                std::numbers::pi_v<float> / 2 + (static_cast<float>(i) - static_cast<float>(stars - 1) / 2) * step;
            const Point center = square.center() + Point{std::cos(angle), std::sin(angle)} * (0.35f * cell);
            // Fills first and strokes second, so that the outline lies over the filling.
            for (const bool stroke : {false, true})
                ThemeManager::drawStarInContext(context, center, radius, 5, true, stroke);
        }
    }

    const Theme* theme = nullptr;
    Color blockColor, ringColor;
    float cell = 0, gap = 0;
    ForwardRefPtr<UCGContext> context;
};

// The scene holds the view once the constructor has added it; the plain pointer is good only as
// long as the scene is.
struct List {
    ForwardRefPtr<Scene> scene = Scene::create();
    ScrollView* view = ScrollView::create();

    explicit List(bool hasPictures) {
        view->setAnchor(0, 0);
        view->setContentSize(size);
        float height = 0;
        // Each chapter stands on the height of those below it. The last one lies at 0 and the
        // first ends up on top, and the sum is the inner height needed afterwards.
        for (int i = chapters - 1; i >= 0; --i) {  // from the bottom up
            Chapter* chapter = Chapter::create(i, hasPictures);
            chapter->setAnchor(0, 0);
            chapter->setPosition(0, height);
            view->addChild(chapter);
            height += chapter->height();
        }
        view->setInnerSize({size.width, height});
        scene->addChild(view);
    }
};

// Gives the view its theme and layout before the level is loaded into it.
Scene* createLevelScene() {
    const rapidjson::Document levels =
        ApplicationUtils::documentFromJsonString(Files::read(Files::find("Levels/world0-0.json")));
    GameView* view = GameView::create();
    view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(ThemeTypeCity));
    view->layout();
    view->loadLevel(levels["cs"][0]["j"]);
    Scene* scene = Scene::create();
    scene->addChild(view);
    return scene;
}

double milliseconds(const auto& work) {
    return 1000 * secondsFor(work);
}

// Waiting for the GPU keeps the work of one frame from falling into the time of the next.
void step() {
    Frame::step();
    glFinish();
}

// Changes the order of the values and needs at least one. Of 300 it takes index 150, the upper
// middle.
double median(std::vector<double>& values) {
    std::ranges::nth_element(values, values.begin() + static_cast<long>(values.size() / 2));
    return values[values.size() / 2];
}

void showLevelList(benchmark::State& state) {
    const ObjectPool pool;
    Window window("", size, {}, true);
    std::vector<double> scrolled, slid;
    {
        // In a block of its own, so that the list goes before the window.
        std::unique_ptr<List> list;
        const double opened = milliseconds([&] {
            // This pool ends while the clock still runs, so letting go of temporary objects counts
            // as part of opening. The list outlives it through the pointer outside.
            const ObjectPool inner;
            list = std::make_unique<List>(state.range(0));
            Scenes::run(list->scene);
            step();
        });
        const float end = list->view->innerSize().height - size.height;
        int frame = 0;
        for (auto _ : state) {
            // Divides the way by the number of iterations: the first of 300 moves a 300th down
            // from the top, the last ends exactly at the bottom.
            const float place = end * static_cast<float>(++frame) / static_cast<float>(state.max_iterations);
            list->view->setOffset({0, place - end});
            scrolled.push_back(milliseconds(step));
            // The library expects seconds here, while the list holds milliseconds.
            state.SetIterationTime(scrolled.back() / 1000);
        }
        // Read before the level scenes are made, so that both counters describe the list alone.
        state.counters["MB"] = megabytes();
        state.counters["batches"] = Renderer::instance().drawnBatches;

        for (int i = 0; i < slides; ++i) {
            // The scene is built before the push and outside the clock; only the frames of the
            // slide are timed.
            Scenes::push(createLevelScene(), slideTime, Edge::Bottom);
            step();  // the level's own pictures are made
            while (Scenes::changing()) slid.push_back(milliseconds(step));
            Scenes::pop();
            // Shows the list again before the next level is pushed; this frame is not counted.
            step();
        }
        state.counters["open ms"] = opened;
        state.counters["scroll ms"] = median(scrolled);
        state.counters["slide ms"] = median(slid);
        // Lets go of the running scene while the list and the window still exist.
        Scenes::clear();
    }
}
BENCHMARK(showLevelList)
    ->ArgName("pictures")
    ->Arg(0)
    ->Arg(1)
    ->MeasureProcessCPUTime()
    ->UseManualTime()
    ->Iterations(300)
    ->Unit(benchmark::kMillisecond);

}  // namespace

int main(int count, char** arguments) {
    const ObjectPool pool;
    prepareGame(size);
    benchmark::Initialize(&count, arguments);
    benchmark::RunSpecifiedBenchmarks();
}
