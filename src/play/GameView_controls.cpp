#include "ads/PexoraSdk.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "engine/Texture.h"
#include "foundation/Polygon.h"
#include "foundation/ScreenManager.h"
#include "overlays/PowerUpView.h"
#include "overlays/PowerupAllButtonView.h"
#include "overlays/SkipView.h"
#include "play/GameView.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/SolidBodyTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "world/LevelDescriptor.h"

using Utils::ColorManager::colorForColorStruct;

namespace {

void showAd(const char* placement, const LevelDescriptor* level) {
    if (level && PexoraSdk::isAdBeOpenInLevel(placement, level->position + 1)) PexoraSdk::openAd(placement);
}

}  // namespace

void GameView::setCurrentTheme(Theme* newTheme) {
    if (newTheme == theme) return;
    theme = newTheme;
    texturesNeedRebuild = true;
    Texture::purgeUnused();
    if (skipView) skipView->theme = theme;
    if (powerUpView) powerUpView->theme = theme;
    if (powerUpAllView) powerUpAllView->theme = theme;

    const Color background = colorForColorStruct(theme->backgroundColor), ink = theme->menuTextColor;
    backgroundLayer->setColor(byteColor(background));
    resetBar->setColor(byteColor(ink));
    aimLine->color = theme->bandColor;
    aimLine->color.alpha = 0.5f;
    for (IconSpriteButtonWithHighlightedAlpha* button : {resetButton, quitButton, tutorialButton}) {
        button->setColor(ink);
        button->getBackground()->color = background;
        button->getBackground()->update();
    }
    resetBarButton->setColors(theme->foregroundColor);
    resetBarButton->setBackgroundColors(colorForColorStruct(theme->heavyPhysicsBodyTheme->colors[0]),
                                        ThemeManager::sharedInstance().goldColor);
    for (const auto& label : {lifeCountLabel, scoreLabel, scoreTitleLabel})
        if (label) label->setTextColor(byteColor(ink));
}

void GameView::updateButtonVisibility() {
    if (skipView) skipView->setVisible(!hideHud && !hideSkip);
    resetButton->setVisible(!hideHud && !hideReset);
    quitButton->setVisible(!hideHud && !hideQuit);
    updateTutorialButtonVisibility();
    updateButtonPowerUp();
}

void GameView::updateTutorialButtonVisibility() {
    tutorialButton->setVisible(!hideHud && !hideTutorial());
}

void GameView::updateButtonPowerUp() {
    const bool powerUps = !hideHud && showPowerUps;
    if (powerUpView) {
        powerUpView->setVisible(powerUps);
    } else if (powerUpAllView) {
        powerUpAllView->setVisible(powerUps);
    }
}

bool GameView::hideTutorial() {
    return !level || level->tutorialType == 0;
}

// Skipped is only what isn't won yet, and never the last level.
bool GameView::disableSkip() const {
    return !level || level->stars > 0 || !level->next;
}

void GameView::ButtonActionReset() {
    resetAction();
    showAd("restart_game", level);
}

void GameView::ButtonActionFailReset() {
    resetAction();
    showAd("level_fail", level);
}

void GameView::createScore(bool caption) {
    scoreLabel = ApplicationUtils::createLabel("?", gameFont, 0.7f * pt(controlSize));
    hudNode->addChild(scoreLabel, controlsOrder);
    if (!caption) return;
    scoreLabel->setAnchor(0, 0.5f);
    scoreTitleLabel =
        ApplicationUtils::createLabel(LocalizationManager::sharedInstance().getLocalizedStringUpperCase("games.score"),
                                      SettingsManager::sharedInstance().boldFontName, 0.5f * pt(controlSize));
    scoreTitleLabel->setAnchor(0, 0.5f);
    hudNode->addChild(scoreTitleLabel, controlsOrder);
}

void GameView::updateScore() {
    if (scoreLabel) scoreLabel->setText(std::to_string(score));
}

int GameView::starCount() const {
    const int extra = shotsUsed - perfectShots;
    if (extra <= 0) return 3;
    if (extra == extraShots) return 0;
    return extra <= extraShots / 2 ? 2 : 1;
}

void GameView::applySecondChance() {
    resumeDisplayStack();
    secondChancePending = false;
}

void GameView::cancelSecondChance() {
    resumeDisplayStack();
    secondChancePending = false;
}
