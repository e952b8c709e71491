/*
 * Slides a pane with all the levels up over the content page and down again. The first opening
 * builds the pane, and later ones only show it and move it. isListOpen changes as soon as a slide
 * is asked for, while paneLock lasts until the slide has ended. The updates for theme and banners
 * can come before the first opening, so they check whether their views exist.
 */
#include "ads/VorlanManager.h"
#include "engine/Actions.h"
#include "engine/Label.h"
#include "foundation/ColorManager.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "mainscreen/VIPPopup.h"
#include "mainscreen/WorldLevelListViewV2.h"
#include "services/ApplicationUtils.h"
#include "services/SoundManager.h"
#include "themes/Theme.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/ViewUtils.h"

namespace {

constexpr float barHeight = 45;
constexpr float crossScale = 0.5f, counterText = 0.6f;  // of its height
constexpr float slideTime = 0.25f;

}  // namespace

// The first opening needs world and mainTheme, since the pane's list and its colours are made from
// them.
void VIPPopup::openLevelList() {
    if (isListOpen) return;
    isListOpen = true;
    if (!levelPane) createLevelPane();
    SoundManager::sharedInstance().playPopupOpen();
    VorlanManager::sharedInstance().trackUIViewsEvent("vip");
    levelPane->setVisible(true);
    slideLevelPane(0, [] {});
}

void VIPPopup::hideLevelList() {
    if (!isListOpen) return;
    isListOpen = false;
    SoundManager::sharedInstance().playPopupClose();
    // The pane is hidden only once it is down, or the slide couldn't be seen. It isn't destroyed,
    // so the next opening finds the list as it was left.
    slideLevelPane(-height(), [this] { levelPane->setVisible(false); });
}

void VIPPopup::slideLevelPane(float y, std::function<void()> done) {
    // Taken before the first step of the move and given back after done, so the pane has its final
    // state when touches count again.
    paneLock = std::make_unique<InteractionLock>();
    levelPane->run(Actions::sequence({Actions::moveTo(slideTime, {0, y}), Actions::call([this, done] {
                                          done();
                                          paneLock = nullptr;
                                      })}));
}

// It takes the touches: what lies below keeps its place.
void VIPPopup::createLevelPane() {
    const float bar = pt(barHeight), inset = ViewUtils::completeTopPadding();
    contentPage->addChild(levelPane = Widget::create());
    levelPane->setTouchEnabled(true);
    levelPane->setAnchor(0, 0);
    levelPane->setContentSize(contentSize());
    // One full height below its place, where hideLevelList also leaves it, so each opening slides
    // the same way.
    levelPane->setPosition(0, -height());
    BackgroundColorView* background = BackgroundColorView::create();
    background->color = {0, 0, 0, 1};
    // The frame hangs from its upper edge: with a height of 800 and an inset of 40 it starts at
    // 840 and ends at 0.
    background->setFrame({0, height() + inset, width(), height() + inset});  // up to the screen's edge
    levelPane->addChild(background);

    paneCross = IconSpriteButtonWithHighlightedAlpha::create();
    paneCross->setType(IconSprite::IconViewTypeThinCross, crossScale);
    paneCross->clickCallback = [this](Object*) { hideLevelList(); };
    paneCross->setFrame({width() - bar, height(), bar, bar});
    levelPane->addChild(paneCross);
    paneCounter = ApplicationUtils::createLabel("", ElementCountView::digitFont, counterText * bar);
    paneCounter->setPosition(width() / 2, height() - bar / 2);
    levelPane->addChild(paneCounter);
    // It colours the cross and the counter, so both must have been made by now.
    updateLevelListTheme();
    updateProgression();

    levelPane->addChild(levelList = WorldLevelListViewV2::create());
    // Unframed chapters run from edge to edge without gaps. The list reads its levels, the
    // announcement and the paddings when it gets its frame, so setFrame comes last.
    levelList->initialize(world, false);
    levelList->addComingSoon();
    updateForBanners();
    levelList->setFrame({0, height() - bar, width(), height() - bar});
}

void VIPPopup::updateLevelListTheme() {
    // Before the first opening there is nothing to colour, and createLevelPane catches up on it.
    if (!levelPane) return;
    const Color color = Utils::ColorManager::colorForColorStruct(mainTheme->backgroundColor);
    paneCross->setColor(color);
    paneCounter->setTextColor(byteColor(color));
}

void VIPPopup::updateForBanners() {
    HeaderPopupView::updateForBanners();
    // Paddings that change before the list exists aren't lost: createLevelPane calls this again
    // once it has made the list.
    if (!levelList) return;
    levelList->updateTopPadding(ViewUtils::completeTopPadding());
    levelList->updateBottomPadding(ViewUtils::completeBottomPadding());
}
