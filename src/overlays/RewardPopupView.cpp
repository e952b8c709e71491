/*
 * Shows a gift as a stack of picture, text line and, for an offer, a claim button. There are two
 * ways through it: give() claims the gift first and then opens the popup as a plain notice, while
 * an offer claims it in receive(), after the video has been answered. The layout reads gift and
 * isOffer, so they must be set before the popup opens.
 */
#include "overlays/RewardPopupView.h"

#include "ads/VideoGateway.h"
#include "ads/VorlanManager.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/Text.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/SettingsManager.h"
#include "themes/Theme.h"
#include "themes/ThemeManager.h"
#include "ui/ElementCountView.h"
#include "ui/GiftPicture.h"
#include "ui/NodeWithTopPadding.h"
#include "ui/PictureText.h"
#include "ui/TitleIconSpriteMaskedButtonWithBackground.h"
#include "world/CharacterDescriptor.h"
#include "world/PowerUpTable.h"

#include <cmath>

namespace {

constexpr Color white{1, 1, 1, 1}, black{0, 0, 0, 1};
constexpr float gap = 10, textMargin = 15, nameSize = 22, amountSize = 34;
constexpr float buttonHeight = 75, buttonText = 0.3f;  // of the height
constexpr float badgeSize = 0.075f;                    // of the card's width
// Names the video both when it is shown and in the event for its button, so the two match.
constexpr const char* video = "dj_zudo";

std::string nameOf(PowerUpType powerUp) {
    return capitals(powerUpRow(powerUp).title);
}

}  // namespace

bool RewardPopupView::init() {
    if (!PopupView::init()) return false;
    isOnTop = true;
    createQuit();
    return true;
}

float RewardPopupView::layoutContent(float width) {
    encircleQuit();
    // The button row is null without an offer. The returned top is also the height of the content,
    // and the badge is placed from it.
    const float top = stackRows({isOffer ? createClaimButton(width - 2 * plainPt(gap)) : nullptr,
                                 createLine(width - 2 * plainPt(textMargin)), createGiftPicture(gift, width)},
                                width, plainPt(gap));
    if (isOffer) delayQuitButton();

    // An offer is always marked as such; a gift already received has a badge only if it is a
    // power-up, which the badge then names.
    if (isOffer || gift.type == GiftTypePowerUp) {
        Label* badge =
            createPictureText(isOffer ? capitals("shop.specialoffer") : nameOf(gift.powerUp), badgeSize * width);
        // Set down from the top by its own text size: at a width of 400 that is 30.
        badge->setPosition(width / 2, top - badgeSize * width);
        contentRoot->addChild(badge);
    }
    return top;
}

Node* RewardPopupView::createClaimButton(float width) {
    const float height = std::round(pt(buttonHeight));
    auto* button = TitleIconSpriteMaskedButtonWithBackground::create();
    button->clickCallback = [this](Object*) { claim(); };
    button->cornerRadius = innerCornerRadius;
    button->setType(IconSprite::IconViewTypeMovie, 0.3f);
    button->setText(capitals("reward.claim"), SettingsManager::sharedInstance().blackFontName, buttonText * height, 0);
    button->setBackgroundColors(black, ThemeManager::sharedInstance().goldColor);
    button->setColors(white, black);
    button->setFrame({0, 0, width, height});
    // Sent while the layout builds the button, so it counts offers shown and not taps.
    VorlanManager::sharedInstance().trackEvent("ad_video_ready", ValueMap{{"ad_pos", video}});
    return button;
}

// How much it is, and of what unless the picture says so.
Label* RewardPopupView::createLine(float width) const {
    const bool isPowerUp = gift.type == GiftTypePowerUp;
    const std::string& blackFont = SettingsManager::sharedInstance().blackFontName;
    // Three grenades that the player has got read "+3" in the large size, as the badge gives the
    // name. In an offer the badge is taken, so the name follows the number and the smaller size is
    // used.
    std::string text = format("+%i", gift.amount), font = isPowerUp ? blackFont : ElementCountView::digitFont;
    float size = amountSize;
    // A character replaces the amount with its name, whatever the amount is.
    if (const CharacterDescriptor* character = gift.givenCharacter()) {
        text = ApplicationUtils::toUppercase(character->name);
        font = blackFont;
        size = nameSize;
    } else if (isPowerUp && isOffer) {
        text += " " + nameOf(gift.powerUp);
        size = nameSize;
    }
    Label* line = ApplicationUtils::createLabel(text, font, plainPt(size), {width, 0}, HorizontalAlign::Center);
    line->setTextColor(byteColor(theme->menuTextColor));
    return line;
}

void RewardPopupView::give(RandomGiftDescriptor gift) {
    // The gift is claimed before the popup exists, so it does not depend on how the popup is
    // closed. isOffer stays false, which leaves out the claim button.
    gift.claim();
    RewardPopupView* popup = create();
    popup->gift = gift;
    popup->open();
}

// The answer may come after the popup has closed.
void RewardPopupView::claim() {
    // Keeps the popup and its gift alive until the answer comes.
    const ForwardRefPtr<RewardPopupView> kept = this;
    VideoGateway::showRewardedInterstitial(video, [kept] { kept->receive(); });
}

void RewardPopupView::receive() {
    // Claims even when the popup has closed in the meantime, since the video was watched.
    gift.claim();
    eventUnlock();
    hide();
}

void RewardPopupView::eventUnlock() {
    // Gifts without a character send no event here.
    if (const CharacterDescriptor* character = gift.givenCharacter())
        VorlanManager::sharedInstance().trackEvent("universal_skin_click", character->skinEventDictionary(1));
}
