#include "mainscreen/WorldLevelListViewV2.h"

#include "engine/Label.h"
#include "engine/Widget.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/LevelCardView.h"
#include "mainscreen/LevelListView.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/ThemeManager.h"
#include "ui/ScrollViewContainerWithBottomPadding.h"
#include "world/WorldDescriptor.h"

namespace {

constexpr float margin = 10, corner = 16;

constexpr int cardsInRow = 3;
constexpr float cardRatio = 1.55f;  // height to width
constexpr float cardCorner = 0.1f;  // of its width

// What follows the last chapter
constexpr float announcementSize = 26;
constexpr float announcementWidth = 0.8f, announcementHeight = 0.7f;  // of the list's width

}  // namespace

void WorldLevelListViewV2::addContainer() {
    addChild(container = ScrollViewContainerWithBottomPadding::create());
}

void WorldLevelListViewV2::initialize(WorldDescriptor* world, bool framed) {
    isFramed = framed;
    addContainer();
    const int chapters = static_cast<int>(world->levels.size()) / world->levelsPerFile;
    for (int i = 0; i < chapters; ++i) {
        LevelListView* grid = LevelListView::create();
        grid->theme = ThemeManager::sharedInstance().themeForType(world->themeForPage(i));
        grid->addLevels(world->getLevels(i * world->levelsPerFile, world->levelsPerFile));
        grids.push_back(grid);
        container->innerContainer->addChild(grid);
    }
}

void WorldLevelListViewV2::initializeMissions(WorldDescriptor* world) {
    addContainer();
    for (LevelDescriptor* level : world->levels) {
        LevelCardView* card = LevelCardView::create();
        card->theme = ThemeManager::sharedInstance().themeForType(world->themeForPage(static_cast<int>(cards.size())));
        card->setLevel(level);
        cards.push_back(card);
        container->innerContainer->addChild(card);
    }
}

void WorldLevelListViewV2::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    container->setContentSize(frame.size());
    container->setPosition(0, height());
    if (cards.empty()) {
        layoutGrids();
    } else {
        layoutCards();
    }
}

void WorldLevelListViewV2::layoutCards() {
    const float gap = plainPt(margin);
    const float cardWidth = (width() - (cardsInRow + 1) * gap) / cardsInRow, cardHeight = cardRatio * cardWidth;
    const std::size_t rows = (cards.size() + cardsInRow - 1) / cardsInRow;
    float y = static_cast<float>(rows) * (cardHeight + gap);
    container->updateContentHeight(y);
    for (std::size_t i = 0; i < cards.size(); ++i) {
        const std::size_t column = i % cardsInRow;
        cards[i]->cornerRadius = cardCorner * cardWidth;
        cards[i]->setFrame({gap + static_cast<float>(column) * (cardWidth + gap), y, cardWidth, cardHeight});
        if (column == cardsInRow - 1) y -= cardHeight + gap;
    }
}

void WorldLevelListViewV2::layoutGrids() {
    const float gap = plainPt(margin), side = isFramed ? gap : 0;
    const float bandHeight = announcesMore ? announcementHeight * width() : 0;
    float y = bandHeight;
    for (LevelListView* grid : grids) {
        grid->setContentSize({width() - 2 * side, grid->layout(width())});
        y += side + grid->height();
    }
    container->updateContentHeight(y);
    for (LevelListView* grid : grids) {
        grid->setAnchor(0, 1);
        grid->setPosition(side, y);
        if (isFramed) grid->cornerRadius = plainPt(corner);
        grid->update();
        y -= side + grid->height();
    }
    if (announcesMore) addAnnouncement()->setPosition(width() / 2, y - bandHeight / 2);
}

Label* WorldLevelListViewV2::addAnnouncement() {
    Label* label =
        ApplicationUtils::createLabel(LocalizationManager::sharedInstance().getLocalizedStringUpperCase("game.soon"),
                                      SettingsManager::sharedInstance().blackFontName, plainPt(announcementSize),
                                      {announcementWidth * width(), 0}, HorizontalAlign::Center);
    label->setTextColor(isFramed ? ByteColor{0, 0, 0} : ByteColor{255, 255, 255});
    container->innerContainer->addChild(label);
    return label;
}

void WorldLevelListViewV2::update(bool all) {
    const auto updateIn = [all](const auto& views) {
        for (LevelsView* view : views)
            if (all || view->needsUpdate) view->update();
    };
    updateIn(grids);
    updateIn(cards);
}

void WorldLevelListViewV2::updateTopPadding(float padding) {
    container->updateTopPadding(padding);
}

void WorldLevelListViewV2::updateBottomPadding(float padding) {
    container->updateBottomPadding(padding);
}
