/*
 * Fills a scrolling container with one view for each chapter or mission and draws those near the
 * visible part. The levels must be given first, then the announcement and the paddings, and
 * setFrame comes last, because it measures, places and scrolls everything in one go. From then on
 * the scheduled followScrolling compares each view's distance with the window, draws what comes
 * near and clears what is far off. needsUpdate on a view marks that it still has to be drawn.
 */
#include "mainscreen/WorldLevelListViewV2.h"

#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/LevelCardView.h"
#include "mainscreen/LevelListView.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/ThemeManager.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"
#include "world/LevelDescriptor.h"
#include "world/WorldDescriptor.h"

#include <algorithm>

namespace {

constexpr float margin = 10;

// What follows the last chapter
constexpr float announcementSize = 26;
constexpr float announcementWidth = 0.8f, announcementHeight = 0.7f;  // of the list's width

// From the list's edges, in parts of its height
constexpr float drawnFrom = 0.5f, keptTo = 1.5f;

}  // namespace

bool WorldLevelListViewV2::init() {
    if (!Node::init()) return false;
    addChild(container = ScrollViewContainerWithBottomPadding::create());
    schedule("scrolling", [this](float) { followScrolling(); });
    return true;
}

void WorldLevelListViewV2::initialize(WorldDescriptor* newWorld, bool framed) {
    world = newWorld;
    isFramed = framed;
    // Whole chapters only: 95 levels at 30 to a chapter make 3 views, and the last 5 levels get
    // none.
    const int chapters = static_cast<int>(world->levels.size()) / world->levelsPerFile;
    for (int i = 0; i < chapters; ++i) add(LevelListView::create(), i * world->levelsPerFile, world->levelsPerFile);
}

void WorldLevelListViewV2::initializeMissions(WorldDescriptor* newWorld) {
    world = newWorld;
    isMissions = true;
    for (const LevelDescriptor* level : world->levels) add(LevelCardView::create(), level->position, 1);
}

void WorldLevelListViewV2::add(LevelsView* view, int firstLevel, int count) {
    // The number of views so far is the new one's page, so the theme depends on the order of the
    // calls, and the view may join the list only afterwards.
    Theme* theme = ThemeManager::sharedInstance().themeForType(world->themeForPage(static_cast<int>(views.size())));
    view->setLevels(world->getLevels(firstLevel, count), theme);
    views.push_back(view);
    container->innerContainer->addChild(view);
}

void WorldLevelListViewV2::addComingSoon() {
    // Missions never get the announcement. The kind of list must be known by now, and setFrame
    // reads the result.
    announcesMore = !isMissions;
}

void WorldLevelListViewV2::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    container->setContentSize(frame.size());
    container->setPosition(0, height());

    const float gap = isFramed ? plainPt(margin) : 0, band = announcesMore ? announcementHeight * width() : 0;
    const std::size_t columns = isMissions ? LevelCardView::columns : 1;
    // The first pass adds up the height from the bottom, and the second places the views from the
    // top down. With a band of 280 and three chapters of 300 with gaps of 10, y rises to 1210, the
    // chapters hang at 1210, 900 and 590, and y is back at 280, so the announcement's middle is at
    // 140.
    float y = band;
    for (std::size_t i = 0; i < views.size(); ++i) {
        views[i]->layout(width(), gap);
        // Only the first view of a row adds its height, so a last row that isn't full still
        // counts: five cards in two columns make three rows.
        if (i % columns == 0) y += gap + views[i]->height();
    }
    container->updateContentHeight(y);
    for (std::size_t i = 0; i < views.size(); ++i) {
        LevelsView* view = views[i];
        view->setAnchor(0, 1);
        view->setPosition(gap + static_cast<float>(i % columns) * (gap + view->width()), y);
        // The next row begins only after the last view of this one, so views of one row share
        // their y.
        if ((i + 1) % columns == 0) y -= gap + view->height();
    }
    if (announcesMore) addAnnouncement()->setPosition(width() / 2, y - band / 2);
    scrollToNewestLevel();
    // Draws what is in sight at once, at the place just scrolled to, instead of waiting for the
    // scheduled call.
    update(false);
}

// Its chapter or mission begins at the list's top. In a chapter that is higher than the list, a later level
// moves it on.
void WorldLevelListViewV2::scrollToNewestLevel() {
    const LevelDescriptor* newest = world->lastUnlockedLevel();
    if (!newest) return;
    const int count = isMissions ? 1 : world->levelsPerFile;
    const auto index = static_cast<std::size_t>(newest->position / count);
    // The newest level can lie behind the last whole chapter. Then the list stays where it is.
    if (index >= views.size()) return;
    ScrollView* window = container->scrollView;
    const float content = container->innerContainer->height(), banner = window->innerSize().height - content;
    // How much of the chapter doesn't fit: 900 high in a window of 700 with 50 of padding hides
    // 250. Level 15 of 30 then moves the list on by half of that, 125.
    const float hidden = std::max(0.f, views[index]->height() + banner - window->height());
    const float part = static_cast<float>(newest->position % count) / static_cast<float>(count);
    const float above = content - views[index]->position().y + part * hidden;
    // The window's height minus the inner height is the offset that shows the top. With 700 and
    // 1260 that is -560, and a chapter that begins 310 below the top needs -250.
    window->setOffset({0, window->height() - window->innerSize().height + above});
}

Label* WorldLevelListViewV2::addAnnouncement() {
    Label* label = ApplicationUtils::createLabel(capitals("game.soon"), SettingsManager::sharedInstance().blackFontName,
                                                 plainPt(announcementSize), {announcementWidth * width(), 0},
                                                 HorizontalAlign::Center);
    // White is for the unframed list, which the VIP popup shows on black.
    label->setTextColor(isFramed ? ByteColor{0, 0, 0} : ByteColor{255, 255, 255});
    container->innerContainer->addChild(label);
    return label;
}

void WorldLevelListViewV2::update(bool all) {
    for (LevelsView* view : views) {
        // Views out of sight are only marked here. They are drawn when they come near.
        if (all) view->needsUpdate = true;
        if (view->needsUpdate && distanceFromSight(view) <= 0) view->update();
    }
}

// One that isn't in sight yet can wait for a frame without another.
void WorldLevelListViewV2::followScrolling() {
    if (!isVisible()) return;
    update(false);
    bool isBusy = false;
    for (LevelsView* view : views) {
        const float distance = distanceFromSight(view);
        // Between the two limits a view is neither drawn nor cleared, so small movements back and
        // forth don't make it change all the time.
        if (distance > keptTo * height()) {
            view->clear();
        } else if (view->needsUpdate && distance < drawnFrom * height() && !isBusy) {
            view->update();
            isBusy = true;
        }
    }
}

float WorldLevelListViewV2::distanceFromSight(const LevelsView* view) const {
    const ScrollView* window = container->scrollView;
    const float bottom = window->offset().y + container->innerContainer->position().y -
                         container->innerContainer->height() + view->position().y - view->height();
    // The larger of the gaps above and below the window. In a window of 700, a view of 300 with
    // its bottom at 800 is 100 away, with its bottom at -350 it is 50 away, and at 200 the result
    // is -500. At 0 it just touches the edge, which update counts as in sight.
    return std::max(bottom - window->height(), -bottom - view->height());
}

void WorldLevelListViewV2::updateTopPadding(float padding) {
    container->updateTopPadding(padding);
}

void WorldLevelListViewV2::updateBottomPadding(float padding) {
    container->updateBottomPadding(padding);
}
