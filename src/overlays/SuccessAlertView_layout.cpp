/*
 * Builds the children of the end panel once and arranges them anew for each ending. setFrame makes
 * the background view, its two rows with stars and buttons, and a hidden layer for the ad;
 * setTheme colours them, and layout needs the theme for its labels, so they run in this order.
 * layout settles what is visible, measures the block and stacks it from the top down, and
 * placeOriginAd may then lift it. y grows upward, and title, rows and buttons are placed by their
 * top edge.
 */
#include "engine/ColorLayer.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "foundation/ColorManager.h"
#include "foundation/OpenGL2TextureImage.h"
#include "foundation/ScreenManager.h"
#include "foundation/UCGContext.h"
#include "overlays/SuccessAlertView.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/BackgroundColorView.h"
#include "ui/ElementCountView.h"
#include "ui/IconSpriteMaskedButtonWithBackground.h"
#include "ui/SpriteMaskedButtonWithBackground.h"
#include "ui/ViewUtils.h"

#include <algorithm>

namespace {

// Lengths pass through pt() where they are used; buttonGap, coinsTextPart and starOutline are
// shares of another length. An offer comes to 56.25 high with corners of 16.875, the coins to
// 38.25, a star to 48.
constexpr float buttonWidth = 72.5f, buttonHeight = 45, offerWidth = 153, offerHeight = 1.25f * buttonHeight;
constexpr float cornerRadius = 18, offerCorner = 0.3f * offerHeight, offerBorder = 3;
constexpr float buttonGap = 0.2f;  // on each side, of a button's width
constexpr float coinsHeight = 0.85f * buttonHeight, coinsTextPart = 0.95f;
constexpr float starRow = 60, starSize = 0.8f * starRow, starOutline = 0.06f;  // of the star
constexpr float margin = 10, titleSize = 40, largeTitleSize = 60, smallTitleSize = 30, recordSize = 16;
constexpr float backgroundAlpha = 0.4f;

// The partner's ad, in parts of the screen's height
constexpr float adEdge = 100 / 1136.f, adGap = 50 / 1136.f, lowestAd = 200 / 1136.f;
constexpr float adRatio = 0.63f;   // height to width
constexpr float shotsHeight = 50;  // what the level shows above the title

// updateButton picks the row by the action's number, so the rows must keep the order of the enum.
// None needs one too, because layoutButtons also updates hidden buttons.
constexpr struct {
    SuccessAlertViewActionType action;
    IconSprite::IconViewType icon;
    float scale;
} icons[] = {
    {SuccessAlertViewActionTypeNone, IconSprite::IconViewTypeThinCross, 0.5f},
    {SuccessAlertViewActionTypeNext, IconSprite::IconViewTypeRightThinArrow, 0.6f},
    {SuccessAlertViewActionTypeQuit, IconSprite::IconViewTypeThinCross, 0.5f},
    {SuccessAlertViewActionTypeRestart, IconSprite::IconViewTypeReplay, 0.6f},
};

void updateButton(IconSpriteMaskedButtonWithBackground* button, SuccessAlertViewActionType action) {
    button->updateType(icons[action].icon, icons[action].scale);
}

ForwardRefPtr<Texture> starTexture(Color fill) {
    const float size = pt(starSize);
    const auto image = OpenGL2TextureImage::create();
    image->width = image->height = static_cast<int>(size);
    ThemeManager::drawOutlinedStarInContext(image->getContextToDrawTexture(), {size / 2, size / 2}, size / 2, fill,
                                            {0, 0, 0, 1}, starOutline * size);
    image->createTexture();
    return image->texture();
}

}  // namespace

// The rows must exist before createButtons and createStars, which fill them. A second call would
// add a second set of children.
void SuccessAlertView::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    addChild(backgroundView = BackgroundColorView::create());
    backgroundView->setFrame(invertedBounds);
    backgroundView->setCascadeOpacity(true);
    for (Node** row : {&starsNode, &buttonsNode}) {
        *row = Node::create();
        (*row)->setAnchor(0.5f, 1);
        backgroundView->addChild(*row);
    }
    createButtons();
    createStars();
    addChild(originAdLayer = ColorLayer::create({128, 128, 128}), 1);
    originAdLayer->setVisible(false);
}

void SuccessAlertView::createButtons() {
    const auto add = [this](MaskedButtonWithBackground* button, float radius, float width, float height) {
        button->clickCallback = [this](Object* sender) { buttonAction(sender); };
        button->cornerRadius = pt(radius);
        button->setFrame({0, 0, pt(width), pt(height)});
        button->setAnchor(0.5f, 1);
        buttonsNode->addChild(button);
    };
    for (auto** button : {&mainButton, &pairedButton, &leftButton, &middleButton}) {
        *button = IconSpriteMaskedButtonWithBackground::create();
        add(*button, cornerRadius, buttonWidth, buttonHeight);
    }
    // Both offers get the same size, so layout can measure either by threeStarsButton.
    const auto addOffer = [&](const char* picture) {
        auto* button = SpriteMaskedButtonWithBackground::create();
        button->setSprite(picture, 0.6f);
        add(button, offerCorner, offerWidth, offerHeight);
        button->addBorder(pt(offerBorder), {0, 0, 0, 1});
        return button;
    };
    threeStarsButton = addOffer("Misc/3stars_icon.png");
    slotMachineButton = addOffer("Misc/slot_icon.png");

    coinsView = ElementCountView::create();
    coinsView->setType(ElementViewTypeCoins);
    coinsView->setFont(ElementCountView::digitFont, coinsTextPart * pt(coinsHeight));
    coinsView->update();
    coinsView->setFrame({0, 0, width(), pt(coinsHeight)});
    coinsView->setAnchor(0.5f, 1);
    buttonsNode->addChild(coinsView);
}

void SuccessAlertView::createStars() {
    const float step = pt(starRow);
    starsNode->setContentSize({width(), step});
    starsNode->setCascadeOpacity(true);
    const ForwardRefPtr<Texture> empty = starTexture({1, 1, 1, 0.4f});
    const ForwardRefPtr<Texture> gold = starTexture(ThemeManager::sharedInstance().goldColor);
    float x = width() / 2 - step;
    // Each place gets a pale star and then a gold one at the same point; the second overwrites the
    // reference, so starSprites ends up with the gold ones.
    for (Sprite*& star : starSprites) {
        for (Texture* texture : {empty.get(), gold.get()}) {
            star = Sprite::create(texture);
            star->setPosition(x, step / 2);
            starsNode->addChild(star);
        }
        x += step;
    }
}

// Labels get no colour here: layoutLabels reads the kept theme, so a new one reaches them at the
// next layout.
void SuccessAlertView::setTheme(Theme* newTheme) {
    theme = newTheme;
    backgroundView->color = Utils::ColorManager::UIColorWithAlpha(theme->foregroundColor, backgroundAlpha);

    using Utils::ColorManager::colorForColorStruct;
    const ThemeManager& shared = ThemeManager::sharedInstance();
    const Color pressedOffer = colorForColorStruct(theme->backgroundColor);
    mainButton->setBackgroundColors(colorForColorStruct(theme->victim->baseBloodColor), shared.goldColor);
    for (auto* button : {pairedButton, leftButton, middleButton})
        button->setBackgroundColors(theme->menuTextColor, shared.goldColor);
    slotMachineButton->setBackgroundColors(shared.greenColor, pressedOffer);
    threeStarsButton->setBackgroundColors(shared.goldColor, pressedOffer);
    for (auto* button : {mainButton, pairedButton, leftButton, middleButton}) button->setColors(theme->foregroundColor);
    coinsView->setTextColor(theme->menuTextColor);
}

// One block in the middle of what the banner leaves free: title, stars, buttons.
void SuccessAlertView::layout() {
    const float gap = pt(margin), button = mainButton->height();
    const bool hasStars = stars >= 0, hasCoins = coins > 0;
    starsNode->setVisible(hasStars);
    coinsView->setVisible(hasCoins);
    // The conditions on stars exclude each other, so at most one offer shows and both can share
    // one place.
    threeStarsButton->setVisible(threeStarsVideoEnabled && stars < 3);
    slotMachineButton->setVisible(slotMachineVideoEnabled && stars == 3);
    const bool hasOffer = threeStarsButton->isVisible() || slotMachineButton->isVisible();

    layoutLabels();
    const float titleHeight = titleLabel->height() + (hasStars ? 0 : 0.25f * titleFontSize());
    const float starsHeight = hasStars ? starsNode->height() : 0;
    // Must add up the same steps that layoutButtons goes down: with coins and an offer 45 + 10 +
    // 38.25 + 10 + 56.25 = 159.5 design points.
    const float buttonsHeight =
        button + (hasCoins ? gap + coinsView->height() : 0) + (hasOffer ? gap + threeStarsButton->height() : 0);
    const float bottom = ViewUtils::completeBottomPadding();

    const float x = width() / 2;
    // Half of the free height goes above the block. With height 568, bottom 50, title 48, stars 60
    // and buttons 45, 365 is free and the title's top lies at 568 - 182.5 = 385.5.
    float y = height() - (height() - bottom - titleHeight - starsHeight - buttonsHeight) / 2;
    titleLabel->setPosition(x, y);
    if (recordLabel) recordLabel->setPosition(x, y);
    y -= titleHeight;
    starsNode->setPosition(x, y);
    y -= starsHeight + button * (hasCoins ? 0.1f : 0.25f);
    buttonsNode->setPosition(x, y);
    layoutButtons(buttonsHeight);
    // Comes last because it reads the positions just set. They are set afresh each time, so its
    // raise doesn't add up over several layouts.
    if (originAdLayer) placeOriginAd();
}

float SuccessAlertView::titleFontSize() const {
    return pt(largeTitle ? largeTitleSize : smallTitle ? smallTitleSize : titleSize);
}

// Makes the labels anew at each layout. Both pointers are set again below, recordLabel to null
// without a record, so neither keeps a removed label.
void SuccessAlertView::layoutLabels() {
    for (Label* old : {titleLabel, recordLabel})
        if (old) old->removeFromParent();
    const auto add = [this](const std::string& text, float size, Size box, float anchor) {
        Label* label = ApplicationUtils::createLabel(text, SettingsManager::sharedInstance().blackFontName, size, box,
                                                     HorizontalAlign::Center);
        label->setTextColor(byteColor(theme->menuTextColor));
        label->setAnchor(0.5f, anchor);
        backgroundView->addChild(label);
        return label;
    };
    // The title hangs from its point by its top and the record stands on the same point by its
    // bottom, so the record appears right above the title.
    titleLabel = add(title, titleFontSize(), {width() - 2 * pt(margin), 0}, 1);
    const std::string record = capitals("games.record");
    recordLabel = newRecord ? add(record, pt(recordSize), {}, 0) : nullptr;
}

// A paired action wins over the row of three. leftAction alone decides whether that row shows, so
// middleAction has to be set along with it.
void SuccessAlertView::layoutButtons(float blockHeight) {
    const bool isPaired = pairedAction != SuccessAlertViewActionTypeNone;
    const bool isTriple = !isPaired && leftAction != SuccessAlertViewActionTypeNone;
    pairedButton->setVisible(isPaired);
    leftButton->setVisible(isTriple);
    middleButton->setVisible(isTriple);
    updateButton(mainButton, mainAction);
    updateButton(pairedButton, pairedAction);
    updateButton(leftButton, leftAction);
    updateButton(middleButton, middleAction);

    buttonsNode->setContentSize({width(), blockHeight});
    const float x = width() / 2, gap = pt(margin), button = mainButton->width();
    // The row's own coordinates begin at its bottom, so its top is blockHeight.
    float y = blockHeight;
    if (coinsView->isVisible()) {
        coinsView->setCountReward(coins);
        coinsView->update();
        coinsView->layout();
        coinsView->setPosition(x, y);
        y -= gap + coinsView->height();
    }
    // Two buttons move 0.7 of a width off the middle: at 72.5 wide that is 50.75, with 29 between
    // them. Of three, the outer ones move 1.2 widths, 87, which leaves 14.5 beside the middle one.
    const float shift = button * (isPaired ? 0.5f + buttonGap : isTriple ? 1 + buttonGap : 0);
    mainButton->setPosition(x + shift, y);
    pairedButton->setPosition(x - shift, y);
    leftButton->setPosition(x - shift, y);
    middleButton->setPosition(x, y);
    y -= gap + mainButton->height();
    threeStarsButton->setPosition(x, y);
    slotMachineButton->setPosition(x, y);
}

// The block moves up to where its title is near the edge, and the ad fills what is free below it.
void SuccessAlertView::placeOriginAd() {
    const float edge = adEdge * height();
    const float top = std::max(edge, ViewUtils::completeTopPadding() + pt(shotsHeight));
    // raise brings the title's top to `top` below the screen's edge. At height 1136, with top 100,
    // the title at 800 and the buttons ending at 500, raise is 236 and free is 236 + 500 - 50 -
    // 100 = 586.
    const float raise = height() - top - titleLabel->position().y;
    const float free = raise + buttonsNode->position().y - buttonsNode->height() - adGap * height() - edge;
    // With too little room the ad is given up for good: the null pointer makes later layouts skip
    // this method, and the block stays where layout put it.
    if (free <= lowestAd * height()) {
        originAdLayer->removeFromParent();
        originAdLayer = nullptr;
        return;
    }
    // The width follows from the height, 586 / 0.63 = 930, but stops at the screen's width; the
    // height isn't reduced then.
    const float adWidth = std::min(width(), free / adRatio);
    originAdLayer->setContentSize({adWidth, free});
    originAdLayer->setPosition((width() - adWidth) / 2, edge);
    for (Node* node : {static_cast<Node*>(titleLabel), static_cast<Node*>(recordLabel), starsNode, buttonsNode})
        if (node) node->setPosition(node->position() + Point{0, raise});
}
