/*
 * Sets up a full-screen game: a coloured ground at the back, a HUD node above it and a hidden mask
 * on top. Once init has run, update calls the subclass's drawing every frame. Layout and theme
 * arrive separately and both set texturesNeedRebuild, so a subclass can redo its pictures when
 * either changes. A restart closes the mask, makes its change while the screen is covered and
 * opens the mask again, with touches locked for the whole time.
 */
#include "play/PlayNode.h"

#include "engine/Actions.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/ColorManager.h"
#include "foundation/DeviceInfo.h"
#include "foundation/IconSprite.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "ui/BackgroundColorView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/ViewUtils.h"

using Utils::ColorManager::colorForColorStruct;

namespace {

constexpr int hudOrder = 50, maskOrder = 10000;
constexpr float darkSky = 0.42f;                     // the light up to which black can hardly be read on it
constexpr float fadeTime = 0.15f, holdTime = 0.06f;  // of the mask, in seconds

}  // namespace

PlayNode::PlayNode() = default;
PlayNode::~PlayNode() = default;

bool PlayNode::init() {
    if (!OpenGLES2ViewToExtend::init()) return false;
    soundManager = &SoundManager::sharedInstance();
    viewSize = DeviceInfo::getInstance().visibleSize;
    setContentSize(viewSize);

    backgroundLayer = ColorLayer::create({255, 255, 255, 255}, viewSize);
    addChild(backgroundLayer);
    hudNode = Node::create();
    hudNode->setContentSize(viewSize);
    addChild(hudNode, hudOrder);
    maskLayer = ColorLayer::create({255, 255, 0, 255}, viewSize);
    maskLayer->setVisible(false);
    addChild(maskLayer, maskOrder);

    // No theme is set yet, so the buttons get no colours here; addButton records them for
    // setCurrentTheme to paint.
    resetButton = addButton(IconSprite::IconViewTypeRefreshMedium, 0.6f, controlsOrder);
    resetButton->clickCallback = [this](Object*) { ButtonActionReset(); };
    quitButton = addButton(IconSprite::IconViewTypeThinCross, 0.5f, controlsOrder);
    quitButton->clickCallback = [this](Object*) { ButtonActionQuit(); };
    lifeCountLabel = ApplicationUtils::createLabel("", gameFont, 0.7f * pt(controlSize));
    lifeCountLabel->setAnchor(0, 0.5f);
    lifeCountLabel->setVisible(false);
    hudNode->addChild(lifeCountLabel, controlsOrder);
    startUpdate();
    return true;
}

IconSpriteButtonWithHighlightedAlpha* PlayNode::addButton(IconSprite::IconViewType icon, float iconScale, int z) {
    buttons.push_back(IconSpriteButtonWithHighlightedAlpha::create());
    buttons.back()->setType(icon, iconScale);
    buttons.back()->getBackground()->isCircle = true;
    hudNode->addChild(buttons.back(), z);
    return buttons.back();
}

void PlayNode::layout() {
    // Later calls do nothing until laidOut is set back to false, so a new screen layout needs that
    // first.
    if (laidOut) return;
    laidOut = true;
    layoutElements();
}

void PlayNode::layoutElements() {
    topPadding = ViewUtils::completeTopPadding();
    bottomPadding = ViewUtils::completeBottomPadding();
    const float side = pt(controlSize), top = viewSize.height - topPadding;
    quitButton->setFrame({0, top, side, side});
    resetButton->setFrame({viewSize.width - side, top, side, side});
    lifeCountSize = {0, 0.7f * side};
    // The row of lives runs half a control below the top padding.
    lifeRowY = top - side / 2;
    texturesNeedRebuild = true;
}

void PlayNode::setCurrentTheme(Theme* newTheme) {
    // The comparison is by pointer, so altering the current theme in place and passing it again
    // repaints nothing.
    if (newTheme == theme) return;
    theme = newTheme;
    texturesNeedRebuild = true;

    // inkColor reads the member theme, which is why that is assigned before this line.
    const Color background = colorForColorStruct(theme->backgroundColor), ink = inkColor();
    backgroundLayer->setColor(byteColor(background));
    for (IconSpriteButtonWithHighlightedAlpha* button : buttons) {
        button->setColor(ink);
        button->getBackground()->color = background;
        button->getBackground()->update();
    }
    // The score labels are null unless createScore has run, and the title also when no caption was
    // asked for.
    for (const auto& label : {lifeCountLabel, scoreLabel, scoreTitleLabel})
        if (label) label->setTextColor(byteColor(ink));
}

Color PlayNode::inkColor() const {
    const Color sky = colorForColorStruct(theme->backgroundColor);
    // The weights follow the eye and add up to 1. A pure red sky gives 0.3, below darkSky, and
    // takes the foreground colour; pure green gives 0.59 and takes the menu text colour.
    const float light = 0.3f * sky.r + 0.59f * sky.g + 0.11f * sky.b;
    return light < darkSky ? theme->foregroundColor : theme->menuTextColor;
}

void PlayNode::newGame() {
    // The label keeps the old number until updateScore is called.
    score = coins = 0;
    outcomeReported = secondChancePending = false;
}

void PlayNode::createScore(bool caption) {
    const auto add = [this](const std::string& text, const std::string& font, float size) {
        const ForwardRefPtr<Label> label = ApplicationUtils::createLabel(text, font, size * pt(controlSize));
        // Without a theme the label waits for setCurrentTheme, which colours it along with the
        // others.
        if (theme) label->setTextColor(byteColor(inkColor()));
        hudNode->addChild(label, controlsOrder);
        return label;
    };
    scoreLabel = add("?", gameFont, 0.7f);
    if (!caption) return;
    scoreTitleLabel = add(capitals("games.score"), SettingsManager::sharedInstance().boldFontName, 0.5f);
    scoreLabel->setAnchor(0, 0.5f);
    scoreTitleLabel->setAnchor(0, 0.5f);
}

void PlayNode::updateScore() {
    if (scoreLabel) scoreLabel->setText(std::to_string(score));
}

void PlayNode::layoutLifeCount(int count, Point middle) {
    // The text comes first because the label's width enters the centring below.
    lifeCountLabel->setText(format("x%i", count));
    const float step = lifeCountSize.width + lifeMarkerGap;
    // Centres marker, gap and number as one group. With a marker of 20, a gap of 5 and a number 25
    // wide, the group is 50 wide, starts 25 left of the middle, and the number begins exactly at
    // the middle.
    const Point start{middle.x - (step + lifeCountLabel->width()) / 2, middle.y};
    if (lifeCountIcon) lifeCountIcon->setPosition(start);
    lifeCountLabel->setPosition(start.x + step, start.y);
}

void PlayNode::resetAnimated(Theme* newTheme) {
    soundManager->playRestart();
    changeBehindMask([this, newTheme] {
        if (newTheme) setCurrentTheme(newTheme);
        resetAnimatedAction();
    });
}

// The callbacks are copied into the lambdas, since they run long after this method has returned.
// The whole passage takes 0.15 + 0.06 + 0.15 = 0.36 seconds.
void PlayNode::changeBehindMask(std::function<void()> change, std::function<void()> done) {
    resetting = true;
    maskLock = std::make_unique<InteractionLock>();
    showMask([=, this] {
        change();
        hideMask([=, this] {
            // Cleared before done runs, so that done finds the game in play again; the touch lock
            // goes after it.
            resetting = false;
            if (done) done();
            maskLock.reset();
        });
    });
}

void PlayNode::showMask(std::function<void()> done) {
    // The colour is taken before the change happens, so a switch of theme is covered in the old
    // background colour.
    maskLayer->setColor(byteColor(colorForColorStruct(theme->backgroundColor)));
    maskLayer->setOpacity(0);
    maskLayer->setVisible(true);
    maskLayer->run(Actions::sequence({Actions::fadeIn(fadeTime), Actions::call(std::move(done))}));
}

void PlayNode::hideMask(std::function<void()> done) {
    maskLayer->run(Actions::sequence(
        {Actions::delay(holdTime), Actions::fadeOut(fadeTime), Actions::hide(), Actions::call(std::move(done))}));
}

// The base class treats both answers alike: frames run again and the question is closed. A
// subclass overrides the two to tell them apart.
void PlayNode::applySecondChance() {
    resumeDisplayStack();
    secondChancePending = false;
}

void PlayNode::cancelSecondChance() {
    resumeDisplayStack();
    secondChancePending = false;
}
