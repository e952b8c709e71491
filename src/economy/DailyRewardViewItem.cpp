/*
 * Draws one day of the reward calendar: its number, a picture and a caption on a rounded card. The
 * owner sets the reward, the theme and the two flags first, may call readAhead so that a portrait
 * is prepared early, and then calls setFrame, which builds the parts and ends in update. Later
 * changes of the flags need just another update, which recolours the parts without building them
 * again.
 */
#include "economy/DailyRewardViewItem.h"

#include "engine/Label.h"
#include "foundation/ColorManager.h"
#include "foundation/ScreenManager.h"
#include "services/ApplicationUtils.h"
#include "services/LocalizationManager.h"
#include "services/Placeholders.h"
#include "services/SettingsManager.h"
#include "themes/CharacterTheme.h"
#include "themes/Theme.h"
#include "ui/BackgroundColorView.h"
#include "ui/MaskedView.h"
#include "ui/Portrait.h"
#include "world/CharacterDescriptor.h"
#include "world/DailyRewardDescriptor.h"
#include "world/WorldManager.h"

using namespace Utils::ColorManager;

namespace {

constexpr Color black{0, 0, 0, 1}, veilColor{1, 1, 1, 0.7f};
constexpr float cornerPart = 0.2f, portraitPart = 0.8f;  // of the width
constexpr float border = 2;

// The picture is as high as it is wide. Of what is left:
constexpr float dayPart = 0.2f, dayPlace = 0.2f;  // the text's size; its middle from the top
constexpr float rewardPart = 0.3f, rewardPlace = 0.3f, pictureBottom = 0.6f;

// Cash and tickets fall to the default and show their amount.
std::string captionOf(const DailyRewardDescriptor& reward) {
    switch (reward.type) {
        case DailyRewardTypeCharacter:
            return localized("skins.new.title");
        case DailyRewardTypeMiniGame:
            return localized("daily.reward.game");
        default:
            return std::to_string(reward.amount);
    }
}

}  // namespace

// Takes the width that setFrame will get, since the portrait is drawn at that size.
void DailyRewardViewItem::readAhead(float side) const {
    if (reward->type == DailyRewardTypeCharacter)
        preparePortrait(WorldManager::sharedInstance().characterForType(reward->character)->theme, side, portraitPart);
}

void DailyRewardViewItem::setFrame(Rect newFrame) {
    FrameCompatible::setFrame(newFrame);
    placeInFrame(this, frame);
    // For a frame of 100 by 165 the side is 100 and the rest 65. The picture then spans 39 to 139
    // from the bottom, the day's text has size 13 around 152, and the reward's has size 19.5
    // around 19.5.
    const float side = width(), rest = height() - side;
    addChild(mask = MaskedView::create());
    mask->round(invertedBounds, cornerPart * side);
    const auto addCover = [this](Color color, int z) {
        BackgroundColorView* cover = BackgroundColorView::create();
        cover->color = color;
        cover->setFrame(invertedBounds);
        mask->getMaskedNode()->addChild(cover, z);
        return cover;
    };
    // The background lies under the texts and the picture, the veil over them. The empty colour is
    // replaced by update at the end.
    background = addCover({}, -1);
    veil = addCover(veilColor, 1);
    const auto addText = [&](const std::string& text, float part, float y) {
        Label* label = ApplicationUtils::createLabel(ApplicationUtils::toUppercase(text),
                                                     SettingsManager::sharedInstance().blackFontName, part * rest);
        label->setPosition(side / 2, y);
        mask->getMaskedNode()->addChild(label);
        return label;
    };
    dayLabel =
        addText(fillPlaceholders(localized("daily.reward.day"), {reward->day}), dayPart, height() - dayPlace * rest);
    rewardLabel = addText(captionOf(*reward), rewardPart, rewardPlace * rest);
    Sprite* picture = createPicture(side);
    picture->setPosition(side / 2, side / 2 + pictureBottom * rest);
    mask->getMaskedNode()->addChild(picture);
    // Comes last because it touches the labels, both covers and the mask.
    update();
}

Sprite* DailyRewardViewItem::createPicture(float side) const {
    const char* file = "Misc/games_daily_reward.png";
    switch (reward->type) {
        case DailyRewardTypeCash:
            // 1000 coins still get the small picture, 1001 the pile.
            file = reward->amount <= 1000 ? "Shop/shop_coins.png" : "Shop/shop_coin_pile.png";
            break;
        case DailyRewardTypeTickets:
            file = reward->amount < 2 ? "Shop/shop_ticket.png" : "Shop/shop_tickets.png";
            break;
        case DailyRewardTypeCharacter:
            // Returned at once: a portrait gets its size here, while the other pictures are fitted
            // into the square below.
            return createPortrait(WorldManager::sharedInstance().characterForType(reward->character)->theme, side,
                                  portraitPart, colorForHex("ff9524"));
        case DailyRewardTypeMiniGame:
            break;
    }
    Sprite* sprite = Sprite::create(file);
    sprite->setContentSize({side, side});
    return sprite;
}

void DailyRewardViewItem::update() {
    const ByteColor ink = byteColor(isToday ? theme->foregroundColor : theme->menuTextColor);
    dayLabel->setTextColor(ink);
    rewardLabel->setTextColor(ink);

    background->color = isToday ? colorForColorStruct(theme->victim->baseBloodColor) : colorForHex("dddddd");
    background->update();
    veil->setVisible(isClaimed);
    if (isToday) {
        mask->addBorder(plainPt(border), black);
    } else {
        // Needed when the offer moves on: the day that was due before still has its border.
        mask->clearBorder();
    }
}
