/*
 * Draws all levels of a file side by side on one picture, each with the paths its stored shots
 * take. main first lets playStoredShots play every level without a picture and collect the paths,
 * then has drawLevel build one cell per level, and at last steps a few frames and saves the
 * result. Paths and levels are matched by their index. Both passes use the same cell size, so that
 * the paths fit the levels drawn under them.
 */
#include "desktop/LevelFile.h"
#include "desktop/LevelJudge.h"
#include "desktop/ShootingRange.h"
#include "desktop/StartUp.h"
#include "engine/ClippingNode.h"
#include "engine/Clock.h"
#include "engine/DrawNode.h"
#include "engine/Frame.h"
#include "engine/HeadlessScreen.h"
#include "engine/Label.h"
#include "engine/Renderer.h"
#include "engine/Scene.h"
#include "foundation/ColorManager.h"
#include "play/GameView.h"
#include "services/ApplicationUtils.h"
#include "themes/ThemeManager.h"
#include "world/LevelDescriptor.h"
#include "world/SeasonTable.h"
#include "world/WorldDescriptor.h"
#include "world/WorldPosition.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>

namespace {

constexpr const char* usage =
    "tools/draw-levels FILE PICTURE [COLUMNS]: a level file on one sheet, with the paths of the stored shots\n";

constexpr engine::Size cell{270, 440};
constexpr int framesBefore = 4;       // until all is drawn
constexpr std::size_t longest = 120;  // frames of a path: what comes later confuses
constexpr const char* colors[] = {"ff2020", "ffd000", "ff40ff", "40ff40"};

// Gives back the exit code, so that main can report a problem and leave in one statement.
int fail(const std::string& reason) {
    std::fprintf(stderr, "%s\n%s", reason.c_str(), usage);
    return 2;
}

// By the file's name, as the game chooses it.
ThemeType themeOf(const std::string& name) {
    int world = 0, page = 0;
    // "season3-1" looks for the row with the id firstSeason + 3, and a season without a row gets
    // the city theme. Only the number after "season" matters here.
    if (std::sscanf(name.c_str(), "season%d-", &world) == 1) {
        const auto season = std::ranges::find(seasonRows, firstSeason + world, &SeasonRow::id);
        return season == seasonRows.end() ? ThemeTypeCity : season->theme;
    }
    // "mission2-5" and "world2-5" both give world 2 and page 5. With either number missing, the
    // classic world is taken.
    const bool isKnown = std::sscanf(name.c_str(), "mission%d-%d", &world, &page) == 2 ||
                         std::sscanf(name.c_str(), "world%d-%d", &world, &page) == 2;
    WorldDescriptor series;
    series.setPosition(isKnown ? world : WorldPositionClassic);
    return series.themeForPage(page);
}

std::vector<std::vector<Shots>> playStoredShots(const rapidjson::Document& levels) {
    // Lives only as long as this function, so it is gone before main creates the screen for the
    // sheet.
    const engine::HeadlessScreen screen(cell, engine::HeadlessScreen::Kind::None);
    ShootingRange range;
    range.useScreen(cell);
    // Has to be set before play, which otherwise leaves no paths to copy.
    range.keepsTracks = true;
    std::vector<std::vector<Shots>> tracks;
    for (const Json::Value& level : levels.GetArray()) {
        range.load(level);
        range.play(storedShots(level));
        // Copied for each level, as the range holds only the tracks of its last play. A level
        // without stored shots still gets its entry, or the later ones would slip to the wrong
        // level.
        tracks.push_back(range.tracks);
    }
    return tracks;
}

void drawTracks(engine::DrawNode* paint, const GameView* view, const std::vector<Shots>& tracks) {
    for (std::size_t shot = 0; shot < tracks.size(); ++shot) {
        // The colours repeat after four shots: the fifth is drawn like the first.
        const engine::Color color = Utils::ColorManager::colorForHex(colors[shot % std::size(colors)]);
        const Shots& track = tracks[shot];
        // Each segment joins a point to the one before, so a track of fewer than two points draws
        // nothing and the longest gets 119 segments. Tracks count y downwards, hence the minus for
        // the view.
        for (std::size_t i = 1; i < std::min(track.size(), longest); ++i)
            paint->drawSegment(view->pointInView({track[i - 1].x, -track[i - 1].y}),
                               view->pointInView({track[i].x, -track[i].y}), 0.8f, color);
    }
}

engine::Node* drawLevel(const Json::Value& level, const std::vector<Shots>& tracks, ThemeType theme, int number) {
    engine::DrawNode* window = engine::DrawNode::create();
    // One point is left free on each side, so neighbouring levels stand two points apart.
    window->drawRect({1, 1}, {cell.width - 1, cell.height - 1}, {1, 1, 1, 1});
    engine::ClippingNode* frame = engine::ClippingNode::create(window);

    GameView* view = GameView::create();
    view->hideHud = true;
    view->perfectShots = LevelDescriptor::shotTargetOf(level);
    view->updateButtonVisibility();
    view->setCurrentTheme(ThemeManager::sharedInstance().themeForType(theme));
    view->layout();
    view->loadLevel(Json::member(level, "j"));
    frame->addChild(view);

    engine::DrawNode* paint = engine::DrawNode::create();
    // The view has its layout and its level by now, and pointInView is asked for places in that
    // very view.
    drawTracks(paint, view, tracks);
    frame->addChild(paint);
    engine::Label* label = ApplicationUtils::createLabel(std::to_string(number), GameView::gameFont, 24);
    label->setPosition(24, cell.height - 20);
    frame->addChild(label);
    return frame;
}

}  // namespace

int main(int count, char** arguments) {
    if (printHelp(count, arguments, usage)) return 0;
    int columns = 6;
    char end = 0;
    if (count < 3 || count > 4) return fail("Which file, and where to?");
    // The %c catches anything after the number: "6" reads one value and passes, "6x" reads two and
    // is refused.
    if (count == 4 && (std::sscanf(arguments[3], "%d%c", &columns, &end) != 1 || columns < 1))
        return fail(std::string("What ") + arguments[3] + " means is unknown");

    // Declared before the screen and the scene, so it is destroyed after everything that main
    // creates below.
    const engine::ObjectPool pool;
    startTool();
    engine::Clock::setManual(0);

    std::string error;
    const rapidjson::Document levels = readLevels(arguments[1], error);
    if (!error.empty()) return fail(error);
    const std::vector<std::vector<Shots>> tracks = playStoredShots(levels);

    const int total = static_cast<int>(levels.Size());
    columns = std::min(columns, total);
    const int rows = (total + columns - 1) / columns;
    const engine::Size sheet{cell.width * static_cast<float>(columns), cell.height * static_cast<float>(rows)};
    const engine::HeadlessScreen screen(sheet);
    // The levels are laid out for a cell, but the frame has to span the sheet. measureScreen sets
    // the frame's size too, so the sheet's size must come after it.
    measureScreen(cell);
    engine::Frame::setScreenSize(sheet);
    engine::Scene* scene = engine::Scene::create();
    const ThemeType theme = themeOf(std::filesystem::path(arguments[1]).stem().string());
    for (int i = 0; i < total; ++i) {
        engine::Node* picture = drawLevel(levels[i], tracks[i], theme, i);
        // Rows are counted from the top but y from the bottom. With 20 levels in 6 columns and 4
        // rows, level 7 stands in column 1 of the second row, at (270, 880).
        picture->setPosition(cell.width * static_cast<float>(i % columns),
                             cell.height * static_cast<float>(rows - 1 - i / columns));
        scene->addChild(picture);
    }
    engine::Scenes::run(scene);
    for (int i = 0; i < framesBefore; ++i) engine::Frame::step();
    if (!engine::Renderer::instance().savePicture(arguments[2]))
        return fail(std::string("The picture ") + arguments[2] + " can't be written");
    return 0;
}
