/*
 * Builds the popup's screen, with a spinner page and a content page that both start hidden, and on
 * the second one the card and the countdown below it. layoutFullScreen measures the room and hands
 * the card its frame, and createCard fills it. The layout runs in one direction: the stars' place
 * limits the title and the buttons, and the play button's place sets the scenery and the figures.
 * So updateMainContainer can run only after the layout, and only once mainTheme is set. It may run
 * again with another theme.
 */
#include "economy/VIPNextLevelTimer.h"
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "foundation/ColorManager.h"
#include "foundation/InteractionsManager.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "mainscreen/BulletPatternBackground.h"
#include "mainscreen/VIPPopup.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "themes/ThemeView.h"
#include "ui/ActivityIndicatorNode.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/HeaderBarView.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"

#include <algorithm>

namespace {

constexpr Color black{0, 0, 0, 1};
constexpr float smallMargin = 24, usualMargin = 10, cardHeight = 0.85f;  // of its width, at most
constexpr float corner = 16, border = 2;
constexpr int contentZ = 50, buttonZ = 101;

constexpr float timerGap = 10, timerSize = 20;

// The card's upper edge
constexpr float edgeHeight = 45;
// With an edge of 45 the title's text is 22.5 high and starts 9 below the card's top, and the
// stars' digits are 20.25 high.
constexpr float titlePart = 0.5f, titleTop = 0.2f, titleGap = 0.2f, starPart = 0.45f;  // of the edge's height
constexpr float titleWidth = 0.65f;                                                    // of the screen's, at most
constexpr Color starBackground{1, 1, 1, 0.6f};

// Its buttons
constexpr float playText = 43, playBorder = 3;
// The play button is sized from its letters, not from the line: a line of 50 has letters of 30, so
// the button is 66 high.
constexpr float textPart = 0.6f;    // of the text's line that its letters take
constexpr float playHeight = 2.2f;  // of the letters'
constexpr float playMargin = 0.6f, playCorner = 0.2f;
constexpr float listHeight = 0.6f, listCorner = 0.3f, listGap = 0.15f;
constexpr float listIcon = 0.6f, bloodShade = -0.2f;

}  // namespace

void VIPPopup::layoutFullScreen(Size screen) {
    HeaderPopupView::layoutFullScreen(screen);
    createVIPBackground(windowBackground);
    for (Node** page : {&loadingPage, &contentPage}) {
        *page = Node::create();
        (*page)->setContentSize(screen);
        (*page)->setVisible(false);
        // Both pages fill the screen, so the content goes to a higher layer and covers the
        // spinner's page wherever they overlap.
        contentRoot->addChild(*page, page == &contentPage ? contentZ : 0);
    }
    loadingPage->addChild(spinner = ActivityIndicatorNode::create());
    spinner->update(black, -1);
    spinner->setPosition(screen.width / 2, screen.height / 2);

    const float margin = pt(smallMargin, usualMargin), width = screen.width - 2 * margin;
    const float top = screen.height - header->height(), gap = plainPt(timerGap), line = pt(timerSize);
    const float room = top - ViewUtils::completeTopPadding() - ViewUtils::completeBottomPadding();
    // The card keeps its proportions unless the screen is too low for them. At a width of 400 it
    // wants 340, but with a room of 360, gaps of 10 and a timer line of 20 it gets 360 - 20 - 20 =
    // 320.
    const float height = std::min(cardHeight * width, room - 2 * gap - line);
    // The y of a frame is its upper edge here, so the card hangs down from the header and the
    // timer starts one gap below the card.
    createCard({margin, top, width, height});
    contentPage->addChild(timer = VIPNextLevelTimer::create());
    // When the countdown ends, the timer calls back into this popup, which then asks the server
    // again without a message on failure.
    timer->delegate = this;
    timer->fontSize = line;
    timer->setFrame({0, top - height - gap, screen.width, line});
}

void VIPPopup::createCard(Rect cardFrame) {
    contentPage->addChild(card = MaskedView::create());
    card->round(cardFrame, plainPt(corner));
    card->addBorder(plainPt(border), black);
    Node* content = card->getMaskedNode();
    content->addChild(themeView = ThemeView::create());
    themeView->setContentSize(cardFrame.size());
    themeView->setAnchor(0, 0);

    const float edge = pt(edgeHeight);
    cardTitle = createPictureText(localized("vip.daily.title"), titlePart * edge);
    // Only a title that is too wide gets a box. A shorter one keeps its natural width, which
    // layoutStars needs to place it.
    if (const float widest = titleWidth * width(); cardTitle->width() > widest) cardTitle->setBox({widest, 0});
    cardTitle->setAnchor(0.5f, 1);
    content->addChild(cardTitle, buttonZ);

    content->addChild(starCounter = ElementCountView::create(), buttonZ);
    starCounter->setType(ElementViewTypeGoldStar);
    starCounter->setTextColor(black);
    starCounter->setFont(ElementCountView::digitFont, starPart * edge);
    starCounter->addBackground()->color = starBackground;
    createButtons();
    updateProgression();
    // This reads the star counter's position and height, so it has to stay behind
    // updateProgression.
    layoutButtons();
}

// The stars in the upper right corner, the title in the middle of the card, or as far right as they let it
void VIPPopup::layoutStars() {
    const float edge = pt(edgeHeight);
    starCounter->update();
    starCounter->setFrameWithBackground();
    starCounter->setAnchor(0.5f, 0.5f);
    // What the counter leaves free above it is also kept to its right: an edge of 45 and a counter
    // of 25 give 10 on both sides.
    const float inset = (edge - starCounter->minimumSize().height) / 2;
    starCounter->setPosition(card->width() - starCounter->width() / 2 - inset, card->height() - edge / 2);
    const float free = starCounter->position().x - starCounter->width() / 2 - titleGap * edge;
    // On a card 300 wide with a title of 180 and free at 230, the middle would be 150, but the
    // title moves to 140 so that its right end stops at 230.
    cardTitle->setPosition(std::min(card->width() / 2, free - cardTitle->width() / 2),
                           card->height() - titleTop * edge);
}

void VIPPopup::createButtons() {
    Node* content = card->getMaskedNode();
    playButton = TextMaskedButtonWithBackground::create();
    playButton->clickCallback = [this](Object*) { playLastLevel(); };
    // A card 300 wide is 255 high at its best. If it gets only 204, the scale is 0.8 and the text
    // shrinks to 0.8 of its size. Both buttons take their measures from this text, so they shrink
    // with it.
    const float scale = card->height() / (cardHeight * card->width());  // below 1 where room is short
    playButton->setText(capitals("level.play"), SettingsManager::sharedInstance().blackFontName,
                        scale * plainPt(playText), 0);
    const Size text = playButton->requiredTextSize();
    const float letters = textPart * text.height, height = playHeight * letters;
    playButton->cornerRadius = playCorner * height;
    // The space beside the text follows the space above and below the letters: with a height of 66
    // and letters of 30, each side gets 0.6 * 36 = 21.6.
    playButton->setFrame({0, 0, text.width + 2 * playMargin * (height - letters), height});
    content->addChild(playButton, buttonZ);

    listButton = IconSpriteMaskedButtonWithBackground::create();
    listButton->clickCallback = [this](Object*) { openLevelList(); };
    listButton->setType(IconSprite::IconViewTypeGrid, listIcon);
    listButton->cornerRadius = listCorner * listHeight * height;
    listButton->setFrame({0, 0, playButton->width(), listHeight * height});
    content->addChild(listButton, buttonZ);
}

// One above the other, in the middle of what the stars leave free
void VIPPopup::layoutButtons() {
    // The step leads from the lower edge of the list button to that of the play button, so it
    // holds the list button and the gap between them.
    const float play = playButton->height(), list = listButton->height(), step = (1 + listGap) * list;
    // What remains below the stars is split evenly. If they end at 231.4, with a play button of 60
    // and a step of 41.4, the list button starts at 65 and the play button ends 65 below the
    // stars.
    const float bottom = (starCounter->position().y - starCounter->height() / 2 - play - step) / 2;
    for (Node* button : {static_cast<Node*>(playButton), static_cast<Node*>(listButton)}) button->setAnchor(0.5f, 0);
    listButton->setPosition(card->width() / 2, bottom);
    playButton->setPosition(card->width() / 2, bottom + step);
}

// mainTheme is null until the server has answered, and every colour here comes from it.
void VIPPopup::updateMainContainer() {
    const ThemeManager& looks = ThemeManager::sharedInstance();
    const Color blood = Utils::ColorManager::colorForColorStruct(mainTheme->victim->baseBloodColor);
    playButton->setColors(mainTheme->foregroundColor);
    playButton->setBackgroundColors(blood, looks.goldColor);
    playButton->addBorder(plainPt(playBorder), Utils::ColorManager::addOffsetToComponentsOfColor(bloodShade, blood));
    listButton->setColors(mainTheme->foregroundColor);
    listButton->setBackgroundColors(black, mainTheme->highlightColor);

    // The play button is anchored at its lower edge, so half its height has to be added to reach
    // its middle.
    themeView->bottomOffset = playButton->position().y + playButton->height() / 2;
    themeView->updateForTheme(mainTheme);
    const float free = (card->width() - playButton->width()) / 2;  // beside the buttons
    // The figure comes by reference, so the member itself is replaced. Without the removal a
    // second call would leave the old figure standing behind the new one.
    const auto place = [this](Utils::UCGContext*& figure, CharacterTheme* character, float x, bool mirrored) {
        if (figure) figure->removeFromParent();
        figure = themeView->addCharacter(character, x, mirrored);
    };
    // Each figure stands in the middle of its side strip: on a card 300 wide with a button of 120,
    // the strips are 90 wide and the figures stand at 45 and 255.
    place(killer, looks.currentCharacter, free / 2, false);
    place(victim, mainTheme->victim, card->width() - free / 2, true);
}
