/*
 * Keeps the controls around the playing field in step with the theme, the level and the hide
 * flags, and carries out the button presses. hideHud overrides the separate flags, so a control
 * shows only when neither hides it.
 */
#include "ads/PexoraSdk.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "engine/Texture.h"
#include "foundation/Polygon.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/SkipView.h"
#include "play/GameView.h"
#include "play/GameViewDelegate.h"
#include "themes/SolidBodyTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "ui/TutorialView.h"
#include "world/LevelDescriptor.h"

using Utils::ColorManager::colorForColorStruct;

namespace {

// None in a live event, whose levels have no world: it could lie over the offer of more tries.
void showAd(const char* placement, const LevelDescriptor* level) {
    // Positions count from 0, so position 0 is reported as level 1.
    if (level && level->world) PexoraSdk::openAdInLevel(placement, level->position + 1);
}

}  // namespace

void GameView::setCurrentTheme(Theme* newTheme) {
    if (newTheme == theme) return;
    // Comes first, because the lines below read the member theme and not newTheme; purging after
    // it can also drop textures that only the old theme used.
    PlayNode::setCurrentTheme(newTheme);
    Texture::purgeUnused();
    skipView->theme = theme;
    powerUpAllView->theme = theme;

    targetLabel->setTextColor(byteColor(inkColor()));
    resetBar->setColor(byteColor(theme->menuTextColor));
    aimLine->color = theme->bandColor;
    // Must follow the colour's assignment, which would overwrite the alpha.
    aimLine->color.alpha = 0.5f;
    resetBarButton->setColors(theme->foregroundColor);
    resetBarButton->setBackgroundColors(colorForColorStruct(theme->heavyPhysicsBodyTheme->colors[0]),
                                        ThemeManager::sharedInstance().goldColor);
}

void GameView::updateButtonVisibility() {
    const bool showsSkip = !hideHud && !hideSkip;
    // Compared before setVisible, while the old state can still be read; an unchanged state causes
    // no new layout.
    if (skipView->isVisible() != showsSkip) laidOut = false;  // its row takes room from the field
    skipView->setVisible(showsSkip);
    resetButton->setVisible(!hideHud && !hideReset);
    quitButton->setVisible(!hideHud && !hideQuit);
    updateTutorialButtonVisibility();
    updateButtonPowerUp();
}

void GameView::updateTutorialButtonVisibility() {
    tutorialButton->setVisible(!hideHud && !hideTutorial());
}

void GameView::updateButtonPowerUp() {
    powerUpAllView->setVisible(!hideHud && showPowerUps);
    powerUpAllView->refresh();
}

// A missing level counts as having no tutorial, which lets ButtonActionTutorial use level
// unchecked while its button is visible.
bool GameView::hideTutorial() {
    return !level || level->tutorialType == 0;
}

// Skipped is only what isn't won yet, and never the last level.
bool GameView::disableSkip() const {
    return !level || level->stars > 0 || !level->next;
}

void GameView::ButtonActionReset() {
    // The level starts again before the ad opens. The two reset actions differ only in the
    // placement they name.
    resetAction();
    showAd("restart_game", level);
}

void GameView::ButtonActionFailReset() {
    resetAction();
    showAd("level_fail", level);
}

void GameView::ButtonActionTutorial() {
    TutorialView::teach(level->tutorialType, theme);
}

void GameView::ButtonActionQuit() {
    tell(&GameViewDelegate::gameViewQuit);
}
