/*
 * Draws a set of levels and starts the one that is tapped, while subclasses decide where each
 * level lies and how it looks. A progress event doesn't redraw at once: it sets needsUpdate if a
 * shown level is affected, and the change appears when update is called. That call rebuilds the
 * children and gives drawLevels a fresh context, into which the drawing helpers paint. setLevels
 * has to come before the first update, because the picture and the colours are taken from the
 * theme.
 */
#include "mainscreen/LevelsView.h"

#include "engine/Events.h"
#include "foundation/InteractionsManager.h"
#include "foundation/UCGContext.h"
#include "scenes/GameScene.h"
#include "services/ApplicationUtils.h"
#include "services/Notifications.h"
#include "themes/SolidBodyTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/ElementCountView.h"
#include "ui/VeiledPicture.h"
#include "world/LevelDescriptor.h"
#include "world/WorldManager.h"

#include <algorithm>

using namespace Utils;

namespace {

constexpr float starLine = 0.15f;  // of its radius
constexpr int numberZ = 1;

}  // namespace

bool LevelsView::init() {
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    onClick = [this](Object*) {
        LevelDescriptor* level = levelAt(fromScreen(touchEndPosition));
        // A tap beside the levels gives null and does nothing, as does one on a locked level or
        // while interactions are ignored.
        if (level && !level->locked && !InteractionsManager::sharedInstance().isIgnoring()) GameScene::open(level);
    };
    Events::listen(this, Notifications::didUpdateLevel, [this](void* stored) {
        const auto* level = static_cast<const LevelDescriptor*>(stored);
        setNeedsUpdate(level);
        // A null next matches nothing, as setNeedsUpdate only compares pointers.
        setNeedsUpdate(level->next);  // which its stars open
    });
    Events::listen(this, Notifications::didUpdateLastLevel, [this](void*) {
        const WorldManager& world = WorldManager::sharedInstance();
        setNeedsUpdate(world.lastLevel);
        setNeedsUpdate(world.previousLevel);
    });
    return true;
}

// A swipe from one level to another opens neither.
void LevelsView::onTouchEnded(Touch* touch, Event* event) {
    // Two places beside the levels are both null and so compare equal; that touch goes on as a
    // click, which onClick then drops.
    if (levelAt(fromScreen(touch->start)) != levelAt(fromScreen(touch->position)))
        return onTouchCancelled(touch, event);
    Widget::onTouchEnded(touch, event);
}

void LevelsView::setLevels(std::vector<LevelDescriptor*> newLevels, Theme* newTheme) {
    levels = std::move(newLevels);
    theme = newTheme;
    // Written into the descriptors themselves, so the type stays with a level outside this view
    // too.
    for (LevelDescriptor* level : levels) level->themeType = theme->type;
}

void LevelsView::setNeedsUpdate(const LevelDescriptor* changed) {
    if (std::ranges::find(levels, changed) != levels.end()) needsUpdate = true;
}

bool LevelsView::isDone(const LevelDescriptor* level) {
    // Without stars a level is done unless it was skipped: 0 gives true, 0 with skipped false, -1
    // false.
    return level->stars > 0 || (level->stars == 0 && !level->skipped);
}

bool LevelsView::isLastPlayed(const LevelDescriptor* level) {
    return level == WorldManager::sharedInstance().lastLevel;
}

void LevelsView::update() {
    // Has to come before the flag is reset, since clear sets it to true.
    clear();
    needsUpdate = false;
    addChild(VeiledPicture::create(theme, contentSize(), cornerRadius, veil()));
    // Added after the picture, so what is drawn lies over it.
    context = UCGContext::createWithParent(this);
    drawLevels();
}

void LevelsView::clear() {
    removeAllChildren();
    needsUpdate = true;
}

Color LevelsView::blockColor(int index) const {
    return ColorManager::colorForColorStruct(theme->dynamicBodyTheme->colors[index]);
}

void LevelsView::drawDisc(const LevelDescriptor* level, Rect disc) {
    // The lock is asked first, so a locked level stays faint whatever its stars.
    const Color color = level->locked   ? ColorManager::UIColorWithAlpha(theme->menuTextColor, 0.2f)
                        : isDone(level) ? blockColor(0)
                                        : theme->menuTextColor;
    UCGContextSetFillColorWithColor(context, color);
    UCGContextFillEllipseInRect(context, disc);
}

void LevelsView::drawRing(Rect disc, float line, Color color) {
    UCGContextSetLineWidth(context, line);
    UCGContextSetStrokeColorWithColor(context, color);
    UCGContextStrokeEllipseInRect(context, disc);
}

void LevelsView::drawNumber(const std::string& number, Point center, float size, Color color) {
    Label* label = ApplicationUtils::createLabel(number, ElementCountView::digitFont, size);
    label->setTextColor(byteColor(color));
    label->setPosition(center);
    // As a child of the context, the label goes away with it at the next clear.
    context->addChild(label, numberZ);
}

void LevelsView::drawStar(Point center, float radius) {
    ThemeManager::drawOutlinedStarInContext(context, center, -radius,  // minus: tip up
                                            ThemeManager::sharedInstance().goldColor, theme->menuTextColor,
                                            starLine * radius);
}
