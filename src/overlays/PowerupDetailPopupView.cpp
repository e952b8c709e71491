/*
 * Lays out a popup that hands out power-ups, either as a free tutorial gift or in return for a
 * video. Before show() the caller sets type, theme and the flags, because layoutContent() reads
 * them while it builds the content. The button leads to FreeClaim() or to Claim(), which waits for
 * the video and ends in receivePaid() when it is paid. Both ways raise the stock first, then tell
 * detailDelegate to use one, then hide; a late payment stops after the stock.
 */
#include "overlays/PowerupDetailPopupView.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/ScreenManager.h"
#include "overlays/PowerupDetailViewDelegate.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "ui/IconSpriteButtonWithHighlightedAlpha.h"
#include "ui/MaskedView.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/SpriteWithRatio.h"
#include "ui/TextMaskedButtonWithBackground.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/PowerUpDescriptor.h"
#include "world/PowerUpTable.h"
#include "world/WorldManager.h"

#include <cmath>

namespace {

constexpr float margin = 10, textMargin = 15;
constexpr float titleSize = 22, textSize = 16, buttonTextSize = 20;
constexpr float titleShadowPart = 0.1f, titleGap = 0.2f;  // of the title's size
constexpr float pictureRatio = 0.875f;                    // height to width
constexpr float buttonHeight = 40, buttonCorner = 0.2f, buttonBorder = 3;
constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
constexpr ByteColor titleShadow{0, 0, 0, 160};

// The ambulance's for the player himself
constexpr PowerUpLesson ownRescue{"PowerUps/defib_tutorial_ff.png", "powerups.defibrillator.friendlyfire.1",
                                  "powerups.defibrillator.friendlyfire.2"};

}  // namespace

bool PowerupDetailPopupView::init() {
    if (!PopupView::init()) return false;
    isOnTop = true;
    createQuit();
    return true;
}

// Builds from the bottom up, with y as the running edge: button, two texts, picture. The title is
// laid over the picture, so it adds nothing to the height returned.
float PowerupDetailPopupView::layoutContent(float width) {
    const PowerUpLesson& lesson = friendlyFire ? ownRescue : powerUpRow(type).lesson;
    encircleQuit();

    const float gap = pt(margin);
    // The button comes first because its height decides where the texts start.
    Node* button = createButton(width - 2 * gap);
    button->setPosition(width / 2, gap);
    float y = gap + button->height() + gap;
    // Each label is anchored at its bottom edge, so adding its height to y puts the next one right
    // above it, however many lines it took.
    for (const char* text : {lesson.use, isTutorial ? lesson.tutorialHeadline : lesson.headline}) {
        Label* label =
            ApplicationUtils::createLabel(capitals(text), SettingsManager::sharedInstance().boldFontName, pt(textSize),
                                          {width - 2 * pt(textMargin), 0}, HorizontalAlign::Center);
        label->setTextColor(byteColor(theme->menuTextColor));
        label->setAnchor(0.5f, 0);
        label->setPosition(width / 2, y);
        contentRoot->addChild(label);
        y += label->height();
    }
    y += gap;

    // At a width of 320 the picture takes 0.875 × 320 = 280 above the texts.
    const float top = y + pictureRatio * width;
    addPicture(lesson.picture, {0, top, width, top - y});
    // Taking the quit button's size off both sides keeps the title centred and clear of it.
    addTitle({width / 2, top}, width - 2 * quitSize());
    if (isTutorial) {
        closeButton->setVisible(false);
    } else {
        // Reported for offers alone, as a tutorial gives its power-ups without a video.
        VorlanManager::sharedInstance().trackEvent("ad_video_ready",
                                                   ValueMap{{"ad_pos", PowerUpDescriptor::typeToVideoPlace(type)}});
        delayQuitButton();
    }
    return top;
}

void PowerupDetailPopupView::addPicture(const char* file, Rect frame) {
    MaskedView* window = MaskedView::create();
    window->rect(frame);
    Sprite* picture = Sprite::create(file);
    SpriteWithRatio::fitSpriteInRect(picture, window->bounds, true);
    window->getMaskedNode()->addChild(picture);
    contentRoot->addChild(window);
}

// On the upper part of the picture
void PowerupDetailPopupView::addTitle(Point pictureTop, float width) {
    const float size = pt(titleSize);
    Label* title =
        ApplicationUtils::createLabel(capitals(powerUpRow(type).title), SettingsManager::sharedInstance().blackFontName,
                                      size, {width, 0}, HorizontalAlign::Center);
    title->setTextColor(byteColor(white));
    title->setShadow(titleShadow, {0, -titleShadowPart * size});
    title->setAnchor(0.5f, 1);
    title->setPosition(pictureTop - Point(0, titleGap * size));
    contentRoot->addChild(title);
}

// The two kinds differ in text, icon and claim; the shared base pointer then gives both the same
// shape, colours and border. The result is anchored at its bottom middle, which is the point
// layoutContent() places.
Node* PowerupDetailPopupView::createButton(float width) {
    const std::string& font = SettingsManager::sharedInstance().blackFontName;
    const float height = std::round(pt(buttonHeight)), text = plainPt(buttonTextSize);
    MaskedButtonWithBackground* button = nullptr;
    if (isTutorial) {
        auto* gift = TextMaskedButtonWithBackground::create();
        gift->setText(format("+%d %s", freeQuantity, capitals("free").c_str()), font, text, 0);
        gift->clickCallback = [this](Object*) { FreeClaim(); };
        button = gift;
    } else {
        auto* offer = TitleIconSpriteMaskedButtonWithBackground::create();
        offer->horizontalLayout = true;
        offer->setType(IconSprite::IconViewTypeMovie, 0.5f);
        offer->setText(capitals("powerup.useit"), font, text, 0);
        offer->clickCallback = [this](Object*) { Claim(); };
        button = offer;
    }
    button->cornerRadius = buttonCorner * height;
    button->setBackgroundColors(black, white);
    button->setColors(white, black);
    button->setFrame({0, 0, width, height});
    button->addBorder(plainPt(buttonBorder), black);
    button->setAnchor(0.5f, 0);
    contentRoot->addChild(button);
    return button;
}

void PowerupDetailPopupView::FreeClaim() {
    // Added before the delegate hears of it, since a use takes one from the stock.
    WorldManager::sharedInstance().addPowerUps(type, freeQuantity);
    if (detailDelegate) detailDelegate->powerUpDetailViewUse(this, type);
    hide();
}

void PowerupDetailPopupView::Claim() {
    // The callbacks hold this reference because the popup may be closed before the video ends, and
    // receivePaid() still has to run on it to add what was earned.
    const ForwardRefPtr<PowerupDetailPopupView> kept = this;
    VideoGateway::showRewardedInterstitial(
        PowerUpDescriptor::typeToVideoPlace(type), [kept] { kept->receivePaid(); }, [kept] { kept->availed = false; });
}

// It lies in the stock until it is used, which can't be now when the popup has closed, perhaps with its level.
void PowerupDetailPopupView::receivePaid() {
    WorldManager::sharedInstance().addPowerUps(type, Economy::powerUpsPerVideo);
    // Must be read before availed is set, or each payment would look late. A second payment while
    // the popup is still up counts as late too: it adds to the stock without a second use.
    const bool isLate = !parent() || availed;
    availed = true;
    if (isLate) return;
    if (detailDelegate) detailDelegate->powerUpDetailViewUse(this, type);
    hide();
}
