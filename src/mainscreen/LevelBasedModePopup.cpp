/*
 * Fills a popup with the levels of one mode. initWithType chooses the world and fills modes, and
 * the layout relies on that: several modes get tabs, a single one gets its list across the whole
 * space. A tab's list is made when it is first shown and kept afterwards, and tabAction slides
 * between two of them. The header's counts come from the world chosen at the start, whichever tab
 * is open. When a game scene is about to be hidden, the lists and the counts are brought up to
 * date.
 */
#include "mainscreen/LevelBasedModePopup.h"

#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Events.h"
#include "engine/Label.h"
#include "engine/Text.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/WorldLevelListViewV2.h"
#include "services/GameServiceManager.h"
#include "services/LocalizationManager.h"
#include "services/Notifications.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/HeaderBarView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"
#include "world/SeasonDescriptor.h"
#include "world/WorldManager.h"
#include "world/WorldPosition.h"
#include "world/WorldTable.h"

#include <algorithm>

namespace {

// Read in both directions: typeOfWorld looks up a world, initWithType a type. The season has no
// row, as its world is set by the caller.
struct ModeRow {
    LevelBasedModeType type;
    WorldPosition world;
    const char* titleKey;  // null: no title
};
constexpr ModeRow modeRows[] = {
    {LevelBasedModeTypeNormal, WorldPositionClassic, "normal.title"},
    {LevelBasedModeTypeGrenades, WorldPositionGrenades, "grenade.title"},
    {LevelBasedModeTypeHostages, WorldPositionHostages, "hostages.title"},
    {LevelBasedModeTypeBackfire, WorldPositionBackfire, "backfire.title"},
    {LevelBasedModeTypeMissions, WorldPositionMissions, "missions.title"},
    {LevelBasedModeTypeSinglePlay, WorldPositionSinglePlay, nullptr},
};

// Tabs, in two rows; parts of their height
constexpr float tabMargin = 10, tabHeight = 35;
constexpr float tabText = 0.45f, tabCorner = 0.49f, tabBorder = 0.08f;

constexpr float slideTime = 0.25f;
constexpr float closeDelay = 0.4f;  // after the level has slid away

}  // namespace

LevelBasedModePopup::LevelBasedModePopup() = default;
// Destroying slideLock needs the complete InteractionLock type, so the destructor is defined here
// and not in the header.
LevelBasedModePopup::~LevelBasedModePopup() = default;

LevelBasedModeType LevelBasedModePopup::typeOfWorld(int position) {
    const auto row = std::ranges::find(modeRows, position, &ModeRow::world);
    // A position without a row counts as the normal mode.
    return row == std::end(modeRows) ? LevelBasedModeTypeNormal : row->type;
}

bool LevelBasedModePopup::init() {
    if (!HeaderPopupView::init()) return false;
    Events::listen(this, Notifications::gameSceneWillBeHidden, [this](void*) { updateLists(); });
    Events::listen(this, Notifications::gameSceneWillHideForMode,
                   [this](void*) { callLater(closeDelay, [this] { hideStatic(); }); });
    return true;
}

// For a season, the season field must be set first. Missions only note their worlds here, the
// missions world itself first and then its parts; the other modes get their one list at once.
void LevelBasedModePopup::initWithType(LevelBasedModeType type) {
    const WorldManager& worlds = WorldManager::sharedInstance();
    if (type == LevelBasedModeTypeSeason) {
        WorldManager::sharedInstance().loadSeason(season);
        world = season;
        header->title = season->title;
    } else {
        // The result is used unchecked, so each type other than the season must have a row in
        // modeRows.
        const ModeRow& row = *std::ranges::find(modeRows, type, &ModeRow::type);
        world = worlds.worldAtIndex(row.world);
        // Without a key the header keeps the title it has.
        if (row.titleKey) header->title = localized(row.titleKey);
    }
    updateProgression();

    if (type == LevelBasedModeTypeMissions) {
        modes.push_back({world});
        for (WorldDescriptor* part : world->subWorlds) modes.push_back({part});
        return;
    }
    WorldLevelListViewV2* list = WorldLevelListViewV2::create();
    list->initialize(world, true);
    contentRoot->addChild(list);
    modes.push_back({world, list});
}

// The base class goes first, since the header's height decides where the content begins. y is the
// height left under the header, and then under the tabs, so it serves as both the place and the
// height of the list.
void LevelBasedModePopup::layoutFullScreen(Size screen) {
    HeaderPopupView::layoutFullScreen(screen);
    float y = screen.height - header->height();
    if (modes.size() > 1) y = layoutTabs(screen.width, y);
    listFrame = {0, y, screen.width, y};
    if (modes.size() > 1) {
        updateForCurrentMode();
    } else {
        updateListForBanners(modes.front().list);
        modes.front().list->setFrame(listFrame);
    }
}

// Tells where they end.
float LevelBasedModePopup::layoutTabs(float width, float y) {
    // Rounds up, so the first row takes the odd tab: five modes make three columns, with three
    // tabs above and two below.
    const std::size_t columns = (modes.size() + 1) / 2;
    // One margin is taken off the width and each step includes another, so the gaps at both sides
    // and between tabs are equal. A width of 310 and a margin of 10 give steps of 100, tabs of 90
    // and places at 10, 110 and 210.
    const float margin = plainPt(tabMargin), height = plainPt(tabHeight),
                step = (width - margin) / static_cast<float>(columns);
    for (std::size_t i = 0; i < modes.size(); ++i) {
        TextMaskedButtonWithBackground* tab = modes[i].tab = TextMaskedButtonWithBackground::create();
        tab->clickCallback = [this, i](Object*) { tabAction(i); };
        tab->setText(capitals(worldRows[modes[i].world->position].missionsTitle),
                     SettingsManager::sharedInstance().blackFontName, tabText * height, 0);
        tab->cornerRadius = tabCorner * height;
        tab->setFrame({margin + static_cast<float>(i % columns) * step, y, step - margin, height});
        tab->addBorder(tabBorder * height, theme->menuTextColor);
        contentRoot->addChild(tab);
        // Steps down after the first row and after the last tab. With a margin of 10 and a height
        // of 35, five tabs starting at 500 have rows at 500 and 455, and 410 is returned.
        if (i + 1 == columns || i + 1 == modes.size()) y -= margin + height;
    }
    return y;
}

// Makes the current list if it is missing, shows it alone and recolours the tabs. It needs
// listFrame and the tabs, so it runs only after layoutTabs.
void LevelBasedModePopup::updateForCurrentMode() {
    Mode& current = modes[currentMode];
    if (!current.list) {
        current.list = WorldLevelListViewV2::create();
        current.list->initializeMissions(current.world);
        contentRoot->addChild(current.list);
        updateListForBanners(current.list);
        current.list->setFrame(listFrame);
    }
    const Color gold = ThemeManager::sharedInstance().goldColor;
    for (const Mode& mode : modes) {
        // current refers to an element of modes, so comparing addresses finds it.
        const bool isCurrent = &mode == &current;
        if (mode.list) mode.list->setVisible(isCurrent);
        mode.tab->setColors(isCurrent ? gold : theme->menuTextColor);
        if (isCurrent) {
            mode.tab->setBackgroundColors(theme->menuTextColor);
        } else {
            mode.tab->setBackgroundColors(theme->foregroundColor, gold);
        }
    }
}

void LevelBasedModePopup::tabAction(std::size_t index) {
    if (index == currentMode) return;
    // The lists move the way the tabs lie. Going to a later tab on a width of 320 gives -320: the
    // new list starts 320 to the right and the old one leaves to the left. Going back gives the
    // mirror image.
    const float distance = index < currentMode ? contentRoot->width() : -contentRoot->width();
    // Taken before currentMode changes, as the old list could not be found through it afterwards.
    WorldLevelListViewV2* old = modes[currentMode].list;
    currentMode = index;
    updateForCurrentMode();
    VorlanManager::sharedInstance().trackUIViewsEvent(modes[index].world->gameMode());
    slideLock = std::make_unique<InteractionLock>();
    SoundManager::sharedInstance().playPopupOpen();

    WorldLevelListViewV2* list = modes[index].list;
    const Point place = list->position();
    list->setPosition(place - Point{distance, 0});
    list->run(Actions::moveTo(slideTime, place));
    // updateForCurrentMode has just hidden the old list, but it must be seen while it slides out.
    old->setVisible(true);
    old->run(
        Actions::sequence({Actions::moveTo(slideTime, place + Point{distance, 0}), Actions::call([this, old, place] {
                               old->setVisible(false);
                               // Put back once hidden, because tabAction reads a list's position
                               // as its resting place when the player returns to it.
                               old->setPosition(place);
                               slideLock = nullptr;
                           })}));
}

void LevelBasedModePopup::titleBarViewLeftButtonAction(TitleBarView*) {
    GameServiceManager::sharedInstance().presentLeaderboard(format("leaderboard%i", world->position));
}

void LevelBasedModePopup::updateForBanners() {
    HeaderPopupView::updateForBanners();
    // Lists not made yet are skipped; updateForCurrentMode gives them their paddings when it makes
    // them.
    for (const Mode& mode : modes)
        if (mode.list) updateListForBanners(mode.list);
}

void LevelBasedModePopup::updateListForBanners(WorldLevelListViewV2* list) {
    list->updateTopPadding(ViewUtils::completeTopPadding());
    list->updateBottomPadding(ViewUtils::completeBottomPadding());
}

void LevelBasedModePopup::updateLists() {
    for (const Mode& mode : modes)
        if (mode.list) mode.list->update(false);
    updateProgression();
}

void LevelBasedModePopup::updateProgression() {
    header->setProgression(world->numberOfComplete(), world->numberOfLevels());
    header->setStarCount(world->numberOfSpecialComplete());
}
