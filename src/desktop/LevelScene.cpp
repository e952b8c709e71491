/*
 * Plays the entries of one level file in a scene with a single GameView. Before it makes anything,
 * open() reads the file and checks the entry and the theme; after that load() only exchanges the
 * level inside the view. The view reports back through the delegate calls: quitting pops the
 * scene, and a finished level leads to a card with stars and on to the next entry, if playsOn is
 * set. The parsed document stays in the scene, because load() and winningShots() read from it for
 * as long as it plays.
 */
#include "desktop/LevelScene.h"

#include "desktop/LevelFile.h"
#include "engine/Actions.h"
#include "engine/Touch.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "play/GameView.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "world/LevelDescriptor.h"

#include <strings.h>
#include <charconv>

namespace {

// Points, which showResult() turns into pixels with pt(). The gap is from centre to centre: three
// stars take 2 * 58 + 2 * 24 = 164 of the card's 210.
constexpr float cardWidth = 210, cardHeight = 108, cardCorner = 16, starRadius = 24, starGap = 58;
constexpr float textSize = 20, textHeight = 26, starHeight = 68;
// The second time counts from when the card appears, so the mask comes 0.4 + 1.6 = 2 s after the
// level is complete.
constexpr float resultDelay = 0.4f, resultTime = 1.6f;  // seconds

// By its name in any case. Null names the themes in `error`.
Theme* findTheme(const std::string& name, std::string& error) {
    const ThemeManager& looks = ThemeManager::sharedInstance();
    for (const auto& theme : looks.themes)
        if (strcasecmp(theme->name.c_str(), name.c_str()) == 0) return theme.get();
    error = "The themes are:";
    for (const auto& theme : looks.themes) error += (theme == looks.themes.front() ? " " : ", ") + theme->name;
    return nullptr;
}

}  // namespace

// Defined here, where GameView is a complete type; the header only declares it.
LevelScene::LevelScene() = default;
LevelScene::~LevelScene() = default;

LevelScene* LevelScene::open(const std::string& place, std::string& error, const std::string& themeName) {
    // The last colon counts, so a folder's name may hold others: "a:b:3" is entry 3 of "a:b".
    // Without a colon, npos makes substr() take the whole place, and the entry is 0.
    const std::size_t colon = place.rfind(':');
    const std::string file = place.substr(0, colon);
    const std::string name = colon == std::string::npos ? "0" : place.substr(colon + 1);
    int number = -1;
    const char* const end = name.data() + name.size();
    // The number has to fill the whole name. "3x" stops before its end and becomes -1; an empty or
    // too large one leaves the -1 from above. Either is refused below, with the name as it was
    // typed.
    if (std::from_chars(name.data(), end, number).ptr != end) number = -1;
    rapidjson::Document levels = readLevels(file, error);
    if (!error.empty()) return nullptr;
    const int count = static_cast<int>(levels.Size());
    // The range comes first, since only a valid index may be looked up.
    if (number < 0 || number >= count || !levels[number].IsObject()) {
        error = file + " has no level " + name + ": it holds " + std::to_string(count) + ".";
        return nullptr;
    }
    Theme* theme = findTheme(themeName, error);
    if (!theme) return nullptr;

    LevelScene* scene = engine::make<LevelScene>();
    scene->levels = std::move(levels);
    scene->view = GameView::create();
    scene->view->delegate = scene;
    scene->addChild(scene->view);
    scene->view->updateButtonVisibility();
    scene->view->setCurrentTheme(theme);
    scene->view->layout();
    scene->load(number);

    KeyListener* keys = KeyListener::create();
    keys->released = [scene](int key, Event*) {
        if (key == backKey) scene->gameViewQuit(scene->view);
    };
    scene->add(keys);
    return scene;
}

void LevelScene::load(int number) {
    entry = number;
    const rapidjson::Value& level = levels[entry];
    // Takes the place of a missing "j". Only the first entry has passed the check in open();
    // playing on can reach one that isn't an object.
    const rapidjson::Value nothing;
    view->perfectShots = LevelDescriptor::shotTargetOf(level);
    view->loadLevel(level.IsObject() && level.HasMember("j") ? level["j"] : nothing);
}

std::vector<Point> LevelScene::winningShots() const {
    std::vector<Point> shots;
    const rapidjson::Value& level = levels[entry];
    // Without stored shots the list is empty. The entry itself must be an object, and each shot an
    // array of at least two numbers, x before y.
    if (!level.HasMember("shots")) return shots;
    for (const auto& shot : level["shots"].GetArray()) shots.push_back({shot[0].GetFloat(), shot[1].GetFloat()});
    return shots;
}

void LevelScene::gameViewQuit(GameView*) {
    Scenes::pop();
}

void LevelScene::gameViewLevelComplete(GameView*) {
    if (!playsOn) return;
    // Both delays count from this moment, so the card exists by the time the second one removes
    // it.
    callLater(resultDelay, [this] { showResult(); });
    callLater(resultDelay + resultTime, [this] {
        // Card and level change in the callback of the mask, which is lifted afterwards. Behind
        // the last entry comes the first: of 5 levels, entry 4 leads to (4 + 1) % 5 = 0.
        view->showMask([this] {
            result->removeFromParent();
            load((entry + 1) % static_cast<int>(levels.Size()));
            view->hideMask([] {});
        });
    });
}

void LevelScene::showResult() {
    const ThemeManager& looks = ThemeManager::sharedInstance();
    const int stars = view->starCount();
    stars > 0 ? SoundManager::sharedInstance().playVictoryStar() : SoundManager::sharedInstance().playVictory();

    result = Node::create();
    result->setPosition(width() / 2, 0.62f * height());
    addChild(result);
    BackgroundColorView* card = BackgroundColorView::create();
    card->color = {0, 0, 0, 0.75f};
    card->cornerRadius = pt(cardCorner);
    // The frame's y is its top edge. The card thus reaches from the origin of `result` up to 108,
    // with the text at 26 and the stars at 68 inside it.
    card->setFrame({-pt(cardWidth) / 2, pt(cardHeight), pt(cardWidth), pt(cardHeight)});
    result->addChild(card);

    Utils::UCGContext* context = Utils::UCGContext::createWithParent(result);
    for (int i = 0; i < 3; ++i) {
        UCGContextSetFillColorWithColor(context, i < stars ? looks.goldColor : Color{1, 1, 1, 0.25f});
        // i - 1 puts the centres at -58, 0 and 58. The height is negative because the flip below
        // turns -68 into 68.
        const Point center{pt(starGap) * static_cast<float>(i - 1), -pt(starHeight)};
        ThemeManager::drawStarInContext(context, center, pt(starRadius), 5, true, false);
    }
    context->setScaleY(-1);  // stars are drawn for textures, which turn them over

    // One text for each count: two stars ask for "complete.2".
    const std::string text =
        LocalizationManager::sharedInstance().getLocalizedStringUpperCase("complete." + std::to_string(stars));
    Label* label = ApplicationUtils::createLabel(text, SettingsManager::sharedInstance().blackFontName, pt(textSize));
    label->setPosition(0, pt(textHeight));
    result->addChild(label);
}
